import { ref } from 'vue'
import { service } from '@/service'
import type { CheckItem, CheckRow } from '@/service/shrinkmgtapi/unload'

/** What is checked before unloading, at its start and its end, and before seals are put on. */
const checkLists = { before: 1, start: 2, finish: 3, sealing: 14 } as const
export type CheckList = keyof typeof checkLists

/** An item as this side ticks it. */
export type TickedItem = CheckItem & { ticked?: boolean }

type Side = 'isCheckedDriver' | 'isCheckedStation'

export const isTickedBy = (side: Side) => (row: CheckRow) => String(row[side]) === '1'

/** The check lists of one unloading. */
export function useChecks(ordId: string, onlyDiesel: boolean) {
  const items = ref<TickedItem[]>([])
  const itemsOf = (list: CheckList) =>
    items.value.filter(({ itemType }) => Number(itemType) === checkLists[list])

  return {
    itemsOf,

    async load() {
      const { data } = await service.unload.getCheckItemList({
        current: '1',
        size: '100',
      })
      // Diesel gives off no vapour that would have to be led back.
      const needless = (item: CheckItem) =>
        onlyDiesel && Number(item.itemType) === checkLists.before && Number(item.id) === 5
      items.value = (data?.rows ?? []).filter((item) => !needless(item))
    },

    /** What was handed in so far. */
    async read(list: CheckList, dlyOrdId?: string): Promise<CheckRow[]> {
      const { data } = await service.unload.getCheckList({
        ordId,
        itemType: checkLists[list],
        dlyOrdId,
      })
      return data ?? []
    },

    tick(list: CheckList, rows: CheckRow[], side: Side) {
      for (const item of itemsOf(list)) {
        const row = rows.find(({ itemId }) => itemId === item.itemId)
        if (row && isTickedBy(side)(row)) item.ticked = true
      }
    },
  }
}

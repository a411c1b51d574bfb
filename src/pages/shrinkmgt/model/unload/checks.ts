import { reactive, shallowRef } from 'vue'
import { service } from '@/service'
import type { CheckItem, CheckRow } from '@/service/shrinkmgtapi/unload'
import { latest } from './latest'
import { tellOnce, useNeed } from './step'

/** What is checked before unloading, at its start and its end, and before seals are put on. */
const checkLists = { before: 1, start: 2, finish: 3, sealing: 14 } as const
export type CheckList = keyof typeof checkLists

type Side = 'isCheckedDriver' | 'isCheckedStation'

export const isTickedBy = (side: Side) => (row: CheckRow) => String(row[side]) === '1'

export type Checks = ReturnType<typeof useChecks>

/** The check lists of one unloading. */
export function useChecks(ordId: string, onlyDiesel: boolean) {
  const items = shallowRef<CheckItem[]>([])
  /** Lists number their items on their own. */
  const ticked = reactive(new Set<string>())
  const handedIn = new Map<string, CheckRow[]>()
  const keyOf = ({ itemType, itemId }: Pick<CheckItem, 'itemType' | 'itemId'>) =>
    `${itemType}:${itemId}`
  const itemsOf = (list: CheckList) =>
    items.value.filter(({ itemType }) => Number(itemType) === checkLists[list])
  const isTicked = (item: CheckItem) => ticked.has(keyOf(item))

  const need = useNeed(async () => {
    const { data } = await service.unload.getCheckItemList({ current: '1', size: '100' })
    // Diesel gives off no vapour that would have to be led back.
    const needless = (item: CheckItem) =>
      onlyDiesel && Number(item.itemType) === checkLists.before && Number(item.id) === 5
    items.value = (data?.rows ?? []).filter((item) => !needless(item))
  })

  return {
    need,
    itemsOf,
    isTicked,
    isComplete: (list: CheckList) => itemsOf(list).every(isTicked),

    toggle(item: CheckItem) {
      if (!ticked.delete(keyOf(item))) ticked.add(keyOf(item))
    },

    clear: (list: CheckList) => itemsOf(list).forEach((item) => ticked.delete(keyOf(item))),

    /** What was handed in so far. */
    async read(list: CheckList, dlyOrdId?: string): Promise<CheckRow[]> {
      const key = `${list} ${dlyOrdId}`
      const asked = { ordId, itemType: checkLists[list], dlyOrdId }
      const call = service.unload.getCheckList(asked)
      const rows = (await latest(call, handedIn.get(key), tellOnce)) ?? []
      handedIn.set(key, rows)
      return rows
    },

    tick(list: CheckList, rows: CheckRow[], side: Side) {
      const itemType = checkLists[list]
      for (const { itemId } of rows.filter(isTickedBy(side)))
        ticked.add(keyOf({ itemType, itemId }))
    },
  }
}

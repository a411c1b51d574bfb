import { computed, shallowRef } from 'vue'
import { defineHandover } from '@/context'
import { unfiltered } from '@/pages/nonfuel/orderDoods/model/pick-and-return'
import type { StockRange } from '@/service/nonfuel/orderDoods/cstorerun/stoChkPlnList'
import type { GoodsRefRow } from '@/service/nonfuel/orderDoods/ref-rows'
import { isSame } from '@/utils/records'

export const rangeType = { goods: '0', category: '1' } as const

/** The goods among the ranges, on their way to the page that lists them all, and back. */
export const rangeList = defineHandover<
  { goods: StockRange[]; viewOnly: boolean },
  { goods: StockRange[]; removed: StockRange[] }
>('ranges')

type Chosen = Pick<StockRange, 'dataType' | 'dataId' | 'dataCode' | 'dataName' | 'mainPicture'>

/**
 * Rows that can be removed. Those that the back end has (`idOf` finds their ids) are deleted with
 * the next save.
 */
export function useRemovable<Row>(idOf: (row: Row) => unknown, opened: Row[] = []) {
  const rows = shallowRef(opened)
  const removed: Row[] = []

  function remove(row: Row) {
    rows.value = rows.value.filter((other) => other !== row)
    if (idOf(row)) removed.push(row)
  }

  return { rows, removed, remove }
}

export const useRemovableRanges = (opened?: StockRange[]) =>
  useRemovable(({ plnPluId, billDtId }) => plnPluId || billDtId, opened)

/** The ranges in the editor of a plan or a bill. `make` fills in what else a new one has. */
export function useRanges(make: (chosen: Chosen, place: number) => StockRange) {
  const { rows: ranges, removed, remove } = useRemovableRanges()
  const ofType = (isGoods: boolean) =>
    computed(() => ranges.value.filter((row) => isSame(row.dataType, rangeType.goods) === isGoods))
  const [goods, categories] = [ofType(true), ofType(false)]

  /** What is in the range already stays as it is. */
  function add(chosen: Chosen[]) {
    const codes = new Set(ranges.value.map(({ dataCode }) => String(dataCode)))
    for (const range of chosen) {
      if (!range.dataCode || codes.has(String(range.dataCode))) continue
      codes.add(String(range.dataCode))
      ranges.value = [...ranges.value, make(range, ranges.value.length + 1)]
    }
  }

  rangeList.onReturn((handed) => {
    removed.push(...handed.removed)
    ranges.value = [...handed.goods, ...categories.value]
  })

  return {
    ranges,
    removed,
    remove,
    goods,
    categories,
    add,

    openList: (viewOnly: boolean) =>
      rangeList.open('/pages/nonfuel/orderDoods/cstorerun/stoChkPln/returnList', {
        goods: goods.value,
        viewOnly,
      }),

    addGoods: (chosen: GoodsRefRow[]) =>
      add(
        chosen.map(({ pluId, pluCode, pluName, mainPicture }) => ({
          dataType: rangeType.goods,
          dataId: pluId,
          dataCode: pluCode,
          dataName: pluName,
          mainPicture,
        })),
      ),
  }
}

/** Filters of the goods picker, of which a form sets some. */
export const goodsFilters = (set: object) => ({
  ...unfiltered('=orgCode', '%pluCode', '%pluName', '@pluModal', '=opr', '=cntId', '=orgId'),
  ...unfiltered('=pluId', '=billNo', '=owerOrgId', '=shopClsId', '=shardingCode'),
  ...set,
})

/** Ranges with the same saying repeat each other. */
export const sayingOf = ({ dataType, dataCode }: StockRange) => `${dataType} ${dataCode}`

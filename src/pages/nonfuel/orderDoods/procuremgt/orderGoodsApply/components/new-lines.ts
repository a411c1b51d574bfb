/*
 * Makes new order lines from goods found by barcode or from lines the back end has prepared. Both
 * ways start from the defaults of `newLine` and end in the state "ADDED".
 */
import { copyMappedFields } from '@/pages/nonfuel/orderDoods/components/bill'
import { numberUtil } from '@/pages/nonfuel/orderDoods/components/number-util'
import type { GoodsRefRow } from '@/pages/nonfuel/orderDoods/components/picked-rows'
import { newLine, type OrderLine } from './order'

const { toFixedUnitAry, totalFixedTwo } = numberUtil

/** Goods that were found by their barcode. */
export interface ScannedGoods extends GoodsRefRow {
  shopClsId?: string
  shopClsCode?: string
  shopClsName?: string
  clsId?: string
  clsCode?: string
  clsName?: string
  unitName?: string
  picUrl?: string
}

/**
 * In a pair the line's field stands before "=" and the goods' field after it; `join()` puts the
 * commas between the pieces.
 */
const scannedFields = [
  'pluId,pluCode,pluName,barCode,cargoNo,specDesc,pluMark=salesPitch,purType',
  'pluLabel,pluGrade,salAvg,disAttr,packetNum,scatteredNum',
].join()

export function scannedLine(goods: ScannedGoods): OrderLine {
  const line = newLine()
  copyMappedFields(line, goods, scannedFields)
  // With `||` an empty shop class gives way to the general one. `unitAry` uses `??`, so 0 decimals
  // stay 0 and a missing value becomes 4.
  return Object.assign(line, {
    clsId: goods.shopClsId || goods.clsId,
    clsCode: goods.shopClsCode || goods.clsCode,
    clsName: goods.shopClsName || goods.clsName,
    unitName: goods.packName || goods.unitName,
    unitAry: Number(goods.unitAry ?? 4),
    picUrl: goods.pictureInfo || goods.picUrl,
  })
}

/** What a new line has of its own, whatever the back end has made of it. */
const ownFields =
  '$state,orderGoodsApplyPluId,billNo,shardingCode,serialNo,createTime,disNum,recNum'

const amounts = [
  'salPrice salTotal auditSalTotal orderInTotal auditOrderInTotal orderUnTotal auditOrderUnTotal',
  'orderOrdInTotal auditOrderOrdInTotal orderOrdUnTotal auditOrderOrdUnTotal',
]
  .join(' ')
  .split(' ')

/** A line that the back end has prepared. */
export function stagedLine(staged: OrderLine): OrderLine {
  const blank = newLine()
  const line = { ...blank, ...staged }
  // The spread lets staged values win, so these are put back: with a null `orderGoodsApplyPluId`,
  // `markChanged` treats the line as added.
  copyMappedFields(line, blank, ownFields)
  const fields = line as unknown as Record<string, unknown>
  for (const field of ['packetNum', 'auditPacketNum'])
    fields[field] = toFixedUnitAry(fields[field], 0)
  for (const field of amounts) fields[field] = totalFixedTwo(fields[field])
  return line
}

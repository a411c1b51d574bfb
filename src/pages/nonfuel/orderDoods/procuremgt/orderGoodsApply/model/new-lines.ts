import { toFixedUnitAry, totalFixedTwo } from '@/pages/nonfuel/orderDoods/model/number-util'
import type { GoodsRefRow } from '@/service/nonfuel/orderDoods/ref-rows'
import { pick } from '@/utils/records'
import { newLine, type OrderLine } from './order'

/** Goods that were found by their barcode. */
export interface ScannedGoods
  extends
    GoodsRefRow,
    Partial<Pick<OrderLine, 'purType' | 'disAttr' | 'packetNum' | 'scatteredNum'>> {
  shopClsName?: string
  unitName?: string
  picUrl?: string
  /** What makes them worth buying. */
  salesPitch?: string
  pluLabel?: string
  pluGrade?: string
  salAvg?: string
}

export const scannedLine = (goods: ScannedGoods): OrderLine =>
  Object.assign(
    newLine(goods),
    pick(goods, 'barCode', 'cargoNo', 'specDesc', 'purType', 'pluLabel', 'pluGrade'),
    pick(goods, 'salAvg', 'disAttr', 'packetNum', 'scatteredNum'),
    {
      pluMark: goods.salesPitch,
      clsId: goods.shopClsId || goods.clsId,
      clsCode: goods.shopClsCode || goods.clsCode,
      clsName: goods.shopClsName || goods.clsName,
      unitName: goods.packName || goods.unitName,
      unitAry: Number(goods.unitAry ?? 4),
      picUrl: goods.pictureInfo || goods.picUrl,
    },
  )

const amounts = [
  'salPrice',
  'salTotal',
  'auditSalTotal',
  'orderInTotal',
  'auditOrderInTotal',
  'orderUnTotal',
  'auditOrderUnTotal',
  'orderOrdInTotal',
  'auditOrderOrdInTotal',
  'orderOrdUnTotal',
  'auditOrderOrdUnTotal',
]

/** A line that the back end has prepared. What makes it a new one is its own. */
export function stagedLine(staged: OrderLine): OrderLine {
  const blank = newLine(staged)
  const own = pick(blank, '$state', 'orderGoodsApplyPluId', 'billNo', 'shardingCode', 'serialNo')
  const line = { ...blank, ...staged, ...own, createTime: null, disNum: '0', recNum: '0' }
  const fields = line as Record<string, unknown>
  for (const field of ['packetNum', 'auditPacketNum'])
    fields[field] = toFixedUnitAry(fields[field], 0)
  for (const field of amounts) fields[field] = totalFixedTwo(fields[field])
  return line
}

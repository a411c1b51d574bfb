import { comparedTo, totalFixedTwo } from '@/pages/nonfuel/orderDoods/model/number-util'
import { service } from '@/service'
import { openCount, openTotals, type NoteLine, type ReceiptLine } from './receipt'

/** A line's fields for its price, its tax and its totals: those of buying, and of distributing. */
const purchase = {
  taxesCode: 'taxesCode',
  inPrice: 'inPrice',
  inTotal: 'recInTotal',
  exTotal: 'recExTotal',
} as const
const distribution = {
  taxesCode: 'drcTaxesCode',
  inPrice: 'inDrcPrice',
  inTotal: 'planDrcInTotal',
  exTotal: 'planDrcExTotal',
} as const

/** Orders whose goods cost something to distribute, too. */
const distributed = ['20105', '20102']

/** What the goods of a line cost. `tell` hears what the line lacks for that. */
export async function totalsOf(
  line: ReceiptLine,
  noted: NoteLine,
  ordBillType: string,
  tell: (lack: string) => void,
): Promise<Partial<ReceiptLine>> {
  if (comparedTo(line.recCount, openCount(noted)) === 0) return openTotals(noted)

  async function ask(fields: typeof purchase | typeof distribution) {
    const { [fields.taxesCode]: taxesCode, [fields.inPrice]: inPrice } = line
    if (!taxesCode) return tell('缺少税率参数， 无法计算含税金额')
    if (!inPrice) return tell('缺少含税单价， 无法计算含税金额')
    const { data } = await service.ProcureBiz2.calTotal({
      totalNum: line.recCount,
      taxesCode,
      prcPackRate: '1',
      inPrice,
      totalType: 0,
      async: false,
    })
    return {
      [fields.inTotal]: totalFixedTwo(data.inTotal),
      [fields.exTotal]: totalFixedTwo(data.exTotal),
    }
  }

  const prices = distributed.includes(ordBillType) ? [purchase, distribution] : [purchase]
  return Object.assign({}, ...(await Promise.all(prices.map(ask))))
}

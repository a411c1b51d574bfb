/*
 * Works out what an order's lines cost by sending their quantities and prices to the back end.
 * `recompute` counts the pieces of a line and then has its totals updated, with one request for
 * goods from the maker and another for the rest. Both answers end up in the same line fields,
 * because `direct` recasts its totals for `distributed`. The order is read for its accounting
 * setting and for whether a line is bought collectively.
 */
import { usePageView } from '@/context'
import { useLineTotals } from '@/pages/nonfuel/orderDoods/model/line-totals'
import { totalFixed, totalFixedTwo } from '@/pages/nonfuel/orderDoods/model/number-util'
import { service } from '@/service'
import type {
  DirectTotals,
  DistributedTotals,
} from '@/service/nonfuel/orderDoods/cstoreop/orderGoodsApply'
import { isCollective, type Order, type OrderLine } from './order'
import { countPieces } from './quantities'

/** Goods from the maker cost the store what the maker takes. */
const direct = ({ inPrice, exPrice, inTotal, exTotal, taxTotal }: DirectTotals) =>
  distributed({
    purPackInPrice: inPrice,
    purPackExPrice: exPrice,
    purInTotal: inTotal,
    purExTotal: exTotal,
    purTaxTotal: taxTotal,
    disPackInPrice: inPrice,
    disPackExPrice: exPrice,
    disInTotal: inTotal,
    disExTotal: exTotal,
    disTaxTotal: taxTotal,
  })

/** Prices and totals as an order keeps them, beside the copies that its approvers may change. */
function distributed(totals: DistributedTotals): Partial<OrderLine> {
  const [orderInTotal, orderUnTotal] = [totals.purInTotal, totals.purExTotal].map(totalFixedTwo)
  const [orderOrdInTotal, orderOrdUnTotal] = [totals.disInTotal, totals.disExTotal].map(
    totalFixedTwo,
  )
  // Purchase figures go to the `orderPur`, `orderIn` and `orderUn` fields, delivery figures to the
  // `ordIn`, `ordEx` and `orderOrd` fields. For the maker's goods both sides are equal: an
  // `inTotal` of 120 becomes `orderInTotal` and `orderOrdInTotal`, and the audit copies of both.
  const figures = {
    orderPurPrice: totalFixed(totals.purPackInPrice),
    orderUnPurPrice: totalFixed(totals.purPackExPrice),
    ordInPrice: totalFixed(totals.disPackInPrice),
    ordExPrice: totalFixed(totals.disPackExPrice),
    ordrTaxTotal: totalFixedTwo(totals.purTaxTotal),
    orderOrdTaxTotal: totalFixedTwo(totals.disTaxTotal),
    orderInTotal,
    orderUnTotal,
    orderOrdInTotal,
    orderOrdUnTotal,
    auditOrderInTotal: orderInTotal,
    auditOrderUnTotal: orderUnTotal,
    auditOrderOrdInTotal: orderOrdInTotal,
    auditOrderOrdUnTotal: orderOrdUnTotal,
  }
  return figures
}

/** Keeps the quantities and amounts of an order's lines in step with their packs. */
export function useAmounts(order: Order) {
  const { orderGoodsApply } = service
  const { fail } = usePageView()

  /** Answers nothing new while something is missing that the amounts depend on. */
  const totals = useLineTotals<OrderLine>((line) =>
    line.purType === 'C' ? askDirect(line) : askDistributed(line),
  )

  async function askDirect({ taxCode, prcPackRate, orderNum, orderPurPrice }: OrderLine) {
    // A price or pack rate of 0, null or "" means that nothing is asked. A missing tax code stops
    // quietly here, whereas `askDistributed` reports it.
    if (!taxCode || !Number(prcPackRate) || !Number(orderPurPrice)) return {}
    const { data } = await orderGoodsApply.calTotals({
      taxesCode: taxCode,
      totalType: '0',
      prcPackRate: prcPackRate!,
      totalNum: orderNum,
      inPrice: orderPurPrice!,
      async: false,
      disPrcPackRate: 1,
      accType: 1,
    })
    return direct(data)
  }

  async function askDistributed(line: OrderLine) {
    const { taxCode, ordTaxesCode, prcPackRate, prcMode, prcRate, purType, disType } = line
    // Checked before the other figures, so a missing agreement is reported even when the pack rate
    // is missing too.
    const missing = missingTaxCode(line)
    if (missing) {
      fail(`未找到${missing}，请检查商品是否存在${missing}`, 'cl-icon-close')
      return {}
    }
    // The pack rate is converted, so "0" stops the request. Mode and rate just have to be filled:
    // the string "0" passes, the number 0 and null don't.
    if (!Number(prcPackRate) || !prcMode || !prcRate) return {}
    // `accType` follows the store's accounting at the time of the request; `askDirect` sends a
    // fixed 1.
    const { data } = await orderGoodsApply.calDrcTotal({
      totalType: '',
      totalNum: line.orderNum,
      async: false,
      purTaxesCode: taxCode,
      purPrcPackRate: prcPackRate!,
      purInPrice: line.orderPurPrice,
      salTaxesCode: ordTaxesCode,
      disPrcPackRate: 1,
      disInPrice: line.ordInPrice,
      accType: order.accounting,
      disPriceType: prcMode,
      disPrcRate: prcRate,
      purType: String(purType),
      disType: String(disType),
    })
    return distributed(data)
  }

  /** The agreement whose tax code the line lacks, if it does. */
  function missingTaxCode(line: OrderLine) {
    // The order of the checks decides which agreement is named when both codes are missing: the
    // collective one for a collective line, otherwise the delivery agreement.
    if (isCollective(line, order) && !line.taxCode) return '集采配送协议'
    if (!line.ordTaxesCode) return '配送协议'
    if (!line.taxCode) return '采购协议'
  }

  return {
    recompute(line: OrderLine) {
      // Has to come before the update, because the requests send the line's `orderNum` as the
      // quantity.
      countPieces(line)
      totals.update(line)
    },
    forget: totals.forget,
    settle: totals.settle,
  }
}

import { useAppContext, usePageView } from '@/context'
import { copyMappedFields } from '@/pages/nonfuel/orderDoods/components/bill'
import { useLineTotals } from '@/pages/nonfuel/orderDoods/components/line-totals'
import { numberUtil } from '@/pages/nonfuel/orderDoods/components/number-util'
import type { Order, OrderLine } from './order'
import { countPieces } from './quantities'

/** Goods from the maker cost the store what the maker takes. */
const direct = [
  'orderPurPrice=inPrice orderUnPurPrice=exPrice ordInPrice=inPrice ordExPrice=exPrice',
  'orderInTotal=inTotal orderUnTotal=exTotal ordrTaxTotal=taxTotal',
  'orderOrdInTotal=inTotal orderOrdUnTotal=exTotal orderOrdTaxTotal=taxTotal',
  'auditOrderInTotal=inTotal auditOrderUnTotal=exTotal',
  'auditOrderOrdInTotal=inTotal auditOrderOrdUnTotal=exTotal',
].join()

const distributed = [
  'orderPurPrice=purPackInPrice orderUnPurPrice=purPackExPrice',
  'ordInPrice=disPackInPrice ordExPrice=disPackExPrice',
  'orderInTotal=purInTotal orderUnTotal=purExTotal ordrTaxTotal=purTaxTotal',
  'orderOrdInTotal=disInTotal orderOrdUnTotal=disExTotal orderOrdTaxTotal=disTaxTotal',
  'auditOrderInTotal=purInTotal auditOrderUnTotal=purExTotal',
  'auditOrderOrdInTotal=disInTotal auditOrderOrdUnTotal=disExTotal',
].join()

/** Prices and totals as an order keeps them. */
function read(answer: object, fields: string): Partial<OrderLine> {
  const figures: Record<string, unknown> = {}
  copyMappedFields(figures, answer, fields)
  for (const [field, figure] of Object.entries(figures))
    figures[field] = numberUtil.toFixedUnitAry(figure, field.endsWith('Price') ? 4 : 2)
  return figures
}

/** Keeps the quantities and amounts of an order's lines in step with their packs. */
export function useAmounts(order: Order) {
  const { orderGoodsApply } = useAppContext().service
  const { showToast } = usePageView()

  /** Answers nothing new while something is missing that the amounts depend on. */
  const totals = useLineTotals<OrderLine>((line) =>
    line.purType === 'C' ? askDirect(line) : askDistributed(line),
  )

  async function askDirect({ taxCode, prcPackRate, orderNum, orderPurPrice }: OrderLine) {
    if (!taxCode || !Number(prcPackRate) || !Number(orderPurPrice)) return {}
    const { data } = await orderGoodsApply.calTotals<object>({
      taxesCode: taxCode,
      totalType: '0',
      prcPackRate,
      totalNum: orderNum,
      inPrice: orderPurPrice,
      async: false,
      disPrcPackRate: 1,
      accType: 1,
    })
    return read(data, direct)
  }

  async function askDistributed(line: OrderLine) {
    const { taxCode, ordTaxesCode, prcPackRate, prcMode, prcRate, purType, disType } = line
    const missing = missingAgreement(line)
    if (missing) {
      const message = `未找到${missing}，请检查商品是否存在${missing}`
      showToast({ message, icon: 'cl-icon-close' })
      return {}
    }
    if (!Number(prcPackRate) || !prcMode || !prcRate) return {}
    const { data } = await orderGoodsApply.calDrcTotal<object>({
      totalType: '',
      totalNum: line.orderNum,
      async: false,
      purTaxesCode: taxCode,
      purPrcPackRate: prcPackRate,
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
    return read(data, distributed)
  }

  function missingAgreement({ purType, disType, taxCode, ordTaxesCode }: OrderLine) {
    if (order.collective && purType === 'B' && disType === '4' && !taxCode) return '集采配送协议'
    if (!ordTaxesCode) return '配送协议'
    if (!taxCode) return '采购协议'
  }

  return {
    recompute(line: OrderLine) {
      countPieces(line)
      totals.update(line)
    },
    forget: totals.forget,
    settle: totals.settle,
  }
}

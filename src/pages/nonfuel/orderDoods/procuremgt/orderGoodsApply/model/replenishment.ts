import { ifAny, usePageView } from '@/context'
import { service } from '@/service'
import type { Figure } from '@/utils/format'
import type { Order, OrderLine } from './order'

/** Judges what is ordered by how long the stock lasts and by what the back end advises to order. */
export function useReplenishment(order: Order) {
  const { fail } = usePageView()

  /** Advised quantities by the code of the goods. */
  let advice: Map<string, Figure> | undefined
  let isMissing = false
  let opening: Promise<void> | undefined

  async function loadAdvice() {
    const { orgCode, orgId } = order.header
    const { data: option } = await service.CstorerunapiDpro.getSysOptionValue({
      optionCode: 'DEFAULT_REPLENISH_SWITCH',
      orgCode,
      defaultValue: '1',
    })
    if (Number(option?.optionValue) !== 1) return
    const { data } = await service.OrderDisAct.getReplenishmentChecklist({
      current_page: 1,
      orgId,
      per_page: 10000,
    })
    // The first entry of some goods counts.
    const entries = data?.product
      ?.map(({ product_code, stock_value = 0 }) => [String(product_code), stock_value] as const)
      .reverse()
    if (entries) advice = new Map(entries)
    else isMissing = true
  }

  async function countDays(lines: OrderLine[]) {
    const { data } = await ifAny(
      service.orderGoodsApplyPlu.getMarketableDays({
        station: order.header.orgCode,
        product: lines.map(({ pluCode }) => pluCode),
      }),
    )
    if (!data?.length) for (const line of lines) line.salDay = line.turnoverDay = 0
    const days = new Map(data?.map((entry) => [String(entry.productNo), entry]))
    for (const line of order.lines) {
      const known = days.get(String(line.pluCode))
      if (!known) continue
      line.salDay = known.daysSalesOfInventory
      line.turnoverDay = known.daysOfSupply
    }
  }

  async function warn(lines: OrderLine[], advised: Map<string, Figure>) {
    const candidates = []
    for (const line of lines) {
      const stockQuantity = advised.get(String(line.pluCode))
      if (stockQuantity === undefined) mark(line, '0', '该商品不在智能补货清单内')
      else if (!Number(stockQuantity)) mark(line, '0', '智能补货数量为0')
      else candidates.push({ pluCode: line.pluCode, orderNum: line.orderNum, stockQuantity })
    }
    if (!candidates.length) return
    const { data } = await ifAny(
      service.OrderDisAct.getEarlyWarningCount({
        orgCode: order.header.orgCode,
        pluCodeList: candidates,
      }),
    )
    const judged = new Map(data?.map(({ pluCode, status }) => [String(pluCode), status === 'true']))
    for (const line of order.lines) {
      const isWithin = judged.get(String(line.pluCode))
      if (isWithin !== undefined) mark(line, isWithin ? '1' : '0', '该商品超出预警预制范围')
    }
  }

  function mark(line: OrderLine, warningStatus: string, remark: string) {
    Object.assign(line, { warningStatus, remark })
  }

  /** Loads the advice for the order's store. If it can't be had, it is asked for with the next goods. */
  function open() {
    opening ??= ifAny(loadAdvice()).catch((error) => {
      opening = undefined
      fail(error)
    })
    return opening
  }

  return {
    open,

    /** To be called with the lines that have just come into the order. */
    async judge(lines: OrderLine[]) {
      if (!lines.length) return
      countDays(lines).catch(fail)
      if (order.header.orgCode) await open()
      if (advice) await warn(lines, advice).catch(fail)
      else if (isMissing) for (const line of order.lines) mark(line, '0', '未获取智能补货清单')
    },
  }
}

/*
 * Gives order lines their days of supply and a warning, measured against the advised quantities
 * for the store. `open` starts loading the advice, and `judge` waits for that load, so lines may
 * come in before it has ended. If `open` hasn't been called, or the load failed, the advice is
 * unset and the warnings stay as they are. The days are counted independently of the advice.
 */
import type { RequestError } from '@/config/request'
import { useAppContext, usePageView } from '@/context'
import type { Order, OrderLine } from './order'

interface Checklist {
  product?: { product_code: string; stock_value: number | string }[]
}

/** Judges what is ordered by how long the stock lasts and by what the back end advises to order. */
export function useReplenishment(order: Order) {
  const { service } = useAppContext()
  const { showToast } = usePageView()

  /** Advised quantities by the code of the goods; null: there is no advice; unset: nobody asks for it. */
  let advice: Map<string, number> | null | undefined
  let opening: Promise<void> | undefined

  const tell = (error: RequestError) => showToast({ message: error.msg, icon: '' })

  async function loadAdvice() {
    const { orgCode, orgId } = order.header
    const { data: option } = await service.CstorerunapiDpro.getSysOptionValue<{
      optionValue?: string
    } | null>({ optionCode: 'DEFAULT_REPLENISH_SWITCH', orgCode, defaultValue: '1' })
    // Returning here leaves `advice` unset, which `judge` takes as nothing to compare with, unlike
    // null.
    if (Number(option?.optionValue) !== 1) return
    const { data } = await service.OrderDisAct.getReplenishmentChecklist<Checklist | null>({
      current_page: 1,
      orgId,
      per_page: 10000,
    })
    // The first entry of some goods counts.
    const entries = data?.product
      ?.map(({ product_code, stock_value }) => [product_code, Number(stock_value)] as const)
      .reverse()
    // A map keeps the last value set for a key, hence the reversal: A 5, B 2, A 9 is entered as A
    // 9, B 2, A 5 and A ends at 5. An empty list still gives a map, so its lines are marked as not
    // on the list.
    advice = entries ? new Map(entries) : null
  }

  async function countDays(lines: OrderLine[]) {
    const { data } = await service.orderGoodsApplyPlu.getMarketableDays<
      { productNo: string; daysSalesOfInventory: number; daysOfSupply: number }[] | null
    >({ station: order.header.orgCode, product: lines.map(({ pluCode }) => pluCode) })
    // Only an answer without entries resets the days; goods left out of a partial answer keep
    // theirs.
    if (!data?.length) for (const line of lines) line.salDay = line.turnoverDay = 0
    for (const { productNo, daysSalesOfInventory, daysOfSupply } of data ?? [])
      for (const line of order.lines.filter(({ pluCode }) => pluCode === productNo))
        Object.assign(line, { salDay: daysSalesOfInventory, turnoverDay: daysOfSupply })
  }

  async function warn(lines: OrderLine[], advised: Map<string, number>) {
    const candidates = []
    for (const line of lines) {
      // An advised 6 goes to the back end for judgement. An advised 0 and goods without an entry
      // are settled here, with different remarks.
      const stockQuantity = advised.get(line.pluCode)
      if (stockQuantity)
        candidates.push({ pluCode: line.pluCode, orderNum: line.orderNum, stockQuantity })
      else mark(line, '0', stockQuantity === 0 ? '智能补货数量为0' : '该商品不在智能补货清单内')
    }
    if (!candidates.length) return
    const { data } = await service.OrderDisAct.getEarlyWarningCount<
      { pluCode: string; status: string }[] | null
    >({ orgCode: order.header.orgCode, pluCodeList: candidates })
    const judged = new Map(data?.map(({ pluCode, status }) => [pluCode, status]))
    // Goes through the whole order, so another line with the same code gets the same verdict.
    // Without data the map is empty and nothing is marked.
    for (const line of order.lines)
      if (judged.has(line.pluCode))
        mark(line, judged.get(line.pluCode) === 'true' ? '1' : '0', '该商品超出预警预制范围')
  }

  function mark(line: OrderLine, warningStatus: string, remark: string) {
    Object.assign(line, { warningStatus, remark })
  }

  return {
    /** Loads the advice for the order's store. */
    open: () => (opening = loadAdvice().catch(tell)),

    /** To be called with the lines that have just come into the order. */
    async judge(lines: OrderLine[]) {
      if (!lines.length) return
      // Not awaited, so slow or failed day counts don't hold up the warnings.
      countDays(lines).catch(tell)
      await opening
      if (advice) await warn(lines, advice).catch(tell)
      else if (advice === null)
        for (const line of order.lines) mark(line, '0', '未获取智能补货清单')
    },
  }
}

import { reactive } from 'vue'
import { ifAny, usePageView } from '@/context'
import { hasArrived } from '@/pages/shrinkmgt/model/delivery-plan'
import { showModal } from '@/platform/dialogs'
import { service } from '@/service'
import type { DeliveryPlan } from '@/service/shrinkmgtapi/deliveryInfo'
import { useAsk } from '@/ui/patterns/ask'
import { useSubmit } from '@/ui/patterns/submit'
import { words } from '@/utils/format'
import { isSame } from '@/utils/records'

/** Has the station confirm that a tanker is there. */
export function useArrival() {
  const view = usePageView()
  const ask = useAsk()
  const { submit } = useSubmit()
  let busy = false
  /** Plans whose arrival the back end knows of, also if their list was loaded before. */
  const arrived = reactive(new Set<string>())

  async function confirmArrival(plan: DeliveryPlan, refresh: () => Promise<void>) {
    const notice = await noticeOf(plan).catch(view.fail)
    if (notice === undefined) return
    const question = { title: '提示', message: notice, showCancelButton: false }
    if (notice && !(await ask(question))) return
    const isThere = { title: '提示', content: '请确认司机是否到站？', confirmText: '确定' }
    if (!(await showModal(isThere))) return

    const { ordId, stationCode, list = [] } = plan
    await submit({
      send: () =>
        service.stationConfirm.arriveStation({
          ordId,
          deliveryNo: list.map(({ deliveryNo }) => deliveryNo).join(','),
          stationCode,
          content: notice,
          isTips: notice ? 'Y' : 'N',
        }),
      next: () => arrived.add(ordId),
      failed() {
        // Somebody else may have confirmed it.
        void refresh()
        return false
      },
    })
  }

  return {
    hasArrived: (plan: DeliveryPlan) => arrived.has(plan.ordId) || hasArrived(plan),

    async confirmArrival(...arrival: Parameters<typeof confirmArrival>) {
      if (busy) return
      busy = true
      await confirmArrival(...arrival)
      busy = false
    },
  }
}

/** One line for each oil; empty when there is nothing to be told. */
async function noticeOf({ ordId }: DeliveryPlan): Promise<string> {
  const { result: tips } = await ifAny(service.stationConfirm.validationTips({ ordId }), () => {})
  if (tips?.[0]?.isTips !== 'Y') return ''
  const firsts = tips.filter(
    ({ oilCode }, index) => tips.findIndex((tip) => isSame(tip.oilCode, oilCode)) === index,
  )
  return firsts
    .map(
      ({ truckId, deliveryNo, stationName, oilName, lossRate }) =>
        words`车辆 ${truckId}配送单号为：${deliveryNo}的 ${stationName}${oilName} 油品，` +
        words`为外部库出库/参股站配送，公路运输定耗率为 ${lossRate}</br>`,
    )
    .join('')
}

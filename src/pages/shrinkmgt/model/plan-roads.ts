/*
 * Leads from a delivery plan to the pages that deal with it. The detail and evaluation pages get
 * the whole object through a handover, while the waybill and unloading pages get a few fields in
 * the query. Actions only describe a button; nothing opens until `act` is called.
 */
import { router } from '@/app/router'
import { defineHandover } from '@/context'
import type { DeliveryPlan } from '@/service/shrinkmgtapi/deliveryInfo'
import type { PlanAction } from '../components/plan-card.vue'

export const shownPlan = defineHandover<DeliveryPlan>('plan')
export const openPlan = (plan: DeliveryPlan) =>
  shownPlan.open('/pages/shrinkmgt/common/detail/index', plan)

export const waybill = ({ ordId }: DeliveryPlan): PlanAction => ({
  text: '运单状态',
  minor: true,
  act: () => router.push({ path: '/pages/shrinkmgt/common/billStatus/index', query: { ordId } }),
})

/** What both unloading pages are opened with. */
const unloadEntryQuery = ({ list = [], ...plan }: DeliveryPlan) => ({
  ordId: plan.ordId,
  termOutTs: plan.termOutTs ?? '',
  deliveryDate: plan.deliveryDate,
  stationCode: plan.stationCode,
  oilTypeCode: list.every(({ oilTypeCode }) => oilTypeCode === 'A03') ? '1' : '0',
  isstatExpTs: plan.statExpTs ? '1' : '0',
  truckId: plan.truckId,
})

/**
 * `side` becomes part of the path, so both pages have to understand the same query.
 */
export const unloading = (side: 'station' | 'driver', plan: DeliveryPlan): PlanAction => ({
  text: '油品接卸',
  act: () =>
    router.push({
      path: `/pages/shrinkmgt/${side}/unload/index`,
      query: unloadEntryQuery(plan),
    }),
})

/** The delivery, in the form in which the driver ("1") or the station ("2") hands it over. */
export type EvaluationItem =
  { roleType: '1'; obj: DeliveryPlan } | (DeliveryPlan & { roleType: '2' })

/**
 * Whoever takes the item must look at `roleType` first: the plan lies under `obj` for '1', but its
 * fields are spread beside `roleType` for '2'.
 */
export const evaluated = defineHandover<EvaluationItem>('item')
export const evaluation = (item: EvaluationItem): PlanAction => ({
  text: '服务评价',
  act: () => evaluated.open('/pages/shrinkmgt/common/comment/index', item),
})

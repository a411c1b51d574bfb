/*
 * Builds the list of steps that a driver goes through for a trip, from the checks before unloading
 * to the seals for the way on. The list follows from the trip's state at the time of the call, so
 * it can change as more of the trip is loaded.
 */
import GroundSettling from '@/pages/shrinkmgt/components/unload/ground-settling.vue'
import Receipts from '@/pages/shrinkmgt/components/unload/receipts.vue'
import ReturnSeals from '@/pages/shrinkmgt/components/unload/return-seals.vue'
import type { Step } from '@/pages/shrinkmgt/components/unload/step-flow.vue'
import TankerSettling from '@/pages/shrinkmgt/components/unload/tanker-settling.vue'
import { leavingSteps } from '@/pages/shrinkmgt/model/unload/leaving-steps'
import type { Trip } from '@/pages/shrinkmgt/model/unload/trip'
import Orders from '../components/orders.vue'
import PreCheck from '../components/pre-check.vue'
import Quality from '../components/quality.vue'
import Reminder from '../components/reminder.vue'
import SealCheck from '../components/seal-check.vue'
import Sealing from '../components/sealing.vue'
import Unloading from '../components/unloading.vue'

/**
 * Ground settling comes twice with the same view; only `after` tells the second from the first.
 */
const unloading = ({ checks: { need }, delivery }: Trip): Step[] => [
  { title: '卸前检查', view: PreCheck, need },
  { title: '罐车稳油', view: TankerSettling, props: { begins: true } },
  { title: '铅封核对', view: SealCheck },
  { title: '配送单核对', view: Orders, need: delivery.need },
  { title: '质量验收', view: Quality },
  { title: '地罐卸前稳油', view: GroundSettling },
  { title: '站级接卸', view: Unloading, need },
  { title: '地罐卸后稳油', view: GroundSettling, props: { after: true } },
]

/**
 * The reminder is left out once the place is sealed.
 */
const sealing = ({ checks: { need }, place }: Trip): Step[] => [
  ...(place.isSealed ? [] : [{ title: '施封提醒', view: Reminder, need }]),
  { title: '站间搭仓施封', view: Sealing },
]

const returning: Step[] = [{ title: '回程铅封', view: ReturnSeals }]

/**
 * Both endings are handed over, and `leavingSteps` picks one or puts a single waiting step in
 * their place. A trip that skips unloading thus starts with 2 steps, and has 3 once it turns out
 * to go on to an unsealed place.
 */
export const stepsOf = (trip: Trip): Step[] => [
  ...(trip.way.skips ? [] : unloading(trip)),
  { title: '预收油信息', view: Receipts, props: { driver: true } },
  ...leavingSteps(trip, sealing(trip), returning),
]

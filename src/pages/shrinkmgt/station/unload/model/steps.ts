import GroundSettling from '@/pages/shrinkmgt/components/unload/ground-settling.vue'
import Receipts from '@/pages/shrinkmgt/components/unload/receipts.vue'
import ReturnSeals from '@/pages/shrinkmgt/components/unload/return-seals.vue'
import type { Step } from '@/pages/shrinkmgt/components/unload/step-flow.vue'
import TankerSettling from '@/pages/shrinkmgt/components/unload/tanker-settling.vue'
import { leavingSteps } from '@/pages/shrinkmgt/model/unload/leaving-steps'
import type { Trip } from '@/pages/shrinkmgt/model/unload/trip'
import Capacity from '../components/capacity.vue'
import Orders from '../components/orders.vue'
import PreCheck from '../components/pre-check.vue'
import Quality from '../components/quality.vue'
import SealCheck from '../components/seal-check.vue'
import Sealing from '../components/sealing.vue'
import Unloading from '../components/unloading.vue'

const unloading = ({ checks: { need }, delivery }: Trip): Step[] => [
  { title: '卸前检查', view: PreCheck, need },
  { title: '罐车稳油', view: TankerSettling },
  { title: '铅封核对', view: SealCheck },
  { title: '配送单核对', view: Orders, need: delivery.need },
  { title: '质量验收', view: Quality },
  { title: '地罐卸前稳油', view: GroundSettling, props: { begins: true } },
  { title: '站级接卸', view: Unloading, need },
  { title: '地罐卸后稳油', view: GroundSettling, props: { after: true } },
]

const sealing: Step = { title: '站间搭仓施封', view: Sealing }
const returning: Step = { title: '回程铅封', view: ReturnSeals, props: { manage: true } }

export const stepsOf = (trip: Trip): Step[] => [
  { title: '安容检查', view: Capacity },
  ...(trip.way.skips ? [] : unloading(trip)),
  { title: '预收油信息', view: Receipts },
  ...leavingSteps(trip, [sealing], [returning]),
]

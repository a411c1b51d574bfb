import type { DeliveryPlan } from '@/service/shrinkmgtapi/deliveryInfo'
import { monthDayMinute } from './short-dates'

export const stages = { planned: 1, atDepot: 2, onTheRoad: 3, received: 4 } as const
export type Stage = (typeof stages)[keyof typeof stages]

type Progress = Pick<DeliveryPlan, 'status' | 'termEntTs' | 'termOutTs' | 'statExpTs'>

function furthest(left: unknown, { status, termEntTs, statExpTs }: Progress): Stage {
  if (statExpTs || status === '4') return stages.received
  if (left || status === '3') return stages.onTheRoad
  return termEntTs ? stages.atDepot : stages.planned
}

/** How far a tanker, or one of its compartments, has come. */
export const stageOf = (plan: Progress) => furthest(plan.termOutTs, plan)

/** For its station a tanker counts as on the road once the depot has measured what it filled. */
export const stationStageOf = (plan: DeliveryPlan) => furthest(plan.valueActu, plan)

const stageNames = { 1: '计划', 2: '到库', 3: '出库', 4: '完成' }
export const stageName = (plan: Progress) => stageNames[stageOf(plan)]

export interface PlanTime {
  label: string
  time: string
}

/** The two times that matter at a stage. */
export function planTimes(plan: DeliveryPlan, stage: Stage): PlanTime[] {
  const left = ['出库时间：', plan.termOutTs] as const
  const due = ['规定到站：', plan.planExecuteDate] as const
  const times = {
    [stages.planned]: [
      ['预计到站：', plan.planExecuteDate],
      ['预计到库：', plan.planArrivalDate],
    ],
    [stages.atDepot]: [['到库时间：', plan.statEntTs || plan.termEntTs], due],
    [stages.onTheRoad]: [left, due],
    [stages.received]: [left, ['收油时间：', plan.statExpTs]],
  } as const
  return times[stage].map(([label, time]) => ({ label, time: monthDayMinute(time) }))
}

/** Unloading begins with a tanker that the depot has filled. */
export const isFilled = ({ list }: DeliveryPlan) => Number(list?.[0]?.valueActu) > 0

export const hasArrived = ({ isArrive }: DeliveryPlan) => String(isArrive) === '1'

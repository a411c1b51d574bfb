import { service } from '@/service'
import { useLookUp } from '@/ui/patterns/look-up'
import type { StatusTable } from '@/ui/patterns/row-card.vue'

export const visitStatus = {
  planned: 'SV_ACTION_STATUS-1',
  running: 'SV_ACTION_STATUS-2',
  toSubmit: 'SV_ACTION_STATUS-3',
  finished: 'SV_ACTION_STATUS-4',
} as const

const { planned, running, toSubmit, finished } = visitStatus

export const visitStatuses: StatusTable = {
  [planned]: { status: '待执行', statusColor: '#FF7B38' },
  [running]: { status: '执行中', statusColor: '#457AE6' },
  [toSubmit]: { status: '待提交', statusColor: '#457AE6' },
  [finished]: { status: '已完成', statusColor: 'success' },
}

export const visitTabs = [
  { label: '待执行', value: planned },
  { label: '执行中', value: running },
  { label: '已完成', value: finished },
]

/** How far a visit has come. Unknown, it locks nothing: the back end refuses what comes too late. */
export const useVisitState = (actionId?: string) =>
  useLookUp(
    () => actionId,
    async (actionId) => ({
      passCount: 0,
      ...(await service.dryopapi.getActionInfo({ actionId })).data,
    }),
  )

/** The stores around a position, once it is known. */
export const useNearbyStores = (latitude?: string, longitude?: string) =>
  useLookUp(
    () => (latitude && longitude ? { latitude, longitude } : undefined),
    async (position) => (await service.dryopapi.locateNearbyStores(position)).data,
  )

/** When the supervisor clocked in; empty before. */
export const findClockInTime = async (actionId: string) =>
  (await service.dryopapi.getActionTime(actionId)).data ?? ''

/** What a template checks. */
export const findTemplateItems = async (id: string) =>
  (await service.dryopapi.tempDetail({ id })).data ?? []

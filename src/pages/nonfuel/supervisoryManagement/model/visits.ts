import { accepted } from '@/context'
import { service } from '@/service'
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

/** The stores around a position; none before it is known. */
export async function loadNearbyStores(latitude?: string, longitude?: string) {
  if (!latitude || !longitude) return { data: [] }
  const { data = [] } = await accepted(service.dryopapi.locateNearbyStores({ latitude, longitude }))
  return { data }
}

/** When the supervisor clocked in; empty before. */
export async function loadClockInTime(actionId: string) {
  const { data = '' } = await accepted(service.dryopapi.getActionTime(actionId))
  return { data }
}

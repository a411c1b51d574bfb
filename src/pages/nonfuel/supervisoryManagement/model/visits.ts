import { accepted } from '@/context'
import { service } from '@/service'
import type { StatusTable } from '@/ui/patterns/row-card.vue'

export const visitStatuses: StatusTable = {
  'SV_ACTION_STATUS-1': { status: '待执行', statusColor: '#FF7B38' },
  'SV_ACTION_STATUS-2': { status: '执行中', statusColor: '#457AE6' },
  'SV_ACTION_STATUS-3': { status: '待提交', statusColor: '#457AE6' },
  'SV_ACTION_STATUS-4': { status: '已完成', statusColor: 'success' },
}

export const visitTabs = [
  { label: '待执行', value: 'SV_ACTION_STATUS-1' },
  { label: '执行中', value: 'SV_ACTION_STATUS-2' },
  { label: '已完成', value: 'SV_ACTION_STATUS-4' },
]

/** When the supervisor clocked in; empty before. */
export async function loadClockInTime(actionId: string) {
  const { data = '' } = await accepted(service.dryopapi.getActionTime(actionId))
  return { data }
}

import type { RowCard } from '@/ui/patterns/row-card.vue'

/** How a row of a list shows its status, by the status code. */
export type StatusTable = Partial<Record<string, Pick<RowCard, 'status' | 'statusColor'>>>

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

/** A row of the lists of visits. */
export interface Visit {
  id: string
  actionName: string
  stationName: string
  status: string
  cateCode: string
  /** When the supervisor clocked in. */
  actionTime?: string
  planEndTime: string
}

/** How far a visit has come. */
export interface VisitState {
  status: string
  /** "0": the user doesn't lead the checking group. */
  leader: string
  passCount: number
  itemCount: number
}

/** What the template says of a check item. */
export interface ItemInformation {
  itemName: string
  itemContent: string
  itemStandard: string
  /** The most points that it can cost. */
  itemScore: number
  /** How a problem is usually handled. */
  itemHandle?: string
  /** "0": takes no points and always applies. */
  itemType: string
  /** "0": listed, but no check item. */
  canCheck: string
  /** Object keys of example pictures. */
  pics?: string[]
}

import { defineHandover } from '@/context'
import type { WorkTicket } from '@/service/deviceapi/task'

/** Where a ticket stands. Only the back end moves it on. */
export const ticketStateOptions = [
  { value: 1, label: '新建' },
  { value: 2, label: '作业前确认' },
  { value: 3, label: '已退回' },
  { value: 4, label: '审批中' },
  { value: 5, label: '被驳回' },
  { value: 6, label: '审批完成' },
  { value: 7, label: '作业过程中确认' },
  { value: 8, label: '延期申请' },
  { value: 9, label: '延期作业前确认' },
  { value: 10, label: '延期被退回' },
  { value: 11, label: '延期审批中' },
  { value: 12, label: '延期被驳回' },
  { value: 13, label: '延期审批完成' },
  { value: 14, label: '延期作业过程确认中' },
  { value: 15, label: '作业票完成' },
  { value: 16, label: '取消申请' },
  { value: 17, label: '取消确认' },
  { value: 18, label: '取消被驳回' },
  { value: 19, label: '已关闭' },
  { value: 20, label: '超时关闭' },
  { value: 21, label: '已作废' },
  { value: 22, label: '作业票延期完成' },
  { value: 23, label: '作业负责人关闭确认中' },
  { value: 24, label: '关闭被驳回' },
  { value: 25, label: '作业检查人关闭确认中' },
  { value: 26, label: '预约申请' },
  { value: 27, label: '预约审批中' },
  { value: 28, label: '预约被驳回' },
] as const

export const taskTypes = 'PLEXO_DEVICE_TASKTYPE'

export const workTicket = defineHandover<WorkTicket>('workTicket')

/** The functions in which tickets are written. */
export const isForWriting = (funcKey: string) => funcKey === 'apply' || funcKey === 'order'

/** New tickets and appointments, and those that came back. */
export const writtenStates = [1, 3, 5, 26, 28]

/** The functions in which people confirm on site that the work is safe, before it and during it. */
export const isForConfirming = (funcKey: string) => funcKey === 'before' || funcKey === 'process'

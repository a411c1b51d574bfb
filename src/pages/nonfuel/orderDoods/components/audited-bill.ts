import type { AuditedBill } from '@/config/service'

export const auditState = {
  notSubmitted: '0',
  waiting: '1',
  passed: '2',
  rejected: '3',
  underReview: '*',
} as const

export const isEditable = ({ auditStatus }: AuditedBill) =>
  auditStatus === auditState.notSubmitted || auditStatus === auditState.rejected

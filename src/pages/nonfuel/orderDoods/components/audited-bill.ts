import type { AuditedBill } from '@/config/service'
import { defineHandover } from '@/context'

/** A bill on its way to the list of its goods, for its approver. */
export const billToAudit = defineHandover<object>('masterData')

export const auditState = {
  notSubmitted: '0',
  waiting: '1',
  passed: '2',
  rejected: '3',
  underReview: '*',
} as const

export const isEditable = ({ auditStatus }: AuditedBill) =>
  auditStatus === auditState.notSubmitted || auditStatus === auditState.rejected

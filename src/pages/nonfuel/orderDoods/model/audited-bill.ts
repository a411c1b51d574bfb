import { defineHandover } from '@/context'
import type { AuditedBill } from '@/request'

/** A bill on its way to the list of its goods, for its approver. */
export const billToAudit = defineHandover<object>('masterData')

export const billState = {
  draft: '01',
  submitted: '02',
  audited: '03',
  void: '04',
  /** The goods have moved, or are on their way. */
  converted: '05',
} as const

export const auditState = {
  notSubmitted: '0',
  waiting: '1',
  passed: '2',
  rejected: '3',
  underReview: '*',
} as const

export const isEditable = ({ auditStatus }: AuditedBill) =>
  auditStatus === auditState.notSubmitted || auditStatus === auditState.rejected

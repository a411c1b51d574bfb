import type { BillRecord } from './bill'

/** A bill whose goods move only after approvers have passed it. */
export interface AuditedBill extends BillRecord {
  billNo: string
  shardingCode: string
  version: string
  billStatus: string
  auditStatus: string
  approvalFlowId: string | null
  /** Staff numbers of those who may decide now. */
  approver: string | null
}

export const auditState = {
  notSubmitted: '0',
  waiting: '1',
  passed: '2',
  rejected: '3',
  underReview: '*',
} as const

export const isEditable = ({ auditStatus }: AuditedBill) =>
  auditStatus === auditState.notSubmitted || auditStatus === auditState.rejected

import type { Figure } from '@/utils/format'
/** What the stores' bills have in common. The back end's other fields travel along. */

/** What a save does with a record of a bill. */
export type RowState = 'ADDED' | 'MODIFIED' | 'DELETED' | 'UNCHANGED'

/** Who made a record and who changed it last, and when. */
export interface Stamps {
  createTime?: string
  createById?: string
  createBy?: string
  createByName?: string
  updateTime?: string
  updateById?: string
  updateBy?: string
  updateByName?: string
}

/** The header or a line of a bill. */
export interface BillRecord {
  $state?: RowState
  /** "0" while it isn't deleted. */
  delFlag?: Figure
}

/** They name a bill to the back end, which refuses an older version of it. */
export interface BillKeys {
  /** "*" until the back end gives it one. */
  billNo: string
  version: string
  /** The part of the back end in which the bill lies. */
  shardingCode?: string
}

/** A bill whose goods move only after approvers have passed it. */
export interface AuditedBill extends BillRecord, BillKeys {
  billStatus?: string
  auditStatus?: string
  approvalFlowId?: string
  /** Staff numbers of those who may decide now, separated by ";". */
  approver?: string
}

export interface Warehouse {
  whId: string
  whCode: string
  whName: string
  /** Whose stock lies there. */
  orgId: string
  orgCode: string
  orgName: string
  orgType?: string
  orgLevelCode?: string
  /** Where the warehouse stands. */
  atOrgId: string
  atOrgCode: string
  atOrgName: string
}

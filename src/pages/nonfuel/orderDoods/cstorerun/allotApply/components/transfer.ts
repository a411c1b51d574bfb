import type { UserInfo } from '@/config/session'
import { auditState, type AuditedBill } from '@/pages/nonfuel/orderDoods/components/audited-bill'
import { newRecord } from '@/pages/nonfuel/orderDoods/components/bill'
import type { CardField } from '@/pages/nonfuel/orderDoods/components/card-lines'

/** Goods that one outlet asks another for, or offers it; the back end's other fields travel along. */
export interface Transfer extends AuditedBill {
  /** "*" until the back end gives it one. */
  billNo: string
  allotApplyId: string | null
  approveLevel: string | null
  outOrgId: string
  outOrgCode: string
  outOrgName: string
  outWhCode: string | null
  outWhName: string | null
  inOrgId: string
  inOrgCode: string
  inOrgName: string
  inWhCode: string | null
  inWhName: string | null
  allotReason: string
  remark: string | null
}

export const businessType = '31301'

/** What the lists of the stores and of their approvers ask for. */
export const transferFilters = (billNo: string, billStatus: string) => ({
  '%billNo': billNo,
  '=pluId': '',
  '=billStatus': billStatus,
  '=outOrgId': '',
  '%outOrgCode': '',
  '%outOrgName': '',
  '%inOrgCode': '',
  '=allotReason': '',
  '=inOrgId': '',
  '%inOrgName': '',
  '%pluCode': '',
})

/** What both lists show; they name the bill's state differently. */
export const transferFields = (billStatus: CardField[2]): CardField[] => [
  ['单据号：', 'billNo'],
  ['审核状态：', 'auditStatus', 'NF_ALLOT_APPROVAL_STATUS'],
  ['单据状态：', 'billStatus', billStatus],
  ['调出网点：', 'outOrgName'],
  ['调出仓库：', 'outWhName'],
  ['调入网点：', 'inOrgName'],
  ['调入仓库：', 'inWhName'],
]

const outlet = (at: 'out' | 'in') =>
  ['OrgId', 'OrgCode', 'OrgName', 'OrgType', 'OrgLevelCode', 'WhId', 'WhCode', 'WhName']
    .map((field) => at + field)
    .join()
const approval = [
  'approvalFlowId,approveLevel,approver,approvalComments,auditDate',
  'auditUserId,auditUserCode,auditUserName,auditOrgId,auditOrgCode,auditOrgName',
].join()

/** A transfer in the name of its user; a station starts as the one that gives the goods. */
export const newTransfer = (user: UserInfo) =>
  ({
    ...newRecord([
      ['*', 'billNo'],
      ['0', 'version'],
      [businessType, 'bizBillType,sourceType'],
      ['1', 'allotReason'],
      ['', `${outlet('out')},${outlet('in')}`],
      [null, `allotApplyId,shardingCode,billStatus,auditStatus,remark,rptDate,${approval}`],
      [null, 'delFlag,msg,pluId,pluName,pluCode,provinceOrgCode,stkBillNo'],
      [null, 'outDate,outUserId,outUserCode,outUserName,inDate,inUserId,inUserCode,inUserName'],
      [null, 'accDate,accUserId,accUserCode,accUserName,accOrgId,accOrgCode,accOrgName'],
      [null, 'createTime,createById,createBy,createByName'],
      [null, 'updateTime,updateById,updateBy,updateByName,equalFlag,allotPriceType'],
    ]),
    ...newRecord([['', 'crtOrgId=orgId,crtOrgCode=orgCode,crtOrgName=orgName']], user),
    ...(user.orgType === '80' &&
      newRecord(
        [
          ['', 'outOrgId=orgId,outOrgCode=orgCode,outOrgName=orgName,outOrgType=orgType'],
          ['', 'outOrgLevelCode=firstOrgLevelCode'],
          [null, 'rptDate=getDate'],
        ],
        user,
      )),
  }) as unknown as Transfer

/** A rejected transfer starts again when it is saved. */
export const restarted = (transfer: Transfer): Transfer =>
  transfer.auditStatus === auditState.rejected && transfer.billStatus === '03'
    ? {
        ...transfer,
        ...newRecord([
          [auditState.notSubmitted, 'auditStatus'],
          ['01', 'billStatus'],
          ['MODIFIED', 'dataRowState'],
          [null, approval],
        ]),
      }
    : transfer

const required = [
  ['outOrgCode', '调拨申请调出网点不能为空'],
  ['outWhCode', '调拨申请调出仓库不能为空'],
  ['inOrgCode', '调拨申请调入网点不能为空'],
  ['inWhCode', '调拨申请调入仓库不能为空'],
] as const

/** Why goods can't move like this, if so. */
export function lackOfTransfer(transfer: Transfer, { orgType, orgCode }: UserInfo) {
  const { outOrgCode, inOrgCode, allotReason } = transfer
  const missing = required.find(([field]) => !transfer[field])
  if (missing) return missing[1]
  if (outOrgCode === inOrgCode) return '调入网点和调出网点不能相同'
  if (!allotReason) return '调拨原因不能为空'
  if (orgType === '80' && ![outOrgCode, inOrgCode].includes(orgCode))
    return '当前登录组织是网点，调出调入网点其中一个必须是当前登录网点.'
}

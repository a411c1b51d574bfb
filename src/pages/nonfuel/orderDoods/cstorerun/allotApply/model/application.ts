import type { UserInfo } from '@/app/session'
import { defineHandover } from '@/context'
import { auditState, billState } from '@/pages/nonfuel/orderDoods/model/audited-bill'
import {
  approvalFields,
  auditFields,
  emptyFields,
  lackOfFields,
} from '@/pages/nonfuel/orderDoods/model/bill'
import { likeItsTab, type BillList } from '@/pages/nonfuel/orderDoods/model/bill-list'
import type { TransferApplication } from '@/service/nonfuel/orderDoods/cstorerun/stoChkPln'
import { isSame } from '@/utils/records'

/** From the list of applications to the page of one. */
export const storedApplication = defineHandover<TransferApplication>('item')

export const businessType = '31301'

/** What the lists of the stores and of their approvers ask for. */
export const applicationFilters = (billNo: string, billStatus: string) => ({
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

/** What both lists show. */
export const applicationFields: BillList<TransferApplication>['fields'] = [
  ['单据号：', 'billNo'],
  ['审核状态：', 'auditStatus', 'NF_ALLOT_APPROVAL_STATUS'],
  ['单据状态：', 'billStatus', likeItsTab],
  ['调出网点：', 'outOrgName'],
  ['调出仓库：', 'outWhName'],
  ['调入网点：', 'inOrgName'],
  ['调入仓库：', 'inWhName'],
]

/** Fields of one side of a transfer: "outOrgId" of "OrgId", for instance. */
export const onSide = <Side extends 'out' | 'in', Fields extends object>(
  side: Side,
  fields: Fields,
) =>
  Object.fromEntries(Object.entries(fields).map(([field, value]) => [side + field, value])) as {
    [Field in keyof Fields as `${Side}${Field & string}`]: Fields[Field]
  }

const noOutlet = {
  OrgId: '',
  OrgCode: '',
  OrgName: '',
  OrgType: '',
  OrgLevelCode: '',
  WhId: '',
  WhCode: '',
  WhName: '',
}

const approval = emptyFields(null, ...approvalFields)

/** A transfer in the name of its user; a station starts as the one that gives the goods. */
export const newApplication = (user: UserInfo): TransferApplication => ({
  ...emptyFields(null, 'allotApplyId', 'shardingCode', 'rptDate', 'remark', 'delFlag', 'msg'),
  ...emptyFields(null, 'pluId', 'pluName', 'pluCode', 'provinceOrgCode', 'stkBillNo'),
  ...emptyFields(null, 'outDate', 'outUserId', 'outUserCode', 'outUserName'),
  ...emptyFields(null, 'inDate', 'inUserId', 'inUserCode', 'inUserName'),
  ...emptyFields(null, 'accDate', 'accUserId', 'accUserCode', 'accUserName'),
  ...emptyFields(null, 'accOrgId', 'accOrgCode', 'accOrgName', 'equalFlag', 'allotPriceType'),
  ...emptyFields(null, 'billStatus', 'auditStatus', ...auditFields),
  ...approval,
  billNo: '*',
  version: '0',
  bizBillType: businessType,
  sourceType: businessType,
  allotReason: '1',
  crtOrgId: user.orgId,
  crtOrgCode: user.orgCode,
  crtOrgName: user.orgName,
  ...onSide('in', noOutlet),
  ...onSide('out', noOutlet),
  ...(user.orgType === '80' && {
    outOrgId: user.orgId,
    outOrgCode: user.orgCode,
    outOrgName: user.orgName,
    outOrgType: user.orgType,
    outOrgLevelCode: user.firstOrgLevelCode,
    rptDate: user.getDate,
  }),
})

/** A rejected transfer starts again when it is saved. */
export const restarted = (application: TransferApplication): TransferApplication =>
  application.auditStatus === auditState.rejected && application.billStatus === billState.audited
    ? {
        ...application,
        ...approval,
        auditStatus: auditState.notSubmitted,
        billStatus: billState.draft,
        dataRowState: 'MODIFIED',
      }
    : application

const required = [
  ['outOrgCode', '调拨申请调出网点不能为空'],
  ['outWhCode', '调拨申请调出仓库不能为空'],
  ['inOrgCode', '调拨申请调入网点不能为空'],
  ['inWhCode', '调拨申请调入仓库不能为空'],
] as const

/** Why goods can't move like this, if so. */
export function lackOfApplication(
  application: TransferApplication,
  { orgType, orgCode }: UserInfo,
) {
  const { outOrgCode, inOrgCode, allotReason } = application
  const missing = lackOfFields(application, required)
  if (missing) return missing
  if (isSame(outOrgCode, inOrgCode)) return '调入网点和调出网点不能相同'
  if (!allotReason) return '调拨原因不能为空'
  if (orgType === '80' && ![outOrgCode, inOrgCode].some((code) => isSame(code, orgCode)))
    return '当前登录组织是网点，调出调入网点其中一个必须是当前登录网点.'
}

import { auditState, type AuditedBill } from '@/pages/nonfuel/orderDoods/components/audited-bill'
import {
  copyMappedFields,
  deletedBill,
  newRecord,
} from '@/pages/nonfuel/orderDoods/components/bill'
import {
  allStates,
  type BillAction,
  type BillList,
} from '@/pages/nonfuel/orderDoods/components/bill-list'
import { service } from '@/service'

/** Damaged goods that a store writes off; the back end's other fields travel along. */
export interface DamageBill extends AuditedBill {
  orgId: string
  orgCode: string
  orgName: string
  whName: string | null
  remark: string
}

/** The goods have left the store's stock. */
export const stockedOut = '05'

/** What stores and approvers see of a list of write-offs. */
export const damageList = {
  filters: (billNo, billStatus) => ({
    '%billNo': billNo,
    '=orgCodeCondi': '',
    '=billStatus': billStatus,
    '=pluCode': '',
    '=createByNameCondi': '',
    ']createTime': '',
    '[createTime': '',
    '=pluId': '',
    '=orgIdCondi': '',
  }),
  searchHint: '请输入单据号',
  tabs: [
    allStates,
    { label: '草稿', value: '01' },
    { label: '已提交', value: '02' },
    { label: '已审批', value: '03' },
    { label: '已作废', value: '04' },
    { label: '已转单', value: stockedOut },
    { label: '记账中', value: '06' },
  ],
  pullsToFirst: true,
  fields: [
    ['单据号: ', 'billNo'],
    ['组织机构名称: ', 'orgName'],
    ['单据状态: ', 'billStatus', 'NF_ORDAPPLY_BILL_STATUS'],
    ['审核状态: ', 'auditStatus', 'NF_DAMAGE_APPROVAL_STATUS_TO'],
  ],
} satisfies Partial<BillList<DamageBill>>

/** How the back end is told which bill to move on. */
export const damageKeys = ({ billNo, shardingCode, version }: DamageBill, more?: object) => ({
  damageApplyList: [{ billNo, shardingCode, version, ...more }],
})

/** Takes the goods of an approved write-off out of the stock, once. */
export const stockOut = (
  perm: string,
  notPassed: (bill: DamageBill) => string,
): BillAction<DamageBill> => ({
  buttonName: '出库',
  perm,
  refusal(bill) {
    if (bill.auditStatus !== auditState.passed) return notPassed(bill)
    return bill.billStatus === stockedOut && '已转单”的单据不允许出库'
  },
  question: '确定出库?',
  send: (bill) => service.stkDamage.stockOut(damageKeys(bill)),
})

const organisation = 'orgId,orgCode,orgName,orgType'
const accounting = 'accDate,accUserId,accUserCode,accUserName,accOrgId,accOrgCode,accOrgName'
const approval = [
  'auditDate,auditUserId,auditUserCode,auditUserName,auditOrgId,auditOrgCode,auditOrgName',
  'approvalFlowId,approveLevel,approver,approvalComments,rptDate,printDate,printNum,msg',
].join()
const changes = [
  'createTime,createById,createBy,createByName',
  'updateTime,updateById,updateBy,updateByName',
].join()
const start = [
  [auditState.notSubmitted, 'auditStatus'],
  ['01', 'billStatus'],
  ['31539', 'bizBillType'],
  ['0', 'sourceType'],
] as const

/** A write-off in the organisation of its user. */
export const newDamage = (user: object) =>
  ({
    ...newRecord([['', organisation]], user),
    ...newRecord([
      ['', `damageApplyId,billNo,provinceOrgCode,shardingCode,remark,${accounting},${approval}`],
      [null, changes],
      ['0', 'version,delFlag'],
      ...start,
    ]),
  }) as unknown as DamageBill

/** The body that deletes a write-off. The back end takes some of the fields only. */
export function deletedDamage(bill: DamageBill) {
  const header = {
    ...newRecord(start, bill),
    ...newRecord([
      ['', approval],
      [null, 'createByNameCondi,orgCodeCondi,orgIdCondi,orgNameCondi,pluCode,pluId,pluName'],
      [0, 'delFlag'],
    ]),
  }
  const kept = [
    'billNo,damageApplyId,shardingCode,version,remark',
    'crtOrgId,crtOrgCode,crtOrgName,orgLevelCode,provinceOrgCode',
    'whId,whCode,whName,whOrgId,whOrgCode,whOrgName',
  ]
  copyMappedFields(header, bill, [...kept, organisation, accounting, changes].join())
  return deletedBill(header, 'damageApply', 'damageApplyPlu')
}

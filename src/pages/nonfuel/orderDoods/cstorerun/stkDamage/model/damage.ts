import type { UserInfo } from '@/app/session'
import { defineHandover } from '@/context'
import { auditState, billState } from '@/pages/nonfuel/orderDoods/model/audited-bill'
import {
  approvalFields,
  auditFields,
  emptyFields,
  keysOf,
} from '@/pages/nonfuel/orderDoods/model/bill'
import {
  allStates,
  type BillAction,
  type BillList,
} from '@/pages/nonfuel/orderDoods/model/bill-list'
import { service } from '@/service'
import type { DamageBill } from '@/service/nonfuel/orderDoods/cstorerun/stkDamage'

/** From the list of write-offs to the page of one. */
export const storedDamage = defineHandover<DamageBill>('row')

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
    { label: '草稿', value: billState.draft },
    { label: '已提交', value: billState.submitted },
    { label: '已审批', value: billState.audited },
    { label: '已作废', value: billState.void },
    { label: '已转单', value: billState.converted },
    { label: '记账中', value: '06' },
  ],
  pullsToFirst: true,
  fields: [
    ['单据号: ', 'billNo'],
    ['审核状态: ', 'auditStatus', 'NF_DAMAGE_APPROVAL_STATUS_TO'],
    ['组织机构名称: ', 'orgName'],
    ['单据状态: ', 'billStatus', 'NF_ORDAPPLY_BILL_STATUS'],
  ],
} satisfies Partial<BillList<DamageBill>>

/** How the back end is told which bill to move on. */
export const damageKeys = (bill: DamageBill) => ({ damageApplyList: [keysOf(bill)] })

/** Takes the goods of an approved write-off out of the stock, once. */
export const stockOut = (
  perm: string,
  notPassed: (bill: DamageBill) => string,
): BillAction<DamageBill> => ({
  text: '出库',
  perm,
  refusal(bill) {
    if (bill.auditStatus !== auditState.passed) return notPassed(bill)
    return bill.billStatus === billState.converted && '已转单”的单据不允许出库'
  },
  question: '确定出库?',
  send: (bill) => service.stkDamage.stockOut(damageKeys(bill)),
})

const draft = {
  billStatus: billState.draft,
  auditStatus: auditState.notSubmitted,
  bizBillType: '31539',
  sourceType: '0',
}

const approval = emptyFields('', ...approvalFields, 'rptDate', 'printDate', 'printNum', 'msg')

/** A write-off in the organisation of its user. */
export const newDamage = ({ orgId, orgCode, orgName, orgType }: UserInfo): DamageBill => ({
  ...emptyFields('', 'damageApplyId', 'provinceOrgCode', 'accDate', 'accUserId', 'accUserCode'),
  ...emptyFields('', 'accUserName', 'accOrgId', 'accOrgCode', 'accOrgName'),
  ...emptyFields(null, ...auditFields),
  ...approval,
  ...draft,
  orgId,
  orgCode,
  orgName,
  orgType,
  orgLevelCode: '',
  billNo: '',
  version: '0',
  shardingCode: '',
  remark: '',
  delFlag: '0',
})

/** A write-off as it is deleted: without what its approvers have said. */
export const deletedDamage = (bill: DamageBill): DamageBill => ({
  ...bill,
  ...approval,
  ...emptyFields(null, 'createByNameCondi', 'orgCodeCondi', 'orgIdCondi', 'orgNameCondi'),
  ...emptyFields(null, 'pluCode', 'pluId', 'pluName'),
  $state: 'DELETED',
  billStatus: bill.billStatus || draft.billStatus,
  auditStatus: bill.auditStatus || draft.auditStatus,
  bizBillType: bill.bizBillType || draft.bizBillType,
  sourceType: bill.sourceType || draft.sourceType,
  delFlag: 0,
})

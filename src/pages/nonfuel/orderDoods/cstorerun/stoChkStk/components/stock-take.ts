import { newRecord, type BillRecord } from '@/pages/nonfuel/orderDoods/components/bill'
import { extent, today } from '@/pages/nonfuel/orderDoods/cstorerun/stoChkPln/components/plan'

/** The count of one warehouse; the back end's other fields travel along. */
export interface StockTake extends BillRecord {
  /** "*" until the back end gives it one. */
  billNo: string
  chkStatus: string
  auditStatus: string
  version: string
  shardingCode: string
  /** Staff numbers of those who may decide now. */
  approver: string | null
  /** The plan that it follows, if any. */
  plnBillNo: string | null
  plnName: string | null
  chkDayType: string | null
  oprMode: string | null
  plnChkDate: string
  /** All goods, or only some. */
  chkType: string
  chkMode: string
  whOrgId: string
  whOrgCode: string
  whOrgName: string
  owerOrgId: string
  owerOrgName: string
  whId: string
  whCode: string
  whName: string
}

export const countState = {
  notStarted: '0',
  started: '1',
  summarised: '2',
  recounting: '3',
  postingFailed: '7',
} as const

export const auditState = {
  notSubmitted: '0',
  underReview: '1',
  passed: '2',
  rejected: '3',
} as const

const organisation = 'whOrgId=orgId,whOrgCode=orgCode,whOrgName=orgName'
const sums = (kind: string) => `${kind}Num,${kind}InTaxTotal,${kind}ExTaxTotal,${kind}SalTotal`
const step = (kind: string) => `${kind}Date,${kind}UserId,${kind}UserCode,${kind}UserName`

/** A stock-take in the organisation of its user. */
export const newStockTake = (user: object) =>
  ({
    ...newRecord([
      ['ADDED', '$state'],
      ['*', 'billNo'],
      ['31511', 'billBizType'],
      [countState.notStarted, 'chkStatus'],
      [auditState.notSubmitted, 'auditStatus'],
      ['0', 'chkDayType,version'],
      [extent.some, 'chkType'],
      [today(), 'plnChkDate'],
      ['0', [sums('account'), sums('inventory'), sums('profitLoss')].join()],
      [null, 'billId,plnBillNo,plnName,plnType,oprMode,chkMode,remark,delFlag,accMsg,rptDate'],
      [null, 'createTime,createById,createBy,createByName'],
      [null, 'updateTime,updateById,updateBy,updateByName'],
      [null, [step('acc'), step('start'), step('clt'), step('cel'), step('audit')].join()],
      [null, 'auditMsg,approvalFlowId,approveLevel,approver,printNum,printDate'],
      [null, 'orgLevelCode,provinceOrgCode,shardingCode,preChkBillNo,preChk,wmsChkBillNo'],
      [null, 'owerOrgId,owerOrgCode,owerOrgName,owerOrgType,owerOrgLevelCode'],
      [null, 'whId,whCode,whName'],
    ]),
    ...newRecord([[null, organisation]], user),
  }) as unknown as StockTake

const required = [
  ['whOrgCode', '请选择盘点组织'],
  ['whCode', '请选择盘点仓库'],
  ['chkType', '请先选择盘点类型'],
  ['chkMode', '请先选择盘点方式'],
  ['plnChkDate', '请选择计划盘点日期'],
] as const

/** What a stock-take lacks, if anything. */
export const lackOfStockTake = (stockTake: StockTake) =>
  required.find(([field]) => !stockTake[field])?.[1]

/** Goods as they were counted, with the explanation of a difference. */
export interface CountedGoods extends BillRecord {
  serialNo: string
  pluCode: string
  pluName: string
  inventoryNum: number | string
  diffReason: string | null
  diffDsc: string | null
  dealMode: string | null
}

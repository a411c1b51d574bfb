import type { UserInfo } from '@/app/session'
import { defineHandover } from '@/context'
import {
  countState,
  dayType,
  extent,
  reviewState,
  today,
} from '@/pages/nonfuel/orderDoods/cstorerun/model/stock-takes'
import { auditFields, emptyFields, lackOfFields } from '@/pages/nonfuel/orderDoods/model/bill'
import type { StockTake } from '@/service/nonfuel/orderDoods/cstorerun/stoChkStk'

/** From the lists to the page of a stock-take, and on to what it counts. */
export const storedStockTake = defineHandover<StockTake>('item')
/** A stock-take on its way to what it counts, with what the back end has of it. */
export const stockTakeToCover = defineHandover<{ stockTake: StockTake; stored?: StockTake }>(
  'stoChkStk',
)

export const stockTakeFilters = (billNo: string, chkStatus: string) => ({
  '%billNo': billNo,
  '=whOrgCode': '',
  '=owerOrgCode': '',
  '=whCode': '',
  '=chkStatus': chkStatus,
  '=auditStatus': '',
  '=billId': '',
  '=whOrgId': '',
  '=owerOrgId': '',
  '=whId': '',
})

/** Book, counted and differing figures of one kind. */
const sums = (kind: string) => ({
  [`${kind}Num`]: '0',
  [`${kind}InTaxTotal`]: '0',
  [`${kind}ExTaxTotal`]: '0',
  [`${kind}SalTotal`]: '0',
})

/** When and by whom a step of the stock-take was done. */
const step = (kind: string) =>
  emptyFields(null, `${kind}Date`, `${kind}UserId`, `${kind}UserCode`, `${kind}UserName`)

/** A stock-take in the organisation of its user. */
export const newStockTake = ({ orgId, orgCode, orgName }: UserInfo): StockTake => ({
  ...emptyFields(null, 'billId', 'plnBillNo', 'plnName', 'plnType', 'oprMode', 'chkMode'),
  ...emptyFields(null, 'owerOrgId', 'owerOrgCode', 'owerOrgName', 'owerOrgType'),
  ...emptyFields(null, 'owerOrgLevelCode', 'whId', 'whCode', 'whName'),
  ...emptyFields(null, 'orgLevelCode', 'provinceOrgCode', 'shardingCode', 'remark', 'delFlag'),
  ...emptyFields(null, 'preChkBillNo', 'preChk', 'wmsChkBillNo', 'accMsg', 'rptDate'),
  ...emptyFields(null, 'auditMsg', 'approvalFlowId', 'approveLevel', 'approver'),
  ...emptyFields(null, 'printNum', 'printDate', ...auditFields),
  ...step('acc'),
  ...step('start'),
  ...step('clt'),
  ...step('cel'),
  ...step('audit'),
  ...sums('account'),
  ...sums('inventory'),
  ...sums('profitLoss'),
  $state: 'ADDED',
  billNo: '*',
  billBizType: '31511',
  version: '0',
  chkStatus: countState.notStarted,
  auditStatus: reviewState.notSubmitted,
  chkDayType: dayType.date,
  chkType: extent.some,
  plnChkDate: today(),
  whOrgId: orgId,
  whOrgCode: orgCode,
  whOrgName: orgName,
})

const required = [
  ['whOrgCode', '请选择盘点组织'],
  ['whCode', '请选择盘点仓库'],
  ['chkType', '请先选择盘点类型'],
  ['chkMode', '请先选择盘点方式'],
  ['plnChkDate', '请选择计划盘点日期'],
] as const

/** What a stock-take lacks, if anything. */
export const lackOfStockTake = (stockTake: StockTake) => lackOfFields(stockTake, required)

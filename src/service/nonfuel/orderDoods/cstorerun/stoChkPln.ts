import {
  BaseService,
  serviceDecorator,
  type AuditedBill,
  type BillKeys,
  type BillRecord,
  type ConditionPage,
  type CurrentPage,
  type RefPage,
  type Rows,
} from '@/request'
import type { Figure } from '@/utils/format'

/** Goods that one outlet asks another for, or offers it. */
export interface TransferApplication extends AuditedBill {
  allotApplyId?: string
  approveLevel?: string
  bizBillType: string
  sourceType: string
  crtOrgId: string
  crtOrgCode: string
  crtOrgName: string
  outOrgId: string
  outOrgCode: string
  outOrgName: string
  outOrgType?: string
  outOrgLevelCode?: string
  outWhId?: string
  outWhCode?: string
  outWhName?: string
  inOrgId: string
  inOrgCode: string
  inOrgName: string
  inOrgType?: string
  inOrgLevelCode?: string
  inWhId?: string
  inWhCode?: string
  inWhName?: string
  allotReason: string
  remark?: string
  rptDate?: string
  /** "MODIFIED" when a rejected application starts again. */
  dataRowState?: 'MODIFIED'
}

/** Goods of an application: packs, loose units, and in `allotNum` how many units both make. */
export interface ApplicationLine extends BillRecord {
  /** Only stored lines have one. */
  allotApplyPluId?: string
  billNo: string
  serialNo: Figure
  trackNo?: string
  pluId: string
  pluCode: string
  pluName: string
  barCode?: string
  specDesc?: string
  cargoNo?: string
  clsId?: string
  clsCode?: string
  clsName?: string
  /** Path of the picture on the back end's host. */
  mainPicture?: string
  unitName?: string
  /** How many decimals a loose quantity may have. */
  unitAry?: Figure
  packetId?: string
  packName?: string
  packRate?: Figure
  packetNum?: Figure
  scatteredNum?: Figure
  allotNum?: Figure
  remark?: string
}

interface ApplicationSave {
  allotApply: TransferApplication[]
  allotApplyPlu: ApplicationLine[]
}

type ApplicationKeys = BillKeys & Pick<TransferApplication, 'allotApplyId'>

interface Submission {
  action: 'commit'
  list: (ApplicationKeys & Pick<TransferApplication, 'billStatus' | 'auditStatus'>)[]
}

interface Voided {
  allotApplyList: (ApplicationKeys & Pick<TransferApplication, 'approvalFlowId'>)[]
}

interface Decision {
  allotApplyList: (ApplicationKeys &
    Pick<TransferApplication, 'approvalFlowId' | 'approveLevel'> & {
      /** 1 passes, 2 rejects. */
      status: 1 | 2
      approveComment: string
    })[]
}

/** What a stock-take found of some goods. */
export interface StockTakeResult {
  billNo: string
  owerOrgName?: string
  whName?: string
  pluCode: string
  pluName: string
  accountNum?: Figure
  inventoryNum?: Figure
  profitLossNum?: Figure
  diffReason?: string
}

interface ResultQuery {
  psOrgId: string
  psOrgCode: string
  psOrgName: string
  /** The last day and the first one. */
  '[bizDate': string
  ']bizDate': string
  dateRange: Date[]
  chkStatus: string
}

/** Transfer applications, in spite of the name. Stock-take plans: `stoChkPlnList`. */
export default serviceDecorator(
  { namespace: 'stoChkPln', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    stoChkPlnList = this.post('/stoChkPln/pageStoChkPlnList')
    /** Takes both ways of asking for a page. */
    pageRefTable = this.post<
      RefPage | (Omit<RefPage, keyof ConditionPage> & CurrentPage),
      Rows<object>
    >('/ref/pageRefTable')
    pageStoChkStkList = this.post<CurrentPage<ResultQuery>, Rows<StockTakeResult>>(
      '/qtyRpt/pageStoChkStkList',
    )
    pageAllotApplyList = this.post<ConditionPage, Rows<TransferApplication>>(
      '/allotApply/pageAllotApplyList',
    )
    allotApplyDelete = this.post<ApplicationSave>('/allotApply/delete')
    allotApplyApprove = this.post<Submission>('/allotApply/approve')
    allotApplySave = this.post<ApplicationSave>('/allotApply/save')
    getAllotApplyPluList = this.post<ConditionPage, Rows<ApplicationLine>>(
      '/allotApply/getAllotApplyPluList',
    )
    cancel = this.post<Voided>('/allotApply/cancel')
    audit = this.post<Decision>('/allotApply/audit')
    /** Posts a stock-take. */
    account = this.post<BillKeys>('/stock/accountStoChkStk')
  },
)

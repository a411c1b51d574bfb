import {
  BaseService,
  serviceDecorator,
  type BillKeys,
  type BillRecord,
  type ConditionPage,
  type Rows,
  type Stamps,
} from '@/request'
import type { Figure } from '@/utils/format'

/** Which warehouses are to be counted, how and when. */
export interface StockTakePlan extends BillRecord, BillKeys, Stamps {
  /** Codes come as numbers or as texts. */
  billStatus: Figure
  billBizType: string
  orgId?: string
  orgCode?: string
  orgName?: string
  plnName: string
  plnType: Figure
  /** All goods, or only some. */
  chkType: Figure
  chkMode: Figure
  chkDayType: Figure
  /** The day in the code of its day type. */
  chkDays: string
  /** When it is counted next. */
  nextChkDate?: string
  oprMode?: Figure
  remark?: string
  orgLevelCode?: string
  /** How many organisations it covers, and how many of them have counted. */
  orgCount?: string
  finishCount?: string
  printTimes?: number
  rptDate?: string
}

/** A warehouse that a plan counts, with the organisation whose stock lies there. */
export interface CountedWarehouse extends BillRecord {
  /** Only stored lines have one. */
  plnOrgId?: string
  billNo: string
  owerOrgId: string
  owerOrgCode: string
  owerOrgName: string
  whId: string
  whCode: string
  whName: string
  whOrgId: string
  whOrgCode: string
  whOrgName: string
}

/** What a stock-take is limited to: some goods, or a category of them. */
export interface StockRange extends BillRecord {
  /** Only stored ranges have one, those of plans or those of stock-takes. */
  plnPluId?: string
  billDtId?: string
  billNo: string
  serialNo?: number | string
  owerOrgId?: string
  /** "0": goods; "1": a category. */
  dataType: Figure
  dataId: string
  dataCode: string
  dataName: string
  mainPicture?: string
  remark?: string
  delFlag?: string
}

export interface PlanSave {
  stoChkPln: StockTakePlan[]
  stoChkPlnOrg: CountedWarehouse[]
  stoChkPlnPlu: StockRange[]
}

/** Stock-take plans. */
export default serviceDecorator(
  { namespace: 'stoChkPlnList', prefix: 'cstorerunapi', url: 'bc-dinvtcount' },
  class extends BaseService {
    stoChkPlnList = this.post<ConditionPage, Rows<StockTakePlan>>('/stoChkPln/pageStoChkPlnList')
    account = this.post<BillKeys>('/stoChkPln/account')
    cancel = this.post<BillKeys>('/stoChkPln/cancel')
    delete = this.post<PlanSave>('/stoChkPln/delete')
  },
)

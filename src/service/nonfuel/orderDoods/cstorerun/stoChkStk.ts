import {
  BaseService,
  serviceDecorator,
  type BillKeys,
  type BillRecord,
  type ConditionPage,
  type RefPage,
  type Rows,
} from '@/request'
import type { Figure } from '@/utils/format'
import type { CountedWarehouse, PlanSave, StockRange } from './stoChkPlnList'
import type { Count, CountLine, CountSave } from './stoChkStkRslt'

/** The count of one warehouse. */
export interface StockTake extends BillRecord, BillKeys {
  billBizType: string
  /** Codes come as numbers or as texts. */
  chkStatus?: Figure
  auditStatus?: Figure
  /** Staff numbers of those who may decide now, separated by ";". */
  approver?: string
  /** The plan that it follows, if any. */
  plnBillNo?: string
  plnName?: string
  plnType?: Figure
  chkDayType?: Figure
  oprMode?: Figure
  plnChkDate: string
  /** All goods, or only some. */
  chkType: Figure
  chkMode?: Figure
  whOrgId: string
  whOrgCode: string
  whOrgName: string
  owerOrgId?: string
  owerOrgCode?: string
  owerOrgName?: string
  owerOrgLevelCode?: string
  owerOrgType?: string
  whId?: string
  whCode?: string
  whName?: string
  orgLevelCode?: string
  provinceOrgCode?: string
  /** How many units there should be, and how many were found. */
  accountNum?: Figure
  inventoryNum?: Figure
}

/** Goods as they were counted, with the explanation of a difference. */
export interface CountedGoods extends BillRecord {
  serialNo: string
  pluCode: string
  pluName: string
  inventoryNum?: Figure
  diffReason?: Figure
  diffDsc?: string
  dealMode?: Figure
}

interface StockTakeSave {
  stoChkStk: StockTake[]
  stoChkStkArea: StockRange[]
  stoChkStkPlu: CountedGoods[]
}

interface Decision extends BillKeys {
  /** 1 passes, 0 rejects. */
  status: 0 | 1
  approveComment: string
}

type Goods = Pick<CountLine, 'pluId' | 'pluCode' | 'pluName'>

interface ScopeQuery extends Pick<Count, 'chkBillNo' | 'owerOrgId' | 'whOrgId' | 'shardingCode'> {
  pluList: Goods[]
}

/** Stock-takes: bills, areas, lines and counts. */
export default serviceDecorator(
  { namespace: 'stoChkStk', prefix: 'cstorerunapi', url: 'bc-dinvtcount' },
  class extends BaseService {
    stoChkStkSave = this.post<StockTakeSave>('/stoChkStk/save')
    pageStoChkStkList = this.post<ConditionPage, Rows<StockTake>>('/stoChkStk/pageStoChkStkList')
    genDetail = this.post<BillKeys>('/stoChkStk/genDetail')
    /** Documents that touch the same stock. */
    preCheck = this.post<object, Rows<object> | null>('/stoChkStk/preCheck')
    start = this.post<BillKeys>('/stoChkStk/start')
    summary = this.post<BillKeys>('/stoChkStk/summary')
    submit = this.post<BillKeys>('/stoChkStk/submit')
    audit = this.post<Decision>('/stoChkStk/approve')
    cancel = this.post<BillKeys>('/stoChkStk/cancel')
    getAreaList = this.post<ConditionPage, Rows<StockRange>>('/stoChkStk/getAreaList')
    getPluListSto = this.post<ConditionPage, Rows<CountedGoods>>('/stoChkStk/getPluList')
    delete = this.post<StockTakeSave>('/stoChkStk/delete')

    /** The goods that the stock-take doesn't count. */
    getOutScopePluList = this.post<ScopeQuery, Goods[] | undefined>(
      '/stoChkStkRslt/getOutScopePluList',
    )
    add = this.post<CountSave>('/stoChkStkRslt/add')
    pageStoChkStkRsltList = this.post<ConditionPage, Rows<Count>>(
      '/stoChkStkRslt/pageStoChkStkRsltList',
    )
    getPluListRslt = this.post<ConditionPage, Rows<CountLine>>('/stoChkStkRslt/getPluList')

    getPluList = this.post<ConditionPage, Rows<StockRange>>('/stoChkPln/getPluList')
    /** All goods of a plan. */
    getStoChkPlnPlu = ({ billNo, shardingCode }: { billNo?: string; shardingCode?: string }) =>
      this.getPluList({
        pageSize: -1,
        pageNo: 1,
        condition: [
          { field: 'billNo', value: billNo },
          { field: 'shardingCode', value: shardingCode },
        ],
      })
    getOrgList = this.post<ConditionPage, Rows<CountedWarehouse>>('/stoChkPln/getOrgList')
    stoChkPlnSave = this.post<PlanSave>('/stoChkPln/save')

    pageRefTable = this.post<RefPage, Rows<object>>('/ref/pageRefTable')
    account = this.post<BillKeys>('/stock/accountStoChkStk')
  },
)

import {
  BaseService,
  serviceDecorator,
  type BillKeys,
  type BillRecord,
  type ConditionPage,
  type Rows,
} from '@/request'
import type { Figure } from '@/utils/format'

/** Goods on their way from one store to another, as the one or the other side has them. */
export interface TransferBill extends BillRecord, BillKeys {
  billStatus: string
  /** The other side's bill. */
  stkAllotBillNo?: string
  /** The application that it follows. */
  allotBillNo?: string
  allotReason?: string
  outOrgName: string
  inOrgName: string
  outUserName?: string
  inUserName?: string
}

export interface TransferLine extends BillRecord {
  pluCode: string
  pluName: string
  barCode?: string
  clsName?: string
  /** What the store has applied for. */
  allotNum?: Figure
  /** What really left or arrived. */
  relAllotNum?: Figure
  /** How many decimals a quantity may have. */
  unitAry?: Figure
  unitName?: string
  /** Paths of the picture on the back end's host; lines that arrive have the first. */
  picture?: string
  mainPicture?: string
  remark?: string
  /** The user has entered the quantity. */
  fillin?: boolean
}

export interface TransferKeys {
  stkAllotList: BillKeys[]
}

type Bills = Rows<TransferBill>
type Lines = Rows<TransferLine>

/** Transfers between stores, both ways. */
export default serviceDecorator(
  { namespace: 'allotInStk', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    pageAllotInStkList = this.post<ConditionPage, Bills>('/allotInStk/pageAllotInStkList')
    stockIn = this.post<TransferKeys>('/allotInStk/stockIn')
    getAllotInStkPluList = this.post<ConditionPage, Lines>('/allotInStk/getAllotInStkPluList')
    save = this.post<{ allotInStk: TransferBill[]; allotInStkPlu: TransferLine[] }>(
      '/allotInStk/save',
    )
    allOutsave = this.post<{ allotOutStk: TransferBill[]; allotOutStkPlu: TransferLine[] }>(
      '/allotOutStk/save',
    )
    pageAllotOutStkList = this.post<ConditionPage, Bills>('/allotOutStk/pageAllotOutStkList')
    withdraw = this.post<TransferKeys>('/allotOutStk/withdraw')
    cancel = this.post<TransferKeys>('/allotOutStk/cancel')
    stockOut = this.post<TransferKeys>('/allotOutStk/stockOut')
    getAllotOutStkPluList = this.post<ConditionPage, Lines>('/allotOutStk/getAllotOutStkPluList')
  },
)

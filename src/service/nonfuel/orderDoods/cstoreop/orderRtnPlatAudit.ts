import { BaseService, serviceDecorator, type ConditionPage, type Rows } from '@/request'
import type { Figure } from '@/utils/format'
import type { ReturnBill, ReturnKeys, ReturnLine, ReturnSave } from './orderRtnPlat'

/** A line with what its goods cost, to buy and to distribute. */
export interface AuditedLine extends ReturnLine {
  purTaxesCode?: string
  purRtnInPrice?: Figure
  disTaxesCode?: string
  disRtnInPrice?: Figure
  disPrcRate?: Figure
  auditPurRtnInTotal?: string
  auditPurRtnExTotal?: string
  auditDisRtnInTotal?: string
  auditDisRtnExTotal?: string
}

export interface ReturnDecision extends ReturnKeys {
  approvalComments: string
  /** "1": passed, "0": rejected. */
  approvalStatus: string
}

/** What an approver should think of, or nothing. */
export type ReturnWarnings = { errMsg?: string } | { billNo: string; msg: string }[]

/** A tax code and a price of each kind, or one of both under the plain names. */
interface TotalsQuery {
  totalNum?: Figure
  async: false
  purTaxesCode?: string
  purPrcPackRate?: number
  purInPrice?: Figure
  salTaxesCode?: string
  disPrcPackRate?: number
  disInPrice?: Figure
  accType?: number
  disPriceType?: string
  disPrcRate?: Figure
  taxesCode?: string
  totalType?: string
  prcPackRate?: number
  inPrice?: Figure
}

interface Totals {
  purInTotal?: Figure
  purExTotal?: Figure
  disInTotal?: Figure
  disExTotal?: Figure
  inTotal?: Figure
  exTotal?: Figure
}

/** Review of returns. */
export default serviceDecorator(
  { namespace: 'orderRtnPlatAudit', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    queryOrderRtnPlatAudit = this.post<ConditionPage, Rows<ReturnBill>>(
      '/orderRtnPlat/pageOrderRtnPlatAuditList',
    )
    /** Answers messages of its own, if it has any. */
    audit = this.post<ReturnDecision, { msg: string }[] | undefined>('/orderRtnPlat/audit')
    checkRtnRate = this.post<ReturnDecision, ReturnWarnings | undefined>(
      '/orderRtnPlat/checkRtnRate',
    )
    convertBill = this.post<ReturnKeys>('/orderRtnPlat/convertBill')
    getPluList = this.post<ConditionPage, Rows<AuditedLine>>('/orderRtnPlat/getPluList')
    getauditCalDrcTotal = this.post<TotalsQuery, Totals>('/common/calDrcTotal')
    saveAudit = this.post<ReturnSave<AuditedLine>>('/orderRtnPlat/saveAudit')
  },
)

import { serviceDecorator, VerdictService } from '@/request'

/** What one evaluator has to say about the suppliers that answered an invitation. */
export interface EvaluationSheet {
  sheetId: string
  title: string
  releaseTime: string
  deadline: string
  /** "0" and "1": not yet evaluated. */
  status: string | number
  /** Its stage; 0 or absent before anything is evaluated. */
  flag?: string | number
  /** 1: by scores; 2: passed or failed. */
  mode: string | number
  /** The state of the evaluator's signature. */
  qianming?: string
}

export interface SheetQuery {
  pageNo: number
  pageSize: number
  params: { discussantCode: string; flag: number; title?: string }
}

export interface SheetSupplier {
  supplierId: string | number
  supplierName: string
  items?: BiddingRequirement[]
  /** What the supplier offers. */
  items2?: OfferedGoods[]
}

export interface BiddingRequirement {
  requiredName: string
  requiredExplain: string
  /** The supplier's reply. */
  answer: string
  items?: RequirementAttachment[]
}

export interface RequirementAttachment {
  name: string
  /** Folder and name of the stored file, joined by "/". */
  code?: string
  /** Where it lies if it isn't stored. */
  url?: string
}

export interface OfferedGoods {
  barcode: string | number
  itemName: string
  supplierId: string | number
  supplierNatureName: string
  /** "1": delivered to the central warehouse; "2": to the store. */
  quotationSelectedList?: { priceType: string; unitPrice: number | string }[]
  /** "0": not yet evaluated. */
  status: string | number
  categoryCode: string
  categoryName: string
  itemSpec: string
  specUnit: string
  purchaseAmt: number | string
  invoiceRate: string
  conclusion?: string
  note?: string
  items?: EvaluationItem[]
}

export interface EvaluationItem {
  appraiseItemName: string
  /** The full score. */
  score: number | string
  appraiseStandard: string
  scoring?: string
  note?: string
  /** "1": passed; "0": failed. */
  conclusion?: string | number
}

/** Evaluation of suppliers and their goods. */
export default serviceDecorator(
  { namespace: 'InvestmentEvaluation', prefix: 'procuremgtapi', url: 'bc-procurescm' },
  class extends VerdictService {
    appSearch = this.post<
      SheetQuery,
      { rows?: EvaluationSheet[]; total?: number | string } | undefined
    >('/cmbAppraiseScore/pageQuery')
    getDetailById = this.post<
      { params: { sheetId: string; discussantCode: string } },
      SheetSupplier[] | undefined
    >('/cmbAppraiseScore/get')
    /** Both take all suppliers of the sheet. */
    submit = this.post<SheetSupplier[]>('/cmbAppraiseScore/commit')
    save = this.post<SheetSupplier[]>('/cmbAppraiseScore/saves')
  },
)

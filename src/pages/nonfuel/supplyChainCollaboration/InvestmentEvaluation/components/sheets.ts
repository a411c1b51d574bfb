import { service } from '@/service'
import { useStore } from '@/store'

/** What one evaluator has to say about the suppliers that answered an invitation. */
export interface EvaluationSheet {
  sheetId: string
  title: string
  releaseTime: string
  deadline: string
  /** "0" and "1": not yet evaluated. */
  status: string | number
  /** Its stage; 0 before anything is evaluated. */
  flag: string | number
  /** 1: by scores; 2: passed or failed. */
  mode: string | number
  /** The state of the evaluator's signature. */
  qianming?: string
}

export interface SheetSupplier {
  supplierId: string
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
  url: string
  /** Folder and name of the stored file, joined by "/". */
  code: string
}

export interface OfferedGoods {
  barcode: string
  itemName: string
  supplierId: string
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
  items: EvaluationItem[]
}

export interface EvaluationItem {
  appraiseItemName: string
  /** The full score. */
  score: number | string
  appraiseStandard: string
  scoring?: string
  note?: string
  /** "1": passed; "0": failed. */
  conclusion?: string | number | null
}

/** A supplier of a sheet, as its page is opened with it. */
export interface OpenedSupplier extends Omit<EvaluationSheet, 'status' | 'flag' | 'qianming'> {
  supplierId: string
  supplierName: string
  /** Its evaluation can still be changed. */
  isShowBtn: boolean
}

export const isOpen = ({ status }: EvaluationSheet) => ['0', '1'].includes(String(status))

export const isScored = (mode?: string | number) => (Number(mode) || 1) === 1

export const evaluator = () => useStore().user.info.staffENo

export const loadSuppliers = (sheetId: string) =>
  service.InvestmentEvaluation.getDetailById<SheetSupplier[] | null>({
    params: { sheetId, discussantCode: evaluator() },
  })

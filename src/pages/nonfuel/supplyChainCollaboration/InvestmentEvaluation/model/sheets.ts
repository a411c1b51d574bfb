import { defineHandover } from '@/context'
import { service } from '@/service'
import type { EvaluationSheet, OfferedGoods } from '@/service/noil/InvestmentEvaluation'
import { useStore } from '@/store'

/** A supplier of a sheet, as its page is opened with it. */
interface OpenedSupplier extends Omit<EvaluationSheet, 'status' | 'flag' | 'qianming'> {
  supplierId: string | number
  supplierName: string
  /** Its evaluation can still be changed. */
  isShowBtn: boolean
}

export const openedSupplier = defineHandover<OpenedSupplier>('params')

export const isOpen = ({ status }: EvaluationSheet) => ['0', '1'].includes(String(status))

export const isScored = (mode?: string | number) => (Number(mode) || 1) === 1

/** All criteria of goods share it; without any, the goods hold it alone. */
export const verdictOf = (goods?: OfferedGoods): { conclusion?: string | number; note?: string } =>
  goods?.items?.[0] ?? goods ?? {}

export const evaluator = () => useStore().user.info.staffENo

export const loadSuppliers = (sheetId: string) =>
  service.InvestmentEvaluation.getDetailById({
    params: { sheetId, discussantCode: evaluator() },
  })

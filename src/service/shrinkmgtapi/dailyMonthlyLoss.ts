import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { Figure } from '@/utils/format'

/** What a depot's books and its measured stock say of one oil. Quantities are tonnes. */
export interface CheckLossRow {
  id: Figure
  /** The day or the month of the stock-take. */
  businessDate?: string
  businessMonth?: string
  storageName: string
  oilName: string
  /** The stock at the beginning, in the books and as measured. */
  initAmount?: Figure
  initActualAmount?: Figure
  inStorageAmount?: Figure
  outStorageAmount?: Figure
  adjustAmount?: Figure
  /** The stock at the end, in the books and as measured. */
  finalAmount?: Figure
  actualMeasureAmount?: Figure
  /** All that was lost up to that day, and up to that month. */
  overLossAmount?: Figure
  approvalLossAmount?: Figure
  densityLoss?: Figure
  realLoss?: Figure
  lossRate?: Figure
  otherLossReason?: string
  dealUser?: string
  dealTime?: string
}

export interface CheckLossQuery {
  /** "Y": those that have their reason. */
  isConfirm: 'Y' | 'N'
  orgNo: string
  startTimeHorizon: string
  endTimeHorizon: string
  oilCode: string
  storageCode: string
}

interface LossReason {
  id: Figure
  otherLossReason: string
}

/** Reasons of daily and monthly losses. */
export default serviceDecorator(
  { namespace: 'dailyMonthlyLoss', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/selossApp' },
  class extends BaseService {
    lotbselosslargereasonList = this.post<
      CurrentPage<CheckLossQuery>,
      Rows<CheckLossRow> | undefined
    >('/dailyReason/page')
    savelargereasonExceptionConfirm = this.post<LossReason>(
      '/dailyReason/saveReasonExceptionConfirm',
    )
    lotbselossmonthreasonList = this.post<
      CurrentPage<CheckLossQuery>,
      Rows<CheckLossRow> | undefined
    >('/monthReason/page')
    savemonthreasonExceptionConfirm = this.post<LossReason>(
      '/monthReason/saveReasonExceptionConfirm',
    )
  },
)

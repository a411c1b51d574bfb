/*
 * Asks for a station's fuel report through two endpoints that take the same query: one answers the
 * sales, the other the payments. Both answers set totals beside detail rows that carry `oilDesc`.
 * Null fields are removed before an answer arrives, so readers must cope with absent figures.
 */
import { BaseService, serviceDecorator } from '@/request'
import type { Figure } from '@/utils/format'

interface DayQuery {
  orderSubType: string
  stationCode: string
  /** First and last day. */
  businessDay: string[]
}

export interface SalesTotal {
  receivedAmountAll?: Figure
  salesNumAll?: Figure
  moneyList?: { code: string; value?: Figure }[]
  saleList?: { code: string; value?: Figure }[]
}

export interface GradeSales {
  unitPrice?: Figure
  salesNum?: Figure
  receivedAmount?: Figure
}

export interface OilPayment {
  paymentMethod?: Figure
  receivedAmount?: Figure
}

export interface OilSales {
  total?: SalesTotal
  detail?: (GradeSales & { oilDesc?: string })[]
}

export interface OilPayments {
  /**
   * A single figure, unlike the object of the same name in `OilSales`.
   */
  total?: Figure
  main?: OilPayment[]
  detail?: (OilPayment & { oilDesc?: string })[]
}

/** Fuel sales of a day and how they were paid. */
export default serviceDecorator(
  {
    namespace: 'OilStack',
    prefix: 'bizanalysisapi',
    url: 'ds-datasrv/staffReport/staffOilSaleDayReport',
  },
  class extends BaseService {
    oilSalesDaily = this.post<DayQuery, OilSales>('/one')
    oilPaymentDaily = this.post<DayQuery, OilPayments>('/two')
  },
)

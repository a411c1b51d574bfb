/*
 * Asks for a shop report by station and business days, and describes its totals and rows.
 */
import { BaseService, serviceDecorator } from '@/request'
import type { Figure } from '@/utils/format'

export interface CategoryPayment {
  productSecondLvName: string
  payMethod?: Figure
  receivedAmount?: Figure
}

export interface ShopReport {
  saleTotal?: Figure
  payTotal?: Figure
  daySale?: Omit<CategoryPayment, 'payMethod'>[]
  /**
   * These rows have both category and payment method; `daySale` leaves out the method, `main` the
   * category.
   */
  detail?: CategoryPayment[]
  main?: Omit<CategoryPayment, 'productSecondLvName'>[]
}

/** Shop sales of a day. */
export default serviceDecorator(
  { namespace: 'unOilStack', prefix: 'bizanalysisapi', url: 'ds-datasrv/staffReport' },
  class extends BaseService {
    unOilStackList = this.post<{ stationCode: string; businessDay: string[] }, ShopReport>(
      '/staffSaleDayReport',
    )
  },
)

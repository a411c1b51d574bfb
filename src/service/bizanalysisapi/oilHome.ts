import { BaseService, serviceDecorator } from '@/request'

export interface SalesDay {
  businessDay: string | Date
  /** Absent without sales. */
  productQty?: number
  receivedAmount?: number
}

/** Fuel sales of the last seven business days. */
export default serviceDecorator(
  { namespace: 'OilHome', prefix: 'bizanalysisapi', url: 'ds-datasrv/home' },
  class extends BaseService {
    fatSevenDay = this.post<{ code: string; codeType: string }, SalesDay[] | undefined>(
      '/fat-sevenDay',
    )
  },
)

import { BaseService, serviceDecorator } from '@/request'

/** What somebody sold, counted in one indicator. */
export interface StaffSales {
  indexName: string
  indexValue?: number | string
  lastUpdateTime?: string
}

export interface Seller extends StaffSales {
  staffId?: string
  staffName: string
}

export interface RankedSales extends StaffSales {
  staffRank?: number | string
}

/** Of an organisation and a day or month. */
interface SalesQuery {
  codeType?: string
  code?: string
  businessStartDay: string
  businessEndDay: string
}

/** Sales by station and by employee. */
export default serviceDecorator(
  { namespace: 'saleOps', prefix: 'bizanalysisapi', url: 'ds-datasrv/saleOps' },
  class extends BaseService {
    station = this.post<SalesQuery & { staffName: string }, Seller[] | undefined>('/station')
    staff = this.post<SalesQuery & { staffId?: string }, RankedSales[] | undefined>('/staff')
  },
)

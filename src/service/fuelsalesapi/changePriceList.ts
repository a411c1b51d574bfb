import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** A station's application for new prices. */
export interface Application {
  id: string
  applyNo: string
  applyStatus: number | string
  /** Names the stations. */
  changeArea?: string
  effectTime?: string
  createByName: string
}

/** The prices that an approved application brings to the station's nozzles. */
export interface Receipt {
  id: string
  receiptNo: string
  applyNo: string
  priceZone: string
  issueStatus: number | string
  processStatus: number | string
  effectTime?: string
  stationCode: string
}

/** Empty texts narrow nothing. */
interface PriceListQuery {
  applyNo: string
  receiptNo?: string
  orgList?: { orgCode: string }[]
  guidePriceNo?: string
  applyType?: string
  applyStatus?: string
  effectStartTime?: string
  effectEndTime?: string
  createStartTime?: string
  createEndTime?: string
  issueStartTime?: string
  issueEndTime?: string
}

/** Price changes and their receipts. YP is oil, TRQ is natural gas. */
export default serviceDecorator(
  { namespace: 'ChangePriceList', prefix: 'fuelsalesapi', url: 'bc-product' },
  class extends BaseService {
    listTRQ = this.post<CurrentPage<PriceListQuery>, Rows<Application>>('/gasChangePriceApply/page')
    listYP = this.post<CurrentPage<PriceListQuery>, Rows<Application>>('/fuelChangePriceApply/page')
    listYPReceipt = this.post<CurrentPage<PriceListQuery>, Rows<Receipt>>(
      '/fuelChangePriceReceipt/page',
    )
    listTRQReceipt = this.post<CurrentPage<PriceListQuery>, Rows<Receipt>>(
      '/gasChangePriceReceipt/page',
    )
  },
)

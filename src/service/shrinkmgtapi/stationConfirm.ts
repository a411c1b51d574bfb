import { BaseService, serviceDecorator } from '@/request'

/** What the station must know about fuel that comes from outside. */
interface ArrivalTip {
  /** "Y": it must be told. */
  isTips: string
  oilCode: string
  truckId: string
  deliveryNo: string
  stationName: string
  oilName: string
  lossRate: string
}

interface Arrival {
  ordId: string
  /** Delivery notes, joined by ",". */
  deliveryNo: string
  stationCode: string
  /** What the station was told, if anything. */
  content: string
  isTips: 'Y' | 'N'
}

/** A tanker's arrival at the station. */
export default serviceDecorator(
  {
    namespace: 'stationConfirm',
    prefix: 'shrinkmgtapi',
    url: 'bc-shrinkage/selossApp/stationConfirm',
  },
  class extends BaseService {
    arriveStation = this.post<Arrival>('/confirm')
    validationTips = this.post<{ ordId: string }, unknown, { result?: ArrivalTip[] }>('/tips')
  },
)

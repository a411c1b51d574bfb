import { BaseService, serviceDecorator } from '@/request'

type Price = number | string

/** A product that gets new prices, with today's. */
export interface PricedGoods {
  productNo: string
  productName: string
  /** Oil: the bounds of the new prices, and today's. */
  guidePriceMin?: Price
  guidePriceMax?: Price
  guidePricePerLiter?: Price
  guidePriceOfSelfService?: Price
  oldListedPrice?: Price
  oldSelfServicePrice?: Price
  guidePriceProductStatusName?: string
  /** Gas: today's price, and what it is sold by. */
  listedPrice?: Price
  unitCode?: string
  unitName?: string
}

export interface GuidePrice {
  id: string
  guidePriceNo: string
}

/** New price changes, with the guide and list prices they start from. */
export default serviceDecorator(
  { namespace: 'AddChangePrice', prefix: 'fuelsalesapi', url: 'bc-product' },
  class extends BaseService {
    guidance = this.post('/fuelGuidePrice/getGuideListByStatus')
    getDetailById = this.get<{ id: string }, { detailList?: PricedGoods[] } | undefined>(
      '/fuelGuidePrice/getDetailById',
    )
    submit = this.post('/fuelChangePriceApply/submit')
    getShowLabelByChangeArea = this.post('/fuelChangePriceApply/getShowLabelByChangeArea')
    submitTRQ = this.post('/gasChangePriceApply/submit')
    getNormalByParams = this.get('/fuelStatus/getNormalByParams')
    listNewestListPrice = this.post<
      { productNoList: string[]; stationCode: string },
      Partial<PricedGoods>[] | undefined
    >('/fuelListedPrice/listNewestListPrice')
    getByStationCode = this.postWithOptions<
      { stationCode: string; statusList: string[] },
      GuidePrice[] | undefined
    >('/fuelGuidePrice/getByStationCode')
  },
)

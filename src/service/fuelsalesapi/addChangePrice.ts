import { BaseService, serviceDecorator } from '@/request'

type Code = number | string
type Price = number | string

/** A product that gets new prices, with today's. */
export interface PricedGoods {
  productNo: Code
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

/** A product's new prices, with those that they are measured by. */
export interface NewPrices {
  productNo: Code
  productName: string
  newListedPrice: string
  newSelfServicePrice?: string
  newSelfServicePriceValue?: string
  guidePriceMin?: Price
  guidePriceMax?: Price
  oldListedPrice?: Price
  oldSelfServicePrice?: Price
  unitCode?: string
  unitName?: string
}

/** When and why prices are to change. */
export interface PriceTerms {
  id: ''
  applyNo: ''
  applyType: 1
  changeReason?: string
  effectTime: string
  effectEndTime: string
  processMode: number
  endMode: number
  notBlockCheckCode: ''
  /** Oil. */
  guidePriceNo?: string
  /** Gas. */
  orgList?: string
  skipGuidPriceCheck?: boolean
  attachmentList?: string[]
}

export interface PriceApplication {
  applyInfo: PriceTerms
  applyGroupInfo: {
    changeArea?: string
    changeMode: 10
    groupInfoList: NewPrices[]
    orgList: { orgCode: string; orgName: string; orgType: string }[]
  }[]
}

/** New price changes, with the guide and list prices they start from. */
export default serviceDecorator(
  { namespace: 'AddChangePrice', prefix: 'fuelsalesapi', url: 'bc-product' },
  class extends BaseService {
    guidance = this.post('/fuelGuidePrice/getGuideListByStatus')
    getDetailById = this.get<{ id: string }, { detailList?: PricedGoods[] } | undefined>(
      '/fuelGuidePrice/getDetailById',
    )
    submit = this.post<PriceApplication>('/fuelChangePriceApply/submit')
    getShowLabelByChangeArea = this.post<{
      orgList: { orgCode: string; orgType: string }[]
      priceZone: string
    }>('/fuelChangePriceApply/getShowLabelByChangeArea')
    submitTRQ = this.post<PriceApplication>('/gasChangePriceApply/submit')
    getNormalByParams = this.get('/fuelStatus/getNormalByParams')
    listNewestListPrice = this.post<
      { productNoList: Code[]; stationCode: string },
      Partial<PricedGoods>[] | undefined
    >('/fuelListedPrice/listNewestListPrice')
    getByStationCode = this.postWithOptions<
      { stationCode: string; statusList: string[] },
      GuidePrice[] | undefined
    >('/fuelGuidePrice/getByStationCode')
  },
)

import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { Code, Price } from './activityapi'

/** Guide prices by province. */
export default serviceDecorator(
  { namespace: 'commonPriceApi', prefix: 'fuelsalesapi', url: 'bc-product' },
  class extends BaseService {
    getProvinceListData = this.post<
      CurrentPage<{ orgCodeList: Code[]; productNoList: string[] }>,
      Rows<{ productNo: Code; guidePricePerLiter?: Price }>
    >('/fuelGuidePrice/pageProvince')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Guide prices by province. */
export default serviceDecorator(
  { namespace: 'commonPriceApi', prefix: 'fuelsalesapi', url: 'bc-product' },
  class extends BaseService {
    getProvinceListData = this.post('/fuelGuidePrice/pageProvince')
  },
)

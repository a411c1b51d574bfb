import { BaseService, serviceDecorator } from '@/config/service'

/** Fuel products of a promotion. */
export default serviceDecorator(
  { namespace: 'commonoilApi', prefix: 'fuelopapi', url: 'bc-product' },
  class extends BaseService {
    getFuelProductListData = this.post('/fuelProduct/pageProduct')
  },
)

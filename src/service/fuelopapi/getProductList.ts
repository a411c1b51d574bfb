import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'getProductList', prefix: 'fuelopapi', url: 'bc-product/fuelProduct' },
  class extends BaseService {
    getProductList = this.post('/getProductList')
  },
)

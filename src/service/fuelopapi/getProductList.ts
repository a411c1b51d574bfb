import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'getProductList', prefix: 'fuelopapi', url: 'bc-product/fuelProduct' },
  class extends BaseService {
    getProductList = this.post('/getProductList')
  },
)

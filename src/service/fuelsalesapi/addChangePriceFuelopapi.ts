import { BaseService, serviceDecorator } from '@/config/service'

/** Fuel products that a price change may name. */
export default serviceDecorator(
  { namespace: 'AddChangePriceFuelopapi', prefix: 'fuelopapi', url: 'bc-product' },
  class extends BaseService {
    getNormalByParams = this.get('/fuelStatus/getNormalByParams')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'FuelStatus', prefix: 'fuelopapi', url: 'bc-product/fuelStatus' },
  class extends BaseService {
    getNormalByParams = this.get('/getNormalByParams')
  },
)

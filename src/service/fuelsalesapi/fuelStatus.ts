import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'FuelStatus', prefix: 'fuelopapi', url: 'bc-product/fuelStatus' },
  class extends BaseService {
    getNormalByParams = this.get('/getNormalByParams')
  },
)

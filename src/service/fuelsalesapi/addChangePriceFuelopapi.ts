import { BaseService, serviceDecorator } from '@/request'
import type { PricedGoods } from './addChangePrice'

/** Fuel products that a price change may name. */
export default serviceDecorator(
  { namespace: 'AddChangePriceFuelopapi', prefix: 'fuelopapi', url: 'bc-product' },
  class extends BaseService {
    getNormalByParams = this.get<
      { orgCode: string; effectDate: string; orgType: string; category: string },
      PricedGoods[] | undefined
    >('/fuelStatus/getNormalByParams')
  },
)

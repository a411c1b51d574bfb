import { BaseService, serviceDecorator } from '@/config/service'

/** Purchase prices of goods. */
export default serviceDecorator(
  { namespace: 'productCost', prefix: 'procuremgtapi', url: 'bc-procure' },
  class extends BaseService {
    getOrgPluMinMaxPurPrice = this.post('/purPrice/getOrgPluMinMaxPurPrice')
  },
)

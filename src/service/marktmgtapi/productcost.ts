import { BaseService, serviceDecorator } from '@/request'
import type { Code, Price } from './activityapi'

/** Purchase prices of goods. */
export default serviceDecorator(
  { namespace: 'productCost', prefix: 'procuremgtapi', url: 'bc-procure' },
  class extends BaseService {
    getOrgPluMinMaxPurPrice = this.post<
      { orgCode: string; orgType: string; pluList: { pluCode: string }[] },
      { pluCode: Code; minPurPrice?: Price; maxPurPrice?: Price }[] | undefined
    >('/purPrice/getOrgPluMinMaxPurPrice')
  },
)

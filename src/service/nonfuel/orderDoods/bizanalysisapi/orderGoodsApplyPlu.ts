import { BaseService, serviceDecorator } from '@/config/service'

/** How long the stock of a product lasts. */
export default serviceDecorator(
  { namespace: 'orderGoodsApplyPlu', prefix: 'bizanalysisapi', url: 'ds-datasrv' },
  class extends BaseService {
    getMarketableDays = this.post('/nonOil/storeOrdering/storeDays')
  },
)

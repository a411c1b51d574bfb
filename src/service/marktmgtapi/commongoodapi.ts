import { BaseService, serviceDecorator } from '@/config/service'

/** Shop goods of a promotion. */
export default serviceDecorator(
  { namespace: 'commonGoodsApi', prefix: 'dryopapi', url: 'bc-dprodsrv' },
  class extends BaseService {
    getProductListData = this.post('/plu/getMarketingPlu')
    getPluPrc = this.post('/plu/getPluPrc')
  },
)

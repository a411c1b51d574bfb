import { BaseService, serviceDecorator, type StoreOutcome } from '@/config/service'

/** A store's cart and order limits, as the order assistance reads them. */
export default serviceDecorator(
  { namespace: 'cstoreopapi', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService<StoreOutcome> {
    shoppingCartList = this.post('/shoppingCart/shoppingCartList')
    getParamWarnList = this.post('/orderGoodsParamWarn/getParamWarnList')
  },
)

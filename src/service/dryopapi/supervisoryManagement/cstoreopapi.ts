import { serviceDecorator, VerdictService } from '@/request'
import type { OrderLine } from './warnings.types'

/** A store's cart and order limits, as the order assistance reads them. */
export default serviceDecorator(
  { namespace: 'cstoreopapi', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends VerdictService {
    /** What the store has in its cart, by a part of the goods' name. */
    shoppingCartList = this.post<{ orgCode?: string; plu: string }, OrderLine[]>(
      '/shoppingCart/shoppingCartList',
    )
    getParamWarnList = this.post<{ orgCode?: string; pluCode: string }, OrderLine[]>(
      '/orderGoodsParamWarn/getParamWarnList',
    )
  },
)

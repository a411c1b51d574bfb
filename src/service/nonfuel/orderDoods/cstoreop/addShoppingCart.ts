import { BaseService, serviceDecorator } from '@/request'
import type { Figure } from '@/utils/format'

export interface CartRow {
  shoppingCartId: string
  pluCode: string
  pluName: string
  pluNum: Figure
  inTaxPrice?: Figure
  /** A stored picture. */
  pictureInfo?: string
  sourceOfGoods: string
  /** Empty while the goods can't be ordered. */
  stateCode?: string
}

/** Shopping cart of a store. */
export default serviceDecorator(
  { namespace: 'add', prefix: 'cstorerunapi', url: 'bc-procure' },
  class extends BaseService {
    addShappingCart = this.post('/shoppingCart/add')
    shoppingCartList = this.post<{ orgCode: string }, CartRow[] | undefined>(
      '/shoppingCart/shoppingCartList',
    )
    shoppingCartUpdate = this.post<{ pluCode: string; pluNum: number; orgCode: string }>(
      '/shoppingCart/update',
    )
    shoppingCartDelete = this.post<{ shoppingCartIds: Pick<CartRow, 'shoppingCartId'>[] }>(
      '/shoppingCart/delete',
    )
  },
)

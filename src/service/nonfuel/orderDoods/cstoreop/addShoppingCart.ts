import { BaseService, serviceDecorator } from '@/config/service'

/** Shopping cart of a store. */
export default serviceDecorator(
  { namespace: 'add', prefix: 'cstorerunapi', url: 'bc-procure' },
  class extends BaseService {
    addShappingCart = this.post('/shoppingCart/add')
    shoppingCartList = this.post('/shoppingCart/shoppingCartList')
    shoppingCartUpdate = this.post('/shoppingCart/update')
    shoppingCartDelete = this.post('/shoppingCart/delete')
  },
)

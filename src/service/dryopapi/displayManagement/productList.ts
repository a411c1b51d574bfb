import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'productList', prefix: 'dryopapi/trelm-boot', url: 'display/productList' },
  class extends BaseService {
    selectProduct = this.get('/selectProduct')
  },
)

import { BaseService, serviceDecorator } from '@/request'

export interface DisplayedGoods {
  productName: string
  productId: string
  productCd: string
}

export default serviceDecorator(
  { namespace: 'productList', prefix: 'dryopapi/trelm-boot', url: 'display/productList' },
  class extends BaseService {
    /** By code, barcode or name. */
    selectProduct = this.get<{ product: string; orgId: string }, DisplayedGoods[] | undefined>(
      '/selectProduct',
    )
  },
)

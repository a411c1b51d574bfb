import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** Fuel products of a promotion. */
export default serviceDecorator(
  { namespace: 'commonoilApi', prefix: 'fuelopapi', url: 'bc-product' },
  class extends BaseService {
    getFuelProductListData = this.post<
      CurrentPage<{ productNo: string }>,
      Rows<{ productName: string }>
    >('/fuelProduct/pageProduct')
  },
)

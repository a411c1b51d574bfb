import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { Code, Price } from './activityapi'

/** Shop goods of a promotion. */
export default serviceDecorator(
  { namespace: 'commonGoodsApi', prefix: 'dryopapi', url: 'bc-dprodsrv' },
  class extends BaseService {
    getProductListData = this.post<
      CurrentPage<{ pluCodeList: string[] }>,
      Rows<{ pluCode: Code; pluName: string }>
    >('/plu/getMarketingPlu')
    getPluPrc = this.post<
      { orgCode: string; pluCodeList: string[] },
      { pluCode: Code; salPrice?: Price }[] | undefined
    >('/plu/getPluPrc')
  },
)

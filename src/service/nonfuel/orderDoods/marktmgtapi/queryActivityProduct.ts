import { BaseService, serviceDecorator } from '@/request'

export interface PromotionGoods {
  productNo: string
  productName: string
}

interface Activity {
  activityName: string
  /** What is cheaper, and what has to be bought for that. */
  restrictProductList?: PromotionGoods[]
  condProductList?: PromotionGoods[]
}

export default serviceDecorator(
  { namespace: 'queryActivityProduct', prefix: 'marktmgtapi', url: 'bc-mktmanage' },
  class extends BaseService {
    queryActivityPlu = this.post<object, Activity[] | undefined>(
      '/activityProductOrg/queryActivityProduct',
    )
  },
)

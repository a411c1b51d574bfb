import { BaseService, serviceDecorator } from '@/config/service'

/** Stock and labels of goods. */
export default serviceDecorator(
  { namespace: 'productDisplay', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    queryStockAount = this.post('/common/queryStockAount')
    opPageRefTable = this.post('/ref/pageRefTable')
    queryProductLabels = this.post('/orderTpl/getLabelList')
  },
)

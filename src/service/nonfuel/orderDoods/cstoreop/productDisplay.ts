import { BaseService, serviceDecorator, type RefPage, type Rows } from '@/request'
import type { Figure } from '@/utils/format'

interface StockQuery {
  orgCode: string
  orgId: string
  pluCodes: string[]
  pluIds: string[]
}

/** Stock and labels of goods. */
export default serviceDecorator(
  { namespace: 'productDisplay', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    queryStockAount = this.post<StockQuery, { pluId: string; skuNum?: Figure }[] | undefined>(
      '/common/queryStockAount',
    )
    opPageRefTable = this.post<RefPage, Rows<object>>('/ref/pageRefTable')
    queryProductLabels = this.post<{ orgCode: string }, string[] | undefined>(
      '/orderTpl/getLabelList',
    )
  },
)

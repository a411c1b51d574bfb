import { BaseService, serviceDecorator, type RefPage, type Rows } from '@/request'
import type { GoodsRefRow } from '../ref-rows'

export default serviceDecorator(
  { namespace: 'DprodmgtReference', prefix: 'dryopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    pageRefTable = this.post<RefPage, Rows<GoodsRefRow>>('/ref/pageRefTable')
  },
)

import { BaseService, serviceDecorator, type RefPage, type Rows } from '@/request'

export default serviceDecorator(
  { namespace: 'DprodmgtReference', prefix: 'dryopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    pageRefTable = this.post<RefPage, Rows<object>>('/ref/pageRefTable')
  },
)

import { BaseService, serviceDecorator, type RefPage, type Rows } from '@/request'

export default serviceDecorator(
  { namespace: 'CstorerunReference', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    pageRefTable = this.post<RefPage, Rows<object>>('/ref/pageRefTable')
  },
)

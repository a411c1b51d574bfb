import { BaseService, serviceDecorator, type RefPage, type Rows } from '@/request'

export default serviceDecorator(
  { namespace: 'ProcureReference', prefix: 'procuremgtapi', url: 'bc-procure' },
  class extends BaseService {
    pageRefTable = this.post<RefPage, Rows<object>>('/ref/pageRefTable')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'ProcureReference', prefix: 'procuremgtapi', url: 'bc-procure' },
  class extends BaseService {
    pageRefTable = this.post('/ref/pageRefTable')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'CstorerunReference', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    pageRefTable = this.post('/ref/pageRefTable')
  },
)

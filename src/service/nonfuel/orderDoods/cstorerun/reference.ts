import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'CstorerunReference', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    pageRefTable = this.post('/ref/pageRefTable')
  },
)

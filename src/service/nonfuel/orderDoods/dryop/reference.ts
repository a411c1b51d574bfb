import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'DprodmgtReference', prefix: 'dryopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    pageRefTable = this.post('/ref/pageRefTable')
  },
)

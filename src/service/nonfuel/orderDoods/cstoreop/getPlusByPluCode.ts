import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'getPlusByPluCode', prefix: 'cstoreopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    getPlusByPluCode = this.post('/bcDprodmgt/getPlusByPluCodes')
  },
)

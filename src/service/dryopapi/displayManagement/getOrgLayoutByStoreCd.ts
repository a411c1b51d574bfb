import { BaseService, serviceDecorator } from '@/config/service'

/** Floor plan of a store. */
export default serviceDecorator(
  { namespace: 'layout', prefix: 'dryopapi/trelm-boot', url: 'display/orgLayout' },
  class extends BaseService {
    getOrgLayoutByStoreCd = this.get('/getOrgLayoutByStoreCd')
  },
)

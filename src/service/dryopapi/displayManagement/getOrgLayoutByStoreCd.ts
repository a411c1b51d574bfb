import { BaseService, serviceDecorator } from '@/request'

/** Floor plan of a store. */
export default serviceDecorator(
  { namespace: 'layout', prefix: 'dryopapi/trelm-boot', url: 'display/orgLayout' },
  class extends BaseService {
    /** `id` names the picture. Stores without a plan answer nothing, or an empty list. */
    getOrgLayoutByStoreCd = this.get<{ orgId: string }, { id?: string } | undefined>(
      '/getOrgLayoutByStoreCd',
    )
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Invitations by employee. */
export default serviceDecorator(
  { namespace: 'Staff', prefix: 'bizanalysisapi', url: 'ds-datasrv/staff' },
  class extends BaseService {
    countInfo = this.post('/count-info')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'supopsrv', prefix: 'dryopapi', url: 'supopsrv' },
  class extends BaseService {
    list = this.postFilled('/app/plan-action/list')
  },
)

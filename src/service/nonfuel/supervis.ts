import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'supopsrv', prefix: 'dryopapi', url: 'supopsrv' },
  class extends BaseService {
    list = this.postFilled('/app/plan-action/list')
  },
)

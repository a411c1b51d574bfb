import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'ProcureBiz2', prefix: 'procuremgtapi', url: 'bc-procure' },
  class extends BaseService {
    calTotal = this.post('/common/calTotal')
  },
)

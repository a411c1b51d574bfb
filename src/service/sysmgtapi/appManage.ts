import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'AppManage', prefix: 'generalmgtapi', url: 'bc-employee/app' },
  class extends BaseService {
    getVersionListByType = this.get('/getVersionListByType')
  },
)

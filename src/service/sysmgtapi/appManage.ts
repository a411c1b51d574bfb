import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'AppManage', prefix: 'generalmgtapi', url: 'bc-employee/app' },
  class extends BaseService {
    getVersionListByType = this.get('/getVersionListByType')
  },
)

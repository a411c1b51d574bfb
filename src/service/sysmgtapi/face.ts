import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'face', prefix: 'sysmgtapi', url: 'bc-userauth/user' },
  class extends BaseService {
    certifyId = this.getBare('/certifyId')
  },
)

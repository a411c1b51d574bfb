import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'face', prefix: 'sysmgtapi', url: 'bc-userauth/user' },
  class extends BaseService {
    certifyId = this.getBare('/certifyId')
  },
)

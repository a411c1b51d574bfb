import { BaseService, serviceDecorator } from '@/config/service'

/** Authorisation codes of station managers. */
export default serviceDecorator(
  { namespace: 'authCode', prefix: 'sysmgtapi', url: 'bc-userauth/login' },
  class extends BaseService {
    ManagerAuthCode = this.post('/generateGasManagerAuthCode')
  },
)

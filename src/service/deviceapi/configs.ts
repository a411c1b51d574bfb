import { BaseService, serviceDecorator } from '@/config/service'

/** Switches of a device department. */
export default serviceDecorator(
  { namespace: 'configs', prefix: 'devicemgtapi', url: 'bc-device/config' },
  class extends BaseService {
    getPublicConfigByConfigName = this.get('/getPublicConfigByConfigName')
    getPrivateConfigByConfigName = this.postFilled('/getPrivateConfigByConfigName')
  },
)

/*
 * Looks up configuration values, the private ones by key and, if given, department.
 */
import { BaseService, serviceDecorator } from '@/request'

interface Switch {
  configValue?: string
}

/** Switches of a device department. */
export default serviceDecorator(
  { namespace: 'configs', prefix: 'devicemgtapi', url: 'bc-device/config' },
  class extends BaseService {
    getPublicConfigByConfigName = this.get('/getPublicConfigByConfigName')
    /**
     * Answers a list, whose entries may lack a `configValue`.
     */
    getPrivateConfigByConfigName = this.postFilled<
      { configKey: string; deptCode?: string },
      Switch[]
    >('/getPrivateConfigByConfigName')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'asset', prefix: 'devicemgtapi', url: 'bc-device/config/sysDevice' },
  class extends BaseService {
    listAsset = this.post('/listSysDevice')
  },
)

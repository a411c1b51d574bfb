import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'faultLib', prefix: 'devicemgtapi', url: 'bc-device/faultLibV2' },
  class extends BaseService {
    dictPageTree = this.post('/dict/pageTree')
  },
)

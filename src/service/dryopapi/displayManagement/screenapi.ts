import { BaseService, serviceDecorator } from '@/config/service'

/** Classes of display tasks. */
export default serviceDecorator(
  { namespace: 'screen', prefix: 'dryopapi/trelm-boot', url: 'display/displayClassInfo' },
  class extends BaseService {
    getscreendata = this.getBare('/selectAll')
  },
)

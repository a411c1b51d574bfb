import { BaseService, serviceDecorator } from '@/request'

export interface DisplayClass {
  displayClassCd: string
  displayClassName: string
}

/** Classes of display tasks. */
export default serviceDecorator(
  { namespace: 'screen', prefix: 'dryopapi/trelm-boot', url: 'display/displayClassInfo' },
  class extends BaseService {
    getscreendata = this.getBare<DisplayClass[] | undefined>('/selectAll')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Where a product stands in the shelves. */
export default serviceDecorator(
  { namespace: 'management', prefix: 'dryopapi/trelm-boot', url: 'display/patternProduct' },
  class extends BaseService {
    selectPatternProductInfoByProductCd = this.get('/selectPatternProductInfoByProductCd')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Display tasks of a store. */
export default serviceDecorator(
  { namespace: 'store', prefix: 'dryopapi/trelm-boot', url: 'display/storeInfo' },
  class extends BaseService {
    selectStoreDisplayTaskInfoPage = this.post('/selectStoreDisplayTaskInfoPage')
  },
)

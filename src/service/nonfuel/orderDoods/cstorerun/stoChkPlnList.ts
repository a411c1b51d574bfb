import { BaseService, serviceDecorator } from '@/config/service'

/** Stock-take plans. */
export default serviceDecorator(
  { namespace: 'stoChkPlnList', prefix: 'cstorerunapi', url: 'bc-dinvtcount' },
  class extends BaseService {
    stoChkPlnList = this.post('/stoChkPln/pageStoChkPlnList')
    account = this.post('/stoChkPln/account')
    cancel = this.post('/stoChkPln/cancel')
    delete = this.post('/stoChkPln/delete')
  },
)

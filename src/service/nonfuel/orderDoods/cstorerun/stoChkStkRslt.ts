import { BaseService, serviceDecorator } from '@/config/service'

/** Counts of a stock-take. */
export default serviceDecorator(
  { namespace: 'stoChkStkRslt', prefix: 'cstorerunapi', url: 'bc-dinvtcount' },
  class extends BaseService {
    cancel = this.post('/stoChkStkRslt/cancel')
    account = this.post('/stoChkStkRslt/account')
    delete = this.post('/stoChkStkRslt/delete')
  },
)

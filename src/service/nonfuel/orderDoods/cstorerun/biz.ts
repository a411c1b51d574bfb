import { BaseService, serviceDecorator } from '@/config/service'

/** System options, and bills to pick from. */
export default serviceDecorator(
  { namespace: 'CstorerunapiDpro', prefix: 'cstorerunapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    getSysOptionValue = this.post('/commonrefer/getSysOptionValue')
    pageRefTable = this.post('/ref/pageRefTable')
    pageStoChkStkList = this.post('/commonrefer/pageStoChkStkList')
    pageStoChkPlnList = this.post('/commonrefer/pageStoChkPlnList')
    pageAllotApplyList = this.post('/commonrefer/pageAllotApplyList')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Goods and their packing units to pick from. */
export default serviceDecorator(
  { namespace: 'packing', prefix: 'cstoreopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    pageRefTable = this.post('/ref/pageRefTable')
    pageOrgPluWithBusinessList = this.post('/commonrefer/pageOrgPluWithBusinessList')
  },
)

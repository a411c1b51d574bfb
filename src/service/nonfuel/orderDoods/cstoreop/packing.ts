import { BaseService, serviceDecorator, type RefPage, type Rows } from '@/request'

/** Goods and their packing units to pick from. */
export default serviceDecorator(
  { namespace: 'packing', prefix: 'cstoreopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    pageRefTable = this.post<RefPage, Rows<object>>('/ref/pageRefTable')
    pageOrgPluWithBusinessList = this.post<RefPage, Rows<object>>(
      '/commonrefer/pageOrgPluWithBusinessList',
    )
  },
)

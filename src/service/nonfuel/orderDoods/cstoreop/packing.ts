import { BaseService, serviceDecorator, type RefPage, type Rows } from '@/request'
import type { GoodsRefRow } from '../ref-rows'

/** Goods and their packing units to pick from. */
export default serviceDecorator(
  { namespace: 'packing', prefix: 'cstoreopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    pageRefTable = this.post<RefPage, Rows<GoodsRefRow>>('/ref/pageRefTable')
    pageOrgPluWithBusinessList = this.post<RefPage, Rows<GoodsRefRow>>(
      '/commonrefer/pageOrgPluWithBusinessList',
    )
  },
)

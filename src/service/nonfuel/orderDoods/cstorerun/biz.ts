import { BaseService, serviceDecorator, type RefPage, type Rows } from '@/request'
import type { Figure } from '@/utils/format'
import type { GoodsRefRow } from '../ref-rows'

interface OptionQuery {
  orgCode: string
  optionCode: string
  /** Answered where the organisation has chosen nothing. */
  defaultValue: Figure
}

/** System options, and bills to pick from. */
export default serviceDecorator(
  { namespace: 'CstorerunapiDpro', prefix: 'cstorerunapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    getSysOptionValue = this.post<OptionQuery, { optionValue?: Figure } | undefined>(
      '/commonrefer/getSysOptionValue',
    )
    /** Goods, or the packings of some. */
    pageRefTable = this.post<RefPage, Rows<GoodsRefRow>>('/ref/pageRefTable')
    pageStoChkStkList = this.post<RefPage, Rows<GoodsRefRow>>('/commonrefer/pageStoChkStkList')
    pageStoChkPlnList = this.post<RefPage, Rows<GoodsRefRow>>('/commonrefer/pageStoChkPlnList')
    pageAllotApplyList = this.post<RefPage, Rows<GoodsRefRow>>('/commonrefer/pageAllotApplyList')
  },
)

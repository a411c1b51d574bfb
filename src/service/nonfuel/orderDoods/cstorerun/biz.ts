import { BaseService, serviceDecorator, type Figure } from '@/request'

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
    pageRefTable = this.post('/ref/pageRefTable')
    pageStoChkStkList = this.post('/commonrefer/pageStoChkStkList')
    pageStoChkPlnList = this.post('/commonrefer/pageStoChkPlnList')
    pageAllotApplyList = this.post('/commonrefer/pageAllotApplyList')
  },
)

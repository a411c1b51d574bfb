import { BaseService, serviceDecorator } from '@/config/service'

/** Reasons of daily and monthly losses. */
export default serviceDecorator(
  { namespace: 'dailyMonthlyLoss', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/selossApp' },
  class extends BaseService {
    lotbselosslargereasonList = this.post('/dailyReason/page')
    savelargereasonExceptionConfirm = this.post('/dailyReason/saveReasonExceptionConfirm')
    lotbselossmonthreasonList = this.post('/monthReason/page')
    savemonthreasonExceptionConfirm = this.post('/monthReason/saveReasonExceptionConfirm')
  },
)

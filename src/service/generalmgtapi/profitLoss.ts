import { BaseService, serviceDecorator } from '@/config/service'

/** Profit and loss of a business day, with their reasons. */
export default serviceDecorator(
  { namespace: 'ProfitLoss', prefix: 'generalmgtapi', url: 'bc-stationop/profitLoss' },
  class extends BaseService {
    pageProfitLossRecord = this.post('/pageProfitLossRecord')
    enterReason = this.post('/enterReason')
  },
)

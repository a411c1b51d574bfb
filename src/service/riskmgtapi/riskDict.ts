import { BaseService, serviceDecorator } from '@/config/service'

/** Dictionaries of the risk back end, beside the app's own. */
export default serviceDecorator(
  { namespace: 'RiskDicts', prefix: 'riskmgtapi', url: 'bc-riskmgt/common' },
  class extends BaseService {
    riskLevel = this.get('/queryCodeData')
  },
)

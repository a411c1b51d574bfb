import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'RiskEvents', prefix: 'riskmgtapi', url: 'bc-riskmgt/riskEvents' },
  class extends BaseService {
    listRiskEventsForApp = this.post('/pageRiskEventsForApp')
    getRiskEventsDetail = this.get('/getRiskEventsDetail')
    handleRiskEvents = this.post('/handle')
    pageRiskEventsAnnex = this.postWithOptions('/pageRiskEventsAnnex')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Evaluation of suppliers and their goods. */
export default serviceDecorator(
  { namespace: 'InvestmentEvaluation', prefix: 'procuremgtapi', url: 'bc-procurescm' },
  class extends BaseService {
    appSearch = this.post('/cmbAppraiseScore/pageQuery')
    getDetailById = this.post('/cmbAppraiseScore/get')
    submit = this.post('/cmbAppraiseScore/commit')
    save = this.post('/cmbAppraiseScore/saves')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Fuel sales of a day and how they were paid. */
export default serviceDecorator(
  {
    namespace: 'OilStack',
    prefix: 'bizanalysisapi',
    url: 'ds-datasrv/staffReport/staffOilSaleDayReport',
  },
  class extends BaseService {
    oilSalesDaily = this.post('/one')
    oilPaymentDaily = this.post('/two')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Delivery plans of stations and drivers. */
export default serviceDecorator(
  { namespace: 'deliveryInfo', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/app/optimizationWay' },
  class extends BaseService {
    stationPlanList = this.post('/lotbpsplanstat/list')
    driverPlanList = this.post('/lotbpsplanstat/driverList')
    driverTodayPlanList = this.post('/lotbpsplanstat/getDriverTodayPlanList')
    isExists = this.post('/lotbpsplanstat/isExists')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Cash packets of a station. */
export default serviceDecorator(
  { namespace: 'Packagent', prefix: 'generalmgtapi', url: 'bc-stationop/packagent' },
  class extends BaseService {
    apply = this.post('/apply')
    deleteById = this.post('/deleteById')
    page = this.post('/page')
    getStatisticsByBusinessDayAndStationCode = this.get('/getStatisticsByBusinessDayAndStationCode')
    approval = this.post('/approval')
    getDetailById = this.get('/getDetailById')
    pageUnDeposits = this.post('/pageUnDeposits')
  },
)

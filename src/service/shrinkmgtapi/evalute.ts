import { BaseService, serviceDecorator } from '@/config/service'

/** How station and driver rate a delivery. */
export default serviceDecorator(
  { namespace: 'evalute', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/app' },
  class extends BaseService {
    getEvaluate = this.post('/basicdata/lotbplanevalute/list')
    addEvaluate = this.post('/basicdata/lotbplanevalute/add')
    getEvaluateDriver = this.post('/basicdata/lotbplanevalute/listDriver')
    addEvaluateDriver = this.post('/basicdata/lotbplanevalute/addDriver')
  },
)

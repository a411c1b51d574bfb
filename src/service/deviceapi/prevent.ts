import { BaseService, serviceDecorator } from '@/config/service'

/** Preventive maintenance and periodic tests. */
export default serviceDecorator(
  { namespace: 'prevent', prefix: 'devicemgtapi', url: 'bc-device/operate' },
  class extends BaseService {
    listServiceInvoice = this.post('/maintain/devServiceRemind/listDevServiceReminds')
    saveServiceInvoice = this.post('/maintain/devServiceRecord/saveDevServiceRecord')
    getDevServiceStandard = this.post('/maintain/serviceStandard/getDevServiceStandard')
    listCheckInvoice = this.post('/check/devViewCheckRemind/listCheckReminds')
    saveCheckInvoice = this.post('/check/devCheckRecord/saveDevCheckRecord')
    getDevCheckStandard = this.post('/check/devCheckStandard/getDevCheckStandard')
  },
)

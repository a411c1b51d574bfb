import { BaseService, serviceDecorator } from '@/config/service'

/** Approval history of device documents. */
export default serviceDecorator(
  { namespace: 'processInfo', prefix: 'devicemgtapi', url: 'bc-device' },
  class extends BaseService {
    getFlowNodeInfo = this.get('/repair/repairManage/repairOrder/getFlowNodeInfo')
    list = this.post('/wfBusi/wfBusiHis/queryWfBusiHis')
    jgTable = this.post('/wfBusi/wfBusiHis/getWfbusiApprovalNew')
  },
)

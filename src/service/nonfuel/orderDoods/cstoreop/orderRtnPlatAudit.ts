import { BaseService, serviceDecorator } from '@/config/service'

/** Review of returns. */
export default serviceDecorator(
  { namespace: 'orderRtnPlatAudit', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    queryOrderRtnPlatAudit = this.post('/orderRtnPlat/pageOrderRtnPlatAuditList')
    audit = this.post('/orderRtnPlat/audit')
    checkRtnRate = this.post('/orderRtnPlat/checkRtnRate')
    convertBill = this.post('/orderRtnPlat/convertBill')
    getPluList = this.post('/orderRtnPlat/getPluList')
    getauditCalDrcTotal = this.post('/common/calDrcTotal')
    saveAudit = this.post('/orderRtnPlat/saveAudit')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Reviews of changes to the name lists. */
export default serviceDecorator(
  { namespace: 'NameListAudit', prefix: 'riskmgtapi', url: 'bc-riskmgt/nameListAudit' },
  class extends BaseService {
    pageNameListAudit = this.post('/pageNameListAudit')
    auditCancel = this.post('/auditCancel')
    auditApprove = this.post('/auditApprove')
    auditReject = this.post('/auditReject')
    getDetail = this.post('/getDetail')
    getAuditDetail = this.post('/getAuditDetail')
    getImportNameListSuccessOrFailData = this.post('/getImportNameListSuccessOrFailData')
  },
)

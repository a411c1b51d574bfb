import { BaseService, serviceDecorator } from '@/config/service'

/** Approval flows and their templates. */
export default serviceDecorator(
  { namespace: 'Examine', prefix: 'sysmgtapi', url: 'bc-approval' },
  class extends BaseService {
    getFlow = this.get('/approvalEngine/getFlow')
    getTemplateById = this.get('/approvalTemplate/getTemplateById')
  },
)

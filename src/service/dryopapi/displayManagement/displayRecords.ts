import { BaseService, serviceDecorator } from '@/config/service'

/** Approval history of a display task. */
export default serviceDecorator(
  { namespace: 'records', prefix: 'dryopapi/trelm-boot', url: 'display/approveResume' },
  class extends BaseService {
    selectDisplayTaskApproveResume = this.get('/selectDisplayTaskApproveResume')
  },
)

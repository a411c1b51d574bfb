import { BaseService, serviceDecorator } from '@/config/service'

/** Differences between what the nozzles gave out and what was sold. */
export default serviceDecorator(
  { namespace: 'gunAccountDiff', prefix: 'generalmgtapi', url: 'bc-stationop/gunAccountDiff' },
  class extends BaseService {
    getDiff = this.post('/getDiff')
    diffApproval = this.post('/approvalGunDiffApply')
    save = this.post('/save')
  },
)

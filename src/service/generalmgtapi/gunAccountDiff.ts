import { BaseService, serviceDecorator } from '@/request'

export interface GunDiffRecord {
  id: number | string
  gunNo?: string
  /** In litres. */
  diffOutputSaleVolume?: number
  productNo?: string
  productName?: string
}

interface Day {
  stationCode: string
  businessDay: string
}

/** Differences between what the nozzles gave out and what was sold. */
export default serviceDecorator(
  { namespace: 'gunAccountDiff', prefix: 'generalmgtapi', url: 'bc-stationop/gunAccountDiff' },
  class extends BaseService {
    getDiff = this.post<Day, GunDiffRecord[] | undefined>('/getDiff')
    diffApproval = this.post('/approvalGunDiffApply')
    save = this.post<Day & { applyReason: string }>('/save')
  },
)

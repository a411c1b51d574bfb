import { BaseService, serviceDecorator } from '@/request'
import type { Figure } from '@/utils/format'

interface TotalQuery {
  totalNum: Figure
  taxesCode: string
  prcPackRate: string
  inPrice: Figure
  totalType: number
  async: false
}

export default serviceDecorator(
  { namespace: 'ProcureBiz2', prefix: 'procuremgtapi', url: 'bc-procure' },
  class extends BaseService {
    /** What so much costs, with tax and without. */
    calTotal = this.post<TotalQuery, { inTotal?: Figure; exTotal?: Figure }>('/common/calTotal')
  },
)

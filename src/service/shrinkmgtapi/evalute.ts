import { BaseService, serviceDecorator } from '@/request'

/** Stars from 0 to 5, the remark, and what says which delivery is meant. */
export type Evaluation = Record<string, number | string | undefined>

/** A driver's evaluation names the driver, too. */
interface EvaluationKey {
  ordId: string
  stationCode: string
  driverId?: string
}

/** How station and driver rate a delivery. */
export default serviceDecorator(
  { namespace: 'evalute', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/app' },
  class extends BaseService {
    getEvaluate = this.post<EvaluationKey, Evaluation | undefined>(
      '/basicdata/lotbplanevalute/list',
    )
    addEvaluate = this.post<Evaluation>('/basicdata/lotbplanevalute/add')
    getEvaluateDriver = this.post<EvaluationKey, Evaluation | undefined>(
      '/basicdata/lotbplanevalute/listDriver',
    )
    addEvaluateDriver = this.post<Evaluation>('/basicdata/lotbplanevalute/addDriver')
  },
)

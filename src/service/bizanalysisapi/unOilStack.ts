import { BaseService, serviceDecorator } from '@/config/service'

/** Shop sales of a day. */
export default serviceDecorator(
  { namespace: 'unOilStack', prefix: 'bizanalysisapi', url: 'ds-datasrv/staffReport' },
  class extends BaseService {
    unOilStackList = this.post('/staffSaleDayReport')
  },
)

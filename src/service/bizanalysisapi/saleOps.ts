import { BaseService, serviceDecorator } from '@/config/service'

/** Sales by station and by employee. */
export default serviceDecorator(
  { namespace: 'saleOps', prefix: 'bizanalysisapi', url: 'ds-datasrv/saleOps' },
  class extends BaseService {
    station = this.post('/station')
    staff = this.post('/staff')
  },
)

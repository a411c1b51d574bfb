import { BaseService, serviceDecorator } from '@/request'

/** Fuel sales of the last seven business days. */
export default serviceDecorator(
  { namespace: 'OilHome', prefix: 'bizanalysisapi', url: 'ds-datasrv/home' },
  class extends BaseService {
    fatSevenDay = this.post('/fat-sevenDay')
  },
)

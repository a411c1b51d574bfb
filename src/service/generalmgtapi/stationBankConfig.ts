import { BaseService, serviceDecorator } from '@/config/service'

/** The bank account of a station's deposits. */
export default serviceDecorator(
  {
    namespace: 'StationBankConfig',
    prefix: 'generalmgtapi',
    url: 'bc-stationop/stationBankConfig',
  },
  class extends BaseService {
    page = this.post('/page')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Admission of handheld terminals. */
export default serviceDecorator(
  { namespace: 'deviceAccess', prefix: 'generalmgtapi', url: 'bc-stationop/deviceAccess' },
  class extends BaseService {
    internetQr = this.post('/internetQr')
  },
)

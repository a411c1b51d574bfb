import { BaseService, serviceDecorator } from '@/config/service'

/** A tanker's arrival at the station. */
export default serviceDecorator(
  {
    namespace: 'stationConfirm',
    prefix: 'shrinkmgtapi',
    url: 'bc-shrinkage/selossApp/stationConfirm',
  },
  class extends BaseService {
    arriveStation = this.post('/confirm')
    validationTips = this.post('/tips')
  },
)

import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'pluQualityItem', prefix: 'cstorerunapi', url: 'bc-procure' },
  class extends BaseService {
    pluPageStoRecList = this.post('/pluQualityItem/pageOrderPluQualityList')
    pluPageDelete = this.post('/pluQualityItem/delete')
    pluPageDetailList = this.post('/pluQualityItem/getPluList')
    save = this.post('/pluQualityItem/save')
  },
)

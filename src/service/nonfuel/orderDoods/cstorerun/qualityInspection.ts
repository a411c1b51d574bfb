import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'qualityItem', prefix: 'cstorerunapi', url: 'bc-procure' },
  class extends BaseService {
    pageStoRecList = this.post('/qualityItem/pageOrderQualityItemList')
    delete = this.post('/qualityItem/delete')
    disable = this.post('/qualityItem/disenable')
    save = this.post('/qualityItem/save')
  },
)

import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'orderingTemplate', prefix: 'cstorerunapi', url: 'bc-procure' },
  class extends BaseService {
    templateQuery = this.post('/orderTpl/pageOrderTplHeadList')
    templateDetail = this.post('/orderTpl/delete')
    getEDitDetailList = this.post('/orderTpl/getPluList')
    save = this.post('/orderTpl/save')
    cancellation = this.post('/orderTpl/cancellation')
  },
)

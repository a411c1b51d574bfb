import { BaseService, serviceDecorator } from '@/config/service'

/** Receipt notes of a store. */
export default serviceDecorator(
  { namespace: 'stoRecNote', prefix: 'procuremgtapi', url: 'bc-procure' },
  class extends BaseService {
    pageStoRecNoteList = this.post('/stoRecNote/pageStoRecNoteList')
    cancel = this.post('/stoRecNote/cancel')
    getPluList = this.post('/stoRecNote/getPluList')
    queryOrderGoodsParam = this.post('/orderGoodsApply/queryOrderGoodsParam')
    getPrcInfo = this.post('/common/getPrcInfo')
  },
)

import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'OrderGoodsParam', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    pageOrderGoodsParamList = this.post('/orderGoodsParam/pageOrderGoodsParamList')
    getPluList = this.post('/orderGoodsParam/getPluList')
    delete = this.post('/orderGoodsParam/delete')
    save = this.post('/orderGoodsParam/save')
    enable = this.post('/orderGoodsParam/enable')
    disenable = this.post('/orderGoodsParam/disenable')
  },
)

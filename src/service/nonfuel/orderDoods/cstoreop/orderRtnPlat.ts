import { BaseService, serviceDecorator } from '@/config/service'

/** Returns of a store. */
export default serviceDecorator(
  { namespace: 'orderRtnPlat', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    pageOrderRtnPlatList = this.post('/orderRtnPlat/pageOrderRtnPlatList')
    delete = this.post('/orderRtnPlat/delete')
    approve = this.post('/orderRtnPlat/approve')
    unSubmit = this.post('/orderRtnPlat/unSubmit')
    getPluList = this.post('/orderRtnPlat/getPluList')
    save = this.post('/orderRtnPlat/save')
  },
)

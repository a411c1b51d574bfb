import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  {
    namespace: 'unloadCheck',
    prefix: 'shrinkmgtapi',
    url: 'bc-shrinkage/selossApp/lotbselossunloadcheck',
  },
  class extends BaseService {
    getCheckItemList = this.post('/itemList')
    saveCheckItemList = this.post('/save')
    updateCheckItemList = this.post('/updateOilStation')
    getCheckList = this.post('/list')
  },
)

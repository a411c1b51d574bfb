import { BaseService, serviceDecorator } from '@/request'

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

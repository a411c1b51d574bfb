import { BaseService, serviceDecorator } from '@/request'

/** Checks on one line of a delivery plan. */
export default serviceDecorator(
  {
    namespace: 'unloadOperate',
    prefix: 'shrinkmgtapi',
    url: 'bc-shrinkage/selossApp/lotbplandtlsta',
  },
  class extends BaseService {
    deliveryOrderCheck = this.post('/deliveryOrderCheck')
    getIsStationWarehouse = this.post('/getIsStationWarehouse')
    getTankAvailableVolumeCheck = this.post('/tankAvailableVolumeCheck')
    saveTankAvailableVolumeCheck = this.post('/saveTankAvailableVolumeCheck')
    getTankStableOilLeftTime = this.post('/getTankStableOilLeftTime')
    lotbselossinsidetankerSave = this.post('/getTankStableOilLeftTime')
  },
)

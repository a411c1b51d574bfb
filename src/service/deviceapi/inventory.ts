import { BaseService, serviceDecorator } from '@/config/service'

/** Asset counts that work offline. */
export default serviceDecorator(
  { namespace: 'inventory', prefix: 'devicemgtapi', url: 'bc-device/app/' },
  class extends BaseService {
    getPlanDownload = this.post('checkInventory/phonecheckplandownload')
    getDownloadUrl = this.post('checkInventory/phonecheckplandetail')
    uploadPlan = this.post('checkInventory/uploadcheckplan')
  },
)

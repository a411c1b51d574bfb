import { BaseService, serviceDecorator } from '@/request'

/** Files sent from another device by scanning a code. */
export default serviceDecorator(
  { namespace: 'UploadFuelrunApi', prefix: 'fuelrunapi', url: 'bc-finventory/fileUpload' },
  class extends BaseService {
    bindObsKey = this.post('/bindObsKey')
    listObsKey = this.post('/listObsKey')
    getQrCodeParam = this.postForm('/getQrCodeParam')
  },
)

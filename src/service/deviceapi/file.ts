import { BaseService, serviceDecorator } from '@/config/service'

/** Attachments of device documents. */
export default serviceDecorator(
  { namespace: 'deviceFile', prefix: 'devicemgtapi', url: 'bc-device/file/' },
  class extends BaseService {
    listAttachs = this.post('fileUploadRecord/list')
    saveAttach = this.post('fileUploadRecord/save')
    deleteAttach = this.post('fileUploadRecord/delFile')
  },
)

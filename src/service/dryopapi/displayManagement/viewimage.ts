import { BaseService, serviceDecorator } from '@/config/service'

/** Pictures of the goods display. */
export default serviceDecorator(
  { namespace: 'obs', prefix: 'dryopapi/trelm-boot', url: 'display/obs' },
  class extends BaseService {
    submitimage = this.post('/uploadFile')
    getFileByBase64 = this.get('/getFileByBase64')
    uploadImageNew = this.post('/uploadNew')
  },
)

import { BaseService, serviceDecorator } from '@/request'

/** Pictures of the goods display. */
export default serviceDecorator(
  { namespace: 'obs', prefix: 'dryopapi/trelm-boot', url: 'display/obs' },
  class extends BaseService {
    submitimage = this.post('/uploadFile')
    /** Answers what a picture element shows. */
    getFileByBase64 = this.get<{ objectKey: string }, string>('/getFileByBase64')
    /** Answers where the picture is stored. */
    uploadImageNew = this.post<{ filePath: string; base64: string; type: string }, string>(
      '/uploadNew',
    )
  },
)

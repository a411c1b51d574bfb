import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'ImageUpload', prefix: 'sysmgtapi', url: 'bc-content' },
  class extends BaseService {
    getUploadUrl = (data: object) => this.request<string>({ url: '/ObsOps/getUploadUrl', data })
  },
)

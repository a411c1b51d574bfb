import { BaseService, serviceDecorator } from '@/request'

/** Object storage: signed addresses that answer as bare text, without the host. */
export default serviceDecorator(
  { namespace: 'obsOPs', prefix: 'sysmgtapi', url: 'bc-content/ObsOps' },
  class extends BaseService {
    getUploadUrl = (data: object) => this.request<string>({ url: '/getUploadUrl', data })
    getDownloadUrl = (data: object) => this.request<string>({ url: '/getDownloadUrl', data })
  },
)

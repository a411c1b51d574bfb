import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

export interface FiledAttachment {
  /** In double quotes, but for some old ones. */
  objectKey: string
  name: string
}

/** Attachments of device documents. */
export default serviceDecorator(
  { namespace: 'deviceFile', prefix: 'devicemgtapi', url: 'bc-device/file/' },
  class extends BaseService {
    listAttachs = this.post<CurrentPage<{ businessCode: string }>, Rows<FiledAttachment>>(
      'fileUploadRecord/list',
    )
    /** Files these in place of all that a document had. */
    saveAttach = this.post<{ businessCode: string; datas: FiledAttachment[] }>(
      'fileUploadRecord/save',
    )
    /** Takes the bare object keys. */
    deleteAttach = this.post<string[]>('fileUploadRecord/delFile')
  },
)

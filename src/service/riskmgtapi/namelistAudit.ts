import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { NameListEntry } from './namelistView'

/** A change of the name lists that waits for a second pair of eyes. */
export interface NameListReview {
  auditNo: string
  auditStatus: number | string
  auditType: number | string
  contents?: string
  createTime?: string
}

/** A file of names. */
export interface ImportSummary {
  namelistFileName?: string
  namelistTotal?: number
  namelistSccCnt?: number
  namelistFailCnt?: number
  createByName?: string
  createTime?: string
}

export interface ReviewDetail {
  detailData?: NameListEntry
  /** The entry after the change. */
  updateDetail?: NameListEntry
  auditDetail?: ImportSummary
}

interface ReviewKey {
  auditNo: string
  auditType: string
}

interface Decision {
  auditNos: string[]
  remarks: string
}

/** Reviews of changes to the name lists. */
export default serviceDecorator(
  { namespace: 'NameListAudit', prefix: 'riskmgtapi', url: 'bc-riskmgt/nameListAudit' },
  class extends BaseService {
    pageNameListAudit = this.post<
      CurrentPage<{ contents: string; auditStatus: number | string; listType: number }>,
      Rows<NameListReview>
    >('/pageNameListAudit')
    auditCancel = this.post<Decision>('/auditCancel')
    auditApprove = this.post<Decision>('/auditApprove')
    auditReject = this.post<Decision>('/auditReject')
    getDetail = this.post('/getDetail')
    getAuditDetail = this.post<ReviewKey, ReviewDetail>('/getAuditDetail')
    getImportNameListSuccessOrFailData = this.post<
      CurrentPage<ReviewKey & { successFlag: string }>,
      Rows<NameListEntry>
    >('/getImportNameListSuccessOrFailData')
  },
)

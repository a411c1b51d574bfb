import { BaseService, serviceDecorator } from '@/request'
import type { TaskDetail } from './detailapi'

/** What a store sent for a task, and why it was turned down if so. */
export interface TaskRecord extends Pick<
  TaskDetail,
  'taskComplete' | 'taskFeedback' | 'rejectReason' | 'shelfPhotoPathList'
> {
  taskStatus: number | string
  shelfImagePathList?: string[]
}

/** Approval history of a display task. */
export default serviceDecorator(
  { namespace: 'records', prefix: 'dryopapi/trelm-boot', url: 'display/approveResume' },
  class extends BaseService {
    /** The oldest first. */
    selectDisplayTaskApproveResume = this.get<
      { displayTaskId?: string },
      { approveResumeList?: TaskRecord[] } | undefined
    >('/selectDisplayTaskApproveResume')
  },
)

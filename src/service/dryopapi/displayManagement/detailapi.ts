import { BaseService, serviceDecorator } from '@/request'

/** What a store has to do for a display task, and what it has sent. */
export interface TaskDetail {
  taskComplete?: string
  taskFeedback?: string
  rejectReason?: string
  /** One for each section, "section_…": what its photos are called, up to the ending. */
  photoNameList?: string[]
  /** How each section should look. */
  shelfImagePathList?: string[]
  /** Addresses of the photos of each section, joined by "@". */
  shelfPhotoPathList?: string[]
  /** Where those photos are stored. */
  shelfPhotoPaths?: string[]
}

export interface TaskCompletion {
  id: string
  taskStatus: number
  taskComplete: string
  taskFeedback: string
  /** Where the photos of each section are stored, joined by "@". */
  shelfPhotoPathList: string[]
}

/** One display task and its completion. */
export default serviceDecorator(
  { namespace: 'displayTask', prefix: 'dryopapi/trelm-boot', url: 'display/displayTaskTitle' },
  class extends BaseService {
    getDisplayTaskDetail = this.get<{ id: string }, TaskDetail>('/getDisplayTaskDetail')
    postSubmit = this.post<TaskCompletion>('/completeAppDisplayTask')
  },
)

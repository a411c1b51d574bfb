import { BaseService, serviceDecorator } from '@/request'

/** A store arranges goods as a display pattern shows, and proves it with photos. */
export interface DisplayTask {
  id: string
  taskName: string
  taskStatus: string
  patternName: string
  patternVersion: string
  displayClsCd: string
  displayClsName: string
  startDate: string
  endDate: string
  taskDesc: string
  /** File names of the display's picture, its planogram and its list of goods. */
  displayImagePath?: string
  cuttingImagePath?: string
  displayDetailPath?: string
}

export interface TaskQuery {
  /** Codes of display classes. */
  displayClsCd: string[]
  startDate: string
  endDate: string
  /** 0: tasks to be done, 1: those that are. */
  statusFlag: number
  pageNum: number
  pageSize: number
}

/** Display tasks of a store. */
export default serviceDecorator(
  { namespace: 'store', prefix: 'dryopapi/trelm-boot', url: 'display/storeInfo' },
  class extends BaseService {
    selectStoreDisplayTaskInfoPage = this.post<TaskQuery, { records?: DisplayTask[] } | undefined>(
      '/selectStoreDisplayTaskInfoPage',
    )
  },
)

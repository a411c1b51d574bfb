import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** One business day of one station. */
export interface EndDayRecord {
  stationCode: string
  stationName: string
  businessDay: string
  bizStatus: number | string
  startTime: string
  endTime?: string
  /** Number of the day's application about its nozzles. */
  diffApplyNo?: string
}

/** Whether a day may be closed. */
export interface DayCheck {
  /** 0: the day may be closed, 1: something blocks it, 2: there are warnings. */
  checkResult: number | string
  /** Tells what blocks the day. */
  taskNo?: string
  msgList?: string[]
  /** Goes back with the approval, unchanged. */
  sign: string
}

interface Day {
  stationCode: string
  businessDay: string
}

/** End-of-day review. */
export default serviceDecorator(
  { namespace: 'EndDayManage', prefix: 'generalmgtapi', url: 'bc-stationop/endDayManage' },
  class extends BaseService {
    pageEndDay = this.post<
      CurrentPage<{ orgList?: { orgCode: string }[]; bizStatusList?: number[] }>,
      Rows<EndDayRecord>
    >('/pageEndDay')
    check = this.get<Day, DayCheck>('/check')
    approve = this.post<Day & { sign: string; msg?: string }>('/approve')
    refresh = this.get('/refresh')
  },
)

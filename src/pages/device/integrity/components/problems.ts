import { service } from '@/service'

const { integrity } = service

/** What an inspection found, and what is to be done about it. */
export interface InspectionProblem {
  id: number
  /** The back end wants it back with whatever is done to the problem. */
  controlKey: string
  numberCode: string
  deptCode: string
  columnName: string
  problemOriginName?: string
  problemDes?: string
  /** "1": it goes to repair. */
  selfRepire?: string
  urgentDegree?: string | number
  beforeMeasures?: string
  completionTerm?: string
  changeMeasures?: string
  changeName?: string
  changeTime?: string
}

/** "1" from a weekly inspection, else from that of a shift. */
export const problemMethods = (fieldType?: string) =>
  fieldType === '1'
    ? {
        reported: integrity.listWeeklySubmitDetail,
        report: integrity.saveWeeklySubmitDetail,
        own: integrity.listWeeklyRectifyDetail,
        rectify: integrity.saveWeeklyRectifyDetail,
        sendBack: integrity.backWeeklyRectifyDetail,
        submit: integrity.submitWeeklyRectifyDetail,
      }
    : {
        reported: integrity.listShiftSubmitDetail,
        report: integrity.saveShiftSubmitDetail,
        own: integrity.listShiftRectifyDetail,
        rectify: integrity.saveShiftRectifyDetail,
        sendBack: integrity.backShiftRectifyDetail,
        submit: integrity.submitShiftRectifyDetail,
      }

export const urgencies = [
  { value: '1', label: '一般' },
  { value: '2', label: '较急' },
  { value: '3', label: '特急' },
]

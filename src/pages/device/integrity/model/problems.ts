import { defineHandover } from '@/context'
import { service } from '@/service'
import type { InspectionProblem } from '@/service/deviceapi/integrity'

const { integrity } = service

export const inspectionProblem = defineHandover<InspectionProblem>('inspectionProblem')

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

import { BaseService, serviceDecorator } from '@/config/service'

/** Weekly and shift inspections of the devices. */
export default serviceDecorator(
  { namespace: 'integrity', prefix: 'devicemgtapi', url: 'bc-device/' },
  class extends BaseService {
    getWeeklyData = this.postFilled('app/operate/devWeeklyCheck/getCheckListCols')
    saveWeeklyData = this.postFilled('app/operate/devWeeklyCheck/saveCheck')
    saveOtherData = this.postFilled('app/operate/devWeeklyCheck/saveCheckForZFJC')

    getShiftData = this.postFilled('app/operate/devShiftCheck/getCheckListCols')
    saveShiftData = this.postFilled('app/operate/devShiftCheck/saveCheck')

    listWeeklyExecutionInvoice = this.post('/operate/devWeeklyCheck/listSituations')
    listWeeklyAccountInvoice = this.post('/operate/devWeeklyCheck/listAccounts')
    listWeeklySubmitInvoice = this.post('/operate/devWeeklyCheck/listWeeklyChecks')
    listWeeklyRectifyInvoice = this.post('/operate/devWeeklyCheck/listCheckDetections')

    listShiftExecutionInvoice = this.post('/operate/devShiftCheck/listSituations')
    listShiftAccountInvoice = this.post('/operate/devShiftCheck/listAccounts')
    listShiftSubmitInvoice = this.post('/operate/devShiftCheck/listShiftChecks')
    listShiftRectifyInvoice = this.post('/operate/devShiftCheck/listCheckDetections')

    listWeeklySubmitDetail = this.post('/operate/devWeeklyDetail/listWeeklyDetails')
    saveWeeklySubmitDetail = this.post('/operate/devWeeklyDetail/saveWeeklyDetail')
    listWeeklyRectifyDetail = this.post('/operate/devWeeklyDetail/queryDetailDetections')

    listShiftSubmitDetail = this.post('/operate/devShiftDetail/listShiftDetails')
    saveShiftSubmitDetail = this.post('/operate/devShiftDetail/saveShiftDetail')
    listShiftRectifyDetail = this.post('/operate/devShiftDetail/queryDetailDetections')

    saveWeeklyRectifyDetail = this.post('/operate/devDetectionChange/saveRectify')
    backWeeklyRectifyDetail = this.post('/operate/devDetectionChange/sendBackDetection')
    submitWeeklyRectifyDetail = this.post('/operate/devDetectionChange/submitDetection')

    saveShiftRectifyDetail = this.post('/operate/devShiftChange/saveRectify')
    backShiftRectifyDetail = this.post('/operate/devShiftChange/sendBackShift')
    submitShiftRectifyDetail = this.post('/operate/devShiftChange/submitShift')

    listProblemInvoice = this.post('/operate/viewReformProblem/listReformProblems')
  },
)

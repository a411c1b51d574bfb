import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** What is to be looked at, area by area. */
export interface InspectionCheckList {
  colsData?: CheckArea[]
  /** What earlier inspections found and nobody has mended yet, by the item's column. */
  detailData?: Record<string, string>
}

export interface CheckArea {
  qymc: string
  /** The area's code, as its tag and its QR code hold it. */
  xsqy: string | number
  fields?: CheckItem[]
}

export interface CheckItem {
  columnTitle: string
  columnName: string
  remark?: string
}

/** The station, and who inspected it. */
export interface InspectionHeader {
  deptName?: string
  deptCode?: string
  basicName?: string
  basicCode?: string
  deptType?: string
  checkPerson?: string
  /** Who hands the shift over, and who takes it. */
  handoverOne?: string
  handoverTwo?: string
}

/** Something that an inspection found. */
export interface InspectionDetail {
  columnName: string
  problemDes?: string
  checkCode: string
  checkName: string
  regionName?: string
  checkContent?: string
  /** Device code. */
  deviceList?: string[]
  problemOriginName?: string
  problemOriginCode?: string
}

/** An inspection with the object keys of its pictures. */
export interface SentInspection {
  check: InspectionHeader
  detailList: InspectionDetail[]
  /** By the item's column; an empty list where there are no items. */
  uploadFile: Record<string, (string | undefined)[]> | []
  /** Who hands the shift over, then who takes it. */
  uploadFileSign: (string | undefined)[]
  /** What becomes of the problem of another inspection: "1" the station mends it, "2" a repair. */
  isChecked?: string
}

export interface InspectionQuery {
  deptCode?: string
  startTime: string
  endTime: string
  isChecked?: string
}

/** An inspection as it was filed. */
export interface InspectionDocument {
  numberCode?: string
  deptName?: string
  basicName?: string
  checkTime?: string
  checkPerson?: string
  handoverOne?: string
  handoverTwo?: string
}

interface ReformQuery extends InspectionQuery {
  problemOriginCode: string
  reformTypeCode?: string
  reformStatusCode?: string
}

/** A problem of any inspection, and how it is mended. */
export interface ReformProblem {
  invoiceNumber?: string
  deptName?: string
  problemOriginName?: string
  problemDes?: string
  checkDate?: string
  reformScheme?: string
  monitorMeasure?: string
  reformDutyUserName?: string
  reformTimeLimit?: string
  reformTypeName?: string
  reformStatusName?: string
  reformTime?: string
}

/** What one inspection found, and what is to be done about it. */
export interface InspectionProblem {
  id: number | string
  /** The back end wants it back with whatever is done to the problem. */
  controlKey: string
  numberCode: string
  deptCode: string
  columnName: string
  status?: string | number
  checkName?: string
  regionName?: string
  checkContent?: string
  problemOriginName?: string
  problemName?: string
  problemDes?: string
  /** "1": it goes to repair. */
  selfRepire?: string
  urgentDegree?: string | number
  beforeMeasures?: string
  completionTerm?: string
  changeMeasures?: string
  changeName?: string
  changeTime?: string
  /** "0" while nobody has confirmed that it is mended. */
  confirmState?: string | number
  deviceCode?: string
  assetCode?: string
  assetName?: string
}

type CheckListQuery = Pick<InspectionQuery, 'deptCode'>

type Documents = Rows<InspectionDocument>
type DocumentPage = CurrentPage<InspectionQuery>

type Problems = Rows<InspectionProblem>
type ProblemPage = CurrentPage<Partial<Pick<InspectionProblem, 'numberCode' | 'confirmState'>>>
type ProblemKey = Pick<InspectionProblem, 'id' | 'controlKey'>

type Report = ProblemKey &
  Pick<
    InspectionProblem,
    'numberCode' | 'deptCode' | 'columnName' | 'problemName' | 'problemDes' | 'selfRepire'
  >
type Rectification = Pick<
  InspectionProblem,
  | 'id'
  | 'urgentDegree'
  | 'beforeMeasures'
  | 'completionTerm'
  | 'changeMeasures'
  | 'changeName'
  | 'changeTime'
>

/** Weekly and shift inspections of the devices. */
export default serviceDecorator(
  { namespace: 'integrity', prefix: 'devicemgtapi', url: 'bc-device/' },
  class extends BaseService {
    getWeeklyData = this.postFilled<CheckListQuery, InspectionCheckList>(
      'app/operate/devWeeklyCheck/getCheckListCols',
    )
    saveWeeklyData = this.postFilled<SentInspection>('app/operate/devWeeklyCheck/saveCheck')
    saveOtherData = this.postFilled<SentInspection>('app/operate/devWeeklyCheck/saveCheckForZFJC')

    getShiftData = this.postFilled<CheckListQuery, InspectionCheckList>(
      'app/operate/devShiftCheck/getCheckListCols',
    )
    saveShiftData = this.postFilled<SentInspection>('app/operate/devShiftCheck/saveCheck')

    listWeeklyExecutionInvoice = this.post<DocumentPage, Documents>(
      '/operate/devWeeklyCheck/listSituations',
    )
    listWeeklyAccountInvoice = this.post<DocumentPage, Documents>(
      '/operate/devWeeklyCheck/listAccounts',
    )
    listWeeklySubmitInvoice = this.post<DocumentPage, Documents>(
      '/operate/devWeeklyCheck/listWeeklyChecks',
    )
    listWeeklyRectifyInvoice = this.post<DocumentPage, Documents>(
      '/operate/devWeeklyCheck/listCheckDetections',
    )

    listShiftExecutionInvoice = this.post<DocumentPage, Documents>(
      '/operate/devShiftCheck/listSituations',
    )
    listShiftAccountInvoice = this.post<DocumentPage, Documents>(
      '/operate/devShiftCheck/listAccounts',
    )
    listShiftSubmitInvoice = this.post<DocumentPage, Documents>(
      '/operate/devShiftCheck/listShiftChecks',
    )
    listShiftRectifyInvoice = this.post<DocumentPage, Documents>(
      '/operate/devShiftCheck/listCheckDetections',
    )

    listWeeklySubmitDetail = this.post<ProblemPage, Problems>(
      '/operate/devWeeklyDetail/listWeeklyDetails',
    )
    saveWeeklySubmitDetail = this.post<Report[]>('/operate/devWeeklyDetail/saveWeeklyDetail')
    listWeeklyRectifyDetail = this.post<ProblemPage, Problems>(
      '/operate/devWeeklyDetail/queryDetailDetections',
    )

    listShiftSubmitDetail = this.post<ProblemPage, Problems>(
      '/operate/devShiftDetail/listShiftDetails',
    )
    saveShiftSubmitDetail = this.post<Report[]>('/operate/devShiftDetail/saveShiftDetail')
    listShiftRectifyDetail = this.post<ProblemPage, Problems>(
      '/operate/devShiftDetail/queryDetailDetections',
    )

    saveWeeklyRectifyDetail = this.post<Rectification>('/operate/devDetectionChange/saveRectify')
    backWeeklyRectifyDetail = this.post<ProblemKey[]>(
      '/operate/devDetectionChange/sendBackDetection',
    )
    submitWeeklyRectifyDetail = this.post<ProblemKey[]>(
      '/operate/devDetectionChange/submitDetection',
    )

    saveShiftRectifyDetail = this.post<Rectification>('/operate/devShiftChange/saveRectify')
    backShiftRectifyDetail = this.post<ProblemKey[]>('/operate/devShiftChange/sendBackShift')
    submitShiftRectifyDetail = this.post<ProblemKey[]>('/operate/devShiftChange/submitShift')

    listProblemInvoice = this.post<CurrentPage<ReformQuery>, Rows<ReformProblem>>(
      '/operate/viewReformProblem/listReformProblems',
    )
  },
)

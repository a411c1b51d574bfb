import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

type Id = number | string

/** The permit for one piece of hazardous work, as it is listed. It is sent back with all it came with. */
export interface WorkTicket {
  /** Absent until it has been stored. */
  id?: Id
  taskCode?: string
  taskCodePrefix?: string
  taskName?: string
  taskType: string | number
  /** Only the back end moves it on. */
  state: number
  stateName?: string
  isAppointment?: number
  /** How often it has been extended. */
  delayCount: number
  delFlag?: number
  /** Of its approvals, joined by ",". */
  flowIds?: string

  declareDepartCode?: string
  declareDepartName?: string
  deptCode?: string
  applicantCode?: string
  applicantName?: string
  createBy?: string

  startTime: string
  endTime: string
  taskDepartName?: string
  taskPosition?: string
  operatorName?: string
  guardianName?: string
  jobType?: string | number
  grade?: string | number
  taskTool?: string
  taskPlan?: string

  /** What the work belongs to: 1 a project, 2 a problem of an inspection, 3 a repair order. */
  projectType?: number | string
  projectCode?: string
  projectName?: string
  /** Another ticket, in which the risks of the same project were confirmed. */
  riskConfirmCode?: string

  /** Why it was sent back before the work, and why at its closing. */
  backReason?: string
  closeRemark?: string

  /** Who asked for its cancellation and why, who decided, and why not. */
  cannelName?: string
  cancelReason?: string
  cannelConfirmCode?: string
  cannelConfirmName?: string
  rejectReason?: string
}

/** A ticket with everything that belongs to it. */
export interface WholeTicket extends WorkTicket {
  ticketWorkerQueryS: Worker[]
  /** The fields that only its task type has, and the rows of the type's table. */
  ticketExpendQueryS: TypeValues
  ticketExpendTableQueryS: TypeValues[]
  ticketRiskOrderQueryS: Risk[]
  ticketCheckBeforeQueryS: Measure[]
  ticketCheckIngQueryS: Measure[]
  ticketCheckBeforeComplementQueryS: Measure[]
  ticketCheckIngComplementQueryS: Measure[]
}

interface Worker {
  taskPersonnel?: string
}

/** By the codes of a task type's fields. */
export type TypeValues = Record<string, unknown>

export interface Risk {
  riskName: string
  /** 1 of the work, 0 others, 2 what may start a fire. */
  riskType: number | string
  /** 1 is ticked, others are described. */
  displayControl: number | string
  /** 1 when the work has it. */
  selectFlag: number
  riskDescription?: string
}

/** What keeps a work safe: a measure that its task type knows, or one that the ticket adds. */
export interface Measure {
  /** Absent until it has been stored. */
  id?: Id
  taskType?: string | number
  dictId?: Id
  dictInfo?: string
  /** 0 before the work, 1 during it, 2 at the closing. */
  dictType?: number | string
  /** 1 when it applies to the ticket. */
  selectFlag?: number
  /** In place of `dictInfo` and `dictType` where the ticket adds the measure. */
  complementInfo?: string
  complementType?: number | string
  beforeCheckName?: string
  ingCheckName?: string
  closeDutyName?: string
  closeCheckName?: string
  /** Set when pictures are filed for it. */
  isUpload?: unknown
}

/** A field that only one task type has. */
export interface TypeField {
  columnCode: string
  columnName: string
  /** 2 basic information, 1 risk analysis. */
  expendType: number | string
  /** 1 a form, 2 a table. */
  displayArea: number | string
  /** How it is written: 1 a text, 2 a choice, 3 and 4 a number, 5 a date. */
  displayControl: number | string
  dictType?: string
  ifRequired?: number | string
}

export interface TicketQuery {
  stateList?: number[]
  taskType?: string | number
  taskCode?: string
  projectCode?: string
  queryType?: 'apply' | 'approval' | 'query'
  /** Tickets that are confirmed before the work (0) or during it (1). */
  dictType?: 0 | 1
  applyStartTime?: string
  applyEndTime?: string
}

type Tickets = Rows<WorkTicket>
type TicketPage = CurrentPage<TicketQuery>

interface TicketIds {
  ids: (Id | undefined)[]
  state?: number
}

interface Decision {
  /** "2" yes, "3" no. */
  type: string
  opinion: string
  ticketOrderQueryList: WorkTicket[]
}

/** What people on site say of the measures. */
export interface SiteFindings extends Pick<
  WholeTicket,
  | 'taskCode'
  | 'state'
  | 'delayCount'
  | 'ticketCheckBeforeQueryS'
  | 'ticketCheckIngQueryS'
  | 'ticketCheckBeforeComplementQueryS'
  | 'ticketCheckIngComplementQueryS'
> {
  dictType: 0 | 1
  backReason?: string
}

/** A ticket with the measures at its closing. */
export interface Closing extends Partial<WorkTicket> {
  closebyCode?: string
  closebyName?: string
  ticketCheckCloseQueryS: Measure[]
  ticketCheckCloseComplementQueryS: Measure[]
}

/** What belongs to a ticket, or to all tickets of a type. */
type PartPage<Part = object> = CurrentPage<
  { taskType: string | number; taskCode?: string } & Partial<Part>
>

/** Work tickets. */
export default serviceDecorator(
  { namespace: 'task', prefix: 'devicemgtapi', url: 'bc-device/task' },
  class extends BaseService {
    queryTicketOrder = this.post<TicketPage, Tickets>('/ticketOrder/queryTicketOrder')
    deleteTicketOrder = this.post<(Id | undefined)[]>('/ticketOrder/deleteTicketOrder')
    sendAppointTicket = this.post<TicketIds>('/ticketOrder/sendAppointTicket')
    auditAppointTicket = this.post<Decision>('/ticketOrder/auditAppointTicket')
    submitTicketOrder = this.post<TicketIds>('/ticketOrder/submitTicketOrder')
    addTicketOrder = this.post<WholeTicket>('/ticketOrder/addTicketOrder')
    updateTicketOrder = this.post<WholeTicket>('/ticketOrder/updateTicketOrder')

    queryConfirmTicketOrder = this.post<TicketPage, Tickets>(
      '/ticketConfirm/queryConfirmTicketOrder',
    )
    applyTicketOrderBefore = this.post<TicketIds>('/ticketConfirm/applyTicketOrderBefore')
    auditTicketOrderBefore = this.post<Decision>('/ticketConfirm/auditTicketOrderBefore')
    submitTicketOrderIng = this.post<TicketIds>('/ticketConfirm/submitTicketOrderIng')
    backConfirm = this.post<SiteFindings>('/ticketConfirm/backConfirm')
    checkConfirm = this.post<SiteFindings>('/ticketConfirm/checkConfirm')

    cancelConfirm = this.post<WorkTicket>('/ticketCancelClose/cancelConfirm')
    closeConfirm = this.post<Closing>('/ticketCancelClose/closeConfirm')
    cancelApproval = this.post<WorkTicket>('/ticketCancelClose/cancelApproval')
    cancelReject = this.post<WorkTicket>('/ticketCancelClose/cancelReject')
    closeConfirmHeader = this.post<Closing>('/ticketCancelClose/closeConfirmHeader')
    closeBackHeader = this.post<Closing>('/ticketCancelClose/closeBackHeader')
    closeConfirmCheck = this.post<Closing>('/ticketCancelClose/closeConfirmCheck')

    queryTicketCheck = this.post<PartPage<Measure>, Rows<Measure>>('/ticketCheck/queryTicketCheck')
    queryTicketDict = this.post<PartPage<Measure>, Rows<Measure>>('/ticketDict/queryTicketDict')
    queryTicketCheckComplement = this.post<PartPage<Measure>, Rows<Measure>>(
      '/ticketCheckComplement/queryTicketCheckComplement',
    )
    queryExpendContent = this.post<PartPage, Rows<TypeValues>>('/ticketExpend/queryExpendContent')
    queryExpendTableContent = this.post<PartPage, Rows<TypeValues>>('/ticketExpendTable/list')
    queryTicketRiskOrder = this.post<PartPage, Rows<Risk>>('/ticketRiskOrder/queryTicketRiskOrder')
    queryTicketWorker = this.post<PartPage, Rows<Worker>>('/ticketWorker/list')
    queryExpendInfoList = this.post<PartPage, Rows<TypeField>>('/ticketExpendInfo/list')
    queryRiskDict = this.post<PartPage, Rows<Risk>>('/ticketRiskDict/queryRiskDict')
  },
)

import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { Accessory, Device } from './equipment'

type Id = number | string

/** A repair order as lists and forms share it. Forms send it back with everything it came with. */
export interface RepairOrder {
  id?: Id
  repairNumber: string
  projectName?: string
  /** A number as text. */
  status?: string
  statusName?: string
  /** Why it was sent back last. */
  rtnCause?: string
  repairPlanNumber?: string
  approvingTask?: { taskId?: string }

  /** "1" when pictures belong to it. */
  isUpload?: string
  degreeLevel?: string
  isStop?: string
  telNumber?: string
  proFrom?: string
  failureDate?: string
  requestFinishTime?: string
  deptName?: string
  createTime?: string
  branch?: string
  orderSource?: string
  createBy?: string
  createByName?: string
  problemInfo?: string
  rectificationRequest?: string
  monitorMethod?: string
  remark?: string

  /** Who repairs: "1" an own workshop, "2" and "3" contractors, "4" neither; empty at first. */
  organizationModel?: string
  /** "1" stands for a fixed price. */
  calculationModel?: string
  /** Several are joined by ",". */
  contractorName?: string
  contractorCode?: string
  /** "02" for the removal of a hazard. */
  projectNature?: string
  rectifyMethod?: string
  /** "1" and "2" draw on a budget. */
  fundChannel?: string
  orderType?: string
  issueType?: string
  estimatedRepairMoney?: number | string
  estimatedRepairDay?: number | string
  faultMode?: string
  faultLevel?: string

  budgetId?: Id
  budgetValue?: number | string
  budgetYear?: number | string
  budgetType?: string
  budgetDepartCode?: string
  budgetDepartName?: string

  reachInfo?: string
  finishInfo?: string
  acceptName?: string
  acceptDate?: string
  acceptResult?: string
  /** Empty until the work has been accepted. */
  settleValue?: number | string
}

export interface OrderQuery {
  queryType: 'apply' | 'apply_approval' | 'check_approval' | 'query'
  statusList: number[]
  writeType?: string | number
  deptCode?: string
  startTime?: string
  endTime?: string
  reachUser?: string
}

type Orders = Rows<RepairOrder>
type OrderPage = CurrentPage<OrderQuery>

/** Orders to move on; `rtnCause` where they are sent back with a reason. */
type OrderKey = Pick<RepairOrder, 'id' | 'rtnCause'>
export type OrderTask = Pick<RepairOrder, 'id' | 'repairNumber'> & { taskId?: string }

export interface OrderDecision {
  /** The state that the orders get. */
  type: string
  opinion: string
  invoice: OrderTask[]
}

/** An order with all that belongs to it: what is left out is gone. */
interface WholeOrder {
  invoice: RepairOrder
  details: Device[]
  assetsAccessoryDetail: Accessory[]
  repairPlan: Pick<RepairPlan, 'planCode'>
}

/** From 0, not rated, to 5. */
export interface Scores {
  attitudeScore: number
  qualityScore: number
  safetyScore: number
  efficiencyScore: number
}

type Acceptance = Pick<
  RepairOrder,
  'id' | 'acceptName' | 'acceptDate' | 'acceptResult' | 'settleValue'
> &
  Scores

export interface RepairPlan {
  planCode: string
  deptName?: string
  assetsNature?: string
  planType?: string
  planCategory?: string
  startDate?: string
  planRepairTime?: string
  applyUser?: string
  applyTime?: string
}

interface PlanQuery {
  changeFlag: '0'
  queryType: 'query'
  status: number[]
  planCode?: string
}

export interface Supplier {
  supplierNumber: string
  supplierDeptName: string
  supplierTypeName?: string
}

/** How far the work of an order has come, and what was done. */
export interface ProgressEntry {
  id: Id
  repairNumber: string
  /** Each degree of completion is reached once. */
  progressV: string | number
  createByName?: string
  createDeptName?: string
  creTime?: string
  conten: string
}

export interface Budget {
  id?: Id
  budgetTotal?: number | string
  nousedBudgetTotal?: number | string
  occupyBudgetTotal?: number | string
  usedBudgetTotal?: number | string
  budgetYear?: number | string
  budgetType?: string
  budgetItem?: string
  deptCode?: string
  deptName?: string
}

/** What the workshop or a contractor offers to do. */
export interface RepairScheme {
  repairNumber: string
  contractorCode?: string
  contractorName?: string
  projectName?: string
  reachUserName?: string
  schemeInfo?: string
  schemeStatusName?: string
}

type SchemeKey = Pick<RepairScheme, 'repairNumber' | 'contractorCode'>

/** What a scheme uses. */
export interface RepairMaterial {
  materialCode?: string
  materialName?: string
  unit?: string
  price?: number | string
  quantity?: number | string
  totalPrice?: number | string
  used?: string
  remark?: string
}

interface Totals {
  /** How many repairs, and their cost. */
  repairNumber?: number
  repairTotalMaoney?: number | string
}

type OrderNumber = Pick<RepairOrder, 'repairNumber'>

/** Repair orders. */
export default serviceDecorator(
  { namespace: 'repair', prefix: 'devicemgtapi', url: 'bc-device/repair' },
  class extends BaseService {
    listOrders = this.post<OrderPage, Orders>('/repairManage/repairOrder/listOrders')
    listRepairPlan = this.post<Pick<RepairOrder, 'repairPlanNumber'>, RepairPlan | undefined>(
      '/repairManage/repairOrder/listRepairPlan',
    )
    /** Answers the order's number. */
    saveInvoice = this.post<WholeOrder, string>('/repairManage/repairOrder/saveOrder')
    comitSure = this.post<OrderKey[]>('/repairManage/repairOrder/comitSure')
    sendOrder = this.post<OrderKey[]>('/repairManage/repairOrder/sendOrder')
    deleteInvoice = this.post<OrderKey[]>('/repairManage/repairOrder/deleteOrder')
    disableInvoice = this.post<OrderKey[]>('/repairManage/repairOrder/discardOrder')
    firstExamBack = this.post<OrderKey[]>('/repairManage/repairOrder/firstExamBack')
    comSure = this.post<OrderKey[]>('/repairManage/repairOrder/comSure')
    comitWait = this.post<OrderKey[]>('/repairManage/repairOrder/comitWait')
    comNotSure = this.post<OrderKey[]>('/repairManage/repairOrder/comNotSure')
    auditInvoice = this.post<OrderDecision>('/repairManage/repairOrder/auditOrder')
    savePlan = this.post<OrderKey & { planBasis: string; planInfo: string }>(
      '/repairManage/repairOrder/saveRepairContent',
    )
    sendPlan = this.post<OrderKey>('/repairManage/repairOrder/repairPlanRelease')
    finishJobs = this.post<OrderTask[]>('/repairManage/repairOrder/finishJobs')
    saveCheck = this.post<Acceptance>('/repairManage/repairOrder/saveCheck')
    sendCheck = this.post<OrderTask[]>('/repairManage/repairOrder/sendCheck')
    approvalCheck = this.post<OrderDecision>('/repairManage/repairOrder/approvalCheck')
    cancelOrder = this.post<OrderKey[]>('/repairManage/repairOrder/cancelOrder')

    listOrderByReachUser = this.post<OrderPage, Orders>('/appRepairOrder/listOrderByReachUser')
    submitEnterRepair = this.post<OrderNumber & { enterInfo?: string }>(
      '/appRepairOrder/submitEnterRepair',
    )
    submitFinishRepair = this.post<OrderNumber & Pick<RepairOrder, 'finishInfo'>>(
      '/appRepairOrder/submitFinishRepair',
    )

    listRepairDetail = this.post<CurrentPage<OrderNumber>, Rows<Device>>(
      '/repairDetail/listRepairDetail',
    )
    listRecord = this.post<CurrentPage<Pick<Device, 'equipmentCode'>>, Orders>(
      '/repairDetail/listRepairRecord',
    )
    getRepairMoney = this.get<{ deviceCode: string }, Totals>(
      '/repairDetail/listRepairNumberAndMoney',
    )
    listRepairAccessoryDetail = this.post<
      CurrentPage<OrderNumber & Pick<Device, 'equipmentCode'>>,
      Rows<Accessory>
    >('/repairDetail/listRepairAccessoryDetail')

    /** Some answer all rows at once. */
    listDevZjzForOrder = this.post<CurrentPage, Rows<Supplier> | Supplier[]>(
      '/supplier/devSupplierInfo/listDevZjzForOrder',
    )
    listSupplier = this.post<CurrentPage<{ supplierType?: string }>, Rows<Supplier>>(
      '/supplier/devSupplierInfo/listDevSupplierInfoForOrder',
    )

    listGress = this.post<CurrentPage<OrderNumber>, Rows<ProgressEntry>>('/implGress/listGress')
    saveGress =
      this.post<Partial<Pick<ProgressEntry, 'id' | 'progressV' | 'conten' | 'repairNumber'>>>(
        '/implGress/saveGress',
      )
    delGress = this.post<Id[]>('/implGress/delGress')

    listDevRepairPlan = this.post<CurrentPage<PlanQuery>, Rows<RepairPlan>>(
      '/devRepairPlan/listDevRepairPlan',
    )
    listBudgeBreakDown = this.post<CurrentPage<Budget>, Rows<Budget>>(
      '/devBudgetDeptAdjust/listDevBudgetSubdeptForOrder',
    )
    listScheme = this.post<{ data: SchemeKey }, Rows<RepairScheme>>(
      '/repairManage/repairScheme/listSchemes',
    )
    listMaterial = this.post<CurrentPage<SchemeKey>, Rows<RepairMaterial>>(
      '/repairManage/repairMaterialInfo/listMaterialInfos',
    )
    selectEvaluateResult = this.post<OrderNumber, Partial<Scores> | undefined>(
      '/supplier/devSupplierEvaluate/selectEvaluateResult',
    )
  },
)

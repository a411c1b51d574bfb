import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** A device whose maintenance or test falls due. The form adds the result to it. */
export interface Reminder {
  id?: number | string
  remindId?: number | string
  /** Further keys of the reminder: the first of a maintenance, the second of a test. */
  sid?: number | string
  cid?: number | string
  ledgerId?: number | string
  attachCode?: string

  equipmentCode: string
  equipmentName?: string
  devAssetsCode?: string
  assetsCode?: string
  assetsName?: string
  specification?: string
  selfNumber?: string
  machineTankNumber?: string
  tankCapacity?: string
  gunNumber?: number | string
  deptCode?: string
  deptName?: string
  remindDate?: string
  /** The standard behind the reminder. */
  checkCode?: string
  checkName?: string
  timelyMaintenance?: string
  timelyCheck?: string

  /** Date and time of the work on site. */
  localeTime?: string
  maintenanceDate?: string
  maintenancePosition?: string
  maintenanceAmount?: number | string
  maintenanceFactory?: string
  checkPosition?: string
  checkAmount?: number | string
  checkFactory?: string
  /** "1" when the unit did it by itself, "0" when a supplier did. */
  selfMaintenance?: string
  selfCheck?: string
  deviceUseStatus?: string
  deviceTechStatus?: string
  turnRepair?: string
  remark?: string
}

/** What is done at a maintenance or test, and how often. */
export interface WorkStandard {
  checkCode?: string
  checkName?: string
  deptName?: string
  assetsCode?: string
  assetsName?: string
  checkType?: string
  checkPeriod?: string
  checkFreq?: string
  beforeRemindDay?: number | string
  remark?: string

  serviceType?: string
  serviceClass?: string
  serviceContent?: string
  serviceEnding?: string
  scopeApplyCode?: string

  checkModeCode?: string
  checkTarget?: string
  standardFollow?: string
  checkMethod?: string
  scopeApplyName?: string
}

/** A reminder with its result; it names the device in its own way. */
export type WorkResult = Partial<Reminder> & {
  deviceCode: string
  deviceName?: string
  selfEncoding?: string
}

type ReminderPage = CurrentPage<{ deptCode?: string; devAssetsCode?: string }>
type StandardKey = Pick<WorkStandard, 'checkCode'>

/** Preventive maintenance and periodic tests. */
export default serviceDecorator(
  { namespace: 'prevent', prefix: 'devicemgtapi', url: 'bc-device/operate' },
  class extends BaseService {
    listServiceInvoice = this.post<ReminderPage, Rows<Reminder>>(
      '/maintain/devServiceRemind/listDevServiceReminds',
    )
    saveServiceInvoice = this.post<WorkResult>('/maintain/devServiceRecord/saveDevServiceRecord')
    getDevServiceStandard = this.post<StandardKey, WorkStandard[]>(
      '/maintain/serviceStandard/getDevServiceStandard',
    )
    listCheckInvoice = this.post<ReminderPage, Rows<Reminder>>(
      '/check/devViewCheckRemind/listCheckReminds',
    )
    saveCheckInvoice = this.post<WorkResult>('/check/devCheckRecord/saveDevCheckRecord')
    getDevCheckStandard = this.post<StandardKey, WorkStandard[]>(
      '/check/devCheckStandard/getDevCheckStandard',
    )
  },
)

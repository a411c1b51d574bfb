import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

export type Code = number | string

/** What a station asks to do with its fuel: move it, clean its tank, or use it itself. */
export interface FuelApplicationRecord {
  id: Code
  receiptNo: string
  applyType: Code
  receiptStatus: Code
  stationCode: string
  stationName: string
  /** Id of the user who applied. */
  createBy: Code
  createByName: string
  createTime: string
  updateTime?: string
  expectDate: string
  effectDate: string
  fuelNo: Code
  fuelName: string
  meteringUnit?: string
  /** The tank that it is about, or that is emptied. */
  tankNo?: Code
  /** The tank that is filled, here or at the receiving station. */
  fromTankNo?: Code
  fromStationCode?: string
  fromStationName?: string
  applyVolume?: Code
  applyReason: string
  /** 1: a tanker is needed. */
  truckFlag?: Code
  approvalId: string
  /** The user is asked to decide now. */
  approvalAuth?: boolean
  usedStatus?: Code
  usedVolume?: Code
}

/** A tank that is emptied ("1") or filled ("2"). */
interface TankLine {
  opTankFlag: string
  tankNo?: Code
  fuelCategoryCode?: Code
  fuelNo?: Code
  fuelName?: string
}

/** An application as it is written; a draft has its number and id. */
export interface FuelApplicationForm {
  id?: Code
  receiptNo?: string
  /** 1: it is to be decided now. */
  receiptStatus: 0 | 1
  stationCode: string
  stationName: string
  applyType: string
  applyVolume: string
  applyReason: string
  expectDate: string
  effectDate: string
  fuelCategoryCode?: Code
  fuelNo?: Code
  fuelName?: string
  tankNo?: Code
  fromTankNo?: Code
  truckFlag: Code
  deliverFuelFlag: 1
  receiptItemDto?: TankLine[]
  /** Takes back the back end's doubts. */
  forceMark?: string
}

interface FuelDecision {
  applyType: Code
  batchApprove: false
  receiptStatus: number
  approvalComments: string
  receiptItemList: { receiptNo: string; forceMark?: string }[]
  /** The station that gets the oil. */
  fromStationCode?: string
  fromStationName?: string
  fromTankNo?: Code
  approvedBy?: string
}

interface FuelApplicationQuery {
  applyTypeList: Code[]
  /** Of any status where it is empty. */
  receiptStatus: Code
  startTime: string
  endTime: string
  stationCode: string[]
}

/** What the back end asks before it takes something. */
export interface Doubts {
  notBlockCode?: string
  /** What the user is to confirm, if the message doesn't say it. */
  checkMsg?: string
  /** Goes with what is sent again; for an approval it is in the list. */
  forceMark?: string
  checkResList?: { forceMark: string }[]
}

interface ReceiptKey {
  receiptNo: string
}

/** Fuel inventory applications: transfers, tank cleaning, special use. */
export default serviceDecorator(
  { namespace: 'FuelApplication', prefix: 'generalmgtapi', url: 'bc-stationop/fuelApplication' },
  class extends BaseService {
    listAvailableFuelAppReceipt = this.post('/listAvailableFuelAppReceipt')
    page = this.post<CurrentPage<FuelApplicationQuery>, Rows<FuelApplicationRecord>>('/page')
    /** How much of what was approved is used. */
    detail = this.post<
      ReceiptKey,
      Pick<FuelApplicationRecord, 'usedStatus' | 'usedVolume'> | undefined
    >('/getSelfFuelDetail')
    getFuelAppReceipt = this.get<ReceiptKey, FuelApplicationRecord | undefined>(
      '/getFuelAppReceipt',
    )
    cancel = this.post<ReceiptKey>('/cancel')
    submit = this.post<FuelApplicationForm, Doubts | undefined>('/submit')
    save = this.post<FuelApplicationForm>('/save')
    approval = this.post<FuelDecision, Doubts | undefined>('/approval')
    update = this.post<FuelApplicationForm>('/update')
  },
)

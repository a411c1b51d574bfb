import { formatAmount } from '@/config/utils/format'

type Code = number | string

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
  fuelNo: string
  fuelName: string
  meteringUnit?: string
  /** The tank that it is about, or that is emptied. */
  tankNo?: string
  /** The tank that is filled, here or at the receiving station. */
  fromTankNo?: string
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
  usedVolume?: Code | null
}

export const receiptStatus = {
  draft: 0,
  waiting: 2,
  approved: 3,
  rejected: 4,
  void: 8,
  expired: 9,
} as const

const colours: Record<Code, string> = { 0: 'primary', 2: 'warning', 3: 'success' }
export const statusColor = (status: Code) => colours[status] ?? 'error'

export const transferOut = 1
export const betweenTanks = 3

interface Family {
  /** What people apply for. */
  code: number
  /** What their applications carry: the same, or one of its uses. */
  types: number[]
  create: string
  detail: string
}

export const families: Family[] = [
  { code: transferOut, types: [transferOut], create: 'TransferOrder', detail: 'TransferOutbound' },
  { code: betweenTanks, types: [betweenTanks], create: 'Transfer', detail: 'details' },
  { code: 5, types: [51, 52, 53], create: 'add', detail: 'application' },
  { code: 21, types: [21], create: 'DailyTankcleaning', detail: 'DailyTank' },
  { code: 22, types: [22], create: 'EngineeringTankCleaning', detail: 'engineering' },
  { code: 6, types: [61, 62, 63], create: 'QiUsing', detail: 'consumption' },
  { code: 7, types: [71, 72], create: 'carbamide', detail: 'ureadetails' },
]

export const familyOf = (type: Code) => families.find(({ types }) => types.includes(Number(type)))

export const pageOf = (page: string) => `/pages/fuelrun/fuelApplication/${page}`

/** How much is applied for; the unit alone where that is open. */
export const quantityOf = ({ applyVolume, meteringUnit = '' }: FuelApplicationRecord) =>
  `${Number(applyVolume) ? formatAmount(applyVolume, 3) : ''}${meteringUnit}`

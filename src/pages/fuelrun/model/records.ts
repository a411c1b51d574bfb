import type { Code, FuelApplicationRecord } from '@/service/generalmgtapi/fuelApplication'
import { formatAmount } from '@/utils/format'
import type { forms } from './forms'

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
  create: keyof typeof forms
  detail: string
  /** What a card of the list says first: how much, or which tanks. */
  shows?: 'tanks'
  goods?: '商品'
}

export const families: Family[] = [
  { code: transferOut, types: [transferOut], create: 'TransferOrder', detail: 'TransferOutbound' },
  {
    code: betweenTanks,
    types: [betweenTanks],
    create: 'Transfer',
    detail: 'details',
    shows: 'tanks',
  },
  { code: 5, types: [51, 52, 53], create: 'add', detail: 'application' },
  { code: 21, types: [21], create: 'DailyTankcleaning', detail: 'DailyTank', shows: 'tanks' },
  {
    code: 22,
    types: [22],
    create: 'EngineeringTankCleaning',
    detail: 'engineering',
    shows: 'tanks',
  },
  { code: 6, types: [61, 62, 63], create: 'QiUsing', detail: 'consumption', goods: '商品' },
  { code: 7, types: [71, 72], create: 'carbamide', detail: 'ureadetails', goods: '商品' },
]

export const familyOf = (type: Code) => families.find(({ types }) => types.includes(Number(type)))

export const pageOf = (page: string) => `/pages/fuelrun/fuelApplication/${page}`

/** How much is applied for; the unit alone where that is open. */
export const quantityOf = ({ applyVolume, meteringUnit = '' }: FuelApplicationRecord) =>
  `${Number(applyVolume) ? formatAmount(applyVolume, 3) : ''}${meteringUnit}`

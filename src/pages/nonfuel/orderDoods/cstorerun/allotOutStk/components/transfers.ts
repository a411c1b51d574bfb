import type { Endpoint } from '@/config/service'
import type { BillRecord } from '@/pages/nonfuel/orderDoods/components/bill'
import { defineBillLines } from '@/pages/nonfuel/orderDoods/components/bill-lines'
import type { CardField } from '@/pages/nonfuel/orderDoods/components/card-lines'
import { numberUtil } from '@/pages/nonfuel/orderDoods/components/number-util'
import { service } from '@/service'

/** Goods on their way from one store to another; the back end's other fields travel along. */
export interface TransferBill extends BillRecord {
  billNo: string
  shardingCode: string
  version: string
  billStatus: string
}

export interface TransferLine extends BillRecord {
  /** What the store has applied for. */
  allotNum: number | string | null
  /** What really left or arrived. */
  relAllotNum: number | string | null
  /** How many decimals a quantity may have. */
  unitAry: number | string | null
  unitName: string | null
  picture?: string | null
  mainPicture: string | null
  remark: string
  /** The user has entered the quantity. */
  fillin?: boolean
}

export const transferState = { waiting: '01', sent: '02', void: '03', completed: '04' } as const

/** How the back end is told which bill to move on. */
export const transferKeys = ({ billNo, shardingCode, version }: TransferBill) => ({
  stkAllotList: [{ billNo, shardingCode, version }],
})

/** One side of a transfer. Both sides have the same pages. */
export interface TransferSide {
  /** The table of the bill; that of its lines ends in "Plu". */
  table: string
  loadLines: Endpoint
  save: Endpoint
  lines: ReturnType<typeof defineBillLines<TransferLine>>
  captions: readonly [own: string, counterpart: string]
  applied: CardField
  keyboard: 'digit' | 'text'
  negative: string
}

const pages = '/pages/nonfuel/orderDoods/cstorerun'
const outNumber = '调拨出库单号 : '
const inNumber = '调拨入库单号 : '
const { allotInStk } = service

export const sending: TransferSide = {
  table: 'allotOutStk',
  loadLines: allotInStk.getAllotOutStkPluList,
  save: allotInStk.allOutsave,
  lines: defineBillLines('sentLines', { page: `${pages}/allotOutStk/returnListAllotOutStk` }),
  captions: [outNumber, inNumber],
  applied: ['调拨申请数量 : ', 'allotNum'],
  keyboard: 'text',
  negative: '行，实际调拨数量不能小于0',
}

export const receiving: TransferSide = {
  table: 'allotInStk',
  loadLines: allotInStk.getAllotInStkPluList,
  save: allotInStk.save,
  lines: defineBillLines('receivedLines', { page: `${pages}/allotInStk/returnListAllotlnStk` }),
  captions: [inNumber, outNumber],
  applied: [
    '调拨申请数量 : ',
    'allotNum',
    (count) => (count || count === 0 ? numberUtil.totalFixed(count) : ''),
  ],
  keyboard: 'digit',
  negative: '行,实际调拨数量不能小于0',
}

/** Why the lines can't be kept, if so. */
export function lackOf(lines: TransferLine[], { negative }: TransferSide): string | undefined {
  const place = lines.findIndex(({ relAllotNum }) => Number(relAllotNum) < 0)
  if (place >= 0) return `第${place + 1}${negative}`
  if (!lines.some(({ relAllotNum }) => Number(relAllotNum))) return '实际调拨数量不能都为0'
}

import { defineHandover } from '@/context'
import { keysOf } from '@/pages/nonfuel/orderDoods/model/bill'
import { defineBillLines } from '@/pages/nonfuel/orderDoods/model/bill-lines'
import type { BillList } from '@/pages/nonfuel/orderDoods/model/bill-list'
import type { CardField } from '@/pages/nonfuel/orderDoods/model/card-lines'
import { totalFixed } from '@/pages/nonfuel/orderDoods/model/number-util'
import type { ConditionPage, Rows } from '@/request'
import { service } from '@/service'
import type { TransferBill, TransferLine } from '@/service/nonfuel/orderDoods/cstorerun/allotInStk'

/** From the lists of transfers to the page of one. */
export const storedTransfer = defineHandover<TransferBill>('row')

export const transferState = { waiting: '01', sent: '02', void: '03', completed: '04' } as const

/** How the back end is told which bill to move on. */
export const transferKeys = (bill: TransferBill) => ({ stkAllotList: [keysOf(bill)] })

/** One side of a transfer. Both sides have the same pages. */
export interface TransferSide {
  /** Where its bills are found. */
  list: Pick<BillList<TransferBill>, 'page' | 'filters'>
  loadLines: (query: ConditionPage) => Promise<{ data?: Rows<TransferLine> }>
  save: (bill: TransferBill, lines: TransferLine[]) => Promise<unknown>
  lines: ReturnType<typeof defineBillLines<TransferLine>>
  /** The state in which this side may enter quantities. */
  editable: string
  captions: readonly [own: string, counterpart: string]
  applied: CardField
  keyboard: 'digit' | 'signed'
  negative: string
}

const pages = '/pages/nonfuel/orderDoods/cstorerun'
const outNumber = '调拨出库单号 : '
const inNumber = '调拨入库单号 : '
const { allotInStk } = service

export const sending: TransferSide = {
  list: {
    page: allotInStk.pageAllotOutStkList,
    filters: (billNo, billStatus) => ({
      '=pluId': '',
      '%billNo': billNo,
      '=allotType': '0',
      '=outOrgId': '',
      '=billStatus': billStatus,
      '=inOrgId': '',
      '%inOrgCode': '',
      '%outShopCode': '',
      '=createById': '',
      '%allotBillNo': '',
      '%allotReason': '',
      '=createBy': '',
      '%pluCode': '',
      '%pluName': '',
    }),
  },
  loadLines: allotInStk.getAllotOutStkPluList,
  save: (bill, lines) => allotInStk.allOutsave({ allotOutStk: [bill], allotOutStkPlu: lines }),
  lines: defineBillLines('sentLines', { page: `${pages}/allotOutStk/returnListAllotOutStk` }),
  editable: transferState.waiting,
  captions: [outNumber, inNumber],
  applied: ['调拨申请数量 : ', 'allotNum'],
  keyboard: 'signed',
  negative: '行，实际调拨数量不能小于0',
}

export const receiving: TransferSide = {
  list: {
    page: allotInStk.pageAllotInStkList,
    filters: (billNo, billStatus) => ({
      '=pluId': '',
      '%billNo': billNo,
      '%stkAllotBillNo': '',
      '=outOrgId': '',
      '=billStatus': billStatus,
      '%outOrgCode': '',
      '=inOrgId': '',
      '%inOrgCode': '',
      '=allotReason': '',
      '%allotBillNo': '',
      ']createTime': '',
      '[createTime': '',
      '=createBy': '',
      '%pluCode': '',
    }),
  },
  loadLines: allotInStk.getAllotInStkPluList,
  save: (bill, lines) => allotInStk.save({ allotInStk: [bill], allotInStkPlu: lines }),
  lines: defineBillLines('receivedLines', { page: `${pages}/allotInStk/returnListAllotlnStk` }),
  editable: transferState.sent,
  captions: [inNumber, outNumber],
  applied: [
    '调拨申请数量 : ',
    'allotNum',
    (count) => (count || count === 0 ? totalFixed(count) : ''),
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

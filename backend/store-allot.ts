import { daysAgo, fail, ok, under, type Call, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { outletOf, storeBills } from './store-bills'

/** Place of the goods, and how many of them are wanted. */
type Wanted = [place: number, allotNum: number]

const drinks: Wanted[] = [
  [0, 24],
  [4, 15],
  [8, 12],
  [11, 6],
  [12, 10],
]
const fruits: Wanted[] = [
  [29, 4.5],
  [30, 6],
]

/** Places of the two stations, reason, goods and state; the oldest first. */
const samples = [
  [0, 2, '3', fruits, '04'],
  [1, 0, '1', drinks, '04'],
  [0, 1, '2', fruits, '03'],
  [0, 1, '4', drinks, '02'],
  [2, 0, '1', fruits, '02'],
  [1, 0, '4', drinks, '02'],
  [0, 3, '2', fruits, '01'],
  [0, 1, '1', drinks, '01'],
] as const

/** Goods that leave one convenience store for another, and their arrival there. */
export function storeAllot({ store, people }: Chain): Handlers {
  const id = 'stkAllot'
  const sent = storeBills(store, {
    ...{ kind: 'DC', table: 'allotOutStk', id, org: 'outOrgCode' },
    unfinished: { billBizType: '31302', states: '01', at: 'out' },
  })
  const received = storeBills(store, {
    ...{ kind: 'DR', table: 'allotInStk', id, org: 'inOrgCode' },
    unfinished: { billBizType: '31303', states: '02', at: 'in' },
  })

  /** Makes the bill of the store that sends the goods of an approved application. */
  function order({ billNo, lines, ...application }: Json, days = 0) {
    const start = { billStatus: '01', allotType: '0', stkAllotBillNo: '', outUserName: '' }
    return sent.add(
      { ...application, ...start, allotBillNo: billNo, createTime: daysAgo(days) },
      lines.map((line: Json) => ({ ...line, relAllotNum: '0', remark: '' })),
      days,
    )
  }

  function demand(bill: Json, billStatus: string) {
    if (bill.billStatus !== billStatus) throw fail('B_B05_005001', '单据状态不允许此操作')
  }

  /** Puts the goods of a bill into a warehouse, or takes them out of it. */
  function moveGoods({ lines }: Json, whId: string, direction: 1 | -1) {
    if (!lines.some(({ relAllotNum }: Json) => Number(relAllotNum)))
      throw fail('B_B05_005002', '请先录入实际调拨数量')
    store.stock.move(
      whId,
      lines.map(({ pluId, relAllotNum }: Json) => ({
        pluId,
        count: direction * Number(relAllotNum),
      })),
    )
  }

  function stockOut(bill: Json, outUserName: string) {
    demand(bill, '01')
    moveGoods(bill, bill.outWhId, -1)
    const { billNo, lines, ...header } = bill
    const arrival = received.add(
      { ...header, billStatus: '02', stkAllotBillNo: billNo, outUserName, inUserName: '' },
      lines.map((line: Json) => ({ ...line, relAllotNum: '0', picture: line.mainPicture })),
    )
    sent.change(bill, { billStatus: '02', stkAllotBillNo: arrival.billNo, outUserName })
  }

  function withdraw(bill: Json) {
    demand(bill, '02')
    moveGoods(bill, bill.outWhId, 1)
    received.remove({ billNo: bill.stkAllotBillNo })
    sent.change(bill, { billStatus: '01', stkAllotBillNo: '', outUserName: '' })
  }

  function cancel(bill: Json) {
    demand(bill, '01')
    sent.change(bill, { billStatus: '03' })
  }

  function stockIn(bill: Json, inUserName: string) {
    demand(bill, '02')
    moveGoods(bill, bill.inWhId, 1)
    received.change(bill, { billStatus: '04', inUserName })
    sent.change(sent.find({ billNo: bill.stkAllotBillNo }), { billStatus: '04' })
  }

  const shops = store.warehouses.filter(({ whType }) => whType === '1')
  samples.forEach(([from, to, allotReason, goods, state], index) => {
    const days = samples.length - index - 1
    const lines = goods.map(([place, count], serial) => {
      const { pictureInfo, packName, ...plu } = store.goods[place]!
      const allotNum = count.toFixed(plu.unitAry)
      return {
        ...plu,
        serialNo: serial + 1,
        unitName: packName,
        mainPicture: pictureInfo,
        allotNum,
      }
    })
    const application = { billNo: store.billNo('DB', days), allotReason, lines }
    const outlets = { ...outletOf('out', shops[from]!), ...outletOf('in', shops[to]!) }
    const bill = order({ ...outlets, ...application }, days)
    if (state === '03') cancel(bill)
    if (state === '02' || state === '04') {
      // No more than there is.
      for (const line of bill.lines)
        line.relAllotNum = Math.min(line.allotNum, store.stock.of(bill.outWhId, line.pluId))
      stockOut(bill, people.clerk.realname)
    }
    if (state === '04') {
      const arrival = received.find({ billNo: bill.stkAllotBillNo })
      for (const [place, line] of arrival.lines.entries())
        line.relAllotNum = bill.lines[place].relAllotNum
      stockIn(arrival, people.clerk.realname)
    }
  })

  /** Does something with each bill that a request names. */
  const each =
    (bills: typeof sent, act: (bill: Json, user: string) => void) =>
    ({ body, user }: Call) => {
      for (const keys of body.stkAllotList) act(bills.find(keys), user.realname)
      return ok()
    }

  return {
    ...under('/cstorerunapi/bc-dinventory/allotOutStk', {
      'POST /pageAllotOutStkList': (call) => {
        for (const application of store.approvedTransfers.splice(0)) order(application)
        return sent.page(call)
      },
      'POST /getAllotOutStkPluList': sent.linesOf,
      'POST /save': sent.save,
      'POST /stockOut': each(sent, stockOut),
      'POST /withdraw': each(sent, withdraw),
      'POST /cancel': each(sent, cancel),
    }),
    ...under('/cstorerunapi/bc-dinventory/allotInStk', {
      'POST /pageAllotInStkList': received.page,
      'POST /getAllotInStkPluList': received.linesOf,
      'POST /save': received.save,
      'POST /stockIn': each(received, stockIn),
    }),
  }
}

/*
 * Keeps two linked sets of bills for each transfer: `sent` for the store that gives the goods,
 * `received` for the one that gets them. A sent bill starts as waiting and can be voided;
 * `stockOut` takes its goods from stock and creates the arrival bill, `withdraw` undoes that, and
 * `stockIn` completes both bills. The two find each other through `stkAllotBillNo`, each holding
 * the number of the other.
 */
import type { TransferKeys } from '../src/service/nonfuel/orderDoods/cstorerun/allotInStk'
import { daysAgo, fail, ok, under, type Call, type Json } from './answers'
import type { Chain } from './data/chain'
import { storeBills } from './store-bills'

const state = { waiting: '01', sent: '02', void: '03', completed: '04' } as const

/** How far the goods of an application are. */
export type TransferState = (typeof state)[keyof typeof state]

/** Goods that leave one convenience store for another, and their arrival there. */
export function createTransfers({ store, people }: Chain) {
  // Shared by both kinds, so headers carry `stkAllotId` and lines `stkAllotPluId` on either side.
  const id = 'stkAllot'
  const isIn =
    (billStatus: string) =>
    (bill: Json): boolean =>
      bill.billStatus === billStatus
  const sent = storeBills(store, {
    ...{ kind: 'DC', table: 'allotOutStk', id, org: 'outOrgCode' },
    isOpen: isIn(state.waiting),
    unfinished: { billBizType: '31302', states: state.waiting, at: 'out' },
  })
  // Arrival bills are created in the state `sent`, so that is when the receiving store may still
  // edit them.
  const received = storeBills(store, {
    ...{ kind: 'DR', table: 'allotInStk', id, org: 'inOrgCode' },
    isOpen: isIn(state.sent),
    unfinished: { billBizType: '31303', states: state.sent, at: 'in' },
  })

  /** Makes the bill of the store that sends the goods of an approved application. */
  function order({ billNo, lines, ...application }: Json, days = 0) {
    // Spread after the application, so these values win over fields of the same name. The
    // application's own number survives as `allotBillNo`, because `add` gives the bill a new
    // `billNo`.
    const start = { billStatus: state.waiting, allotType: '0', stkAllotBillNo: '', outUserName: '' }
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
    // One line with a quantity is enough; lines at '0' then move nothing. With direction -1, a
    // line of '3' changes the stock by -3.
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
    // State and quantities are checked before the arrival bill is added, so a bill refused for
    // either leaves no arrival behind.
    demand(bill, state.waiting)
    moveGoods(bill, bill.outWhId, -1)
    const { billNo, lines, ...header } = bill
    const arrival = received.add(
      { ...header, billStatus: state.sent, stkAllotBillNo: billNo, outUserName, inUserName: '' },
      // The receiving store hasn't filled anything in yet.
      lines.map(({ fillin: _, ...line }: Json) => ({
        ...line,
        relAllotNum: '0',
        picture: line.mainPicture,
      })),
    )
    // Comes last because it needs the number that `add` gave the arrival.
    sent.change(bill, { billStatus: state.sent, stkAllotBillNo: arrival.billNo, outUserName })
  }

  function withdraw(bill: Json) {
    demand(bill, state.sent)
    // A sent bill can't be saved any more, so its quantities are still those that `stockOut` took
    // away.
    moveGoods(bill, bill.outWhId, 1)
    received.remove({ billNo: bill.stkAllotBillNo })
    sent.change(bill, { billStatus: state.waiting, stkAllotBillNo: '', outUserName: '' })
  }

  function cancel(bill: Json) {
    // A waiting bill has no goods on the way, so there is no stock to put back.
    demand(bill, state.waiting)
    sent.change(bill, { billStatus: state.void })
  }

  function stockIn(bill: Json, inUserName: string) {
    demand(bill, state.sent)
    const origin = sent.find({ billNo: bill.stkAllotBillNo })
    // Compared line by line through `pluId`: with 10 sent, 8 may arrive and 8 enter the stock, but
    // 12 is refused before anything moves.
    const excess = bill.lines.find((line: Json) => {
      const { relAllotNum } = origin.lines.find(({ pluId }: Json) => pluId === line.pluId)
      return Number(line.relAllotNum) > Number(relAllotNum)
    })
    if (excess) throw fail('B_B05_005003', `商品${excess.pluCode}入库数量不能大于出库数量`)
    moveGoods(bill, bill.inWhId, 1)
    received.change(bill, { billStatus: state.completed, inUserName })
    sent.change(origin, { billStatus: state.completed })
  }

  /** Does something with each bill that a request names. */
  const each =
    (bills: typeof sent, act: (bill: Json, user: string) => void) =>
    ({ body, user }: Call) => {
      // Bills are handled one after another, so an error at the third leaves the first two done.
      // `find` also compares the version if the keys carry one.
      for (const keys of (body as TransferKeys).stkAllotList) act(bills.find(keys), user.realname)
      return ok()
    }

  return {
    order,

    /** The same some days ago, with what has become of the goods since. */
    orderBefore(application: Json, days: number, reached: TransferState) {
      const { realname } = people.clerk
      const bill = order(application, days)
      if (reached === state.void) cancel(bill)
      if (reached !== state.sent && reached !== state.completed) return
      // No more than there is.
      for (const line of bill.lines)
        line.relAllotNum = Math.min(line.allotNum, store.stock.of(bill.outWhId, line.pluId))
      // The quantities must be filled in by now, as `stockOut` throws when all of them are zero.
      stockOut(bill, realname)
      if (reached !== state.completed) return
      // `stockOut` has written the arrival's number into this same `bill` object.
      const arrival = received.find({ billNo: bill.stkAllotBillNo })
      // Arrival lines were mapped from the bill's lines, so equal places mean equal goods.
      for (const [place, line] of arrival.lines.entries())
        line.relAllotNum = bill.lines[place].relAllotNum
      stockIn(arrival, realname)
    },

    handlers: {
      ...under('/cstorerunapi/bc-dinventory/allotOutStk', {
        'POST /pageAllotOutStkList': sent.page,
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
    },
  }
}

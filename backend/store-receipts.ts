/*
 * Answers requests about deliveries to convenience stores from data in memory. Some delivery notes
 * are made up when the handlers are built, and others come from approved orders whenever the list
 * of notes is requested. A receipt is first saved, which leaves stock and note alone, and then
 * posted by its number, which checks it against its note, moves the stock and adds what came to
 * the note. Notes and posted receipts sit in the shared store, saved receipts in a list of these
 * handlers, so posting needs a save before it.
 */
import type {
  ReceiptHeader,
  ReceiptLine,
} from '../src/service/nonfuel/orderDoods/cstorerun/stoRecOrg'
import {
  daysAgo,
  fail,
  meets,
  ok,
  paged,
  under,
  type Call,
  type Handlers,
  type Json,
} from './answers'
import type { Chain } from './data/chain'
import type { StoreWorld } from './data/store'

/**
 * Amounts may be numbers or text such as '13.56', and a missing or null field counts as 0. The
 * result is a plain number, so callers round money themselves.
 */
export const sum = (rows: Json[], field: string) =>
  rows.reduce((total, row) => total + Number(row[field] ?? 0), 0)

/** What so much costs, with tax and without. */
export function totalsOf(count: unknown, price: unknown) {
  // Prices include 13% tax, so the total without it is a division: 3 at 4.52 give 13.56 with tax
  // and 12.00 without. Both come from the unrounded product and are returned as text.
  const inTotal = Number(count) * Number(price)
  return { inTotal: inTotal.toFixed(2), exTotal: (inTotal / 1.13).toFixed(2) }
}

/** Goods by their place in the list, cases, loose units, and units that have come already. */
type Delivery = [goods: number, packCount: number, sglCount: number, finCount?: number]

/**
 * The last entry means one case and three loose units of the goods at place 10.
 */
const drinks: Delivery[] = [
  [0, 2, 0],
  [4, 1, 0],
  [10, 1, 3],
]

type SavedReceipt = ReceiptHeader &
  StoreWorld['receipts'][number] & { lines: (ReceiptLine & { pluId: string })[] }

/** Goods on their way to the convenience stores, and what arrives of them. */
export function storeReceipts({ store }: Chain): Handlers {
  // Works out one line of a note. The place has to exist in store.goods, since a missing entry
  // can't be taken apart.
  function noteLine([place, packCount, sglCount, finCount = 0]: Delivery, index: number) {
    const { caseRate, inInvPrice, purTaxesCode, ...goods } = store.goods[place]!
    // Everything is counted in units: one case of 24 and 3 loose ones make 27.
    const recCount = packCount * Number(caseRate) + sglCount
    const plan = totalsOf(recCount, inInvPrice)
    const finished = totalsOf(finCount, inInvPrice)
    return {
      ...goods,
      serialNo: String(index + 1),
      packRate: caseRate,
      unitName: goods.packName,
      packCount,
      sglCount,
      recCount,
      planCount: recCount,
      finCount,
      planInTotal: plan.inTotal,
      planExTotal: plan.exTotal,
      finInTotal: finished.inTotal,
      finExTotal: finished.exTotal,
      inPrice: inInvPrice,
      taxesCode: purTaxesCode,
    }
  }

  // Builds a whole note but doesn't store it; callers decide whether it goes to the front or the
  // end of the list. Without a warehouse the first one is taken.
  function announce(
    dealStatus: string,
    recType: string,
    days: number,
    deliveries: Delivery[],
    { whId, whCode, whName, orgId, orgCode, orgName } = store.warehouses[0]!,
    ordBillNo = store.billNo('DH', days + 2),
  ) {
    const billNo = store.billNo('TZ', days)
    const dt = deliveries.map((delivery, index) => ({
      ...noteLine(delivery, index),
      billNo,
      ordBillNo,
    }))
    // With dealStatus '3' the header counts everything as received, whatever the lines say, so
    // '/stoRecNote' answers null for such a note.
    return {
      billNo,
      ordBillNo,
      recType,
      dealStatus,
      billStatus: '3456'.includes(dealStatus) ? '1' : '0',
      version: '1',
      shardingCode: 'S-51',
      createTime: daysAgo(days, '09:20:00'),
      planRecDate: daysAgo(days - 1).slice(0, 10),
      whId,
      whCode,
      whName,
      whOrgId: orgId,
      whOrgCode: orgCode,
      whOrgName: orgName,
      toWhOrgName: recType === '1' ? '四川分公司' : '蜀味食品有限公司',
      toWhName: recType === '1' ? '成都非油中央仓' : '蜀味食品发货仓',
      planCount: sum(dt, 'planCount'),
      finCount: dealStatus === '3' ? sum(dt, 'planCount') : sum(dt, 'finCount'),
      planInTotal: sum(dt, 'planInTotal').toFixed(2),
      planExTotal: sum(dt, 'planExTotal').toFixed(2),
      dt,
    }
  }

  store.receiptNotes.push(
    announce('1', '2', 0, [
      [12, 2, 0],
      [22, 1, 0],
      [29, 0, 12.5],
      [23, 1, 4],
    ]),
    announce('1', '1', 0, drinks),
    announce('1', '2', 1, [
      [16, 2, 0, 12],
      [17, 1, 0, 24],
    ]),
    announce('0', '1', 0, drinks),
    ...['2', '3', '3', '5', '3', '6', '3', '4', '3'].map((status, index) =>
      announce(status, '1', index + 2, drinks),
    ),
  )

  /** What was ordered arrives once the order has been approved. */
  function announceOrders() {
    // Emptying the list while reading it lets each order become a note just once.
    for (const { billNo, orgId, lines } of store.approvedOrders.splice(0)) {
      const deliveries = lines.map(({ pluId, orderNum }): Delivery => {
        const place = store.goods.findIndex((item) => item.pluId === pluId)
        const caseRate = Number(store.goods[place]!.caseRate)
        // Splits units into full cases and a rest: 30 units at 24 a case are 1 case and 6 loose.
        // Rounding to four places removes floating-point remains, as in 12.3 - 12.
        const cases = Math.floor(Number(orderNum) / caseRate)
        return [place, cases, Number((Number(orderNum) - cases * caseRate).toFixed(4))]
      })
      // If no warehouse matches, undefined makes announce fall back to the first one.
      const warehouse = store.warehouses.find((row) => row.orgId === orgId)
      store.receiptNotes.unshift(announce('1', '1', 0, deliveries, warehouse, billNo))
    }
  }

  // Receipts stay here after posting, so it is the search in store.receipts that stops a second
  // posting.
  const saved: SavedReceipt[] = []

  function find<Bill extends { billNo: string }>(rows: readonly Bill[], billNo: string): Bill {
    const bill = rows.find((row) => row.billNo === billNo)
    if (!bill) throw fail('B_B05_001001', '单据不存在')
    return bill
  }

  /** Puts the goods into the store. The note ends with its last ones. */
  function post({ lines, ...receipt }: SavedReceipt) {
    const note = find(store.receiptNotes, receipt.noteBillNo)
    if (store.receipts.some(({ billNo }) => billNo === receipt.billNo))
      throw fail('B_B05_001005', '收货单已记账')
    // Compares per line what came before plus what comes now with the plan: of 24 planned and 12
    // received, 12 more pass and 13 are refused. This has to happen before the stock moves.
    const excess = note.dt.find(({ serialNo, finCount, planCount }) => {
      const line = lines.find(({ noteSerialNo }) => noteSerialNo === serialNo)
      return line && Number(finCount) + Number(line.recCount) > Number(planCount)
    })
    if (excess) throw fail('B_B05_001006', `商品${excess.pluCode}收货数量大于计划数量`)
    store.stock.move(
      receipt.whId,
      lines.map(({ pluId, recCount }) => ({ pluId, count: Number(recCount) })),
    )
    // The totals were text with two decimals; from here on they are numbers.
    for (const { noteSerialNo, recCount, recInTotal, recExTotal, makDate } of lines) {
      const noted = note.dt.find(({ serialNo }) => serialNo === noteSerialNo)!
      noted.finCount = Number(noted.finCount) + Number(recCount)
      noted.makDate = makDate
      noted.finInTotal = Number(noted.finInTotal) + Number(recInTotal)
      noted.finExTotal = Number(noted.finExTotal) + Number(recExTotal)
    }
    note.finCount = sum(note.dt, 'finCount')
    // A note that is still short keeps its status, so further receipts can follow.
    if (note.finCount >= note.planCount) Object.assign(note, { dealStatus: '3', billStatus: '1' })
    store.receipts.unshift(receipt)
  }

  return {
    ...under('/procuremgtapi/bc-procure', {
      'POST /stoRecNote/pageStoRecNoteList': ({ body, org }: Call) => {
        // Has to run before the filter, so that newly approved orders show up in this very answer.
        announceOrders()
        const own = store.receiptNotes.filter(
          (row) => row.whOrgCode === org.code && meets(row, body.condition),
        )
        const headers = own.map(({ dt: _, ...header }) => header)
        return ok(paged(headers, body))
      },
      'POST /stoRecNote/getPluList': ({ body }) =>
        ok({ rows: find(store.receiptNotes, body.condition[0].value).dt }),
      'POST /stoRecNote/cancel': ({ body }) => {
        for (const { billNo } of body.billNos)
          Object.assign(find(store.receiptNotes, billNo), { dealStatus: '5', billStatus: '1' })
        return ok()
      },
      'POST /common/calTotal': ({ body }) => ok(totalsOf(body.totalNum, body.inPrice)),
    }),
    ...under('/cstorerunapi/bc-procure/stoRec', {
      'POST /stoRecNote': ({ body }) => {
        // A note with nothing left to receive gives null instead of its goods.
        const { dt, ...main } = find(store.receiptNotes, body.noteBillNo)
        return ok(main.finCount < main.planCount ? { main, dt } : null)
      },
      'POST /save': ({ body }) => {
        // The new number and version come after the spread, so they win over whatever the app
        // sent.
        const [header] = body.stoRec
        const receipt = { ...header, billNo: store.billNo('SH'), version: '1' }
        saved.push({ ...receipt, lines: body.stoRecDt })
        return ok(receipt)
      },
      'POST /account': ({ body }) => {
        const [{ billNo }] = body.params
        post(find(saved, billNo))
        return ok()
      },
    }),
  }
}

/*
 * Answers requests about goods that convenience stores send back, and leads each return through
 * its states. A return starts as a draft, is submitted, then passed or rejected, and a passed one
 * is converted, which takes the goods out of stock. Saving and moving on both look a return up by
 * number and version, check that its state allows the step, and raise the version with the change.
 * The returns live in a list inside the handlers, newest first, which starts with samples; the
 * shared store can ask it for unfinished returns of a warehouse.
 */
import type { ReturnBill } from '../src/service/nonfuel/orderDoods/cstoreop/orderRtnPlat'
import type { AuditedLine } from '../src/service/nonfuel/orderDoods/cstoreop/orderRtnPlatAudit'
import { daysAgo, fail, meets, ok, paged, under, type Call, type Handlers } from './answers'
import type { Chain } from './data/chain'
import { returnTermsOf } from './data/order-terms'
import { sum } from './store-receipts'

type Line = AuditedLine & { supOrgId?: string }

/** A return as it is kept, with its goods. */
interface StoredReturn extends ReturnBill {
  orderRtnId: string
  applyDate: string
  approvedByName?: string
  approvalComments?: string
  lines: Line[]
}

/**
 * What a request must say about a return: which one, and the version that was read.
 */
type Keys = Pick<ReturnBill, 'orderRtnNo' | 'version'>

/**
 * Each code is a single character, so codes can be joined into a set: draft + rejected is '03',
 * and demand looks a state up in it.
 */
const state = { draft: '0', submitted: '1', passed: '2', rejected: '3', converted: '5' } as const
const { draft, submitted, passed, rejected, converted } = state

/** State, reason, and the goods by their place in the list with how many go back; the newest first. */
const samples = [
  [
    draft,
    '2',
    [
      [13, 6],
      [19, 3],
    ],
  ],
  [
    submitted,
    '1',
    [
      [4, 12],
      [16, 5],
      [0, 8],
    ],
  ],
  [submitted, '2', [[18, 60]]],
  [passed, '1', [[21, 2]]],
  [rejected, '3', [[24, 1]]],
  [converted, '1', [[9, 15]]],
] as const

/** Goods that the convenience stores want to send back, and who decides about that. */
export function storeReturns({ store, people }: Chain): Handlers {
  const approver = [people.supervisor, people.manager].map(({ staffENo }) => staffENo).join(';')
  const bills: StoredReturn[] = []
  // Returns and their lines draw ids from the same counter, so no two of them share one.
  let lastId = 70000

  /** The return that is meant; somebody who has read an older version is refused. */
  function find({ orderRtnNo, version }: Keys) {
    const bill = bills.find((row) => row.orderRtnNo === orderRtnNo)
    if (!bill) throw fail('B_B05_002001', '退货申请不存在或已删除')
    if (version !== bill.version) throw fail('B_B05_002002', '退货申请已被他人修改，请刷新后重试')
    return bill
  }

  function demand({ approvalStatus }: StoredReturn, states: string) {
    if (!states.includes(approvalStatus)) throw fail('B_B05_002003', '当前状态不允许此操作')
  }

  // Changes the kept return in place. The version comes last, so it wins over one among the
  // fields: '1' becomes '2', and whoever still holds '1' is refused by find.
  const change = (bill: StoredReturn, fields: Partial<StoredReturn>) =>
    Object.assign(bill, fields, { version: String(Number(bill.version) + 1) })

  /** Goods go back to whom they came from, at the price of that time; a line has to say both. */
  function demandTerms(lines: Line[]) {
    // Looks at added lines alone. A price that is missing, zero or not a number fails as much as a
    // missing supplier.
    const lacking = lines.find(
      ({ $state, supOrgId, purRtnInPrice }) =>
        $state === 'ADDED' && !(supOrgId && Number(purRtnInPrice)),
    )
    if (lacking) throw fail('B_B05_002004', `商品${lacking.pluCode}缺少供应商或退货价格`)
  }

  // A line gets a fresh id here, even if it came with one.
  const keepLine = (line: Line): Line => ({
    ...line,
    orderRtnPlatPluId: String(++lastId),
  })

  // The header is spread first, so that the new id, date, version and number replace the blanks or
  // old values in it. Putting the return at the front keeps the list newest first.
  function create(header: Omit<ReturnBill, '$state'>, lines: Line[], days = 0) {
    const orderRtnNo = store.billNo('TH', days)
    const made = { orderRtnId: String(++lastId), applyDate: daysAgo(days), version: '1' }
    const kept = lines.map((line) => keepLine({ ...line, orderRtnNo }))
    const bill: StoredReturn = { ...header, ...made, orderRtnNo, lines: kept }
    bills.unshift(bill)
    return bill
  }

  /** What the station has applied for, or what the approvers leave of it. */
  const save =
    (from: string) =>
    ({ body }: Call) => {
      const [{ $state, ...header }] = body.orderRtnPlat
      const sent: Line[] = body.orderRtnPlatPlu
      // Stands before anything is created or changed, so a refused request leaves no trace.
      demandTerms(sent)
      if ($state === 'ADDED') {
        create(header, sent)
        return ok()
      }
      // The header is searched by the version the app read, and must be checked before change
      // raises it.
      const bill = find(header)
      const { orderRtnNo, lines } = bill
      demand(bill, from)
      change(bill, header)
      // Added lines get an id, lines with an unknown id are passed over, and a changed line
      // replaces the kept one as a whole, so it has to be sent complete. The place is searched
      // anew each time because removing a line shifts those behind it.
      for (const { $state: state, ...line } of sent) {
        const place = lines.findIndex((row) => row.orderRtnPlatPluId === line.orderRtnPlatPluId)
        if (state === 'ADDED') lines.push(keepLine({ ...line, orderRtnNo }))
        else if (place < 0) continue
        else if (state === 'DELETED') lines.splice(place, 1)
        else lines[place] = line
      }
      return ok()
    }

  /** Moves the returns of a request on. */
  const move =
    (from: string, fields: (bill: StoredReturn, call: Call) => Partial<StoredReturn>) =>
    (call: Call) => {
      for (const keys of call.body.orderRtnList as Keys[]) {
        const bill = find(keys)
        // The state is checked before the fields are worked out, because convert already moves
        // stock while doing so.
        demand(bill, from)
        change(bill, fields(bill, call))
      }
      return ok()
    }

  // Any answer but '1' rejects. Clearing the approver takes the return off the hands of those it
  // waited for.
  const audit = move(submitted, (_, { body, user }) => ({
    approvalStatus: body.approvalStatus === '1' ? passed : rejected,
    approvalComments: body.approvalComments,
    approvedByName: user.realname,
    approver: undefined,
  }))

  /** The goods go back to who has delivered them. */
  function convert({ rtnWhId, lines }: StoredReturn) {
    // A negative count takes goods out of the warehouse. It is the approved number that counts,
    // not the requested one: '8.0000' moves -8. As the state then becomes converted, a second
    // request is refused.
    store.stock.move(
      rtnWhId!,
      lines.map(({ pluId, auditOrderNum }) => ({ pluId, count: -Number(auditOrderNum) })),
    )
    return { approvalStatus: converted }
  }

  const page = (rows: StoredReturn[], { body, org }: Call) => {
    // A code is also the beginning of the codes below it, so '51' would see the returns of '5101'
    // too.
    const seen = rows.filter((row) => row.rtnOrgCode.startsWith(org.code))
    const headers = seen.map(({ lines: _, ...header }) => header)
    return ok(
      paged(
        headers.filter((row) => meets(row, body.condition)),
        body,
      ),
    )
  }

  const { whId, whCode, whName, orgId, orgCode, orgName } = store.warehouses[0]!
  // The samples are listed newest first, but create puts each at the front, so they are made from
  // last to first. With six samples the converted one is dated five days back and the first draft
  // today.
  for (const [index, [approvalStatus, rtnReason, goods]] of samples.toReversed().entries()) {
    const lines = goods.map(([place, count]) => {
      const { pictureInfo, pluPacketId, ...plu } = store.goods[place]!
      const units = count.toFixed(4)
      // The blank number is filled in by create. The approved amounts start out equal to the
      // requested ones.
      return {
        ...plu,
        ...returnTermsOf(store.goods[place]!),
        ...{ orderRtnNo: '', picture: pictureInfo, unitName: plu.packName, packetId: pluPacketId },
        ...{ packetNum: count, rtnNum: units, rtnReason },
        ...{ auditPacketNum: count, auditOrderNum: units },
      }
    })
    const isDecided = approvalStatus !== draft && approvalStatus !== submitted
    const bill = create(
      {
        ...{ rtnOrgId: orgId, rtnOrgCode: orgCode, rtnOrgName: orgName },
        ...{ rtnWhId: whId, rtnWhCode: whCode, rtnWhName: whName },
        ...{ orderRtnNo: '', version: '', rtnReason, remark: '' },
        rtnTermNum: goods.length,
        rtnNum: sum(lines, 'packetNum'),
        approvalStatus,
        approver: approvalStatus === submitted ? approver : undefined,
      },
      lines,
      samples.length - index - 1,
    )
    if (isDecided) bill.approvedByName = people.manager.realname
    // The state is set already, so the call is made for its movement of stock.
    if (approvalStatus === converted) convert(bill)
  }

  // Runs at each question, so it sees the returns as they are then. Drafts and rejected ones count
  // as unfinished too.
  store.findUnfinished.push((whId) =>
    bills
      .filter(({ rtnWhId, approvalStatus }) => rtnWhId === whId && approvalStatus !== converted)
      .map(({ orderRtnNo, rtnOrgName, rtnWhName }) => ({
        billNo: orderRtnNo,
        billBizType: '20402',
        owerOrgName: rtnOrgName,
        whName: rtnWhName!,
        toOwerOrgName: '四川分公司',
      })),
  )

  return {
    ...under('/cstoreopapi/bc-procure/orderRtnPlat', {
      'POST /pageOrderRtnPlatList': (call) => page(bills, call),
      'POST /pageOrderRtnPlatAuditList': (call) => {
        // Approvers don't get to see what the station can still edit.
        const isOpen = ({ approvalStatus }: StoredReturn) =>
          approvalStatus === draft || approvalStatus === rejected
        return page(
          bills.filter((bill) => !isOpen(bill)),
          call,
        )
      },
      'POST /getPluList': ({ body }) => {
        // An unknown number gives an empty list here, not a failure.
        const { value } = body.condition[0]
        return ok({ rows: bills.find(({ orderRtnNo }) => orderRtnNo === value)?.lines ?? [] })
      },
      'POST /save': save(draft + rejected),
      'POST /delete': ({ body }) => {
        const bill = find(body.orderRtnPlat[0])
        demand(bill, draft + rejected)
        bills.splice(bills.indexOf(bill), 1)
        return ok()
      },
      'POST /approve': move(draft + rejected, () => ({ approvalStatus: submitted, approver })),
      'POST /unSubmit': move(submitted, () => ({ approvalStatus: draft, approver: undefined })),
      'POST /saveAudit': save(submitted + passed),
      /** Approves at once, unless so much goes back that the approver should think again. */
      'POST /checkRtnRate': (call) => {
        // Above 50 units the answer is a warning and the return stays as it is, until '/audit' is
        // called. Of the samples, the one with 60 units warns, while 12, 5 and 8 make 25 and are
        // decided at once.
        const { orderRtnNo, lines } = find(call.body.orderRtnList[0])
        return sum(lines, 'auditOrderNum') > 50
          ? ok([{ billNo: orderRtnNo, msg: '退货率超过5%，是否继续？' }])
          : audit(call)
      },
      'POST /audit': audit,
      'POST /convertBill': move(passed, convert),
    }),
  }
}

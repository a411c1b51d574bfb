/*
 * Answers requests about stock-taking, with three kinds of bills in memory: plans, stock-takes and
 * the counts made for them. A stock-take gets its list of goods with the booked stock, is started,
 * receives posted counts, is summed up, submitted and approved, and at last its differences are
 * moved into stock. Counts refer to their stock-take by number, and their amounts flow into it
 * when it is summed up or when a later count is posted or voided. The three kinds share one keeper
 * of rows, lines and versions. Samples are led through the same steps at the start.
 */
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

/**
 * Bills of one kind, newest first. Each table of lines names the field that holds a line's id. Some
 * fields are kept as numbers, whichever way they come.
 */
function createBills<Table extends string>(
  rows: Json[],
  tables: Record<Table, string>,
  numbers: string[],
) {
  // The lines of all bills lie together in one array per table, and billNo tells whose they are.
  const lines = {} as Record<Table, Json[]>
  for (const table in tables) lines[table] = []
  let lastId = 40000

  // Turns the named fields into numbers, so '0' becomes 0. Null and empty text stay as they are;
  // Number would make both 0, and a missing value would look like a real code.
  const asKept = (row: Json): Json =>
    Object.fromEntries(
      Object.entries(row).map(([field, value]) => [
        field,
        value && numbers.includes(field) ? Number(value) : value,
      ]),
    )

  function find(billNo: string): Json {
    const bill = rows.find((row) => row.billNo === billNo)
    if (!bill) throw fail('B_B07_001001', '单据不存在或已删除')
    return bill
  }

  // Applies changes line by line. An added line gets a new id and the bill's number, and an
  // unknown id is passed over. A changed line replaces the old one whole, so it has to carry its
  // own billNo, or linesOf no longer finds it.
  function keepLines(table: Table, billNo: string, changes: Json[]) {
    const id = tables[table]
    for (const { $state, ...line } of changes.map(asKept)) {
      const place = lines[table].findIndex((row) => row[id] === line[id])
      if ($state === 'ADDED') lines[table].push({ ...line, billNo, [id]: String(++lastId) })
      else if (place < 0) continue
      else if ($state === 'DELETED') lines[table].splice(place, 1)
      else lines[table][place] = line
    }
  }

  /** The bill, unless it has changed since the app loaded it. */
  function findSame({ billNo, version }: Json) {
    // Versions are compared strictly, as text, so the app has to send back exactly what it got.
    const bill = find(billNo)
    if (bill.version !== version) throw fail('B_B07_001002', '单据已被修改，请刷新后重试')
    return bill
  }

  return {
    rows,
    find,
    findSame,
    keepLines,
    // Hands out the kept lines themselves, not copies; addUp relies on that when it writes its
    // results into them.
    linesOf: (table: Table, billNo: string) =>
      lines[table].filter((line) => line.billNo === billNo),

    /** Stores what the app sends by table, the header first. */
    save(body: Record<string, Json[]>, newBillNo: () => string): Json {
      // The order of the keys matters: the first table is the header, of which one row is used,
      // and the rest are lines. Names and changes are matched by position further down.
      const [[sent], ...changes] = Object.values(body) as [Json[], ...Json[][]]
      const { $state, ...header } = asKept(sent)
      const isNew = $state === 'ADDED'
      const billNo = isNew ? newBillNo() : header.billNo
      // A new bill without a version starts at '1', and a change makes '2' of that.
      const version = String(Number(header.version ?? 0) + 1)
      // For a known bill findSame runs before anything is assigned, so an outdated version changes
      // neither header nor lines.
      if (isNew) rows.unshift({ ...header, billNo, version, shardingCode: 'S-51' })
      else Object.assign(findSame(header), header, { version })
      const names = Object.keys(body).slice(1) as Table[]
      for (const [place, table] of names.entries()) keepLines(table, billNo, changes[place]!)
      return find(billNo)
    },

    remove(billNo: string) {
      // The search fails for an unknown number, which keeps indexOf from giving -1 and splice from
      // removing the last row.
      rows.splice(rows.indexOf(find(billNo)), 1)
      return ok()
    },
  }
}

/**
 * Each row must have the field: null adds 0, but a missing one turns the whole sum into NaN.
 */
const total = (rows: Json[], field: string) =>
  rows.reduce((sum, row) => sum + Number(row[field]), 0)

/** As reports write quantities. */
const decimal = (value: number) => (value ? value.toFixed(8) : '0E-8')

/** What the convenience stores count: by plan or by hand, first and again, until it is posted. */
export function storeStockTakes({ store, people }: Chain): Handlers {
  // These fields are compared with numbers further down, as in chkStatus === 1, while the app may
  // send them as text.
  const codes = ['chkStatus', 'auditStatus', 'billStatus', 'billType', 'chkType', 'chkMode']
  // The codes aren't in this list, so a plan keeps its billStatus as text, unlike the other bills.
  const plans = createBills(store.plans, { stoChkPlnOrg: 'plnOrgId', stoChkPlnPlu: 'plnPluId' }, [
    'dataType',
    'dataId',
    'whId',
  ])
  // The rows are the store's own array, so the rest of the store sees the same stock-takes. Here
  // pluId becomes a number, while the goods have it as text; comparisons between the two need
  // String.
  const bills = createBills(
    store.stockTakes,
    { stoChkStkArea: 'billDtId', stoChkStkPlu: 'billDtId' },
    [...codes, 'plnType', 'chkDayType', 'oprMode', 'dataType', 'pluId', 'diffReason', 'dealMode'],
  )
  const counts = createBills([], { stoChkStkPluRslt: 'billDtId' }, [...codes, 'pluId'])
  const approver = [people.supervisor, people.manager].map(({ staffENo }) => staffENo).join(';')

  const detailOf = ({ billNo }: Json) => bills.linesOf('stoChkStkPlu', billNo)

  /** The goods to count: those of the bill's range, or all that the store sells. */
  function makeDetail(bill: Json) {
    const ranges = bills.linesOf('stoChkStkArea', bill.billNo)
    // With chkType 1 all goods count. Otherwise a range of dataType 0 names one item by its code,
    // and another one names a class with all below it: '0201' also takes in '020103'.
    const goods = store.goods.filter(
      ({ pluCode, clsCode }) =>
        bill.chkType === 1 ||
        ranges.some(({ dataType, dataCode }) =>
          dataType === 0 ? dataCode === pluCode : clsCode.startsWith(dataCode),
        ),
    )
    // Remembers the ids as text, which is how '/getOutScopePluList' asks for them.
    store.counted.set(bill.billNo, new Set(goods.map(({ pluId }) => pluId)))
    const old = detailOf(bill).map((line) => ({ ...line, $state: 'DELETED' }))
    // The old lines go out with the new ones coming in, so making the list twice doesn't double
    // it. The booked stock is noted at this moment, and later differences are measured against it.
    bills.keepLines('stoChkStkPlu', bill.billNo, [
      ...old,
      ...goods.map(({ pluId, pluCode, pluName }, place) => ({
        $state: 'ADDED',
        serialNo: String(place + 1),
        pluId,
        pluCode,
        pluName,
        accountNum: store.stock.of(bill.whId, pluId),
        inventoryNum: 0,
        profitLossNum: 0,
        diffReason: null,
        diffDsc: null,
        dealMode: null,
      })),
    ])
  }

  function start(bill: Json) {
    const detail = detailOf(bill)
    // Without lines there would be nothing to count, which also happens if the ranges match no
    // goods.
    if (!detail.length) throw fail('B_B07_001003', '请先创单')
    Object.assign(bill, { chkStatus: 1, accountNum: total(detail, 'accountNum') })
  }

  /** The goods of the posted counts, of both kinds or of one. */
  const postedFor = (bill: Json, kind?: number) =>
    counts.rows
      .filter(({ chkBillNo, billStatus }) => chkBillNo === bill.billNo && billStatus === 1)
      .filter(({ billType }) => kind === undefined || billType === kind)
      .flatMap(({ billNo }) => counts.linesOf('stoChkStkPluRslt', billNo))

  /** Adds up what was counted. A second count of some goods takes the place of the first. */
  function addUp(bill: Json) {
    // Kind 0 is a first count and kind 1 a repeated one.
    const [first, again] = [postedFor(bill, 0), postedFor(bill, 1)]
    const detail = detailOf(bill)
    for (const line of detail) {
      const isSame = ({ pluId }: Json) => pluId === line.pluId
      // Counts of the same kind add up: first counts of 10 and 5 give 15. If a repeated count says
      // 14, then 14 holds and the first ones are ignored. The choice is made for each item by
      // itself.
      line.inventoryNum = total((again.some(isSame) ? again : first).filter(isSame), 'inventoryNum')
      // Negative when goods are missing: 14 counted against 16 booked are -2.
      line.profitLossNum = line.inventoryNum - line.accountNum
    }
    bill.inventoryNum = total(detail, 'inventoryNum')
    bill.profitLossNum = total(detail, 'profitLossNum')
  }

  /** Goods that nobody has counted aren't gone. */
  function summarise(bill: Json) {
    // Either kind of count will do, and a line with 0 counts as well; what matters is that the
    // item appears in a posted count.
    const counted = new Set(postedFor(bill).map(({ pluId }) => pluId))
    const missing = detailOf(bill).filter(({ pluId }) => !counted.has(pluId))
    // Refuses before anything is added up, so the bill stays open for more first counts. The
    // message names three items at most and hints at the others.
    if (missing.length) {
      const names = missing.slice(0, 3).map(({ pluName }) => pluName)
      throw fail(
        'B_B07_001004',
        `还有${missing.length}种商品未盘点：${names.join('、')}${missing.length > 3 ? '等' : ''}`,
      )
    }
    addUp(bill)
    bill.chkStatus = 2
  }

  const submit = (bill: Json) => Object.assign(bill, { auditStatus: 1, approver })

  // The number 1 means approved and gives auditStatus 2; anything else gives 3.
  const decide = (bill: Json, { body, user }: Call) =>
    Object.assign(bill, {
      auditStatus: body.status === 1 ? 2 : 3,
      auditUserName: user.realname,
      auditMsg: body.approveComment,
      approver: null,
    })

  /** The stock becomes what was counted. */
  function post(bill: Json) {
    // What moves is the difference, not the counted number: 16 booked and 14 counted move -2.
    store.stock.move(
      bill.whId,
      detailOf(bill).map(({ pluId, profitLossNum }) => ({ pluId, count: profitLossNum })),
    )
    // The report picks bills by this status and this date, so both are set together.
    Object.assign(bill, { chkStatus: 5, accDate: daysAgo(0) })
  }

  /** The stock-take of a count. What its approvers have seen stays as it is. */
  function openBillOf({ chkBillNo }: Json) {
    const bill = bills.find(chkBillNo)
    if (!store.isBeingCounted(bill)) throw fail('B_B07_001005', '盘点单已提交，实盘数量不能再改变')
    return bill
  }

  /** Once the first counts are summed up, goods can only be counted again. */
  function countedBillOf(count: Json) {
    const bill = openBillOf(count)
    // First counts are taken while chkStatus is 1, that is, between the start and the summary.
    // Number is needed because '/add' passes the count as the app sent it, perhaps with text.
    if (Number(count.billType) === 0 && bill.chkStatus !== 1)
      throw fail('B_B07_001006', '请选择复盘')
    return bill
  }

  function postCount(count: Json) {
    // Checked again at posting, since the bill may have moved on after the count was saved.
    const bill = countedBillOf(count)
    // Has to be set before addUp, which looks at posted counts alone.
    count.billStatus = 1
    // First counts wait for the summary, whereas a repeated one changes the totals at once.
    if (count.billType === 0) return
    addUp(bill)
    bill.chkStatus = 3
  }

  function voidCount(count: Json) {
    const bill = openBillOf(count)
    // Again before addUp, so that the voided count drops out of the sums.
    count.billStatus = 2
    // While the bill is still at its first counts no totals exist yet; the summary will make them.
    if (bill.chkStatus !== 1) addUp(bill)
  }

  // Takes the name of the field with the organisation's code, because plans and the other bills
  // differ in it. A code also covers those that begin with it.
  const list = (rows: Json[], orgCode: string, { body, org }: Call) =>
    ok(
      paged(
        rows.filter((row) => row[orgCode].startsWith(org.code) && meets(row, body.condition)),
        body,
      ),
    )

  // Rows of a range have no pluCode, so their dataCode is tried instead. The code of a class
  // matches no item and gives no picture.
  const pictureOf = ({ dataCode, pluCode = dataCode }: Json) =>
    store.goods.find((goods) => goods.pluCode === pluCode)?.pictureInfo

  // Adds the picture to copies, so it never gets into the kept lines.
  const lines =
    (rows: (billNo: string) => Json[]) =>
    ({ body }: Call) =>
      ok({
        rows: rows(body.condition[0].value).map((row) => ({ ...row, mainPicture: pictureOf(row) })),
      })

  /** Moves a bill on. */
  const step =
    (find: (keys: Json) => Json, move: (bill: Json, call: Call) => unknown) => (call: Call) => {
      const bill = find(call.body)
      move(bill, call)
      // Goes up after the move, so a refused step leaves the version valid and the app can try
      // again. After a step that worked, the old version is refused.
      bill.version = String(Number(bill.version) + 1)
      return ok()
    }
  const posting = step(bills.findSame, post)

  function report({ body }: Call) {
    // Both ends belong to the period. Dates are compared as text, which works because the time is
    // cut off and year, month and day have fixed widths.
    const { psOrgId, ']bizDate': from, '[bizDate': to } = body.data
    const rows = bills.rows
      .filter(({ chkStatus, whOrgId }) => chkStatus === 5 && whOrgId === psOrgId)
      .filter(({ accDate }) => accDate.slice(0, 10) >= from && accDate.slice(0, 10) <= to)
      .flatMap((bill) =>
        detailOf(bill).map((line) => ({
          ...line,
          owerOrgName: bill.owerOrgName,
          whName: bill.whName,
          accountNum: decimal(line.accountNum),
          inventoryNum: decimal(line.inventoryNum),
          profitLossNum: decimal(line.profitLossNum),
        })),
      )
    return ok({ ...paged(rows, body), pageNo: String(body.current) })
  }

  // Must stay below the constants such as submit and postedFor: the function itself is hoisted,
  // but those can't be used before their lines have run.
  addSamples()

  return {
    ...under('/cstorerunapi/bc-dinvtcount/stoChkPln', {
      'POST /pageStoChkPlnList': (call) => list(plans.rows, 'orgCode', call),
      'POST /getOrgList': lines((billNo) => plans.linesOf('stoChkPlnOrg', billNo)),
      'POST /getPluList': lines((billNo) => plans.linesOf('stoChkPlnPlu', billNo)),
      'POST /save': ({ body }) => {
        const plan = plans.save(body, () => store.billNo('PJ'))
        // For chkDayType 0 chkDays is itself the date; for the others tomorrow stands in. The plan
        // is the kept row, so setting the field here is enough.
        plan.nextChkDate = Number(plan.chkDayType) === 0 ? plan.chkDays : daysAgo(-1).slice(0, 10)
        return ok()
      },
      'POST /account': step(plans.findSame, (plan) => (plan.billStatus = '1')),
      'POST /cancel': step(plans.findSame, (plan) => (plan.billStatus = '2')),
      'POST /delete': ({ body }) => plans.remove(body.stoChkPln[0].billNo),
    }),
    ...under('/cstorerunapi/bc-dinvtcount/stoChkStk', {
      'POST /pageStoChkStkList': (call) => list(bills.rows, 'whOrgCode', call),
      'POST /getAreaList': lines((billNo) => bills.linesOf('stoChkStkArea', billNo)),
      'POST /getPluList': lines((billNo) => bills.linesOf('stoChkStkPlu', billNo)),
      'POST /save': ({ body }) => {
        bills.save(body, () => store.billNo('PD'))
        return ok()
      },
      'POST /genDetail': step(bills.findSame, makeDetail),
      'POST /start': step(bills.findSame, start),
      'POST /summary': step(bills.findSame, summarise),
      'POST /submit': step(bills.findSame, submit),
      'POST /approve': step(bills.findSame, decide),
      'POST /cancel': step(bills.findSame, (bill) => (bill.chkStatus = 6)),
      'POST /delete': ({ body }) => bills.remove(body.stoChkStk[0].billNo),
    }),
    'POST /cstorerunapi/bc-dinvtcount/stock/accountStoChkStk': posting,
    'POST /cstorerunapi/bc-dinventory/stock/accountStoChkStk': posting,
    ...under('/cstorerunapi/bc-dinvtcount/stoChkStkRslt', {
      'POST /pageStoChkStkRsltList': (call) => list(counts.rows, 'whOrgCode', call),
      'POST /getPluList': lines((billNo) => counts.linesOf('stoChkStkPluRslt', billNo)),
      'POST /getOutScopePluList': ({ body }) =>
        ok(
          body.pluList.filter(
            ({ pluId }: Json) => !store.counted.get(body.chkBillNo)?.has(String(pluId)),
          ),
        ),
      'POST /add': ({ body }) => {
        // Called for its refusals, before the count is stored.
        countedBillOf(body.stoChkStkRslt[0])
        counts.save(body, () => store.billNo('SP'))
        return ok()
      },
      'POST /account': step(counts.findSame, postCount),
      'POST /cancel': step(counts.findSame, voidCount),
      'POST /delete': ({ body }) => counts.remove(body.stoChkStkRslt[0].billNo),
    }),
    'POST /cstorerunapi/bc-dinventory/qtyRpt/pageStoChkStkList': report,
  }

  function addSamples() {
    const ADDED = { $state: 'ADDED' }
    const [{ whId, whCode, whName, orgId, orgCode, orgName }] = store.warehouses as [Json]
    const org = { orgId, orgCode, orgName }
    const owner = { owerOrgId: orgId, owerOrgCode: orgCode, owerOrgName: orgName }
    const place = { whId, whCode, whName, whOrgId: orgId, whOrgCode: orgCode, whOrgName: orgName }
    // Ranges for both plans and stock-takes. The text '0' in dataType becomes a number when saved,
    // as makeDetail expects.
    const drinks = store.goods.slice(0, 6).map((goods) => ({
      ...ADDED,
      dataType: '0',
      dataId: goods.pluId,
      dataCode: goods.pluCode,
      dataName: goods.pluName,
    }))
    const [biscuits] = store.categories
      .filter(({ clsCode }) => clsCode === '0201')
      .map(({ clsId, clsCode, clsName }) => ({
        ...ADDED,
        dataType: '1',
        dataId: clsId,
        dataCode: clsCode,
        dataName: clsName,
      }))

    // In each row chkDays depends on the code before it: a date, 'MM00', 'W1' or nothing. A
    // negative number given to daysAgo lies ahead, so the last plan is for three days from now.
    for (const [plnName, plnType, chkType, chkDayType, chkDays, billStatus] of [
      ['年底全盘', '0', '1', '0', daysAgo(9).slice(0, 10), '2'],
      ['月度全盘计划', '1', '1', '4', 'MM00', '1'],
      ['每周饮料抽盘', '1', '0', '1', 'W1', '1'],
      ['临期商品抽盘', '1', '0', '6', '', '1'],
      ['新货架抽盘', '0', '0', '0', daysAgo(-3).slice(0, 10), '0'],
    ]) {
      const nextChkDate = chkDayType === '6' ? null : daysAgo(-2).slice(0, 10)
      const plan = { plnName, plnType, chkType, chkDayType, chkDays, nextChkDate, billStatus }
      plans.save(
        {
          stoChkPln: [{ ...ADDED, ...org, ...plan, chkMode: '0', oprMode: '1' }],
          stoChkPlnOrg: [{ ...ADDED, ...owner, ...place }],
          stoChkPlnPlu: chkType === '0' ? drinks : [],
        },
        () => store.billNo('PJ'),
      )
    }

    /** Somebody counts all goods, and misses a few. */
    function count({ billNo, chkType, chkMode }: Json) {
      const found = bills.linesOf('stoChkStkPlu', billNo).map(({ accountNum, pluId }, index) => {
        const { pluPacketId, ...goods } = store.goods.find((row) => row.pluId === String(pluId))!
        // The second of every four lines comes out two short, but not below zero: 5 booked give 3,
        // and 1 gives 0. That leaves the samples some losses to show.
        const inventoryNum = Math.max(0, accountNum - (index % 4 === 1 ? 2 : 0))
        const counted = { packetId: pluPacketId, packNum: 0, scatteredNum: inventoryNum }
        return { ...ADDED, ...goods, ...counted, serialNo: index + 1, inventoryNum }
      })
      const state = { billType: '0', billStatus: '0', inventoryNum: total(found, 'inventoryNum') }
      const header = { ...ADDED, ...owner, ...place, ...state, chkBillNo: billNo, chkType, chkMode }
      // Saving puts the count at the front, and the next of the steps relies on finding it at
      // counts.rows[0].
      counts.save({ stoChkStkRslt: [header], stoChkStkPluRslt: found }, () => store.billNo('SP'))
    }

    // The order is that of a real stock-take, and each step needs what the one before it has left.
    // Approval is written directly, since decide would need a request with a user.
    const steps = [
      makeDetail,
      start,
      count,
      () => postCount(counts.rows[0]),
      summarise,
      submit,
      (bill: Json) => Object.assign(bill, { auditStatus: 2, approver: null }),
      post,
    ]
    // The number says how many steps a bill has gone through: the one from five days ago is
    // posted, the next is approved, then come a submitted, a summed-up and a counted one, and
    // today's is merely saved. Oldest first, because save puts each at the front.
    for (const [days, done] of [8, 7, 6, 5, 3, 0].entries()) {
      const state = { chkStatus: '0', auditStatus: '0', accountNum: 0, inventoryNum: 0 }
      const plan = { chkType: '0', chkMode: '0', plnChkDate: daysAgo(5 - days).slice(0, 10) }
      const bill = bills.save(
        {
          stoChkStk: [{ ...ADDED, ...owner, ...place, ...state, ...plan }],
          stoChkStkArea: [...drinks.slice(0, days + 1), biscuits],
        },
        () => store.billNo('PD', 5 - days),
      )
      // Calls the moves themselves without a request, so the samples keep version '1'.
      for (const step of steps.slice(0, done)) step(bill)
    }
  }
}

import { fail, meets, ok, paged, type Call, type Json } from './answers'
import type { StoreWorld } from './data/store'

interface Kind {
  /** What their numbers begin with. */
  kind: string
  /** The table of their headers; that of their lines ends in "Plu". */
  table: string
  /** What the fields with their ids begin with, if that isn't the table's name. */
  id?: string
  /** The organisation whose people see a bill. */
  org: string
  /** Whether its store may still change or delete a bill; until it is submitted, if absent. */
  isOpen?: (bill: Json) => boolean
  /** Which bills hold a stock-take back; `at` begins the fields of the warehouse that they touch. */
  unfinished?: { billBizType: string; states: string; at: '' | 'out' | 'in' }
}

/** One side of a transfer, as its bills name it: the station and its warehouse. */
export const outletOf = (side: 'out' | 'in', shop: Json): Json => ({
  [`${side}OrgId`]: shop.orgId,
  [`${side}OrgCode`]: shop.orgCode,
  [`${side}OrgName`]: shop.orgName,
  [`${side}OrgType`]: shop.orgType,
  [`${side}OrgLevelCode`]: shop.orgLevelCode,
  [`${side}WhId`]: shop.whId,
  [`${side}WhCode`]: shop.whCode,
  [`${side}WhName`]: shop.whName,
})

/** One kind of the convenience stores' bills. Each keeps its goods under `lines`. */
export function storeBills(
  store: StoreWorld,
  {
    kind,
    table,
    id = table,
    org,
    isOpen = ({ auditStatus }) => '03'.includes(auditStatus),
    unfinished,
  }: Kind,
) {
  const bills: Json[] = []
  const lineId = `${id}PluId`
  let lastId = 0

  function find({ billNo, version }: Json): Json {
    const bill = bills.find((row) => row.billNo === billNo)
    if (!bill) throw fail('B_B05_001001', '单据不存在')
    if (version && version !== bill.version) throw fail('B_B05_001002', '单据已更新，请刷新后重试')
    return bill
  }

  function change(bill: Json, fields: Json) {
    Object.assign(bill, fields, { version: String(Number(bill.version) + 1) })
  }

  function add(header: Json, lines: Json[], days = 0) {
    const billNo = store.billNo(kind, days)
    const stored = { billNo, [`${id}Id`]: `${billNo}0`, shardingCode: 'S-51', version: '1' }
    const bill = { ...header, ...stored, lines: lines.map((line) => keep(line, billNo)) }
    bills.unshift(bill)
    return bill
  }

  if (unfinished) {
    const { billBizType, states, at } = unfinished
    const [wh, other] = at ? [`${at}Wh`, at === 'out' ? 'in' : 'out'] : ['wh']
    store.findUnfinished.push((whId) =>
      bills
        .filter((bill) => bill[`${wh}Id`] === whId && states.includes(bill.billStatus))
        .map((bill) => ({
          billNo: bill.billNo,
          billBizType,
          owerOrgName: bill[at ? `${at}OrgName` : 'orgName'],
          whName: bill[`${wh}Name`],
          toOwerOrgName: other ? bill[`${other}OrgName`] : '',
        })),
    )
  }

  const remove = (keys: Json) => void bills.splice(bills.indexOf(find(keys)), 1)

  const keep = (line: Json, billNo: string) => ({ ...line, billNo, [lineId]: String(++lastId) })

  return {
    find,
    change,
    add,
    remove,

    page({ body, org: { code } }: Call) {
      const seen = bills.filter((row) => row[org].startsWith(code) && meets(row, body.condition))
      return ok(
        paged(
          seen.map(({ lines: _, ...header }) => header),
          body,
        ),
      )
    },

    linesOf: ({ body }: Call) => ok({ rows: find({ billNo: body.condition[0].value }).lines }),

    /** Moves the bills of a request on, as far as their approval stands where that is possible. */
    move: (from: string, fields: (bill: Json, call: Call) => Json) => (call: Call) => {
      for (const keys of call.body.list ?? call.body[`${table}List`]) {
        const bill = find(keys)
        if (!from.includes(bill.auditStatus)) throw fail('B_B05_001003', '单据状态不允许此操作')
        change(bill, fields(bill, call))
      }
      return ok()
    },

    /** Each record says what becomes of it. */
    save({ body, user }: Call) {
      const [{ $state, ...header }] = body[table]
      const lines = body[`${table}Plu`].map(({ $state, ...line }: Json) => ({ $state, line }))
      if ($state === 'ADDED') {
        const made = { createBy: user.staffENo, createByName: user.realname }
        add(
          { ...header, ...made },
          lines.map(({ line }: Json) => line),
        )
        return ok()
      }
      const bill = find(header)
      if (!isOpen(bill)) throw fail('B_B05_001003', '单据状态不允许此操作')
      if ($state === 'DELETED') {
        remove(header)
        return ok()
      }
      change(bill, header)
      for (const { $state: state, line } of lines) {
        const place = bill.lines.findIndex((row: Json) => row[lineId] === line[lineId])
        if (state === 'ADDED') bill.lines.push(keep(line, bill.billNo))
        else if (place < 0) continue
        else if (state === 'DELETED') bill.lines.splice(place, 1)
        else bill.lines[place] = line
      }
      return ok()
    },
  }
}

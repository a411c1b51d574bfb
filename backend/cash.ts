/*
 * Answers requests about cash packets and bank deposits from arrays in memory, after filling them
 * with a sample history. Calling cash(chain) pushes packets into chain.cashPackets, groups the
 * oldest approved ones into two deposits, and returns handlers that close over both arrays. A
 * packet and its deposit point at each other, through bankDepositsNo and cashPackageList, so
 * applying and refusing have to keep both sides in step. cashToPack reads the same packet array,
 * which is why an application or a refusal changes the amount left to pack at once.
 */
import type { BankDeposit, DepositDetail } from '../src/service/generalmgtapi/bankDeposites'
import type { PackageDetail } from '../src/service/generalmgtapi/packagent'
import {
  byId,
  daysAgo,
  fail,
  ok,
  paged,
  under,
  type Call,
  type Handlers,
  type Json,
} from './answers'
import type { Chain } from './data/chain'
import { minutesAgo } from './data/deliveries'
import { cashTaken } from './sales'

interface Packet extends Omit<PackageDetail, 'packageStatusName'> {
  stationCode: string
  packageChannel: number | string
  depositsType: string
  /** Of the deposit that took it to the bank. */
  bankDepositsNo?: string
}

/**
 * The packets in cashPackageList are the very objects of the packet array, not copies, so a
 * refused deposit can release them.
 */
interface Deposit extends Omit<BankDeposit, 'depositsTypeName'> {
  stationCode: string
  depositsChannel: number | string
  bankDepositsType: string
  attachmentObsKeys: string[]
  cashPackageList: Packet[]
}

const names = {
  status: { 35: '待审批', 2: '已通过', 5: '已拒绝' } as Record<number, string>,
  type: { 1: '正常', 2: '补缴' } as Record<string, string>,
  cash: { 1: '零售', 3: '小额配送' } as Record<string, string>,
}

/**
 * From the operation in the request to the status it leads to: 3 approves (2), 4 refuses (5).
 */
const decisions: Record<number, number> = { 3: 2, 4: 5 }

/** What a station has taken on a day and not yet packed. */
export function cashToPack(chain: Chain, stationCode: string, day: string): number {
  // A late packet counts for the day its cash was taken, not the day it was packed. Refused
  // packets don't count, so their cash can be packed again: of 1000 taken, with 600 approved and
  // 400 refused, 400 is left.
  const packed = chain.cashPackets
    .filter(
      (packet) =>
        packet.stationCode === stationCode &&
        (packet.additionBusinessDay ?? packet.businessDay) === day &&
        packet.packageStatus !== 5,
    )
    .reduce((sum, { packageAmount }) => sum + Number(packageAmount), 0)
  // Rounding to cents removes the noise of floating-point sums, and the floor of zero covers days
  // on which more was packed than taken.
  return Math.max(0, Number((cashTaken(chain, stationCode, day) - packed).toFixed(2)))
}

/** Cash packets and bank deposits, from the application to the approval. */
export function cash(chain: Chain): Handlers {
  const { people, organisation } = chain
  const { clerk, manager } = people
  const stationCode = clerk.orgCode
  const account = {
    bankAccountNo: '5105 0147 8836 0000 1271',
    bankName: '蜀江银行成都天府支行',
    bankAccountName: `${organisation(stationCode)!.name}现金缴存专户`,
    depositsModeName: '上门收款',
  }
  // Packets and deposits share this counter. The sample makes 25 packets, 5101 to 5125, so its
  // deposits become JC5126 and JC5127.
  let lastId = 5100

  // Defaults come before the given fields and can be replaced by them; the two type names come
  // after, so they follow the final codes whatever the caller sends.
  const packet = (
    fields: Partial<Packet> & Pick<Packet, 'packageAmount' | 'businessDay'>,
    who = clerk,
  ): Packet => ({
    id: ++lastId,
    packageNo: '',
    stationCode,
    packageChannel: 12,
    packageType: '1',
    depositsType: '1',
    packageStatus: 35,
    createTime: daysAgo(0),
    createByName: who.realname,
    ...fields,
    packageTypeName: names.type[fields.packageType ?? '1'],
    depositsTypeName: names.cash[fields.depositsType ?? '1'],
  })

  const approval = { approvedBy: manager.realname, approvedByName: manager.realname }
  /** Each shift packs its part; yesterday's is still to do. */
  const applied = [0, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11].flatMap((day) => {
    // Days 3, 6 and 9 have a refused second shift. Day 3 gives three packets: two made on that
    // day, one of them refused, and the refused share once more on day 2, approved. Today needs
    // its own test because 0 % 3 is 0 as well.
    const isRefused = day > 0 && day % 3 === 0
    return [
      { on: day, of: day, shift: 0, status: day ? 2 : 35 },
      { on: day, of: day, shift: 1, status: isRefused ? 5 : day ? 2 : 35 },
      // What was refused goes along a day later.
      ...(isRefused ? [{ on: day - 1, of: day, shift: 1, status: 2 }] : []),
    ]
  })
  // The chain's own array under a wider type, so what is pushed here is seen by cashToPack. Each
  // call of cash adds the sample again, so a chain should go through it once.
  const packets = chain.cashPackets as Packet[]
  for (const [index, { on, of, shift, status }] of applied.entries()) {
    const taken = cashTaken(chain, stationCode, daysAgo(of).slice(0, 10))
    const first = Math.round(taken * 60) / 100
    // The first shift packs 60 percent, rounded to cents, and the second the remainder, so both
    // add up to the takings: 1234.56 splits into 740.74 and 493.82.
    const amount = shift ? taken - first : first
    packets.push(
      packet({
        packageNo: `5101${20270000 + 231 * index}`,
        // Today goes on.
        packageAmount: Number((on ? amount : amount / 2).toFixed(2)),
        packageStatus: status,
        businessDay: daysAgo(on).slice(0, 10),
        createTime: on ? daysAgo(on, `2${shift}:1${index % 6}:08`) : minutesAgo(9 + 7 * index),
        ...(on !== of && {
          packageType: '2',
          additionBusinessDay: daysAgo(of).slice(0, 10),
          remark: '前一营业日夜班现金未及时封包',
        }),
        ...(status !== 35 && {
          ...approval,
          approvedTime: daysAgo(on, '22:12:40'),
          approvalComments: status === 2 ? '金额核对无误' : '封包号与实物不符，请重新申请',
        }),
      }),
    )
  }
  // The order of pushing is kept, newest day first, so the last four are the two shifts of day 10
  // and then those of day 11.
  const forBank = packets.filter(({ packageStatus }) => packageStatus === 2)

  // Making a deposit also marks its packets as taken, so check them before calling this. The given
  // fields may replace the summed amount, but not the list of packets.
  const deposit = (fields: Partial<DepositDetail>, content: Packet[]): Deposit => {
    const id = ++lastId
    for (const item of content) item.bankDepositsNo = `JC${id}`
    return {
      id,
      bankDepositsNo: `JC${id}`,
      stationCode,
      depositsChannel: 12,
      depositsType: '1',
      bankDepositsType: '1',
      depositsStatus: 35,
      createTime: daysAgo(0),
      createByName: clerk.realname,
      depositsAmount: content.reduce((sum, item) => sum + Number(item.packageAmount), 0),
      attachmentObsKeys: [],
      ...fields,
      cashPackageList: content,
    }
  }
  const deposits = [
    deposit({ createTime: minutesAgo(43) }, forBank.slice(-4, -2)),
    deposit(
      {
        depositsStatus: 2,
        createTime: daysAgo(3, '08:31:55'),
        ...approval,
        approvedTime: daysAgo(3, '10:02:13'),
        approvalComments: '同意缴存',
      },
      forBank.slice(-2),
    ),
  ]

  const newestFirst = (a: Json, b: Json) => (a.createTime < b.createTime ? 1 : -1)
  // Both sides are compared as text, so a channel of 12 also matches '12'. An empty filter keeps
  // all rows. Sorting works on the filtered copy and leaves the stored order alone.
  const matching = (rows: Json[], wanted: Json) =>
    rows
      .filter((row) => Object.entries(wanted).every(([key, value]) => `${row[key]}` === `${value}`))
      .sort(newestFirst)

  // Adds readable names to a copy of the row. The status argument is the name of a property:
  // 'packageStatus' is looked up and yields packageStatusName.
  const show = (row: Json, status: string) => ({
    ...row,
    [`${status}Name`]: names.status[row[status]],
    bankDepositsTypeName: names.type[row.bankDepositsType],
    depositsTypeName: names.cash[row.depositsType],
    ...account,
  })

  // Builds the approval handler for either array; status names the property that holds the state.
  const decide =
    (rows: Json[], status: string) =>
    ({ body, user }: Call) => {
      const row = byId(rows, body.id)
      // A decision is final: once the status has left 35, a second one is turned down and the row
      // stays as it is.
      if (row[status] !== 35) return fail('B_B11_001002', '该申请已处理，请刷新后重试')
      Object.assign(row, {
        [status]: decisions[body.operation],
        approvedBy: user.realname,
        approvedByName: user.realname,
        approvedTime: daysAgo(0),
        approvalComments: body.approvalComments,
      })
      // What the bank doesn't get can go with another deposit.
      if (row[status] === 5)
        for (const item of row.cashPackageList ?? []) delete item.bankDepositsNo
      return ok()
    }

  return {
    ...under('/generalmgtapi/bc-stationop/packagent', {
      'POST /page': ({ body }) => ok(paged(matching(packets, body.data), body)),
      'POST /pageUnDeposits': ({ body }) => {
        // A packet is free as long as it carries no deposit number; refusing its deposit removes
        // that number again.
        const free = matching(packets, body.data).filter((row) => !row.bankDepositsNo)
        return ok({ ...paged(free, body), pageSize: 10 })
      },
      'GET /getStatisticsByBusinessDayAndStationCode': ({ query }) =>
        ok({ prePackageAmount: cashToPack(chain, query.stationCode!, query.businessDay!) }),
      'POST /apply': ({ body, user }) => {
        // This stationCode comes from the request and hides the clerk's station of the enclosing
        // function.
        const { packageType, packageAmount, stationCode, businessDay } = body
        // Exactly the remaining amount is still accepted. A new packet counts as packed while it
        // waits for approval, so the next application sees a smaller remainder.
        if (packageType === '1' && packageAmount > cashToPack(chain, stationCode, businessDay))
          return fail('B_B11_001003', '封包金额不能大于待封包金额')
        packets.push(packet(body, user))
        return ok()
      },
      'GET /getDetailById': ({ query }) => ok(show(byId(packets, query.id), 'packageStatus')),
      'POST /approval': decide(packets, 'packageStatus'),
    }),
    ...under('/generalmgtapi/bc-stationop/bankDeposites', {
      'POST /page': ({ body }) => ok(paged(matching(deposits, body.data), body)),
      'POST /apply': ({ body, user }) => {
        const content = body.packageList.map((id: string) => byId(packets, id))
        // This has to come before deposit(), which overwrites the numbers. One packet that is
        // already taken turns down the whole application, with no packet changed.
        if (content.some(({ bankDepositsNo }: Packet) => bankDepositsNo))
          return fail('B_B11_001004', '封包已缴存，请重新选择')
        deposits.push(deposit({ ...body, createByName: user.realname }, content))
        return ok()
      },
      'POST /getDetailById': ({ body }) => ok(show(byId(deposits, body.id), 'depositsStatus')),
      'POST /approval': decide(deposits, 'depositsStatus'),
      'POST /uploadAttachments': ({ body }) => {
        byId(deposits, body.businessId).attachmentObsKeys = body.attachmentObsKeys
        return ok(null, '保存成功')
      },
    }),
    'POST /generalmgtapi/bc-stationop/stationBankConfig/page': () =>
      ok({ rows: [account], totalRows: 1 }),
  }
}

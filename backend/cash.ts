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

interface Packet extends Omit<PackageDetail, 'packageStatusName'> {
  stationCode: string
  packageChannel: number | string
  depositsType: string
  /** Of the deposit that took it to the bank. */
  bankDepositsNo?: string
}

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

const decisions: Record<number, number> = { 3: 2, 4: 5 }

/** Cash that each station sells for in a day, before any of it is packed. */
const dailyCash = 18600

/** Cash packets and bank deposits, from the application to the approval. */
export function cash({ people, organisation }: Chain): Handlers {
  const { clerk, manager } = people
  const stationCode = clerk.orgCode
  const account = {
    bankAccountNo: '5105 0147 8836 0000 1271',
    bankName: '蜀江银行成都天府支行',
    bankAccountName: `${organisation(stationCode)!.name}现金缴存专户`,
    depositsModeName: '上门收款',
  }
  let lastId = 5100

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
  const packets = Array.from({ length: 23 }, (_, index) => {
    const day = Math.floor(index / 2)
    const status = index < 2 ? 35 : index === 7 ? 5 : 2
    return packet({
      packageNo: `5101${20270000 + 231 * index}`,
      packageAmount: (420010 + 31735 * ((index * 7) % 11)) / 100,
      packageStatus: status,
      businessDay: daysAgo(day).slice(0, 10),
      // Packed in the evening; today's are from this morning.
      createTime: day ? daysAgo(day, `2${index % 2}:1${index % 6}:08`) : minutesAgo(9 + 7 * index),
      ...(index % 6 === 5 && {
        packageType: '2',
        additionBusinessDay: daysAgo(day + 1).slice(0, 10),
        remark: '前一营业日夜班现金未及时封包',
      }),
      ...(status !== 35 && {
        ...approval,
        approvedTime: daysAgo(day, '22:12:40'),
        approvalComments: status === 2 ? '金额核对无误' : '封包号与实物不符，请重新申请',
      }),
    })
  })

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
    deposit({ createTime: minutesAgo(43) }, packets.slice(18, 20)),
    deposit(
      {
        depositsStatus: 2,
        createTime: daysAgo(3, '08:31:55'),
        ...approval,
        approvedTime: daysAgo(3, '10:02:13'),
        approvalComments: '同意缴存',
      },
      packets.slice(20, 22),
    ),
  ]

  const newestFirst = (a: Json, b: Json) => (a.createTime < b.createTime ? 1 : -1)
  const matching = (rows: Json[], wanted: Json) =>
    rows
      .filter((row) => Object.entries(wanted).every(([key, value]) => `${row[key]}` === `${value}`))
      .sort(newestFirst)

  const show = (row: Json, status: string) => ({
    ...row,
    [`${status}Name`]: names.status[row[status]],
    bankDepositsTypeName: names.type[row.bankDepositsType],
    depositsTypeName: names.cash[row.depositsType],
    ...account,
  })

  const decide =
    (rows: Json[], status: string) =>
    ({ body, user }: Call) => {
      const row = byId(rows, body.id)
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

  const packedOn = (day: string) =>
    packets
      .filter((row) => row.businessDay === day && row.packageStatus !== 5)
      .reduce((sum, row) => sum + Number(row.packageAmount), 0)

  return {
    ...under('/generalmgtapi/bc-stationop/packagent', {
      'POST /page': ({ body }) => ok(paged(matching(packets, body.data), body)),
      'POST /pageUnDeposits': ({ body }) => {
        const free = matching(packets, body.data).filter((row) => !row.bankDepositsNo)
        return ok({ ...paged(free, body), pageSize: 10 })
      },
      'GET /getStatisticsByBusinessDayAndStationCode': ({ query }) =>
        ok({ prePackageAmount: Math.max(0, dailyCash - packedOn(query.businessDay!)) }),
      'POST /apply': ({ body, user }) => {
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

import type { CurrentPage, Rows } from '@/request'
import { service } from '@/service'
import type { BankDeposit } from '@/service/generalmgtapi/bankDeposites'
import type { CashPackage } from '@/service/generalmgtapi/packagent'
import type { DictEntry } from '@/store'
import type { LabelRow } from '@/ui/patterns/label-rows.vue'
import type { RowCard } from '@/ui/patterns/row-card.vue'
import { formatAmount, formatDate, formatMinute, words } from '@/utils/format'

export const approvalStatus = { waiting: 35, approved: 2, rejected: 5 } as const

const colours: Record<number, string> = { 35: 'warning', 2: 'success', 5: 'error' }
export const statusColor = (status: number) => colours[status] ?? ''

/** Cash of its own business day, or cash that makes up an earlier one. */
export const packetType = { normal: '1', makeUp: '2' } as const
export const packetTypes: DictEntry[] = [
  { label: '正常', value: packetType.normal },
  { label: '补缴', value: packetType.makeUp },
]

/** Only retail cash is packed in the app. */
export const cashTypes: DictEntry[] = [{ label: '零售', value: '1' }]

/** Those that the app can handle, with the dictionary's labels once it has come. */
export function offered(types: DictEntry[], dictionary: DictEntry[]): DictEntry[] {
  const known = dictionary.filter(({ value }) => types.some((type) => type.value === value))
  return known.length ? known : types
}

/** The tabs of both lists, as addresses name them. */
export const cashTab = { packets: 0, deposits: 1 } as const

/** Packets and deposits handed in through this app. */
export const appChannel = 12

export const yuan = (amount?: number | string) => `${formatAmount(amount)}元`

export const createdRows = (row: { createByName?: string; createTime?: string }): LabelRow[] => [
  { label: '创建人', value: row.createByName },
  { label: '创建时间', value: formatMinute(row.createTime) },
]

export const submitQuestion = (message: string) => ({
  message,
  confirmButtonText: '提交',
  cancelled: '已取消',
  closed: '已关闭',
})

type Card = Omit<RowCard, 'status' | 'statusColor'>

function packetCard(row: CashPackage): Card {
  return {
    title: words`营业日：${row.businessDay}`,
    tag: row.packageTypeName === '补缴' ? '补缴' : undefined,
    lines: [
      { label: '封包号：', value: row.packageNo },
      { label: '封包金额：', value: yuan(row.packageAmount) },
    ],
  }
}

const depositTitle = (row: BankDeposit) => `创建时间：${formatDate(row.createTime)}`
const depositAmount = (row: BankDeposit) => ({
  label: '缴存金额：',
  value: yuan(row.depositsAmount),
})

function ownDepositCard(row: BankDeposit): Card {
  return {
    title: depositTitle(row),
    lines: [{ label: '缴存单号：', value: row.bankDepositsNo }, depositAmount(row)],
  }
}

function waitingDepositCard(row: BankDeposit): Card {
  return {
    title: depositTitle(row),
    tag: Number(row.depositsType) === 3 ? row.depositsTypeName : undefined,
    lines: [depositAmount(row)],
  }
}

export interface CashList<Row> {
  page: (request: CurrentPage) => Promise<{ data?: Rows<Row> }>
  filter: object
  statusOf: (row: Row) => number
  card: (row: Row) => Card
  /** Folder of the page that a card opens. */
  details: string
}

const packets = {
  page: service.Packagent.page,
  statusOf: (row: CashPackage) => row.packageStatus,
  card: packetCard,
}

const deposits = {
  page: service.BankDeposites.page,
  statusOf: (row: BankDeposit) => row.depositsStatus,
}

export const ownPackets: CashList<CashPackage> = {
  ...packets,
  filter: { packageChannel: appChannel },
  details: 'packetDepositApply/packagent',
}

export const ownDeposits: CashList<BankDeposit> = {
  ...deposits,
  filter: { depositsChannel: appChannel },
  card: ownDepositCard,
  details: 'packetDepositApply/bankDeposites',
}

export const waitingPackets: CashList<CashPackage> = {
  ...packets,
  filter: { packageChannel: appChannel, packageStatus: approvalStatus.waiting },
  details: 'packetDepositApprove/packagent',
}

export const waitingDeposits: CashList<BankDeposit> = {
  ...deposits,
  filter: { depositsChannel: appChannel, depositsStatus: approvalStatus.waiting },
  card: waitingDepositCard,
  details: 'packetDepositApprove/bankDeposites',
}

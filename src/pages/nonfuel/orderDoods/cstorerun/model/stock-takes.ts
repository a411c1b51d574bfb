import dayjs from 'dayjs'
import { ifAny } from '@/context'
import { service } from '@/service'
import type { StockTake } from '@/service/nonfuel/orderDoods/cstorerun/stoChkStk'
import type { Figure } from '@/utils/format'
import { isSame } from '@/utils/records'

/** How much a stock-take counts. */
export const extent = { some: '0', all: '1' } as const

/** On which days a plan counts. */
export const dayType = { date: '0', weekly: '1', monthly: '2', monthEnd: '4', open: '6' } as const

/** How far the count of a stock-take is. */
export const countState = {
  notStarted: '0',
  started: '1',
  summarised: '2',
  recounting: '3',
  postingFailed: '7',
} as const

/** How far its approval is. */
export const reviewState = {
  notSubmitted: '0',
  underReview: '1',
  passed: '2',
  rejected: '3',
} as const

/** How far the count of a stock-take and its approval are. 0 may be a number, a text or nothing. */
export const statesOf = ({ chkStatus = 0, auditStatus = 0 }: StockTake) => ({
  count: String(chkStatus),
  review: String(auditStatus),
})

/** Tells whether a plan or a count is in this state. */
export const isIn =
  (state: string) =>
  ({ billStatus = 0 }: { billStatus?: Figure }) =>
    isSame(billStatus, state)

export const today = () => dayjs().format('YYYY-MM-DD')

/** How an organisation wants its stock-takes done. Where that is refused, it has no wish of its own. */
export async function readOption(orgCode: string, optionCode: string, defaultValue: Figure) {
  const { getSysOptionValue } = service.CstorerunapiDpro
  const { data } = await ifAny(getSysOptionValue({ orgCode, optionCode, defaultValue }), () => {})
  return String(data && (data.optionValue ?? defaultValue))
}

/** "0": only goods in a stock-take's range may be counted for it; "1": others after a question. */
export const readScope = (orgCode: string) => readOption(orgCode, 'Sto_Chk_Out_Scope', 0)

import type { ConditionPage, Rows } from '@/request'
import { toConditions } from './card-lines'

type LinesOf<Line> = (query: ConditionPage) => Promise<{ data?: Rows<Line> }>

/** All lines of a stored bill, which these fields name. */
export async function loadLines<Line>(method: LinesOf<Line>, bill: object): Promise<Line[]> {
  const { data } = await method({ pageSize: -1, pageNo: 1, condition: toConditions(bill) })
  return data?.rows ?? []
}

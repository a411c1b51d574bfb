import { ifAnyYet } from '@/context'
import type { ConditionPage, Rows } from '@/request'
import { toConditions } from './card-lines'

type LinesOf<Line> = (query: ConditionPage) => Promise<{ data?: Rows<Line> }>

/** All lines of a stored bill, which these fields name. */
export async function loadLines<Line>(method: LinesOf<Line>, bill: object): Promise<Line[]> {
  const { data } = await method({ pageSize: -1, pageNo: 1, condition: toConditions(bill) })
  return data?.rows ?? []
}

/** Gives what reads lines that a bill may have none of, also right before it is saved. */
export function linesIfAny<Line>(
  method: LinesOf<Line>,
  bill: object,
  { seen = false, tell }: { seen?: boolean; tell?: () => void } = {},
) {
  return async () => {
    const lines = await loadLines((query) => ifAnyYet(method(query), seen, tell), bill)
    seen ||= lines.length > 0
    return lines
  }
}

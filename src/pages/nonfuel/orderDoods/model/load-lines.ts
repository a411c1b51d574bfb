import { ifAny } from '@/context'
import type { ConditionPage, Rows } from '@/request'
import { toConditions } from './card-lines'

type LinesOf<Line> = (query: ConditionPage) => Promise<{ data?: Rows<Line> }>

/** All lines of a stored bill, which these fields name. */
export async function loadLines<Line>(method: LinesOf<Line>, bill: object): Promise<Line[]> {
  const { data } = await method({ pageSize: -1, pageNo: 1, condition: toConditions(bill) })
  return data?.rows ?? []
}

/**
 * The same for lines that a bill may have none of; a back end that refuses them says so. They are read
 * again before the bill is saved: once some were `seen`, a refusal fails, as it would delete them.
 */
export function linesIfAny<Line>(
  method: LinesOf<Line>,
  bill: object,
  { seen = false, tell }: { seen?: boolean; tell?: Parameters<typeof ifAny>[1] } = {},
) {
  return async () => {
    const lines = await loadLines(seen ? method : (query) => ifAny(method(query), tell), bill)
    seen ||= lines.length > 0
    return lines
  }
}

import type { Endpoint } from '@/config/service'
import { conditionPages, type LoadPage, type QueryCondition } from '@/ui/patterns/pager'

/** Pages of a reference table. A request that no back end answers finds nothing. */
export function refTablePages<Row extends object>(
  method: Endpoint | undefined,
  table: { refTableCode: string; dataObj: string },
  conditions: QueryCondition[],
): LoadPage<Row> {
  if (!method) return async () => ({ rows: [] })
  const ask: Endpoint = <T>(page?: object) => method<T>({ ...table, ...page })
  return conditionPages(ask, () => conditions)
}

import type { Endpoint } from '@/config/service'
import type { ReferencePickRequest } from '@/pages/nonfuel/orderDoods/components/pick-and-return'
import type { QueryCondition } from '@/config/service'
import { conditionPages, type LoadPage } from '@/ui/patterns/pager'

/** Which back end answers a form's request. */
export type Source = (request: ReferencePickRequest) => Endpoint | undefined

/** The back end that the form names, or another one. */
export const byCenter =
  (sources: Record<string, Endpoint>, other?: Endpoint): Source =>
  ({ selectCenter }) =>
    sources[selectCenter] ?? other

/** Pages of a reference table. A request that no back end answers finds nothing. */
export function refTablePages<Row extends object>(
  method: Endpoint | undefined,
  table: { refTableCode: string; dataObj: string },
  conditions: QueryCondition[],
): LoadPage<Row> {
  if (!method) return async () => ({ rows: [] })
  const ask: Endpoint = <T>(page?: object) => method<T>({ ...table, ...page })
  return conditionPages(ask, conditions)
}

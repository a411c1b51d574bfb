import type { Endpoint, QueryCondition, RefPage, Rows } from '@/request'
import type { ReferencePickRequest } from '@/pages/nonfuel/orderDoods/model/pick-and-return'
import { conditionPages, type LoadPage } from '@/ui/patterns/pager'

type RefTable = Endpoint<RefPage, Rows<object>>

/** Which back end answers a form's request. */
export type Source = (request: ReferencePickRequest) => RefTable | undefined

/** The back end that the form names, or another one. */
export const byCenter =
  (sources: Record<string, RefTable>, other?: RefTable): Source =>
  ({ selectCenter }) =>
    sources[selectCenter] ?? other

/** Pages of a reference table. A request that no back end answers finds nothing. */
export function refTablePages<Row extends object>(
  method: RefTable | undefined,
  table: { refTableCode: string; dataObj: string },
  conditions: QueryCondition[],
): LoadPage<Row> {
  if (!method) return async () => ({ rows: [] })
  return conditionPages((page) => method<Rows<Row>>({ ...table, ...page }), conditions)
}

import type { ReferencePickRequest } from '@/pages/nonfuel/orderDoods/model/pick-and-return'
import type { Endpoint, QueryCondition, RefPage, Rows } from '@/request'
import { conditionPages, type LoadPage } from '@/ui/patterns/pager'

type RefTable = Endpoint<RefPage, Rows<object>>

/** Which back end answers a form's request. */
export type Source = (request: ReferencePickRequest) => RefTable | undefined

/** The usual back end, unless the form names one of the others. */
export const answeredBy =
  (usual: RefTable | undefined, others: Record<string, RefTable> = {}): Source =>
  ({ selectCenter }) =>
    others[selectCenter] ?? usual

/** Pages of a reference table. A request that no back end answers finds nothing. */
export function refTablePages<Row extends object>(
  method: RefTable | undefined,
  table: { refTableCode: string; dataObj: string },
  conditions: QueryCondition[],
): LoadPage<Row> {
  if (!method) return async () => ({ rows: [] })
  return conditionPages((page) => method<Rows<Row>>({ ...table, ...page }), conditions)
}

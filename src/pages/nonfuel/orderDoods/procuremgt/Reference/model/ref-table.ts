import type { ReferencePickRequest } from '@/pages/nonfuel/orderDoods/model/pick-and-return'
import type { Endpoint, QueryCondition, RefPage, Rows } from '@/request'
import { conditionPages, type LoadPage } from '@/ui/patterns/pager'

type RefTable<Row> = Endpoint<RefPage, Rows<Row>>

/** Which back end answers a form's request. */
export type Source<Row = object> = (request: ReferencePickRequest) => RefTable<Row> | undefined

/** The usual back end, unless the form names one of the others. */
export const answeredBy =
  <Row>(
    usual: RefTable<Row> | undefined,
    others: Record<string, RefTable<Row>> = {},
  ): Source<Row> =>
  ({ selectCenter }) =>
    others[selectCenter] ?? usual

/** Pages of a reference table. A request that no back end answers finds nothing. */
export function refTablePages<Row>(
  method: RefTable<Row> | undefined,
  table: { refTableCode: string; dataObj: string },
  conditions: QueryCondition[],
): LoadPage<Row> {
  if (!method) return async () => ({ rows: [] })
  return conditionPages((page) => method({ ...table, ...page }), conditions)
}

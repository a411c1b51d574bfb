import type { LookUp } from '@/ui/patterns/look-up'
import type { LoadPage } from '@/ui/patterns/pager'
import type { ColumnsOf } from '@/ui/patterns/record-lines'
import type { RowAction } from '@/ui/patterns/row-action'
import type { FormField } from './form-fields'

/** Buttons of device lists have colours, and may ask for a text first. */
export type Action<Row> = RowAction<Row, [text: string]> & {
  color: 'primary' | 'success' | 'warning' | 'error'
  /** It isn't sent without them. */
  needs?: LookUp<unknown>[]
  /** The title of a box in which the user gives a text first. */
  prompt?: string
  /** That text may stay empty. */
  optional?: boolean
}

/** What one function of a device module lists. */
export interface FunctionList<Row, Search = object> {
  search?: readonly FormField[]
  /** What is searched for at first. */
  initial?: () => Search
  /** Asked anew whenever the first page is loaded. */
  pages: (search: Search) => LoadPage<Row>
  card: (row: Row, search: Search) => FunctionCard<Row>
  actions?: readonly Action<Row>[]
}

interface FunctionCard<Row> {
  title?: string
  status?: string
  /** Theme colour; "primary" if absent. */
  statusColor?: string
  columns: ColumnsOf<Row>
}

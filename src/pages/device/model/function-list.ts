import type { LookUp } from '@/ui/patterns/look-up'
import type { LoadPage } from '@/ui/patterns/pager'
import type { ColumnsOf } from '@/ui/patterns/record-lines'
import type { FormField } from './form-fields'

/** A button on a row's card: it opens something, or sends and then loads the list again. */
export type RowAction<Row> = {
  text: string
  color: 'primary' | 'success' | 'warning' | 'error'
  /** Which rows have it; all if absent. */
  when?: (row: Row) => boolean
  /** Why it can't be done to the row now, if so. */
  refusal?: (row: Row) => string | false
} & ({ open: (row: Row) => void } | Sending<Row>)

interface Sending<Row> {
  /** It isn't sent without them. */
  needs?: LookUp<unknown>[]
  /** Asked first. */
  question?: string
  /** The title of a box in which the user gives a text first. */
  prompt?: string
  /** That text may stay empty. */
  optional?: boolean
  send: (row: Row, text: string) => Promise<unknown>
  success: string
}

/** What one function of a device module lists. */
export interface FunctionList<Row, Search = object> {
  search?: readonly FormField[]
  /** What is searched for at first. */
  initial?: Search
  /** Asked anew whenever the list starts again. */
  pages: (search: Search) => LoadPage<Row>
  card: (row: Row, search: Search) => FunctionCard<Row>
  actions?: readonly RowAction<Row>[]
}

interface FunctionCard<Row> {
  title?: string
  status?: string
  /** Theme colour; "primary" if absent. */
  statusColor?: string
  columns: ColumnsOf<Row>
}

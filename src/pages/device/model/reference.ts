import type { Options } from '@/ui/patterns/labels'
import type { LoadPage } from '@/ui/patterns/pager'
import type { ColumnsOf } from '@/ui/patterns/record-lines'

export interface Search {
  /** One of the reference's `fields`. */
  field: string
  text: string
}

/** What a picker offers. */
export interface Reference<Row extends object> {
  /** By which its rows are known. */
  key: keyof Row & string
  /** The first one is a row's title. */
  columns: ColumnsOf<Row>
  /** Asked once for each search. */
  pages: (search: Search) => LoadPage<Row>
  /** What the user may search by; the first one at first. */
  fields?: Exclude<Options, string>
  /** Stands in the search box; without it there is none. */
  placeholder?: string
  /** Said when nothing is chosen. Rows without it are there to be read. */
  nothing?: string
  several?: boolean
  /** Why these rows can't be taken, if so. */
  refusal?: (rows: Row[]) => string | false | undefined
  /** The rows one level up or down, in a tree. */
  above?: (row: Row) => LoadPage<Row> | false | undefined
  below?: (row: Row) => LoadPage<Row> | false | undefined
}

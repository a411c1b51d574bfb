/** What the back end's three kinds of lists take and answer. */

export interface Rows<Row> {
  rows?: Row[]
  totalRows?: number | string
}

/** Lists asked for with {current, size, data}. */
export interface CurrentPage<Filter = object> {
  current: number
  size: number
  data?: Filter
  sort?: string
  order?: string
}

/** One list filter; its field carries the operator: "=" equal, "%" contains, "]" from, "[" to, "@" one of. */
export interface QueryCondition {
  field: string
  value: unknown
}

/** Lists asked for with {pageNo, pageSize, condition}. */
export interface ConditionPage {
  pageNo: number
  pageSize: number
  condition: QueryCondition[]
}

/** The rows of a reference table, from which a form chooses. */
export interface RefPage extends ConditionPage {
  refTableCode: string
  /** The table of the form that asks. */
  dataObj: string
}

/** Lists asked for with {pageQuery: {pageNum, pageSize}}. */
export interface NumberedPage {
  pageQuery: { pageNum: number; pageSize: number } & Order
}

/** Names of fields to sort by, rising and falling. */
export interface Order {
  ascs?: string
  descs?: string
}

export interface NumberedRows<Row> {
  list?: Row[]
  total?: number | string
}

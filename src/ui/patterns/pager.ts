import { onScopeDispose, shallowReactive, shallowRef, type ShallowRef } from 'vue'
import type { RequestError } from '@/config/request'
import type {
  ConditionPage,
  CurrentPage,
  NumberedPage,
  NumberedRows,
  Order,
  QueryCondition,
  Rows,
} from '@/config/service'
import { usePageView } from '@/context'
import { onLoad, onReturn } from '@/platform/pages'
import { onReturned } from './returned'

export interface PageOfRows<Row> {
  rows: Row[]
  /** How many rows there are over all pages. */
  total?: number | string
  /** Said instead of a total by back ends that don't count. */
  last?: boolean
}

export type LoadPage<Row> = (page: number, size: number) => Promise<PageOfRows<Row>>

export interface PagerOptions<Row> {
  load: LoadPage<Row>
  size?: number
  /** Deliberate wait in ms before an answer's rows appear. */
  wait?: number
  /** Which return to the page starts the list again; by default one that the page above marked. */
  onReturn?: 'marked' | 'always' | 'never'
  /** A failed load says nothing. */
  silent?: boolean
  /** Placeholders stay after a failed load, lest it look as if nothing were found. */
  patient?: boolean
}

export interface Pager<Row> {
  rows: ShallowRef<Row[]>
  /** True from a fresh start until its first answer, while placeholders stand for the rows. */
  readonly opening: boolean
  readonly loading: boolean
  readonly finished: boolean
  readonly empty: boolean
  readonly total: number
  /** Starts again with placeholders. */
  reload: () => Promise<void>
  /** Loads the first page again; the old rows stay, in sight or under placeholders. */
  refresh: (placeholders?: boolean) => Promise<void>
  more: () => Promise<void>
}

/** A list that grows page by page. Only the newest query counts; a failed page can be asked again. */
export function usePager<Row>(options: PagerOptions<Row>): Pager<Row> {
  const { load, size = 10, wait = 0, onReturn: restart = 'marked', silent, patient } = options
  const view = usePageView()
  let newest = 0

  const list = shallowReactive({
    rows: shallowRef<Row[]>([]),
    page: 0,
    total: 0,
    opening: true,
    loading: false,
    finished: false,
    get empty() {
      return !this.rows.value.length && !this.opening
    },
    reload,
    refresh,
    more,
  })

  async function loadPage(page: number) {
    const query = ++newest
    list.loading = true
    try {
      const answer = await load(page, size)
      if (wait) await new Promise((resolve) => setTimeout(resolve, wait))
      if (query === newest) take(page, answer)
    } catch (error) {
      if (query !== newest) return
      if (!silent) view.showToast({ message: (error as RequestError).msg, icon: '' })
      if (!patient) list.opening = false
    } finally {
      if (query === newest) list.loading = false
    }
  }

  function take(page: number, { rows, total, last }: PageOfRows<Row>) {
    list.rows.value = page === 1 ? rows : [...list.rows.value, ...rows]
    list.page = page
    list.opening = false
    list.total = Number(total ?? list.rows.value.length)
    list.finished = !rows.length || (last ?? (total ? size * page >= list.total : false))
  }

  function refresh(placeholders = false) {
    if (placeholders) list.opening = true
    // Should it fail, the old rows get no page of another query after them.
    list.page = 0
    return loadPage(1)
  }

  function reload() {
    list.rows.value = []
    Object.assign(list, { total: 0, finished: false })
    return refresh(true)
  }

  async function more() {
    if (!list.loading && !list.finished) await loadPage(list.page + 1)
  }

  onLoad(() => void reload())
  if (restart === 'always') onReturn(() => void reload())
  if (restart === 'marked') onReturned(() => void reload())
  onScopeDispose(() => newest++)

  return list
}

/** Lists asked for with {current, size, data}. */
export function currentPages<Row, Query extends object = object>(
  method: (request: Query & Pick<CurrentPage, 'current' | 'size'>) => Promise<Answered<Rows<Row>>>,
  query: () => Query,
): LoadPage<Row> {
  return async (current, size) => {
    const { data } = await method({ ...query(), current, size })
    return { rows: data?.rows ?? [], total: data?.totalRows ?? 0 }
  }
}

/** Lists asked for with {pageNo, pageSize, condition}; empty conditions are sent too. */
export function conditionPages<Row>(
  method: (request: ConditionPage) => Promise<Answered<Rows<Row>>>,
  conditions: () => QueryCondition[],
): LoadPage<Row> {
  return async (pageNo, pageSize) => {
    const { data } = await method({ pageNo, pageSize, condition: conditions() })
    return { rows: data?.rows ?? [], total: data?.totalRows ?? 0 }
  }
}

/** Lists asked for with {pageQuery: {pageNum, pageSize}}. */
export function pageQueryPages<Row, Query extends object = object>(
  method: (request: Query & NumberedPage) => Promise<Answered<NumberedRows<Row>>>,
  query: () => Query & { pageQuery?: Order },
): LoadPage<Row> {
  return async (pageNum, pageSize) => {
    const { pageQuery, ...rest } = query()
    const { data } = await method({
      ...(rest as unknown as Query),
      pageQuery: { pageNum, pageSize, ...pageQuery },
    })
    return { rows: data?.list ?? [], total: data?.total ?? 0 }
  }
}

type Answered<Data> = { data?: Data | null }

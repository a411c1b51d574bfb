import { onScopeDispose, shallowReactive } from 'vue'
import { onOutdated, usePageView, useRefresh } from '@/context'
import { NotAsked } from '@/platform/errors'
import { currentPage, onLoad, onReturn, usePage } from '@/platform/pages'
import type {
  ConditionPage,
  CurrentPage,
  NumberedPage,
  NumberedRows,
  Order,
  QueryCondition,
  Rows,
} from '@/request'
import { Refusal } from '@/request/errors'
import { noRows, pagesOf, type FoundRows } from './known-rows'

export interface PageOfRows<Row> {
  rows: Row[]
  /** How many rows there are over all pages. */
  total?: number | string
  /** Said instead of a total by back ends that don't count. */
  last?: boolean
}

/** Answers the pages of one query. */
export type LoadPage<Row> = (page: number, size: number) => Promise<PageOfRows<Row>>

export interface PagerOptions<Row> {
  /**
   * Called once for each query that the user confirms; reads what is asked for now. Throws `NotAsked`
   * while the user has yet to choose something: the list is empty then.
   */
  load: () => LoadPage<Row> | Promise<LoadPage<Row>>
  size?: number
  /**
   * Which return to the page loads the rows again; by default one that the page above marked, or
   * on which something that was sent has failed.
   */
  onReturn?: 'marked' | 'always' | 'never'
}

export interface Pager<Row> {
  rows: Row[]
  /** Placeholders stand for the rows: a query takes longer than a moment. */
  readonly opening: boolean
  readonly loading: boolean
  /** The list was read to its end; the next rows are on their way. */
  readonly growing: boolean
  readonly finished: boolean
  readonly empty: boolean
  /** The newest rows that were asked for couldn't be had; `more` tries again. */
  readonly failed: boolean
  /** Why no rows are left of those that were there. */
  readonly refusal?: string
  /** How many pages are there; 0 until the first answer. */
  readonly pages: number
  /** How many rows the back end counts over all pages; 0 where it doesn't. */
  readonly total: number
  /** Grows with each new query that was answered: its rows are read from the first one on. */
  readonly queries: number
  /** Grows whenever the rows are all fresh. */
  readonly round: number
  /** Starts with a new query. */
  reload: () => Promise<void>
  /** Loads all the query's pages again; their rows stay until the fresh ones are there. */
  refresh: () => Promise<void>
  /** Adds the next page, also while the known ones are loaded again. */
  more: () => Promise<void>
}

/** Placeholders that go at once only flicker. */
const moment = 200

/**
 * A list that grows page by page. All its rows belong to the query that was confirmed last: what is
 * typed meanwhile changes nothing, and neither does a late answer or failure of an earlier one.
 */
export function usePager<Row>({
  load,
  size = 10,
  onReturn: restart = 'marked',
}: PagerOptions<Row>): Pager<Row> {
  const view = usePageView()
  const page = usePage()
  const { restRefresh } = useRefresh()
  /** What was confirmed last, and how many of its pages were there last; 0 until the first answer. */
  let query: { loadPage?: LoadPage<Row>; pages: number } = { pages: 0 }
  let newest = 0
  let pending = Promise.resolve()
  let outdated = false
  let placeholders: ReturnType<typeof setTimeout> | undefined

  const list = shallowReactive({
    rows: [] as Row[],
    pages: 0,
    total: 0,
    queries: 0,
    round: 0,
    opening: false,
    loading: false,
    growing: false,
    finished: false,
    failed: false,
    refusal: undefined as string | undefined,
    get empty() {
      return this.finished && !this.rows.length
    },
    reload,
    refresh,
    more,
  })

  /** Whoever waits for rows waits for the newest ones, should these be asked for meanwhile. */
  const read = () => (pending = readRows())

  async function readRows(): Promise<void> {
    const turn = ++newest
    const isNewest = () => turn === newest
    const asked = query
    const isNext = list.pages > 0
    Object.assign(list, { loading: true, failed: false })
    list.growing ||= isNext
    clearTimeout(placeholders)
    if (!asked.pages) placeholders = setTimeout(showPlaceholders, moment)
    try {
      const pages = pagesOf((asked.loadPage ??= await load()), size)
      const found = await (isNext ? pages.next(list, isNewest) : pages.first(asked.pages || 1))
      if (!isNewest()) return pending
      take(found)
      if (!isNext) list.round++
    } catch (error) {
      if (!isNewest()) return pending
      if (!asked.pages) clear()
      if (error instanceof NotAsked || error instanceof Refusal) take(noRows)
      else list.failed = true
      view.fail(error)
    }
    const isNextAwaited = !isNext && list.growing && !list.failed
    settle()
    if (isNextAwaited) void more()
  }

  function take({ refusal, ...found }: FoundRows<Row>) {
    // What was done with the last row is told at this moment: these words stand in the rows' place.
    const standsInPlace = query.pages > 0 && !found.pages
    if (refusal && !standsInPlace) view.fail(refusal)
    if (!query.pages) list.queries++
    query.pages = found.pages || 1
    Object.assign(list, found, { refusal: standsInPlace ? refusal?.msg : undefined })
  }

  function settle() {
    clearTimeout(placeholders)
    Object.assign(list, { loading: false, growing: false, opening: false })
  }

  function clear() {
    list.rows = []
    Object.assign(list, { total: 0, finished: false })
  }

  function showPlaceholders() {
    clear()
    list.opening = true
  }

  function refresh() {
    outdated = false
    // All pages are read from the first one on; should that fail, the old rows get no later page.
    list.pages = 0
    return read()
  }

  function reload() {
    query = { pages: 0 }
    list.growing = false
    return refresh()
  }

  function more() {
    // While a list opens, its first rows are the next ones.
    if (list.loading) list.growing = query.pages > 0
    else if (list.failed || !list.finished) return read()
    return pending
  }

  onLoad(() => void reload())
  if (restart !== 'never') {
    const stopListening = onOutdated((failedOn) => {
      if (failedOn === page) return
      outdated = true
      if (page === currentPage()) void refresh()
    })
    onScopeDispose(stopListening)
    onReturn(() => {
      if (restart === 'marked') restRefresh(() => void (outdated = true))
      if (outdated || restart === 'always') void refresh()
    })
  }
  onScopeDispose(() => {
    newest++
    // Who still waits for rows gets no more.
    pending = Promise.resolve()
    list.finished = true
    settle()
  })

  return list
}

/** Pages of a query that reaches until now: it is made anew whenever the first one is loaded. */
export function untilNow<Row>(query: () => LoadPage<Row>): LoadPage<Row> {
  let pages: LoadPage<Row>
  return (page, size) => {
    if (page === 1) pages = query()
    return pages(page, size)
  }
}

/** Lists asked for with {current, size, data}. */
export function currentPages<Row, Query extends object = object>(
  method: (request: Query & Pick<CurrentPage, 'current' | 'size'>) => Promise<Answered<Rows<Row>>>,
  query: Query,
): LoadPage<Row> {
  return async (current, size) => {
    const { data } = await method({ ...query, current, size })
    return { rows: data?.rows ?? [], total: data?.totalRows ?? 0 }
  }
}

/** Lists asked for with {pageNo, pageSize, condition}; empty conditions are sent too. */
export function conditionPages<Row>(
  method: (request: ConditionPage) => Promise<Answered<Rows<Row>>>,
  condition: QueryCondition[],
): LoadPage<Row> {
  return async (pageNo, pageSize) => {
    const { data } = await method({ pageNo, pageSize, condition })
    return { rows: data?.rows ?? [], total: data?.totalRows ?? 0 }
  }
}

/** Lists asked for with {pageQuery: {pageNum, pageSize}}. */
export function pageQueryPages<Row, Query extends object = object>(
  method: (request: Query & NumberedPage) => Promise<Answered<NumberedRows<Row>>>,
  /** May name an order in `pageQuery`. */
  query: Query,
): LoadPage<Row> {
  return async (pageNum, pageSize) => {
    const { data } = await method({
      ...query,
      pageQuery: { pageNum, pageSize, ...(query as { pageQuery?: Order }).pageQuery },
    })
    return { rows: data?.list ?? [], total: data?.total ?? 0 }
  }
}

type Answered<Data> = { data?: Data | null }

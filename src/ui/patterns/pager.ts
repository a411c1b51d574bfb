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
  readonly finished: boolean
  readonly empty: boolean
  /** The newest rows that were asked for couldn't be had; `more` tries again. */
  readonly failed: boolean
  /** Why no rows are left of those that were there. */
  readonly refusal?: string
  /** How many pages are there; 0 until the first answer. */
  readonly page: number
  readonly total: number
  /** Grows with each new query that was answered: its rows are read from the first one on. */
  readonly queries: number
  /** Grows whenever the rows are all fresh. */
  readonly round: number
  /** Starts with a new query. */
  reload: () => Promise<void>
  /** Loads all the query's pages again; their rows stay until the fresh ones are there. */
  refresh: () => Promise<void>
  more: () => Promise<void>
}

interface Answer<Row> extends PageOfRows<Row> {
  refusal?: Refusal
}

function noneIfRefused(refusal: unknown): Answer<never> {
  if (refusal instanceof Refusal) return { rows: [], refusal }
  throw refusal
}

/** Finds the row that is the same as another one. */
function sameAmong<Row>(rows: Row[]) {
  const known = new Map(rows.map((row) => [JSON.stringify(row), row]))
  return (row?: Row) => known.get(JSON.stringify(row))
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
  /** With how many of its pages were there last; none until the first answer. */
  let query: { pages?: LoadPage<Row>; known?: number } = {}
  let newest = 0
  let pending = Promise.resolve()
  let outdated = false
  let placeholders: ReturnType<typeof setTimeout> | undefined

  const list = shallowReactive({
    rows: [] as Row[],
    page: 0,
    total: 0,
    queries: 0,
    round: 0,
    opening: false,
    loading: false,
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

  function loadPages(from: number, to = from) {
    pending = readPages(from, to)
    return arrival()
  }

  /** Whoever waits for rows waits for the newest ones, should these be asked for meanwhile. */
  async function arrival() {
    const awaited = pending
    await awaited
    if (awaited !== pending) await arrival()
  }

  async function readPages(from: number, to: number) {
    const turn = ++newest
    const asked = query
    Object.assign(list, { loading: true, failed: false })
    clearTimeout(placeholders)
    if (!asked.known) placeholders = setTimeout(showPlaceholders, moment)
    try {
      const loadPage = (asked.pages ??= await load())
      const ask = (first: number): Promise<Answer<Row>[]> =>
        Promise.all(
          Array.from({ length: to - first + 1 }, (_, index) =>
            loadPage(first + index, size).catch(noneIfRefused),
          ),
        )
      let first = from
      let answers = await ask(first)
      if (turn === newest && from > 1 && hasMoved(answers[0]!)) {
        const all = await ask(1)
        if (!all[0]!.refusal) [first, answers] = [1, withKnown(all)]
      }
      if (turn !== newest) return
      take(first, answers)
      if (from === 1) list.round++
    } catch (error) {
      if (turn !== newest) return
      if (!asked.known) clear()
      if (error instanceof NotAsked || error instanceof Refusal) take(1, [])
      else list.failed = true
      view.fail(error)
    } finally {
      if (turn === newest) settle()
    }
  }

  /** Whether rows have come or gone since: some of the next ones stand on another page now. */
  function hasMoved({ rows, total, refusal }: Answer<Row>) {
    if (refusal) return list.total > list.rows.length
    return Number(total) ? Number(total) !== list.total : !!sameAmong(list.rows)(rows[0])
  }

  /** Rows that are the same stay the same: they may be ticked. */
  function withKnown(answers: Answer<Row>[]) {
    const same = sameAmong(list.rows)
    return answers.map(({ rows, ...answer }) => ({
      ...answer,
      rows: rows.map((row) => same(row) ?? row),
    }))
  }

  /** The list ends where the back end refuses a page, unless it counts more rows. */
  function take(from: number, answers: Answer<Row>[]) {
    const isRefreshed = from === 1 && Boolean(query.known)
    const refused = answers.find((answer) => answer.refusal)
    const pages = refused ? answers.slice(0, answers.indexOf(refused)) : answers
    const fresh = pages.flatMap((page) => page.rows)
    if (!query.known) list.queries++
    list.rows = from === 1 ? fresh : [...list.rows, ...fresh]
    list.page = from - 1 + pages.length
    query.known = list.page || 1

    const { rows = [], total, last } = pages.at(-1) ?? { total: from === 1 ? 0 : list.total }
    list.total = Number(total ?? list.rows.length)
    list.failed = !!refused && list.total > list.rows.length
    const isLast = last ?? (total ? size * list.page >= list.total : false)
    list.finished = !list.failed && (!!refused || !rows.length || isLast)
    // What was done with the last row is told at this moment: these words stand in the rows' place.
    list.refusal = refused && isRefreshed && !pages.length ? refused.refusal!.msg : undefined
    if (refused && !list.refusal && (list.failed || !pages.length)) view.fail(refused.refusal)
  }

  function settle() {
    clearTimeout(placeholders)
    Object.assign(list, { loading: false, opening: false })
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
    // Should it fail, the old rows get no later page after them.
    list.page = 0
    return loadPages(1, query.known)
  }

  function reload() {
    query = {}
    return refresh()
  }

  async function more() {
    if (list.loading) return arrival()
    if (list.finished && !list.failed) return
    await (list.page ? loadPages(list.page + 1) : refresh())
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

import { Refusal } from '@/request/errors'
import type { LoadPage } from './pager'

/** The rows of a query as far as they have been read. */
export interface KnownRows<Row> {
  rows: Row[]
  /** How many pages of them there are. */
  pages: number
  /** How many rows the back end counts over all pages; 0 where it doesn't. */
  total: number
}

export interface FoundRows<Row> extends KnownRows<Row> {
  /** There are no more. */
  finished: boolean
  /** More are counted, but the back end refuses them. */
  failed: boolean
  /** Why no page has come, or not all that there are. */
  refusal?: Refusal
}

export const noRows: FoundRows<never> = {
  rows: [],
  pages: 0,
  total: 0,
  finished: true,
  failed: false,
}

function refusalOf(error: unknown) {
  if (error instanceof Refusal) return error
  throw error
}

/** Reads the pages of one query. They end where the back end refuses one, unless it counts more rows. */
export function pagesOf<Row>(loadPage: LoadPage<Row>, size: number) {
  async function readOn(known: KnownRows<Row>, count: number) {
    const before = known.pages
    const answers = await Promise.all(
      Array.from({ length: count }, (_, index) =>
        loadPage(before + index + 1, size).catch(refusalOf),
      ),
    )
    // Only now: the known rows may have been changed on the screen meanwhile.
    const { rows, total } = known
    const found: FoundRows<Row> = { rows, total, pages: before, finished: false, failed: false }
    for (const answer of answers) {
      if (answer instanceof Refusal) {
        found.failed = found.total > found.rows.length
        found.finished = !found.failed
        if (found.failed || found.pages === before) found.refusal = answer
        break
      }
      found.rows = [...found.rows, ...answer.rows]
      found.pages++
      found.total = Number(answer.total ?? 0)
      const hasAll = found.total > 0 && size * found.pages >= found.total
      found.finished = !answer.rows.length || (answer.last ?? hasAll)
    }
    return found
  }

  return {
    first: (count: number) => readOn(noRows, count),

    /** Once rows have come or gone, some of the next ones stand on another page: all are read again. */
    async next(known: KnownRows<Row>, isWanted: () => boolean) {
      const next = await readOn(known, 1)
      if (!isWanted()) return next
      const same = new Map(known.rows.map((row) => [JSON.stringify(row), row]))
      const isKnown = same.has(JSON.stringify(next.rows[known.rows.length]))
      const isRecounted = next.total > 0 && next.total !== known.total
      if (!next.failed && !isRecounted && !isKnown) return next

      const all = await readOn(noRows, known.pages + 1)
      // Rows that are the same stay the same: they may be ticked.
      return all.pages
        ? { ...all, rows: all.rows.map((row) => same.get(JSON.stringify(row)) ?? row) }
        : next
    },
  }
}

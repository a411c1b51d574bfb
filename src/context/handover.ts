import { router, type NavRequest } from '@/app/router'
import { NothingToShow, onReturn, usePage } from '@/platform/pages'
import { useRefresh } from './refresh'

/**
 * The way of a record to the page that shows it, and of that page's result back. Declared once,
 * beside the record's type, and used by both pages:
 *
 *     const ticket = defineHandover<WorkTicket>('ticket')
 *     ticket.open('/pages/device/task/detail', row) // the page below
 *     const row = ticket.take() // the page above
 *
 * The record belongs to the page that was opened with it, as a copy, and survives a reload.
 */
export function defineHandover<T, Result = undefined>(
  name: string,
  /** Proves something, such as a scanned code: no address brings it. */
  { isProof }: { isProof?: boolean } = {},
) {
  const find = () => {
    const { params, query } = usePage()!
    return (params[name] ?? (isProof ? undefined : parsed(query[name]))) as T | undefined
  }

  return {
    open(path: string, record: T, request?: Omit<NavRequest, 'path' | 'params'>) {
      router.push({ ...request, path, params: { [name]: record } })
    },
    /** Without its record the page says that there is nothing to show. */
    take(): T {
      const record = find()
      if (record === undefined) throw new NothingToShow()
      return record
    },
    /** For pages that open without a record, too. */
    find,

    /** In the set-up of the page above: answers what hands the result back and closes the page. */
    useReturn() {
      const { backRefresh } = useRefresh()
      return (result: Result) => backRefresh(result, name)
    },
    /** The same, over the page in between. */
    useReturnOver() {
      const { backRefreshTwoPages } = useRefresh()
      return (result: Result) => backRefreshTwoPages(result, name)
    },
    /** For a submission, which marks the page below by itself. */
    result: (info: Result) => ({ info, from: name }),
    /** The same for a page that stays open: its user leaves with the last result. */
    useResult() {
      const { markBelow } = useRefresh()
      return (result: Result) => markBelow(result, name)
    },
    /** In the set-up of the page below: takes the result, once, when the user is back. */
    onReturn(take: (result: Result) => unknown) {
      const { restRefresh } = useRefresh()
      onReturn(() => restRefresh<Result>((result) => take(result as Result), name))
    },
  }
}

/** Addresses from outside carry the record as JSON text. */
function parsed(text?: string): unknown {
  try {
    return JSON.parse(text!)
  } catch {
    return undefined
  }
}

import { back, currentPage, pageBelow, usePage } from '@/platform/pages'

/** How a page hands a result to the page below it. */
export function useRefresh() {
  const page = usePage()

  /** Answers whether there is one to mark. A page that its user has already left marks none. */
  function mark(delta: number, info: unknown, from = ''): boolean {
    const receiver = pageBelow(delta)
    if (!receiver || page !== currentPage()) return false
    receiver.refreshIfNeeded = true
    receiver.pageCommunicationInfo = info || undefined
    receiver.handedBackAs = from
    return true
  }

  function handBack(delta: number, info: unknown, from?: string) {
    if (mark(delta, info, from)) void back({ delta })
  }

  return {
    /** Marks the page below for when the user goes back to it, with a result if there is one. */
    markBelow: (info?: unknown) => void mark(1, info),
    /** Marks the page below for a refresh, with a result if there is one, and goes back to it. */
    backRefresh: (info?: unknown, from?: string) => handBack(1, info, from),
    /** The same, over the page in between. */
    backRefreshTwoPages: (info?: unknown, from?: string) => handBack(2, info, from),

    /**
     * To be called when a page shows: the first taker gets what was handed back, unless it answers
     * false to leave it to the next. A hand-over's result goes to that hand-over's taker only.
     */
    restRefresh<T = string>(take: (info?: T) => unknown, from = '') {
      if (!page?.refreshIfNeeded || (page.handedBackAs ?? '') !== from) return
      if (take(page.pageCommunicationInfo as T | undefined) === false) return
      delete page.refreshIfNeeded
      delete page.pageCommunicationInfo
    },
  }
}

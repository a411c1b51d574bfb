import { back, currentPage, pageBelow, usePage } from '@/platform/pages'

/** How a page hands a result to the page below it. */
export function useRefresh() {
  const page = usePage()

  /** Answers whether there is one to mark. A page that its user has already left marks none. */
  function mark(delta: number, info: unknown): boolean {
    const receiver = pageBelow(delta)
    if (!receiver || page !== currentPage()) return false
    receiver.refreshIfNeeded = true
    receiver.pageCommunicationInfo = info || undefined
    return true
  }

  function handBack(delta: number, info: unknown) {
    if (mark(delta, info)) void back({ delta })
  }

  return {
    /** Marks the page below for when the user goes back to it, with a result if there is one. */
    markBelow: (info?: unknown) => void mark(1, info),
    /** Marks the page below for a refresh, with a result if there is one, and goes back to it. */
    backRefresh: (info?: unknown) => handBack(1, info),
    /** The same, over the page in between. */
    backRefreshTwoPages: (info?: unknown) => handBack(2, info),

    /**
     * To be called when a page shows: the first taker gets what was handed back, unless it answers
     * false to leave it to the next.
     */
    restRefresh<T = string>(take: (info?: T) => unknown) {
      if (!page?.refreshIfNeeded) return
      if (take(page.pageCommunicationInfo as T | undefined) === false) return
      delete page.refreshIfNeeded
      delete page.pageCommunicationInfo
    },
  }
}

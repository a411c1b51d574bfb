import { emit, listen } from '@/platform/events'
import { back, callBack, pageBelow, usePage, type Page } from '@/platform/pages'
import { RequestError } from '@/request/errors'

/** Hears on which page something that was sent has failed. */
export const onOutdated = (call: (page?: Page) => void) => listen('outdated', call)

/** Hears for which page something has been done above it. */
export const onMarked = (call: (page: Page) => void) => listen('marked', call)

/** How a page hands a result to the page below it. */
export function useRefresh() {
  const page = usePage()
  /** They are known from the start: when an answer comes, their user may have left this page. */
  const below = [pageBelow(1, page), pageBelow(2, page)]

  function mark(count: 1 | 2, info?: unknown, from = '') {
    const receiver = below[count - 1]
    if (!receiver) return
    receiver.refreshIfNeeded = true
    receiver.pageCommunicationInfo = info || undefined
    receiver.handedBackAs = from
    emit('marked', receiver)
    callBack(receiver)
  }

  /** A page that its user has already left closes no other. */
  function handBack(count: 1 | 2, info: unknown, from?: string) {
    if (!pageBelow(0, page)) return
    mark(count, info, from)
    void back({ delta: count, by: page })
  }

  return {
    /**
     * Marks the page below for a refresh, with a result if there is one. It loads again when the
     * user goes back to it, or at once if they are there already. The second page below is the one
     * under a form of two steps.
     */
    markBelow: (info?: unknown, from?: string, count: 1 | 2 = 1) => mark(count, info, from),
    /**
     * After a failure others may have changed what was to be changed, or it has come through all the
     * same: the other pages' lists load again, so that the next try has the present records.
     */
    outdateLists(failure: unknown) {
      const wasSent = failure instanceof RequestError && failure.code !== 'none'
      if (wasSent) emit('outdated', page)
    },
    /** Marks the page below for a refresh, with a result if there is one, and goes back to it. */
    backRefresh: (info?: unknown, from?: string) => handBack(1, info, from),
    /** The same, over the page in between. */
    backRefreshTwoPages: (info?: unknown, from?: string) => handBack(2, info, from),

    /**
     * To be called at a return: the first taker gets what was handed back. A hand-over's result goes
     * to that hand-over's takers only; of several fields each answers false to what isn't its own.
     */
    restRefresh<T = string>(take: (info?: T) => unknown, from = '') {
      if (!page?.refreshIfNeeded || (page.handedBackAs ?? '') !== from) return
      if (take(page.pageCommunicationInfo as T | undefined) === false) return
      delete page.refreshIfNeeded
      delete page.pageCommunicationInfo
    },
  }
}

import { currentPage } from '@/platform/pages'
import { Refusal } from '@/request/errors'
import { announceFailure } from './page-view'

/**
 * For what a page shows or needs beside its own record. A back end that refuses it has answered:
 * there is none. The user is told, and the page goes on as with an empty answer. A lost answer still
 * fails, as asking again helps then.
 */
export async function ifAny<Answer>(
  call: Promise<Answer>,
  tell: (refusal: Refusal) => void = announceFailure,
): Promise<Partial<Answer>> {
  const page = currentPage()
  try {
    return await call
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    if (page === currentPage()) tell(error)
    return {}
  }
}

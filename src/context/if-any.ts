import { currentPage, type Page } from '@/platform/pages'
import { Refusal } from '@/request/errors'
import { announceFailure } from './page-view'

const said = new WeakMap<Page, Set<string>>()

/** Whether the page that shows hasn't said this yet: what it asks again is refused again. */
export function isNews(words: string): boolean {
  const page = currentPage()
  if (!page) return true
  const before = said.get(page) ?? new Set()
  said.set(page, new Set(before).add(words))
  return !before.has(words)
}

const tellOnce = (refusal: Refusal) =>
  isNews(`${refusal.url} ${refusal.msg}`) && announceFailure(refusal)

/**
 * For what a page shows or needs beside its own record. A back end that refuses it has answered:
 * there is none. The user is told, and the page goes on as with an empty answer. A lost answer still
 * fails, as asking again helps then.
 */
export async function ifAny<Answer>(
  call: Promise<Answer>,
  tell: (refusal: Refusal) => void = tellOnce,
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

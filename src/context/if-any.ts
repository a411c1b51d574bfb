import { currentPage, type Page } from '@/platform/pages'
import { Refusal } from '@/request/errors'
import { announceFailure } from './page-view'

const said = new WeakMap<Page, Set<string>>()

/** Says it unless the page that shows has said it before: what is asked again is refused again. */
export function sayOnce(words: string, say: () => unknown) {
  const page = currentPage()
  const before = (page && said.get(page)) ?? new Set()
  if (before.has(words)) return
  if (page) said.set(page, before.add(words))
  say()
}

const tellOnce = (refusal: Refusal) =>
  sayOnce(`${refusal.url} ${refusal.msg}`, () => announceFailure(refusal))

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

/**
 * The same for rows that are read again before they are saved back whole. Once some were `seen`, a
 * chance refusal would delete them, and fails.
 */
export const ifAnyYet = <Answer>(
  call: Promise<Answer>,
  seen: boolean,
  tell?: (refusal: Refusal) => void,
): Promise<Partial<Answer>> => (seen ? call : ifAny(call, tell))

import type { NavigationRequest } from './types'

/** What opens a page again. */
export type Opening = Pick<NavigationRequest, 'url' | 'params'>

/** Splits "/route?key=value" at the first "?"; each item at its first "=", decoded once. */
export function parseAddress(address: string): { route: string; query: Record<string, string> } {
  const [path = '', ...rest] = address.split('?')
  const query: Record<string, string> = {}
  for (const item of rest.join('?').split('&')) {
    if (!item) continue
    const [key = '', ...value] = item.split('=')
    query[decode(key)] = decode(value.join('='))
  }
  return { route: path.replace(/^\/+/, ''), query }
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/*
 * The address bar mirrors the top page and never leads. Entries of our own lie below it in the
 * browser's history, so that the browser's back button can be taken as a back press; after it the app
 * returns to the highest. There are two below, as a second press may come before the first is answered.
 *
 * Browsers pass over entries that no tap has made, and over the app with them. So the first tap makes
 * two more, and nothing is added after a back press.
 */

interface HistoryState {
  /** The place of the entry among ours. */
  level: number
  /** A tap has made it. */
  isTapped?: boolean
  /** The open pages, top last, each with what it was opened with; the browser keeps them. */
  pages?: Opening[]
}

const state = () => history.state as HistoryState | null
const level = () => state()?.level
/** What was open when the app was loaded anew, or closed by the phone. */
export const keptPages = () => state()?.pages ?? []

export function typedAddress(): string {
  return location.hash.replace(/^#\/?/, '')
}

/** Where the browser stood when it last moved. */
let last = -1
/** The highest of our entries; -1 as long as the address that was opened has none. */
let highest = -1

export function mirrorAddress(pages: Opening[]) {
  if (level() === undefined) history.replaceState({ level: last + 1 }, '')
  if (highest < 0) addEntries()
  if (level()! < highest) return history.go(highest - level()!)
  const address = `#${pages.at(-1)!.url}`
  try {
    history.replaceState({ ...state(), pages }, '', address)
  } catch {
    // Too much for the browser: after a reload the page says that it has nothing to show.
    history.replaceState({ ...state(), pages: undefined }, '', address)
  }
}

function addEntries(isTapped = false) {
  for (let count = 0; count < 2; count++) history.pushState({ level: level()! + 1, isTapped }, '')
  highest = last = level()!
}

interface AddressEvents {
  /** The browser itself may have moved the picture already, after a swipe. */
  back: (isMoved: boolean) => void
  typed: (address: string) => void
  /** The browser shows an entry that doesn't tell of the open pages yet. */
  stale: () => void
}

export function watchAddress(on: AddressEvents) {
  last = level() ?? -1
  if (keptPages().length) highest = last
  addEventListener('popstate', ({ hasUAVisualTransition }) => {
    const from = last
    if (level() === undefined) {
      highest = -1
      return on.typed(typedAddress())
    }
    last = level()!
    // Whoever has left the app and comes forward again finds those above.
    highest = Math.max(highest, last)
    if (last > from) on.stale()
    else on.back(hasUAVisualTransition)
  })
  const firstTap = () => {
    if (level() !== highest || state()!.isTapped) return
    addEntries(true)
    on.stale()
  }
  addEventListener('click', firstTap, true)
}

/** Loads the app again at its first page, without anything that its pages held. */
export function startAnew() {
  history.replaceState({ level: level() }, '', location.pathname + location.search)
  location.reload()
}

/** Leaves the app for the page that the browser showed before. */
export function leaveApp() {
  history.back()
}

import type { NavigationRequest } from './types'

type Opening = Pick<NavigationRequest, 'url' | 'params'>

/**
 * The address bar mirrors the top page and never leads. Entries of our own lie below it in the
 * browser's history, so that the browser's back button can be taken as a back press. There are two,
 * as a second press may come before the first is answered.
 */
const TOP = 2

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

interface HistoryState {
  /** The place of the entry among ours. */
  level: number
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

export function mirrorAddress(pages: Opening[]) {
  const address = `#${pages.at(-1)!.url}`
  if (level() === undefined) history.replaceState({ level: 0 }, '')
  while (level()! < TOP) history.pushState({ level: level()! + 1 }, '', address)
  try {
    history.replaceState({ level: TOP, pages }, '', address)
  } catch {
    // Too much for the browser: after a reload the page says that it has nothing to show.
    history.replaceState({ level: TOP }, '', address)
  }
}

interface AddressEvents {
  /** The browser itself may have moved the picture already, after a swipe. */
  back: (isMoved: boolean) => void
  typed: (address: string) => void
}

export function watchAddress(on: AddressEvents) {
  addEventListener('popstate', ({ hasUAVisualTransition }) => {
    if (level() === undefined) on.typed(typedAddress())
    else on.back(hasUAVisualTransition)
  })
}

/** Loads the app again at its first page, without anything that its pages held. */
export function startAnew() {
  history.replaceState(null, '', location.pathname + location.search)
  location.reload()
}

/** Leaves the app for the page that the browser showed before. */
export function leaveApp() {
  history.back()
}

/**
 * The address bar mirrors the top page and never leads. One entry of our own lies below it in the
 * browser's history, so that the browser's back button can be taken as a back press.
 */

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

/** Appends a query; absent values are left out, every other arrives as it was passed. */
export function withQuery(path: string, query: Record<string, unknown> = {}): string {
  const items = Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
  if (!items.length) return path
  return `${path}${path.includes('?') ? '&' : '?'}${items.join('&')}`
}

type Mark = 'below' | 'top' | undefined

const mark = (): Mark => (history.state as { page?: Mark } | null)?.page

export function typedAddress(): string {
  return location.hash.replace(/^#\/?/, '')
}

export function mirrorAddress(fullPath: string) {
  const address = `#${fullPath}`
  if (mark() === 'top') {
    history.replaceState({ page: 'top' }, '', address)
    return
  }
  if (mark() !== 'below') history.replaceState({ page: 'below' }, '')
  history.pushState({ page: 'top' }, '', address)
}

export function watchAddress(on: { back: () => void; typed: (address: string) => void }) {
  addEventListener('popstate', () => {
    if (mark()) on.back()
    else on.typed(typedAddress())
  })
}

/** Leaves the app for the page that the browser showed before. */
export function leaveApp() {
  history.back()
}

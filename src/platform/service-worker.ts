/**
 * Keeps the app on the phone, so that it starts without a network. A release comes whole, and takes the
 * place of the one before when that has been closed.
 */
export {}

interface Lasting extends Event {
  waitUntil(work: Promise<unknown>): void
}
interface Asking extends Event {
  request: Request
  respondWith(answer: Promise<Response>): void
}
declare const self: { clients: { claim(): Promise<void> } }
/** The digests of the release's files, by their paths. */
declare const __FILES__: Record<string, string>

const files = new Map(Object.entries(__FILES__))
const startPage = '/index.html'
/** What earlier releases kept under other names was never checked. */
const cacheName = 'checked'
const open = () => caches.open(cacheName)
/** What hasn't changed since the last release is there already. */
const keyOf = (path: string) => new URL(`${path}?${files.get(path)}`, location.origin).href

/**
 * While a release is replaced, or on a network that wants a sign-in first, anything may come in place of a
 * file: half of it, the next one's, a page. Kept, that would come at every start.
 */
async function keep(path: string) {
  const ask = (cache: RequestCache) =>
    fetch(path, { cache, integrity: files.get(path), priority: 'low' })
  // The browser may have a copy, which may be as bad.
  const answer = await ask('default').catch(() => ask('reload'))
  // A browser refuses to start from a page that was led elsewhere.
  const whole = answer.redirected ? new Response(answer.body, answer) : answer
  await (await open()).put(keyOf(path), whole)
}

/** Several files at a time, as a slow line is slow to answer; not so many that the user waits for them. */
async function fetchRelease(): Promise<void> {
  const kept = new Set((await (await open()).keys()).map(({ url }) => url))
  const missing = [...files.keys()].filter((path) => !kept.has(keyOf(path)))
  if (!missing.length) return
  const fetchNext = async (): Promise<void> => {
    const path = missing.shift()
    if (path) await keep(path).then(fetchNext)
  }
  await Promise.all([fetchNext(), fetchNext(), fetchNext(), fetchNext()])
  // A release that had waited may have begun meanwhile, and dropped what it doesn't know.
  await fetchRelease()
}

async function takeOver() {
  const wanted = new Set([...files.keys()].map(keyOf))
  const cache = await open()
  for (const { url } of await cache.keys()) if (!wanted.has(url)) await cache.delete(url)
  for (const name of await caches.keys()) if (name !== cacheName) await caches.delete(name)
  await self.clients.claim()
}

async function answer(request: Request, path: string) {
  return (await (await open()).match(keyOf(path))) ?? fetch(request)
}

addEventListener('install', (event) => (event as Lasting).waitUntil(fetchRelease()))
addEventListener('activate', (event) => (event as Lasting).waitUntil(takeOver()))
addEventListener('fetch', (event) => {
  const { request } = event as Asking
  const { origin, pathname, search } = new URL(request.url)
  const path = pathname === '/' ? startPage : pathname
  // Whatever else is asked for belongs to the back end.
  if (request.method === 'GET' && origin === location.origin && !search && files.has(path))
    (event as Asking).respondWith(answer(request, path))
})

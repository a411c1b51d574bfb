import { showModal } from './dialogs'

/** The packages have theirs on board, and `npm start` runs the sources. */
const hasReleases = !__PHONE__ && import.meta.env.PROD

/** Keeps the app on the phone, so that it starts without a network, and what people haven't sent yet. */
export function keepOnPhone(): void {
  if (!hasReleases) return
  if (navigator.serviceWorker) void fetchRelease()
  void navigator.storage?.persist?.()
}

/**
 * A browser ends what takes it too long, as a release does on a slow line, and begins again only at the
 * next start. What has come by then is kept, so it goes on after a pause.
 */
async function fetchRelease(pause = 30_000) {
  const goOn = () => void setTimeout(fetchRelease, pause, pause * 2)
  const registration = await navigator.serviceWorker.register('/sw.js').catch(goOn)
  if (!registration) return
  const watch = () => {
    const worker = registration.installing
    if (worker)
      worker.onstatechange = () => {
        worker.onstatechange = null
        if (worker.state === 'redundant') goOn()
      }
  }
  registration.onupdatefound = watch
  watch()
  // Where there is a release already, registering looks for no newer one.
  if (registration.active && !registration.installing) void registration.update().catch(goOn)
}

/** A file of the app is gone from the server when a new release has taken its place there. */
async function isReplaced(): Promise<boolean> {
  // Without a query, the service worker would answer with the page that it keeps.
  const answer = await fetch('/?latest', { cache: 'no-store' })
  if (!answer.ok) throw new Error(`No start page: ${answer.status}`)
  const page = await answer.text()
  // A network that wants a sign-in first answers with a page of its own.
  if (!page.includes(' src="/assets/')) throw new Error('Not the start page')
  const scripts = [...document.querySelectorAll('script[type=module]')]
  return !scripts.every((script) => page.includes(script.getAttribute('src')!))
}

/**
 * Offers a new release, if there is one. The app then opens again at the page that shows, or at the one
 * that is remembered. Nothing typed is lost unasked.
 */
export async function offerRelease(remember = () => {}): Promise<boolean> {
  if (!hasReleases || !(await isReplaced())) return false
  const agreed = await showModal({
    title: '温馨提示',
    content: '应用已更新，重新打开后可使用此页面，未提交的内容将丢失',
    confirmText: '重新打开',
  })
  if (agreed) {
    // It would go on with the release that it keeps; the new one brings its own.
    const worker = await navigator.serviceWorker?.getRegistration()
    await worker?.unregister()
    remember()
    location.reload()
  }
  return true
}

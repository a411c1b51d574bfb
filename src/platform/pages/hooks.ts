import {
  getCurrentInstance,
  inject,
  onBeforeMount,
  onMounted,
  onScopeDispose,
  type InjectionKey,
} from 'vue'
import type { Entry, PageEvent, PageEvents } from './entry'
import { currentPage, top } from './stack'
import type { Page } from './types'

export const entryKey: InjectionKey<Entry> = Symbol('page')

const ownEntry = () => (getCurrentInstance() ? inject(entryKey, undefined) : undefined)

/** The page in which the component stands; outside a component the page that shows. */
export const usePage = (): Page | undefined => ownEntry()?.page ?? currentPage()

/** Thrown by a page that was opened without what it shows. */
export class NothingToShow extends Error {}

/** A record that came in the page's address as JSON text. Without it the page doesn't exist. */
export function passedRecord<T>(name: string): T {
  try {
    return JSON.parse(usePage()!.query[name]!) as T
  } catch {
    throw new NothingToShow()
  }
}

function on<E extends PageEvent>(event: E, hook: PageEvents[E]): Entry {
  const entry = ownEntry()
  if (!entry) throw new Error(`The page event "${event}" is only heard inside a page`)
  const hooks = entry.hooks[event] as Set<PageEvents[E]>
  hooks.add(hook)
  // What has to end with the page ends then, even if its component has gone before.
  if (event !== 'unload') onScopeDispose(() => hooks.delete(hook))
  return entry
}

/** A component made later on an open page gets the events that it missed as soon as it stands. */
function onMissed(entry: Entry, call: () => void) {
  if (entry.phase !== 'new') onMounted(call)
}

/** Before the component is drawn, so that what it asks for is on its way meanwhile. */
export function onLoad(hook: (query: Record<string, string>) => void) {
  const page = usePage()!
  onBeforeMount(() => hook(page.query))
}

export function onShow(hook: PageEvents['show']) {
  const entry = on('show', hook)
  onMissed(entry, () => entry.phase === 'shown' && hook())
}

export function onReady(hook: PageEvents['ready']) {
  onMissed(on('ready', hook), hook)
}

export const onHide = (hook: PageEvents['hide']) => void on('hide', hook)
/** The user is back from a page above, or something that was sent there has come through. */
export const onReturn = (hook: PageEvents['return']) => void on('return', hook)
/** What was entered on the page has been stored, and the page stays. */
export const onSaved = (hook: PageEvents['saved']) => void on('saved', hook)
/** The user goes back from the page. Other pages close with all that were open. */
export const onLeave = (hook: PageEvents['leave']) => void on('leave', hook)
export const onUnload = (hook: PageEvents['unload']) => void on('unload', hook)
export const onPullDownRefresh = (hook: PageEvents['pullDownRefresh']) =>
  void on('pullDownRefresh', hook)
export const onReachBottom = (hook: PageEvents['reachBottom']) => void on('reachBottom', hook)
/** The hook holds the page by answering true. */
export const onBackPress = (hook: PageEvents['backPress']) => void on('backPress', hook)

/** Makes timers that end with the page; each answers how to end it earlier. */
export function usePageTimer() {
  const entry = ownEntry() ?? top()
  return (run: () => void, delay: number) => {
    const id = setTimeout(() => entry?.phase !== 'gone' && run(), delay)
    return () => clearTimeout(id)
  }
}

/** Makes pauses of so many ms; what would come after one ends with the page. */
export function usePagePause() {
  const later = usePageTimer()
  return (delay: number) => new Promise<void>((resolve) => later(resolve, delay))
}

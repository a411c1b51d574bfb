import { markRaw, ref, type Component, type Ref } from 'vue'
import { parseAddress } from './address'
import type {
  BackSource,
  Motion,
  MotionRequest,
  NavigationRequest,
  Page,
  PageSettings,
} from './types'

export interface PageEvents {
  show: () => void
  ready: () => void
  hide: () => void
  return: () => void
  saved: () => void
  stay: () => void
  leave: () => void
  unload: () => void
  pullDownRefresh: () => void
  reachBottom: () => void
  backPress: (source: BackSource) => boolean | void
}

export type PageEvent = keyof PageEvents

export interface Movement {
  name: Motion
  /** In ms. */
  duration?: number
}

/** A page with what the stack alone needs of it. */
export interface Entry {
  page: Page
  component: Component
  title: Ref<string>
  pulling: Ref<boolean>
  motion: Movement
  hooks: { [E in PageEvent]: Set<PageEvents[E]> }
  phase: 'new' | 'shown' | 'hidden' | 'gone'
  scroller?: HTMLElement
}

export function callHooks<E extends PageEvent>(
  entry: Entry,
  event: E,
  ...args: Parameters<PageEvents[E]>
): boolean {
  let held = false
  for (const hook of [...entry.hooks[event]]) {
    try {
      if ((hook as (...args: unknown[]) => unknown)(...args) === true) held = true
    } catch (error) {
      reportError(error)
    }
  }
  return held
}

export function show(entry: Entry | undefined) {
  if (entry?.phase !== 'hidden') return
  entry.phase = 'shown'
  callHooks(entry, 'show')
}

/** A page shows again that another one had covered, unlike one that was left for another app. */
export function uncover(entry: Entry | undefined) {
  if (entry?.phase !== 'hidden') return
  show(entry)
  callHooks(entry, 'return')
}

export function hide(entry: Entry | undefined) {
  if (entry?.phase !== 'shown') return
  entry.phase = 'hidden'
  callHooks(entry, 'hide')
}

export function close(entry: Entry) {
  if (entry.phase === 'gone') return
  entry.phase = 'gone'
  callHooks(entry, 'unload')
}

export function leave(entry: Entry) {
  callHooks(entry, 'leave')
  close(entry)
}

/** Called by the page's view once its first drawing stands, before it is painted. */
export function openingDone(entry: Entry) {
  if (entry.phase !== 'new') return
  entry.phase = 'shown'
  callHooks(entry, 'show')
  callHooks(entry, 'ready')
}

export const moving = (usual: Movement, { animationType, animationDuration }: MotionRequest) => ({
  name: animationType ?? usual.name,
  duration: animationDuration ?? usual.duration,
})

let nextKey = 1

export function makeEntry(
  request: NavigationRequest,
  component: Component,
  name: Motion,
  settings: PageSettings,
) {
  const { url, params = {} } = request
  const { route, query } = parseAddress(url)
  const fullPath = `/${url.replace(/^\/+/, '')}`
  const page = markRaw<Page>({ key: nextKey++, route, fullPath, query, settings, params })
  const entry: Entry = {
    page,
    component: markRaw(component),
    title: ref(settings.title ?? ''),
    pulling: ref(false),
    motion: moving(settings.animation ?? { name }, request),
    hooks: {
      show: new Set(),
      ready: new Set(),
      hide: new Set(),
      return: new Set(),
      saved: new Set(),
      stay: new Set(),
      leave: new Set(),
      unload: new Set(),
      pullDownRefresh: new Set(),
      reachBottom: new Set(),
      backPress: new Set(),
    },
    phase: 'new',
  }
  return entry
}

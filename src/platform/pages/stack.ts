import { shallowReactive, shallowRef, type Component } from 'vue'
import { showToast } from '../dialogs'
import { idle } from '../frame'
import { dismissFront } from '../dialogs/layers'
import {
  keptPages,
  leaveApp,
  mirrorAddress,
  parseAddress,
  typedAddress,
  watchAddress,
  type Opening,
} from './address'
import {
  callHooks,
  close,
  hide,
  leave,
  makeEntry,
  moving,
  show,
  uncover,
  type Entry,
  type Movement,
} from './entry'
import type {
  BackSource,
  Motion,
  MotionRequest,
  NavigationRequest,
  OwnRequest,
  Page,
  PageRecord,
  PageSettings,
} from './types'

interface Setup {
  pages: readonly PageRecord[]
  tabs: readonly string[]
  entryPage: string
  title: string
  /** Routes on which a back press has nowhere to go. */
  roots: readonly string[]
  load: (route: string) => Promise<Component>
  /**
   * Hears of a page that was to be opened and can't be had. If the app is loaded anew right after
   * `remember`, it begins with that page, its record and those below it.
   */
  onMissing?: (remember: () => void) => Promise<unknown>
  /** Stands in the place of a page that can't be had when there is no other to stay on. */
  standIn: Component
  /** Answers the page that is opened alone in this one's place, if this one may not be opened now. */
  redirect?: (route: string) => string | undefined
}

let setup: Setup

/** The open pages, top last. */
export const stack = shallowReactive<Entry[]>([])
/** Tab pages that were opened; they stay while another tab shows. */
export const restingTabs = shallowReactive<Entry[]>([])
/** Pages below that the app hasn't opened again since it was loaded anew. */
let sleeping: Opening[] = []
/** How the change that happens now is animated. */
export const motion = shallowRef<Movement>({ name: 'none' })
const loaded = new Map<string, Promise<Component>>()
const settingsOf = new Map<string, PageSettings>()

export const top = () => stack.at(-1)
export const currentPage = (): Page | undefined => top()?.page
/** Which page lies below the one that shows, or below another. */
export function pageBelow(count = 1, page = currentPage()): Page | undefined {
  return stack[stack.findIndex((entry) => entry.page === page) - count]?.page
}

/** The page that shows hears of something that was left for it only now. */
export function callBack(page: Page) {
  const entry = top()
  if (entry?.page === page) callHooks(entry, 'return')
}

const telling = (event: 'saved' | 'stay') => (page?: Page) => {
  const entry = stack.find((entry) => entry.page === page)
  if (entry) callHooks(entry, event)
}

export const tellSaved = telling('saved')
/** The user was asked whether to leave the page, and doesn't. */
export const tellStaying = telling('stay')

/** An unknown route gives the page that says so. One that was loaded before opens within the tap. */
export function loadPage(route: string): Promise<Component> {
  let page = loaded.get(route)
  if (!page) {
    page = setup.load(route)
    loaded.set(route, page)
    page.catch(() => loaded.delete(route))
  }
  return page
}

/** What opens the pages again as they are now, top last. */
const openings = (): Opening[] => [
  ...sleeping,
  ...stack.map(({ page }) => ({ url: page.fullPath, params: page.params })),
]

let mirroring = false

/** The address follows soon; what the page shows comes first. */
function afterChange() {
  if (mirroring) return
  mirroring = true
  void idle(100).then(() => {
    mirroring = false
    if (top()) mirrorAddress(openings())
  })
}

/** Navigations run one after the other; the last one asked for again while it waits is one. */
let queue: Promise<unknown> = Promise.resolve()
let last: { id: string; run: Promise<void> } | undefined
/** The page or tab that its user asked for last, until it is there. */
let wanted: NavigationRequest | undefined
/** Ends the wait for the one that is coming. */
let giveUp = () => {}
/** Its user has tapped something else while its code was coming, or gone back. */
class GivenUp extends Error {}

function enqueue(kind: string, request: NavigationRequest, change: () => Promise<void> | void) {
  const id = JSON.stringify([kind, request.url, request.params])
  if (last?.id === id) return last.run
  const canBeGivenUp = !request.by && (kind === 'navigateTo' || kind === 'switchTab')
  if (!request.by) {
    wanted = canBeGivenUp ? request : undefined
    giveUp()
  }
  /** It happens, and is complete, once the page that asks for it shows again. */
  let isPutOff = false
  const unlessPutOff = (tell?: () => void) => () => (isPutOff ? undefined : tell?.())
  const run = queue
    .then(() => {
      if (canBeGivenUp && request !== wanted) throw new GivenUp()
      const asking = request.by ? stack.find(({ page }) => page === request.by) : top()
      if (asking === top()) return change()
      if (!asking) return
      isPutOff = true
      const goOn = () => {
        asking.hooks.return.delete(goOn)
        void enqueue(kind, request, change)
      }
      asking.hooks.return.add(goOn)
    })
    .then(afterChange)
    .finally(() => {
      if (last?.id === id) last = undefined
      if (wanted === request) wanted = undefined
    })
    .then(unlessPutOff(request.success), (error) => {
      if (error instanceof GivenUp) return
      console.error(`Opening ${parseAddress(request.url).route} failed`, error)
      const msg = '页面打开失败，请检查网络后重试'
      if (request.fail) request.fail({ msg })
      else showToast({ title: msg })
    })
    .then(unlessPutOff(request.complete))
    // What a caller gets wrong doesn't end all later navigations.
    .catch(reportError)
  queue = run
  last = { id, run }
  return run
}

/** Its user waits no longer for the page that is coming. */
export function stopWaiting() {
  last = wanted = undefined
  giveUp()
}

/** Opens a page in its way, unless its user is led to another one. */
function enter(kind: string, request: NavigationRequest, change: () => Promise<void>) {
  return enqueue(kind, request, () => {
    const other = setup.redirect?.(parseAddress(request.url).route)
    if (other === undefined) return change()
    if (other !== top()?.page.route) return openAlone({ url: other })
  })
}

export function navigateTo(request: NavigationRequest) {
  return enter('navigateTo', request, async () => {
    const entry = await prepare(request, 'slide', openings)
    hide(top())
    motion.value = entry.motion
    stack.push(entry)
  })
}

export function redirectTo(request: NavigationRequest) {
  return enter('redirectTo', request, async () => {
    const entry = await prepare(request, 'none', () => openings().slice(0, -1))
    const old = stack.at(-1)
    if (old) close(old)
    motion.value = entry.motion
    stack.splice(-1, 1, entry)
  })
}

export function reLaunch(request: NavigationRequest) {
  return enter('reLaunch', request, () => openAlone(request))
}

async function openAlone(request: NavigationRequest) {
  const entry = await prepare(request, 'none')
  const old = [...stack].reverse()
  old.forEach(close)
  forgetTabs()
  sleeping = []
  motion.value = entry.motion
  stack.splice(0, stack.length, entry)
}

/** Closes every page above the tabs and shows the tab asked for, as it was left. */
export function switchTab(request: NavigationRequest) {
  return enter('switchTab', request, async () => {
    const { route } = parseAddress(request.url)
    const known = [...stack.slice(0, 1), ...restingTabs].find((entry) => entry.page.route === route)
    const target = known ?? (await prepare(request, 'none'))
    if (known && request.params) Object.assign(known.page, { params: request.params })
    const [first, ...above] = stack
    above.reverse().forEach(close)
    sleeping = []
    if (first && first !== target) {
      if (setup.tabs.includes(first.page.route)) {
        hide(first)
        restingTabs.push(first)
      } else close(first)
    }
    const resting = restingTabs.indexOf(target)
    if (resting >= 0) restingTabs.splice(resting, 1)
    motion.value = { name: 'none' }
    stack.splice(0, stack.length, target)
    uncover(target)
  })
}

/** Tabs that don't show are opened anew next time. */
export function forgetTabs() {
  restingTabs.splice(0).forEach(close)
}

export async function preloadPage(request: NavigationRequest) {
  await loadPage(parseAddress(request.url).route).then(request.success, () =>
    request.fail?.({ msg: '页面加载失败' }),
  )
  request.complete?.()
}

let preloaded: Promise<void> | undefined

/**
 * Fetches the code of a page that may be opened next, one after the other, while all is quiet. What the
 * first page itself still needs comes before.
 */
export function preloadWhenIdle(url: string) {
  const { route } = parseAddress(url)
  preloaded ??= new Promise((begin) => setTimeout(begin, 300))
  preloaded = preloaded
    .then(() => idle())
    .then(() => loadPage(route))
    .then(
      () => {},
      () => {},
    )
}

async function prepare(request: NavigationRequest, motion: Motion, below = (): Opening[] => []) {
  const { url, params } = request
  const { route } = parseAddress(url)
  const settings = { title: setup.title, ...settingsOf.get(route) }
  const givenUp = new Promise<never>((_, reject) => {
    if (request === wanted) giveUp = () => reject(new GivenUp())
  })
  try {
    const code = await Promise.race([givenUp, loadPage(route)])
    return makeEntry(request, code, motion, settings)
  } catch (error) {
    if (error instanceof GivenUp) throw error
    const remember = () => top() && mirrorAddress([...below(), { url, params }])
    await Promise.race([givenUp, setup.onMissing?.(remember)])
    if (top()) throw error
    return makeEntry(request, setup.standIn, motion, settings)
  }
}

interface BackRequest extends MotionRequest, OwnRequest {
  delta?: number
  source?: BackSource
}

export function back({ delta = 1, source = 'app', by, ...request }: BackRequest = {}) {
  const url = top()?.page.fullPath ?? ''
  return enqueue(`back ${delta} ${by?.key}`, { url, by }, () => {
    const entry = top()
    if (!entry || callHooks(entry, 'backPress', source)) return
    if (stack.length <= delta && !isRoot(stack[0]!)) return wake(delta - stack.length + 1)
    const closing = stack.slice(Math.max(1, stack.length - delta)).reverse()
    closing.forEach(leave)
    motion.value = moving(entry.motion, request)
    stack.splice(stack.length - closing.length)
    uncover(top())
  })
}

/** Opens the page that lay so many below. One that was opened by its address has none. */
async function wake(count: number) {
  const lower = sleeping.at(-count) ?? sleeping[0]
  if (!lower) {
    const alone = top()!
    callHooks(alone, 'leave')
    return void switchTab({ url: alone.page.backPath ?? `/${setup.entryPage}`, by: alone.page })
  }
  const entry = await prepare(lower, 'none', () => sleeping.slice(0, -count))
  sleeping.splice(-count)
  const old = [...stack].reverse()
  old.forEach(leave)
  motion.value = { name: 'none' }
  stack.splice(0, stack.length, entry)
}

/**
 * A press on the title arrow, the phone's back key or the browser's back button. While a page is still
 * coming, it gives up that one.
 */
export async function pressBack(request: MotionRequest = {}) {
  const entry = top()
  if (dismissFront(entry?.page)) return afterChange()
  if (!entry) return
  if (wanted) {
    stopWaiting()
    return afterChange()
  }
  if (stack.length > 1 || !isRoot(entry)) {
    // The page below may be long in coming.
    afterChange()
    await back({ source: 'user', ...request })
  } else if (callHooks(entry, 'backPress', 'user')) afterChange()
  else leaveApp()
}

/** Answers whether nothing is in the way of another root page. */
export const isAtRoot = () => !top() || isRoot(top()!)

/**
 * Goes back to the root page, each step as if the user had pressed the key. A page may ask or hold them
 * first, as it does with what isn't sent: answers whether they have left it within a minute.
 */
export async function returnToRoot(): Promise<boolean> {
  while (!isAtRoot()) {
    const entry = top()!
    const isLeft = new Promise<boolean>((resolve) => {
      entry.hooks.leave.add(() => resolve(true))
      entry.hooks.stay.add(() => resolve(false))
      setTimeout(resolve, 60_000, false)
    })
    await back({ source: 'user', animationType: 'none' })
    if (!(await isLeft)) return false
    await queue
    if (top() === entry) return false
  }
  return true
}

/** Nothing lies behind these pages: the tabs and the sign-in. */
export const isRoot = (entry: Entry) => setup.roots.includes(entry.page.route)

export async function startPages(given: Setup) {
  setup = given
  for (const { route, settings } of setup.pages) settingsOf.set(route, settings)
  watchAddress({
    back: (isMoved) => void pressBack(isMoved ? { animationType: 'none' } : {}),
    typed: (address) => void reLaunch({ url: address || `/${setup.entryPage}` }),
    stale: afterChange,
  })
  document.addEventListener('visibilitychange', () => (document.hidden ? hide : show)(top()))
  const kept = keptPages()
  await reLaunch({
    url: typedAddress() || `/${setup.entryPage}`,
    params: kept.at(-1)?.params,
  })
  sleeping = kept.slice(0, -1)
  afterChange()
}

export function setPageTitle(text: string) {
  const entry = top()
  if (entry) entry.title.value = text
}

export function scrollPageTo(position: number) {
  top()?.scroller?.scrollTo({ top: position, behavior: 'smooth' })
}

export function startPullDownRefresh() {
  const entry = top()
  if (!entry || entry.pulling.value) return
  entry.pulling.value = true
  callHooks(entry, 'pullDownRefresh')
}

export function stopPullDownRefresh() {
  for (const entry of [...stack, ...restingTabs]) entry.pulling.value = false
}

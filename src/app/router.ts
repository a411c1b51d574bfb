import {
  back,
  currentPage,
  navigateTo,
  openPages,
  preloadPage,
  redirectTo,
  reLaunch,
  switchTab,
  withQuery,
  type MotionRequest,
  type Page,
  type PageSettings,
} from '@/platform/pages'
import { storage } from '@/platform/storage'
import { appConfig } from '@/config/app-config'
import { globalStyle, pageRecords, tabs } from '@/config/page-table'

const modes = { navigateTo, redirectTo, reLaunch, switchTab, preloadPage }

export interface NavRequest extends MotionRequest {
  /** "/" and the page's full path; may already hold a query. */
  path: string
  mode?: keyof typeof modes
  query?: Record<string, unknown>
  /** Handed to the page whole, beside its address. */
  params?: Record<string, unknown>
  isGuard?: boolean
  success?: () => void
  fail?: (error: { msg: string }) => void
  complete?: () => void
}

export interface PageInfo {
  instance: unknown
  path: string
  fullPath: string
  query: Record<string, string>
  isTab: boolean
  style: PageSettings
  isCustomNavbar: boolean
}

type Guard = (
  to: { path: string; query?: Record<string, unknown> },
  next: () => void,
  redirect: (request: NavRequest | string) => void,
) => void

let guard: Guard | undefined
let loggedIn: (() => void) | undefined

const home = `/${tabs[0].pagePath}`
const { login } = appConfig.app.pages

const withSlash = (path: string) => (path.startsWith('/') ? path : `/${path}`)
const isTab = (path: string) => tabs.some(({ pagePath }) => path === `/${pagePath}`)

function push(request: NavRequest | string): false | void {
  if (typeof request === 'string') {
    if (withSlash(request) === router.path) return false
    request = { path: request }
  }
  const { path, mode: wanted = 'navigateTo', query, params, isGuard, ...rest } = request
  const url = withQuery(withSlash(path), query)
  const mode = isTab(url) ? 'switchTab' : wanted
  // A copy of its own: neither page changes what the other one shows.
  const handed = params && (JSON.parse(JSON.stringify(params)) as typeof params)
  const go = () => void modes[mode]({ ...rest, url, params: handed })
  if (guard && isGuard) guard({ path, query }, go, push)
  else go()
}

function describe(page: Page): PageInfo {
  const path = `/${page.route}`
  return {
    instance: page.instance,
    path,
    fullPath: page.fullPath,
    query: page.query,
    isTab: isTab(path),
    style: page.settings,
    isCustomNavbar: page.settings.customBar === true,
  }
}

/** The one object through which the app opens, leaves and looks at pages. */
export const router = {
  routes: pageRecords,
  tabs,
  globalStyle,
  pages: { home, login },

  push,
  back: (request: { delta?: number } & MotionRequest = {}) => void back(request),
  home: () => void push(home),
  isTab,

  info(): PageInfo | null {
    const page = currentPage()
    return page ? describe(page) : null
  },
  get path(): string | undefined {
    const page = currentPage()
    return page && `/${page.route}`
  },
  get query(): Record<string, string> {
    return currentPage()?.query ?? {}
  },
  /** What the page was opened with. */
  get params(): Record<string, unknown> {
    return currentPage()?.params ?? {}
  },

  isCurrentPage: (path: string) => path === router.path,
  isFirstPage: () => openPages().length === 1,

  switchTab(text: string) {
    const tab = tabs.find(({ pagePath }) => pagePath.includes(text))
    if (tab) push({ path: `/${tab.pagePath}`, mode: 'switchTab' })
    else console.error('不存在Tab页', text)
  },

  /** Calls what the page on top exposes under that name. */
  callMethod(name: string, argument?: unknown): unknown {
    const instance = currentPage()?.instance as Record<string, unknown> | undefined
    const method = instance?.[name]
    return typeof method === 'function' ? method(argument) : undefined
  },

  login: ({ reLaunch = false } = {}) =>
    void push({ path: login, mode: reLaunch ? 'reLaunch' : 'navigateTo' }),

  /** After a sign-in inside the app: back to the page under the login page. */
  nextLogin(type: string) {
    const pages = openPages()
    const position = pages.findIndex(({ route }) => login.includes(route))
    if (position > 0) void back({ delta: pages.length - position })
    else router.home()
    storage.set('loginType', type)
    loggedIn?.()
  },

  beforeEach: (check: Guard) => void (guard = check),
  afterLogin: (run: () => void) => void (loggedIn = run),
}

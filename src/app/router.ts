import { appConfig } from '@/config/app-config'
import { tabs } from '@/config/page-table'
import {
  back,
  currentPage,
  navigateTo,
  preloadPage,
  redirectTo,
  reLaunch,
  switchTab,
  type MotionRequest,
  type OwnRequest,
} from '@/platform/pages'
import { withQuery } from '@/utils/query'

const modes = { navigateTo, redirectTo, reLaunch, switchTab, preloadPage }

export interface NavRequest extends MotionRequest, OwnRequest {
  /** "/" and the page's full path; may already hold a query. */
  path: string
  mode?: keyof typeof modes
  query?: Record<string, unknown>
  /** Handed to the page whole, beside its address. */
  params?: Record<string, unknown>
  success?: () => void
  fail?: (error: { msg: string }) => void
  complete?: () => void
}

const home = `/${tabs[0].pagePath}`
const { login } = appConfig.app.pages

const withSlash = (path: string) => (path.startsWith('/') ? path : `/${path}`)
const isTab = (path: string) => tabs.some(({ pagePath }) => path === `/${pagePath}`)

function push(request: NavRequest | string): false | void {
  if (typeof request === 'string') {
    if (withSlash(request) === router.path) return false
    request = { path: request }
  }
  const { path, mode: wanted = 'navigateTo', query, params, ...rest } = request
  const url = withQuery(withSlash(path), query)
  const mode = isTab(url) ? 'switchTab' : wanted
  // A copy of its own: neither page changes what the other one shows.
  const handed = params && (JSON.parse(JSON.stringify(params)) as typeof params)
  void modes[mode]({ ...rest, url, params: handed })
}

/** The one object through which the app opens and leaves pages. */
export const router = {
  tabs,
  pages: { home, login },

  push,
  back: (request: { delta?: number } & MotionRequest & OwnRequest = {}) => void back(request),
  isTab,

  get path(): string | undefined {
    const page = currentPage()
    return page && `/${page.route}`
  },

  login: ({ reLaunch = false } = {}) =>
    void push({ path: login, mode: reLaunch ? 'reLaunch' : 'navigateTo' }),
}

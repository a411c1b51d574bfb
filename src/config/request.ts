import { showModal, showToast } from '@/platform/dialogs'
import { send } from '@/platform/http'
import { appConfig } from './app-config'
import { network } from './network-flag'
import { router } from './router'
import { session, signOut } from './session'

export interface RequestDescription {
  /** The whole address, host included. */
  url: string
  method?: string
  /** The query of a GET, the body of any other request. */
  data?: unknown
  header?: Record<string, string>
}

export interface RequestOptions {
  /** Show every failure as a toast, too. */
  toast?: boolean
  /** Whatever shows a loading mask; it is taken away when the sign-in has expired. */
  view?: { hideLoading(): void }
  /** Let an answer with any code through, not only "0". */
  otherCode?: boolean
}

export interface ApiResponse<T = unknown> {
  /** Only the text "0" is success. */
  code: string
  msg: string
  data: T
}

export interface RequestError {
  msg: string
  code?: string | number
}

/** A failure, and its toast where that says more than the error. */
interface Failure extends RequestError {
  toast?: string
}

/**
 * Sends a request to the back end. Resolves with the whole answer body, and rejects with a
 * `RequestError` in every other case.
 */
export async function httpRequest<T = ApiResponse>(
  request: RequestDescription,
  options: RequestOptions = {},
): Promise<T> {
  const fail = ({ toast, ...error }: Failure): never => {
    if (options.toast) showToast({ title: toast ?? error.msg })
    throw error
  }

  const { token } = session
  if (network.get()) return fail({ msg: '暂无网络', code: 'none' })

  const method = (request.method ?? 'GET').toUpperCase()
  const sentAt = Date.now()
  const answer = await send({
    url: request.url,
    method,
    data: request.data,
    header: {
      Authorization: isOpen(request.url) ? '' : `Bearer ${token}`,
      ...request.header,
      'client-code': 'C05',
    },
  }).catch((error: Error) => fail({ msg: error.message }))

  const { status, data: body } = answer
  console.info(method, request.url.split('?')[0], status, `${Date.now() - sentAt} ms`)
  if (!body) return fail({ msg: '返回数据格式错误' })
  const { code, msg } = envelope(body)

  if (status === 401) {
    if (router.path === appConfig.app.pages.login) return fail({ msg })
    options.view?.hideLoading()
    if (token === session.token) void tellSignedOut(token)
    throw { msg }
  }
  if (status < 200 || status > 299) return fail(httpFailure(status, code, msg))
  if (code === undefined || code === '0') return body as T
  if (!options.otherCode) return fail({ msg, code })
  if (options.toast) showToast({ title: msg })
  return body as T
}

function isOpen(url: string): boolean {
  return appConfig.ignore.token.some((part) => url.includes(part))
}

/** Code and message of an answer. Bare texts, lists and the like have no code. */
function envelope(body: unknown): { code?: string | number; msg: string } {
  const { code, msg, message } = body as { code?: string | number; msg?: string; message?: string }
  return { code: code || code === 0 ? code : undefined, msg: msg || message || '' }
}

/** A message of its own counts where the answer has no code; else the status speaks. */
function httpFailure(status: number, code: string | number | undefined, msg: string): Failure {
  const refused = status === 400 || status === 403
  if (msg && (refused || code === undefined)) return { msg, code }
  if (status === -1 || status === 504) return { msg: '请求超时' }
  return { msg: '服务异常', toast: `服务异常${status}` }
}

let signedOutShown = false

/** One message for the whole app, however many requests meet the expired sign-in. */
async function tellSignedOut(expired: string): Promise<void> {
  if (signedOutShown) return
  signedOutShown = true
  await showModal({
    title: '温馨提示',
    content: '当前账号已在设备自动登出。若非本人操作，请及时修改密码',
    showCancel: false,
    confirmText: '我知道了',
  })
  signedOutShown = false
  if (expired === session.token) signOut()
}

import { router } from '@/app/router'
import { inSession, session, signOut } from '@/app/session'
import { appConfig } from '@/config/app-config'
import { showModal, showToast } from '@/platform/dialogs'
import { Failure } from '@/platform/errors'
import { send } from '@/platform/http'
import { network } from '@/platform/network-flag'
import { NoAnswer, Refusal, RequestError } from './errors'

export interface RequestDescription {
  /** The whole address, host included. */
  url: string
  method?: string
  /** The query of a GET, the body of any other request. */
  data?: unknown
  header?: Record<string, string>
  /** How long the exchange may stand still, in ms. */
  timeout?: number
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

/**
 * Sends a request to the back end. Resolves with the whole answer body, and rejects with a
 * `RequestError` in every other case, or with `TooLate` when its session is over.
 */
export async function httpRequest<T = ApiResponse>(
  request: RequestDescription,
  { toast, view, otherCode }: RequestOptions = {},
): Promise<T> {
  const fail = (error: RequestError) => {
    if (toast) showToast({ title: error.toast })
    return error
  }
  const { token } = session
  if (network.get()) throw fail(new RequestError('暂无网络', 'none'))

  const answer = await inSession(() => exchange(request, token))
  if (answer instanceof Failure) throw fail(new NoAnswer(answer.msg))

  const { status } = answer
  const body = withoutNulls(answer.data)
  const error = judge(status, body)
  if (!error) return body as T
  if (error instanceof Refusal) error.url = request.url
  if (status === 401 && router.path !== appConfig.app.pages.login) {
    view?.hideLoading()
    void tellSignedOut(token)
    throw error
  }
  fail(error)
  if (otherCode && isGood(status) && error.code !== undefined) return body as T
  throw error
}

/** Answers the failure when nothing came back. The log tells where a request went and how it ended. */
async function exchange({ url, data, header, ...request }: RequestDescription, token: string) {
  const method = (request.method ?? 'GET').toUpperCase()
  const sentAt = Date.now()
  const answer = await send({
    ...request,
    url,
    method,
    data,
    header: {
      Authorization: isOpen(url) ? '' : `Bearer ${token}`,
      ...header,
      'client-code': 'C05',
    },
  }).catch((error: Failure) => error)
  const outcome = answer instanceof Failure ? answer.msg : answer.status
  console.info(method, url.split('?')[0], outcome, `${Date.now() - sentAt} ms`)
  return answer
}

const isGood = (status: number) => status >= 200 && status <= 299

/** Why an answer is none that the app can use, if so. */
function judge(status: number, body: unknown): RequestError | undefined {
  if (!body) return new NoAnswer('返回数据格式错误')
  const { code, msg } = envelope(body)
  if (status === 401) return new RequestError(msg)
  if (!isGood(status)) return httpFailure(status, code, msg)
  if (isWebPage(body)) return new NoAnswer('返回数据格式错误')
  if (code !== undefined && code !== '0') return new Refusal(msg, code)
}

/** Gateways send pages of their own as if all were well. */
const isWebPage = (body: unknown) => typeof body === 'string' && /^\s*</.test(body)

/**
 * The back end sends null wherever it has nothing. Here a field without a value is absent, so that
 * defaults fill it and nobody reads "null".
 */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNulls)
  if (typeof value !== 'object' || !value) return value
  const record = value as Record<string, unknown>
  for (const key of Object.keys(record)) {
    if (record[key] === null) delete record[key]
    else record[key] = withoutNulls(record[key])
  }
  return record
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
function httpFailure(status: number, code: string | number | undefined, msg: string) {
  if (msg && (status === 400 || status === 403)) return new Refusal(msg, code)
  if (msg && code === undefined) return new RequestError(msg)
  if (status === -1 || status === 504) return new NoAnswer('请求超时')
  return new RequestError('服务异常', undefined, `服务异常${status}`)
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

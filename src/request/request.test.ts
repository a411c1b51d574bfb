/*
 * Runs `httpRequest` against a mocked transport and checks what becomes of each kind of answer:
 * the whole body, a `RequestError` with its message, code and toast, or `TooLate`. Session,
 * network flag and the judging of answers are the real ones; storage, transport, dialogs and
 * router are mocks, most of which share the hoisted `app` object. Before each test the page, the
 * network and the token are put back, so that a test sets only what it is about.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { keepToken, session } from '@/app/session'
import { Failure, TooLate } from '@/platform/errors'
import { network } from '@/platform/network-flag'
import { Refusal } from './errors'
import { httpRequest, type RequestOptions } from './request'

/**
 * Vitest moves `vi.mock` calls above the imports, so what their factories use has to be created by
 * `vi.hoisted`.
 */
const app = vi.hoisted(() => ({
  path: '/pages/home/index/home',
  send: vi.fn(),
  showToast: vi.fn(),
  showModal: vi.fn(),
  push: vi.fn(),
}))

vi.mock('@/platform/storage', () => ({ storage: { get() {}, set() {}, clear() {} } }))
vi.mock('@/platform/http', () => ({ send: app.send }))
vi.mock('@/platform/dialogs', () => ({ showToast: app.showToast, showModal: app.showModal }))
vi.mock('@/app/router', () => ({
  router: {
    push: app.push,
    // A getter, so that each read sees the path a test has set last; a plain property would keep
    // the first one.
    get path() {
      return app.path
    },
  },
}))

const HOME = '/pages/home/index/home'
const LOGIN = '/pages/home/user/login'

beforeEach(() => {
  // Forgets the calls of earlier tests, which the call counts below would otherwise include.
  vi.clearAllMocks()
  vi.spyOn(console, 'info').mockReturnValue()
  app.path = HOME
  network.set('wifi')
  keepToken('abc')
})

function answer(status: number, data: unknown, options?: RequestOptions) {
  app.send.mockResolvedValueOnce({ status, data })
  return httpRequest({ url: '/api/x' }, options)
}

// Only a code other than "0" is held against a good status, so a token answer, a bare path and a
// list pass without one. The empty list is truthy and isn't taken for a missing body.
test.each([
  [{ code: '0', msg: '', data: 1 }, {}],
  [{ code: '1', msg: '已存在' }, { otherCode: true }],
  [{ access_token: 't', org_code: '51' }, {}],
  ['/files/a.png', {}],
  [[], {}],
])('a good answer comes back whole: %j', async (body, options) => {
  await expect(answer(200, body, options)).resolves.toEqual(body)
})

// The number 0 isn't the text "0", so it fails and keeps its code. The 404 has a code, so its
// message gives way to the general one, and only the toast adds the status. The 500 with `success:
// false` has no code, so its own message counts.
test.each([
  [200, { code: 0, msg: '余额不足' }, { msg: '余额不足', code: 0 }, '余额不足'],
  [200, '', { msg: '返回数据格式错误' }, '返回数据格式错误'],
  [200, '<html>Gateway</html>', { msg: '返回数据格式错误' }, '返回数据格式错误'],
  [400, { code: 'E1', msg: '参数错误' }, { msg: '参数错误', code: 'E1' }, '参数错误'],
  [403, { message: '无权操作' }, { msg: '无权操作' }, '无权操作'],
  [404, { code: '404', msg: 'x' }, { msg: '服务异常' }, '服务异常404'],
  [500, '<h1>Error</h1>', { msg: '服务异常' }, '服务异常500'],
  [500, { success: false, msg: '库存已锁定' }, { msg: '库存已锁定' }, '库存已锁定'],
  [503, { code: '0', msg: '' }, { msg: '服务异常' }, '服务异常503'],
  [504, { code: '1', msg: 'x' }, { msg: '请求超时' }, '请求超时'],
])('status %i with %j fails as %j', async (status, body, error, toast) => {
  await expect(answer(status, body, { toast: true })).rejects.toMatchObject(error)
  expect(app.showToast).toHaveBeenCalledExactlyOnceWith({ title: toast })
})

// The 403 page yields no message, so it falls through to the general failure instead of becoming a
// `Refusal`.
test.each([
  [200, { code: '1', msg: '未查询到数据' }, true],
  [403, { code: '403', msg: '无权操作' }, true],
  [403, '<html>Gateway</html>', false],
  [500, { code: '1', msg: '服务异常' }, false],
  [504, { code: '1', msg: '' }, false],
])('status %i with %j is a refusal of the back end: %s', async (status, body, isRefusal) => {
  const error = await answer(status, body).catch((error) => error)
  expect(error instanceof Refusal).toBe(isRefusal)
})

// Null fields are deleted at every depth, while a null in a list keeps its place and 0 stays a
// value.
test('null is the same as absent', async () => {
  const data = { name: null, lines: [{ price: null, amount: 0 }], figures: [1, null] }
  await expect(answer(200, { code: '0', data })).resolves.toEqual({
    code: '0',
    data: { lines: [{ amount: 0 }], figures: [1, null] },
  })
})

test('offline nothing leaves the phone', async () => {
  network.set('none')
  await expect(httpRequest({ url: '/api/x' })).rejects.toMatchObject({
    msg: '暂无网络',
    code: 'none',
  })
  expect(app.send).not.toHaveBeenCalled()
})

test('a request without any answer fails with the reason, which the log has too', async () => {
  app.send.mockRejectedValueOnce(new Failure('网络连接失败'))
  await expect(httpRequest({ url: '/api/x' })).rejects.toMatchObject({ msg: '网络连接失败' })
  expect(vi.mocked(console.info).mock.calls[0]).toContain('网络连接失败')
})

// The caller's headers are spread after `Authorization` but before `client-code`, so "Basic x"
// wins and "A" loses.
test('callers may replace the token, never the client', async () => {
  app.send.mockResolvedValue({ status: 200, data: 'ok' })
  await httpRequest({ url: '/api/x' })
  await httpRequest({ url: '/api/x', header: { Authorization: 'Basic x', 'client-code': 'A' } })
  expect(app.send.mock.calls.map(([{ header }]) => header)).toEqual([
    { Authorization: 'Bearer abc', 'client-code': 'C05' },
    { Authorization: 'Basic x', 'client-code': 'C05' },
  ])
})

test('the log shows where a request went, not what it carried', async () => {
  app.send.mockResolvedValueOnce({ status: 200, data: 'ok' })
  await httpRequest({ url: '/api/x?idCard=510104', data: { password: 'secret' } })
  const line = vi.mocked(console.info).mock.calls.flat().join(' ')
  expect(line).toMatch(/^GET \/api\/x 200 \d+ ms$/)
})

test('an expired sign-in is told once and ends at the login page', async () => {
  // Holds the dialog open until the test confirms it, so that all three requests fail while it is
  // showing.
  let confirm = () => {}
  app.showModal.mockReturnValueOnce(new Promise<void>((resolve) => (confirm = resolve)))
  const view = { hideLoading: vi.fn() }
  const expired = { code: '401', msg: '登录已过期' }

  const calls = [1, 2, 3].map(() => answer(401, expired, { view }))
  for (const call of calls) await expect(call).rejects.toMatchObject({ msg: '登录已过期' })
  expect(view.hideLoading).toHaveBeenCalledTimes(3)
  expect(app.showModal).toHaveBeenCalledOnce()
  // Signing out waits for the confirmation; until then the expired token stays.
  expect(session.token).toBe('abc')

  // This also lets the module lower its `signedOutShown` flag, which tests share and which would
  // hold back a later dialog.
  confirm()
  await vi.waitFor(() => expect(session.token).toBe(''))
  expect(app.push).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ path: LOGIN, mode: 'reLaunch' }),
  )
})

test.each([
  { status: 200, data: { code: '0', data: 1 } },
  { status: 401, data: { code: '401', msg: '登录已过期' } },
  new Failure('请求超时'),
])('what comes for an earlier session is nobody’s any more: %j', async (late) => {
  // Replaces the token while the request is under way, as a new sign-in would. Even a failed
  // exchange then ends as `TooLate`, before any toast or dialog.
  app.send.mockImplementationOnce(async () => {
    keepToken('new')
    if (late instanceof Failure) throw late
    return late
  })
  await expect(httpRequest({ url: '/api/x' }, { toast: true })).rejects.toBeInstanceOf(TooLate)
  expect(app.showModal).not.toHaveBeenCalled()
  expect(app.showToast).not.toHaveBeenCalled()
  expect(session.token).toBe('new')
})

test('on the login page a refusal is an ordinary failure', async () => {
  app.path = LOGIN
  await expect(answer(401, { code: '401', msg: '密码错误' })).rejects.toMatchObject({
    msg: '密码错误',
  })
  expect(app.showModal).not.toHaveBeenCalled()
})

import { beforeEach, expect, test, vi } from 'vitest'
import { initPush, setPushBadge } from './push'

type Handler = (event: object) => void

const mocks = vi.hoisted(() => ({
  session: { token: 'token' },
  push: vi.fn(),
  setAppBadge: vi.fn(),
  showToast: vi.fn(),
  store: vi.fn(),
  handlers: {} as Record<string, Handler>,
  registerID: 'first',
  isAtRoot: true,
}))

vi.mock('./session', () => ({ session: mocks.session }))
vi.mock('./router', () => ({
  router: {
    push: mocks.push,
    isTab: (path: string) => path === '/pages/sysmgt/message/index',
    pages: { login: '/pages/home/user/login' },
  },
}))
vi.mock('@/platform/app-permission', () => ({ appPermission: {} }))
vi.mock('@/platform/device', () => ({ isIOS: false, setAppBadge: mocks.setAppBadge }))
vi.mock('@/platform/dialogs', () => ({ showToast: mocks.showToast }))
vi.mock('@/platform/pages', () => ({
  isAtRoot: () => mocks.isAtRoot,
  returnToRoot: async () => mocks.isAtRoot,
}))
vi.mock('@/platform/storage', () => ({ storage: { set: mocks.store } }))
vi.mock('@/platform/push', () => ({
  pushPlugin: new Proxy(
    {},
    {
      get: (_, method: string) => async (_options: object, handler?: Handler) => {
        if (handler) mocks.handlers[method] = handler
        return { code: 1, registerID: mocks.registerID }
      },
    },
  ),
}))

initPush()

function receive(notificationEventType: string, acUrl?: string) {
  mocks.handlers.addNotificationListener!({ notificationEventType, extras: { acUrl } })
}

beforeEach(() => {
  vi.clearAllMocks()
  mocks.session.token = 'token'
  mocks.isAtRoot = true
})

const detail = '/pages/sysmgt/message/detail?id=5'

test.each([
  [detail, { path: detail, query: { action: 'push' } }],
  ['/pages/sysmgt/message/index', { path: '/pages/sysmgt/message/index', mode: 'switchTab' }],
  [undefined, { path: '/pages/home/index/home', mode: 'reLaunch' }],
])('a tapped notification for %s opens %o', async (acUrl, request) => {
  receive('notificationOpened', acUrl)
  await vi.waitFor(() => expect(mocks.push).toHaveBeenCalledExactlyOnceWith(request))
})

test('a notification closes nothing that the user wants to keep, but opens above it', async () => {
  mocks.isAtRoot = false
  receive('notificationOpened')
  receive('notificationOpened', '/pages/sysmgt/message/index')
  receive('notificationOpened', detail)
  await vi.waitFor(() => expect(mocks.push).toHaveBeenCalled())
  expect(mocks.push.mock.calls).toEqual([[{ path: detail, query: {} }]])
})

test('a tapped notification leads to the sign-in when nobody is signed in', () => {
  mocks.session.token = ''
  receive('notificationOpened', detail)
  expect(mocks.push).toHaveBeenCalledExactlyOnceWith({
    path: '/pages/home/user/login',
    mode: 'reLaunch',
  })
})

test('an address that is no page of the app opens nothing', () => {
  receive('notificationOpened', 'https://example.com/pages/home/index/home')
  expect(mocks.push).not.toHaveBeenCalled()
  expect(mocks.showToast).toHaveBeenCalledWith({ title: '页面不存在' })
})

test('arrivals that name a page count on the badge', () => {
  setPushBadge(0)
  receive('notificationArrived', detail)
  receive('notificationArrived')
  receive('notificationArrived', detail)
  expect(mocks.setAppBadge.mock.lastCall).toEqual([2])
})

test('the phone is known by the id of its latest connection', async () => {
  mocks.handlers.addConnectEventListener!({ connectEnable: true })
  mocks.registerID = 'second'
  mocks.handlers.addConnectEventListener!({ connectEnable: true })
  await vi.waitFor(() => expect(mocks.store.mock.lastCall).toEqual(['registerID', 'second']))
})

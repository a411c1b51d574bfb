import { beforeEach, expect, test, vi } from 'vitest'
import { appPermission, checkAlbumPermission, mayUse } from './app-permission'

const phone = vi.hoisted(() => ({
  permission: vi.fn(),
  requestStorage: vi.fn(),
  openSettings: vi.fn(),
  showModal: vi.fn(),
  systemInfo: { deviceId: 'a1' },
  kept: {} as Record<string, unknown>,
}))

vi.mock('./device', () => ({
  inPhone: true,
  isAndroid: true,
  isIOS: false,
  systemInfo: phone.systemInfo,
}))
vi.mock('./dialogs', () => phone)
vi.mock('./phone', () => ({ phone }))
vi.mock('./storage', () => ({
  storage: {
    get: (key: string) => phone.kept[key],
    set: (key: string, value: unknown) => (phone.kept[key] = value),
  },
}))

beforeEach(() => {
  vi.resetAllMocks()
  phone.openSettings.mockResolvedValue(undefined)
})

test.each([
  [1, false, false],
  [null, false, false],
  [-1, false, true],
  [-1, true, false],
])('the answer %j, silent: %j, offers the settings: %j', async (answer, silent, offered) => {
  phone.permission.mockResolvedValue({ answer })
  phone.showModal.mockResolvedValue(true)
  expect(await appPermission.requestAuthorize('camera', silent)).toBe(answer)
  await vi.waitFor(() => expect(phone.openSettings).toHaveBeenCalledTimes(offered ? 1 : 0))
})

test.each([
  [1, 1, true],
  [1, null, true],
  [1, -1, false],
  [null, -1, true],
  [-1, 1, false],
])('pictures with album %s and camera %s: %s', async (album, camera, may) => {
  phone.permission.mockImplementation(async ({ kind }) => ({
    answer: kind === 'album' ? album : camera,
  }))
  expect(await mayUse(['album', 'camera'])).toBe(may)
})

test('who cancels the question stays in the app', async () => {
  phone.showModal.mockResolvedValue(false)
  await appPermission.gotoAppSetting('album')
  expect(phone.openSettings).not.toHaveBeenCalled()
})

test('the shared storage is asked for until the user decides, by one question at a time', async () => {
  phone.requestStorage
    .mockResolvedValueOnce({ answer: 'denied' })
    .mockResolvedValueOnce({ answer: 'blocked' })
  checkAlbumPermission()
  checkAlbumPermission()
  await vi.waitFor(() =>
    expect(phone.openSettings).toHaveBeenCalledExactlyOnceWith({ kind: 'album' }),
  )
  expect(phone.requestStorage).toHaveBeenCalledTimes(2)
})

test('the phone keeps the name under which it was first known', () => {
  appPermission.getDeviceInfo()
  phone.systemInfo.deviceId = 'b2'
  expect(appPermission.getDeviceInfo()).toBe('a1')
})

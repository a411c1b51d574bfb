import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { computed } from 'vue'
import { keepToken, keepUser, session, unsentKey, type UserInfo } from '@/app/session'
import { DRIVER, useCommonStore, useStore, type MenuEntry } from '.'

const app = vi.hoisted(() => ({
  stored: new Map<string, unknown>(),
  answers: {} as Record<string, unknown>,
  isFull: false,
  sent: [] as string[],
  showToast: vi.fn(),
  push: vi.fn(),
  setPushBadge: vi.fn(),
}))

vi.mock('@/platform/storage', () => ({
  storage: {
    get: (key: string) => app.stored.get(key),
    set(key: string, value: unknown) {
      if (value === undefined) return app.stored.delete(key)
      return !app.isFull && !!app.stored.set(key, value)
    },
    clear(keeps: (key: string) => boolean) {
      for (const key of app.stored.keys()) if (!keeps(key)) app.stored.delete(key)
    },
  },
}))
vi.mock('@/platform/dialogs', () => ({ showToast: app.showToast }))
vi.mock('@/app/push', () => ({ setPushBadge: app.setPushBadge }))
vi.mock('@/app/router', () => ({ router: { push: app.push } }))
vi.mock('@/platform/http', () => ({
  async send({ url }: { url: string }) {
    const method = url.split('?')[0]!.split('/').at(-1)!
    app.sent.push(method)
    const data = await app.answers[method]
    return data instanceof Error
      ? { status: 500, data: 'Error' }
      : { status: 200, data: { code: '0', msg: '', data } }
  },
}))

const clerk: UserInfo = {
  userId: '1',
  staffENo: 'A01',
  realname: '张三',
  orgCode: '51-01-001',
  orgName: '天府加油站',
  orgType: '80',
  orgId: '7',
}

beforeEach(() => {
  vi.spyOn(console, 'info').mockReturnValue()
  app.showToast.mockClear()
  app.push.mockClear()
  app.sent = []
  app.answers = {}
  app.stored.clear()
  keepToken('abc')
  keepUser(clerk)
  setActivePinia(createPinia())
})

test('the user record is kept whole', async () => {
  app.answers.getCurrentUserSimpleInfo = { ...clerk, status: '1', nickname: '小张' }
  const { user } = useStore()
  await expect(user.get()).resolves.toMatchObject({ nickname: '小张' })
  expect(user.info).toMatchObject({ nickname: '小张' })
  expect(app.stored.get('userInfo')).toMatchObject({ nickname: '小张' })
})

test.each([
  [null, '用户信息不存在'],
  [{ ...clerk, status: 1 }, '该账户已被锁定，请联系管理员'],
  [{ ...clerk, disableFlag: 1 }, '该账户已被禁用，请联系管理员'],
])('an account that may not be used ends the session: %j', async (record, title) => {
  app.answers.getCurrentUserSimpleInfo = record
  app.stored.set('detailPage', { phone: '138' }).set('username', '13802800021')
  const { user } = useStore()
  await expect(user.get()).resolves.toBeUndefined()
  expect(app.showToast).toHaveBeenCalledExactlyOnceWith({ title })
  expect(user.token).toBe('')
  expect(user.info.userId).toBe('')
  expect([...app.stored.keys()]).toEqual(['username'])
  expect(app.push).toHaveBeenCalledWith(
    expect.objectContaining({ path: '/pages/home/user/login', mode: 'reLaunch' }),
  )
})

test('the menus change together or not at all', async () => {
  const { menu } = useStore()
  app.answers = { getUserMenuList: [{ id: 1 }], getUserCommonMenuList: new Error() }
  await expect(menu.get()).rejects.toMatchObject({ msg: '服务异常' })
  expect(menu.menuList).toEqual([])

  app.answers.getUserCommonMenuList = null
  await menu.get()
  expect(app.stored.get('menu.menuList')).toEqual([{ id: 1 }])
  expect(menu.commonList).toEqual([])
})

test.each([0, '0', undefined])('menus leave out the banner and what lies below %o', (top) => {
  const { menu } = useStore()
  const entry = (parentId: unknown, name: string) => ({ parentId, name, type: '1' }) as MenuEntry
  menu.setMenuList([entry(top, 'Quellin'), entry('7', 'banner'), entry('7', '运营管理')])
  expect(menu.shownList).toMatchObject([{ name: '运营管理', type: 1 }])
})

test('favourites are added, removed and put in order', () => {
  const { menu } = useStore()
  const favourite = (menuId: number) => ({
    id: menuId * 10,
    userId: '1',
    orgCode: '51',
    menuId,
    showOrder: menuId,
  })
  menu.setCommonList([favourite(1)])
  menu.addCommonList([favourite(2), favourite(3)])
  menu.removeCommonList([2])
  expect(menu.commonList.map(({ menuId }) => menuId)).toEqual([1, 3])
  menu.editCommonList([{ id: 30, menuId: 3, showOrder: 0 }], '9', '52')
  expect(app.stored.get('menu.commonList')).toEqual([
    { id: 30, userId: '9', orgCode: '52', menuId: 3, showOrder: 0 },
  ])
})

test.each([
  ['30', '损耗业务岗-驾驶员', 1000],
  ['30', '安全员', '30'],
  ['80', '驾驶员', '80'],
  ['0', '', ''],
])('organisation type %s with position %s has the code %s', async (orgType, name, code) => {
  keepUser({ ...clerk, orgType })
  const positions = [{ positionName: name }]
  app.answers.getDetailById = { orgList: [{ orgCode: clerk.orgCode, positionList: positions }] }
  await expect(useStore().position.getPosition()).resolves.toBe(code)
})

test('nothing counts for another organisation that was fetched for this one', async () => {
  app.answers = { getUserMenuList: [{ id: 1 }], getStationDetailInfoByCode: { name: '天府' } }
  const { menu, station, position } = useStore()
  await menu.get()
  await station.get()
  position.set(DRIVER)
  app.stored.set('detailPage', {}).set(unsentKey('lines'), [1])

  keepUser({ ...clerk, orgCode: '51-01-002' })
  expect([menu.menuList, station.info, position.code]).toEqual([[], undefined, clerk.orgType])
  expect(app.stored.get('detailPage')).toBeUndefined()
  expect(app.stored.get(unsentKey('lines'))).toBeUndefined()
  app.answers.getUserMenuList = [{ id: 2 }]
  await menu.getMissing()
  expect(menu.menuList).toEqual([{ id: 2 }])

  keepUser(clerk)
  expect(app.stored.get(unsentKey('lines'))).toEqual([1])
})

test('menus that a full phone doesn’t keep are fetched again at the next start', async () => {
  app.answers = { getUserMenuList: [{ id: 1 }], getUserCommonMenuList: [] }
  await useStore().menu.get()
  keepUser({ ...clerk, orgCode: '51-01-002' })
  app.isFull = true
  await useStore().menu.get()
  app.isFull = false

  setActivePinia(createPinia())
  expect(useStore().menu.menuList).toEqual([])
})

test('a station is fetched once, for station users only, and keeps what was edited', async () => {
  app.answers.getStationDetailInfoByCode = { name: '天府', stationBaseInfoDto: { lng: 1 } }
  const { station } = useStore()
  await station.get()
  await station.editStation({ lng: 2 })
  await expect(station.get()).resolves.toEqual({ name: '天府', stationBaseInfoDto: { lng: 2 } })
  expect(app.sent).toEqual(['getStationDetailInfoByCode', 'edit'])

  session.user.orgType = '60'
  await expect(station.getStation()).resolves.toBeUndefined()
  expect(app.sent).toHaveLength(2)
})

test('dictionaries come one by one and stay', async () => {
  const { dict } = useCommonStore()
  const types = dict.get('TYPE')
  expect(types.value).toEqual([])
  app.answers.getDictItemListByCode = [{ name: '汽油', code: '1' }]
  await dict.refresh('TYPE')
  await dict.refresh('STATUS')
  expect(types.value).toEqual([{ label: '汽油', value: '1' }])
  expect(Object.keys(dict.data)).toEqual(['TYPE', 'STATUS'])
})

test('a dictionary that the session before still waits for is fetched for this one', async () => {
  const { dict } = useCommonStore()
  const soon = new Promise((resolve) => setTimeout(resolve))
  app.answers.getDictItemListByCode = soon
  dict.entriesOf('TYPE')
  keepToken('next')
  app.answers.getDictItemListByCode = soon.then(() => [{ name: '汽油', code: '1' }])
  dict.entriesOf('TYPE')
  await vi.waitFor(() => expect(dict.data.TYPE).toHaveLength(1))
  expect(dict.missing.size).toBe(0)
})

test('a dictionary that is missing for long is asked for ever more seldom', async () => {
  vi.useFakeTimers()
  const { dict } = useCommonStore()
  app.answers.getDictItemListByCode = new Error()
  for (let time = 0; time < 40; time++) await dict.refresh('TYPE').catch(() => {})
  app.sent = []
  await vi.advanceTimersByTimeAsync(24 * 3600_000)
  expect(app.sent.length).toBeLessThan(30)
  vi.useRealTimers()
})

test('unread messages are counted now and every ten minutes by one poll', async () => {
  vi.useFakeTimers()
  const { messageUnread } = useCommonStore()
  app.answers.getStationMessageType = [{ count: '3' }, { count: 4 }]
  messageUnread.jobUnread()
  messageUnread.jobUnread()
  await vi.advanceTimersByTimeAsync(600000)
  expect(app.sent).toHaveLength(3)
  expect(messageUnread.getUnread()).toBe(7)
  expect(app.setPushBadge).toHaveBeenLastCalledWith(7)
  expect(app.stored.get('messageUnread')).toBe(7)

  messageUnread.clearJobUnread()
  await vi.advanceTimersByTimeAsync(600000)
  expect(app.sent).toHaveLength(3)
  expect(messageUnread.getUnread()).toBe(0)
  vi.useRealTimers()
})

test('a closed notice shows again after a sign-out', () => {
  const { bankDeposite } = useCommonStore()
  const closed = computed(bankDeposite.get)
  bankDeposite.refresh(true)
  expect(closed.value).toBe(true)
  useStore().user.logout()
  expect(bankDeposite.get()).toBe(false)
})

import { createRenderer, defineComponent } from 'vue'
import { expect, test, vi } from 'vitest'
import { withQuery } from '@/utils/query'
import { parseAddress } from './address'
import { openingDone, type Entry } from './entry'
import { entryKey, onLoad, onShow } from './hooks'
import {
  back,
  currentPage,
  motion,
  navigateTo,
  redirectTo,
  stack,
  startPages,
  switchTab,
} from './stack'
import type { Page } from './types'

let pressBack: (isMoved: boolean) => void

vi.mock('../dialogs', () => ({ showToast: vi.fn() }))
vi.mock('./address', async (original) => ({
  ...(await original<typeof import('./address')>()),
  mirrorAddress() {},
  watchAddress: (on: { back: typeof pressBack }) => (pressBack = on.back),
  typedAddress: () => 'pages/a',
  keptPages: () => [],
}))
vi.stubGlobal('document', { addEventListener() {}, hidden: true })
vi.stubGlobal('window', {})
vi.stubGlobal('reportError', vi.fn())

const setup = { pages: [], tabs: [], roots: [], entryPage: 'pages/a', title: '', standIn: {} }

test('a query arrives as it was passed', () => {
  const query = { row: '{"name":"5% &=?#+ 中"}', empty: '', 'a=b': '1' }
  expect(parseAddress(withQuery('/pages/a?id=7', query))).toEqual({
    route: 'pages/a',
    query: { id: '7', ...query },
  })
  expect(withQuery('/pages/a', { none: null, keys: [1, 2] })).toBe('/pages/a?keys=1%2C2')
})

test('a stray "%" in a typed address spoils no other value', () => {
  expect(parseAddress('pages/a?share=5%&name=%E4%B8%AD').query).toEqual({ share: '5%', name: '中' })
})

test('a page that fails to load and a faulty callback stop no later navigation', async () => {
  const load = vi.fn(async () => ({}))
  await startPages({ ...setup, load })
  load.mockRejectedValueOnce(new Error('offline'))
  vi.spyOn(console, 'error').mockReturnValueOnce()
  await navigateTo({ url: '/pages/b' })
  expect(currentPage()?.route).toBe('pages/a')

  const complete = () => {
    throw new Error('faulty')
  }
  await navigateTo({ url: '/pages/b', complete })
  await navigateTo({ url: '/pages/c' })
  expect(currentPage()?.route).toBe('pages/c')
})

test('a page slides away, unless the browser has moved the picture already', async () => {
  for (const [isMoved, name] of [
    [false, 'slide'],
    [true, 'none'],
  ] as const) {
    await navigateTo({ url: '/pages/d' })
    pressBack(isMoved)
    await vi.waitFor(() => expect(currentPage()?.route).toBe('pages/c'))
    expect(motion.value.name).toBe(name)
  }
})

test('of several records that are tapped while the code of their page comes, the last one opens', async () => {
  const under = stack.length
  const taps = [1, 2, 1, 3, 3].map((id) => navigateTo({ url: '/pages/record', params: { id } }))
  await Promise.all(taps)
  expect(stack).toHaveLength(under + 1)
  expect(currentPage()?.params).toEqual({ id: 3 })
})

test('whoever goes back while a page is coming waits for it no longer, and can open it again', async () => {
  let comes = () => {}
  const code = new Promise<object>((resolve) => (comes = () => resolve({})))
  const load = async (route: string) => (route === 'pages/slow' ? code : {})
  await startPages({ ...setup, load })
  const under = [...stack]
  const slow = { url: '/pages/slow' }
  void navigateTo(slow)
  pressBack(false)
  await navigateTo({ url: '/pages/other' })
  void navigateTo(slow)
  pressBack(false)
  const opening = navigateTo(slow)
  comes()
  await opening
  expect(stack.slice(0, -2)).toEqual(under)
  expect(currentPage()?.route).toBe('pages/slow')
})

test('whoever taps something else while a tab is coming doesn’t come to that tab', async () => {
  const load = (route: string) =>
    route === 'pages/tab' ? new Promise<object>(() => {}) : Promise.resolve({})
  await startPages({ ...setup, tabs: ['pages/a', 'pages/tab'], load })
  for (const open of [switchTab, navigateTo]) {
    void switchTab({ url: '/pages/tab' })
    await open({ url: '/pages/a' })
  }
  expect(stack.map(({ page }) => page.route)).toEqual(['pages/a', 'pages/a'])
})

test.each([
  ['goes back', (by: Page) => back({ by }), ['pages/a', 'pages/list']],
  ['goes back over two', (by: Page) => back({ by, delta: 2 }), ['pages/a']],
  [
    'opens another in its place',
    (by: Page, complete: () => void) => redirectTo({ by, url: '/pages/other', complete }),
    ['pages/a', 'pages/list', 'pages/other'],
  ],
  [
    'opens its second step',
    (by: Page, complete: () => void) => navigateTo({ by, url: '/pages/other', complete }),
    ['pages/a', 'pages/list', 'pages/form', 'pages/other'],
  ],
])('a form that %s by itself leaves what is opened over it', async (_, finish, left) => {
  let comes = () => {}
  const code = new Promise<object>((resolve) => (comes = () => resolve({})))
  const load = async (route: string) => (route === 'pages/message' ? code : {})
  await startPages({ ...setup, roots: ['pages/a'], load })
  const open = async (url: string) => {
    await navigateTo({ url })
    openingDone(stack.at(-1)!)
  }
  await open('/pages/list')
  await open('/pages/form')
  const form = currentPage()!
  const opening = open('/pages/message')
  const complete = vi.fn()
  const finishing = finish(form, complete)
  comes()
  await Promise.all([opening, finishing])
  expect(currentPage()?.route).toBe('pages/message')
  expect(complete).not.toHaveBeenCalled()

  pressBack(false)
  await vi.waitFor(() => expect(stack.map(({ page }) => page.route)).toEqual(left))
})

test('a component that comes while another page shows misses only what is still to come', () => {
  const entry = {
    page: { query: { id: '1' } },
    phase: 'hidden',
    hooks: { show: new Set() },
  } as unknown as Entry
  const load = vi.fn()
  const show = vi.fn()
  const component = defineComponent(() => {
    onLoad(load)
    onShow(show)
    return () => null
  })
  const nothing = { createComment: () => ({}), insert() {} }
  const { createApp } = createRenderer(nothing as unknown as Parameters<typeof createRenderer>[0])
  createApp(component).provide(entryKey, entry).mount({})
  expect(load).toHaveBeenCalledExactlyOnceWith({ id: '1' })
  expect(show).not.toHaveBeenCalled()
  expect(entry.hooks.show).toContain(show)
})

test('a page that was opened alone hears that it is given up', async () => {
  const load = async () => ({})
  const home = 'pages/home'
  await startPages({ ...setup, roots: [home], entryPage: home, load })
  const leave = vi.fn()
  stack[0]!.hooks.leave.add(leave)
  pressBack(false)
  await vi.waitFor(() => expect(currentPage()?.route).toBe(home))
  expect(leave).toHaveBeenCalledOnce()
})

import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { MenuEntry } from '@/store'
import { useMenuStore } from '@/store/menu'
import { checkPerm, type PermRequest } from './check-perm'
import { onAnnounced, usePageView } from './page-view'
import { useRefresh } from './refresh'

type Page = Record<string, unknown>

const pages = vi.hoisted(() => ({ open: [] as Record<string, unknown>[] }))

vi.mock('@/platform/storage', () => ({ storage: { get() {}, set() {}, remove() {} } }))
vi.mock('@/app/router', () => ({ router: {} }))
vi.mock('@/platform/pages', () => {
  const currentPage = () => pages.open.at(-1)
  return {
    currentPage,
    usePage: currentPage,
    pageBelow: (count: number, page: Page) => pages.open[pages.open.indexOf(page) - count],
    callBack() {},
    back: ({ delta }: { delta: number }) => pages.open.splice(-delta),
  }
})

function openPage(): Page {
  pages.open.push({})
  return pages.open.at(-1)!
}

beforeEach(() => {
  pages.open = []
})

test('a result goes to the page below, once', () => {
  openPage()
  const list = useRefresh()
  openPage()
  useRefresh().backRefresh('chosen')
  expect(pages.open).toHaveLength(1)

  const take = vi.fn()
  list.restRefresh(take)
  list.restRefresh(take)
  expect(take).toHaveBeenCalledExactlyOnceWith('chosen')
})

test('a refresh without a result clears an older one', () => {
  Object.assign(openPage(), { refreshIfNeeded: true, pageCommunicationInfo: 'old' })
  const list = useRefresh()
  openPage()
  useRefresh().backRefresh()
  const take = vi.fn()
  list.restRefresh(take)
  expect(take).toHaveBeenCalledExactlyOnceWith(undefined)
})

test('the result of a hand-over reaches its own taker only', () => {
  openPage()
  const list = useRefresh()
  openPage()
  useRefresh().backRefresh('lines', 'bill')
  const takers = { any: vi.fn(), bill: vi.fn() }
  list.restRefresh(takers.any)
  list.restRefresh(takers.bill, 'bill')
  expect(takers.any).not.toHaveBeenCalled()
  expect(takers.bill).toHaveBeenCalledExactlyOnceWith('lines')
})

test('a result can skip the page in between', () => {
  openPage()
  openPage()
  openPage()
  useRefresh().backRefreshTwoPages('chosen')
  expect(pages.open).toMatchObject([{ refreshIfNeeded: true, pageCommunicationInfo: 'chosen' }])
})

test('a page that was left already closes no other', () => {
  openPage()
  openPage()
  openPage()
  const form = useRefresh()
  pages.open.pop()
  form.backRefresh()
  expect(pages.open).toEqual([{}, {}])
})

test('a page speaks only while it shows', () => {
  const said = vi.fn()
  onAnnounced(said)
  openPage()
  const view = usePageView()
  view.fail('加载失败')
  openPage()
  view.fail('加载失败')
  expect(said).toHaveBeenCalledExactlyOnceWith({ message: '加载失败', icon: '' })
})

test.each([
  ['home:fuelChart', true],
  ['home: fuelChart', true],
  ['home:oil', false],
  ['', false],
  [undefined, false],
  [{ or: ['home:oil', 'home:fuelChart'] }, true],
  [{ or: [] }, false],
  [{ and: ['home:oil', 'home:fuelChart'] }, false],
  [{ and: [] }, true],
] as [PermRequest | undefined, boolean][])('the menus answer %j with %s', (request, granted) => {
  setActivePinia(createPinia())
  const entries = [{ router: 'home:fuelChart:view' }, {}]
  useMenuStore().setMenuList(entries as MenuEntry[])
  expect(checkPerm(request)).toBe(granted)
})

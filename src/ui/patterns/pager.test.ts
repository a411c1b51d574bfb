import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { Refusal } from '@/request/errors'
import { useFreshRow } from './fresh-row'
import { usePager, type LoadPage } from './pager'

const said = vi.hoisted(() => vi.fn())
vi.mock('@/context', () => ({
  onOutdated: vi.fn(),
  usePageView: () => ({ fail: said, showLoading() {}, hideLoading() {} }),
  useRefresh: () => ({}),
}))
vi.mock('@/platform/pages', () => ({
  currentPage: vi.fn(),
  onLoad: vi.fn(),
  onReturn: vi.fn(),
  usePage: vi.fn(),
}))

const numbers = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({ id: from + index }))

/** A list of 25 rows, of which two pages have been read. */
async function openList(isCounted: boolean) {
  const source = { rows: numbers(1, 25), refuses: (_page: number) => false, line: async () => {} }
  const pages = vi.fn<LoadPage<{ id: number }>>(async (page, size) => {
    if (source.refuses(page)) throw new Refusal('未查询到数据')
    const rows = source.rows.slice((page - 1) * size, page * size).map((row) => ({ ...row }))
    await source.line()
    return isCounted ? { rows, total: source.rows.length } : { rows, last: rows.length < size }
  })
  const list = effectScope().run(() => usePager({ load: () => pages }))!
  await list.reload()
  await list.more()
  pages.mockClear()
  said.mockClear()
  return { source, list, asked: () => pages.mock.calls.map(([page]) => page) }
}

test.each([
  ['stays as it is', true, numbers(1, 25), [3]],
  ['stays as it is, uncounted', false, numbers(1, 25), [3]],
  ['has lost rows', true, numbers(6, 25), [3, 1, 2, 3]],
  ['has new rows on top', true, numbers(-3, 25), [3, 1, 2, 3]],
  ['has new rows on top, uncounted', false, numbers(-3, 25), [3, 1, 2, 3]],
  ['has a new row for an old one', true, numbers(0, 24), [3, 1, 2, 3]],
])('whoever scrolls on in a list that %s finds each row once', async (_, isCounted, now, asked) => {
  const open = await openList(isCounted)
  const { source, list } = open
  const tenth = list.rows[9]
  source.rows = now
  await list.more()
  expect(list.rows).toEqual(now)
  expect(list.rows).toContain(tenth)
  expect(open.asked()).toEqual(asked)
  expect(list.finished).toBe(true)
})

test.each([
  ['refresh', 'more'],
  ['more', 'refresh'],
] as const)(
  'whoever reaches the end gets the next rows, also by %s and %s at once',
  async (...steps) => {
    const { list } = await openList(true)
    for (const step of steps) void list[step]()
    await vi.waitFor(() => expect(list.rows).toEqual(numbers(1, 25)))
  },
)

test('nobody at the end waits for rows that another query or a fresh list has overtaken', async () => {
  const { source, list } = await openList(true)
  source.line = () => new Promise(() => {})
  void list.more()
  await vi.waitFor(() => expect(list.growing).toBe(true))
  source.line = async () => {}
  void list.refresh()
  await vi.waitFor(() => expect(list.rows).toEqual(numbers(1, 25)))

  source.line = () => new Promise(() => {})
  void list.refresh()
  void list.more()
  source.line = async () => {}
  await list.reload()
  expect(list).toMatchObject({ rows: numbers(1, 10), growing: false })
})

test.each([
  ['an empty list that says why', 'refresh', true, 1, 0, { empty: true, refusal: '未查询到数据' }],
  [
    'the end of a list',
    'more',
    false,
    3,
    1,
    { rows: numbers(1, 20), finished: true, failed: false },
  ],
  ['a gap where more are counted', 'more', true, 3, 1, { rows: numbers(1, 20), failed: true }],
  ['the end of a shorter list', 'refresh', false, 2, 0, { rows: numbers(1, 10), finished: true }],
] as const)('refused rows are %s', async (_, step, isCounted, from, told, state) => {
  const { source, list } = await openList(isCounted)
  source.refuses = (page) => page >= from
  await list[step]()
  expect(list).toMatchObject(state)
  expect(said).toHaveBeenCalledTimes(told)
})

test('a list whose last page is gone ends where the back end refuses that', async () => {
  const { source, list } = await openList(true)
  source.rows = numbers(6, 25)
  source.refuses = (page) => page > 2
  await list.more()
  expect(list).toMatchObject({ rows: numbers(6, 25), finished: true, failed: false })
  expect(said).not.toHaveBeenCalled()
})

test('a row opens as it is now, also when its list is loaded again meanwhile', async () => {
  const { source, list } = await openList(true)
  const opened = useFreshRow()(list, ({ id }) => id === 12)
  const changed = { id: 12, state: 'sent' }
  source.rows = source.rows.map((row) => (row.id === 12 ? changed : row))
  source.line = () => new Promise((resolve) => setTimeout(resolve))
  void list.refresh()
  expect(await opened).toEqual(changed)
})

test.each([
  ['opens below 20 newer ones', numbers(-19, 25), { id: 12 }],
  ['opens no more when it is gone', numbers(13, 25), undefined],
])('a row that was listed %s', async (_, now, found) => {
  const { source, list } = await openList(true)
  source.rows = now
  expect(await useFreshRow()(list, ({ id }) => id === 12)).toEqual(found)
  expect(said).toHaveBeenCalledTimes(found ? 0 : 1)
})

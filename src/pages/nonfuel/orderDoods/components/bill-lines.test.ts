import { beforeEach, expect, test, vi } from 'vitest'
import { storedLines, type BillRecord } from './bill'
import { useBillLines, useLineList } from './bill-lines'
import { onPicked, openPicker, usePicker } from './pick-and-return'

interface OpenPage {
  query: Record<string, string>
  onShow?: () => void
  [mark: string]: unknown
}

const phone = vi.hoisted(() => ({
  pages: [] as OpenPage[],
  stored: new Map<string, string>(),
}))

vi.mock('@/platform/storage', () => ({
  storage: {
    get: (key: string) => JSON.parse(phone.stored.get(key) ?? 'null') ?? undefined,
    set: (key: string, value: unknown) => phone.stored.set(key, JSON.stringify(value)),
    remove: (key: string) => phone.stored.delete(key),
  },
}))
vi.mock('@/platform/pages', () => {
  const currentPage = () => phone.pages.at(-1)
  return {
    currentPage,
    usePage: currentPage,
    pageBelow: (count: number) => phone.pages.at(-1 - count),
    onShow: (hook: () => void) => (currentPage()!.onShow = hook),
    back({ delta }: { delta: number }) {
      phone.pages.splice(-delta)
      currentPage()!.onShow?.()
    },
  }
})
vi.mock('@/config/router', () => ({
  router: {
    push({ query = {} }: { query?: object }) {
      const given = Object.entries(query).filter(([, value]) => value !== undefined)
      phone.pages.push({
        query: Object.fromEntries(given.map(([key, value]) => [key, String(value)])),
      })
    },
  },
}))
vi.mock('@/context', async () => ({
  ...(await import('@/context/refresh')),
  usePageView: () => ({ showToast() {} }),
}))
vi.mock('@/ui/patterns/ask', () => ({ useAsk: () => async () => true }))

interface Line extends BillRecord {
  id?: string
  plu: string
}

const make = (goods: { pluCode: string }[]): Line[] =>
  goods.map(({ pluCode }) => ({ $state: 'ADDED', plu: pluCode, _oldRow: {} }))
const openLines = () => useLineList({ key: 'pluRef', make, id: 'id' })

beforeEach(() => {
  phone.pages = [{ query: {} }]
  phone.stored.clear()
})

test('lines go to their list and back; picked ones are added and removed ones remembered', async () => {
  const bill = useBillLines<Line>('/list')
  onPicked({ pluRef: (_, answer) => bill.take(answer) })
  bill.lines.value = ['a', 'b', 'c'].map((plu) => ({ id: plu, plu, _oldRow: {} }))

  for (const plu of ['a', 'b']) {
    bill.openList({ editMore: true })
    const list = openLines()
    await list.remove(list.lines.value.find((line) => line.plu === plu)!)
    list.handBack()
  }

  openPicker({ refPath: '/picker', path: '/list' })
  usePicker().store('pluList', { key: 'pluRef', value: [{ pluCode: 'd' }, { pluCode: 'e' }] })
  phone.pages.push({ query: {} })
  const picked = openLines()
  await picked.remove(picked.lines.value[1]!)
  picked.handBack()

  expect(phone.pages).toHaveLength(1)
  expect(phone.stored.size).toBe(0)
  expect(storedLines(bill.lines.value, bill.removed, 'id')).toEqual([
    { id: 'a', plu: 'a', $state: 'DELETED' },
    { id: 'b', plu: 'b', $state: 'DELETED' },
    { id: 'c', plu: 'c', $state: 'MODIFIED' },
    { plu: 'd', $state: 'ADDED' },
  ])

  bill.openList()
  openLines().close()
  expect(bill.lines.value).toHaveLength(2)
})

test('a picker reads what the form asks and hands the form its own data back', () => {
  const taken = vi.fn()
  onPicked({ pluPacket: taken })
  const condition = { '=pluId': '61001', '%name': '50% & "more"' }
  openPicker({ refPath: '/packing', col: 'pluPacket', condition, backData: 0 })
  const { request, answer } = usePicker()
  expect(request).toMatchObject({ condition, selectCenter: 'procure', pageState: 'false' })
  answer({ key: 'pluPacket', value: { packName: '箱' } })
  expect(taken).toHaveBeenCalledExactlyOnceWith(
    { packName: '箱' },
    { key: 'pluPacket', col: 'pluPacket', backData: 0, value: { packName: '箱' } },
  )
})

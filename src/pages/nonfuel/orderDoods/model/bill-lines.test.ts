import { beforeEach, expect, test, vi } from 'vitest'
import type { GoodsRefRow } from '@/service/nonfuel/orderDoods/ref-rows'
import { storedLines, type BillRecord } from './bill'
import { defineBillLines, pickedGoods } from './bill-lines'
import { onPicked, openPicker, usePicker } from './pick-and-return'

interface OpenPage {
  query: Record<string, string>
  params?: Record<string, unknown>
  takers: Record<string, (result: unknown) => void>
}

const phone = vi.hoisted(() => ({
  pages: [] as OpenPage[],
  onReturn: () => {},
  returned: {} as { info?: unknown; from?: string },
  open: ({ query = {}, params }: { query?: object; params?: Record<string, unknown> }) => {
    const given = Object.entries(query).filter(([, value]) => value !== undefined)
    const texts = Object.fromEntries(given.map(([key, value]) => [key, String(value)]))
    phone.pages.push({ query: texts, params, takers: {} })
  },
}))

vi.mock('@/platform/pages', () => ({
  usePage: () => phone.pages.at(-1),
  pageBelow: (count: number) => phone.pages.at(-1 - count),
  onReturn: (hook: () => void) => (phone.onReturn = hook),
}))
vi.mock('@/app/router', () => ({
  router: { push: phone.open, back: () => phone.pages.pop() },
}))
vi.mock('@/context', () => ({
  usePageView: () => ({ showToast() {} }),
  useRefresh: () => ({
    backRefresh(info: unknown, from: string) {
      phone.returned = { info, from }
      phone.onReturn()
    },
    restRefresh: (take: (info: unknown) => void, from: string) =>
      phone.returned.from === from && take(phone.returned.info),
  }),
  defineHandover(name: string) {
    const handBack = (count: number) => (result: unknown) => {
      phone.pages.splice(-count)
      phone.pages.at(-1)!.takers[name]?.(result)
    }
    const find = () => phone.pages.at(-1)!.params?.[name]
    return {
      open: (_: string, record: unknown) => phone.open({ params: { [name]: record } }),
      find,
      take: find,
      useReturn: () => handBack(1),
      useReturnOver: () => handBack(2),
      onReturn: (take: () => void) => (phone.pages.at(-1)!.takers[name] = take),
    }
  },
}))
vi.mock('@/ui/patterns/ask', () => ({ useAsk: () => async () => true }))

interface Line extends BillRecord {
  id?: string
  plu: string
}

const billLines = defineBillLines<Line>('lines', {
  page: '/list',
  id: 'id',
  make: (goods) => goods.map(({ pluCode }) => ({ $state: 'ADDED', plu: pluCode, _oldRow: {} })),
})

beforeEach(() => {
  phone.pages = []
  phone.open({})
})

test('lines go to their list and back; picked ones are added and removed ones remembered', async () => {
  const bill = billLines.useEditor()
  bill.lines.value = ['a', 'b', 'c'].map((plu) => ({ id: plu, plu, _oldRow: {} }))

  for (const plu of ['a', 'b']) {
    bill.openList()
    const list = billLines.useList()
    await list.remove(list.lines.value.find((line) => line.plu === plu)!)
    list.handBack()
  }

  openPicker({ picker: { route: '/picker' }, path: '/list' })
  pickedGoods.open('/list', [{ pluCode: 'd' }, { pluCode: 'e' }] as GoodsRefRow[])
  const picked = billLines.useList()
  await picked.remove(picked.lines.value[1]!)
  picked.handBack()

  expect(phone.pages).toHaveLength(1)
  expect(storedLines(bill.lines.value, bill.removed, 'id')).toEqual([
    { id: 'a', plu: 'a', $state: 'DELETED' },
    { id: 'b', plu: 'b', $state: 'DELETED' },
    { id: 'c', plu: 'c', $state: 'MODIFIED' },
    { plu: 'd', $state: 'ADDED' },
  ])

  bill.openList()
  billLines.useList().close()
  expect(bill.lines.value).toHaveLength(2)
})

test('a picker reads what the form asks and hands the form its own data back', () => {
  const taken = vi.fn()
  const line = { col: 'pluPacket', backData: 1 }
  onPicked(line, taken)
  line.backData = 0
  const condition = { '=pluId': '61001', '%name': '50% & "more"' }
  openPicker({ picker: { route: '/packing' }, col: 'pluPacket', condition, backData: 0 })
  const { request, answer } = usePicker()
  expect(request).toMatchObject({ condition, selectCenter: 'procure', pageState: 'false' })
  answer({ key: 'pluPacket', value: { packName: '箱' } })
  expect(taken).toHaveBeenCalledExactlyOnceWith({ packName: '箱' })
})

import { expect, test, vi } from 'vitest'
import type { UserInfo } from '@/app/session'
import { lackOf } from './quantities'
import { newReceipt, openTotals, type NoteLine } from './receipt'

vi.mock('@/platform/dialogs', () => ({}))

test.each([
  { recCount: 10 },
  { recCount: 12.5 },
  { recCount: 25, packCount: 2, packRate: 12, sglCount: 0 },
])('goods whose packs do not make up their quantity are received in units: %j', (counts) => {
  const announced = { serialNo: '1', pluName: '砂糖橘散装', ...counts } as NoteLine
  const note = { main: { billNo: 'TZ1', planCount: 0, ordBillNo: '' }, dt: [announced] }
  const { header, lines } = newReceipt(note, { staffENo: '1' } as UserInfo)
  expect(header).toMatchObject({ recCount: 0, recInTotal: '0', ordBillNo: '' })
  const recCount = String(counts.recCount)
  expect(lines).toMatchObject([{ sglCount: recCount, packCount: '0', recCount }])
  expect(lackOf(lines[0]!, false)).toBeUndefined()
})

test('a total that a note leaves empty is 0', () => {
  const noted = { planInTotal: '88.4', finInTotal: '', planDrcInTotal: '' } as NoteLine
  expect(openTotals(noted)).toMatchObject({ recInTotal: '88.40', planDrcInTotal: '0.00' })
})

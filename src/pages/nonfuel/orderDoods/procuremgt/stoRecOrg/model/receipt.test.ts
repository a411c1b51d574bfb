import { expect, test, vi } from 'vitest'
import type { UserInfo } from '@/app/session'
import { lackOf } from './quantities'
import { newReceipt, type NoteLine } from './receipt'

vi.mock('@/platform/dialogs', () => ({}))

test('a note that counts in units only is received as it stands, zeros included', () => {
  const announced = { serialNo: '1', pluName: '冰泉天然水550ml', recCount: 10 } as NoteLine
  const note = { main: { billNo: 'TZ1', planCount: 0, ordBillNo: '' }, dt: [announced] }
  const { header, lines } = newReceipt(note, { staffENo: '1' } as UserInfo)
  expect(header).toMatchObject({ recCount: 0, recInTotal: '0', ordBillNo: '' })
  expect(lines).toMatchObject([{ sglCount: '10', packCount: '0', recCount: '10' }])
  expect(lackOf(lines[0]!, false)).toBeUndefined()
})

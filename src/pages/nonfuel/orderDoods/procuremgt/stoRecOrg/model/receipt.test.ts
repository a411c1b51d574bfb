import { expect, test, vi } from 'vitest'
import type { UserInfo } from '@/app/session'
import { lackOf } from './quantities'
import { newReceipt, type NoteLine } from './receipt'

vi.mock('@/platform/dialogs', () => ({}))

test.each([10, 12.5])(
  'a note of %d units alone is received as it stands, zeros included',
  (recCount) => {
    const announced = { serialNo: '1', pluName: '砂糖橘散装', recCount } as NoteLine
    const note = { main: { billNo: 'TZ1', planCount: 0, ordBillNo: '' }, dt: [announced] }
    const { header, lines } = newReceipt(note, { staffENo: '1' } as UserInfo)
    expect(header).toMatchObject({ recCount: 0, recInTotal: '0', ordBillNo: '' })
    expect(lines).toMatchObject([
      { sglCount: `${recCount}`, packCount: '0', recCount: `${recCount}` },
    ])
    expect(lackOf(lines[0]!, false)).toBeUndefined()
  },
)

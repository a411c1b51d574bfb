import { expect, test, vi } from 'vitest'
import { overlays } from '@/platform/overlays'
import { showModel } from './show-model'

vi.mock('@/platform/device', () => ({ isIOS: false }))
vi.mock('@/platform/storage', () => ({ storage: { get() {} } }))

test.each([
  ['confirm', { res: true, types: 'confirm' }],
  ['cancel', { res: false, types: 'cancel' }],
  ['showModalView', { res: false, types: 'cover' }],
])('a tap on %s answers %o and closes the dialog', (id, answer) => {
  const $event = vi.fn()
  new showModel.show_model({ IsclickEvent: true, $event }).show()
  overlays.get(id)!.onTap!()
  expect($event).toHaveBeenCalledExactlyOnceWith(answer)
  expect(overlays.size).toBe(0)
})

test('a toast that is shown again stays its whole time', () => {
  vi.useFakeTimers()
  const toast = new showModel.show_model({ type: 'totast', subtitle: '保存成功' })
  toast.totast()
  vi.advanceTimersByTime(1000)
  toast.totast()
  vi.advanceTimersByTime(1400)
  expect(overlays.size).toBe(1)
  vi.advanceTimersByTime(100)
  expect(overlays.size).toBe(0)
})

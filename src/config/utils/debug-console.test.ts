import { expect, test, vi } from 'vitest'
import { overlays } from '@/platform/overlays'
import { debugConsole } from './debug-console'
import { describeValues } from './hide-secrets'

vi.mock('@/config/router', () => ({ router: {} }))
vi.mock('@/platform/device', () => ({ systemInfo: { screenWidth: 360 } }))

function tapsUntil(shown: boolean): number {
  for (let taps = 1; ; taps++) {
    debugConsole.openDebugge()
    if (overlays.has('consoleBtn') === shown) return taps
  }
}

test('ten taps show the button; eleven hide it, and eleven show it again', () => {
  expect([tapsUntil(true), tapsUntil(false), tapsUntil(true)]).toEqual([10, 11, 11])
})

test('the button follows the finger along the edge and stays on the screen', () => {
  const button = overlays.get('consoleBtn')!
  const dragTo = (...path: number[]) => {
    path.forEach((pageX, step) => button.onDrag!(step ? 'move' : 'start', pageX))
    return button.style.left
  }
  expect(dragTo(30, 90, 110)).toBe('80px')
  expect(dragTo(100, 130)).toBe('110px')
  expect(dragTo(130, 359)).toBe('280px')
  expect(dragTo(300, 5)).toBe('0px')
})

test('stored values are shown without what is secret', () => {
  const text = describeValues({
    extToken: 'a',
    userInfo: { realname: '王芳', idCard: 'b', remark: '证件510104199001011234' },
  })
  expect(JSON.parse(text)).toEqual({
    extToken: '***',
    userInfo: { realname: '王芳', idCard: '***', remark: '证件***' },
  })
})

import { expect, test, vi } from 'vitest'
import { describeValues } from '@/utils/hide-secrets'
import { debugConsole } from './debug-console'

vi.mock('./router', () => ({ router: {} }))

function tapsUntil(shown: boolean): number {
  for (let taps = 1; ; taps++) {
    debugConsole.openDebugge()
    if (debugConsole.shown.value === shown) return taps
  }
}

test('ten taps show the button; eleven hide it, and eleven show it again', () => {
  expect([tapsUntil(true), tapsUntil(false), tapsUntil(true)]).toEqual([10, 11, 11])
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

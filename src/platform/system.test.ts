/*
 * Checks when a browser plays the phone; the flags are read once as the module loads, so each case
 * sets them first and then imports it afresh.
 */
import { expect, test, vi } from 'vitest'

test.each([
  [true, '', true],
  [false, '', false],
  [false, 'true', true],
])('development %s, setting "%s": the phone is played %s', async (dev, setting, plays) => {
  vi.stubGlobal('__PHONE__', false)
  vi.stubEnv('DEV', dev)
  vi.stubEnv('VITE_SIMULATED_PHONE', setting)
  vi.resetModules()
  const { loadSimulatedPhone, playsPhone } = await import('./system')
  expect(playsPhone).toBe(plays)
  if (!plays) await expect(loadSimulatedPhone()).rejects.toThrow('此设备不支持该功能')
})

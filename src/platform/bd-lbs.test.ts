/*
 * Checks how the plugin's answer becomes a place, with a mock in the plugin's stead.
 */
import { expect, test, vi } from 'vitest'
import { getBdLbs } from './bd-lbs'

/**
 * Hoisted because the mock's factory, which uses it, runs while bd-lbs is still being imported.
 */
const getLBS = vi.hoisted(() => vi.fn())
vi.mock('./plugins', () => ({ nativePlugin: () => ({ getLBS }) }))

test('a place is known by its city', async () => {
  getLBS.mockResolvedValueOnce({ adCode: '510104001', city: '成都市' })
  await expect(getBdLbs()).resolves.toEqual({ adCode: '510100', city: '成都市' })
  getLBS.mockResolvedValueOnce({ adCode: '5101' })
  await expect(getBdLbs()).resolves.toEqual({ adCode: '' })
  getLBS.mockResolvedValueOnce({})
  await expect(getBdLbs()).resolves.toBe('')
})

import { expect, test, vi } from 'vitest'
import { loadAll } from './device-pages'

vi.mock('@/platform/storage', () => ({ storage: { get() {} } }))

test('a list that answers every page with the same rows is read once', async () => {
  const rows = [{ id: 1 }, { id: 2 }]
  const endpoint = async () => ({ code: '0', msg: '', data: { rows } })
  expect(await loadAll(endpoint as never, {}, rows.length)).toEqual(rows)
})

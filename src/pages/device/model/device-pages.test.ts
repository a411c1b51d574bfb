import { expect, test, vi } from 'vitest'
import { Refusal } from '@/request/errors'
import { loadAll, wholeLists } from './device-pages'

vi.mock('@/platform/storage', () => ({ storage: { get() {} } }))

test('a list that answers every page with the same rows is read once', async () => {
  const rows = [{ id: 1 }, { id: 2 }]
  const endpoint = async () => ({ code: '0', msg: '', data: { rows } })
  expect(await loadAll(endpoint as never, {}, rows.length)).toEqual(rows)
})

test('a refused list is empty, unless rows of it were there before', async () => {
  let rows: object[] | undefined
  const endpoint = (async () => {
    if (!rows) throw new Refusal('未查询到数据')
    return { data: { rows } }
  }) as never
  const load = wholeLists()
  expect(await load(endpoint, { equipmentCode: '1' })).toEqual([])
  rows = [{ id: 1 }]
  expect(await load(endpoint, { equipmentCode: '1' })).toEqual(rows)
  rows = undefined
  await expect(load(endpoint, { equipmentCode: '1' })).rejects.toThrow()
  expect(await load(endpoint, { equipmentCode: '2' })).toEqual([])
})

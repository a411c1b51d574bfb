import { expect, test, vi } from 'vitest'
import type { ApplicationLine } from '@/service/nonfuel/orderDoods/cstorerun/stoChkPln'
import { takeQuantities } from './quantities'

vi.mock('@/platform/dialogs', () => ({ showToast: () => {} }))

test.each([
  ['3', '5', { packRate: '24' }, { packetNum: '3', scatteredNum: '5', allotNum: '77' }],
  ['3', null, { packRate: 0.333 }, { packetNum: '3', scatteredNum: '0', allotNum: '1' }],
  ['', '1.5', { unitAry: 2 }, { packetNum: '0', scatteredNum: '1.5', allotNum: '1.50' }],
  ['1', '2.5', { unitAry: null }, { packetNum: '1', scatteredNum: '3', allotNum: '4' }],
  ['12.5', '2', {}, { packetNum: '', scatteredNum: '2', allotNum: '2' }],
  ['1,200', '2', {}, { packetNum: '', scatteredNum: '2', allotNum: '2' }],
  ['1', '3,5', {}, { packetNum: '1', scatteredNum: '', allotNum: '1' }],
  ['1', '-2', { allotNum: '9' }, { packetNum: '1', scatteredNum: '', allotNum: '1' }],
])('%s packs and %s loose of %o', (packetNum, scatteredNum, goods, taken) => {
  const line = { packRate: '1', unitAry: '0', packetNum, scatteredNum, ...goods }
  const refusal = takeQuantities(line as ApplicationLine)
  expect(!refusal).toBe(Boolean(line.packetNum && line.scatteredNum))
  expect(line).toMatchObject(taken)
})

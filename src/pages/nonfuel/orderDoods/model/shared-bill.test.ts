import { expect, test, vi } from 'vitest'
import type { BillRecord } from './bill'
import { sharedLines } from './shared-bill'

vi.mock('./card-lines', () => ({}))

test('new goods that are stored already are changed, unless they take the place of removed ones', async () => {
  const line = (pluId: string, id?: string, billNo = '*') => ({
    pluId,
    id,
    billNo,
    $state: 'ADDED' as const,
  })
  const lines = [line('water'), line('tea'), line('milk')]
  const merged = sharedLines(
    async () => [line('water', '1', 'DB1'), line('tea', '2', 'DB1')],
    'id',
    ({ pluId }) => pluId,
  )
  const shared = await merged({ lines, removed: [line('tea', '2')] })
  const known = { pluId: 'water', id: '1', billNo: 'DB1', $state: 'MODIFIED' }
  expect(shared).toEqual([known, lines[1], lines[2]])
})

test('new goods that were taken out after a try are removed where that has come through', async () => {
  type Goods = BillRecord & { pluId: string; id?: string }
  const removed: Goods[] = []
  const stored: Goods[] = [{ pluId: 'theirs', id: '1' }]
  const merged = sharedLines<Goods>(
    async () => stored,
    'id',
    ({ pluId }) => pluId,
  )
  const save = (...goods: string[]) => merged({ lines: goods.map((pluId) => ({ pluId })), removed })
  await save('water', 'tea')
  stored.push({ pluId: 'water', id: '2' })
  await save()
  expect(removed).toEqual([{ pluId: 'water', id: '2' }])
})

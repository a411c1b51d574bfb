import { expect, test, vi } from 'vitest'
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

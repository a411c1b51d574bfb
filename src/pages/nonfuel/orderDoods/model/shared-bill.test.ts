import { expect, test, vi } from 'vitest'
import { sharedLines } from './shared-bill'

vi.mock('./card-lines', () => ({}))

test('new goods that are stored already are changed, unless they take the place of removed ones', async () => {
  const [water, tea, milk] = [61, 62, 63]
  /** The goods' picker may send their ids as texts, and the bill as numbers. */
  const line = (pluId: string | number, id?: string, billNo = '*') => ({
    pluId,
    id,
    billNo,
    $state: 'ADDED' as const,
  })
  const lines = [water, tea, milk].map((pluId) => line(String(pluId)))
  const merged = sharedLines(
    async () => [line(water, '1', 'DB1'), line(tea, '2', 'DB1')],
    'id',
    ({ pluId }) => pluId,
  )
  const shared = await merged({ lines, removed: [line(tea, '2')] })
  const known = { pluId: '61', id: '1', billNo: 'DB1', $state: 'MODIFIED' }
  expect(shared).toEqual([known, lines[1], lines[2]])
})

import { expect, test, vi } from 'vitest'
import { sharedLines } from './shared-bill'

vi.mock('./card-lines', () => ({}))

test('new goods that are stored already are changed, unless they take the place of removed ones', async () => {
  const line = (pluId: string, id?: string) => ({ pluId, id, $state: 'ADDED' as const })
  const lines = [line('water'), line('tea'), line('milk')]
  const shared = await sharedLines(
    { lines, removed: [line('tea', '2')] },
    async () => [line('water', '1'), line('tea', '2')],
    'id',
    ({ pluId }) => pluId,
  )
  expect(shared).toEqual([{ pluId: 'water', id: '1', $state: 'MODIFIED' }, lines[1], lines[2]])
})

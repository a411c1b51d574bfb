import { beforeEach, expect, test, vi } from 'vitest'
import { loadAttachments, recordAttachments } from './attachments'

const files = vi.hoisted(() => ({ rows: [] as object[], sent: [] as unknown[] }))

vi.mock('@/platform/storage', () => ({ storage: { get() {} } }))
vi.mock('@/service', () => ({
  service: {
    deviceFile: {
      listAttachs: async ({ size, current }: { size: number; current: number }) => ({
        data: { rows: files.rows.slice((current - 1) * size, current * size) },
      }),
      deleteAttach: async (keys: string[]) => files.sent.push(keys),
      saveAttach: async (body: object) => files.sent.push(body),
    },
  },
}))

beforeEach(() => void (files.sent = []))

test('all attachments are read, as they are saved back whole', async () => {
  const keys = Array.from({ length: 20 }, (_, index) => `a/${index}.jpg`)
  files.rows = [
    ...keys.slice(1).map((key) => ({ objectKey: JSON.stringify(key) })),
    { objectKey: keys[0] },
  ]
  expect((await loadAttachments('JWX1')).sort()).toEqual(keys.sort())
})

test('removed files go first, then the others are filed as one set', async () => {
  await recordAttachments('JWX1', ['a/b_front_1.jpg', 'a/c.jpg'], ['a/d.jpg'])
  expect(files.sent).toEqual([
    ['a/d.jpg'],
    {
      businessCode: 'JWX1',
      datas: [
        { objectKey: '"a/b_front_1.jpg"', name: 'front_1.jpg' },
        { objectKey: '"a/c.jpg"', name: '' },
      ],
    },
  ])
})

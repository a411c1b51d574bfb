import { beforeEach, expect, test, vi } from 'vitest'
import { filedAttachments, recordAttachments } from './attachments'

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

test('all attachments are filed as one set, with what others have filed meanwhile', async () => {
  const keys = Array.from({ length: 20 }, (_, index) => `a/${index}.jpg`)
  const filed = keys.map((key) => ({ objectKey: JSON.stringify(key) }))
  files.rows = [...filed.slice(1), { objectKey: keys[0] }]
  const { read, save } = filedAttachments('JWX1')
  expect((await read()).sort()).toEqual(keys.sort())

  files.rows.push({ objectKey: '"a/colleague.jpg"' })
  await save(['a/0.jpg', 'a/own.jpg'], keys.slice(1))
  const [, { datas }] = files.sent as [unknown, { datas: { objectKey: string }[] }]
  expect(datas.map(({ objectKey }) => objectKey)).toEqual([
    '"a/0.jpg"',
    '"a/own.jpg"',
    '"a/colleague.jpg"',
  ])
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

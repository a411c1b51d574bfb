import { beforeEach, expect, test, vi } from 'vitest'
import { Refusal } from '@/request/errors'
import { filedAttachments, recordAttachments } from './attachments'

const files = vi.hoisted(() => ({
  rows: [] as object[],
  sent: [] as unknown[],
  /** The first page that the back end refuses. */
  refusedFrom: Infinity,
}))

vi.mock('@/platform/storage', () => ({ storage: { get() {} } }))
vi.mock('@/service', () => ({
  service: {
    deviceFile: {
      async listAttachs({ size, current }: { size: number; current: number }) {
        if (current >= files.refusedFrom) throw new Refusal('未查询到数据')
        return { data: { rows: files.rows.slice((current - 1) * size, current * size) } }
      },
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

test('files that are there aren’t given up when the back end refuses to list them again', async () => {
  files.rows = Array.from({ length: 10 }, (_, index) => ({ objectKey: `"a/${index}.jpg"` }))
  const { read, save } = filedAttachments('JWX1')
  files.refusedFrom = 2
  expect(await read()).toHaveLength(10)
  files.refusedFrom = 1
  await expect(save(['a/own.jpg'], [])).rejects.toThrow()
  expect(files.sent).toEqual([])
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

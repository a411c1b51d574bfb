import { expect, test, vi } from 'vitest'
import { mayUse } from './pictures'
import { buildBucketName, joinReferences, parseReference, splitReferences } from './references'

const permissions = vi.hoisted(() => ({ album: 1, camera: 1 }) as Record<string, number | null>)
vi.mock('@/platform/app-permission', () => ({
  appPermission: { requestAuthorize: async (kind: string) => permissions[kind] },
}))
vi.mock('@/platform/camera', () => ({}))
vi.mock('../page-view', () => ({}))

test('a text of references gives each file with its bucket', () => {
  const text = 'vudez-bc-employee-pre:a/1:2.png;vudez-undefined-pre:b.pdf'
  const files = splitReferences(text).map(parseReference)
  expect(files).toEqual([
    { bucket: buildBucketName('bc-employee'), key: 'a/1:2.png' },
    { bucket: buildBucketName(), key: 'b.pdf' },
  ])
  expect(joinReferences(splitReferences(`;${text};`))).toBe(text)
  expect(splitReferences('')).toEqual([])
})

test.each([
  [1, 1, true],
  [1, null, true],
  [1, -1, false],
  [null, -1, true],
  [-1, 1, false],
])('pictures with album %s and camera %s: %s', async (album, camera, may) => {
  Object.assign(permissions, { album, camera })
  expect(await mayUse(['album', 'camera'])).toBe(may)
})

import { expect, test } from 'vitest'
import { buildBucketName, joinReferences, parseReference, splitReferences } from './references'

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

import { expect, test } from 'vitest'
import { mergeOwn, ownId, type IdOf } from './merge-own'

const goods = (packetId: string, count: number) => ({ pluId: 1, packetId, count })
const idOf: IdOf = ({ pluId, packetId, ...line }) =>
  ownId(line) ?? (pluId && [pluId, packetId].join())
const together = ['pack', 'packNum']
const signed = (id: number, signature?: string) => ({ id, signature })

test.each([
  ['nothing changed here', ['a'], ['a'], ['b'], ['b']],
  ['both added', ['a'], ['a', 'b'], ['a', 'c'], ['a', 'b', 'c']],
  ['one took out, the other added', ['a', 'b'], ['b'], ['a', 'b', 'c'], ['b', 'c']],
  ['the other took out', ['a', 'b'], ['a', 'b', 'c'], ['b'], ['b', 'c']],
  ['sent already, but unanswered', ['a'], ['a', 'b'], ['a', 'b'], ['a', 'b']],
  [
    'both signed, each in a place of their own',
    { lines: [signed(1), signed(2)], state: 1 },
    { lines: [signed(1, '林'), signed(2)], state: 1 },
    { lines: [signed(1), signed(2, '陈')], state: 2 },
    { lines: [signed(1, '林'), signed(2, '陈')], state: 2 },
  ],
  ['both added pictures', [], [{ pic: 'a' }], [{ pic: 'b' }], [{ pic: 'a' }, { pic: 'b' }]],
  [
    'both added the same goods',
    [],
    [{ pluId: 1, lineId: null, count: 5 }],
    [{ pluId: 1, lineId: 7, count: 3 }],
    [{ pluId: 1, lineId: 7, count: 5 }],
  ],
  [
    'one has seen a bill, the other has moved it on',
    { goods: [{ pluId: 1, note: null }], version: '1' },
    { goods: [{ pluId: 1, note: '' }], version: '1' },
    { goods: [{ pluId: 1, note: null }], version: '2' },
    { goods: [{ pluId: 1, note: '' }], version: '2' },
  ],
  [
    'the same goods in two packings, one of which each has changed',
    [goods('box', 1), goods('piece', 1)],
    [goods('box', 2), goods('piece', 1)],
    [goods('box', 1), goods('piece', 3)],
    [goods('box', 2), goods('piece', 3)],
  ],
  ['both wrote the same text', { note: '' }, { note: '我' }, { note: '他' }, { note: '我' }],
  [
    'one packs 24 to a box, the other counts 3 bags',
    { pack: 'bag', packNum: 1, note: '' },
    { pack: 'bag', packNum: 3, note: '' },
    { pack: 'box', packNum: 1, note: '他' },
    { pack: 'bag', packNum: 3, note: '他' },
  ],
  [
    'an id that came as another type is no change',
    { post: '7' },
    { post: 7 },
    { post: 8 },
    { post: 8 },
  ],
  ['entries without ids', [{ n: 1 }], [{ n: 2 }], [{ n: 3 }], [{ n: 2 }]],
])('two people at one record: %s', (_, before, own, now, merged) => {
  expect(mergeOwn<unknown>([before], own, now, { idOf, together })).toEqual(merged)
})

test.each([
  ['it arrived, and what it added is taken out again', ['a'], ['a', 'b'], ['a'], ['a', 'b'], ['a']],
  ['… beside what a colleague added', ['a'], ['a', 'b'], ['a'], ['a', 'b', 'c'], ['a', 'c']],
  ['it took something out that is wanted after all', ['a'], [], ['a'], ['c'], ['a', 'c']],
  ['it never arrived, and a colleague took out the same', ['a'], ['b'], ['b'], ['c'], ['b', 'c']],
  [
    'a text is put back, and a colleague wrote another one',
    { note: '', remark: '' },
    { note: '我', remark: '' },
    { note: '', remark: '' },
    { note: '我', remark: '他' },
    { note: '', remark: '他' },
  ],
  [
    'it never arrived, and a colleague wrote in the same place',
    { note: '' },
    { note: '我' },
    { note: '' },
    { note: '他' },
    { note: '他' },
  ],
  [
    'it gave a record its first pictures, and a colleague another one',
    {},
    { pictures: ['a'] },
    { pictures: [] },
    { pictures: ['a', 'b'] },
    { pictures: ['b'] },
  ],
  [
    'it packed in boxes, of which a colleague has counted 3, and bags are wanted after all',
    { pack: 'bag', packNum: 1 },
    { pack: 'box', packNum: 1 },
    { pack: 'bag', packNum: 1 },
    { pack: 'box', packNum: 3 },
    { pack: 'box', packNum: 3 },
  ],
  [
    'its new line has got an id by now',
    [],
    [{ pluId: 1, lineId: null, count: 5 }],
    [{ pluId: 1, lineId: null, count: 6 }],
    [{ pluId: 1, lineId: 7, count: 5 }],
    [{ pluId: 1, lineId: 7, count: 6 }],
  ],
])('a try that got no answer: %s', (_, before, tried, own, now, merged) => {
  expect(mergeOwn<unknown>([before, tried], own, now, { idOf, together })).toEqual(merged)
})

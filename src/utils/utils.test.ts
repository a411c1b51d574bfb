import { expect, test } from 'vitest'
import {
  asNumber,
  formatAmount,
  formatOneDecimal,
  parseRpx,
  trimZeros,
  truncateDecimals,
  wordBreaks,
  words,
} from './format'
import { createUuid } from './random'
import { deepClone, sortByField, toLabelMap } from './records'

test.each([
  [formatAmount, [''], '0.00'],
  [formatAmount, ['12.5 元'], '12.50'],
  [formatAmount, [undefined], '0.00'],
  [formatAmount, [-0.125], '-0.13'],
  [formatAmount, [1.005], '1.00'],
  [formatAmount, [7, 0], '7'],
  [asNumber, ['20270100'], 20270100],
  [asNumber, ['1747483647123456789'], '1747483647123456789'],
  [formatOneDecimal, ['0'], 0],
  [formatOneDecimal, ['--'], 0],
  [formatOneDecimal, ['36.55'], '36.5'],
  [truncateDecimals, ['12.349'], '12.34'],
  [truncateDecimals, [12], '12.00'],
  [truncateDecimals, ['0'], 0],
  [truncateDecimals, ['0.0'], '0.00'],
  [trimZeros, ['12.50'], '12.5'],
  [trimZeros, ['3.0'], '3'],
  [trimZeros, [10000], '10000'],
  [trimZeros, [0], ''],
  [parseRpx, [20], '20rpx'],
  [parseRpx, [[0, 20]], '0rpx 20rpx'],
  [parseRpx, ['50%'], '50%'],
] as [(...values: unknown[]) => unknown, unknown[], unknown][])(
  '%o of %j is %j',
  (format, values, text) => expect(format(...values)).toBe(text),
)

test.each([
  '作业票|取消与|关闭',
  '油品|日结|信息',
  '站经理|授权码',
  'Tamaro|业绩|概览',
  '作业|负责人|关闭|确认',
  '检维修|补录',
  'NFC|卡片|写入',
])('the caption %s breaks between its words', (parted) => {
  const pieces = wordBreaks(parted.replaceAll('|', '')).split('\u200b').filter(Boolean)
  expect(pieces.join('|')).toBe(parted)
})

test('a copy shares nothing but dates with the original', () => {
  const original = { rows: [{ id: 1 }], day: new Date() }
  const copy = deepClone(original)
  copy.rows[0].id = 2
  expect(original.rows[0].id).toBe(1)
  expect(copy.day).toBe(original.day)
})

test('texts sort as the figures they hold', () => {
  const rows = ['10', '9', '11'].map((order) => ({ order }))
  expect(rows.sort(sortByField('order', true)).map(({ order }) => order)).toEqual(['9', '10', '11'])
  expect(rows.sort(sortByField('order'))[0].order).toBe('11')
})

test('the later of two equal keys gives the label', () => {
  const rows = ['a', 'b'].map((name) => ({ code: 1, name }))
  expect(toLabelMap(rows, 'code', 'name')).toEqual({ 1: 'b' })
  expect(toLabelMap(undefined)).toEqual({})
})

test('an identifier has the layout of a random UUID', () => {
  const layout = /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/
  expect(createUuid()).toMatch(layout)
})

test('absent values leave nothing in a text', () => {
  expect(words`${undefined}罐${0}${null}`).toBe('罐0')
})

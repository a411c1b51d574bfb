/*
 * Pins down how typed seal numbers are split, ordered and checked for repeats and length.
 */
import { expect, test } from 'vitest'
import { addSealNumbers, readCodes, sealsRefusal } from './seal-numbers'

test.each([
  ['A1、A2，A3 A4', ['A4', 'A3', 'A2', 'A1', 'B1'], []],
  [' B1,A1,A1,', ['A1', 'B1'], ['B1']],
  ['，', ['B1'], []],
])('typing %o beside B1', (text, list, repeats) => {
  expect(addSealNumbers(['B1'], text)).toEqual({ list, repeats })
})

// The joining comma counts: 250 + 1 + 249 is 500 and fits, one more is refused.
test('a record holds 500 characters of seals', () => {
  expect(readCodes('')).toEqual([])
  expect(sealsRefusal(['1'.repeat(250), '2'.repeat(249)])).toBe(false)
  expect(sealsRefusal(['1'.repeat(250), '2'.repeat(250)])).toBeTruthy()
})

import { afterEach, expect, test, vi } from 'vitest'
import { periodTexts, since } from './periods'

afterEach(() => void vi.useRealTimers())

test('a period of one day is the whole day', () => {
  vi.useFakeTimers({ now: new Date(2027, 0, 4, 9, 30) })
  expect(periodTexts(since('2027-01-04'))).toEqual(['2027-01-04 00:00:00', '2027-01-04 23:59:59'])
  expect(periodTexts(since('2027-01-01'))).toEqual(['2027-01-01 09:30:00', '2027-01-04 09:30:00'])
})

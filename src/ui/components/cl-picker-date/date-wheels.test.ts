/*
 * Checks the arithmetic behind the date wheels: what they offer between two bounds, where a turn
 * leads, and how dates outside the bounds and written dates are read. Bounds come from dayBounds,
 * which falls back on the current day, so the clock is held still for every test.
 */
import dayjs from 'dayjs'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import {
  datesText,
  dayBounds,
  offeredDate,
  readMoment,
  turnWheels,
  wheelsAt,
  type DateValue,
  type WheelColumn,
} from './date-wheels'

const days: WheelColumn[] = ['year', 'month', 'day']

// Months count from 0 here, so today is 15 May 2024.
beforeEach(() => vi.useFakeTimers({ now: new Date(2024, 4, 15, 9, 30) }))
afterEach(() => vi.useRealTimers())

/** First and last option of every wheel. */
function spans(date: string, start: DateValue, end: DateValue) {
  // The date matters as well as the bounds: the months offered depend on its year, and the days on
  // its year and month.
  const { options } = wheelsAt(dayjs(date), days, dayBounds(start, end))
  return options.map((wheel) => `${wheel[0].label}-${wheel.at(-1)!.label}`).join(' ')
}

// From 2024-03-15 to 2024-06-10, a date in March is offered days from the 15th, one in April the
// whole month, and one in June days up to the 10th.
test.each([
  ['2024-05-15', undefined, undefined, '2024年-2024年 5月-5月 15日-31日'],
  ['2024-03-20', '2024-03-15', '2024-06-10', '2024年-2024年 3月-6月 15日-31日'],
  ['2024-04-20', '2024-03-15', '2024-06-10', '2024年-2024年 3月-6月 1日-30日'],
  ['2024-06-05', '2024-03-15', '2024-06-10', '2024年-2024年 3月-6月 1日-10日'],
  ['2023-08-01', '2023-05-15', '2024-05-16', '2023年-2024年 5月-12月 1日-31日'],
  ['2024-05-20', '', '2999-12-31', '2024年-2999年 5月-12月 15日-31日'],
  ['2022-02-10', undefined, '2022-02-10', '2022年-2022年 2月-2月 10日-28日'],
])('on %s the wheels between %s and %s offer %s', (date, start, end, expected) => {
  expect(spans(date, start, end)).toBe(expected)
})

// Turns are positions, not values: month 1 is February, and year 123 is 2023 because the wheel
// starts at 1900. A day the new month lacks falls back to its last one, so 31 January becomes 28
// or 29 February.
test.each([
  ['2023-01-31', { month: 1 }, '2023-02-28'],
  ['2024-01-31', { month: 1 }, '2024-02-29'],
  ['2024-02-29', { year: 123 }, '2023-02-28'],
  ['2000-01-31', { month: 1 }, '2000-02-29'],
  ['1900-01-31', { month: 1 }, '1900-02-28'],
])('%s turned to %o is %s', (date, turned, expected) => {
  const bounds = dayBounds('1900-01-01', '2099-12-31')
  const { positions } = wheelsAt(dayjs(date), days, bounds)
  // Starts from where the wheels stand and replaces only the turned ones, in a copy.
  const wanted = Object.entries(turned).reduce(
    (all, [column, position]) =>
      Object.assign([...all], { [days.indexOf(column as WheelColumn)]: position }),
    positions,
  )
  expect(turnWheels(dayjs(date), days, wanted, bounds).format('YYYY-MM-DD')).toBe(expected)
})

test('a hidden day wheel keeps its day within the month, and the time stays', () => {
  const date = dayjs('2024-01-31 08:05:09')
  // Positions 0 and 3 are 2024 and April, whose 30 days pull the 31st back to the 30th.
  const turned = turnWheels(date, ['year', 'month'], [0, 3], dayBounds('2024-01-01', '2024-12-31'))
  expect(turned.format('YYYY-MM-DD HH:mm:ss')).toBe('2024-04-30 08:05:09')
  expect(datesText([turned], 'yyyy-mm', ['year', 'month'])).toBe('2024年04月')
})

test('a date beyond the bounds stands on the nearer one', () => {
  const bounds = dayBounds('2024-03-15', '2025-06-10')
  const nearest = (date: string) => offeredDate(dayjs(date), bounds).format('YYYY-MM-DD')
  // The third date lies within the bounds and keeps its day although it has milliseconds, which
  // the wheels don't know: the comparison goes only to the second.
  const dates = ['2023-12-31', '2024-03-01', '2024-12-31T08:05:09.120', '2026-01-01']
  expect(dates.map(nearest)).toEqual(['2024-03-15', '2024-03-15', '2024-12-31', '2025-06-10'])
})

// The signs for year and month become hyphens and the one for day a space that is trimmed, so the
// first text is read as 2024-05-01. A text that is no date gives undefined, not an invalid date.
test.each([
  ['2024年05月01日', '2024-05-01 00:00'],
  ['2024/5/1', '2024-05-01 00:00'],
  ['2024-05-01 08:05:00', '2024-05-01 08:05'],
  ['', undefined],
  ['暂无', undefined],
])('reads %o as %s', (text, expected) => {
  expect(readMoment(text)?.format('YYYY-MM-DD HH:mm')).toBe(expected)
})

import dayjs, { type Dayjs } from 'dayjs'

export type DateValue = Date | string | number | null | undefined
export type DayColumn = 'year' | 'month' | 'day'
export type WheelColumn = DayColumn | 'hour' | 'minute' | 'second'

type Parts = Record<WheelColumn, number>

interface DayBounds {
  start: Dayjs
  end: Dayjs
}

const units: Record<WheelColumn, string> = {
  year: '年',
  month: '月',
  day: '日',
  hour: '时',
  minute: '分',
  second: '秒',
}
const clock = { hour: upTo(0, 23), minute: upTo(0, 59), second: upTo(0, 59) }

/** Reads dates, and texts such as 2024-05-01, 2024/5/1 or 2024年05月01日, with or without a time. */
export function readMoment(value: DateValue): Dayjs | undefined {
  const moment = dayjs(
    typeof value === 'string'
      ? value
          .replace(/[年月]/g, '-')
          .replace('日', ' ')
          .trim()
      : value,
  )
  return value && moment.isValid() ? moment : undefined
}

/** A bound that isn't given is today, but never lies beyond the other one. */
export function dayBounds(startDate: DateValue, endDate: DateValue): DayBounds {
  const today = dayjs().startOf('day')
  const end = readMoment(endDate)?.startOf('day')
  const start = readMoment(startDate)?.startOf('day') ?? (end?.isBefore(today) ? end : today)
  return { start, end: end ?? (start.isAfter(today) ? start : today) }
}

/** The options of the shown wheels, and where the wheels stand on a date. */
export function wheelsAt(date: Dayjs, columns: WheelColumn[], bounds: DayBounds) {
  const { offered, parts } = standOn(partsOf(date), bounds)
  return {
    options: columns.map((column) =>
      offered[column].map((part) => ({
        label: String(part).padStart(column in clock ? 2 : 1, '0') + units[column],
      })),
    ),
    positions: columns.map((column) => offered[column].indexOf(parts[column])),
  }
}

/** The date after the wheels were turned; a part without a wheel stays as far as it can. */
export function turnWheels(
  date: Dayjs,
  columns: WheelColumn[],
  positions: number[],
  bounds: DayBounds,
): Dayjs {
  const { offered, parts } = standOn(partsOf(date), bounds)
  columns.forEach((column, index) => (parts[column] = offered[column][positions[index]]))
  return dateOf(standOn(parts, bounds).parts)
}

/** The date itself, to the second, if the wheels offer it, else the nearer bound. */
export function offeredDate(date: Dayjs, bounds: DayBounds): Dayjs {
  const offered = dateOf(standOn(partsOf(date), bounds).parts)
  if (offered.isSame(date, 'second')) return offered
  return date.isBefore(bounds.start) ? bounds.start : bounds.end
}

/** What every wheel offers, and the parts nearest to the wanted ones. */
function standOn(wanted: Parts, { start, end }: DayBounds) {
  const years = upTo(start.year(), end.year())
  const year = nearest(wanted.year, years)
  const months = upTo(
    year === start.year() ? start.month() + 1 : 1,
    year === end.year() ? end.month() + 1 : 12,
  )
  const month = nearest(wanted.month, months)
  const first = dayjs(new Date(year, month - 1))
  const days = first.isSame(start, 'month')
    ? upTo(start.date(), first.daysInMonth())
    : upTo(1, first.isSame(end, 'month') ? end.date() : first.daysInMonth())
  return {
    offered: { year: years, month: months, day: days, ...clock },
    parts: { ...wanted, year, month, day: nearest(wanted.day, days) },
  }
}

function upTo(first: number, last: number) {
  return Array.from({ length: Math.max(last - first, 0) + 1 }, (_, index) => first + index)
}

function nearest(wanted: number, offered: number[]) {
  return Math.min(Math.max(wanted, offered[0]), offered.at(-1)!)
}

function partsOf(date: Dayjs): Parts {
  return {
    year: date.year(),
    month: date.month() + 1,
    day: date.date(),
    hour: date.hour(),
    minute: date.minute(),
    second: date.second(),
  }
}

function dateOf({ year, month, day, hour, minute, second }: Parts): Dayjs {
  return dayjs(new Date(year, month - 1, day, hour, minute, second))
}

const patterns: Record<string, string> = {
  'yyyy-mm-dd': 'YYYY-MM-DD',
  'yyyy/mm/dd': 'YYYY/MM/DD',
  '年-月-日': 'YYYY年MM月DD日',
}

/** The chosen days as people read them; a single date without a day wheel ends with its month. */
export function datesText(dates: Dayjs[], format: string, columns: WheelColumn[]): string {
  const whole = patterns[format] ?? patterns['年-月-日']
  const pattern =
    dates.length > 1 || columns.includes('day') ? whole : whole.replace(/[-/]?DD日?$/, '')
  return dates.map((date) => date.format(pattern)).join('-')
}

/** A day in the form that the page asks for, the date itself for any other form. */
export function dateValue(date: Dayjs, valueFormat: string): Date | string {
  const pattern = patterns[valueFormat]
  return pattern ? date.format(pattern) : date.toDate()
}

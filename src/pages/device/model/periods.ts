import dayjs from 'dayjs'
import { formatDate } from '@/utils/format'

/** Two days as the search bar keeps them. */
export type Period = [start: Date, end: Date]

export const since = (start: dayjs.ConfigType): Period => [dayjs(start).toDate(), new Date()]

/**
 * The period's ends as the device back end wants them: each with the present time of day. A single day
 * would be over as it begins; it counts from midnight to midnight.
 */
export function periodTexts(period: Period): [start: string, end: string] {
  const [start, end] = [formatDate(period[0]), formatDate(period[1])]
  if (start === end) return [`${start} 00:00:00`, `${end} 23:59:59`]
  const time = dayjs().format(' HH:mm:ss')
  return [start + time, end + time]
}

import dayjs from 'dayjs'
import { formatDate } from '@/utils/format'

/** Two days as the search bar keeps them. */
export type Period = [start: Date, end: Date]

export const since = (start: dayjs.ConfigType): Period => [dayjs(start).toDate(), new Date()]

/** The period's ends as the device back end wants them: each with the present time of day. */
export function periodTexts(period: Period): [start: string, end: string] {
  const time = dayjs().format(' HH:mm:ss')
  return [formatDate(period[0]) + time, formatDate(period[1]) + time]
}

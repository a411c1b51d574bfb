import dayjs from 'dayjs'
import { formatDate } from '@/utils/format'

/** Two days as the search bar keeps them. */
export type Period = [start: Date, end: Date]

export const since = (start: dayjs.ConfigType): Period => [dayjs(start).toDate(), new Date()]

export const thisMonth = () => since(dayjs().startOf('month'))

/** The ends of the period as the device back end wants them. Its days count whole. */
export const periodTexts = ([start, end]: Period): [start: string, end: string] => [
  `${formatDate(start)} 00:00:00`,
  `${formatDate(end)} 23:59:59`,
]

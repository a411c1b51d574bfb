import dayjs from 'dayjs'
import { formatDate } from '@/utils/format'

/** The newest business day that is closed. */
export const yesterday = () => formatDate(dayjs().subtract(1, 'day'))

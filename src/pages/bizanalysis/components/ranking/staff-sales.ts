import dayjs from 'dayjs'
import { ref } from 'vue'
import { formatDate } from '@/config/utils/format'
import type { Endpoint } from '@/config/service'
import { useStore } from '@/store'
import { useDetail } from '@/ui/patterns/detail'
import { Failure } from '@/platform/errors'

export interface StaffSales {
  indexName: string
  indexValue?: number | string | null
  lastUpdateTime?: string
}

/** Today, this month, or a chosen day. */
export interface Period {
  type: 0 | 1 | 2
  /** "YYYY-MM-DD"; empty until one is chosen. */
  day: string
}

/** The day or month that is asked for. */
export const timeOf = ({ type, day }: Period) =>
  [formatDate(new Date()), dayjs().format('YYYY-MM'), day][type]!

export const newestTime = (rows: StaffSales[]) =>
  rows.reduce((newest, { lastUpdateTime: time = '' }) => (time > newest ? time : newest), '') ||
  '00:00:00'

/** Who sold how much in a period. Only people of a station may know. */
export function useStaffSales<Row extends StaffSales>(
  method: Endpoint,
  query: object,
  start: Period = { type: 0, day: '' },
) {
  const { orgType } = useStore().user.info
  const period = ref(start)

  const load = async () => {
    if (orgType !== '80') throw new Failure('当前机构无查询权限')
    const time = timeOf(period.value)
    const answer = await method<Row[] | null>({
      ...query,
      businessStartDay: time,
      businessEndDay: time,
    })
    return { data: answer.data ?? [] }
  }

  return { period, ...useDetail<Row[]>(load, { mask: false }) }
}

import dayjs from 'dayjs'
import { ref } from 'vue'
import { ifAny } from '@/context'
import { NotAsked } from '@/platform/errors'
import type { StaffSales } from '@/service/bizanalysisapi/saleOps'
import { useStore } from '@/store'
import { useDetail } from '@/ui/patterns/detail'
import { onNewDay } from '@/ui/patterns/new-day'
import { formatDate } from '@/utils/format'

export const periodType = { today: 0, month: 1, day: 2 } as const

export interface Period {
  type: (typeof periodType)[keyof typeof periodType]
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
  ask: (days: { businessStartDay: string; businessEndDay: string }) => Promise<{ data?: Row[] }>,
  start: Period = { type: periodType.today, day: '' },
) {
  const { isStation } = useStore().user
  const period = ref(start)
  let time: string

  async function find() {
    if (!isStation) throw new NotAsked('当前机构无查询权限')
    time = timeOf(period.value)
    const { data: found } = await ifAny(ask({ businessStartDay: time, businessEndDay: time }))
    const known = loaded.value ? data.value : undefined
    return { data: found ?? known ?? [] }
  }
  const { data, loading, loaded, failed, reload, restart } = useDetail<Row[]>(find, {
    mask: false,
    aside: true,
  })
  /** Figures of the same period stay if they can't be had again. */
  const load = () => (timeOf(period.value) === time ? reload() : restart())

  onNewDay(load)

  return { period, data, loading, failed, load }
}

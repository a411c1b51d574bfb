import dayjs from 'dayjs'
import { computed, ref } from 'vue'
import { formatDate } from '@/utils/format'
import { untilNow, type LoadPage } from './pager'

/** The days of a list: the newest ones until others are chosen, also when it stays open over midnight. */
export function useRecentDays(ago: number) {
  const today = ref(dayjs())
  const chosen = ref<string[]>()
  const days = computed({
    get: () => chosen.value ?? [today.value.subtract(ago, 'day'), today.value].map(formatDate),
    set: (wanted) => (chosen.value = wanted),
  })

  /** Loads a list that is asked for with the first and the last moment of its days. */
  const within =
    <Row>(pagesOf: (period: { startTime: string; endTime: string }) => LoadPage<Row>) =>
    () =>
      untilNow(() => {
        today.value = dayjs()
        const [first, last] = days.value
        return pagesOf({ startTime: `${first} 00:00:00`, endTime: `${last} 23:59:59` })
      })

  return { today, chosen, days, within }
}

import { ref } from 'vue'
import { formatDate } from '@/utils/format'
import type { FilterValues } from '../components/filter-bar.vue'

/** The day on which a list was last asked for. */
export const today = ref(formatDate(new Date()))

/** What a list is asked for now: today's rows unless another day was chosen, also after midnight. */
export function filterNow<Values extends Partial<FilterValues>>(values: Values) {
  today.value = formatDate(new Date())
  return { ...values, date: values.date || today.value, endDate: values.endDate || today.value }
}

import { computed, ref, shallowReactive } from 'vue'
import type { Pager } from '@/ui/patterns/pager'

const step = 10

/** A list that is on the phone already. It follows its rows; more of them are drawn on the way down. */
export function useLocalList<Row>(all: () => readonly Row[]): Pager<Row> {
  const page = ref(1)
  const rows = computed(() => all().slice(0, page.value * step))

  const list = shallowReactive({
    get rows() {
      return rows.value
    },
    opening: false,
    loading: false,
    growing: false,
    failed: false,
    queries: 0,
    round: 0,
    get pages() {
      return page.value
    },
    get total() {
      return all().length
    },
    get finished() {
      return rows.value.length === all().length
    },
    get empty() {
      return !all().length
    },
    reload: refresh,
    refresh,
    more: async () => void page.value++,
  })

  /** Back to the first rows. */
  async function refresh() {
    page.value = 1
    list.queries++
  }
  return list
}

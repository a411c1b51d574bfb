import { computed, onScopeDispose, reactive, shallowRef, watch } from 'vue'
import { onMarked, onOutdated } from '@/context'
import { usePage } from '@/platform/pages'

/**
 * Which rows of a list are ticked. Rows that are loaded anew come without their ticks; those with a
 * key keep them after a failure, as they are to be sent again.
 */
export function useTicks<Row extends object>(list: { rows: Row[] }, key?: keyof Row) {
  const ticked = shallowRef<readonly Row[]>([])
  const chosen = computed(() => list.rows.filter((row) => ticked.value.includes(row)))

  if (key) {
    const page = usePage()
    let keeps = false
    onScopeDispose(onOutdated(() => (keeps = true)))
    // The next try has succeeded: nothing is to be sent again.
    onScopeDispose(onMarked((marked) => (keeps &&= marked !== page)))
    watch(
      () => list.rows,
      (rows, former) => {
        // The user may have changed them since the failure.
        const keys = former.filter((row) => ticked.value.includes(row)).map((row) => row[key])
        if (keeps) ticked.value = rows.filter((row) => keys.includes(row[key]))
        keeps = false
      },
    )
  }

  return reactive({
    /** The ticked rows in the list's order. */
    chosen,
    all: computed({
      get: () => list.rows.length > 0 && chosen.value.length === list.rows.length,
      set: (all) => (ticked.value = all ? list.rows : []),
    }),
    has: (row: Row) => ticked.value.includes(row),
    toggle(row: Row) {
      const others = chosen.value.filter((other) => other !== row)
      ticked.value = others.length < chosen.value.length ? others : [...others, row]
    },
  })
}

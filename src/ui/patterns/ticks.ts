import { computed, reactive, shallowRef } from 'vue'

/** Which rows of a list are ticked. Rows that are loaded anew come without their ticks. */
export function useTicks<Row extends object>(list: { rows: Row[] }) {
  const ticked = shallowRef<readonly Row[]>([])
  const chosen = computed(() => list.rows.filter((row) => ticked.value.includes(row)))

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

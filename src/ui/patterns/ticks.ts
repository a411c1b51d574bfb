import { computed, reactive, shallowRef, type ShallowRef } from 'vue'

/** Which rows of a list are ticked. Rows that are loaded anew come without their ticks. */
export function useTicks<Row extends object>(rows: ShallowRef<Row[]>) {
  const ticked = shallowRef<readonly Row[]>([])
  const chosen = computed(() => rows.value.filter((row) => ticked.value.includes(row)))

  return reactive({
    /** The ticked rows in the list's order. */
    chosen,
    all: computed({
      get: () => rows.value.length > 0 && chosen.value.length === rows.value.length,
      set: (all) => (ticked.value = all ? rows.value : []),
    }),
    has: (row: Row) => ticked.value.includes(row),
    toggle(row: Row) {
      const others = chosen.value.filter((other) => other !== row)
      ticked.value = others.length < chosen.value.length ? others : [...others, row]
    },
  })
}

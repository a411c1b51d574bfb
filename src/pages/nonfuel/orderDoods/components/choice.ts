import { shallowRef } from 'vue'

/** Rows that the user ticks, in that order. They stay chosen while the list below them changes. */
export function useChoice<Row extends object>(
  several: boolean,
  /** The fields that tell the rows apart; without them the whole row does. */
  identity?: readonly string[],
) {
  const chosen = shallowRef<Row[]>([])

  const keyOf = (row: Row) =>
    JSON.stringify(identity?.map((field) => (row as Record<string, unknown>)[field]) ?? row)
  const has = (row: Row) => {
    const key = keyOf(row)
    return chosen.value.some((other) => keyOf(other) === key)
  }

  function toggle(row: Row) {
    const key = keyOf(row)
    const others = several ? chosen.value.filter((other) => keyOf(other) !== key) : []
    chosen.value = has(row) ? others : [...others, row]
  }

  return { chosen, has, toggle, clear: () => void (chosen.value = []) }
}

import { computed, shallowRef } from 'vue'
import { useLeaveGuard } from '@/ui/patterns/leave-guard'

/** Rows that the user ticks, in that order. They stay chosen while the list below them changes. */
export function useChoice<Row extends object>(
  several: boolean,
  /** The fields that tell the rows apart; without them the whole row does. */
  identity?: readonly string[],
) {
  const rows = shallowRef(new Map<string, Row>())
  useLeaveGuard(() => rows.value.size > 1, '已选内容尚未添加，确认退出？')

  const keyOf = (row: Row) =>
    JSON.stringify(identity?.map((field) => (row as Record<string, unknown>)[field]) ?? row)
  const has = (row: Row) => rows.value.has(keyOf(row))

  function choose(changed: readonly Row[], isChosen: boolean) {
    const next = new Map(several ? rows.value : [])
    for (const row of changed)
      if (isChosen) next.set(keyOf(row), row)
      else next.delete(keyOf(row))
    rows.value = next
  }

  return {
    chosen: computed(() => [...rows.value.values()]),
    has,
    choose,
    toggle: (row: Row) => choose([row], !has(row)),
    clear: () => void (rows.value = new Map()),
  }
}

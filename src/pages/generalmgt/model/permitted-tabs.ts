import { ref } from 'vue'
import { checkPerm, type PermRequest } from '@/context'

interface PermittedTab<Value> {
  label: string
  value: Value
  permission: PermRequest
}

/** Tabs of which each user sees those they may use; a single one needs no bar. */
export function usePermittedTabs<Value extends string | number>(
  tabs: PermittedTab<Value>[],
  wanted?: Value,
) {
  const permitted = tabs.filter(({ permission }) => checkPerm(permission))
  const first = permitted.find(({ value }) => value === wanted) ?? permitted[0] ?? tabs[0]!
  return { tabs: permitted.length > 1 ? permitted : [], active: ref(first.value) }
}

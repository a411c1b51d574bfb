import { computed } from 'vue'
import { useLabels } from '@/ui/patterns/labels'

/** The types of applications; special uses have a dictionary of their own. */
export function useApplicationTypes() {
  const main = useLabels('FUEL_USAGE_APPLICATION_TYPE')
  const uses = useLabels('FUEL_APPLICATION_SUB_TYPE')

  return {
    entries: computed(() => [...main.entries.value, ...uses.entries.value]),
    typeName: (code: unknown) => main.labelOf(code) || uses.labelOf(code),
  }
}

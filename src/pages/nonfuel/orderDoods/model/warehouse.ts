import { shallowRef, watch } from 'vue'
import type { Warehouse } from '@/request'
import { useLookUp } from '@/ui/patterns/look-up'
import { useMasked } from '@/ui/patterns/masked'
import type { Figure } from '@/utils/format'
import { numberFixed } from './number-util'

interface Organisation {
  orgId: Figure
}

/**
 * The warehouse of a bill: one that is chosen, or the one that an organisation prefers. Its
 * `warehouse-field` offers the preferred one again if it couldn't be had.
 */
export function useWarehouse(
  find: (query: Organisation) => Promise<{ data?: Warehouse }>,
  /** Writes it into the bill, or clears it there. */
  put: (warehouse: Warehouse | undefined, isPreferred: boolean) => void,
) {
  const masked = useMasked()
  const organisation = shallowRef<Organisation>()
  /** What the user has chosen, for the guard of the page. */
  const taken = shallowRef<Warehouse>()

  const preferred = useLookUp(
    () => organisation.value,
    async (query) => (await masked(() => find(query))).data,
  )
  watch(
    () => preferred.value,
    (found) => found && put(found, true),
  )

  function take(warehouse?: Warehouse) {
    organisation.value = undefined
    taken.value = warehouse
    put(warehouse, false)
  }

  return {
    preferred,
    taken,
    take,
    /** The warehouse of another organisation is gone at once, whatever the back end answers. */
    takePreferred(orgId: string) {
      take()
      organisation.value = { orgId: numberFixed(orgId) }
    },
  }
}

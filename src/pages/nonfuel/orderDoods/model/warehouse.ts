import type { Warehouse } from '@/request'
import type { Figure } from '@/utils/format'
import { numberFixed } from './number-util'
import { useWork } from './work'

type FindPreferred = (query: { orgId: Figure }) => Promise<{ data?: Warehouse }>

/** The warehouse of a bill: one that is chosen, or the one that an organisation prefers. */
export function useWarehouse(
  find: FindPreferred,
  /** Writes it into the bill, or clears it there. */
  put: (warehouse: Warehouse | undefined, isPreferred: boolean) => void,
) {
  const work = useWork()
  let newest = 0

  function take(warehouse?: Warehouse) {
    newest++
    put(warehouse, false)
  }

  return {
    take,

    /** The warehouse of another organisation is gone at once, whatever the back end answers. */
    takePreferred(orgId: string) {
      take()
      const turn = newest
      return work(async () => {
        const { data } = await find({ orgId: numberFixed(orgId) })
        if (turn === newest) put(data, true)
      }, '')
    },
  }
}

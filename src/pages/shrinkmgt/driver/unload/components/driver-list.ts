/*
 * Ties one check list of a trip to its driver: what was handed in before is read and ticked, and
 * the items are saved with their present ticks. Items and ticks live in `trip.checks`, so this
 * keeps no copy of its own.
 */
import { computed } from 'vue'
import { service } from '@/service'
import { useStore } from '@/store'
import type { CheckList } from '@/pages/shrinkmgt/components/unload/checks'
import type { Trip } from '@/pages/shrinkmgt/components/unload/trip'

/** A check list as its driver reads it back and hands it in. */
export function useDriverList(trip: Trip, list: CheckList) {
  const driverId = useStore().user.info.userId ?? ''
  // Reading and saving must use the same value, or saved rows wouldn't be found again.
  const numbers = list === 'start' || list === 'finish' ? trip.numbers : ''
  const items = computed(() => trip.checks.itemsOf(list))

  const read = () => trip.checks.read(list, numbers)

  return {
    items,
    isComplete: computed(() => items.value.every(({ ticked }) => ticked)),
    read,

    /** Reads and shows what was handed in before. */
    async load() {
      const rows = await read()
      trip.checks.tick(list, rows, 'isCheckedDriver')
      return rows
    },

    // Unticked items are sent as well, with a 0.
    save: () =>
      service.unload.saveCheckitemList(
        items.value.map(({ itemId, itemName, itemType, ticked }) => ({
          ordId: trip.ordId,
          itemId,
          itemName,
          itemType,
          isCheckedDriver: ticked ? 1 : 0,
          createUserId: driverId,
          driverId,
          deliveryNo: numbers,
        })),
      ),
  }
}

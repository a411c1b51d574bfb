import { computed } from 'vue'
import type { CheckList } from '@/pages/shrinkmgt/model/unload/checks'
import type { Trip } from '@/pages/shrinkmgt/model/unload/trip'
import { service } from '@/service'
import { useStore } from '@/store'

/** A check list as its driver reads it back and hands it in. */
export function useDriverList(trip: Trip, list: CheckList) {
  const driverId = useStore().user.info.userId ?? ''
  const numbers = list === 'start' || list === 'finish' ? trip.numbers : ''
  const { checks } = trip

  const read = () => checks.read(list, numbers)

  return {
    isComplete: computed(() => checks.isComplete(list)),
    read,

    /** Reads and shows what was handed in before. */
    async load() {
      const rows = await read()
      checks.tick(rows, 'isCheckedDriver')
      return rows
    },

    save: () =>
      service.unload.saveCheckitemList(
        checks.itemsOf(list).map((item) => ({
          ordId: trip.ordId,
          itemId: item.itemId,
          itemName: item.itemName,
          itemType: item.itemType,
          isCheckedDriver: checks.isTicked(item) ? 1 : 0,
          createUserId: driverId,
          driverId,
          deliveryNo: numbers,
        })),
      ),
  }
}

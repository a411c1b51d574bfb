import { computed } from 'vue'
import type { CheckList } from '@/pages/shrinkmgt/model/unload/checks'
import type { Trip } from '@/pages/shrinkmgt/model/unload/trip'
import { service } from '@/service'
import type { CheckRow } from '@/service/shrinkmgtapi/unload'
import { useStore } from '@/store'
import { useLeaveGuard } from '@/ui/patterns/leave-guard'

/**
 * A check list as its driver reads it back and hands it in. As long as that is due, a back press asks
 * before ticks are lost.
 */
export function useDriverList(trip: Trip, list: CheckList, isDue: () => boolean) {
  const driverId = useStore().user.info.userId ?? ''
  const numbers = list === 'start' || list === 'finish' ? trip.numbers : ''
  const { checks } = trip
  const isBegun = () => isDue() && checks.itemsOf(list).some(checks.isTicked)
  useLeaveGuard(isBegun)

  return {
    isBegun,
    isComplete: computed(() => checks.isComplete(list)),
    read: () => checks.read(list, numbers),

    /** Shows what was handed in before; other ticks don't count any more then. */
    show(rows: CheckRow[]) {
      if (rows.length) checks.clear(list)
      checks.tick(list, rows, 'isCheckedDriver')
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

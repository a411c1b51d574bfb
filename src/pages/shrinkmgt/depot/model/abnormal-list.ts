import { watch } from 'vue'
import { service } from '@/service'
import type { AbnormalDeliveryOrder } from '@/service/shrinkmgtapi/depotSeal'
import type { AbnormalityKind } from './abnormalities'
import { depotPages, useDepotList, type DepotListOptions } from './depot-list'

type OrderList = typeof service.depotSeal.getNotHandle

interface AbnormalListOptions extends DepotListOptions<AbnormalDeliveryOrder> {
  /** Of each kind the orders that wait, and those that are done. */
  methods: Record<AbnormalityKind, readonly [OrderList, OrderList]>
  /** What orders with abnormal seals are asked for beside the filter. */
  seals: (tab: number) => object
}

/** Deliveries with which something of the chosen kind is wrong. */
export function useAbnormalList(
  chosen: { kind: AbnormalityKind; processType: string },
  { methods, seals, ...options }: AbnormalListOptions,
) {
  const list = useDepotList<AbnormalDeliveryOrder>(
    ({ date, stationCode, oilCode, storageCode }, tab) => {
      const { kind, processType } = chosen
      return depotPages(methods[kind][tab]!, {
        stationCode,
        deliveryDate: date,
        oilCode,
        storageCode,
        ...(kind === 'appearance' && { processType }),
        ...(kind === 'seal' && { dealResultOilStation: 1, ...seals(tab) }),
      })
    },
    options,
  )
  watch(
    () => [chosen.kind, chosen.processType],
    () => void list.pager.reload(),
  )
  return list
}

import { router } from '@/config/router'
import type { DepotTripRow } from '@/service/shrinkmgtapi/depotSeal'
import type { FilterItem } from '@/pages/shrinkmgt/components/filter-bar.vue'

/** What the pages behind a trip are opened with, beside its depot. */
export interface TripParams {
  planOrdIds: string
  dlyOrdId: string
  taskNumber: number
  truckId: string
  trip: string
  deliveryDate: string
  useSystem: '1'
}

const tripParams = ({ ord, truckId, trip, deliveryDateStr }: DepotTripRow): TripParams => ({
  planOrdIds: [...new Set(ord.map(({ ordId }) => ordId))].join(','),
  dlyOrdId: ord.map(({ deliveryNo }) => deliveryNo).join(','),
  taskNumber: ord.flatMap(({ compartment }) => compartment).length,
  truckId,
  trip,
  deliveryDate: deliveryDateStr,
  useSystem: '1',
})

/** Opens one of the depot's pages for a trip. */
export const openTrip = (page: string, trip: DepotTripRow, depot: object) =>
  router.push({ path: `/pages/shrinkmgt/depot/${page}`, params: { ...tripParams(trip), ...depot } })

/** Deliveries between the chain's own depots and stations. */
export const ownDeliveries = '10080002'

export const tripFilters: FilterItem[] = [
  { type: 'date', title: '配送日期' },
  { type: 'truckId', title: '车号' },
  { type: 'gas', title: '油品' },
  { type: 'station', title: '加油站' },
  { type: 'term', title: '油库' },
  { type: 'businessType', title: '业务类型' },
]

import { defineHandover } from '@/context'
import type { FilterItem, FilterValues } from '@/pages/shrinkmgt/components/filter-bar.vue'
import type { DepotTripRow } from '@/service/shrinkmgtapi/depotSeal'

/** What the pages behind a trip need to know of it. */
interface ChosenTrip {
  /** The depot, where that counts. */
  termId?: string
  termName?: string
  planOrdIds: string
  dlyOrdId: string
  taskNumber: number
  truckId: string
  trip: string
  deliveryDate: string
  useSystem: '1'
}

const choose = ({ ord, truckId, trip, deliveryDateStr }: DepotTripRow): ChosenTrip => ({
  planOrdIds: [...new Set(ord.map(({ ordId }) => ordId))].join(','),
  dlyOrdId: ord.map(({ deliveryNo }) => deliveryNo).join(','),
  taskNumber: ord.flatMap(({ compartment }) => compartment).length,
  truckId,
  trip,
  deliveryDate: deliveryDateStr,
  useSystem: '1',
})

export const chosenTrip = defineHandover<ChosenTrip>('trip')

/** Opens one of the depot's pages for a trip. */
export const openTrip = (
  page: string,
  trip: DepotTripRow,
  depot?: Pick<ChosenTrip, 'termId' | 'termName'>,
) => chosenTrip.open(`/pages/shrinkmgt/depot/${page}`, { ...choose(trip), ...depot })

/** What a list of trips is asked for, as its filter bar says. */
export const tripQuery = (filter: FilterValues) => {
  const { date, stationCode, oilCode, storageCode, truckId } = filter
  // Between the chain's own depots and stations.
  const deliveryTypeId = '10080002'
  return { deliveryDate: date, stationCode, oilCode, storageCode, truckId, deliveryTypeId }
}

export const tripFilters: FilterItem[] = [
  { type: 'date', title: '配送日期' },
  { type: 'truckId', title: '车号' },
  { type: 'gas', title: '油品' },
  { type: 'station', title: '加油站' },
  { type: 'term', title: '油库' },
  { type: 'businessType', title: '业务类型' },
]

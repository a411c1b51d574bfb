/*
 * Asks once for a driver's deliveries and pickups, wraps each under a key that tells its kind, and
 * sorts them as one list.
 */
import { service } from '@/service'
import type { DeliveryPlan, DriverPlanQuery, PickupPlan } from '@/service/shrinkmgtapi/deliveryInfo'

export type Trip =
  { plan: DeliveryPlan; pickup?: undefined } | { plan?: undefined; pickup: PickupPlan }

/** A driver's deliveries and pickups together, latest first. */
export async function loadTrips(
  query: DriverPlanQuery,
  current: number,
  size: number,
): Promise<Trip[]> {
  // Either list may be absent from the answer; it then counts as empty below.
  const { data, planConsumerSelfList: pickups } = await service.deliveryInfo.driverPlanList({
    size,
    current,
    data: query,
  })
  const trips: Trip[] = [
    ...(data?.rows ?? []).map((plan) => ({ plan: { ...plan, roleType: '2' } })),
    ...(pickups ?? []).map((pickup) => ({ pickup })),
  ]
  // An undated trip yields '', which sorts behind every date.
  const dateOf = ({ plan, pickup }: Trip) => (plan ?? pickup).deliveryDate ?? ''
  return trips.sort((a, b) => dateOf(b).localeCompare(dateOf(a)))
}

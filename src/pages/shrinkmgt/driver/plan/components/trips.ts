/*
 * Gets a page of a driver's plans with one request and merges the two lists in the answer,
 * deliveries and pickups, into one array sorted by date.
 */
import type { ApiResponse } from '@/config/request'
import { service } from '@/service'
import type { DeliveryPlan } from '@/pages/shrinkmgt/components/delivery-plan'

/** Fuel that a customer fetches from the depot. */
export interface PickupPlan {
  deptNameTo: string
  truckId: string
  driverName: string
  gasName: string
  /** Tonnes. */
  quantity: number | string
  planArrivalDate?: string
  /** When it was dispensed. */
  fysj?: string
  deliveryDate?: string
}

export type Trip =
  { plan: DeliveryPlan; pickup?: undefined } | { plan?: undefined; pickup: PickupPlan }

/** A driver's deliveries and pickups together, latest first. */
export async function loadTrips(data: object, current: number, size: number): Promise<Trip[]> {
  const answer = await service.deliveryInfo.driverPlanList<{ rows?: DeliveryPlan[] } | null>({
    size,
    current,
    data: { ...data, roleType: '2', planType: '1,2,3' },
  })
  // The pickups lie beside `data` in the answer, not within it, and the type of the answer has to
  // be widened to reach them.
  const { planConsumerSelfList: pickups } = answer as ApiResponse & {
    planConsumerSelfList?: PickupPlan[]
  }
  const trips: Trip[] = [
    ...(answer.data?.rows ?? []).map((plan) => ({ plan: { ...plan, roleType: '2' } })),
    ...(pickups ?? []).map((pickup) => ({ pickup })),
  ]
  // Dates are compared as text, which needs the year first. A trip without one counts as '' and so
  // ends up last.
  const dateOf = ({ plan, pickup }: Trip) => (plan ?? pickup).deliveryDate ?? ''
  return trips.sort((a, b) => dateOf(b).localeCompare(dateOf(a)))
}

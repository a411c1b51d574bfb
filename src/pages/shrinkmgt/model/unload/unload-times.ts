import { ifAny } from '@/context'
import { service } from '@/service'
import type { UnloadTime } from '@/service/shrinkmgtapi/unload'
import { tellOnce } from './step'
import type { Trip } from './trip'

const ask = ({ ordId, numbers }: Trip) =>
  service.unload.lotbselossunloadtimingList({ ordId, distribDtlCodes: numbers })

export async function loadUnloadTimes(trip: Trip): Promise<UnloadTime[]> {
  const { unloadTiming, data } = await ask(trip)
  return unloadTiming ?? data ?? []
}

/** Whether the station's own system takes the times, or the driver has reported this one. */
export async function isTimeTaken(trip: Trip, time: 'deliveryDate' | 'deliveryEndTime') {
  const { data, unloadTiming } = await ifAny(ask(trip), tellOnce)
  return Boolean(data?.length || unloadTiming?.some((times) => times[time]))
}

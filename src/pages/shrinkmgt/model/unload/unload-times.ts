import { service } from '@/service'
import type { UnloadTime } from '@/service/shrinkmgtapi/unload'
import type { Trip } from './trip'

const ask = ({ ordId, numbers }: Trip) =>
  service.unload.lotbselossunloadtimingList({ ordId, distribDtlCodes: numbers })

export async function loadUnloadTimes(trip: Trip): Promise<UnloadTime[]> {
  const { unloadTiming, data } = await ask(trip)
  return unloadTiming ?? data ?? []
}

/** Whether the station's own system takes the times; `unloadTiming` has those of the driver, too. */
export const areTimesTaken = async (trip: Trip) => Boolean((await ask(trip)).data?.length)

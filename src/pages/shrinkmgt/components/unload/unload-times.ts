/*
 * Fetches the unloading times of all loads of a trip with one request, their delivery numbers
 * joined by commas.
 */
import type { ApiResponse } from '@/config/request'
import { service } from '@/service'
import type { Trip } from './trip'

/** When a load ran into its tank. */
export interface UnloadTime {
  distribDtlCode: string
  deliveryDate?: string | null
  deliveryEndTime?: string | null
  /** Minutes. */
  unloadOilTime?: number | string | null
}

export async function loadUnloadTimes({ ordId, numbers }: Trip): Promise<UnloadTime[]> {
  const answer = await service.unload.lotbselossunloadtimingList<UnloadTime[] | null>({
    ordId,
    distribDtlCodes: numbers,
  })
  const { unloadTiming, data } = answer as ApiResponse<UnloadTime[] | null> & {
    unloadTiming?: UnloadTime[] | null
  }
  // The list may stand beside `data` instead of in it. An empty `unloadTiming` still wins, as only
  // null or undefined falls through to `data`, and then to an empty list.
  return unloadTiming ?? data ?? []
}

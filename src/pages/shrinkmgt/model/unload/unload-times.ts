import { service } from '@/service'
import type { UnloadTime } from '@/service/shrinkmgtapi/unload'
import type { Trip } from './trip'

export async function loadUnloadTimes({ ordId, numbers }: Trip): Promise<UnloadTime[]> {
  const { unloadTiming, data } = await service.unload.lotbselossunloadtimingList({
    ordId,
    distribDtlCodes: numbers,
  })
  return unloadTiming ?? data ?? []
}

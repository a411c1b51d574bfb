import { service } from '@/service'
import type { StationSealing } from '@/service/shrinkmgtapi/unload'
import { useStore } from '@/store'
import type { Trip } from './trip'

export async function loadSealing({ ordId, place }: Trip): Promise<StationSealing> {
  const asked = { ordId, sealType: 2 }
  const { data } = await service.unload.lotbselossstationsealingListAll(asked)
  const sealing = data?.[0] ?? {}
  if (sealing.sealImgPath) place.isSealed = true
  return sealing
}

export const isAgreed = ({ isConfirmDriver }: StationSealing) => String(isConfirmDriver) === '1'

/** The station names its seals, the driver answers. */
export function saveSealing({ ordId, plan }: Trip, seals: StationSealing & { truckId?: string }) {
  const { termId, termName, driverId, driverName } = plan ?? {}
  return service.unload.lotbselossstationsealingSave({
    ordId,
    createUserId: useStore().user.info.userId ?? '',
    stationCode: termId,
    stationName: termName,
    driverId,
    driverName,
    sealImgName: '',
    sealType: 2,
    ...seals,
  })
}

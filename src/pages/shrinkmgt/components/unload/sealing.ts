import { service } from '@/service'
import { useStore } from '@/store'
import type { Trip } from './trip'

/** The seals that a station puts on for the way to the next one. */
export interface Sealing {
  sealNumber?: string | null
  sealImgPath?: string | null
  /** "1": the driver agrees. */
  isConfirmDriver?: number | string | null
  /** "1": the driver has turned them down. */
  isCancelDriver?: number | string | null
}

export async function loadSealing({ ordId }: Trip): Promise<Sealing> {
  const asked = { ordId, sealType: 2 }
  const { data } = await service.unload.lotbselossstationsealingListAll<Sealing[] | null>(asked)
  return data?.[0] ?? {}
}

export const isAgreed = ({ isConfirmDriver }: Sealing) => String(isConfirmDriver) === '1'

/** The station names its seals, the driver answers. */
export function saveSealing({ ordId, plan }: Trip, seals: Record<string, unknown>) {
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

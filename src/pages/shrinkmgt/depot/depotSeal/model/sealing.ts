import { service } from '@/service'

/** The seals with which a trip's tanker left; back ends send the record as it is or inside a field. */
export async function loadSealing(planOrdIds: string) {
  const { data } = await service.depotSeal.getSealingInfoByPlanOrdIds({ planOrdIds })
  return { data: data?.lotbSelossStationSealingEntity ?? data }
}

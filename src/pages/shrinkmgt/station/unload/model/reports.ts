import { router } from '@/app/router'
import type { Trip } from '@/pages/shrinkmgt/model/unload/trip'

/** Opens the page on which the station reports something abnormal. */
export function openReport(
  { ordId, plan }: Trip,
  page: 'sealError/manage' | 'appearanceError' | 'depotDensityError/report',
  query: Record<string, string>,
) {
  const { stationCode: stationId, stationName } = plan ?? {}
  router.push({
    path: `/pages/shrinkmgt/depot/${page}/index`,
    query: { ...query, ordId, stationId, stationName },
  })
}

import { router } from '@/app/router'
import type { Trip } from '@/pages/shrinkmgt/model/unload/trip'
import { useStore } from '@/store'

/** Opens the page on which the station reports something abnormal. */
export function openReport(
  { ordId, plan }: Trip,
  page: 'sealError/manage' | 'appearanceError' | 'depotDensityError/report',
  query: Record<string, string>,
) {
  // A refused plan doesn't leave the report without its station, which is the user's own.
  const { orgCode, orgName } = useStore().user.info
  const { stationCode: stationId, stationName } = plan ?? {
    stationCode: orgCode,
    stationName: orgName,
  }
  router.push({
    path: `/pages/shrinkmgt/depot/${page}/index`,
    query: { ...query, ordId, stationId, stationName },
  })
}

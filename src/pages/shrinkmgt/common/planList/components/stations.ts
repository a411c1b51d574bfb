/*
 * Pages through the stations that match a name within the user's own scope, which is read once per
 * call and so stays the same for all its pages.
 */
import { service } from '@/service'
import type { Station } from '@/service/shrinkmgtapi/common'
import { currentPages, type LoadPage } from '@/ui/patterns/pager'
import { ownStations } from '@/pages/shrinkmgt/components/user-province'

/** The stations that the user may look at. */
export function stationPages(stationName: string): LoadPage<Station> {
  const scope = ownStations()
  // Without an organisation no request goes out; the one empty page is marked as the last.
  if (!scope.orgNo) return async () => ({ rows: [], last: true })
  return currentPages(service.common.queryStationListByCondition, {
    data: { ...scope, stationName },
  })
}

import { defineHandover } from '@/context'
import { ownStations } from '@/pages/shrinkmgt/model/user-province'
import { service } from '@/service'
import type { Station } from '@/service/shrinkmgtapi/common'
import { currentPages, type LoadPage } from '@/ui/patterns/pager'

/** The way to choose another one, and back with it. */
export const stationChoice = defineHandover<undefined, Station>('station')

/** The stations that the user may look at. */
export function stationPages(stationName: string): LoadPage<Station> {
  const scope = ownStations()
  if (!scope.orgNo) return async () => ({ rows: [], last: true })
  return currentPages(service.common.queryStationListByCondition, {
    data: { ...scope, stationName },
  })
}

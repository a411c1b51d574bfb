import { defineStore } from 'pinia'
import { session } from '@/app/session'
import type { RequestOptions } from '@/request/request'
import { service } from '@/service/at-start'
import type { Station, StationBaseInfo } from '@/service/msdatamgtapi/stationInfo'
import { sessionRef } from './session-ref'

/** The station of a user who works at one. */
export const useStationStore = defineStore('station', () => {
  const info = sessionRef<Station>()

  async function getStation(): Promise<Station | undefined> {
    const { orgType, orgCode } = session.user
    info.value = orgType === '80' ? (await service.stationInfo.info({ orgCode })).data : undefined
    return info.value
  }

  return {
    info,
    set: (station: Station) => void (info.value = station),
    getStation,
    get: async () => info.value ?? getStation(),

    async editStation(stationBaseInfoDto: StationBaseInfo, view?: RequestOptions['view']) {
      const answer = await service.stationInfo.edit(stationBaseInfoDto, { view })
      info.value = { ...info.value, stationBaseInfoDto }
      return answer
    },
  }
})

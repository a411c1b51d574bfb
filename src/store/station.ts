import { defineStore } from 'pinia'
import { ref } from 'vue'
import { appConfig } from '@/config/app-config'
import { httpRequest, type ApiResponse, type RequestOptions } from '@/config/request'
import { session } from '@/config/session'

export type StationBaseInfo = Record<string, unknown>

export interface Station {
  stationBaseInfoDto?: StationBaseInfo
  [field: string]: unknown
}

const address = `${appConfig.host}/msdatamgtapi/bc-masterdata/station`

/** The station of a user who works at one. */
export const useStationStore = defineStore('station', () => {
  const info = ref<Station>()

  async function getStation(): Promise<Station | undefined> {
    const { orgType, orgCode } = session.user
    info.value = orgType === '80' ? await fetchStation(orgCode) : undefined
    return info.value
  }

  return {
    info,
    set: (station: Station) => void (info.value = station),
    getStation,
    get: async () => info.value ?? getStation(),

    async editStation(stationBaseInfo: StationBaseInfo, view?: RequestOptions['view']) {
      const answer = await httpRequest(
        { url: `${address}/edit`, method: 'POST', data: stationBaseInfo },
        { view },
      )
      info.value = { ...info.value, stationBaseInfoDto: stationBaseInfo }
      return answer
    },
  }
})

async function fetchStation(orgCode: string): Promise<Station | undefined> {
  const { data } = await httpRequest<ApiResponse<Station | null>>({
    url: `${address}/getStationDetailInfoByCode`,
    data: { orgCode },
  })
  return data ?? undefined
}

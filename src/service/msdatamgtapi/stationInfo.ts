import { BaseService, serviceDecorator } from '@/request'

/** What the station's own record says; it is saved whole. */
export type StationBaseInfo = Record<string, unknown>

export interface Station {
  stationBaseInfoDto?: StationBaseInfo
  /** By kind of service; 10 is oil. */
  serviceContentInfo?: Record<number, { priceLevel?: string } | undefined>
  [field: string]: unknown
}

export default serviceDecorator(
  { namespace: 'stationInfo', prefix: 'msdatamgtapi', url: 'bc-masterdata/station' },
  class extends BaseService {
    info = this.get<{ orgCode: string }, Station | undefined>('/getStationDetailInfoByCode')
    edit = this.postWithOptions<StationBaseInfo>('/edit')
  },
)

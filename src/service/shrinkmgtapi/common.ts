import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** Oils of one kind, as a picker offers them. */
interface OilGroup {
  children: { label: string; value: string }[]
}

export interface Station {
  stationCode: string
  shortName: string
}

interface StationQuery {
  /** The province, and within it a city. */
  orgNo: string
  subOrgNo?: string
  stationName: string
}

interface Depot {
  storageCode: string
  busStorageName: string
}

/** Stations, depots and fuel types to pick from. */
export default serviceDecorator(
  { namespace: 'common', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/base' },
  class extends BaseService {
    queryOilTypeTreeByOrgNo = this.post<{ provinceOrgCode: string }, OilGroup[] | undefined>(
      '/common/queryOilTypeTreeByOrgNo',
    )
    queryStorageList = this.post('/common/queryStorageList')
    queryStationTankList = this.post('/common/queryStationTankList')
    queryStorageCraneList = this.post('/common/queryStorageCraneList')
    queryFlowerCountList = this.post('/common/queryFlowerCountList')
    queryStationListByCondition = this.post<CurrentPage<StationQuery>, Rows<Station> | undefined>(
      '/common/queryStationPage',
    )
    queryStorageListByCondition = this.post<
      CurrentPage<{ orgNo: string; storageName: string }>,
      Rows<Depot> | undefined
    >('/storage/page')
  },
)

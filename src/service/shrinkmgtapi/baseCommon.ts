import { BaseService, serviceDecorator } from '@/request'
import type { ApiResponse } from '@/request/request'

export interface StationTank {
  tankId: number | string
  oilName?: string
  /** Litres that it can hold, and that it holds. */
  effInv?: number | string
  invVolume?: number | string
  invTime?: string
}

export interface Oil {
  oilCode: number | string
  oilName: string
}

/** How a station works. */
interface ManageMode {
  MANAGEMODEID: number | string
  ISUNLOAD: number | string
}

/** Tanks and fuel types. */
export default serviceDecorator(
  { namespace: 'baseCommon', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/dataManage/baseCommon' },
  class extends BaseService {
    queryTankList = this.post<{ stationCode: string }, StationTank[] | undefined>('/queryTankList')
    getStationManageModeByStationId = this.post<
      { stationCode: string },
      unknown,
      { stationManageMode?: ManageMode }
    >('/getStationManageModeByStationId')
    downloadFileBatchMultThread = this.post('/getIcons')
    getStockoutFixByDlyOrdId = this.post('/getStockoutFixByDlyOrdId')
    sendMessageWarn = this.post('/sendMessageWarn')
    getOilTypeList = () =>
      this.request<ApiResponse<Oil[] | undefined>>({
        url: '/getOilTypeList',
        method: 'POST',
        data: {},
      })
  },
)

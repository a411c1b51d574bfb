import type { ApiResponse } from '@/config/request'
import { BaseService, serviceDecorator } from '@/config/service'

/** Tanks and fuel types. */
export default serviceDecorator(
  { namespace: 'baseCommon', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/dataManage/baseCommon' },
  class extends BaseService {
    queryTankList = this.post('/queryTankList')
    getStationManageModeByStationId = this.post('/getStationManageModeByStationId')
    downloadFileBatchMultThread = this.post('/getIcons')
    getStockoutFixByDlyOrdId = this.post('/getStockoutFixByDlyOrdId')
    sendMessageWarn = this.post('/sendMessageWarn')
    getOilTypeList = <T = unknown>() =>
      this.request<ApiResponse<T>>({ url: '/getOilTypeList', method: 'POST', data: {} })
  },
)

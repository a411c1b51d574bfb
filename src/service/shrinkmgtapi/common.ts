import { BaseService, serviceDecorator } from '@/config/service'

/** Stations, depots and fuel types to pick from. */
export default serviceDecorator(
  { namespace: 'common', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/base' },
  class extends BaseService {
    queryOilTypeTreeByOrgNo = this.post('/common/queryOilTypeTreeByOrgNo')
    queryStorageList = this.post('/common/queryStorageList')
    queryStationTankList = this.post('/common/queryStationTankList')
    queryStorageCraneList = this.post('/common/queryStorageCraneList')
    queryFlowerCountList = this.post('/common/queryFlowerCountList')
    queryStationListByCondition = this.post('/common/queryStationPage')
    queryStorageListByCondition = this.post('/storage/page')
  },
)

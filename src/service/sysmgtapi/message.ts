import { BaseService, serviceDecorator } from '@/config/service'

/** Messages of a station. */
export default serviceDecorator(
  { namespace: 'message', prefix: 'sysmgtapi', url: 'bc-message/station' },
  class extends BaseService {
    getMesCount = this.get('/count')
    pageMesList = this.post('/page')
    updateMesStatus = this.post('/update')
    getMesInfo = this.get('/get')
    getStationMessageType = this.post('/getStationMessageType')
    stationStatusUpdateByCondition = this.post('/stationStatusUpdateByCondition')
  },
)

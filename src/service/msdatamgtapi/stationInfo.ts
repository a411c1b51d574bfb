import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'stationInfo', prefix: 'msdatamgtapi', url: 'bc-masterdata/station' },
  class extends BaseService {
    info = this.get('/getStationDetailInfoByCode')
    edit = this.post('/edit')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** End-of-day review. */
export default serviceDecorator(
  { namespace: 'EndDayManage', prefix: 'generalmgtapi', url: 'bc-stationop/endDayManage' },
  class extends BaseService {
    pageEndDay = this.post('/pageEndDay')
    check = this.get('/check')
    approve = this.post('/approve')
    refresh = this.get('/refresh')
  },
)

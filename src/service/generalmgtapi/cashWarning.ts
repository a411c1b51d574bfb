import { BaseService, serviceDecorator } from '@/config/service'

/** Stations that deposit their cash late. */
export default serviceDecorator(
  { namespace: 'cashWarning', prefix: 'generalmgtapi', url: 'bc-stationop/bankDeposites' },
  class extends BaseService {
    count = this.post('/getWarningStationCount')
    page = this.post('/pageBankDepositsWarning')
  },
)

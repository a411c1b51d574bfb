import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

type Hours = number | string

export interface LateStation {
  stationName: string
  exceedWarningTime: Hours
  warningTimeLimit: Hours
  exceedMaxTime: Hours
  maxTimeLimit: Hours
}

export interface Counts {
  exceedWarningStationCount?: number
  exceedMaxStationCount?: number
}

interface Organisation {
  orgType: string
  orgCode: string
}

/** Stations that deposit their cash late. */
export default serviceDecorator(
  { namespace: 'cashWarning', prefix: 'generalmgtapi', url: 'bc-stationop/bankDeposites' },
  class extends BaseService {
    count = this.post<Organisation, Counts | undefined>('/getWarningStationCount')
    page = this.post<CurrentPage<Organisation>, Rows<LateStation>>('/pageBankDepositsWarning')
  },
)

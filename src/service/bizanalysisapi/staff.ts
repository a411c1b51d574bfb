import { BaseService, serviceDecorator } from '@/request'

/** An employee's place among those who bring in customers. */
export interface StaffInviteCount {
  rank: number | string
  staffName: string
  staffNo: string
  activityNums?: number | string
}

/** Invitations by employee. */
export default serviceDecorator(
  { namespace: 'Staff', prefix: 'bizanalysisapi', url: 'ds-datasrv/staff' },
  class extends BaseService {
    /** Without a month, of all time. */
    countInfo = this.post<
      { staffStationCode: string; invitedMonth?: string },
      StaffInviteCount[] | undefined
    >('/count-info')
  },
)

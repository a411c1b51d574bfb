import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

type Code = number | string

/** A transaction that a risk rule has noticed. */
export interface RiskEvent {
  eventsNo: Code
  riskLevel: Code
  eventsStatus?: Code
  transTime: string
  bizLine: Code
}

export interface RiskEventDetail extends RiskEvent {
  ruleCode?: string
  ruleStrategy?: string
  riskType?: Code
  orgName?: string
  serialNo?: string
  bizSubjectType?: Code
  bizSubjectId?: string
  orderAmount?: number
  transAmount?: number
  handleResult?: Code
  auditRemark?: string
  handleRemark?: string
}

export interface RiskEventCheck {
  eventsNo: number | string
  /** 1 a risk, 2 none. */
  handleResult: number
  remark: string
  annexList: {
    annexName?: string
    objectKey?: string
    annexType: 'image'
    annexSize?: number | string
  }[]
}

export default serviceDecorator(
  { namespace: 'RiskEvents', prefix: 'riskmgtapi', url: 'bc-riskmgt/riskEvents' },
  class extends BaseService {
    listRiskEventsForApp = this.post<
      CurrentPage<{ startTime: string; endTime: string }>,
      Rows<RiskEvent>
    >('/pageRiskEventsForApp')
    getRiskEventsDetail = this.get<{ eventsNo: string }, RiskEventDetail>('/getRiskEventsDetail')
    handleRiskEvents = this.post<RiskEventCheck>('/handle')
    pageRiskEventsAnnex = this.postWithOptions<
      CurrentPage<{ eventsNo: string }>,
      Rows<{ objectKey: string }>
    >('/pageRiskEventsAnnex')
  },
)

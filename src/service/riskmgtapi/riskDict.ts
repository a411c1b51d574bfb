import { BaseService, serviceDecorator } from '@/request'

export interface RiskCode {
  code: number | string
  value: string
}

/** Dictionaries of the risk back end, beside the app's own. */
export default serviceDecorator(
  { namespace: 'RiskDicts', prefix: 'riskmgtapi', url: 'bc-riskmgt/common' },
  class extends BaseService {
    riskLevel = this.get<
      { type: 'RISK_LEVEL' | 'SCENE_EVENT_TREE' | 'RISK_TYPE_TREE' },
      { children?: RiskCode[] }[] | undefined
    >('/queryCodeData')
  },
)

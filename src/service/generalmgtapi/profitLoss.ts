import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** What one tank gained or lost on a business day. */
export interface ProfitLossRecord {
  id: number | string
  tankNo: string
  fuelNo: string
  fuelName: string
  /** The tank is over its limits, which wants a reason. */
  isProfitLoss: boolean
  profitLossQty?: number
  profitLossRatio?: number
  currentProfitLossQty?: number
  currentProfitLossRatio?: number
  reason?: string
  approveBy?: string
  approveTime?: string
}

interface ProfitLossQuery {
  startTime: string
  endTime: string
  orgList: { orgCode: string; orgType: string; orgLevelCode: string }[]
  /** 1: those over their limits alone. */
  overStandardStatus: 1
}

/** Profit and loss of a business day, with their reasons. */
export default serviceDecorator(
  { namespace: 'ProfitLoss', prefix: 'generalmgtapi', url: 'bc-stationop/profitLoss' },
  class extends BaseService {
    pageProfitLossRecord = this.post<CurrentPage<ProfitLossQuery>, Rows<ProfitLossRecord>>(
      '/pageProfitLossRecord',
    )
    enterReason = this.post<{
      reason: string
      tankNo: string
      fuelNo: string
      businessDay?: string
      stationCode?: string
    }>('/enterReason')
  },
)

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
  reason?: string | null
  approveBy?: string
  approveTime?: string
}

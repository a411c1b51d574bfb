/** What the station will have received of one load, as its tanks say. */
export interface Receipt {
  deliveryDate?: string | null
  stationName?: string | null
  truckId: string
  deliveryNo: string
  stockInNumbers?: string | null
  oilName: string
  oilCode: string
  /** Litres as planned, as filled at the depot, as received, and what is missing. */
  valuePlan?: number | string | null
  valueActu?: number | string | null
  estimatePaidVolue?: number | string | null
  estimateLossVolue?: number | string | null
  /** Per mille. */
  estimateLossRate?: number | string | null
  isExceedLoss?: string | null
  isTruckTimeout?: string | null
  isRulesStrict?: string | null
  lpmvDetailList?: Violation[] | null
  /** "Y": both sides have to settle it on site. */
  isNeedExceedLossDeal?: string | null
  /** 1 the carrier, 2 the station. */
  responsibleType?: number | string | null
}

interface Violation {
  dataType: number | string
  updateTime: string
}

/** Seals handed out for a tanker's trip. */
export interface SealIssueRecord {
  /** All in one text, as in every record of seals. */
  sealNumber?: string | null
  remark?: string | null
  dataState: string
}

/** Seals put on a tanker when it left the depot. */
export interface SealingRecord {
  sealNumber?: string | null
  dlyOrdId?: string | null
  remark?: string | null
  /** Photos of the seals, and of the papers that go with the tanker. */
  sealImgPath?: string | null
  vsoovImgPath?: string | null
}

/** A tanker's seals: the depot's own, or those put on at a station or for the way back. */
export interface LeadSealRecord {
  truckId: string
  sealNumber: string
  sealImgPath?: string | null
  sealType: string
  deliveryInfoDomain?: SealedDelivery[]
}

export interface SealedDelivery {
  deliveryDate: string
  driverName: string
  deliveryNo: string
  stationName: string
  compartmentId: number | string
  oilName: string
  valuePlan: number | string
  splitId: string
  /** When it left the depot, and when the station had received it. */
  termOutTs?: string
  statExpTs?: string
}

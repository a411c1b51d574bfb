/** A row of the lists of warnings that a store has to answer. */
export interface WarningTask {
  id: string
  name: string
  code: string
  status: string
  actionTime?: string
  createTime: string
}

/** A warning about a plan. Whatever else it says goes back with the answer. */
export interface PlanWarning {
  status: string | number
  orgCode: string
  orgName: string
  createTime: string
  warningInformation: string
  causeAnalysis?: string
  improvementMeasures?: string
  /** Who in the organisation judges the answer. */
  auditPositionId?: string
  auditPosition?: string
  /** Object keys of photos: those that are stored already, or the new ones of an answer. */
  attachmentUrl?: string[]
}

export interface PlanWarningAnswer extends PlanWarning {
  auditOrgCode: string
  auditOrgName: string
}

/** A warning about goods of a store. Whatever else it says goes back with the answer. */
export interface GoodsWarning {
  name: string
  dataDate: string
  storeName: string
  createTime: string
  alertInfo?: string
  goods?: WarnedGoods[]
}

export interface WarnedGoods {
  goodsCode: string
  goodsName: string
  /** What is done about it, and until when. */
  processText: string
  processTime?: string
}

/** Goods whose order limits change, or that a store gets or loses. */
export interface OrderLine {
  pluId?: string
  pluCode: string
  pluName: string
  unitName?: string
  settingMax?: number | string
  settingMin?: number | string
  /** "0": the store gets the goods, "1": it loses them. */
  settingStutas?: string
  statusName?: string
  /** Travels with every line that was picked. */
  checked?: boolean
  stationCode?: string
  stationName?: string
}

/** Rows as the pickers hand them back. The back ends give more fields, which travel along. */
export interface GoodsRefRow {
  pluId: string
  pluCode: string
  pluName: string
  barCode?: string
  specDesc?: string
  packName?: string
  pluPacketId?: string
  packRate?: number | string
  /** How many decimals a quantity may have. */
  unitAry?: number | string
  /** Path of the picture on the back end's host. */
  pictureInfo?: string
  /** The same, on rows for a stock-take. */
  mainPicture?: string
}

export interface PackingRefRow {
  pluPacketId: string
  packName: string
  packRate: number | string
}

export interface OrgRefRow {
  id: string
  code: string
  name: string
  type: string
  levelCode?: string
}

export interface WarehouseRefRow {
  whId: string
  whCode: string
  whName: string
  /** Whose stock lies there. */
  orgId: string
  orgCode: string
  orgName: string
  /** Where the warehouse stands. */
  atOrgId: string
  atOrgCode: string
  atOrgName: string
}

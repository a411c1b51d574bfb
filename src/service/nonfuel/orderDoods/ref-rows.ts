import type { Figure } from '@/utils/format'

/** Rows of the reference tables, from which forms choose. The back ends give more fields, which travel along. */
export interface GoodsRefRow {
  pluId: string
  pluCode: string
  pluName: string
  barCode?: string
  specDesc?: string
  cargoNo?: string
  clsId?: string
  clsCode?: string
  clsName?: string
  shopClsId?: string
  shopClsCode?: string
  packName?: string
  pluPacketId?: string
  packRate?: Figure
  /** How many decimals a quantity may have. */
  unitAry?: Figure
  /** How many days they keep. */
  qaDays?: Figure
  isMngQaDays?: string
  purTaxesCode?: string
  sugPrice?: Figure
  sugAmount?: Figure
  inInvPrice?: Figure
  inInvAmount?: Figure
  /** Path of the picture on the back end's host. */
  pictureInfo?: string
  /** The same, on rows for a stock-take. */
  mainPicture?: string
}

export interface PackingRefRow {
  pluPacketId: string
  packName: string
  packRate: Figure
}

export interface OrgRefRow {
  id: string
  code: string
  name: string
  type: string
  levelCode?: string
}

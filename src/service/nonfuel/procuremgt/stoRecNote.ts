import { BaseService, serviceDecorator, type ConditionPage, type Rows } from '@/request'
import type { Figure } from '@/utils/format'

/** Goods that are announced to a store. */
export interface ReceiptNote {
  billNo: string
  version: string
  /** "1": closed. */
  billStatus: string
  /** "1": its goods can be received. */
  dealStatus: string
  recType?: string
  planCount?: Figure
  toWhOrgName?: string
  /** With the time of its making it tells where the note's lines lie. */
  shardingCode: string
  createTime: string
}

/** Goods as a note announces them. */
export interface NoteLine {
  serialNo: Figure
  pluName: string
  packName?: string
  packRate?: Figure
  /** How many decimals a quantity may have. */
  unitAry?: Figure
  /** "1": their production date counts. */
  isMngQaDays?: Figure
  /** When they were made. */
  makDate?: string
  billNo: string
  pluCode?: string
  barCode?: string
  /** How many are announced, and how many of them have come. */
  recCount: Figure
  planCount?: Figure
  finCount?: Figure
  packCount?: Figure
  sglCount?: Figure
  planInTotal?: Figure
  planExTotal?: Figure
  planDrcInTotal?: Figure
  planDrcExTotal?: Figure
  finInTotal?: Figure
  finExTotal?: Figure
  finDrcInTotal?: Figure
  finDrcExTotal?: Figure
}

interface StoreKeys {
  orgCode: string
  cityOrgCode?: string
  provinceOrgCode: string
}

/** How many orders a store may make, if that is limited, how many it has made, and when it may. */
interface OrderingTimes {
  ordTimes?: Figure
  currentOrdTimes?: Figure
  ordBgnTimeSpan?: string
  ordEndTimeSpan?: string
}

interface PriceQuery {
  pluList: { pluId: string; packetId: string; pluPacketId: string; packRate: Figure }[]
  cntId: string
  supPluOrgId?: string
  recOrgId: string
  isProOffer: string
  async: false
}

/** What goods cost in a packing. */
export interface PackedPrice {
  pluId: string
  prcInTaxPrice?: Figure
  prcExTaxPrice?: Figure
  prcPackName?: string
  prcPacketId?: string
  prcPackRate?: Figure
  taxesCode?: string
  prcMode?: Figure
  prcRate?: Figure
}

/** Receipt notes of a store. */
export default serviceDecorator(
  { namespace: 'stoRecNote', prefix: 'procuremgtapi', url: 'bc-procure' },
  class extends BaseService {
    pageStoRecNoteList = this.post<ConditionPage, Rows<ReceiptNote>>(
      '/stoRecNote/pageStoRecNoteList',
    )
    cancel = this.post<{ billNos: { billNo: string; version: string }[]; dealType: string }>(
      '/stoRecNote/cancel',
    )
    getPluList = this.post<ConditionPage, Rows<NoteLine>>('/stoRecNote/getPluList')
    queryOrderGoodsParam = this.post<StoreKeys, OrderingTimes | undefined>(
      '/orderGoodsApply/queryOrderGoodsParam',
    )
    getPrcInfo = this.post<PriceQuery, PackedPrice[] | undefined>('/common/getPrcInfo')
  },
)

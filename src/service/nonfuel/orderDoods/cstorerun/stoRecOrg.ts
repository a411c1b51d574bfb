import { BaseService, serviceDecorator, type BillRecord, type RefPage, type Rows } from '@/request'
import type { NoteLine } from '@/service/nonfuel/procuremgt/stoRecNote'
import type { Figure } from '@/utils/format'

/** What has come to a store. */
export interface ReceiptHeader extends BillRecord {
  noteBillNo: string
  whOrgCode: string
  toWhOrgName?: string
  /** What kind of order brought the goods. */
  ordBillType?: string
}

/** Goods that have come: packs and loose units, or `recCount` units in all. */
export interface ReceiptLine
  extends
    BillRecord,
    Pick<
      NoteLine,
      'serialNo' | 'pluName' | 'packName' | 'packRate' | 'unitAry' | 'isMngQaDays' | 'makDate'
    > {
  sglCount?: Figure
  packCount?: Figure
  recCount: Figure
  /** The announced goods that these are. */
  noteSerialNo?: Figure
  taxesCode?: string
  inPrice?: Figure
  drcTaxesCode?: string
  inDrcPrice?: Figure
  recInTotal?: Figure
  recExTotal?: Figure
  planDrcInTotal?: Figure
  planDrcExTotal?: Figure
}

/** What is still to come of a note: its header and its lines. */
export interface OpenNote {
  main: Partial<ReceiptHeader> & { billNo: string }
  dt: NoteLine[]
}

interface StoredReceipt {
  billNo: string
  version: string
}

/** Receiving goods against a receipt note. */
export default serviceDecorator(
  { namespace: 'StoRecOrg', prefix: 'cstorerunapi', url: 'bc-procure' },
  class extends BaseService {
    pageStoRecList = this.post('/stoRec/pageStoRecList')
    getPluList = this.post<RefPage, Rows<object>>('/stoRec/getPluList')
    stoRecNoteDt = this.post<{ noteBillNo: string; whOrgCode: string }, OpenNote | undefined>(
      '/stoRec/stoRecNote',
    )
    save = this.post<
      { stoRecDt: ReceiptLine[]; stoRec: ReceiptHeader[] },
      StoredReceipt | undefined
    >('/stoRec/save')
    delete = this.post('/stoRec/delete')
    /** Takes a stored receipt and the store that receives, in this order. */
    account = this.post<{ params: [StoredReceipt, string] }>('/stoRec/account')
    pares = <Bill extends object>(bill: Bill) => Object.assign(bill, { platform: 'APP' })
  },
)

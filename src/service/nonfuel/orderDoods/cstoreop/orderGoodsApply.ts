import {
  BaseService,
  serviceDecorator,
  type BillKeys,
  type BillRecord,
  type ConditionPage,
  type RefPage,
  type Rows,
} from '@/request'
import type { Figure } from '@/utils/format'

/** An order application of a store. */
export interface OrderHeader extends BillRecord, BillKeys {
  orderGoodsApplyId?: string
  billStatus: string
  /** "1" an emergency order, "2" a normal one. */
  orderType: string
  orderDesc?: string
  orderNum?: Figure
  createTime?: string
  approvalFlowId?: string
  orgId: string
  orgCode: string
  orgName: string
  grpOrgCode: string
  cityOrgCode?: string
  provinceOrgCode: string
  ordBgnTimeSpan?: string
  ordEndTimeSpan?: string
  /** The keys under which the back end made lines for it. */
  objectKey: string[]
  /** The cart's rows that it orders, joined by ",". */
  shoppingCartIds: string
}

/** Some goods of an order. Fields of the agreements are told by the terms that fill them. */
export interface OrderLine extends BillRecord {
  /** Only stored lines have one. */
  orderGoodsApplyPluId?: string
  billNo?: string
  shardingCode?: string
  serialNo?: string
  pluId: string
  pluCode: string
  pluName: string
  /** Path of the picture on the back end's host. */
  picUrl?: string
  /** How many decimals a quantity may have. */
  unitAry?: Figure
  isGift: string
  isPurRtn?: string
  /** Where the goods come from: "A" the city, "B" the province, "C" the maker. */
  purType?: string
  disAttr?: string
  disType?: string

  packetId?: string
  packName?: string
  packRate?: Figure
  /** Packs, and pieces beside them; both together are `orderNum`. */
  packetNum?: Figure
  scatteredNum?: Figure
  orderNum?: Figure
  disNum: Figure
  recNum: Figure

  cntId?: string
  cntCode?: string
  taxCode?: string
  prcPackRate?: Figure
  orderPurPrice?: Figure
  ordCntId?: string
  ordCntCode?: string
  ordTaxesCode?: string
  ordInPrice?: Figure
  prcMode?: Figure
  prcRate?: Figure
  supOrgId?: string
  collProcureCntId?: string
  salPrice?: Figure
  salTotal?: Figure

  /** The least that can be ordered, or with rule 2 what has to be ordered a whole number of times. */
  moq?: Figure
  moqRule?: Figure
  ordMaxOrdNum?: Figure
  collProcureMoq?: Figure
  collProcureMoqRule?: Figure
  collProcureMaxOrdNum?: Figure

  stkAccount: Figure
  salDay: Figure
  turnoverDay: Figure
  /** "0" for a warning; true until somebody has judged it. */
  warningStatus: boolean | Figure
  /** Why so much is ordered, or what a warning says. */
  remark?: string
  shoppingCartId?: string
}

interface OrderSave {
  orderGoodsApplyPlu: OrderLine[]
  orderGoodsApply: OrderHeader[]
}

interface OrderKeys {
  orderGoodsApplyList: (BillKeys & Partial<OrderHeader>)[]
}

/** The organisations that a user may order for, with what they belong to. */
export interface OrderingStore {
  id: string
  code: string
  name: string
  type: string
  levelCode?: string
  cityOrgCode?: string
  cityOrgName?: string
  provinceOrgCode?: string
  provinceOrgName?: string
  address?: string
  contacterName?: string
  contacterPhone?: string
}

export interface OrderTemplate {
  orderTplId: string
}

/** Goods of which a store asks something. */
export interface GoodsOfStore {
  pluIds: string[]
  pluCodes: string[]
  orgId: string
  orgCode: string
  isProOffer: number
  querySalPrice: number
  useDefaultPacket: number
  async: false
}

/**
 * The agreements, packing and prices under which a store gets some goods: those of buying them
 * ("pur…") and those of distributing them ("dis…").
 */
export interface OrderTerms {
  pluId: string
  /** "A" the city, "B" the province, "C" the maker. */
  sourceOfGoods: string
  disAttr?: string
  isPurRtn?: string
  packetId?: string
  packName?: string
  packRate?: Figure
  salPrice?: Figure

  purCntId?: string
  purCntCode?: string
  purCntName?: string
  purPrcInTaxPrice?: Figure
  purPrcExTaxPrice?: Figure
  purPrcPackName?: string
  purPrcPacketId?: string
  purPrcPackRate?: Figure
  purTaxesCode?: string
  purPrcMode?: Figure
  purPrcRate?: Figure
  purMoq?: Figure
  purMoqRule?: Figure
  purMaxOrdNum?: Figure
  purSupplierOrgId?: string
  purSupplierOrgCode?: string
  purSupplierOrgName?: string

  disCntId?: string
  disCntCode?: string
  disCntName?: string
  disPrcInTaxPrice?: Figure
  disPrcExTaxPrice?: Figure
  disTaxesCode?: string
  disPrcMode?: Figure
  disPrcRate?: Figure
  disMoq?: Figure
  disMoqRule?: Figure
  disMaxOrdNum?: Figure
  disSupplierOrgId?: string
  disSupplierOrgCode?: string
  disSupplierOrgName?: string
  disSupplierOrgType?: string
  disSupOrgLevelCode?: string
}

interface StockCount {
  pluId: string
  pluCode: string
  skuNum?: Figure
  /** How much of it is sold a day. */
  salAvg?: Figure
  /** How much is on its way. */
  recCount?: Figure
}

interface TotalsQuery {
  taxesCode: string
  totalType: string
  prcPackRate: Figure
  totalNum?: Figure
  inPrice: Figure
  async: false
  disPrcPackRate: number
  accType: number
}

export interface DirectTotals {
  inPrice?: Figure
  exPrice?: Figure
  inTotal?: Figure
  exTotal?: Figure
  taxTotal?: Figure
}

interface DistributedTotalsQuery {
  totalType: string
  totalNum?: Figure
  async: false
  purTaxesCode?: string
  purPrcPackRate: Figure
  purInPrice?: Figure
  salTaxesCode?: string
  disPrcPackRate: number
  disInPrice?: Figure
  accType: number
  disPriceType: Figure
  disPrcRate: Figure
  purType: string
  disType: string
}

export interface DistributedTotals {
  purPackInPrice?: Figure
  purPackExPrice?: Figure
  purInTotal?: Figure
  purExTotal?: Figure
  purTaxTotal?: Figure
  disPackInPrice?: Figure
  disPackExPrice?: Figure
  disInTotal?: Figure
  disExTotal?: Figure
  disTaxTotal?: Figure
}

/** Goods of which the back end is to make lines, in a job if it gets a key for it. */
interface GoodsImport {
  extParams: { orgCode: string; orgId: string; objectKey?: string }
  orderGoodsApplyPlu: { $state: 'ADDED'; pluCode: string; remark: ''; scatteredNum: Figure }[]
}

/** Lines that the back end has made. */
export interface StagedLines {
  orderGoodsApplyPlu?: OrderLine[]
}

interface TemplateImport {
  orderTplId: string
  orgId: string
  orgCode: string
  extParams: { objectKey: string }
}

/** Orders of a store. */
export default serviceDecorator(
  { namespace: 'orderGoodsApply', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    pageOrderGoodsApplyList = this.post<ConditionPage, Rows<OrderHeader>>(
      '/orderGoodsApply/pageOrderGoodsApplyList',
    )
    submit = this.post<OrderKeys>('/orderGoodsApply/submit')
    audit = this.post('/orderGoodsApply/audit')
    unSubmit = this.post<OrderKeys>('/orderGoodsApply/unSubmit')
    delete = this.post<Pick<OrderSave, 'orderGoodsApply'>>('/orderGoodsApply/delete')
    pageOrderTplHeadList = this.post<RefPage, Rows<object>>('/orderTpl/pageOrderTplHeadList')
    getOrderTplPlu = this.post<TemplateImport>('/orderGoodsApply/getOrderTplPlu')
    getPluAttrPackDblCntPrc = this.post<GoodsOfStore, OrderTerms[] | undefined>(
      '/cntPrc/getPluAttrPackDblCntPrc',
    )
    queryStkCountAount = this.post<GoodsOfStore, StockCount[] | undefined>(
      '/common/queryStkCountAount',
    )
    calTotals = this.post<TotalsQuery, DirectTotals>('/common/calTotal')
    calDrcTotal = this.post<DistributedTotalsQuery, DistributedTotals>('/common/calDrcTotal')
    save = this.post<OrderSave, OrderHeader | undefined>('/orderGoodsApply/save')
    getPluList = this.post<ConditionPage, Rows<OrderLine>>('/orderGoodsApply/getPluList')
    getPageRefTable = this.post<RefPage, Rows<OrderingStore>>('/ref/pageRefTable')
    getShoppingDetail = this.post<GoodsImport, StagedLines | undefined>(
      '/orderGoodsApply/importPlu',
    )
    /** "1": the organisation keeps its own accounts. */
    isAccOrgByCode = this.post<{ orgCode: string }, string>('/common/isAccOrgByCode')
  },
)

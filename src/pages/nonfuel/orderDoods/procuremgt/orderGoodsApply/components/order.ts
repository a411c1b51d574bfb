import { newRecord, type BillRecord } from '@/pages/nonfuel/orderDoods/components/bill'

type Figure = number | string

/** An order application; the back end's other fields travel along. */
export interface OrderHeader extends BillRecord {
  orderGoodsApplyId: string | null
  billNo: string
  billStatus: string
  /** "1" an emergency order, "2" a normal one. */
  orderType: string
  orderDesc: string
  orderNum: Figure
  createTime: string | null
  shardingCode: string
  version: string
  approvalFlowId: string
  orgId: string
  orgCode: string
  orgName: string
  grpOrgCode: string
  cityOrgCode?: string
  provinceOrgCode: string
  /** The keys under which the back end made lines for it. */
  objectKey: string[]
  /** The cart's rows that it orders, joined by ",". */
  shoppingCartIds: string
}

/** Some goods of an order. Fields of the agreements are told by the terms that fill them. */
export interface OrderLine extends BillRecord {
  /** Only stored lines have one. */
  orderGoodsApplyPluId: string | null
  pluId: string
  pluCode: string
  pluName: string
  /** Path of the picture on the back end's host. */
  picUrl: string | null
  /** How many decimals a quantity may have. */
  unitAry: Figure | null
  isGift: string
  isPurRtn?: string
  /** Where the goods come from: "A" the city, "B" the province, "C" the maker. */
  purType: string | null
  disAttr?: string
  disType: string | null

  packetId: string | null
  packName: string | null
  packRate: Figure | null
  /** Packs, and pieces beside them; both together are `orderNum`. */
  packetNum: Figure | null
  scatteredNum: Figure | null
  orderNum: Figure | null
  disNum: Figure
  recNum: Figure

  cntId: string | null
  cntCode: string | null
  taxCode: string | null
  prcPackRate: Figure | null
  orderPurPrice: Figure | null
  ordCntId: string | null
  ordCntCode: string | null
  ordTaxesCode: string | null
  ordInPrice: Figure | null
  prcMode: Figure | null
  prcRate: Figure | null
  supOrgId: string | null
  collProcureCntId: string | null
  salPrice: Figure | null
  salTotal: Figure | null

  /** The least that can be ordered, or with rule 2 what has to be ordered a whole number of times. */
  moq: Figure | null
  moqRule: Figure | null
  ordMaxOrdNum: Figure | null
  collProcureMoq: Figure | null
  collProcureMoqRule: Figure | null
  collProcureMaxOrdNum: Figure | null

  stkAccount: Figure
  salDay: Figure
  turnoverDay: Figure
  /** "0" for a warning; true until somebody has judged it. */
  warningStatus: boolean | Figure
  /** Why so much is ordered, or what a warning says. */
  remark: string | null
  shoppingCartId?: string
}

export interface Order {
  header: OrderHeader
  lines: OrderLine[]
  /** Stored lines that the next save deletes. */
  removed: OrderLine[]
  /** 1: the store keeps its own accounts. */
  accounting: 0 | 1
  /** The province buys some goods for all its stores together. */
  collective: boolean
}

export function markChanged(line: OrderLine) {
  line.$state = line.orderGoodsApplyPluId ? 'MODIFIED' : 'ADDED'
}

export const newHeader = () =>
  newRecord([
    [null, 'orderGoodsApplyId'],
    ['*', 'billNo'],
    ['20210', 'bizType'],
    ['', 'orderNo orgId orgCode orgName orgType orgLevelCode centerWhId centerWhCode centerWhName'],
    ['', 'orgAddress orgContacterName orgContacterPhone grpOrgCode grpOrgName provinceOrgCode'],
    ['', 'shardingCode'],
    ['2', 'orderType'],
    [null, 'orderDate'],
    ['', 'ordBgnTimeSpan ordEndTimeSpan orderTimes orderNum orderInTotal orderUnTotal billStatus'],
    ['', 'gatherDealStatus custId custCode custName contact'],
    ['', 'auditDate auditUserId auditUserCode auditUserName'],
    [null, 'createTime createBy'],
    ['', 'createById createByName'],
    [null, 'crtOrgId crtOrgCode crtOrgName'],
    ['', 'updateTime updateById updateBy updateByName delFlag'],
    ['', 'remark approvalFlowId approveLevel approver'],
    ['0', 'version dataSource'],
    ['', 'approvalComments'],
    ['ADDED', '$state'],
    ['', 'shoppingCartIds timeControl orderDesc'],
    ['2', 'emergencySigns'],
    ['', 'pluId pluCode pluName directSalesOrderNo ordTimeSpan'],
    ['0', 'handleStatus'],
    ['', 'grpOrgId'],
    [[], 'objectKey'],
  ]) as unknown as OrderHeader

export const newLine = () =>
  newRecord([
    ['0', 'applyPluStatus'],
    [null, 'auditOrderInTotal auditOrderNum auditOrderOrdInTotal auditOrderOrdUnTotal'],
    [null, 'auditOrderUnTotal auditPacketNum auditSalTotal auditScatteredNum barCode'],
    ['', 'billNo'],
    [null, 'cargoNo clsCode clsId clsName cntCode cntId cntName'],
    [null, 'createBy createById createByName createTime delFlag'],
    ['0', 'disNum'],
    [null, 'disType'],
    [[], 'editCols'],
    ['', 'gatherBillNo'],
    ['0', 'isGift'],
    [null, 'moq moqRule'],
    ['0', 'onStkAccount'],
    [null, 'ordCntCode ordCntId ordCntName ordExPrice ordInPrice ordMaxOrdNum ordTaxesCode'],
    [null, 'orderGoodsApplyPluId orderInTotal orderNum orderOrdInTotal orderOrdUnTotal'],
    [null, 'orderPurPrice orderUnPurPrice orderUnTotal packName packRate packetId packetNum'],
    [null, 'picUrl pluCode pluCodeAuto pluCodeLabel pluCodeTpl pluGrade pluId pluLabel'],
    [null, 'pluMark pluName'],
    ['1', 'pluStatus'],
    [null, 'prcMode prcPackName prcPackRate prcPacketId prcRate purPrcMode purPrcRate purType'],
    ['0', 'recNum'],
    [null, 'remark'],
    ['0', 'salAvg salDay'],
    [null, 'salPrice salTotal scatteredNum serialNo'],
    ['', 'shardingCode'],
    [null, 'specDesc'],
    ['0', 'stkAccount suggestNum'],
    [null, 'supOrgCode supOrgId supOrgLevelCode supOrgName supOrgType taxCode trackNo'],
    ['0', 'turnoverDay'],
    [null, 'unitAry unitName updateBy updateById updateByName updateTime'],
    ['0', 'version'],
    [true, 'warningStatus'],
    [null, 'collProcureCntId collProcureCntCode collProcureCntName collProcureMoq'],
    [null, 'collProcureMoqRule collProcurePrcMode collProcurePrcRate collProcureTaxesCode'],
    [null, 'collProcureInPrice collProcureExPrice collProcureMaxOrdNum'],
    ['ADDED', '$state'],
  ]) as unknown as OrderLine

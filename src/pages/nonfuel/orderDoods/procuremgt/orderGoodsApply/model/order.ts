import { auditFields, emptyFields } from '@/pages/nonfuel/orderDoods/model/bill'
import type { OrderHeader, OrderLine } from '@/service/nonfuel/orderDoods/cstoreop/orderGoodsApply'

export type { OrderHeader, OrderLine }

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

/** Whether the store may still change an order. */
export const isOpen = ({ billStatus }: OrderHeader) => billStatus === '01' || billStatus === '05'

export const orderFilters = (billNo: string, billStatus: string) => ({
  '%billNo': billNo,
  '%orgCode': '',
  '%orgName': '',
  '=orderType': '',
  '=billStatus': billStatus,
  '=orgId': '',
  '=grpOrgId': '',
  '=grpOrgCode': '',
})

/** The same goods in the same packing stand once in an order. */
export const packingOf = ({ pluId, packetId, isGift }: OrderLine) =>
  [pluId, packetId, isGift].join()

/** Goods that the province buys for all its stores and brings to them itself. */
export const isCollective = ({ purType, disType }: OrderLine, { collective }: Order) =>
  collective && purType === 'B' && disType === '4'

/** What isn't stored yet. */
export const isChanged = ({ lines, removed }: Order) =>
  removed.length > 0 || lines.some(({ $state }) => $state !== 'UNCHANGED')

export function markChanged(line: OrderLine) {
  line.$state = line.orderGoodsApplyPluId ? 'MODIFIED' : 'ADDED'
}

/** What only the back end reads of a store's own order. */
const ownOrder = { bizType: '20210', dataSource: '0', emergencySigns: '2', handleStatus: '0' }

export const newHeader = (): OrderHeader => ({
  ...emptyFields(null, 'orderGoodsApplyId', 'orderDate', 'createTime', 'createBy'),
  ...emptyFields(null, 'crtOrgId', 'crtOrgCode', 'crtOrgName'),
  ...emptyFields('', 'orderNo', 'orgType', 'orgLevelCode', 'centerWhId', 'centerWhCode'),
  ...emptyFields('', 'centerWhName', 'orgAddress', 'orgContacterName', 'orgContacterPhone'),
  ...emptyFields('', 'grpOrgId', 'grpOrgName', 'ordBgnTimeSpan', 'ordEndTimeSpan', 'orderTimes'),
  ...emptyFields('', 'orderNum', 'orderInTotal', 'orderUnTotal', 'gatherDealStatus', 'custId'),
  ...emptyFields('', 'custCode', 'custName', 'contact', 'auditDate', 'auditUserId'),
  ...emptyFields('', 'auditUserCode', 'auditUserName', 'createById', 'createByName', 'updateTime'),
  ...emptyFields('', 'updateById', 'updateBy', 'updateByName', 'delFlag', 'remark'),
  ...emptyFields('', 'approvalFlowId', 'approveLevel', 'approver', 'approvalComments'),
  ...emptyFields('', 'timeControl', 'orderDesc', 'pluId', 'pluCode', 'pluName'),
  ...emptyFields('', 'directSalesOrderNo', 'ordTimeSpan'),
  ...ownOrder,
  $state: 'ADDED',
  billNo: '*',
  version: '0',
  shardingCode: '',
  billStatus: '',
  orderType: '2',
  orgId: '',
  orgCode: '',
  orgName: '',
  grpOrgCode: '',
  provinceOrgCode: '',
  objectKey: [],
  shoppingCartIds: '',
})

/** What only the back end reads of a line. */
const untouched = {
  applyPluStatus: '0',
  pluStatus: '1',
  version: '0',
  editCols: [],
  onStkAccount: '0',
  salAvg: '0',
  suggestNum: '0',
}

export const newLine = ({
  pluId,
  pluCode,
  pluName,
}: Pick<OrderLine, 'pluId' | 'pluCode' | 'pluName'>): OrderLine => ({
  ...emptyFields(null, 'orderGoodsApplyPluId', 'serialNo', 'delFlag', ...auditFields),
  ...emptyFields(null, 'auditOrderInTotal', 'auditOrderNum', 'auditOrderOrdInTotal'),
  ...emptyFields(null, 'auditOrderOrdUnTotal', 'auditOrderUnTotal', 'auditPacketNum'),
  ...emptyFields(null, 'auditSalTotal', 'auditScatteredNum', 'barCode', 'cargoNo', 'specDesc'),
  ...emptyFields(null, 'clsCode', 'clsId', 'clsName', 'cntCode', 'cntId', 'cntName', 'disType'),
  ...emptyFields(null, 'moq', 'moqRule', 'ordMaxOrdNum', 'ordCntCode', 'ordCntId', 'ordCntName'),
  ...emptyFields(null, 'ordExPrice', 'ordInPrice', 'ordTaxesCode', 'orderInTotal', 'orderNum'),
  ...emptyFields(null, 'orderOrdInTotal', 'orderOrdUnTotal', 'orderPurPrice', 'orderUnPurPrice'),
  ...emptyFields(null, 'orderUnTotal', 'packName', 'packRate', 'packetId', 'packetNum', 'picUrl'),
  ...emptyFields(null, 'pluCodeAuto', 'pluCodeLabel', 'pluCodeTpl', 'pluGrade', 'pluLabel'),
  ...emptyFields(null, 'pluMark', 'prcMode', 'prcPackName', 'prcPackRate', 'prcPacketId'),
  ...emptyFields(null, 'prcRate', 'purPrcMode', 'purPrcRate', 'purType', 'remark', 'salPrice'),
  ...emptyFields(null, 'salTotal', 'scatteredNum', 'supOrgCode', 'supOrgId', 'supOrgLevelCode'),
  ...emptyFields(null, 'supOrgName', 'supOrgType', 'taxCode', 'trackNo', 'unitAry', 'unitName'),
  ...emptyFields(null, 'collProcureCntId', 'collProcureCntCode', 'collProcureCntName'),
  ...emptyFields(null, 'collProcureMoq', 'collProcureMoqRule', 'collProcurePrcMode'),
  ...emptyFields(null, 'collProcurePrcRate', 'collProcureTaxesCode', 'collProcureInPrice'),
  ...emptyFields(null, 'collProcureExPrice', 'collProcureMaxOrdNum'),
  ...emptyFields('', 'gatherBillNo'),
  ...untouched,
  $state: 'ADDED',
  pluId,
  pluCode,
  pluName,
  billNo: '',
  shardingCode: '',
  isGift: '0',
  disNum: '0',
  recNum: '0',
  stkAccount: '0',
  salDay: '0',
  turnoverDay: '0',
  warningStatus: true,
})

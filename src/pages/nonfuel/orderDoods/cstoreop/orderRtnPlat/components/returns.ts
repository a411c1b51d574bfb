import { newRecord, type BillRecord } from '@/pages/nonfuel/orderDoods/components/bill'
import { defineBillLines } from '@/pages/nonfuel/orderDoods/components/bill-lines'
import { loadLines } from '@/pages/nonfuel/orderDoods/components/load-lines'
import { numberUtil } from '@/pages/nonfuel/orderDoods/components/number-util'
import type { GoodsRefRow } from '@/pages/nonfuel/orderDoods/components/picked-rows'
import { service } from '@/service'

type Figure = number | string

/** What a station wants to send back to its supplier; the back end's other fields travel along. */
export interface ReturnBill extends BillRecord {
  /** "*" until the back end gives it one. */
  orderRtnNo: string
  version: string
  approvalStatus: string
  /** Staff numbers of those who may decide now. */
  approver: string | null
  orgType: string
  rtnOrgId: string
  rtnOrgCode: string
  rtnOrgName: string
  rtnWhId: string | null
  rtnWhCode: string | null
  rtnWhName: string | null
  rtnReason: Figure | null
  remark: string
  rtnNum: Figure
  rtnTermNum: Figure
}

/** Goods of a return: packs, loose units, and in `rtnNum` how many units both make. */
export interface ReturnLine extends BillRecord {
  /** Only stored lines have one. */
  orderRtnPlatPluId: string | null
  orderRtnNo: string
  pluId: string
  pluCode: string
  pluName: string
  barCode: string
  picture: string | null
  unitName: string | null
  /** How many decimals a loose quantity may have. */
  unitAry: Figure | null
  packetId: string
  packName: string
  packRate: Figure
  packetNum: Figure
  scatteredNum: Figure
  rtnNum: Figure
  rtnReason: Figure | null
  remark: string
  /** What the approvers allow; they start from the quantities above. */
  auditPacketNum: Figure | null
  auditScatteredNum: Figure | null
  auditOrderNum: Figure | null
  _oldRow?: Pick<ReturnLine, 'packetNum' | 'scatteredNum'>
}

const notSubmitted = '0'
const rejected = '3'
/** The states in which the station may change a return. */
export const editable = [notSubmitted, rejected]

export const newReturn = () =>
  newRecord([
    ['ADDED', '$state'],
    ['*', 'orderRtnNo'],
    ['20402', 'bizBillType'],
    [null, 'createTime,createById,createBy,createByName,crtOrgId,crtOrgCode,crtOrgName'],
    ['', 'orgType,orgLevelCode,applyDate,applyUserId,applyUserCode,applyUserName'],
    ['', 'rtnOrgId,rtnOrgCode,rtnOrgName,rtnWhId,rtnWhCode,rtnWhName'],
    ['', 'rtnOrgAddress,rtnOrgTel,rtnOrgLinkman'],
    [null, 'purGroupId,purGroupCode,purGroupName'],
    ['', 'rtnReason,rtnTermNum,rtnNum'],
    [null, 'purRtnInTotal,purRtnExTotal,disRtnInTotal,disRtnExTotal'],
    ['1', 'isRebate'],
    [notSubmitted, 'approvalStatus'],
    [null, 'approvedTime,approvalComments,approvalFlowId,approveLevel,approver'],
    [null, 'approvedById,approvedByCode,approvedByName'],
    ['', 'bizDate,remark'],
    ['0', 'version,delFlag'],
    [null, 'updateTime,updateById,updateBy,updateByName,pluId,pluName'],
  ]) as unknown as ReturnBill

const lineFields = [
  ['ADDED', '$state'],
  ['*', 'orderRtnNo'],
  ['', 'pluId,pluCode,pluName,barCode,specDesc,cargoNo,shopClsId,shopClsCode,shopClsName=clsName'],
  ['', 'packetId=pluPacketId,packName'],
  ['1', 'packRate'],
  [null, 'orderRtnPlatPluId,unitName=packName'],
  ['', 'unitAry'],
  [0, 'packetNum,scatteredNum,rtnNum'],
  ['', 'auditPacketNum,auditOrderNum'],
  [null, 'auditScatteredNum,auditPurRtnInTotal,auditPurRtnExTotal'],
  [null, 'auditDisRtnInTotal,auditDisRtnExTotal'],
  ['', 'rtnReason,remark'],
  [null, 'rtnDetails'],
  ['', 'period=qaDays,isMngQaDays,pdtDate,expDate,mainPicture'],
  [null, 'picture=pictureInfo'],
  [0, 'price,disNum,recNum'],
  [null, 'purType,purTaxesCode,purPrcRate,purPriceType,purRtnInPrice,purRtnExPrice'],
  [null, 'purRtnInTotal,purRtnExTotal,purCntId,purCntCode,purCntName'],
  [null, 'disType,disTaxesCode,disPrcRate,disPriceType,disRtnInPrice,disRtnExPrice'],
  [null, 'disRtnInTotal,disRtnExTotal,disCntId,disCntCode,disCntName'],
  [null, 'supOrgId,supOrgCode,supOrgName,supPluOrgId,supPluOrgCode,supPluOrgName'],
  [null, 'supPluWhId,supPluWhCode,supPluWhName'],
  [null, 'trackNo,convertBillNo,convertSerialNo,convertBizBillType'],
  [null, 'createTime,createById,createBy,createByName'],
  [null, 'updateTime,updateById,updateBy,updateByName'],
  ['0', 'delFlag'],
] as const

const newLines = (goods: GoodsRefRow[]) =>
  goods.map(
    (row, index) =>
      ({ ...newRecord(lineFields, row), serialNo: index + 1 }) as unknown as ReturnLine,
  )

export const returnLines = defineBillLines<ReturnLine>('returnLines', {
  page: '/pages/nonfuel/orderDoods/cstoreop/orderRtnPlat/returnList',
  id: 'orderRtnPlatPluId',
  make: newLines,
})

const { fixNumber } = numberUtil

/** How many units some packs of a line and some loose ones make. */
export const unitsOf = ({ packRate }: ReturnLine, packs: Figure | null, loose: Figure | null) =>
  fixNumber(fixNumber(packs || 0, packRate || 0, '*', 4), loose || 0, '+', 4)

export function countUnits(line: ReturnLine) {
  line.rtnNum = line.auditOrderNum = unitsOf(line, line.packetNum, line.scatteredNum)
}

const lacks: [is: (line: ReturnLine) => boolean, text: string][] = [
  [({ pluId }) => !pluId, '行，商品不能为空'],
  [({ packName }) => !packName, '行，包装名不能为空'],
  [
    ({ scatteredNum, packetNum }) => !Number(scatteredNum) && !Number(packetNum),
    '行,包装数量和散零数量不能同时为0',
  ],
  [({ rtnNum }) => Number(rtnNum) <= 0, '行,退货数量不能小于等于0'],
]

/** Why the lines can't be kept, if so. */
export function lackOf(lines: ReturnLine[]): string | undefined {
  if (!lines.length) return '明细不能为空'
  const packings = new Set<string>()
  for (const [index, line] of lines.entries()) {
    const lack = lacks.find(([is]) => is(line))
    if (lack) return `第${index + 1}${lack[1]}`
    const packing = `${line.pluCode} ${line.packetId}`
    if (packings.has(packing)) return `第${index + 1}行，商品+包装重复`
    packings.add(packing)
  }
}

/** The lines as they are sent: the approvers start from what the station applies for. */
export const applied = (lines: readonly ReturnLine[], orderRtnNo: string): ReturnLine[] =>
  lines.map((line) => {
    const [packetNum, scatteredNum] = [Number(line.packetNum), Number(line.scatteredNum)]
    const audited = { auditPacketNum: packetNum, auditScatteredNum: scatteredNum }
    return { ...line, orderRtnNo, packetNum, scatteredNum, ...audited }
  })

/** All goods of a stored return. */
export const loadReturned = (orderRtnNo: string) =>
  loadLines<ReturnLine>(service.orderRtnPlat.getPluList, { orderRtnNo })

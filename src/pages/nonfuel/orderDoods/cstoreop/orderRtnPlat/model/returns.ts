import type { UserInfo } from '@/app/session'
import { defineHandover } from '@/context'
import { auditFields, emptyFields, type BillRecord } from '@/pages/nonfuel/orderDoods/model/bill'
import { defineBillLines } from '@/pages/nonfuel/orderDoods/model/bill-lines'
import { loadLines } from '@/pages/nonfuel/orderDoods/model/load-lines'
import { unitsOf } from '@/pages/nonfuel/orderDoods/model/number-util'
import { findTwins } from '@/pages/nonfuel/orderDoods/model/twins'
import { service } from '@/service'
import type {
  ReturnBill,
  ReturnLine as StoredLine,
} from '@/service/nonfuel/orderDoods/cstoreop/orderRtnPlat'
import type { GoodsRefRow } from '@/service/nonfuel/orderDoods/ref-rows'

export type { ReturnBill }

export interface ReturnLine extends StoredLine, BillRecord {
  _oldRow?: Pick<StoredLine, 'packetNum' | 'scatteredNum'>
}

/** Without one, the editor starts a new return. */
export const returnBill = defineHandover<ReturnBill>('row')

export const returnFilters = (orderRtnNo: string, approvalStatus: string) => ({
  '=pluId': '',
  '%orderRtnNo': orderRtnNo,
  '=rtnOrgCode': '',
  '=approvalStatus': approvalStatus,
  '=rtnReason': '',
  ']createTime': '',
  '[createTime': '',
  '=pluCode': '',
  '=rtnOrgId': '',
})

const notSubmitted = '0'
const rejected = '3'
/** Whether the station may change a return. */
export const isEditable = ({ approvalStatus }: ReturnBill) =>
  [notSubmitted, rejected].includes(approvalStatus)

/** What only the back end reads of a store's return. */
const ownReturn = { bizBillType: '20402', isRebate: '1' }

/** A station returns what is its own; others choose one. */
export const newReturn = ({ orgId, orgCode, orgName, orgType }: UserInfo): ReturnBill => ({
  ...emptyFields(null, ...auditFields, 'crtOrgId', 'crtOrgCode', 'crtOrgName'),
  ...emptyFields(null, 'purGroupId', 'purGroupCode', 'purGroupName', 'pluId', 'pluName'),
  ...emptyFields(null, 'purRtnInTotal', 'purRtnExTotal', 'disRtnInTotal', 'disRtnExTotal'),
  ...emptyFields(null, 'approvedTime', 'approvalComments', 'approvalFlowId', 'approveLevel'),
  ...emptyFields(null, 'approver', 'approvedById', 'approvedByCode', 'approvedByName'),
  ...emptyFields('', 'orgType', 'orgLevelCode', 'applyDate', 'applyUserId', 'applyUserCode'),
  ...emptyFields('', 'applyUserName', 'rtnWhId', 'rtnWhCode', 'rtnWhName', 'rtnOrgAddress'),
  ...emptyFields('', 'rtnOrgTel', 'rtnOrgLinkman', 'rtnReason', 'rtnTermNum', 'rtnNum', 'bizDate'),
  ...ownReturn,
  $state: 'ADDED',
  orderRtnNo: '*',
  version: '0',
  approvalStatus: notSubmitted,
  rtnOrgId: '',
  rtnOrgCode: '',
  rtnOrgName: '',
  remark: '',
  delFlag: '0',
  ...(orgType === '80' && { rtnOrgId: orgId, rtnOrgCode: orgCode, rtnOrgName: orgName, orgType }),
})

/** What a new line has where the row of its goods says nothing; every field is read from there. */
const lineDefaults = {
  ...emptyFields(null, 'orderRtnPlatPluId', 'unitName', 'picture', 'auditScatteredNum'),
  ...emptyFields(null, 'auditPurRtnInTotal', 'auditPurRtnExTotal', 'auditDisRtnInTotal'),
  ...emptyFields(null, 'auditDisRtnExTotal', 'rtnDetails', 'purType', 'purTaxesCode'),
  ...emptyFields(null, 'purPrcRate', 'purPriceType', 'purRtnInPrice', 'purRtnExPrice'),
  ...emptyFields(null, 'purRtnInTotal', 'purRtnExTotal', 'purCntId', 'purCntCode', 'purCntName'),
  ...emptyFields(null, 'disType', 'disTaxesCode', 'disPrcRate', 'disPriceType', 'disRtnInPrice'),
  ...emptyFields(null, 'disRtnExPrice', 'disRtnInTotal', 'disRtnExTotal', 'disCntId', 'disCntCode'),
  ...emptyFields(null, 'disCntName', 'supOrgId', 'supOrgCode', 'supOrgName', 'supPluOrgId'),
  ...emptyFields(null, 'supPluOrgCode', 'supPluOrgName', 'supPluWhId', 'supPluWhCode'),
  ...emptyFields(null, 'supPluWhName', 'trackNo', 'convertBillNo', 'convertSerialNo'),
  ...emptyFields(null, 'convertBizBillType', ...auditFields),
  ...emptyFields('', 'pluId', 'pluCode', 'pluName', 'barCode', 'specDesc', 'cargoNo', 'shopClsId'),
  ...emptyFields('', 'shopClsCode', 'shopClsName', 'packetId', 'packName', 'unitAry', 'period'),
  ...emptyFields('', 'isMngQaDays', 'pdtDate', 'expDate', 'mainPicture', 'rtnReason', 'remark'),
  ...emptyFields('', 'auditPacketNum', 'auditOrderNum'),
  packetNum: 0,
  scatteredNum: 0,
  rtnNum: 0,
  price: 0,
  disNum: 0,
  recNum: 0,
  orderRtnNo: '*',
  packRate: '1',
  delFlag: '0',
}

function newLine(goods: GoodsRefRow, index: number): ReturnLine {
  const row: Record<string, unknown> = {
    ...goods,
    shopClsName: goods.clsName,
    packetId: goods.pluPacketId,
    unitName: goods.packName,
    period: goods.qaDays,
    picture: goods.pictureInfo,
  }
  const fields = Object.entries(lineDefaults).map(([field, empty]) => [field, row[field] || empty])
  return { ...Object.fromEntries(fields), $state: 'ADDED', serialNo: index + 1 }
}

export const returnLines = defineBillLines<ReturnLine>('returnLines', {
  page: '/pages/nonfuel/orderDoods/cstoreop/orderRtnPlat/returnList',
  id: 'orderRtnPlatPluId',
  make: (goods) => goods.map(newLine),
})

export function countUnits(line: ReturnLine) {
  line.rtnNum = line.auditOrderNum = unitsOf(line.packetNum, line.packRate || 0, line.scatteredNum)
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
  const twins = findTwins(lines, ({ pluCode, packetId }) => `${pluCode} ${packetId}`)
  for (const [place, line] of lines.entries()) {
    const lack = lacks.find(([is]) => is(line))?.[1]
    if (lack) return `第${place + 1}${lack}`
    if (twins[place]! < place) return `第${place + 1}行，商品+包装重复`
  }
}

/** The lines as they are sent: the approvers start from what the station applies for. */
export const applied = (lines: readonly ReturnLine[], orderRtnNo: string): ReturnLine[] =>
  lines.map((line) => {
    const [packetNum, scatteredNum] = [Number(line.packetNum), Number(line.scatteredNum)]
    const audited = { auditPacketNum: packetNum, auditScatteredNum: scatteredNum }
    return { ...line, orderRtnNo, packetNum, scatteredNum, ...audited, auditOrderNum: line.rtnNum }
  })

const noQuantities = { packetNum: 0, scatteredNum: 0, auditPacketNum: 0, auditScatteredNum: 0 }

/** All goods of a stored return. The back end may leave out a quantity that is 0. */
export async function loadReturned({ orderRtnNo }: ReturnBill): Promise<ReturnLine[]> {
  const lines = await loadLines(service.orderRtnPlat.getPluList, { orderRtnNo })
  return lines.map((line) => ({ ...noQuantities, ...line }))
}

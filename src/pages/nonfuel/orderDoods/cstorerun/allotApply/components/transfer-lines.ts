import {
  newRecord,
  toSend,
  touchedLines,
  type BillRecord,
} from '@/pages/nonfuel/orderDoods/components/bill'
import { defineBillLines } from '@/pages/nonfuel/orderDoods/components/bill-lines'
import { loadLines } from '@/pages/nonfuel/orderDoods/components/load-lines'
import type { GoodsRefRow } from '@/pages/nonfuel/orderDoods/components/picked-rows'
import { service } from '@/service'
import { businessType, type Transfer } from './transfer'

type Figure = number | string | null

/** Goods of a transfer: packs, loose units, and in `allotNum` how many units both make. */
export interface TransferLine extends BillRecord {
  /** Only stored lines have one. */
  allotApplyPluId: string | null
  pluId: string
  pluCode: string
  mainPicture: string | null
  /** How many decimals a loose quantity may have. */
  unitAry: Figure
  packName: string
  packRate: Figure
  packetNum: Figure
  scatteredNum: Figure
  allotNum: Figure
}

export const loadTransferred = ({ billNo, shardingCode }: Transfer) =>
  loadLines<TransferLine>(service.stoChkPln.getAllotApplyPluList, { billNo, shardingCode })

const lineFields = [
  ['ADDED', '$state'],
  ['*', 'billNo'],
  [null, 'pluId,pluCode,pluName,barCode,specDesc,cargoNo,mainPicture=pictureInfo'],
  [null, 'clsId=shopClsId,clsCode=shopClsCode,clsName'],
  [null, 'unitName=packName,unitAry,packName,packetId=pluPacketId'],
] as const

const ownFields = [
  ['1', 'packRate'],
  ['', 'packetNum,scatteredNum,allotNum'],
  ['0', 'delFlag'],
  [null, 'allotApplyPluId,shardingCode,remark,relAllotNum'],
  [null, 'outAllotExPrice,outAllotInPrice,outAllotExTaxSum,outAllotInTaxSum'],
  [null, 'inAllotExPrice,inAllotInPrice,inAllotExTaxSum,inAllotInTaxSum'],
  [null, 'stkCount,stkBillNo,stkSerialNo,stkBizBillType'],
  [null, 'createTime,createById,createBy,createByName'],
  [null, 'updateTime,updateById,updateBy,updateByName'],
] as const

export const newLines = (goods: GoodsRefRow[]) =>
  goods.map((row, index) => {
    const place = { serialNo: index + 1, trackNo: `*_${businessType}_${index + 1}` }
    const line = { ...newRecord(lineFields, row), ...newRecord(ownFields), ...place }
    return line as unknown as TransferLine
  })

export const transferLines = defineBillLines<TransferLine>('transferLines', {
  page: '/pages/nonfuel/orderDoods/cstorerun/allotApply/returnListAllotApply',
  id: 'allotApplyPluId',
  make: newLines,
})

const lacks: [is: (line: TransferLine) => boolean, text: string][] = [
  [({ pluCode }) => !pluCode, '行，商品明细-商品不能为空'],
  [({ packName }) => !packName, '行，商品明细-包装单位不能为空'],
  [
    ({ packetNum, scatteredNum }) => !Number(packetNum) && !Number(scatteredNum),
    '行,包装数量和散零数量不能同时为0',
  ],
]

/** Why the lines can't be kept, if so. */
export function lackOf(lines: TransferLine[]): string | undefined {
  if (!lines.length) return '请添加商品明细'
  for (const [index, line] of lines.entries()) {
    const lack = lacks.find(([is]) => is(line))
    if (lack) return `第${index + 1}${lack[1]}`
    const twin = lines.findIndex((other) => other !== line && other.pluId === line.pluId)
    if (twin >= 0)
      return `第${index + 1}行与第${twin + 1}行录入商品重复，请重新录入  重复数据：商品编码：${line.pluCode}`
  }
}

/** The lines that a save sends: of a stored transfer the removed ones, then those that changed. */
export const linesToSave = (lines: TransferLine[], removed: TransferLine[], isNew: boolean) =>
  [...toSend(removed, 'DELETED'), ...touchedLines(lines)].map((line, index) => ({
    ...line,
    packRate: line.packRate || '1',
    packetNum: line.packetNum || '0',
    serialNo: isNew ? index + 1 : String(index + 1),
  }))

import { defineHandover } from '@/context'
import { newRecord, type BillRecord } from '@/pages/nonfuel/orderDoods/components/bill'
import type { GoodsRefRow } from '@/pages/nonfuel/orderDoods/components/picked-rows'

type Figure = number | string

/** What somebody found in a warehouse for a stock-take; the back end's other fields travel along. */
export interface Count extends BillRecord {
  billNo: string | null
  billStatus: string
  version: string
  shardingCode: string
  /** The stock-take that is counted. */
  chkBillNo: string | null
  /** Counted for the first time, or again. */
  billType: string
  chkType: string
  chkMode: string
  whOrgId: string
  whOrgCode: string | null
  whOrgName: string
  owerOrgId: string
  owerOrgName: string
  whName: string
}

/** Goods that were found: packs, loose units, and in `inventoryNum` how many units both make. */
export interface CountLine extends BillRecord {
  /** Only stored lines have one. */
  billDtId: string | null
  /** Its place in the count, from 1. */
  serialNo: number
  pluId: string
  pluCode: string
  pluName: string
  packetId: string
  packName: string
  packRate: Figure
  packNum: Figure
  scatteredNum: Figure
  inventoryNum: Figure
  /** How many decimals a quantity may have. */
  unitAry: Figure | null
  mainPicture?: string | null
  /** Somebody has been in its boxes. */
  discharged?: boolean
}

/** The counted goods, on their way to the page where they are counted. */
export const countLines = defineHandover<CountLine[]>('countLines')

export const countKind = { first: '0', again: '1' } as const

export const newCount = () =>
  newRecord([
    ['ADDED', '$state'],
    [null, 'billId,billBizType,billNo,createTime,createById,createBy,createByName'],
    [null, 'accDate,accUserId,accUserCode,accUserName,prnDate,rptDate'],
    [null, 'celDate,celUserId,celUserCode,celUserName'],
    [0, 'prnTimes,inventoryNum,delFlag'],
    [1, 'version'],
    ['0', 'billStatus,chkType,chkMode'],
    [countKind.first, 'billType'],
    ['2', 'whOrgType'],
    [null, 'whOrgId,whOrgCode,whOrgName,orgLevelCode,chkBillNo,whId,whCode,whName'],
    [null, 'owerOrgId,owerOrgCode,owerOrgName,provinceOrgCode,shardingCode,remark'],
    [null, 'updateTime,updateById,updateBy,updateByName'],
  ]) as unknown as Count

const lineFields = [
  ['ADDED', '$state'],
  [false, '$is_sel'],
  [
    null,
    'pluId,pluCode,pluName,barCode,specDesc,packetId=pluPacketId,unitName=packName,mainPicture',
  ],
  ['0', 'packName'],
  [0, 'packRate,unitAry'],
] as const

const ownFields = [
  [null, 'billDtId,billNo,shardingCode,owerOrgId,serialNo,remark'],
  [0, 'packNum,scatteredNum,inventoryNum,delFlag'],
  ['*', 'trackNo'],
  [null, 'createTime,createById,createBy,createByName'],
  [null, 'updateTime,updateById,updateBy,updateByName'],
] as const

export const newCountLine = (goods: GoodsRefRow) =>
  ({ ...newRecord(lineFields, goods), ...newRecord(ownFields) }) as unknown as CountLine

export function markChanged(line: CountLine) {
  line.$state = line.billDtId ? 'MODIFIED' : 'ADDED'
}

const fixed = (value: number, { unitAry }: CountLine) =>
  value.toFixed(Number.parseInt(String(unitAry)) || 0)

/** Reads a count as it was typed; nothing and nonsense count as 0. */
export const readCount = (typed: Figure) => Number.parseFloat(String(typed)) || 0

export function enterCount(line: CountLine, field: 'packNum' | 'scatteredNum', typed: string) {
  const count = readCount(typed)
  line[field] = field === 'packNum' ? count : fixed(count, line)
  addUp(line)
}

/** How many units the packs and the loose ones make, in binary fractions as the back end has them. */
export function addUp(line: CountLine) {
  const packed = readCount(line.packNum) * readCount(line.packRate)
  line.inventoryNum = fixed(packed + readCount(line.scatteredNum), line)
}

export const totalOf = (lines: readonly CountLine[]) =>
  Number(lines.reduce((sum, line) => sum + readCount(line.inventoryNum), 0).toFixed(4))

/** Why the lines can't be kept, if so. */
export function lackOf(lines: readonly CountLine[]): string | undefined {
  const places = new Map<string, number>()
  for (const [index, line] of lines.entries()) {
    const name = `商品[${line.pluCode}-${line.pluName}]`
    const earlier = places.get(line.pluId)
    if (earlier) return `${name}与第${earlier}行重复`
    if (readCount(line.packNum) < 0) return `${name}包装数量不允许为负数`
    if (readCount(line.scatteredNum) < 0) return `${name}散零数量不允许为负数`
    places.set(line.pluId, index + 1)
  }
}

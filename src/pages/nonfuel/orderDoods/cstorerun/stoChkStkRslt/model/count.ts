import { defineHandover } from '@/context'
import { isIn } from '@/pages/nonfuel/orderDoods/cstorerun/model/stock-takes'
import { auditFields, emptyFields } from '@/pages/nonfuel/orderDoods/model/bill'
import { linesIfAny } from '@/pages/nonfuel/orderDoods/model/load-lines'
import { findTwins } from '@/pages/nonfuel/orderDoods/model/twins'
import { service } from '@/service'
import type { Count, CountLine } from '@/service/nonfuel/orderDoods/cstorerun/stoChkStkRslt'
import type { GoodsRefRow } from '@/service/nonfuel/orderDoods/ref-rows'
import type { Figure } from '@/utils/format'
import { pick } from '@/utils/records'

/** From the list of counts to the page of one. */
export const storedCount = defineHandover<Count>('item')
/** A count and its goods, on their way to the page where they are counted. */
export const countToEnter = defineHandover<{ count: Count; lines: CountLine[] }>('count')

/** Nobody has posted it yet. */
export const isOpen = isIn('0')

export const countFilters = (chkBillNo: string, billStatus: string) => ({
  '%chkBillNo': chkBillNo,
  '%whOrgCode': '',
  '=billStatus': billStatus,
  '=billType': '',
  '=whOrgId': '',
})

/** Gives what reads the goods of a stored count, of which some may have been `seen` already. */
export const countedOf = (count: Count, seen = false) =>
  linesIfAny(service.stoChkStk.getPluListRslt, pick(count, 'billNo', 'owerOrgId', 'shardingCode'), {
    seen,
    tell: () => {},
  })

export const countKind = { first: '0', again: '1' } as const

export const newCount = (): Count => ({
  ...emptyFields(null, 'billId', 'billBizType', 'billNo', 'chkBillNo', 'remark', ...auditFields),
  ...emptyFields(null, 'accDate', 'accUserId', 'accUserCode', 'accUserName', 'prnDate', 'rptDate'),
  ...emptyFields(null, 'celDate', 'celUserId', 'celUserCode', 'celUserName'),
  ...emptyFields(null, 'whOrgId', 'whOrgCode', 'whOrgName', 'whId', 'whCode', 'whName'),
  ...emptyFields(null, 'owerOrgId', 'owerOrgCode', 'owerOrgName'),
  ...emptyFields(null, 'orgLevelCode', 'provinceOrgCode', 'shardingCode'),
  $state: 'ADDED',
  version: 1,
  billStatus: '0',
  billType: countKind.first,
  chkType: '0',
  chkMode: '0',
  whOrgType: '2',
  inventoryNum: 0,
  prnTimes: 0,
  delFlag: 0,
})

export const newCountLine = (goods: GoodsRefRow): CountLine => ({
  ...emptyFields(null, 'billDtId', 'billNo', 'shardingCode', 'owerOrgId', 'serialNo', 'remark'),
  ...emptyFields(null, ...auditFields),
  ...pick(goods, 'pluId', 'pluCode', 'pluName', 'barCode', 'specDesc', 'mainPicture'),
  $state: 'ADDED',
  $is_sel: false,
  packetId: goods.pluPacketId,
  packName: goods.packName || '0',
  packRate: goods.packRate || 0,
  packNum: 0,
  scatteredNum: 0,
  inventoryNum: 0,
  unitName: goods.packName,
  unitAry: goods.unitAry || 0,
  trackNo: '*',
  delFlag: 0,
})

export function markChanged(line: CountLine) {
  line.$state = line.billDtId ? 'MODIFIED' : 'ADDED'
}

const fixed = (value: number, { unitAry }: CountLine) =>
  value.toFixed(Number.parseInt(String(unitAry)) || 0)

/** Reads a count as it was typed; nothing and nonsense count as 0. */
const readCount = (typed?: Figure) => Number.parseFloat(String(typed)) || 0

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

/** A refused count stays as it was typed, be it only a sign. */
export const isNegative = (count?: Figure) => String(count).startsWith('-')

/** Why the lines can't be kept, if so. */
export function lackOf(lines: readonly CountLine[]): string | undefined {
  const twins = findTwins(lines, ({ pluId }) => pluId)
  for (const [place, line] of lines.entries()) {
    const name = `商品[${line.pluCode}-${line.pluName}]`
    const twin = twins[place]!
    if (twin < place) return `${name}与第${twin + 1}行重复`
    if (isNegative(line.packNum)) return `${name}包装数量不允许为负数`
    if (isNegative(line.scatteredNum)) return `${name}散零数量不允许为负数`
  }
}

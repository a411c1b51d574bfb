import dayjs from 'dayjs'
import type { UserInfo } from '@/app/session'
import { copyAuditFields, type BillRecord } from '@/pages/nonfuel/orderDoods/model/bill'
import {
  comparedTo,
  fixNumber,
  toFixedUnitAry,
  unitsOf,
} from '@/pages/nonfuel/orderDoods/model/number-util'
import type {
  OpenNote,
  ReceiptHeader,
  ReceiptLine as SentLine,
} from '@/service/nonfuel/orderDoods/cstorerun/stoRecOrg'
import type { NoteLine } from '@/service/nonfuel/procuremgt/stoRecNote'
import type { Figure } from '@/utils/format'
import { pick } from '@/utils/records'

export type { NoteLine }

export interface ReceiptLine extends SentLine, BillRecord {
  _oldRow?: Pick<SentLine, 'sglCount' | 'packCount' | 'recCount'>
}

export interface Receipt {
  header: ReceiptHeader
  lines: ReceiptLine[]
}

type Fields = Record<string, unknown>

/** Fields of a note, with what stands for those that it leaves empty. The number 0 isn't empty. */
const taken = (note: Fields, otherwise: unknown, ...fields: string[]): Fields =>
  Object.fromEntries(
    fields.map((field) => [field, note[field] === 0 ? 0 : note[field] || otherwise]),
  )

function newHeader(
  note: OpenNote['main'],
  { staffENo, realname, ...user }: UserInfo,
): ReceiptHeader & Fields {
  const now = dayjs().format('YYYY-MM-DD HH:mm:ss')
  const planned = taken(note, '0', 'planCount', 'planInTotal', 'planExTotal')
  return {
    ...taken(note, '', 'printDate', 'recType', 'owerOrgId', 'owerOrgCode', 'owerOrgName'),
    ...taken(note, '', 'whOrgLevelCode', 'whId', 'whCode', 'whName', 'toWhOrgId', 'toWhOrgCode'),
    ...taken(note, '', 'toWhOrgName', 'toWhId', 'toWhCode', 'toWhName', 'toOwerOrgId'),
    ...taken(note, '', 'toOwerOrgCode', 'toOwerOrgName', 'crossType', 'sendBillNo', 'ordBillNo'),
    ...taken(note, '', 'ordBillType', 'remark', 'provinceOrgCode', 'midOrgId', 'midOrgCode'),
    ...taken(note, '', 'midOrgName'),
    ...taken(note, '0', 'billStatus', 'printNum', 'planDrcInTotal', 'planDrcExTotal'),
    ...taken(note, 0, 'isConPur'),
    ...taken(note, now, 'rptDate'),
    ...taken(note, user.orgId, 'whOrgId'),
    ...taken(note, user.orgName, 'whOrgName'),
    whOrgCode: note.whOrgCode || user.orgCode,
    noteBillNo: note.billNo,
    recCount: planned.planCount,
    recInTotal: planned.planInTotal,
    recExTotal: planned.planExTotal,
    billId: null,
    billBizType: '',
    billNo: '',
    shardingCode: '',
    version: '0',
    delFlag: '0',
    createById: staffENo,
    createBy: staffENo,
    createByName: realname,
    createTime: now,
    updateById: staffENo,
    updateBy: staffENo,
    updateByName: realname,
    updateTime: now,
  }
}

/** What a receipt repeats of the goods that were announced. */
const repeated = [
  'serialNo',
  'pluId',
  'pluCode',
  'pluName',
  'barCode',
  'specDesc',
  'unitName',
  'unitAry',
  'cargoNo',
  'makDate',
  'packetId',
  'packRate',
  'packName',
  'pkUnitAry',
  'physicalBillNo',
  'reviewBillNo',
  'remark',
  'inPrice',
  'exPrice',
  'taxesCode',
  'whOrgId',
  'crtDate',
  'sendBillDtId',
  'ordBillDtId',
  'trackNo',
  'ordBillNo',
  'inDrcPrice',
  'exDrcPrice',
  'planDrcInTotal',
  'planDrcExTotal',
  'drcTaxesCode',
  'isMngQaDays',
] as (keyof NoteLine)[]

/** How many are still to come. */
export const openCount = ({ recCount, finCount }: NoteLine) =>
  fixNumber(recCount, finCount || 0, '-')

/** What remains to be paid once all the rest has come. */
export function openTotals(noted: NoteLine) {
  const left = (plan?: Figure, finished?: Figure) => fixNumber(plan || 0, finished || 0, '-', 2)
  return {
    recInTotal: left(noted.planInTotal, noted.finInTotal),
    recExTotal: left(noted.planExTotal, noted.finExTotal),
    planDrcInTotal: left(noted.planDrcInTotal, noted.finDrcInTotal),
    planDrcExTotal: left(noted.planDrcExTotal, noted.finDrcExTotal),
  }
}

/** A number of units, with as many decimals as the goods allow; as it is where nobody has said that. */
export const inUnits = (count: unknown, { unitAry = '' }: Pick<NoteLine, 'unitAry'>) =>
  unitAry === '' ? String(Number(count) || 0) : toFixedUnitAry(count, unitAry)

function quantitiesOf(noted: NoteLine) {
  if (Number(noted.finCount)) {
    const rest = inUnits(openCount(noted), noted)
    return { sglCount: rest, packCount: 0, recCount: rest, ...openTotals(noted) }
  }
  const packed = unitsOf(noted.packCount, noted.packRate || 1, noted.sglCount)
  const isSplit = comparedTo(inUnits(packed, noted), inUnits(noted.recCount, noted)) === 0
  return {
    recInTotal: noted.planInTotal,
    recExTotal: noted.planExTotal,
    // A note whose packs don't make up its quantity counts all goods in units.
    sglCount: inUnits(isSplit ? noted.sglCount : noted.recCount, noted),
    packCount: toFixedUnitAry(isSplit ? noted.packCount : 0, 0),
    recCount: inUnits(noted.recCount, noted),
    // Where nothing has come before, the announced figures go along beside the received ones.
    _sglCount: noted.sglCount,
    _packCount: noted.packCount,
    _recCount: noted.planCount,
    _recInTotal: noted.planInTotal,
    _recExTotal: noted.planExTotal,
    _planDrcInTotal: noted.planDrcInTotal,
    _planDrcExTotal: noted.planDrcExTotal,
  }
}

function newLine(noted: NoteLine, header: ReceiptHeader): ReceiptLine {
  const line = {
    version: '0',
    noteBillNo: noted.billNo,
    ...pick(noted, ...repeated),
    noteSerialNo: noted.serialNo,
    ...quantitiesOf(noted),
  }
  copyAuditFields(line, header)
  return line
}

export const expires = ({ isMngQaDays }: Pick<NoteLine, 'isMngQaDays'>) => Number(isMngQaDays) === 1

/** A receipt of everything that is still to come, goods that expire first. */
export function newReceipt({ main, dt }: OpenNote, user: UserInfo): Receipt {
  const header = newHeader(main, user)
  const lines = [...dt.filter(expires), ...dt.filter((line) => !expires(line))]
    .filter((line) => Number(openCount(line)) > 0)
    .map((line) => newLine(line, header))
  return { header, lines }
}

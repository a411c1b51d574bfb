import dayjs from 'dayjs'
import type { UserInfo } from '@/config/session'
import {
  copyAuditFields,
  copyMappedFields,
  newRecord,
  type BillRecord,
} from '@/pages/nonfuel/orderDoods/components/bill'
import { numberUtil } from '@/pages/nonfuel/orderDoods/components/number-util'

type Figure = number | string

interface Goods {
  serialNo: Figure
  pluName: string
  packName?: string
  packRate?: Figure
  /** How many decimals a quantity may have. */
  unitAry?: Figure | null
  isMngQaDays?: Figure
  /** When they were made. */
  makDate?: string
}

/** Goods as a note announces them. */
export interface NoteLine extends Goods {
  /** How many are announced, and how many of them have come. */
  recCount: Figure
  finCount: Figure
  packCount?: Figure
  sglCount?: Figure
  planInTotal?: Figure
  planExTotal?: Figure
  planDrcInTotal?: Figure
  planDrcExTotal?: Figure
  finInTotal?: Figure
  finExTotal?: Figure
  finDrcInTotal?: Figure
  finDrcExTotal?: Figure
}

/** A note's header and its lines. */
export interface Note {
  main: object
  dt: NoteLine[]
}

/** Packs and loose units, or `recCount` units in all. */
interface Quantities {
  sglCount: Figure
  packCount: Figure
  recCount: Figure
}

/** Goods that have come. */
export interface ReceiptLine extends BillRecord, Goods, Quantities {
  noteSerialNo: Figure
  taxesCode?: string
  inPrice?: Figure
  drcTaxesCode?: string
  inDrcPrice?: Figure
  recInTotal?: string
  recExTotal?: string
  planDrcInTotal?: string
  planDrcExTotal?: string
  _oldRow?: Quantities
}

export interface Receipt {
  header: BillRecord & { whOrgCode: string; ordBillType: string }
  lines: ReceiptLine[]
}

const { fixNumber, toFixedUnitAry } = numberUtil

const headerFields = [
  ['', 'noteBillNo=billNo,printDate,recType,owerOrgId,owerOrgCode,owerOrgName,whOrgLevelCode'],
  ['', 'whId,whCode,whName,toWhOrgId,toWhOrgCode,toWhOrgName,toWhId,toWhCode,toWhName'],
  ['', 'toOwerOrgId,toOwerOrgCode,toOwerOrgName,crossType,sendBillNo,ordBillNo,ordBillType'],
  ['', 'remark,provinceOrgCode,midOrgId,midOrgCode,midOrgName'],
  ['0', 'recCount=planCount,recInTotal=planInTotal,recExTotal=planExTotal'],
  ['0', 'billStatus,printNum,planDrcInTotal,planDrcExTotal'],
  [0, 'isConPur'],
] as const

function newHeader(note: object, { staffENo, realname, ...user }: UserInfo) {
  const now = dayjs().format('YYYY-MM-DD HH:mm:ss')
  const own = [
    [now, 'rptDate'],
    [user.orgId, 'whOrgId'],
    [user.orgCode, 'whOrgCode'],
    [user.orgName, 'whOrgName'],
  ] as const
  return {
    ...newRecord([...headerFields, ...own], note),
    ...newRecord([
      [null, 'billId'],
      ['', 'billBizType,billNo,shardingCode'],
      ['0', 'version,delFlag'],
      [staffENo, 'createById,updateById,createBy,updateBy'],
      [realname, 'createByName,updateByName'],
      [now, 'createTime,updateTime'],
    ]),
  } as unknown as Receipt['header']
}

const repeated = [
  'serialNo,pluId,pluCode,pluName,barCode,specDesc,unitName,unitAry,cargoNo,makDate,packetId',
  'packRate,packName,pkUnitAry,physicalBillNo,reviewBillNo,remark,inPrice,exPrice,taxesCode',
  'whOrgId,crtDate,sendBillDtId,ordBillDtId,trackNo,ordBillNo,inDrcPrice,exDrcPrice',
  'planDrcInTotal,planDrcExTotal,drcTaxesCode,isMngQaDays',
  'noteBillNo=billNo,noteSerialNo=serialNo,recInTotal=planInTotal,recExTotal=planExTotal',
].join()

/** Where nothing has come before, the announced figures go along beside the received ones. */
const announced = [
  '_sglCount=sglCount,_packCount=packCount,_recCount=planCount',
  '_recInTotal=planInTotal,_recExTotal=planExTotal',
  '_planDrcInTotal=planDrcInTotal,_planDrcExTotal=planDrcExTotal',
].join()

/** How many are still to come. */
export const openCount = ({ recCount, finCount }: NoteLine) =>
  fixNumber(recCount, finCount || 0, '-')

/** What remains to be paid once all the rest has come. */
export function openTotals(noted: NoteLine) {
  const left = (plan: Figure = 0, finished: Figure = 0) => fixNumber(plan, finished, '-', 2)
  return {
    recInTotal: left(noted.planInTotal, noted.finInTotal),
    recExTotal: left(noted.planExTotal, noted.finExTotal),
    planDrcInTotal: left(noted.planDrcInTotal, noted.finDrcInTotal),
    planDrcExTotal: left(noted.planDrcExTotal, noted.finDrcExTotal),
  }
}

/** A number of units, with as many decimals as the goods allow. */
export const inUnits = (count: unknown, { unitAry }: Pick<NoteLine, 'unitAry'>) =>
  toFixedUnitAry(count, unitAry || 0)

function newLine(noted: NoteLine, header: object) {
  const line = { version: '0' } as unknown as ReceiptLine
  const given = Object.entries(noted).filter(([, value]) => value || value === 0)
  copyMappedFields(line, Object.fromEntries(given), repeated)
  copyAuditFields(line, header)
  if (Number(noted.finCount)) {
    const rest = inUnits(openCount(noted), noted)
    return Object.assign(line, {
      sglCount: rest,
      packCount: 0,
      recCount: rest,
      ...openTotals(noted),
    })
  }
  copyMappedFields(line, noted, announced)
  return Object.assign(line, {
    sglCount: inUnits(noted.sglCount, noted),
    packCount: toFixedUnitAry(noted.packCount, 0),
    recCount: inUnits(noted.recCount, noted),
  })
}

export const expires = ({ isMngQaDays }: Pick<NoteLine, 'isMngQaDays'>) => Number(isMngQaDays) === 1

/** A receipt of everything that is still to come, goods that expire first. */
export function newReceipt({ main, dt }: Note, user: UserInfo): Receipt {
  const header = newHeader(main, user)
  const lines = [...dt.filter(expires), ...dt.filter((line) => !expires(line))]
    .filter((line) => Number(openCount(line)) > 0)
    .map((line) => newLine(line, header))
  return { header, lines }
}

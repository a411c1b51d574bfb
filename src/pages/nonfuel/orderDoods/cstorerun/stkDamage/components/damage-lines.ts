import dayjs from 'dayjs'
import { newRecord, type BillRecord } from '@/pages/nonfuel/orderDoods/components/bill'
import { defineBillLines } from '@/pages/nonfuel/orderDoods/components/bill-lines'
import { loadLines } from '@/pages/nonfuel/orderDoods/components/load-lines'
import type { GoodsRefRow } from '@/pages/nonfuel/orderDoods/components/picked-rows'
import { service } from '@/service'
import type { DamageBill } from './damage'

/** Goods of a write-off, counted in their own unit. */
export interface DamageLine extends BillRecord {
  /** Only stored lines have one. */
  damageApplyPluId: string | null
  pluId: string
  /** How many decimals a quantity may have. */
  unitAry: string | number | null
  damageNum: string | number | null
  pluStatus: string
  damageReason: string
  pdtDate: string | null
  picture: string | null
  remark: string
}

export const loadDamaged = ({ billNo, shardingCode }: DamageBill) =>
  loadLines<DamageLine>(service.stkDamage.getDamagePluList, { billNo, shardingCode })

const goodsFields = [
  [null, 'pluId,pluCode,pluName,barCode,specDesc,cargoNo,unitName=packName'],
  [null, 'clsId,clsCode,clsName,purTaxesCode,period=qaDays'],
  [0, 'unitAry'],
  ['0', 'damageNum'],
  ['', 'pluStatus,damageReason,picture=pictureInfo'],
  ['0.0000', 'inInvPrice,sugPrice'],
  ['0.00', 'inInvAmount,sugAmount'],
  [false, 'mngQaDaysFlag=isMngQaDays'],
] as const

const ownFields = [
  ['ADDED', '$state'],
  [null, 'damageApplyPluId,billNo,pdtDate,expDate'],
  [null, 'stkBillNo,stkSerialNo,stkBizBillType,trackNo'],
  [null, 'createTime,createById,createBy,createByName'],
  [null, 'updateTime,updateById,updateBy,updateByName'],
  ['', 'mainPicture,remark,shardingCode'],
  ['0', 'delFlag'],
] as const

export const newLines = (goods: GoodsRefRow[]) =>
  goods.map((row, index) => {
    const line = { ...newRecord(goodsFields, row), ...newRecord(ownFields), serialNo: index + 1 }
    return line as unknown as DamageLine
  })

export const damageLines = defineBillLines<DamageLine>('damageLines', {
  page: '/pages/nonfuel/orderDoods/cstorerun/stkDamage/returnStkDamageList',
  id: 'damageApplyPluId',
  make: newLines,
})

const lacks: [is: (line: DamageLine, before: DamageLine[]) => unknown, text: string][] = [
  [({ pluId }) => !pluId, '请选择商品'],
  [({ pluId }, before) => before.some((line) => line.pluId === pluId), '商品重复'],
  [({ damageNum }) => damageNum === null || damageNum === '', '报损数量不能为空'],
  [({ damageNum }) => Number(damageNum) === 0, '报损数量不能为0'],
  [({ damageNum }) => Number(damageNum) < 0, '报损数量不能为负数'],
  [({ pluStatus }) => !pluStatus, '商品状态不能为空'],
  [({ damageReason }) => !damageReason, '报损原因不能为空'],
  [({ pdtDate }) => pdtDate && pdtDate > dayjs().format('YYYY-MM-DD'), '生产日期不得大于当前日期'],
]

/** Why the lines can't be kept, if so. */
export function lackOf(lines: DamageLine[]): string | undefined {
  if (!lines.length) return '请添加明细'
  for (const [index, line] of lines.entries()) {
    const lack = lacks.find(([is]) => is(line, lines.slice(0, index)))
    if (lack) return `第${index + 1}行 - ${lack[1]}`
  }
}

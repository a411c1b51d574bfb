/*
 * Builds, loads and checks the goods lines of a damage write-off. Chosen goods become new lines
 * through the make callback of damageLines, while stored ones are loaded by bill number and
 * sharding code. lackOf names the first line that can't be kept, and linesToSave marks the removed
 * lines for deletion and passes them on with the others.
 */
import dayjs from 'dayjs'
import { auditFields, emptyFields, storedLines } from '@/pages/nonfuel/orderDoods/model/bill'
import { defineBillLines } from '@/pages/nonfuel/orderDoods/model/bill-lines'
import { loadLines } from '@/pages/nonfuel/orderDoods/model/load-lines'
import { findTwins } from '@/pages/nonfuel/orderDoods/model/twins'
import { service } from '@/service'
import type { DamageBill, DamageLine } from '@/service/nonfuel/orderDoods/cstorerun/stkDamage'
import type { GoodsRefRow } from '@/service/nonfuel/orderDoods/ref-rows'
import { pick } from '@/utils/records'

export const loadDamaged = ({ billNo, shardingCode }: DamageBill) =>
  loadLines(service.stkDamage.getDamagePluList, { billNo, shardingCode })

/** Goods may come with what is wrong with them. */
type DamagedGoods = GoodsRefRow & Pick<DamageLine, 'damageNum' | 'pluStatus' | 'damageReason'>

/**
 * The `||` fallbacks replace null, 0 and empty strings alike. Goods that come without a quantity
 * start at '0', which lackOf refuses, so somebody has to enter one. serialNo starts at 1 again for
 * each batch of goods.
 */
const newLine = (goods: DamagedGoods, index: number): DamageLine => ({
  ...emptyFields(null, 'damageApplyPluId', 'billNo', 'pdtDate', 'expDate', ...auditFields),
  ...emptyFields(null, 'stkBillNo', 'stkSerialNo', 'stkBizBillType', 'trackNo'),
  ...emptyFields('', 'mainPicture', 'shardingCode'),
  ...pick(goods, 'pluId', 'pluCode', 'pluName', 'barCode', 'specDesc', 'cargoNo'),
  ...pick(goods, 'clsId', 'clsCode', 'clsName', 'purTaxesCode'),
  $state: 'ADDED',
  serialNo: index + 1,
  unitName: goods.packName,
  unitAry: goods.unitAry || 0,
  period: goods.qaDays,
  mngQaDaysFlag: goods.isMngQaDays || false,
  inInvPrice: goods.inInvPrice || '0.0000',
  inInvAmount: goods.inInvAmount || '0.00',
  sugPrice: goods.sugPrice || '0.0000',
  sugAmount: goods.sugAmount || '0.00',
  picture: goods.pictureInfo || '',
  damageNum: goods.damageNum || '0',
  pluStatus: goods.pluStatus || '',
  damageReason: goods.damageReason || '',
  remark: '',
  delFlag: '0',
})

export const damageLines = defineBillLines<DamageLine>('damageLines', {
  page: '/pages/nonfuel/orderDoods/cstorerun/stkDamage/returnStkDamageList',
  id: 'damageApplyPluId',
  make: (goods) => goods.map(newLine),
})

/**
 * The first match wins, so the order matters: Number('') is 0, and an empty quantity would be
 * reported as zero if the first check came later. A numeric 0 passes that check to get the zero
 * message. Dates are compared as text, which works while pdtDate is in the form YYYY-MM-DD; a line
 * without one passes.
 */
const lacks: [is: (line: DamageLine) => unknown, text: string][] = [
  [({ damageNum }) => !damageNum && damageNum !== 0, '报损数量不能为空'],
  [({ damageNum }) => Number(damageNum) === 0, '报损数量不能为0'],
  [({ damageNum }) => Number(damageNum) < 0, '报损数量不能为负数'],
  [({ pluStatus }) => !pluStatus, '商品状态不能为空'],
  [({ damageReason }) => !damageReason, '报损原因不能为空'],
  [({ pdtDate }) => pdtDate && pdtDate > dayjs().format('YYYY-MM-DD'), '生产日期不得大于当前日期'],
]

/** The removed lines, then all others. */
export const linesToSave = (lines: DamageLine[], removed: DamageLine[]) =>
  storedLines(
    lines,
    removed.map((line) => ({ ...line, delete: '1' })),
    'damageApplyPluId',
  )

/** Why the lines can't be kept, if so. */
export function lackOf(lines: DamageLine[]): string | undefined {
  if (!lines.length) return '请添加明细'
  const twins = findTwins(lines, ({ pluId }) => pluId)
  for (const [place, line] of lines.entries()) {
    // Missing goods are checked first, so two blank lines aren't called duplicates. Of two twins
    // only the later is refused: with pluId 1 and 1, the line at place 1 is reported as 第2行.
    const lack =
      (!line.pluId && '请选择商品') ||
      (twins[place]! < place && '商品重复') ||
      lacks.find(([is]) => is(line))?.[1]
    if (lack) return `第${place + 1}行 - ${lack}`
  }
}

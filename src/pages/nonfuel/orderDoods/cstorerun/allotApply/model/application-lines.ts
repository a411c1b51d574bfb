import {
  auditFields,
  emptyFields,
  toSend,
  touchedLines,
} from '@/pages/nonfuel/orderDoods/model/bill'
import { defineBillLines } from '@/pages/nonfuel/orderDoods/model/bill-lines'
import { loadLines } from '@/pages/nonfuel/orderDoods/model/load-lines'
import { findTwins } from '@/pages/nonfuel/orderDoods/model/twins'
import { service } from '@/service'
import type {
  ApplicationLine,
  TransferApplication,
} from '@/service/nonfuel/orderDoods/cstorerun/stoChkPln'
import type { GoodsRefRow } from '@/service/nonfuel/orderDoods/ref-rows'
import { pick } from '@/utils/records'
import { businessType } from './application'

export const loadApplied = ({ billNo, shardingCode }: TransferApplication) =>
  loadLines(service.stoChkPln.getAllotApplyPluList, { billNo, shardingCode })

const newLine = (goods: GoodsRefRow, index: number): ApplicationLine => ({
  ...emptyFields(null, 'allotApplyPluId', 'shardingCode', 'remark', 'relAllotNum', ...auditFields),
  ...emptyFields(null, 'outAllotExPrice', 'outAllotInPrice', 'inAllotExPrice', 'inAllotInPrice'),
  ...emptyFields(null, 'outAllotExTaxSum', 'outAllotInTaxSum'),
  ...emptyFields(null, 'inAllotExTaxSum', 'inAllotInTaxSum'),
  ...emptyFields(null, 'stkCount', 'stkBillNo', 'stkSerialNo', 'stkBizBillType'),
  ...pick(goods, 'pluId', 'pluCode', 'pluName', 'barCode', 'specDesc', 'cargoNo', 'packName'),
  $state: 'ADDED',
  billNo: '*',
  serialNo: index + 1,
  trackNo: `*_${businessType}_${index + 1}`,
  clsId: goods.shopClsId,
  clsCode: goods.shopClsCode,
  clsName: goods.clsName,
  mainPicture: goods.pictureInfo,
  unitName: goods.packName,
  unitAry: goods.unitAry ?? 0,
  packetId: goods.pluPacketId,
  packRate: '1',
  packetNum: '',
  scatteredNum: '',
  allotNum: '',
  delFlag: '0',
})

export const applicationLines = defineBillLines<ApplicationLine>('applicationLines', {
  page: '/pages/nonfuel/orderDoods/cstorerun/allotApply/returnListAllotApply',
  id: 'allotApplyPluId',
  make: (goods) => goods.map(newLine),
})

const lacks: [is: (line: ApplicationLine) => boolean, text: string][] = [
  [({ pluCode }) => !pluCode, '行，商品明细-商品不能为空'],
  [({ packName }) => !packName, '行，商品明细-包装单位不能为空'],
  [
    ({ packetNum, scatteredNum }) => !Number(packetNum) && !Number(scatteredNum),
    '行,包装数量和散零数量不能同时为0',
  ],
]

/** Why the lines can't be kept, if so. */
export function lackOf(lines: ApplicationLine[]): string | undefined {
  if (!lines.length) return '请添加商品明细'
  const twins = findTwins(lines, ({ pluId }) => pluId)
  for (const [place, line] of lines.entries()) {
    const lack = lacks.find(([is]) => is(line))
    if (lack) return `第${place + 1}${lack[1]}`
    const twin = twins[place]
    if (twin !== undefined)
      return `第${place + 1}行与第${twin + 1}行录入商品重复，请重新录入  重复数据：商品编码：${line.pluCode}`
  }
}

/** The lines that a save sends: of a stored application the removed ones, then those that changed. */
export const linesToSave = (lines: ApplicationLine[], removed: ApplicationLine[], isNew: boolean) =>
  [...toSend(removed, 'DELETED'), ...touchedLines(lines)].map((line, index) => ({
    ...line,
    packRate: line.packRate || '1',
    packetNum: line.packetNum || '0',
    serialNo: isNew ? index + 1 : String(index + 1),
  }))

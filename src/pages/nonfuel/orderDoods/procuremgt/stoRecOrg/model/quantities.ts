import {
  checkUnitAry,
  comparedTo,
  fixNumber,
  unitsOf,
} from '@/pages/nonfuel/orderDoods/model/number-util'
import { withoutLeadingZeros } from '@/utils/format'
import { expires, inUnits, openCount, type NoteLine, type ReceiptLine } from './receipt'

function remember(line: ReceiptLine) {
  const { sglCount, packCount, recCount } = line
  line._oldRow = { sglCount, packCount, recCount }
}

/** Counts all goods of a line in units, which is how the user changes them. */
export function countInUnits(line: ReceiptLine) {
  Object.assign(line, { sglCount: line.recCount, packCount: 0 })
  remember(line)
}

/** Whether no more comes than is still open of the goods that were announced. */
export const fits = ({ recCount }: Pick<ReceiptLine, 'recCount'>, noted?: NoteLine) =>
  !!noted && comparedTo(recCount, openCount(noted)) !== 1

/** Whether the user has entered anything else than was announced. */
export const isChanged = ({ recCount, makDate }: ReceiptLine, noted?: NoteLine) =>
  !!noted &&
  (comparedTo(recCount, inUnits(openCount(noted), noted)) !== 0 ||
    (makDate || '') !== (noted.makDate || ''))

/** Takes the units that the user has entered, or falls back to what was there; answers why. */
export function enterUnits(line: ReceiptLine, noted: NoteLine): string | undefined {
  const { sglCount = '', unitAry } = line
  line.sglCount = withoutLeadingZeros(sglCount) || '0'
  const precise = checkUnitAry(unitAry, sglCount)
  if (!precise) line.sglCount = '0'
  if (!fits({ recCount: line.sglCount }, noted)) {
    Object.assign(line, line._oldRow)
    return '收货数量不得大于计划数量减完成数量'
  }
  line.recCount = inUnits(fixNumber(line.sglCount, 0, '+'), line)
  remember(line)
  if (!precise && (unitAry ?? '') === '') return '未维护小数精度'
}

/** What keeps a line from being received, if anything. */
export function lackOf(line: ReceiptLine, asksDates: boolean): string | undefined {
  const units = unitsOf(line.packCount, line.packRate || 1, line.sglCount)
  if (comparedTo(inUnits(units, line), line.recCount) !== 0) return '收货数量不匹配'
  if (asksDates && expires(line) && Number(line.recCount) > 0 && !line.makDate)
    return '没有选择生产日期'
}

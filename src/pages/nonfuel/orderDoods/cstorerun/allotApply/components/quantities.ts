import { numberUtil } from '@/pages/nonfuel/orderDoods/components/number-util'
import type { TransferLine } from './transfer-lines'

const refusals = [
  ['packetNum', (packs: number) => packs < 0, '包装数量不能为负数，请重新输入.'],
  ['scatteredNum', (loose: number) => loose < 0, '零散数量不能为负数，请重新输入.'],
  ['packetNum', (packs: number) => packs % 1 !== 0, '包装数量只能录入整数'],
] as const

const { checkUnitAry, fixNumber, toFixedUnitAry } = numberUtil

/** Takes the typed quantities. One that can't be is cleared; answers why. */
export function takeQuantities(line: TransferLine): string | undefined {
  const decimals = line.unitAry || 0
  line.packetNum = String(Number(line.packetNum) || 0)
  line.scatteredNum = String(Number(line.scatteredNum) || 0)
  const refused = refusals.find(([field, isWrong]) => isWrong(Number(line[field])))
  if (refused) line[refused[0]] = ''
  else if (!checkUnitAry(decimals, line.scatteredNum))
    line.scatteredNum = toFixedUnitAry(line.scatteredNum, decimals)

  const packed = fixNumber(line.packetNum || 0, line.packRate || 1, '*', 4)
  line.allotNum = fixNumber(packed, line.scatteredNum || 0, '+', decimals)
  line.$state = line.allotApplyPluId ? 'MODIFIED' : 'ADDED'
  return refused?.[2]
}

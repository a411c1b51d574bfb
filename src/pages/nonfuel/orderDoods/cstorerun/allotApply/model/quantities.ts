import { checkUnitAry, toFixedUnitAry, unitsOf } from '@/pages/nonfuel/orderDoods/model/number-util'
import type { ApplicationLine } from '@/service/nonfuel/orderDoods/cstorerun/stoChkPln'

const refusals = [
  {
    field: 'packetNum',
    isWrong: (packs: number) => packs < 0,
    text: '包装数量不能为负数，请重新输入.',
  },
  {
    field: 'scatteredNum',
    isWrong: (loose: number) => loose < 0,
    text: '零散数量不能为负数，请重新输入.',
  },
  {
    field: 'packetNum',
    isWrong: (packs: number) => packs % 1 !== 0,
    text: '包装数量只能录入整数',
  },
  { field: 'scatteredNum', isWrong: Number.isNaN, text: '散零数量只能录入正数' },
] as const

/** Takes the typed quantities. One that can't be is cleared; answers why. */
export function takeQuantities(line: ApplicationLine): string | undefined {
  line.packetNum = String(Number(line.packetNum || 0))
  line.scatteredNum = String(Number(line.scatteredNum || 0))
  const refused = refusals.find(({ field, isWrong }) => isWrong(Number(line[field])))
  if (refused) line[refused.field] = ''
  else if (!checkUnitAry(line.unitAry, line.scatteredNum))
    line.scatteredNum = toFixedUnitAry(line.scatteredNum, line.unitAry || 0)

  const { packetNum, packRate, scatteredNum, unitAry } = line
  line.allotNum = unitsOf(packetNum, packRate || 1, scatteredNum, unitAry || 0)
  line.$state = line.allotApplyPluId ? 'MODIFIED' : 'ADDED'
  return refused?.text
}

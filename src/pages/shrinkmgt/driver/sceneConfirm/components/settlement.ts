import type { Settlement, TankReadings, TankSettlement } from '@/service/shrinkmgtapi/unload'

type Reading = TankReadings[keyof TankReadings]

export const reasons = {
  stationCollectOilOp1: '加油站未操作站级系统，通知驾驶员卸油',
  stationCollectOilOp2: '驾驶员未听从加油站指令，直接卸油',
} as const
export type Reason = keyof typeof reasons

/** A tank's record with what this page adds; that is sent, too. */
export interface ShownTank extends TankSettlement {
  stationCollectOilOp: Reason | ''
  isFilled?: boolean
  exceedColorHeight?: boolean
  exceedColorTemp?: boolean
}

export interface ShownSettlement extends Settlement {
  lotbSceneConfirmEntityList?: ShownTank[]
}

export const readings = [
  ['testOilHeight', '实测油高(mm)'],
  ['testOilTemp', '实测油温(°C)'],
  ['actualOilHeight', '液位油高(mm)'],
  ['actualOilTemp', '液位油温(°C)'],
] as const

/** A 0 stands for nothing. */
const isRead = (reading?: Reading) => Boolean(reading) && Number(reading) !== 0

/** Compares in thousandths, as binary fractions don't meet exactly. */
const differs = (gauge?: Reading, hand?: Reading, range?: Reading) =>
  Math.round(Math.abs(Number(gauge) - Number(hand)) * 1000) > Math.round(Number(range) * 1000)

/** Marks what is still to be filled in, and what lies too far apart. */
export function mark(tank: ShownTank, canSkip: boolean) {
  tank.isFilled = canSkip || readings.every(([field]) => isRead(tank[field]))
  tank.exceedColorHeight = differs(tank.actualOilHeight, tank.testOilHeight, tank.oilHeightRange)
  tank.exceedColorTemp = differs(tank.actualOilTemp, tank.testOilTemp, tank.oilTempRange)
}

export function toTank(row: TankSettlement): ShownTank {
  const tank = { ...row, stationCollectOilOp: reasonOf(row) }
  for (const [field] of readings) if (!isRead(tank[field])) tank[field] = ''
  return tank
}

const reasonOf = (row: TankSettlement): Reason | '' =>
  (Object.keys(reasons) as Reason[]).find((reason) => row[reason] === 'Y') ?? ''

const isTemperature = (reading?: Reading) => Math.abs(Number(reading)) <= 50

/** Why the readings can't be true, if so. */
export const refusal = ({ testOilTemp, actualOilTemp }: TankSettlement) =>
  !(isTemperature(testOilTemp) && isTemperature(actualOilTemp)) && '请输入正确内容'

/** The same, for readings that are needed. */
export const gap = (tank: TankSettlement) =>
  (!isRead(tank.testOilHeight) && '请填写油高') ||
  (!isRead(tank.testOilTemp) && '请填写油温') ||
  refusal(tank)

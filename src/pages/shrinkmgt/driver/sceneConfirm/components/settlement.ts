type Reading = number | string | null

interface Rest {
  beginStableOilTime?: string | null
  endStableOilTime?: string | null
}

interface GunEvent {
  oilgunNo: string
  action: string
  opTime: string
}

export const reasons = {
  stationCollectOilOp1: '加油站未操作站级系统，通知驾驶员卸油',
  stationCollectOilOp2: '驾驶员未听从加油站指令，直接卸油',
} as const
export type Reason = keyof typeof reasons

export interface TankSettlement {
  tankId: number | string
  oilName: string
  /** Millimetres and degrees, as the station has measured them by hand and as its gauge says. */
  testOilHeight?: Reading
  testOilTemp?: Reading
  actualOilHeight?: Reading
  actualOilTemp?: Reading
  preStabilizeOilInfo?: Rest | null
  afterStabilizeOilInfo?: Rest | null
  /** Litres. */
  volumeInfo?: Partial<Record<'startVolume' | 'endVolume' | 'effInv' | 'stpInv', Reading>> | null
  /** How far hand and gauge may lie apart, and how far they do. */
  oilHeightRange?: Reading
  oilTempRange?: Reading
  oilHeightDiff?: Reading
  oilTempDiff?: Reading
  conclusion3?: string | null
  isGunOperation?: string | null
  preTransactionList?: GunEvent[] | null
  afterTransactionList?: GunEvent[] | null
  isStationCollectOil?: string | null
  stationCollectOilOp1?: string | null
  stationCollectOilOp2?: string | null
  /** What this page adds. */
  stationCollectOilOp: Reason | ''
  isFilled?: boolean
  exceedColorHeight?: boolean
  exceedColorTemp?: boolean
}

/** What station and driver settle on site when too much of a load is missing. */
export interface Settlement {
  lotbSceneConfirmEntityList?: TankSettlement[] | null
  isDriverConfirmed?: string | null
  /** "Y": the driver may agree without the readings. */
  theDriverCanConfirm?: string | null
  conclusion1?: string | null
  conclusion2?: string | null
  conclusion3?: string | null
  conclusion4?: string | null
  conclusion5?: string | null
  isStationFault?: string | null
  imgUrl?: string | null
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
export function mark(tank: TankSettlement, canSkip: boolean) {
  tank.isFilled = canSkip || readings.every(([field]) => isRead(tank[field]))
  tank.exceedColorHeight = differs(tank.actualOilHeight, tank.testOilHeight, tank.oilHeightRange)
  tank.exceedColorTemp = differs(tank.actualOilTemp, tank.testOilTemp, tank.oilTempRange)
}

export function toTank(row: TankSettlement): TankSettlement {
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

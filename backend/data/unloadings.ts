import type { Json } from '../answers'
import { minutesAgo, type Compartment, type Delivery, type Tank } from './deliveries'

/** Fuel that comes to rest. It has done so between the first question about it and the second. */
interface Rest {
  begin: string
  minutes: number
  asked: boolean
}

/** What is known of one compartment's fuel on its way into the tank. */
interface LoadState {
  appearance?: Json
  density?: Json
  before?: Rest
  after?: Rest
  /** How both sides settle a loss on site. */
  settlement?: Json
}

export interface Unloading {
  /** The driver has begun. */
  hasBegun: boolean
  /** The station takes the fuel though a tank is nearly full. */
  isRoomConfirmed: boolean
  /** Every item of the check lists that were handed in. */
  checks: Json[]
  tanker?: Rest
  /** "0": the station found the tanker's seals in order. */
  leadState?: string
  /** Delivery notes of what the station unloads. */
  taken?: string[]
  loads: Record<string, LoadState>
  begin?: string
  end?: string
  /** The driver has confirmed what arrived. */
  isJudged: boolean
}

const items = (itemType: number, first: number, names: string[]) =>
  names.map((itemName, index) => {
    const id = first + index
    return { id, itemId: String(100 + id), itemName, itemType }
  })

/** What drivers and stations check while a tanker is unloaded. */
export const unloadingChecks = [
  ...items(1, 1, [
    '罐车已熄火并拉紧手刹',
    '静电接地线已连接',
    '消防器材已到位',
    '周边无明火、无闲杂人员',
    '油气回收管已连接',
    '卸油口与油品核对一致',
  ]),
  ...items(2, 7, ['卸油管连接牢固', '卸油阀门已打开', '现场有人监护']),
  ...items(3, 10, ['油仓已卸空', '卸油口已关闭上锁', '卸油管和接地线已收回']),
  ...items(14, 13, ['已提醒加油站给剩余油仓施封', '已查看施封位置']),
]

/** It began long enough ago to be over in a minute. */
export const newRest = (minutes: number): Rest => ({
  begin: minutesAgo(minutes - 1),
  minutes,
  asked: false,
})

export function askRest(rest: Rest) {
  const isOver = rest.asked
  rest.asked = true
  const endStableOilTime = isOver ? later(rest.begin, rest.minutes) : ''
  return { isOver, beginStableOilTime: rest.begin, endStableOilTime }
}

const later = (time: string, minutes: number) =>
  new Date(new Date(time).getTime() + minutes * 60_000).toLocaleString('sv')

/** The driver who can sign in has everything still to do; the others have done their part. */
export function newUnloading(plan: Delivery, isPlayed: boolean): Unloading {
  const { ordId, status, list, statEntTs, statExpTs } = plan
  const fresh: Unloading = {
    hasBegun: false,
    isRoomConfirmed: false,
    checks: [],
    loads: Object.fromEntries(list.map(({ deliveryNo }) => [deliveryNo, {}])),
    isJudged: false,
  }
  const isReceived = status === '4'
  if (isPlayed && !isReceived) return fresh

  const times = { begin: statExpTs ?? minutesAgo(1), end: statExpTs ?? minutesAgo(0) }
  const unloaded: Unloading = {
    ...fresh,
    ...times,
    hasBegun: true,
    checks: unloadingChecks.map((item) => ({ ordId, ...item, isCheckedDriver: 1 })),
    tanker: { begin: statEntTs ?? minutesAgo(15), minutes: 15, asked: true },
    isJudged: true,
  }
  if (!isReceived) return unloaded
  const rest = { begin: times.begin, minutes: 5, asked: true }
  return {
    ...unloaded,
    isRoomConfirmed: true,
    leadState: '0',
    taken: list.map(({ deliveryNo }) => deliveryNo),
    loads: Object.fromEntries(
      list.map(({ deliveryNo, standardDensity }) => [
        deliveryNo,
        {
          appearance: { qualityState: 'Y' },
          density: measured(standardDensity),
          before: rest,
          after: rest,
        },
      ]),
    ),
  }
}

/** A density as it was to be expected. */
const measured = (density: string) => ({
  apparentTempera: '20.0',
  apparentStandard: density,
  testVolum: density,
  testVolumState: 1,
})

/** Tank and readings over which station and driver bend when too much is missing. */
export function newSettlement(plan: Delivery, load: Compartment, { effInv }: Tank) {
  const rest = (ago: number) => ({
    beginStableOilTime: minutesAgo(ago),
    endStableOilTime: minutesAgo(ago - 5),
  })
  return {
    ordId: plan.ordId,
    deliveryNo: load.deliveryNo,
    lotbSceneConfirmEntityList: [
      {
        tankId: load.tankId,
        oilName: load.oilName,
        preStabilizeOilInfo: rest(40),
        afterStabilizeOilInfo: rest(8),
        volumeInfo: {
          startVolume: '6120.50',
          endVolume: (6120.5 + Number(load.valueActu)).toFixed(2),
          effInv,
          stpInv: '2000.00',
        },
        testOilHeight: 0,
        testOilTemp: 0,
        actualOilHeight: 0,
        actualOilTemp: 0,
        oilHeightRange: 5,
        oilTempRange: 1,
        isGunOperation: 'Y',
        preTransactionList: [{ oilgunNo: '7', action: '提枪', opTime: minutesAgo(37) }],
        afterTransactionList: [],
        isStationCollectOil: 'N',
      },
    ],
    theDriverCanConfirm: 'N',
    isDriverConfirmed: plan.status === '4' ? 'Y' : 'N',
    imgUrl: '',
  }
}

/** What follows from the readings and answers of a settlement. */
export function conclude(settlement: Json) {
  const tanks: Json[] = settlement.lotbSceneConfirmEntityList
  const yes = (holds: boolean) => (holds ? 'Y' : 'N')
  const isFar = tanks.some(({ conclusion3 }) => conclusion3 === 'Y')
  const isIdle = tanks.some(({ stationCollectOilOp1 }) => stationCollectOilOp1 === 'Y')
  return {
    ...settlement,
    conclusion1: 'N',
    conclusion2: 'N',
    conclusion3: yes(isFar),
    conclusion4: yes(isIdle),
    conclusion5: yes(!isFar && !isIdle),
    isStationFault: yes(isFar || isIdle),
  }
}

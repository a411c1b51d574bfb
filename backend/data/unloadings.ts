import type {
  CheckRow,
  Decided,
  Density,
  Settlement,
  TankSettlement,
} from '../../src/service/shrinkmgtapi/unload'
import type { Person } from './people'
import type { FuelReport } from './seals'
import { lossOf, receive, type Compartment, type Deliveries, type Delivery } from './deliveries'

/** Fuel that comes to rest. It has done so between the first question about it and the second. */
interface Rest {
  begin: number
  minutes: number
  asked?: boolean
  end?: number
}

/** What is known of one compartment's fuel on its way into the tank. */
interface LoadState {
  appearance?: Decided
  density?: Density & { standardVolume?: number | string }
  before?: Rest
  after?: Rest
  /** Litres in the tank before and after. */
  volumes?: { startVolume: string; endVolume: string }
  /** How both sides settle a loss on site. */
  settlement?: Settlement
}

type Check = CheckRow & { itemType: number }

export interface Unloading {
  /** When the last step was over; none begins before. */
  clock: number
  /** The driver has begun. */
  hasBegun?: boolean
  /** The station takes the fuel though a tank is nearly full. */
  isRoomConfirmed?: boolean
  /** Every item of the check lists that were handed in. */
  checks: Check[]
  tanker?: Rest
  /** "0": the station found the tanker's seals in order. */
  leadState?: string
  /** Delivery notes of what the station unloads. */
  taken?: string[]
  loads: Record<string, LoadState>
  begin?: number
  end?: number
  /** The driver has confirmed what arrived. */
  isJudged?: boolean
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

export const timeText = (time: number) => new Date(time).toLocaleString('sv')

/** A step of the unloading can't be over before it is. */
const past = (time: number) => Math.min(time, Date.now())
const after = (time: number, minutes: number) => past(time + minutes * 60_000)

export function askRest(record: Unloading, rest: Rest) {
  if (rest.asked) rest.end ??= after(rest.begin, rest.minutes)
  rest.asked = true
  const { begin, end } = rest
  if (end) record.clock = Math.max(record.clock, end)
  return {
    isOver: end !== undefined,
    beginStableOilTime: timeText(begin),
    endStableOilTime: end && timeText(end),
    minutes: end ? Math.ceil((end - begin) / 60_000) : rest.minutes,
  }
}

/** The density that follows from two readings; it is in order near the one that is expected. */
export function judgeDensity(temperature: unknown, density: unknown, expected: unknown) {
  const testVolum = Number(density) + (Number(temperature) - 20) * 0.8
  return { testVolum: testVolum.toFixed(1), isNear: Math.abs(testVolum - Number(expected)) <= 3 }
}

export type Unloadings = ReturnType<typeof createUnloadings>

/** How the tankers are unloaded. Drivers who can't sign in do their part by themselves. */
export function createUnloadings(deliveries: Deliveries, driver: Person) {
  const records = new Map<string, Unloading>()
  const fuelReports: FuelReport[] = []

  const isForbidden = (load: Compartment) =>
    fuelReports.some((report) => report.load === load && report.fields.isStationUnload === 'N')

  /** What the experts forbid doesn't run into a tank. */
  const loadsOf = ({ list }: Delivery, numbers: string[] = []) =>
    list.filter((load) => numbers.includes(load.deliveryNo) && !isForbidden(load))

  const restTanker = (record: Unloading) => (record.tanker ??= { begin: record.clock, minutes: 15 })

  function restTank(record: Unloading, deliveryNo: string, when: 'before' | 'after') {
    return (record.loads[deliveryNo]![when] ??= { begin: record.clock, minutes: 5 })
  }

  function tick(record: Unloading, itemType: number) {
    if (record.checks.some((check) => check.itemType === itemType)) return
    const own = unloadingChecks.filter((item) => item.itemType === itemType)
    record.checks.push(...own.map((item) => ({ ...item, isCheckedDriver: 1 })))
  }

  function begin(record: Unloading) {
    record.begin ??= past(record.clock)
  }

  /** The fuel is in the tanks. */
  function end(plan: Delivery, record: Unloading) {
    if (record.end || !record.begin) return
    record.clock = record.end = after(record.begin, 20)
    // What the station doesn't take goes back.
    for (const load of plan.list) load.valueRece = '0.00'
    for (const load of loadsOf(plan, record.taken)) {
      const volumes = volumesOf(load)
      record.loads[load.deliveryNo]!.volumes = volumes
      load.valueRece = receivedOf(load)
      Object.assign(deliveries.tankOf(load), {
        invVolume: volumes.endVolume,
        invTime: timeText(Date.now()).slice(0, 16),
      })
    }
  }

  const receivedOf = (load: Compartment) => (Number(load.valueActu) - lossOf(load)).toFixed(2)
  const volumesOf = (load: Compartment) => {
    const startVolume = deliveries.tankOf(load).invVolume
    return { startVolume, endVolume: (Number(startVolume) + Number(receivedOf(load))).toFixed(2) }
  }

  function measure(load: Compartment, apparent: number, temperature = 18.5): Density {
    const expected = load.standardDensity
    const { testVolum, isNear } = judgeDensity(temperature, apparent, expected)
    return {
      apparentTempera: temperature.toFixed(1),
      apparentStandard: apparent.toFixed(1),
      testVolum,
      testVolumState: isNear ? 1 : 2,
    }
  }

  function create(plan: Delivery): Unloading {
    const record: Unloading = {
      clock: plan.statEntTs ? Date.parse(plan.statEntTs) : Date.now(),
      checks: [],
      loads: Object.fromEntries(plan.list.map(({ deliveryNo }) => [deliveryNo, {}])),
    }
    if (plan.status === '4') recall(plan, record)
    return record
  }

  /** What was received went through every step, in its order. */
  function recall(plan: Delivery, record: Unloading) {
    const rest = (resting: Rest) => {
      askRest(record, resting)
      askRest(record, resting)
    }
    Object.assign(record, { hasBegun: true, isRoomConfirmed: true, leadState: '0', isJudged: true })
    record.taken = plan.list.map(({ deliveryNo }) => deliveryNo)
    for (const itemType of [1, 2, 3, 14]) tick(record, itemType)
    rest(restTanker(record))
    for (const load of plan.list) {
      const { deliveryNo, standardDensity } = load
      const density = measure(load, Number(standardDensity), 20)
      Object.assign(record.loads[deliveryNo]!, { appearance: { qualityState: 'Y' }, density })
    }
    const all = (when: 'before' | 'after') =>
      record.taken!.map((deliveryNo) => restTank(record, deliveryNo, when)).forEach(rest)
    all('before')
    begin(record)
    record.clock = record.end = after(record.begin!, 20)
    all('after')
  }

  function driverActs(plan: Delivery, record: Unloading) {
    if (plan.isArrive !== '1' || plan.driverPhone === driver.phone || plan.status === '4') return
    record.hasBegun = true
    tick(record, 1)
    tick(record, 14)
    restTanker(record)
    const loads = loadsOf(plan, record.taken).map(({ deliveryNo }) => record.loads[deliveryNo]!)
    if (loads.length && loads.every(({ before }) => before?.end)) {
      begin(record)
      tick(record, 2)
      end(plan, record)
      tick(record, 3)
      record.isJudged = true
    }
    for (const { settlement } of loads) {
      const tanks = settlement?.lotbSceneConfirmEntityList ?? []
      if (tanks.length && tanks.every(({ testOilHeight }) => Number(testOilHeight)))
        settlement!.isDriverConfirmed = 'Y'
    }
  }

  function recordOf(plan: Delivery): Unloading {
    const record = records.get(plan.ordId) ?? create(plan)
    records.set(plan.ordId, record)
    driverActs(plan, record)
    return record
  }

  /** The tanker drives on. Some stations take the fuel without a record of each step. */
  function leave(plan: Delivery) {
    if (plan.status === '4') return
    const record = recordOf(plan)
    record.taken ??= plan.list.map(({ deliveryNo }) => deliveryNo)
    begin(record)
    end(plan, record)
    receive(plan)
  }

  return {
    /** Loads whose fuel looked wrong or had the wrong density. */
    fuelReports,
    isForbidden,
    recordOf,
    loadsOf,
    restTanker,
    restTank,
    begin,
    end,
    measure,
    volumesOf,
    receivedOf,
    leave,
  }
}

/** Tank and readings over which station and driver bend when too much is missing. */
export function newSettlement(
  plan: Delivery,
  load: Compartment,
  record: Unloading,
  volumes: { startVolume: string; endVolume: string },
): Settlement & { ordId: string; deliveryNo: string } {
  const { before, after: settled } = record.loads[load.deliveryNo]!
  const restOf = (rest?: Rest) =>
    rest && {
      beginStableOilTime: timeText(rest.begin),
      endStableOilTime: rest.end ? timeText(rest.end) : undefined,
    }
  const tank: TankSettlement = {
    tankId: load.tankId,
    oilName: load.oilName,
    preStabilizeOilInfo: restOf(before),
    afterStabilizeOilInfo: restOf(settled),
    volumeInfo: { ...volumes, effInv: load.effInv, stpInv: '2000.00' },
    testOilHeight: 0,
    testOilTemp: 0,
    actualOilHeight: 0,
    actualOilTemp: 0,
    oilHeightRange: 5,
    oilTempRange: 1,
    isGunOperation: 'N',
    isStationCollectOil: 'N',
  }
  return {
    ordId: plan.ordId,
    deliveryNo: load.deliveryNo,
    lotbSceneConfirmEntityList: [tank],
    theDriverCanConfirm: 'N',
    isDriverConfirmed: plan.status === '4' ? 'Y' : 'N',
    imgUrl: '',
  }
}

/** What follows from the times, readings and answers of a settlement. */
export function conclude(settlement: Settlement): Settlement {
  const tanks = settlement.lotbSceneConfirmEntityList ?? []
  const yes = (holds: boolean) => (holds ? 'Y' : 'N')
  const isShort = tanks
    .flatMap(({ preStabilizeOilInfo, afterStabilizeOilInfo }) => [
      preStabilizeOilInfo,
      afterStabilizeOilInfo,
    ])
    .some((rest) => {
      const { beginStableOilTime: from, endStableOilTime: to } = rest ?? {}
      return from && to && Date.parse(to) - Date.parse(from) < 5 * 60_000
    })
  const isFar = tanks.some(({ conclusion3 }) => conclusion3 === 'Y')
  const isIdle = tanks.some(({ stationCollectOilOp1 }) => stationCollectOilOp1 === 'Y')
  const isStationFault = isShort || isFar || isIdle
  return {
    ...settlement,
    conclusion1: yes(isShort),
    conclusion2: 'N',
    conclusion3: yes(isFar),
    conclusion4: yes(isIdle),
    conclusion5: yes(!isStationFault),
    isStationFault: yes(isStationFault),
  }
}

import type { DeliveryPlan, PlanCompartment } from '../../src/service/shrinkmgtapi/deliveryInfo'
import { daysAgo } from '../answers'
import type { Organisation } from './organisations'
import type { Person } from './people'

export const oils = [
  {
    code: '60206792',
    name: '92号汽油',
    group: '汽油',
    typeCode: 'A01',
    density: 738.6,
    price: 7.62,
  },
  {
    code: '60206795',
    name: '95号汽油',
    group: '汽油',
    typeCode: 'A01',
    density: 742.1,
    price: 8.14,
  },
  {
    code: '60206798',
    name: '98号汽油',
    group: '汽油',
    typeCode: 'A01',
    density: 745.8,
    price: 9.06,
  },
  {
    code: '60100300',
    name: '0号柴油',
    group: '柴油',
    typeCode: 'A03',
    density: 836.4,
    price: 7.28,
  },
] as const

export interface Tank {
  tankId: string
  oilCode: string
  oilName: string
  /** Litres that the tank can hold, and that it holds. */
  effInv: string
  invVolume: string
  invTime: string
}

type Known<Record, Field extends keyof Record> = Record & Required<Pick<Record, Field>>

export type Compartment = Known<
  PlanCompartment,
  'oilTypeCode' | 'valuePlan' | 'standardDensity' | 'effInv' | 'driverId'
> & { oilCode: string }

/** What one tanker brings to one station; plans of one tanker, day and trip travel together. */
export type Delivery = Known<
  Omit<DeliveryPlan, 'list'>,
  | 'status'
  | 'termName'
  | 'storageName'
  | 'driverId'
  | 'driverPhone'
  | 'planArrivalDate'
  | 'planExecuteDate'
> & { termId: string; carrierName: string; trip: string; list: Compartment[] }

const here = 'S-51-01-001'
const next = 'S-51-01-002'
const other = 'S-51-01-003'

interface Stop {
  /** Days ago. */
  day: number
  /** Minutes before this time of that day at which the tanker was due at the depot. */
  since: number
  /** Of the tanker's driver. */
  driver: string
  trip: number
  station: string
  /** Tank and litres of each compartment. */
  loads: string
  /** The station has confirmed that the tanker is there. */
  there?: boolean
  /** The tanker goes to another station first. */
  second?: boolean
  fromOutside?: boolean
}

const stops: Stop[] = [
  { day: 0, since: 365, driver: '李长顺', trip: 1, station: next, loads: '1 8000,4 12000' },
  { day: 0, since: 165, driver: '李长顺', trip: 2, station: here, loads: '1 8000,3 6000,4 8000' },
  { day: 0, since: -95, driver: '李长顺', trip: 3, station: here, loads: '3 6000,4 6000' },
  // One tanker for two stations.
  {
    day: 0,
    since: 165,
    driver: '何志远',
    trip: 1,
    station: here,
    loads: '2 7870,5 4000',
    there: true,
  },
  { day: 0, since: 165, driver: '何志远', trip: 1, station: next, loads: '3 8000', second: true },
  {
    day: 0,
    since: 106,
    driver: '周建军',
    trip: 1,
    station: here,
    loads: '1 4000,1 4000',
    fromOutside: true,
  },
  { day: 0, since: 21, driver: '马国平', trip: 1, station: here, loads: '4 9000' },
  { day: 0, since: 35, driver: '郭启明', trip: 1, station: next, loads: '1 8000,2 6000,4 8000' },
  // What its station finds in it is for the experts.
  {
    day: 0,
    since: 165,
    driver: '杨德胜',
    trip: 1,
    station: next,
    loads: '1 8000,3 6000,4 8000',
    there: true,
  },
  // One that comes from another station, which has sealed it without a photo.
  { day: 0, since: 255, driver: '田文军', trip: 1, station: other, loads: '2 6000' },
  {
    day: 0,
    since: 255,
    driver: '田文军',
    trip: 1,
    station: next,
    loads: '3 4000',
    there: true,
    second: true,
  },
  { day: -1, since: 60, driver: '何志远', trip: 1, station: here, loads: '1 12000,3 8000' },
  ...[1, 2, 4, 5, 7, 10].map((day): Stop => {
    const loads = day % 2 ? '1 12000,3 8000' : '2 12000,4 8000'
    const driver = day % 2 ? '李长顺' : '何志远'
    return { day, since: 260, driver, trip: 1, station: here, loads }
  }),
]

const otherDrivers =
  '邓永康 冯国庆 韩志刚 蒋伟 梁文博 罗永强 彭建国 唐海 谢东 许志明 叶成 曾宪军 邹平'.split(' ')

/** Every other station received something lately and expects more. */
function routine(station: string, index: number): Stop[] {
  const driverOf = (place: number) => otherDrivers[place % otherDrivers.length]!
  const trip = Math.floor(index / otherDrivers.length) + 1
  return [
    {
      day: 1 + (index % 3),
      since: 300,
      driver: driverOf(Math.floor(index / 3)),
      trip: 1,
      station,
      loads: '1 10000',
    },
    {
      day: -1,
      since: 380 - trip * 200,
      driver: driverOf(index),
      trip,
      station,
      loads: '2 8000,4 12000',
    },
  ]
}

/** Minutes after it was due at the depot at which a tanker has passed each mark of its way. */
const way = { depot: 5, road: 50, station: 100, due: 110, received: 170 }
/** Minutes that a tanker spends at another station before. */
const detour = 90

export type Deliveries = ReturnType<typeof createDeliveries>

/** Tankers between depots and stations: some planned, some under way, most of them received. */
export function createDeliveries(organisations: Organisation[], driver: Person) {
  const stations = organisations.filter(({ type }) => type === '80')
  const tanks = new Map(stations.map((station) => [station.code, tanksOf(station)]))
  const depots = [
    ...organisations.filter(({ type }) => type === '60').map(({ code, name }) => ({ code, name })),
    { code: 'W-51-007', name: '彭州外租油库' },
  ]
  const tankOf = ({ stationCode, tankId }: Compartment) =>
    tanks.get(stationCode)!.find((tank) => tank.tankId === tankId)!

  function plan(stop: Stop, index: number): Delivery {
    const passed = stop.day * 1440 + stop.since
    const due = minutesAgo(passed)
    // Today's stay today's soon after midnight, too.
    const deliveryDate = stop.day ? due : daysAgo(0, due.slice(11))
    const ordId = `PS${deliveryDate.slice(0, 10).replaceAll('-', '')}${String(index + 1).padStart(4, '0')}`
    const station = stations.find(({ code }) => code === stop.station)!
    const depot = depots[stop.fromOutside ? 1 : 0]!
    const who = tanker(stop.driver, driver)
    const before = stop.second ? detour : 0

    const list = stop.loads.split(',').map((load, place): Compartment => {
      const [tankId, litres] = load.split(' ') as [string, string]
      const tank = tanks.get(station.code)!.find((other) => other.tankId === tankId)!
      const oil = oils.find(({ code }) => code === tank.oilCode)!
      return {
        deliveryNo: `${ordId.slice(2)}0${place + 1}`,
        compartmentId: String(place + 1),
        oilCode: oil.code,
        oilName: oil.name,
        oilTypeCode: oil.typeCode,
        valuePlan: Number(litres).toFixed(2),
        standardDensity: oil.density.toFixed(2),
        tankId,
        effInv: tank.effInv,
        truckId: who.truckId,
        ordId,
        stationCode: station.code,
        driverId: who.driverId,
      }
    })

    const made: Delivery = {
      ordId,
      status: '1',
      isArrive: '0',
      deliveryDate,
      trip: String(stop.trip),
      ...who,
      phoneNum: '02884561207',
      termId: depot.code,
      termName: depot.name,
      storageName: depot.name,
      stationCode: station.code,
      stationName: station.name,
      manageModeId: station.code.endsWith('5') ? '20040003' : '20040001',
      distance: (14.5 + (Number(station.id) % 23) * 1.5).toFixed(2),
      planArrivalDate: due,
      planExecuteDate: minutesAgo(passed - way.due - before),
      list,
    }
    const steps = [
      [way.depot, enterDepot],
      [way.road, leaveDepot],
      [way.station + before, stop.there ? confirmArrival : enterStation],
      [way.received + before, receive],
    ] as const
    for (const [minutes, step] of steps)
      if (passed >= minutes) step(made, minutesAgo(passed - minutes))
    return made
  }

  const others = stations.filter(({ code }) => code !== here)
  const plans = [...stops, ...others.flatMap(({ code }, index) => routine(code, index))].map(plan)

  /** Tankers come to the depot when they are due, or soon after their trip before. */
  function moveOn() {
    const now = minutesAgo(0)
    const today = now.slice(0, 10)
    for (const next of plans.filter(({ status }) => status === '1')) {
      const trips = plans.filter(({ truckId }) => truckId === next.truckId)
      const isBusy = trips.some(({ status }) => status === '2' || status === '3')
      const isBack = trips.some(
        ({ statExpTs = '' }) => statExpTs.startsWith(today) && statExpTs < now,
      )
      const isDue =
        next.planArrivalDate <= now || (isBack && next.planArrivalDate.startsWith(today))
      if (isDue && !isBusy) enterDepot(next, now)
    }
    return plans
  }

  return {
    get plans() {
      return moveOn()
    },
    planOf: (ordId: string) => plans.find((one) => one.ordId === ordId),
    /** By the station's code. */
    tanks,
    tankOf,
    /** The chain's own, and one outside. */
    depots,
  }
}

/** What happens to a tanker on its way, now or long ago. */
export const enterDepot = (plan: Delivery, termEntTs = minutesAgo(0)) =>
  Object.assign(plan, { status: '2', termEntTs })

export function leaveDepot(plan: Delivery, termOutTs = minutesAgo(0)) {
  // A compartment never takes quite what was planned.
  for (const [place, load] of plan.list.entries())
    load.valueActu = (Number(load.valuePlan) - 12.5 * (place + 1)).toFixed(2)
  const valueActu = plan.list.reduce((sum, load) => sum + Number(load.valueActu), 0).toFixed(2)
  Object.assign(plan, { status: '3', termOutTs, valueActu })
}

export const enterStation = (plan: Delivery, time = minutesAgo(0)) => (plan.statEntTs ??= time)

export function confirmArrival(plan: Delivery, time?: string) {
  enterStation(plan, time)
  plan.isArrive = '1'
}

export function receive(plan: Delivery, statExpTs = minutesAgo(0)) {
  for (const load of plan.list)
    load.valueRece ??= (Number(load.valueActu) - lossOf(load)).toFixed(2)
  Object.assign(plan, { status: '4', isArrive: '1', statExpTs })
}

/** Litres that are missing at the station; diesel is short of too many. */
export const lossOf = ({ valueActu, oilTypeCode }: Compartment) =>
  Number(valueActu) * (oilTypeCode === 'A03' ? 0.0032 : 0.0009)

/** A driver with the tanker; the one who can sign in, and others. */
function tanker(driverName: string, played: Person) {
  const isPlayed = driverName === played.realname
  const number = [...driverName].reduce((sum, sign) => (sum * 31 + sign.charCodeAt(0)) % 9000, 7)
  return {
    driverId: isPlayed ? played.staffENo : `5102${1000 + number}`,
    driverName,
    driverPhone: isPlayed ? played.phone : `1380281${1000 + number}`,
    truckId: `川A${isPlayed ? 72086 : 70000 + number}`,
    carrierName: '成都捷安危化品运输有限公司',
  }
}

/** Tank, its oil, what it can hold and holds. */
const fillings = [
  ['1', 0, 30000, 12846.4],
  ['2', 0, 30000, 21508.9],
  ['3', 1, 25000, 9377.2],
  ['4', 3, 30000, 6120.5],
  ['5', 2, 15000, 8033.7],
] as const

const tanksOf = ({ id, code }: Organisation): Tank[] =>
  fillings.slice(0, code === here ? 5 : 4).map(([tankId, oil, room, stock]) => ({
    tankId,
    oilCode: oils[oil].code,
    oilName: oils[oil].name,
    effInv: room.toFixed(2),
    invVolume: (stock + (Number(id) % 10) * 210).toFixed(2),
    invTime: daysAgo(0).slice(0, 16),
  }))

/** "YYYY-MM-DD HH:mm:ss" of a moment so many minutes ago. */
export const minutesAgo = (minutes: number) =>
  `${new Date(Date.now() - minutes * 60_000).toLocaleString('sv').slice(0, 16)}:00`

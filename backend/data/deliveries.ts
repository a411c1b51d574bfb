import { daysAgo } from '../answers'
import type { Organisation } from './organisations'
import type { Person } from './people'

export const oils = [
  { code: '60206792', name: '92号汽油', group: '汽油', typeCode: 'A01', density: 738.6 },
  { code: '60206795', name: '95号汽油', group: '汽油', typeCode: 'A01', density: 742.1 },
  { code: '60206798', name: '98号汽油', group: '汽油', typeCode: 'A01', density: 745.8 },
  { code: '60100300', name: '0号柴油', group: '柴油', typeCode: 'A03', density: 836.4 },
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

/** One compartment of a tanker with its delivery note. */
export interface Compartment {
  deliveryNo: string
  compartmentId: string
  oilCode: string
  oilName: string
  oilTypeCode: string
  valuePlan: string
  /** Absent until the depot has filled the compartment. */
  valueActu?: string
  /** Absent until the station has received it. */
  valueRece?: string
  standardDensity: string
  tankId: string
  effInv: string
  truckId: string
  ordId: string
  stationCode: string
  driverId: string
}

/** What one tanker brings to one station on one of its trips. */
export interface Delivery {
  ordId: string
  /** "1" planned, "2" at the depot, "3" on the road, "4" received. */
  status: string
  /** "1" once the station has confirmed that the tanker is there. */
  isArrive: string
  deliveryDate: string
  /** Deliveries with the same tanker, day and trip travel together. */
  trip: string
  truckId: string
  driverId: string
  driverName: string
  driverPhone: string
  carrierName: string
  phoneNum: string
  termId: string
  termName: string
  storageName: string
  stationCode: string
  stationName: string
  manageModeId: string
  distance: string
  valueActu?: string
  planArrivalDate: string
  planExecuteDate: string
  termEntTs?: string
  termOutTs?: string
  statEntTs?: string
  statExpTs?: string
  list: Compartment[]
}

const here = 'S-51-01-001'
const next = 'S-51-01-002'

interface Stop {
  /** Days ago. */
  day: number
  /** Minutes before this time of that day at which the tanker was due at the depot. */
  since: number
  driver: 'li' | 'he' | 'ma'
  trip: number
  station: string
  /** Tank and litres of each compartment. */
  loads: string
  /** The station has confirmed that the tanker is there. */
  there?: boolean
  fromOutside?: boolean
}

const stops: Stop[] = [
  { day: 0, since: 340, driver: 'li', trip: 1, station: next, loads: '1 8000,4 12000' },
  { day: 0, since: 112, driver: 'li', trip: 2, station: here, loads: '1 8000,3 6000,4 8000' },
  { day: 0, since: -95, driver: 'li', trip: 3, station: here, loads: '2 12000,4 8000' },
  // One tanker for two stations.
  { day: 0, since: 125, driver: 'he', trip: 1, station: here, loads: '2 8000,5 4000', there: true },
  { day: 0, since: 125, driver: 'he', trip: 1, station: next, loads: '3 8000' },
  {
    day: 0,
    since: 106,
    driver: 'ma',
    trip: 1,
    station: here,
    loads: '1 10000,2 10000',
    fromOutside: true,
  },
  { day: 0, since: 21, driver: 'ma', trip: 2, station: here, loads: '4 20000' },
  { day: -1, since: 60, driver: 'he', trip: 1, station: here, loads: '1 12000,3 8000' },
  ...[1, 2, 4, 5, 7, 10].map((day): Stop => {
    const loads = day % 2 ? '1 12000,3 8000' : '2 12000,4 8000'
    return { day, since: 260, driver: day % 2 ? 'li' : 'he', trip: 1, station: here, loads }
  }),
]

/** Every other station received something lately and expects more. */
const routine = (station: string, index: number): Stop[] => [
  { day: 1 + (index % 3), since: 300, driver: 'ma', trip: 3, station, loads: '1 10000' },
  { day: -1, since: 30, driver: 'he', trip: 2, station, loads: '2 8000,4 12000' },
]

/** Minutes after it was due at the depot at which a tanker has passed each mark of its way. */
const way = { termEntTs: 5, termOutTs: 50, statEntTs: 100, planExecuteDate: 110, statExpTs: 170 }

export type Deliveries = ReturnType<typeof createDeliveries>

/** Tankers between depots and stations: some planned, some under way, most of them received. */
export function createDeliveries(organisations: Organisation[], driver: Person) {
  const stations = organisations.filter(({ type }) => type === '80')
  const tanks = new Map(stations.map((station) => [station.code, tanksOf(station)]))
  const depots = [
    ...organisations.filter(({ type }) => type === '60').map(({ code, name }) => ({ code, name })),
    { code: 'W-51-007', name: '彭州外租油库' },
  ]
  const drivers = {
    li: tanker(driver.staffENo, driver.realname, driver.phone, '川A72086'),
    he: tanker('51010209', '何志远', '13802800209', '川A73515'),
    ma: tanker('51010210', '马国平', '13802800210', '川A70932'),
  }

  function plan(stop: Stop, index: number): Delivery {
    const { day, since, trip } = stop
    const passed = day * 1440 + since
    const at = (mark: keyof typeof way) => minutesAgo(passed - way[mark])
    const past = (mark: keyof typeof way) => (passed >= way[mark] ? at(mark) : undefined)
    const due = minutesAgo(passed)
    // Today's stay today's soon after midnight, too.
    const deliveryDate = day ? due : daysAgo(0, due.slice(11))
    const ordId = `PS${deliveryDate.slice(0, 10).replaceAll('-', '')}${String(index + 1).padStart(4, '0')}`
    const station = stations.find(({ code }) => code === stop.station)!
    const depot = depots[stop.fromOutside ? 1 : 0]!
    const who = drivers[stop.driver]
    const filled = Boolean(past('termOutTs'))
    const received = Boolean(past('statExpTs'))

    const list = stop.loads.split(',').map((load, place): Compartment => {
      const [tankId, litres] = load.split(' ') as [string, string]
      const tank = tanks.get(station.code)!.find((other) => other.tankId === tankId)!
      const oil = oils.find(({ code }) => code === tank.oilCode)!
      const actual = Number(litres) - 12.5 * (place + 1)
      return {
        deliveryNo: `${ordId.slice(2)}0${place + 1}`,
        compartmentId: String(place + 1),
        oilCode: oil.code,
        oilName: oil.name,
        oilTypeCode: oil.typeCode,
        valuePlan: Number(litres).toFixed(2),
        valueActu: filled ? actual.toFixed(2) : undefined,
        valueRece: received ? (actual - 9).toFixed(2) : undefined,
        standardDensity: oil.density.toFixed(2),
        tankId,
        effInv: tank.effInv,
        truckId: who.truckId,
        ordId,
        stationCode: station.code,
        driverId: who.driverId,
      }
    })

    return {
      ordId,
      status: received ? '4' : filled ? '3' : past('termEntTs') ? '2' : '1',
      isArrive: received || stop.there ? '1' : '0',
      deliveryDate,
      trip: String(trip),
      ...who,
      phoneNum: '02884561207',
      termId: depot.code,
      termName: depot.name,
      storageName: depot.name,
      stationCode: station.code,
      stationName: station.name,
      manageModeId: station.code.endsWith('5') ? '20040003' : '20040001',
      distance: (14.5 + (Number(station.id) % 23) * 1.5).toFixed(2),
      valueActu: filled
        ? list.reduce((sum, { valueActu }) => sum + Number(valueActu), 0).toFixed(2)
        : undefined,
      planArrivalDate: due,
      planExecuteDate: at('planExecuteDate'),
      termEntTs: past('termEntTs'),
      termOutTs: past('termOutTs'),
      statEntTs: past('statEntTs'),
      statExpTs: past('statExpTs'),
      list,
    }
  }

  const others = stations.filter(({ code }) => code !== here)
  const plans = [...stops, ...others.flatMap(({ code }, index) => routine(code, index))].map(plan)

  return {
    plans,
    planOf: (ordId: string) => plans.find((one) => one.ordId === ordId),
    /** By the station's code. */
    tanks,
    /** The chain's own, and one outside. */
    depots,
  }
}

const tanker = (driverId: string, driverName: string, driverPhone: string, truckId: string) => ({
  driverId,
  driverName,
  driverPhone,
  truckId,
  carrierName: '成都捷安危化品运输有限公司',
})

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

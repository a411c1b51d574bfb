/*
 * Builds the sample state of tanker seals and fuel complaints, and returns it together with the
 * functions that change it. Deliveries are first grouped into trips, then trips under way get
 * their seals and photos, and last come the reports, which point to the same Delivery objects that
 * the trips hold. Fuel reports live in the array that the unloadings own, while a load's looks and
 * density are written into its unloading record, so a change to a report often needs a matching
 * change there. Pictures go into the shared file map, and records carry just their keys.
 */
import type {
  SavedSealAbnormality,
  SealIssueRecord,
  SealingRecord,
} from '../../src/service/shrinkmgtapi/depotSeal'
import type { StationSealing } from '../../src/service/shrinkmgtapi/unload'
import type { Json } from '../answers'
import type { StoredFile } from './chain'
import { leaveDepot, type Compartment, type Deliveries, type Delivery } from './deliveries'
import type { Unloadings } from './unloadings'

/**
 * First part of the keys under which pictures enter `files`. A record's image path is that whole
 * key, so the two have to change together.
 */
const bucket = 'vudez-bc-shrinkage-pre'

/** One trip of a tanker; deliveries to several stations can travel together. */
export interface Trip {
  /**
   * Holds at least one delivery: a trip is created with its first plan and later ones are
   * appended, so the code below reads plans[0] without a check.
   */
  plans: Delivery[]
  /** The seals that the depot handed out for it. */
  issue?: SealIssueRecord
  /** By who sealed it: "1" the depot, "2" a station for the next one, "9" one for the way back. */
  sealings: Record<string, SealingRecord & StationSealing>
}

/** What a station says of its tanker's seals. */
export interface SealReport {
  plan: Delivery
  status: string
  /** Found by a later station of a tanker for several. */
  later: boolean
  record: Partial<SavedSealAbnormality>
}

/** A compartment whose fuel looks wrong or has the wrong density. */
export interface FuelReport {
  id: string
  kind: 'appearance' | 'density'
  plan: Delivery
  /**
   * The same object as in plan.list, not a copy.
   */
  load: Compartment
  status: string
  /**
   * Shaped by kind: an appearance report nests what was found under lotbSelossAppearQualaccept, a
   * density report keeps it flat.
   */
  fields: Json
}

/** Lead seals of the tankers, and what stations found wrong with a delivery. */
export function createSeals(
  { plans }: Deliveries,
  unloadings: Unloadings,
  files: Map<string, StoredFile>,
) {
  // Stores the drawing and returns its key for use as an image path. A name used twice replaces
  // the earlier picture, which is why seal photos are named by order number.
  function photo(name: string, picture: string) {
    const reference = `${bucket}:shrinkmgt/perm/depot/sample/${name}.svg`
    files.set(reference, { type: 'image/svg+xml', bytes: new TextEncoder().encode(picture) })
    return reference
  }
  const note = photo('note', drawPaper('出库单'))
  const assay = photo('assay', drawPaper('化验单'))
  const broken = photo('broken', drawSeal('K?'))

  const trips: Trip[] = []
  for (const plan of plans) {
    // Comparing with the first plan is enough, since a plan joins a trip only when their keys are
    // equal.
    const trip = trips.find(({ plans: [first] }) => tripOf(first!) === tripOf(plan))
    if (trip) trip.plans.push(plan)
    else trips.push({ plans: [plan], sealings: {} })
  }
  /** The depot hands out seals for a trip, puts them on, and lets the tanker go. */
  const issue = (trip: Trip, sealNumber: string, remark = '', dataState = '1') =>
    (trip.issue = { sealNumber, remark, dataState })
  // Replaces the depot's earlier sealing of the trip, if there was one. Plans that already have a
  // termOutTs are passed over, so sealing a trip again doesn't send them off a second time.
  function seal(trip: Trip, sealing: SealingRecord) {
    trip.sealings[1] = sealing
    for (const plan of trip.plans) if (!plan.termOutTs) leaveDepot(plan)
  }

  for (const trip of trips) {
    const { ordId, status, driverName } = trip.plans[0]!
    const isOver = trip.plans.every((plan) => plan.status === '4')
    // The first plan's status speaks for the whole trip here, whereas the seal for the way back
    // waits until all its plans have status 4.
    const isGone = Number(status) > 2
    // Trips still at the depot get no seals, except this driver's: his are handed out but not put
    // on, because the loop stops at the second isGone test.
    if (!isGone && driverName !== '郭启明') continue
    // One seal for each compartment, counted on through all deliveries of the trip. With an order
    // number ending in 000123 and loads of two and one compartments, the seals are K0001231,
    // K0001232 and K0001233.
    const numbers = trip.plans
      .flatMap(({ list }) => list)
      .map((_, index) => `K${ordId.slice(-6)}${index + 1}`)
    const sealNumber = numbers.join(',')
    issue(trip, sealNumber)
    if (!isGone) continue
    const sealImgPath = photo(ordId, drawSeal(numbers[0]!))
    seal(trip, { sealNumber, sealImgPath, vsoovImgPath: note, remark: '铅封完好' })
    // The seal for the way back shows the photo of the first seal again instead of one of its own.
    if (isOver) trip.sealings[9] = { sealNumber: `H${ordId.slice(-6)}`, sealImgPath }
  }

  const ofDriver = (name: string) => plans.filter(({ driverName }) => driverName === name)
  // The casts promise that these drivers have deliveries in the sample data. Without them the
  // values would be undefined, and building the reports would fail.
  const [received] = ofDriver('李长顺') as [Delivery]
  const [shared] = ofDriver('何志远') as [Delivery]
  const [before, after] = ofDriver('田文军') as [Delivery, Delivery]
  const [abnormal] = ofDriver('杨德胜') as [Delivery]
  // The seal number comes from the delivery before, but the sealing is stored on the trip that
  // holds the later one. Its empty sealImgPath fits the second report below, which complains that
  // no photo was taken.
  trips.find(({ plans }) => plans.includes(after))!.sealings[2] = {
    sealNumber: `Z${before.ordId.slice(-6)}`,
    sealImgPath: '',
    isConfirmDriver: 1,
  }
  // In each record the defaults of `reported` are spread first so that the fields after them win:
  // the third report thereby turns dealResultDepot and dealResultTransport from 0 into 1. Its
  // itemIdConfirm and analysisData are JSON text, not objects.
  const reports: SealReport[] = [
    {
      plan: shared,
      status: '1',
      later: false,
      record: { ...reported('23'), imgPath: broken, unusualDes: '2号仓铅封与施封照片不一致' },
    },
    {
      plan: after,
      status: '1',
      later: true,
      record: {
        ...reported('24'),
        imgPath: broken,
        unusualDes: '上一站卸油后未拍施封照片',
        stationIdPrevious: before.stationCode,
        stationNamePrevious: before.stationName,
        stationDescPrevious: '卸油后已重新施封',
      },
    },
    {
      plan: received,
      status: '6',
      later: false,
      record: {
        ...reported('21,23'),
        imgPath: broken,
        unusualDes: '1号仓铅封破损',
        itemIdConfirm: JSON.stringify({ misMatching: '43', noSealing: "'0'" }),
        opinionDes: '铅封在途中更换过',
        opinionDesTransport: '出库时已施封',
        dealResultDepot: 1,
        dealResultTransport: 1,
        dealResultQualitySafety: 1,
        issueInstructionDesc: '化验合格，可以接卸',
        stealOil: '0',
        isNormal: '1',
        analysisData: JSON.stringify([{ assayFileName: '化验单.svg', assayFilePath: assay }]),
      },
    },
  ]

  // Raised before use, so the first report is 61001. Sample reports and those made later by
  // reportFuel draw on the same counter, which keeps their ids apart.
  let lastId = 61000
  // `place` is an index into plan.list and must exist there, since the load is looked up without a
  // check.
  const fuelReport = (
    kind: FuelReport['kind'],
    plan: Delivery,
    place: number,
    status: string,
    fields: Json,
  ): FuelReport => ({ id: String(++lastId), kind, plan, load: plan.list[place]!, status, fields })

  // This is the unloadings' own array. Reports are pushed and spliced in place, because a new
  // array here would leave the unloadings with the old one.
  const { fuelReports } = unloadings
  // Gives the live record of a load, and callers assign to its fields. Both the order and the
  // delivery number must be known.
  const stateOf = (ordId: string, deliveryNo: string) =>
    unloadings.recordOf(plans.find((plan) => plan.ordId === ordId)!).loads[deliveryNo]!

  /** The station measures a load 4.5 kg/m³ too high and blames none of its instruments for it. */
  function reportDensity(plan: Delivery, place: number, status: string, fields: Json = {}) {
    const load = plan.list[place]!
    // Number makes the + an addition even where standardDensity is text.
    const density = unloadings.measure(load, Number(load.standardDensity) + 5.7)
    // The measured density is kept in the load's unloading record; the report itself has no field
    // for it.
    stateOf(plan.ordId, load.deliveryNo).density = density
    // `fields` comes last, so a caller can replace these defaults as well as add to them.
    const report = fuelReport('density', plan, place, status, {
      densityMeteringCode: '密度计——SY-05-1128',
      tempMeteringCode: '温度计——WD-0231',
      isInstrumentBadUse1: '1',
      isInstrumentBadUse2: '1',
      isInstrumentBadUse: '1',
      isInstrumentOverdue1: '0',
      isInstrumentOverdue2: '0',
      isInstrumentOverdue: '0',
      isInstrumentBroken1: '0',
      isInstrumentBroken2: '0',
      isInstrumentBroken: '0',
      errorDetails: '实测标密比出库标密高4.5 kg/m³',
      brokenImgPath: broken,
      overdueImgPath: '',
      ...fields,
    })
    fuelReports.push(report)
  }
  // Unlike reportDensity, this leaves the load's own record alone. For the abnormal delivery the
  // loop below sets it.
  function reportAppearance(plan: Delivery, place: number, status: string, processType: string) {
    const found = {
      unnormalInfo1: 'Y',
      unnormalInfo2: 'N',
      unnormalInfo3: 'N',
      unnormalDesc: '油样底部有水',
      imgPath: broken,
    }
    const fields = { lotbSelossAppearQualaccept: found, processType }
    fuelReports.push(fuelReport('appearance', plan, place, status, fields))
  }

  // Place 1 gets 'N' because an appearance report for that same place follows; the two have to
  // agree.
  for (const [place, { ordId, deliveryNo }] of abnormal.list.entries())
    stateOf(ordId!, deliveryNo).appearance = { qualityState: place === 1 ? 'N' : 'Y' }
  Object.assign(unloadings.recordOf(abnormal), {
    leadState: '0',
    taken: abnormal.list.map(({ deliveryNo }) => deliveryNo),
  })
  // The second argument is an index into the delivery's loads, so the abnormal delivery needs at
  // least three of them and the shared one at least two.
  reportDensity(abnormal, 0, '2')
  reportDensity(abnormal, 2, '4', { lotbPlanMonitorViolationsEntity: { dataType: '1,3' } })
  reportDensity(received, 0, '6', {
    issueInstructionDesc: '化验合格',
    isStationUnload: 'Y',
    assayResult: '1',
    assayFileName: '化验单.svg',
    assayFilePath: assay,
  })
  reportAppearance(abnormal, 1, '2', '1')
  reportAppearance(shared, 1, '4', '2')

  /** What a station itself reports, not what was found on the tanker's way. */
  const fuelReportOf = (kind: FuelReport['kind'], deliveryNo: string) =>
    fuelReports.find(
      (report) =>
        report.kind === kind &&
        report.load.deliveryNo === deliveryNo &&
        report.fields.processType !== '2',
    )

  // Updates the station's report on a load, or creates it at the first call. A load whose sole
  // report has processType '2' gets a second one beside it, as fuelReportOf passes over the first.
  function reportFuel(kind: FuelReport['kind'], body: Json, status: string) {
    const { ordId, deliveryNo, ...found } = body
    let report = fuelReportOf(kind, deliveryNo)
    if (!report) {
      const plan = plans.find((one) => one.ordId === ordId)!
      const place = plan.list.findIndex((load) => load.deliveryNo === deliveryNo)
      // Starts with empty fields, because the lines below fill them for new and existing reports
      // alike.
      report = fuelReport(kind, plan, place, status, {})
      fuelReports.push(report)
    }
    report.status = status
    // processType is repeated at the top level, where fuelReportOf reads it.
    const fields = { processType: found.processType, lotbSelossAppearQualaccept: found }
    // For density, keys absent from this body keep their earlier values; for appearance, the
    // nested findings are replaced as a whole.
    Object.assign(report.fields, kind === 'appearance' ? fields : found)
    // A report taken back stays in the list with status 3, but the load's appearance is cleared,
    // as if nobody had judged it yet.
    const isTakenBack = status === '3'
    if (kind === 'appearance')
      stateOf(ordId, deliveryNo).appearance = isTakenBack ? undefined : { qualityState: 'N' }
  }

  /** A load has one record of its looks: with this one the report is gone. */
  function acceptLooks({ ordId, deliveryNo }: Json) {
    const report = fuelReportOf('appearance', deliveryNo)
    // The check matters: without a report indexOf would give -1, and splice would then remove the
    // last report of some other load.
    if (report) fuelReports.splice(fuelReports.indexOf(report), 1)
    stateOf(ordId, deliveryNo).appearance = { qualityState: 'Y' }
  }

  return { trips, issue, seal, reports, fuelReports, fuelReportOf, reportFuel, acceptLooks }
}

/**
 * Starting values of a seal report: the station's part is done, depot and transport haven't
 * answered. itemIdReport can hold several codes joined by commas, such as '21,23'.
 */
const reported = (itemIdReport: string) => ({
  itemIdReport,
  dealResultOilStation: 1,
  isCanCancelOilStation: 1,
  isCanCancelOilStore: 1,
  isCanCancelOilTansport: 1,
  dealResultDepot: 0,
  dealResultTransport: 0,
})

/**
 * Key that deliveries of one trip share. Ten characters of deliveryDate keep the day and drop the
 * time, so loads that differ just in their hour still travel together.
 */
const tripOf = ({ truckId, deliveryDate, trip }: Delivery) =>
  [truckId, deliveryDate.slice(0, 10), trip].join()

const draw = (shapes: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" font-family="sans-serif" text-anchor="middle">${shapes}</svg>`

/**
 * The two strands run down to y = 90 and the disc starts at y = 62. The disc is drawn after them,
 * so it hides their ends.
 */
const drawSeal = (number: string) =>
  draw(`<rect width="200" height="200" fill="#55606e"/>
    <path d="M70 0v90M130 0v90" stroke="#c5ccd6" stroke-width="6"/>
    <circle cx="100" cy="118" r="56" fill="#9aa5b3" stroke="#c5ccd6" stroke-width="5"/>
    <text x="100" y="126" font-size="20" fill="#222">${number}</text>`)

const drawPaper = (title: string) =>
  draw(`<rect width="200" height="200" fill="#8d7b68"/>
    <rect x="36" y="18" width="128" height="164" fill="#fdfcf7"/>
    <text x="100" y="52" font-size="22" fill="#222">${title}</text>
    <path d="M52 78h96M52 100h96M52 122h96M52 144h60" stroke="#9aa0a8" stroke-width="4"/>`)

/*
 * Answers the calls about sealing tanker trips and about reports of abnormal seals. Each handler
 * finds its trip or report in the chain's shared seals state and changes it in place, so that
 * later calls see the result. A trip has one or more plans, one per order, and its sealings are
 * kept by seal type, with '1' for the depot's. Lists run through a filter, then a row builder,
 * then paging. Depot sealing needs an earlier issue of seal numbers, which an overruling removes
 * again.
 */
import { fail, ok, paged, under, type Call, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import type { Compartment, Delivery } from './data/deliveries'
import type { Trip } from './data/seals'
import { unloadingChecks } from './data/unloadings'

/** Lead seals of the depots' tankers, and the deliveries with which something is wrong. */
export function seals({ deliveries, seals, unloadings, people }: Chain): Handlers {
  // These are the chain's own arrays, taken once when the handlers are made. Change them in place:
  // an array assigned to the chain's seals later would not be seen here.
  const { trips, reports } = seals

  /** A call that names no trip ends here, with a refusal. */
  function tripWhere(matches: (trip: (typeof trips)[number]) => boolean) {
    // The refusal is thrown rather than returned, so callers can take the result apart at once
    // without checking for a missing trip.
    const found = trips.find(matches)
    if (!found) throw fail('B_B26_004001', '配送计划不存在')
    return found
  }
  // The ids come as a comma-separated list and one match is enough: 'A,B' finds the first trip
  // that has a plan with id A or B. The default covers a left-out argument, on which split would
  // throw.
  const tripWith = (ordIds = '') =>
    tripWhere(({ plans }) => plans.some(({ ordId }) => ordIds.split(',').includes(ordId)))
  // Only the first plan of a trip is compared. Both dates are cut to the day, and the trip number
  // is turned into text because plans hold it as text, so 2 matches '2'.
  const tripOf = ({ truckId, deliveryDate, trip }: Json) =>
    tripWhere(
      ({ plans: [plan] }) =>
        plan!.truckId === truckId &&
        dayOf(plan!) === dayOf({ deliveryDate }) &&
        plan!.trip === String(trip),
    )

  const listTrips = (body: Json, wanted: (trip: Trip) => boolean) => {
    // One matching plan brings in the whole trip, so a row can also show loads for stations that
    // the filter did not ask for.
    const found = trips.filter(
      (trip) => trip.plans.some((plan) => meets(plan, body.data)) && wanted(trip),
    )
    return ok(paged(found.map(tripRow), body))
  }

  /** Seals are judged for a whole plan, but listed by delivery. */
  const listSealReports = (wanted: (status: string) => boolean) => (call: Call) =>
    ownStation(
      reports
        .filter(({ record }) => record.dealResultOilStation === 1)
        .filter(({ plan, status }) => wanted(status) && meets(plan, call.body.data))
        .flatMap(({ plan, status, later, record }) =>
          plan.list.map((load) => ({
            ...abnormalRow(load.deliveryNo, plan, load, status),
            [later ? 'lotbSelossStationUnusualEntity' : 'lotbSelossUnloadUnusualEntity']: {
              ...record,
              ordId: plan.ordId,
              stationId: plan.stationCode,
              stationName: plan.stationName,
            },
          })),
        ),
      call,
    )

  // The flag is fixed when the route is set up. It is part of a report's key, so one order can
  // have two reports side by side, one from unloading and one from the station, each with its own
  // status.
  const saveSealReport =
    (later: boolean) =>
    ({ body }: Call) => {
      // The order id and the operation are held back so that they don't end up among the record's
      // fields.
      const { ordId, operateType, ...fields } = body
      let report = reports.find(({ plan, later: own }) => plan.ordId === ordId && own === later)
      if (!report) {
        // The record starts as a copy of the defaults, because the assignment below writes into it
        // and would otherwise change them for later reports.
        report = { plan: deliveries.planOf(ordId)!, status: '1', later, record: { ...untouched } }
        reports.push(report)
      }
      Object.assign(report.record, fields)
      // An operation outside the table leaves the status alone. Operation 9 gives '5', while a
      // plain save without an operation keeps a new report at '1'.
      report.status = afterOperation[operateType] ?? report.status
      return ok()
    }

  // Both listAll routes use this, so either one returns the reports of both kinds. An unknown
  // order is refused by the trip lookup before any report is read.
  const listSealReport = ({ body }: Call) => {
    const { issue, sealings } = tripWith(body.ordId)
    const recordsOf = (later: boolean) =>
      reports
        .filter((report) => report.plan.ordId === body.ordId && report.later === later)
        .map(({ record }) => record)
    return ok({
      lotbSelossSealIssueEntityList: issue ? [issue] : [],
      lotbSelossStationSealingEntityList: sealings[1] ? [sealings[1]] : [],
      lotbSelossUnloadUnusualEntityList: recordsOf(false),
      lotbSelossStationUnusualEntityList: recordsOf(true),
    })
  }

  /** Only seals that were handed out for the trip can be put on. */
  function sealTrip(trip: Trip, body: Json) {
    const { issue, plans } = trip
    if (plans[0]!.status === '1') return fail('B_B26_004003', '罐车尚未到库，不能施封')
    // Numbers count as handed out only while the issue has state '1'. In any other state the list
    // is empty and every number is refused.
    const issued = issue?.dataState === '1' ? issue.sealNumber!.split(',') : []
    // With 'A,B' issued and 'A,C' sent, C is left over and the call is refused as a whole; A is
    // not put on either.
    const others = body.sealNumber.split(',').filter((number: string) => !issued.includes(number))
    if (others.length) return fail('B_B26_004002', `铅封${others.join(',')}未发放，不能施封`)
    // The trip changes only after all checks have passed, so a refused call leaves it as it was.
    seals.seal(trip, body)
    return ok()
  }

  return under('/shrinkmgtapi/bc-shrinkage/selossApp', {
    'POST /lotbplandtlsta/listBySealingNew': ({ body }) =>
      listTrips(
        body,
        ({ plans: [plan], sealings }) =>
          plan!.status !== '1' && Boolean(sealings[1]) === (body.data.isSealing === '1'),
      ),
    'POST /lotbplandtlsta/listBySealIssue': ({ body }) =>
      listTrips(body, ({ issue }) => (issue?.dataState === '1') === (body.data.isIssued === '1')),

    'POST /lotbselosssealissue/getSealIssueInfo': ({ body }) => {
      // Without a state in the call, the issue is returned whatever its state. With one, an issue
      // in another state is answered with null.
      const { issue } = tripOf(body)
      return ok(body.dataState && issue?.dataState !== body.dataState ? null : issue)
    },
    'POST /lotbselosssealissue/save': ({ body }) => {
      const { planOrdIds, sealNumber, remark, dataState } = body
      // The state is passed on as text, since the checks in this file compare it strictly with '1'
      // and a number would not match.
      seals.issue(tripWith(planOrdIds), sealNumber, remark, String(dataState))
      return ok()
    },

    'POST /lotbselossstationsealing/getSealingInfoByPlanOrdIds': ({ body }) => {
      const trip = tripWith(body.planOrdIds)
      const sealing = trip.sealings[1]
      if (!sealing) return ok(null)
      const dlyOrdId = trip.plans.flatMap(({ list }) => list.map(({ deliveryNo }) => deliveryNo))
      // The stored sealing is copied before the delivery numbers of all the trip's plans are
      // added, so the addition stays out of the shared state.
      const record = { ...sealing, dlyOrdId: dlyOrdId.join(',') }
      return ok({ lotbSelossStationSealingEntity: record })
    },
    'POST /lotbselossstationsealing/save': ({ body }) => {
      const trip = tripWith(body.planOrdIds ?? body.ordId)
      // Type '1' is the depot's sealing and has to pass the checks on status and issued numbers.
      // The other types skip them and are merged below.
      if (body.sealType === '1') return sealTrip(trip, body)
      const plan = deliveries.planOf(body.ordId)!
      // Drivers who can't sign in agree by themselves.
      const isConfirmDriver = plan.driverPhone === people.driver.phone ? 0 : 1
      // The body is spread last, so an answer that the call gives itself wins over these defaults.
      const answered = { isConfirmDriver, isCancelDriver: 0, ...body }
      // Fields of an earlier save that this call doesn't mention are kept.
      trip.sealings[body.sealType] = { ...trip.sealings[body.sealType], ...answered }
      // For the driver whose phone matches, the default is 0, so the truck leaves only once a
      // later call brings the confirmation. For other drivers this first save is enough.
      if (answered.isConfirmDriver) unloadings.leave(plan)
      return ok()
    },
    'POST /lotbselossstationsealing/listAll': ({ body }) =>
      ok([tripWith(body.ordId).sealings[body.sealType]].filter(Boolean)),
    'POST /lotbselossstationsealing/overrule': ({ body }) => {
      // Without an issue, sealTrip refuses every number and the trip is listed as not issued,
      // until seals are issued anew.
      tripWith(body.planOrdIds).issue = undefined
      return ok()
    },

    'POST /lotbselossstationsealing/queryDepotLeadSealList': ({ body }) => {
      // Trips without a depot sealing drop out here, because the optional chain then gives
      // undefined.
      const found = trips.filter(
        ({ plans, sealings }) =>
          plans.some((plan) => meets(plan, body.data)) &&
          sealings[1]?.sealNumber!.includes(body.data.sealNumber),
      )
      return ok(
        paged(
          found.map((trip) => sealRow(trip, '1')),
          body,
        ),
      )
    },
    'POST /lotbselossstationsealing/queryDepotLeadSealDetail': ({ body }) => {
      const trip = tripWith(body.splitId)
      // The depot's own is known.
      const later = Object.keys(trip.sealings).filter((type) => type !== '1')
      if (!later.length) return ok(null)
      // The details stand beside the usual answer fields instead of being passed to ok as data.
      return { ...ok(), depotLeadSealDetail: later.map((type) => sealRow(trip, type)) }
    },

    'POST /lotbplandtlsta/getIsStationWarehouse': ({ body }) => {
      const { plans } = tripWith(body.ordId)
      // For the second of three plans the place is 1: neither first nor last, with the plan at 0
      // as the previous station. For the first plan the index is -1, so both previous fields are
      // undefined.
      const place = plans.findIndex(({ ordId }) => ordId === body.ordId)
      const yes = (is: boolean) => (is ? 'Y' : 'N')
      return ok({
        isStationWarehouse: yes(plans.length > 1),
        isFirstStation: yes(place === 0),
        isLastStation: yes(place === plans.length - 1),
        previousStationId: plans[place - 1]?.stationCode,
        previousStationName: plans[place - 1]?.stationName,
      })
    },

    'POST /lotbselossunloadcheck/itemList': ({ body }) =>
      ok(paged([...unloadingChecks, ...checkItems], body)),

    'POST /lotbplandtlsta/listBySealingUnusualHandle': (call) =>
      listSealReports((status) => isDone(status) === (call.body.data.isHandle === '1'))(call),
    'POST /lotbplandtlsta/listBySealingUnusualAnalysis': (call) =>
      listSealReports((status) => status === (call.body.data.isAnalysis === '1' ? '5' : '4'))(call),
    'POST /lotbselossunloadunusual/listAll': listSealReport,
    'POST /lotbselossunloadunusual/save': saveSealReport(false),
    'POST /lotbselossstationunusual/listAll': listSealReport,
    'POST /lotbselossstationunusual/save': saveSealReport(true),
    'POST /lotbselossstationunusual/update': saveSealReport(true),
  })
}

/** What becomes of a seal report: instructed, withdrawn, decided, assayed, assay taken back. */
const afterOperation: Record<number, string> = {
  6: '4',
  11: '1',
  7: '6',
  8: '6',
  9: '5',
  10: '4',
}

/**
 * Serves as a template for new records; copy it, never hand it out itself.
 */
const untouched = { isCanCancelOilStation: 1, isCanCancelOilStore: 1, isCanCancelOilTansport: 1 }

/**
 * Statuses 1 and 2 share one wording. A status that is not listed here gives a row without
 * statusInfo.
 */
const statusNames: Record<string, string> = {
  1: '待处理',
  2: '待处理',
  4: '待化验',
  5: '已化验',
  6: '已处理',
}

/** What can be wrong with seals. */
const checkItems = ['铅封破损', '未施封', '铅封照片不一致', '站间搭仓施封未拍照'].map(
  (itemName, index) => ({ id: 21 + index, itemId: 21 + index, itemName, itemType: 8 }),
)

/**
 * A report whose assay is finished, '5', still counts as open; only '6' closes it.
 */
export const isDone = (status: string) => status === '6'

/** Stations see their own deliveries, everybody else all of them. */
export const ownStation = (rows: Json[], { org, body }: Call) =>
  ok(paged(org.type === '80' ? rows.filter((row) => row.stationCode === org.code) : rows, body))

/**
 * Takes the first ten characters, which is the day if the text starts with YYYY-MM-DD. A missing
 * date throws.
 */
const dayOf = ({ deliveryDate }: { deliveryDate: string }) => deliveryDate.slice(0, 10)

/**
 * The day is required and must come without a time, since only the plan's side is cut. The other
 * conditions count only when filled in, and a part of the truck id is enough.
 */
export function meets(plan: Delivery, filter: Json) {
  const { deliveryDate, stationCode, storageCode, oilCode, truckId } = filter
  return (
    dayOf(plan) === deliveryDate &&
    (!stationCode || plan.stationCode === stationCode) &&
    (!storageCode || plan.termId === storageCode) &&
    (!oilCode || plan.list.some((load) => load.oilCode === oilCode)) &&
    (!truckId || plan.truckId.includes(truckId))
  )
}

/**
 * The head of the row comes from the first plan, so a trip needs at least one. Each load becomes
 * an entry of its own with a single compartment. The planned volume stands in only when the actual
 * one is null or undefined, so an actual 0 stays 0.
 */
function tripRow({ plans }: Trip) {
  const { truckId, driverName, driverPhone, trip } = plans[0]!
  return {
    deliveryDateStr: dayOf(plans[0]!),
    truckId,
    driverName,
    phonenum: driverPhone,
    trip,
    ord: plans.flatMap(({ list, ...plan }) =>
      list.map(({ deliveryNo, compartmentId, oilName, valueActu, valuePlan, tankId }) => ({
        ordId: plan.ordId,
        deliveryNo,
        deliveryTypeName: '内调',
        statNameAbb: plan.stationName,
        termOutTs: plan.termOutTs,
        planExecuteDate: plan.planExecuteDate,
        dispatchTime: plan.planArrivalDate,
        compartment: [
          {
            compartmentId,
            gasName: oilName,
            valueActu: valueActu ?? valuePlan,
            tankId,
            tankName: tankId,
            cranePosName: String(Number(compartmentId) + 2),
          },
        ],
      })),
    ),
  }
}

/** Stations seal what they have received; the depot all that it has filled. */
function sealRow({ plans, sealings }: Trip, sealType: string) {
  // Type '2' leaves out the last plan: of three stops the first two are shown, and a trip with one
  // stop gives an empty list.
  const sealed = sealType === '2' ? plans.slice(0, -1) : plans
  return {
    ...sealings[sealType],
    sealType,
    truckId: plans[0]!.truckId,
    deliveryInfoDomain: sealed.flatMap(({ list, ...plan }) =>
      list.map(({ deliveryNo, compartmentId, oilName, valuePlan }) => ({
        deliveryDate: dayOf(plan as Delivery),
        driverName: plan.driverName,
        stationName: plan.stationName,
        termOutTs: plan.termOutTs,
        statExpTs: plan.statExpTs,
        splitId: plan.ordId,
        deliveryNo,
        compartmentId,
        oilName,
        valuePlan,
      })),
    ),
  }
}

/**
 * The caller chooses the id; the seal lists use the delivery number. Keep stationCode in the row,
 * as ownStation filters on it.
 */
export const abnormalRow = (id: string, plan: Delivery, load: Compartment, status: string) => ({
  id,
  ordId: plan.ordId,
  distribPlanCode: plan.ordId,
  distribDtlCode: load.deliveryNo,
  deliveryNo: load.deliveryNo,
  deliveryDate: dayOf(plan),
  status,
  statusInfo: statusNames[status],
  storageName: plan.storageName,
  stationName: plan.stationName,
  stationCode: plan.stationCode,
  truckId: plan.truckId,
  compartmentId: load.compartmentId,
  tankId: load.tankId,
  oilName: load.oilName,
  gasAbb: load.oilName,
  valueActu: load.valueActu,
  termOutTs: plan.termOutTs,
  statEntTs: plan.statEntTs,
})

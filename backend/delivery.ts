/*
 * Answers stations and drivers about delivery plans, from listing them to confirming a tanker's
 * arrival and rating the trip, and draws the tanker's progress as a web page. The plans come from
 * the chain's shared data, so an arrival confirmed here shows in later lists and on the map.
 * Ratings are kept apart, in a map that lives as long as the handlers. The lists work on filtered
 * copies of the plan array and leave its order alone.
 */
import { daysAgo, fail, ok, paged, Reply, under, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { confirmArrival, oils, type Delivery } from './data/deliveries'

/** Delivery plans of stations and drivers, a tanker's arrival, and what both sides say of it. */
export function delivery({ organisations, deliveries, seals }: Chain): Handlers {
  const { tanks, depots, planOf } = deliveries
  // Dates are compared as text, which follows time as long as they are written year first.
  const newestFirst = (a: Delivery, b: Delivery) => (a.deliveryDate < b.deliveryDate ? 1 : -1)
  const dayOf = ({ deliveryDate }: Delivery) => deliveryDate.slice(0, 10)
  const driven = (phone: string, day: string) =>
    deliveries.plans.filter((plan) => plan.driverPhone === phone && dayOf(plan) === day)

  // The key joins side and order, so station and driver can each rate the same order. Plans whose
  // `statExpTs` is more than two days old start out rated by the station. A missing time becomes
  // '9', which sorts after a year such as 2024 and so keeps the plan unrated.
  const evaluations = new Map<string, Json>(
    deliveries.plans
      .filter(({ statExpTs = '9' }) => statExpTs < daysAgo(2))
      .map(({ ordId }) => [`station ${ordId}`, praise]),
  )
  // The side is fixed when the routes are set up, so one function serves both. An order without a
  // rating is still answered with `ok`, just without data.
  const find = (side: string) => (call: { body: Json }) =>
    ok(evaluations.get(`${side} ${call.body.ordId}`))
  const add =
    (side: string) =>
    ({ body }: { body: Json }) => {
      const key = `${side} ${body.ordId}`
      // The first rating stands; a second one for the same side and order is refused instead of
      // replacing it.
      if (evaluations.has(key)) return fail('B_B26_003004', '该运单已评价')
      evaluations.set(key, body)
      return ok()
    }

  return {
    ...under('/shrinkmgtapi/bc-shrinkage/app/optimizationWay/lotbpsplanstat', {
      'POST /list': ({ body }) => {
        const { stationCode, status, startDate, endDate } = body.data
        // `status` holds several codes joined by commas and is split so that whole codes are
        // compared. Both ends of the date range count. `filter` returns a new array, which is why
        // sorting it below doesn't disturb the shared plans.
        const rows = deliveries.plans.filter(
          (plan) =>
            plan.stationCode === stationCode &&
            status.split(',').includes(plan.status) &&
            dayOf(plan) >= startDate &&
            dayOf(plan) <= endDate,
        )
        return ok(paged(rows.sort(newestFirst), body))
      },
      'POST /driverList': ({ body }) => {
        const { phoneNum, status, deliveryDate, truckId, oilCode, stationCode } = body.data
        // Part of a truck's number is enough. An oil code keeps a plan if at least one compartment
        // carries that oil, and the plan then comes with all its compartments.
        const rows = driven(phoneNum, deliveryDate).filter(
          (plan) =>
            status.split(',').includes(plan.status) &&
            plan.truckId.includes(truckId) &&
            (!oilCode || plan.list.some((compartment) => compartment.oilCode === oilCode)) &&
            (!stationCode || plan.stationCode === stationCode),
        )
        // The customer's pickup is no delivery plan and can't be filtered like one, so it appears
        // only in today's list with no truck, oil or station chosen.
        const own = !truckId && !oilCode && !stationCode && deliveryDate === daysAgo(0).slice(0, 10)
        return {
          ...ok(paged(rows.map(withStages), body)),
          planConsumerSelfList: own ? [pickup()] : [],
        }
      },
      'POST /getDriverTodayPlanList': ({ body }) => {
        const today = driven(body.phoneNum, body.deliveryDate)
        // Litres times kilograms per cubic metre gives grams, so dividing by a million gives
        // tonnes: 10000 litres at 745 are 7450000 grams, or 7.45 tonnes. `Number` turns the
        // rounded text back into a number.
        const grams = today
          .flatMap(({ list }) => list)
          .reduce((sum, load) => sum + Number(load.valuePlan) * Number(load.standardDensity), 0)
        return ok({ trip: today.length, valuePlanT: Number((grams / 1e6).toFixed(2)) })
      },
    }),
    ...under('/shrinkmgtapi/bc-shrinkage/selossApp/stationConfirm', {
      'POST /tips': ({ body }) => {
        const { termId, truckId, stationName, list } = planOf(body.ordId)!
        // Loads from the first depot in the list get no tip.
        if (termId === depots[0]!.code) return ok(null)
        const known = { isTips: 'Y', truckId, stationName, lossRate: '0.01%' }
        const result = list.map(({ oilCode, oilName, deliveryNo }) => {
          return { ...known, oilCode, oilName, deliveryNo }
        })
        return { ...ok(), result }
      },
      'POST /confirm': ({ body }) => {
        const plan = planOf(body.ordId)!
        if (plan.isArrive === '1') return fail('B_B26_003001', '该配送计划已确认到站')
        if (!plan.termOutTs) return fail('B_B26_003002', '罐车尚未出库')
        // A trip's plans stand in driving order, and a tanker can't arrive at a stop before the
        // previous plan has status '4'. With stops A and B, B is refused while A is unfinished.
        // The first stop has index 0, so `before` is undefined and nothing holds it up. The lookup
        // compares objects, so `plan` must be the very one the trip holds.
        const { plans } = seals.trips.find((trip) => trip.plans.includes(plan))!
        const before = plans[plans.indexOf(plan) - 1]
        if (before && before.status !== '4')
          return fail('B_B26_003003', `罐车尚未离开${before.stationName}`)
        confirmArrival(plan)
        return ok()
      },
    }),
    ...under('/shrinkmgtapi/bc-shrinkage/app/basicdata/lotbplanevalute', {
      'POST /list': find('station'),
      'POST /add': add('station'),
      'POST /listDriver': find('driver'),
      'POST /addDriver': add('driver'),
    }),
    'POST /shrinkmgtapi/bc-shrinkage/dataManage/baseCommon/queryTankList': ({ body }) =>
      ok(tanks.get(body.stationCode) ?? []),
    ...under('/shrinkmgtapi/bc-shrinkage/base', {
      'POST /common/queryOilTypeTreeByOrgNo': () =>
        ok(
          [...new Set(oils.map(({ group }) => group))].map((label) => ({
            label,
            value: label,
            children: oils
              .filter(({ group }) => group === label)
              .map(({ code, name }) => ({ label: name, value: code })),
          })),
        ),
      'POST /common/queryStationPage': ({ body }) => {
        // `orgNo` steps in only when `subOrgNo` is absent; a `null` would not be replaced.
        const { orgNo, subOrgNo = orgNo, stationName } = body.data
        const rows = organisations
          .filter(
            ({ type, code, name }) =>
              type === '80' && code.startsWith(subOrgNo) && name.includes(stationName),
          )
          .map(({ code, name, shortName }) => ({ stationCode: code, stationName: name, shortName }))
        return ok(paged(rows, body))
      },
      'POST /storage/page': ({ body }) => {
        const rows = depots
          .filter(({ name }) => name.includes(body.data.storageName))
          .map(({ code, name }) => ({ storageCode: code, busStorageName: name }))
        return ok(paged(rows, body))
      },
    }),
  }
}

/** The web page that shows a tanker on its way, as a drawing in place of a map. */
export const deliveryMap = ({ deliveries }: Chain): Handlers => ({
  'GET /rovavEri/logistics-seloss-map/Iframe': ({ query }) => {
    // The order's id arrives under the name `orgId`.
    const plan = deliveries.planOf(query.orgId ?? '')
    const html = { 'content-type': 'text/html;charset=utf-8' }
    if (!plan) return new Reply(404, '<meta charset="utf-8">配送计划不存在', html)
    const { truckId, driverName, termName, stationName, distance } = plan
    // One figure from 0 to 100 drives the blue line, the tanker's place on the road and the
    // kilometres, so the three agree.
    const gone = wayGone(plan)
    // Until the tanker arrives, the planned time stands in, marked as expected. Other steps
    // without a time show a dash.
    const marks = [
      ['到库', plan.termEntTs],
      ['出库', plan.termOutTs],
      ['到站', plan.statEntTs ?? `预计 ${plan.planExecuteDate}`],
      ['收油', plan.statExpTs],
    ].map(([label, time]) => `<li>${label}<span>${time ?? '—'}</span></li>`)
    // The grey road, the blue part and the tanker's path all use this curve. Its ends, 40,250 and
    // 300,40, are also where the two circles are drawn, so move them together. `pathLength="100"`
    // in the page lets the dash length be given in hundredths.
    const road = 'M40 250C40 150 150 210 165 130S300 120 300 40'
    const page = `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${truckId}</title>
<style>body{margin:0;font:15px system-ui;color:#333;background:#eef3ea}svg{display:block;width:100%}
text{font-size:12px}ul{margin:0;padding:12px 20px;background:#fff;list-style:none}
li{display:flex;justify-content:space-between;padding:8px 0;border-bottom:1px solid #eee}</style>
<svg viewBox="0 0 340 290"><g fill="none" stroke="#fff" stroke-width="8">
<path d="M0 90l340 60M90 0l40 290M250 0L220 290M0 210l340-40"/></g>
<path d="M0 20c90 40 60 120 150 150s80 80 190 90" fill="none" stroke="#bfdcf0" stroke-width="16"/>
<path d="${road}" fill="none" stroke="#b9c3d6" stroke-width="7"/>
<path d="${road}" fill="none" stroke="#457ae6" stroke-width="7" pathLength="100" stroke-dasharray="${gone} 100"/>
<g fill="#457ae6"><circle cx="40" cy="250" r="7"/><circle cx="300" cy="40" r="7"/></g>
<text x="54" y="262">${termName}</text><text x="310" y="24" text-anchor="end">${stationName}</text>
<g style="offset-path:path('${road}');offset-distance:${gone}%;offset-rotate:0deg">
<rect x="-17" y="-12" width="34" height="20" rx="5" fill="#f5811f"/><circle cx="-9" cy="9" r="4"/><circle cx="9" cy="9" r="4"/></g></svg>
<ul><li><b>${truckId} ${driverName}</b><span>${Math.round((Number(distance) * gone) / 100)} / ${distance} km</span></li>${marks.join('')}</ul></html>`
    return new Reply(200, page, html)
  },
})

/** Hundredths of the way to the station. */
function wayGone({ termOutTs, statEntTs, planExecuteDate }: Delivery) {
  // Before leaving the depot it is 0, and after arrival 100, whatever the plan said.
  if (!termOutTs || statEntTs) return termOutTs ? 100 : 0
  const [left, due] = [Date.parse(termOutTs), Date.parse(planExecuteDate)]
  // The share of planned time that has passed: left at 8:00 and due at 10:00, a tanker is at 50 at
  // 9:00. At 12:00 the sum gives 200, but it is held at 95 so that a late tanker doesn't seem to
  // have arrived.
  return Math.min(95, Math.round(((Date.now() - left) / (due - left)) * 100))
}

/** Drivers learn of each compartment how far it has come. */
const withStages = (plan: Delivery) => {
  const { status, termEntTs, termOutTs, statExpTs } = plan
  // The stage is known for the plan as a whole, so each compartment gets the same status and
  // times. They go onto copies; the stored compartments stay as they are.
  const list = plan.list.map((load) => ({ ...load, status, termEntTs, termOutTs, statExpTs }))
  return { ...plan, list }
}

/**
 * All ratings present from the start share this one object, so changing a field in place would
 * change them all.
 */
const praise = {
  satisfy: 5,
  service: 5,
  inTime: 4,
  truckSafe: 5,
  safeStandard: 4,
  oilQuality: 0,
  remark: '按时到站，操作规范',
}

/** What a customer fetches from the depot with this driver. */
const pickup = () => ({
  deptNameTo: '四川锦程物流有限公司',
  truckId: '川A72086',
  driverName: '李长顺',
  gasName: '0号柴油',
  quantity: 12.6,
  planArrivalDate: daysAgo(0, '06:10:00'),
  deliveryDate: daysAgo(0, '06:10:00'),
  fysj: daysAgo(0, '06:45:00'),
})

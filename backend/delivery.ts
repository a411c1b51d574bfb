import { daysAgo, fail, ok, paged, under, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { minutesAgo, oils, type Delivery } from './data/deliveries'

/** Delivery plans of stations and drivers, a tanker's arrival, and what both sides say of it. */
export function delivery({ organisations, deliveries }: Chain): Handlers {
  const { plans, tanks, depots, planOf } = deliveries
  const newestFirst = (a: Delivery, b: Delivery) => (a.deliveryDate < b.deliveryDate ? 1 : -1)
  const dayOf = ({ deliveryDate }: Delivery) => deliveryDate.slice(0, 10)
  const driven = (phone: string, day: string) =>
    plans.filter((plan) => plan.driverPhone === phone && dayOf(plan) === day)

  const evaluations = new Map<string, Json>(
    plans
      .filter(({ status }, index) => status === '4' && index % 3 === 0)
      .map(({ ordId }) => [`station ${ordId}`, praise]),
  )
  const find = (side: string) => (call: { body: Json }) =>
    ok(evaluations.get(`${side} ${call.body.ordId}`))
  const add =
    (side: string) =>
    ({ body }: { body: Json }) => {
      const key = `${side} ${body.ordId}`
      if (evaluations.has(key)) return fail('B_B26_003004', '该运单已评价')
      evaluations.set(key, body)
      return ok()
    }

  return {
    ...under('/shrinkmgtapi/bc-shrinkage/app/optimizationWay/lotbpsplanstat', {
      'POST /list': ({ body }) => {
        const { stationCode, status, startDate, endDate } = body.data
        const rows = plans.filter(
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
        const rows = driven(phoneNum, deliveryDate).filter(
          (plan) =>
            status.split(',').includes(plan.status) &&
            plan.truckId.includes(truckId) &&
            (!oilCode || plan.list.some((compartment) => compartment.oilCode === oilCode)) &&
            (!stationCode || plan.stationCode === stationCode),
        )
        const own = !truckId && !oilCode && !stationCode && deliveryDate === daysAgo(0).slice(0, 10)
        return {
          ...ok(paged(rows.map(withStages), body)),
          planConsumerSelfList: own ? [pickup()] : [],
        }
      },
      'POST /getDriverTodayPlanList': ({ body }) => {
        const today = driven(body.phoneNum, body.deliveryDate)
        const grams = today
          .flatMap(({ list }) => list)
          .reduce((sum, load) => sum + Number(load.valuePlan) * Number(load.standardDensity), 0)
        return ok({ trip: today.length, valuePlanT: Number((grams / 1e6).toFixed(2)) })
      },
    }),
    ...under('/shrinkmgtapi/bc-shrinkage/selossApp/stationConfirm', {
      'POST /tips': ({ body }) => {
        const { termId, truckId, stationName, list } = planOf(body.ordId)!
        const isTips = termId === depots[0]!.code ? 'N' : 'Y'
        const lossRate = '0.01%'
        const result = list.map(({ oilCode, oilName, deliveryNo }) => {
          return { isTips, oilCode, truckId, deliveryNo, stationName, oilName, lossRate }
        })
        return { ...ok(), result }
      },
      'POST /confirm': ({ body }) => {
        const plan = planOf(body.ordId)!
        if (plan.isArrive === '1') return fail('B_B26_003001', '该配送计划已确认到站')
        plan.isArrive = '1'
        plan.statEntTs ??= minutesAgo(0)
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

/** Drivers learn of each compartment how far it has come. */
const withStages = (plan: Delivery) => {
  const { status, termEntTs, termOutTs, statExpTs } = plan
  const list = plan.list.map((load) => ({ ...load, status, termEntTs, termOutTs, statExpTs }))
  return { ...plan, list }
}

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

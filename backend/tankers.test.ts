/*
 * Plays whole unloading stories against the sample backend: several people sign in, send the app's
 * own requests and see one another's results. Requests go through a shared visitor, while plans,
 * tanks and trips are read straight from the backend's chain, so a test sees both the answers and
 * the state behind them. Each story picks a plan by its status and moves it on step by step, so
 * the order of the awaited calls is part of what is tested.
 */
import { expect, test } from 'vitest'
import type { PersonKey } from './data/chain'
import type { Delivery } from './data/deliveries'
import { visitor } from './visitor'

const api = '/shrinkmgtapi/bc-shrinkage'

/** The sample's people, each signed in. */
function crew() {
  // All three people speak through this one visitor, so each request puts its own token in place
  // before it asks.
  const { backend, ask, use } = visitor()
  const as = (who: PersonKey) => {
    const token = backend.signIn(who)
    return async (path: string, body: object) => {
      use(token)
      return (await ask(`POST ${api}${path}`, body)).body
    }
  }
  return { backend, keeper: as('keeper'), station: as('manager'), expert: as('supervisor') }
}

test('a tanker leaves the depot with the seals that were handed out, and fills the tank of its station', async () => {
  const { backend, keeper, station } = crew()
  const { plans, tankOf } = backend.chain.deliveries
  const plan = plans.find(
    ({ status, stationCode }) => status === '2' && stationCode.endsWith('001'),
  )!
  // The cast to a tuple tells the compiler that the first load exists; nothing checks it at run
  // time.
  const [load] = plan.list as [(typeof plan.list)[0]]
  const { ordId } = plan
  const { deliveryNo } = load
  const trip = { planOrdIds: ordId, sealNumber: 'S1,S2' }
  const seal = () => keeper('/selossApp/lotbselossstationsealing/save', { ...trip, sealType: '1' })

  // Sealing before the seals are handed out is refused, and the answer names both numbers.
  expect((await seal()).msg).toBe('铅封S1,S2未发放，不能施封')
  await keeper('/selossApp/lotbselosssealissue/save', { ...trip, dataState: 1 })
  // Handing out the seals doesn't let the tanker go; only the sealing that follows takes the plan
  // from status 2 to 3.
  expect(plan.termOutTs).toBeUndefined()
  await seal()
  expect(plan).toMatchObject({ status: '3', valueActu: load.valueActu })

  await station('/selossApp/stationConfirm/confirm', { ordId })
  // There is just enough room, and it is still said to be enough once the fuel is in.
  tankOf(load).invVolume = '18000.00'
  // Ticking the load marks it as taken over by the station.
  await station('/selossApp/lotbplandtlsta/saveDeliveryOrderCheck', {
    ordId,
    appDeliveryOrderCheckReponseDto: { lotbPlanDtlStaVoList: [{ deliveryNo, checked: true }] },
  })
  // The codes are one text separated by commas; with a single load it is just its number.
  const tanks = { ordId, distribDtlCodes: deliveryNo }
  await station('/selossApp/lotbselossgrtankoil/save', tanks)
  // The fuel comes to rest, and the driver unloads it.
  for (let minute = 0; minute < 3; minute++)
    await station('/selossApp/lotbselossgrtankoil/getGrtankOil', tanks)
  // The tank must have gained what the load reports as received. One digit of precision allows a
  // difference below 0.05 litres.
  expect(Number(tankOf(load).invVolume)).toBeCloseTo(18000 + Number(load.valueRece), 1)
  // The room is asked for again after the unloading: the load now counts in the tank's stock and
  // must not be counted as still coming too.
  const room = (await station('/selossApp/lotbplandtlsta/tankAvailableVolumeCheck', { ordId })).data
  expect(room.stationTankInfo).toMatchObject([{ isNormalUnload: '1' }])

  await station('/selossApp/hgyseal/saveBackhaulSeal', { deliveryNos: deliveryNo, sealNo: 'H1' })
  // The received volume is text, so a pattern checks its first digits. Status 4 shows that the
  // backhaul seal has sent the tanker off.
  expect(plan).toMatchObject({ status: '4', list: [{ valueRece: expect.stringMatching(/^89/) }] })
})

test('a tanker for two stations comes to the second one once the first has sealed it', async () => {
  const { backend, station } = crew()
  const { trips } = backend.chain.seals
  // A trip with one plan has no plans[1] and is passed over; in the others each plan must still be
  // on its way.
  const [first, second] = trips.find(
    ({ plans }) => plans[1] && plans.every(({ status }) => status === '3'),
  )!.plans as [Delivery, Delivery]
  const arrive = () => station('/selossApp/stationConfirm/confirm', { ordId: second.ordId })
  expect((await arrive()).msg).toBe(`罐车尚未离开${first.stationName}`)

  // The seals put on under type 2 are the ones that the next station of the trip is shown.
  const seals = { ordId: first.ordId, sealType: 2 }
  const sealing = '/selossApp/lotbselossstationsealing'
  await station(`${sealing}/save`, { ...seals, sealNumber: 'Z1' })
  // Its driver can't sign in, and agrees by himself.
  expect((await station(`${sealing}/listAll`, seals)).data).toMatchObject([{ isConfirmDriver: 1 }])
  expect((await arrive()).code).toBe('0')
  const check = { ordId: second.ordId }
  // Asked with the second plan's number, the answer must hold the first station's new seal and not
  // the depot's.
  const { data } = await station('/selossApp/lotbselossleadcheck/getLeadImgAndNumber', check)
  expect(data.leadNo).toBe('Z1')
})

test('the experts judge the density that the station has measured, and the station goes by it', async () => {
  const { backend, station, expert } = crew()
  // The plan must not have arrived yet, because the test confirms the arrival itself.
  const plan = backend.chain.deliveries.plans.find(
    ({ isArrive, status }) => isArrive !== '1' && status === '3',
  )!
  const { ordId, deliveryDate, list } = plan
  const load = { ordId, deliveryNo: list[0]!.deliveryNo }
  const found = { apparentTempera: '25.5', apparentStandard: '755.0', testVolum: '759.4' }
  const density = '/selossApp/lotbselossdensityunnormal'
  await station('/selossApp/stationConfirm/confirm', { ordId })
  // State 2 marks the density as abnormal. Without it, getStandardDensity would answer with the
  // bare measurement and leave out what the experts decided.
  await station('/selossApp/lotbselossstandardtest/save', { ...load, ...found, testVolumState: 2 })
  const report = (await station(`${density}/handle`, load)).data
  expect(report.lotbSelossStandardTestEntity).toMatchObject(found)
  // The load is spread last, so its order and delivery numbers win over those in the report.
  await station(`${density}/submit`, { ...report, ...load })

  const data = { deliveryDate: deliveryDate.slice(0, 10) }
  // The list is asked for by day, hence the ten characters of the date, and with a large page so
  // that the row isn't left for a second one.
  const { rows } = (await expert(`${density}/getNotHandle`, { data, size: 100 })).data
  const row = rows.find(({ deliveryNo }: typeof load) => deliveryNo === load.deliveryNo)
  expect(row.lotbSelossStandardTestEntity).toMatchObject(found)
  await expert(`${density}/unload`, [{ id: row.id }])
  const { data: decided } = await station(
    '/selossApp/lotbselossstandardtest/getStandardDensity',
    load,
  )
  // The answer joins the station's own measurement with the experts' leave to unload.
  expect(decided).toMatchObject({ ...found, isStationUnload: 'Y' })
})

test('a load that the experts forbid stays in the tanker, and holds up no other one', async () => {
  const { backend, station, expert } = crew()
  const { plans } = backend.chain.deliveries
  // Two loads are needed, one to forbid and one to unload beside it.
  const plan = plans.find(
    ({ isArrive, status, list, driverName }) =>
      isArrive !== '1' && status === '3' && list.length > 1 && driverName !== '李长顺',
  )!
  const { ordId, list } = plan
  const [bad, good] = list.map(({ deliveryNo }) => ({ ordId, deliveryNo })) as [object, object]
  const looks = '/selossApp/lotbselossappearqualaccept'
  await station('/selossApp/stationConfirm/confirm', { ordId })
  await station('/selossApp/lotbplandtlsta/saveDeliveryOrderCheck', {
    ordId,
    appDeliveryOrderCheckReponseDto: {
      lotbPlanDtlStaVoList: [bad, good].map((load) => ({ ...load, checked: true })),
    },
  })
  await station(`${looks}/submit`, { ...bad, processType: '1' })
  // The experts decide by the report's id, which the station gets from this answer.
  const report = (await station(`${looks}/handle`, bad)).data
  await expert(`${looks}/doNotunload`, [{ id: report.id }])

  // Just the second load is put to rest, though both were ticked as taken over.
  const tanks = { ordId, distribDtlCodes: list[1]!.deliveryNo }
  await station('/selossApp/lotbselossgrtankoil/save', tanks)
  for (let minute = 0; minute < 3; minute++)
    await station('/selossApp/lotbselossgrtankoil/getGrtankOil', tanks)
  // A load without a received volume gives false here, since neither NaN nor 0 is above 0. The
  // slice leaves out further loads of the plan.
  expect(list.map(({ valueRece }) => Number(valueRece) > 0).slice(0, 2)).toEqual([false, true])
  // Both loads were taken over, yet a receipt comes only for the one that may be unloaded.
  const { data } = await station('/selossApp/lotbselossdamagejudginfo/listAll', { ordId })
  expect(data).toMatchObject([{ deliveryNo: list[1]!.deliveryNo }])
})

test('no tanker of the sample is anywhere before it can be', () => {
  const { plans } = crew().backend.chain.deliveries
  // The Swedish locale writes times as 2024-01-31 08:05:00, so sorting them as text sorts them by
  // time.
  const now = new Date().toLocaleString('sv')
  for (const { termEntTs, termOutTs, statEntTs, statExpTs, ordId } of plans) {
    // A tanker that hasn't got so far lacks the later times, and those are left out.
    const times = [termEntTs, termOutTs, statEntTs, statExpTs].filter(Boolean)
    // Times in the right order equal their own sorted copy. With the present moment at the end, a
    // time in the future fails as well. The order number names the plan that failed.
    expect([...times, now], ordId).toEqual([...times, now].sort())
  }
})

/*
 * Answers the requests made while a tanker is unloaded, from the first step to the backhaul seal.
 * Nearly each handler finds the plan by its order number and then reads or changes the record kept
 * for it, so what one request writes is what the next one shows. Loads have a state of their own
 * inside that record, for the resting fuel, the appearance, the density and the settlement.
 * Waiting, volumes and the departure are worked out by the unloadings of the chain, and seals and
 * abnormal fuel by its seals.
 */
import { fail, ok, under, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { lossOf, type Compartment, type Delivery, type Tank } from './data/deliveries'
import type { FuelReport } from './data/seals'
import { askRest, conclude, judgeDensity, newSettlement, timeText } from './data/unloadings'

/** Both sides of the unloading of a tanker at a station: each sees what the other has done. */
export function unloading({ deliveries, organisations, unloadings, seals }: Chain): Handlers {
  // The handlers write straight into the record that this returns, and later requests read the
  // changes back from it.
  const { recordOf } = unloadings

  function planOf({ ordId }: Json): Delivery {
    const plan = deliveries.planOf(ordId)
    // An unknown order is thrown, so the handlers can go on without checking the plan.
    if (!plan) throw fail('B_B26_005001', '配送计划不存在')
    return plan
  }

  // The codes are one text separated by commas, or a bare number when there is one load; "7,8"
  // becomes the two codes 7 and 8.
  const loadsOf = (plan: Delivery, codes: string) =>
    unloadings.loadsOf(plan, String(codes).split(','))

  /** How the fuel settles in the tanks of these loads, as far as that has begun. */
  const rests =
    (when: 'before' | 'after') =>
    ({ body }: { body: Json }) => {
      const plan = planOf(body)
      const record = recordOf(plan)
      const rows = loadsOf(plan, body.distribDtlCodes).flatMap(({ deliveryNo, tankId }) => {
        // The rest after the unloading has no request that starts it, unlike the one before, which
        // grtankoil/save starts. Asking for it sets it going, provided the unloading has ended.
        if (when === 'after' && record.end) unloadings.restTank(record, deliveryNo, when)
        const rest = record.loads[deliveryNo]![when]
        // A load whose rest hasn't begun gives no row, so the answer may be an empty list.
        if (!rest) return []
        // The waiting time is counted in minutes and told in seconds here: 15 becomes 900.
        const { isOver, minutes, ...times } = askRest(record, rest)
        // The same number goes out twice, as a number and as the text that the loads are kept
        // under.
        const names = { deliveryNo: Number(deliveryNo), distribDtlCode: deliveryNo, tankId }
        return {
          ...names,
          ...times,
          stableOilState: isOver ? '1' : '',
          stableOilTime: minutes * 60,
        }
      })
      return ok(rows)
    }

  const orders = (plan: Delivery) => {
    // Until the check of the orders is saved there is no list of taken loads, and each load shows
    // as unticked.
    const { taken } = recordOf(plan)
    return plan.list.map((load) => ({
      deliveryNo: load.deliveryNo,
      checked: taken?.includes(load.deliveryNo) ?? false,
      isUnload: unloadings.isForbidden(load) ? 'N' : 'Y',
      truckId: plan.truckId,
      compartmentId: load.compartmentId,
      stationCode: plan.stationCode,
      statShortName: organisations.find(({ code }) => code === plan.stationCode)!.shortName,
      tankId: load.tankId,
      gasName: load.oilName,
      valuePlan: load.valuePlan,
      valueActu: load.valueActu,
      deliveryDate: plan.deliveryDate,
      termId: plan.termId,
      termName: plan.termName,
      orgNo: plan.stationCode,
    }))
  }

  /** Whether a tank takes what a plan still brings to it. */
  function hasRoom(plan: Delivery, tank: Tank, litresOf: (load: Compartment) => unknown) {
    // Once the unloading has ended, or the plan is at status 4, nothing more is coming. The fuel
    // is already in the tank's stock, and counting it again would make a tank look too full.
    const isOver = plan.status === '4' || recordOf(plan).end
    // Several compartments may go into one tank, so their litres are added up. Forbidden loads
    // stay in the tanker and take no room.
    const coming = plan.list
      .filter((load) => !isOver && load.tankId === tank.tankId && !unloadings.isForbidden(load))
      .reduce((sum, load) => sum + Number(litresOf(load)), 0)
    // An exact fit is enough: with 30000 usable and 18000 in the tank, 12000 litres fit and 12001
    // don't.
    return Number(tank.effInv) - Number(tank.invVolume) >= coming
  }
  // The set removes repeated tanks by identity, so it relies on getting the same object for each
  // load of a tank.
  const tanksOf = ({ list }: Delivery) => [...new Set(list.map(deliveries.tankOf))]

  const loadOf = (body: Json) => recordOf(planOf(body)).loads[body.deliveryNo]!

  /** What the experts have made of a load that was reported as abnormal. */
  const expertsOn = (kind: FuelReport['kind'], { deliveryNo }: Json) => {
    const report = seals.fuelReportOf(kind, deliveryNo)
    // In status 1 or 3 there is no decision to show. The undefined adds nothing when it is spread,
    // so the station's own values stand.
    if (!report || ['1', '3'].includes(report.status)) return undefined
    return { qualityState: 'N', isStationUnload: report.fields.isStationUnload }
  }

  // Whole numbers are compared, not parts of the text, so 12 is not found in 112.
  const brings = (deliveryNos: string) => (plan: Delivery) =>
    plan.list.some(({ deliveryNo }) => deliveryNos.split(',').includes(deliveryNo))
  // One matching load is enough to find the trip, even if the trip serves several stations.
  const tripOf = (deliveryNos: string) =>
    seals.trips.find(({ plans }) => plans.some(brings(deliveryNos)))!

  return {
    'POST /shrinkmgtapi/bc-shrinkage/app/optimizationWay/lotbpsplanstat/isExists': () => ({
      ...ok(),
      isExists: true,
    }),
    'POST /shrinkmgtapi/bc-shrinkage/dataManage/baseCommon/getStationManageModeByStationId': ({
      body,
    }) => {
      const MANAGEMODEID = body.stationCode.endsWith('5') ? '20040003' : '20040001'
      return { ...ok(), stationManageMode: { MANAGEMODEID, ISUNLOAD: '1' } }
    },
    ...under('/shrinkmgtapi/bc-shrinkage/selossApp', {
      'POST /lotbselossunloadsteprec/listAll': ({ body }) => {
        // Null says that nothing has begun; afterwards a single step record stands for the whole
        // progress.
        const { hasBegun } = recordOf(planOf(body))
        const begun = [{ stepId: '0', stepStatus: '2' }]
        return ok(hasBegun ? { lotbSelossUnloadStepRecEntityList: begun } : null)
      },
      'POST /lotbselossunloadsteprec/save': ({ body }) => {
        recordOf(planOf(body)).hasBegun = true
        return ok()
      },
      'POST /lotbplandtlsta/densityEarlyWarning': () => ok(),

      'POST /lotbplandtlsta/tankAvailableVolumeCheck': ({ body }) => {
        const plan = planOf(body)
        const { isRoomConfirmed } = recordOf(plan)
        // There is one row for each tank, however many loads go into it. The room is judged by the
        // planned volumes here, and by the received ones when it is confirmed.
        const stationTankInfo = tanksOf(plan).map((tank) => ({
          tankId: tank.tankId,
          oilName: tank.oilName,
          availableVolume: (Number(tank.effInv) - Number(tank.invVolume)).toFixed(2),
          isSelected: true,
          isNormalUnload: hasRoom(plan, tank, ({ valuePlan }) => valuePlan) ? '1' : '0',
          statId: plan.stationCode,
        }))
        // With no full tank the message comes out as an empty text.
        const full = stationTankInfo.filter(({ isNormalUnload }) => isNormalUnload === '0')
        return ok({
          ordId: plan.ordId,
          isConfirm: isRoomConfirmed ? '1' : '0',
          returnMsg: full.map(({ tankId }) => `${tankId}号罐空容不足，请确认`).join('；'),
          isSplitTankUnload: '0',
          planInfo: plan.list.map(({ deliveryNo }) => ({ deliveryNo, isSplitTankUnload: '0' })),
          stationTankInfo,
        })
      },
      'POST /lotbplandtlsta/saveTankAvailableVolumeCheck': ({ body }) => {
        const plan = planOf(body)
        // The room is worked out anew on confirming, so a tank that is still too full can't be
        // confirmed away. The first such tank is named, and the flag stays unset.
        const full = tanksOf(plan).find((tank) => !hasRoom(plan, tank, unloadings.receivedOf))
        if (full) return fail('B_B26_005002', `${full.tankId}号罐装不下，请安排其他油罐`)
        recordOf(plan).isRoomConfirmed = true
        return ok()
      },

      'POST /lotbselossunloadcheck/list': ({ body }) => {
        const { checks } = recordOf(planOf(body))
        return ok(checks.filter(({ itemType }) => itemType === body.itemType))
      },
      'POST /lotbselossunloadcheck/save': ({ body }) => {
        // The first row gives both the order and the item type, so the body must have at least one
        // row and hold a single type.
        const [{ itemType }] = body
        const record = recordOf(planOf(body[0]))
        // Saving replaces the items of this type as a whole and leaves those of other types alone.
        record.checks = record.checks.filter((check) => check.itemType !== itemType).concat(body)
        return ok()
      },
      'POST /lotbselossunloadcheck/updateOilStation': ({ body }) => {
        const { checks } = recordOf(planOf(body[0]))
        for (const { itemId, isCheckedStation, ...item } of body as Json[]) {
          // For an item that is already there only the station's tick changes, and the rest stays
          // as it was saved. An item not yet known is added in full.
          const known = checks.find((check) => check.itemId === itemId)
          if (known) known.isCheckedStation = isCheckedStation
          else checks.push({ ...item, itemId, isCheckedStation })
        }
        return ok()
      },

      'POST /lotbselossinsidetanker/getTankStableOilLeftTime': ({ body }) => {
        const { tanker } = recordOf(planOf(body))
        if (!tanker) return ok(null)
        const { isOver, minutes, ...times } = askRest(recordOf(planOf(body)), tanker)
        // leftTime is just a sign that the wait goes on, not a countdown. The time is told in
        // minutes here, while the tanks tell theirs in seconds.
        return ok({ ...times, leftTime: isOver ? undefined : 1, stableOilTime: minutes })
      },
      'POST /lotbselossinsidetanker/save': ({ body }) => {
        unloadings.restTanker(recordOf(planOf(body)))
        return ok()
      },

      'POST /lotbselossleadcheck/getLeadImgAndNumber': ({ body }) => {
        const plan = planOf(body)
        // Any load leads to the trip, so the first one will do. The plan is compared with plans[0]
        // by identity, to tell the trip's first station from a later one.
        const { plans, issue, sealings } = tripOf(plan.list[0]!.deliveryNo)
        // A later station finds the seals of the one before.
        const sealing = (plan !== plans[0] && sealings[2]) || sealings[1]
        // Before any sealing the numbers that were handed out are shown, without a picture. With
        // neither there is nothing to check against, and the answer is null.
        const leadNo = (sealing ?? issue)?.sealNumber
        return ok(leadNo ? { leadNo, buildSealPicture: sealing?.sealImgPath ?? '' } : null)
      },
      'POST /lotbselossleadcheck/list': ({ body }) => {
        const record = recordOf(planOf(body))
        const report = seals.reports.find(({ plan }) => plan.ordId === body.ordId)
        // The state that the station saved comes first. Without one, a report on this plan counts
        // as state 1, and with neither the list is empty.
        const leadState = record.leadState ?? (report && '1')
        if (!leadState) return ok([])
        return ok([
          {
            leadState,
            isDone: report?.status === '6' ? 'Y' : 'N',
            dealStatus: report?.record.dealResultQualitySafety,
            lotbSelossUnloadUnusualEntity: report?.record,
          },
        ])
      },
      'POST /lotbselossleadcheck/save': ({ body }) => {
        recordOf(planOf(body)).leadState = body.leadState
        return ok()
      },

      'POST /lotbplandtlsta/deliveryOrderCheck': ({ body }) => {
        const plan = planOf(body)
        // Each row repeats the plan's fields without its list and adds the number and density of
        // one load.
        const { list, ...line } = plan
        return ok({
          lotbPlanDtlStaVoList: orders(plan),
          lotbPlanDtlStaEntity2List: list.map(({ deliveryNo, standardDensity }) => ({
            ...line,
            deliveryNo: Number(deliveryNo),
            standardDensity,
          })),
          checkMsg: '',
        })
      },
      'POST /lotbplandtlsta/isDeliveryOrderCheckDone': ({ body }) => {
        const plan = planOf(body)
        // An empty list of taken loads still counts as a finished check; only a missing one gives
        // null.
        return ok(recordOf(plan).taken ? { lotbPlanDtlStaVoList: orders(plan) } : null)
      },
      'POST /lotbplandtlsta/saveDeliveryOrderCheck': ({ body }) => {
        const rows: Json[] = body.appDeliveryOrderCheckReponseDto.lotbPlanDtlStaVoList
        // The list is replaced each time, so a load that is no longer ticked drops out.
        recordOf(planOf(body)).taken = rows
          .filter(({ checked }) => checked)
          .map(({ deliveryNo }) => deliveryNo)
        return ok()
      },

      'POST /lotbselossappearqualaccept/getAppearQualaccept': ({ body }) => {
        const { appearance } = loadOf(body)
        // The experts' word is spread last and so overrides what the station noted. Without a
        // saved appearance there is nothing to add it to.
        return ok(appearance && { ...appearance, ...expertsOn('appearance', body) })
      },
      'POST /lotbselossappearqualaccept/save': ({ body }) => {
        // A bad appearance opens a report in status 1, which expertsOn still treats as undecided.
        if (body.qualityState === 'N') seals.reportFuel('appearance', body, '1')
        else seals.acceptLooks(body)
        return ok()
      },
      'POST /lotbselossstandardtest/getStandardDensity': ({ body }) => {
        const { density } = loadOf(body)
        // The state must be the number 2; only then is the experts' decision looked up and added.
        const isAbnormal = density?.testVolumState === 2
        return ok(isAbnormal ? { ...density, ...expertsOn('density', body) } : density)
      },
      'POST /lotbselossstandardtest/qualityCheck': ({ body }) => {
        const { apparentTempera, apparentStandard, standardVolume } = body
        // This only works out the result for the form; the measurement is kept by the save
        // request.
        const { testVolum, isNear } = judgeDensity(
          apparentTempera,
          apparentStandard,
          standardVolume,
        )
        return ok({ testVolum, checkStatus: isNear ? '正常' : '异常' })
      },
      'POST /lotbselossstandardtest/save': ({ body }) => {
        // The whole body is kept, with the testVolumState that getStandardDensity looks at later.
        loadOf(body).density = body
        return ok()
      },

      'POST /lotbselossgrtankoil/getGrtankOil': rests('before'),
      'POST /lotbselossgrtankoil/getGrtankOil/after': rests('after'),
      'POST /lotbselossgrtankoil/save': ({ body }) => {
        const plan = planOf(body)
        for (const { deliveryNo } of loadsOf(plan, body.distribDtlCodes)) {
          unloadings.restTank(recordOf(plan), deliveryNo, 'before')
        }
        return ok()
      },

      'POST /lotbselossunloadtiming/queryUnloadTiming': ({ body }) => {
        const plan = planOf(body)
        // Begin and end belong to the plan's record, so the loads asked for all show the same
        // times.
        const { begin, end } = recordOf(plan)
        if (!begin) return ok(null)
        const unloadTiming = loadsOf(plan, body.distribDtlCodes).map(({ deliveryNo }) => ({
          distribDtlCode: deliveryNo,
          deliveryDate: timeText(begin),
          deliveryEndTime: end && timeText(end),
          unloadOilTime: end && Math.round((end - begin) / 60_000),
        }))
        // The times go beside the usual fields of the answer, not into its data.
        return { ...ok(), unloadTiming }
      },
      'POST /lotbselossunloadtiming/save': ({ body }) => {
        unloadings.begin(recordOf(planOf(body)))
        return ok()
      },
      'POST /lotbselossunloadtiming/end': ({ body }) => {
        const plan = planOf(body)
        unloadings.end(plan, recordOf(plan))
        return ok()
      },

      'POST /lotbselossdamagejudginfo/listAll': ({ body }) => {
        const plan = planOf(body)
        const { taken = [] } = recordOf(plan)
        // The taken loads are joined into one text because loadsOf expects it that way and splits
        // it again.
        return ok(loadsOf(plan, taken.join(',')).map((load) => receipt(plan, load)))
      },
      'POST /lotbsceneconfirm/getSceneConfirm': ({ body }) => {
        const plan = planOf(body)
        const [load] = loadsOf(plan, body.deliveryNo)
        const record = recordOf(plan)
        const state = record.loads[load!.deliveryNo]!
        // Volumes already kept for the load are used first; otherwise they are worked out now.
        const volumes = state.volumes ?? unloadings.volumesOf(load!)
        // The settlement is made on the first request and then kept, so asking again gives the
        // same one until a saved one replaces it.
        state.settlement ??= newSettlement(plan, load!, record, volumes)
        return ok(state.settlement)
      },
      'POST /lotbsceneconfirm/getSelossDamageJudgInfo': ({ body }) => {
        const [load] = loadsOf(planOf(body), body.deliveryNo)
        return ok({
          origVolume: load!.valueActu,
          preVolume: (Number(load!.valueActu) - lossOf(load!)).toFixed(2),
        })
      },
      'POST /lotbsceneconfirm/checkOilHeightAndTemp': ({ body }) => {
        const { actualOilHeight, actualOilTemp, testOilHeight, testOilTemp } = body
        const oilHeightDiff = Math.abs(actualOilHeight - testOilHeight).toFixed(1)
        const oilTempDiff = Math.abs(actualOilTemp - testOilTemp).toFixed(1)
        // The differences are compared after rounding to one decimal, and the limits themselves
        // still pass: a height difference of 5.04 becomes 5.0 and is fine, 5.06 becomes 5.1 and is
        // too far.
        const isFar = Number(oilHeightDiff) > 5 || Number(oilTempDiff) > 1
        return ok({ oilHeightDiff, oilTempDiff, conclusion3: isFar ? 'Y' : 'N' })
      },
      'POST /lotbsceneconfirm/save': ({ body }) => {
        // The settlement kept so far is replaced by the one concluded from the body.
        loadOf(body).settlement = conclude(body)
        return ok()
      },
      'POST /stationConfirm/info': ({ body }) =>
        ok(recordOf(planOf(body)).isJudged ? [{ ordId: body.ordId }] : []),
      'POST /stationConfirm/save': ({ body }) => {
        recordOf(planOf(body)).isJudged = true
        return ok()
      },

      'POST /hgyseal/getBackhaulSeal': ({ body }) => {
        // The backhaul seal has its own place, 9, among the trip's sealings, apart from 1 and 2,
        // which the lead check reads. Until it is saved the list is empty.
        const seal = tripOf(body.deliveryNos)?.sealings[9]
        return ok(seal ? [{ sealNo: seal.sealNumber, sealPicturePath: seal.sealImgPath }] : [])
      },
      'POST /hgyseal/saveBackhaulSeal': ({ body }) => {
        const trip = tripOf(body.deliveryNos)
        trip.sealings[9] = { sealNumber: body.sealNo, sealImgPath: body.sealPicturePath }
        // It is the plan that brings this load which leaves, not simply the first of the trip.
        unloadings.leave(trip.plans.find(brings(body.deliveryNos))!)
        return ok()
      },
    }),
  }
}

function receipt(plan: Delivery, load: Compartment) {
  // A missing arrival becomes an empty text, which sorts before any time, so the receipt then
  // shows neither a delay nor a stop.
  const { deliveryDate, stationName, truckId, ordId, statEntTs = '', planExecuteDate } = plan
  const loss = lossOf(load)
  // The loss is counted per thousand: 36 litres of 9000 are 4 and exceed the limit, while 27 are
  // exactly 3 and don't.
  const rate = (loss / Number(load.valueActu)) * 1000
  const exceeds = rate > 3
  // Where too much is missing, the tanker had stopped on its way.
  const stop = timeText(Date.parse(plan.termOutTs!) + 20 * 60_000)
  // The stop lies 20 minutes after the departure from the depot and is told only when the loss
  // exceeds the limit and the tanker arrived later than that. Times are compared as text. For the
  // stock number the first two characters of the order are dropped: order AB123 with compartment 1
  // gives RK1231.
  return {
    deliveryDate,
    stationName,
    truckId,
    deliveryNo: load.deliveryNo,
    distribDtlCodes: load.deliveryNo,
    stockInNumbers: `RK${ordId.slice(2)}${load.compartmentId}`,
    oilName: load.oilName,
    oilCode: load.oilCode,
    valuePlan: load.valuePlan,
    valueActu: load.valueActu,
    estimatePaidVolue: (Number(load.valueActu) - loss).toFixed(2),
    estimateLossVolue: loss.toFixed(2),
    estimateLossRate: rate.toFixed(2),
    isExceedLoss: exceeds ? 'Y' : 'N',
    isNeedExceedLossDeal: exceeds ? 'Y' : 'N',
    isTruckTimeout: statEntTs > planExecuteDate ? 'Y' : 'N',
    isRulesStrict: exceeds && stop < statEntTs ? 'Y' : 'N',
    lpmvDetailList: exceeds && stop < statEntTs ? [{ dataType: '3', updateTime: stop }] : [],
    responsibleType: 0,
  }
}

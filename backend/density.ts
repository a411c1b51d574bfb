/*
 * Serves the calls about fuel that a station finds odd in looks or density, and about tanks and
 * loads that left a depot at another density. One factory builds the routes for both kinds of
 * report over the shared list in the chain's seals, so the status one handler writes decides which
 * list shows the report next. Notices and assay marks live in closures instead: they are made when
 * the handlers are built and last as long as those do.
 */
import { byId, daysAgo, ok, paged, under, type Call, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { oils, type Delivery } from './data/deliveries'
import type { FuelReport } from './data/seals'
import { abnormalRow, isDone, meets, ownStation } from './seals'

/** Fuel that looks wrong or has another density than it should, at a station or out of a depot. */
export function density({ deliveries, unloadings, seals }: Chain): Handlers {
  return under('/shrinkmgtapi/bc-shrinkage/selossApp', {
    ...reports('appearance', seals, () => undefined),
    ...reports('density', seals, ({ ordId, deliveryNo }) => {
      const plan = deliveries.planOf(ordId)
      const load = plan?.list.find((one) => one.deliveryNo === deliveryNo)
      if (!plan || !load) return undefined
      // Asked for only once the load is known to belong to the plan. The assertion relies on the
      // record having an entry for each load of its plan, keyed by delivery number.
      const { density } = unloadings.recordOf(plan).loads[deliveryNo]!
      // Without a density the falsy value goes out as it is. The standard comes from the load and
      // stands last, so it wins over a field of that name in the record.
      return density && { ...density, standardVolume: load.standardDensity }
    }),
    ...notices(deliveries),
    ...stockoutAssays(seals),
  })
}

const bases = { appearance: '/lotbselossappearqualaccept', density: '/lotbselossdensityunnormal' }

/** Stations report looks and densities alike, and both are handled alike. */
function reports(
  kind: FuelReport['kind'],
  { fuelReports, fuelReportOf, reportFuel }: Chain['seals'],
  /** What the station has measured. */
  measured: (load: Json) => object | undefined,
): Handlers {
  // Takes the status test first and the call later, so that one filter serves the four list
  // routes.
  const list = (wanted: (status: string) => boolean) => (call: Call) => {
    const { data } = call.body
    const found = fuelReports.filter(
      ({ kind: own, plan, status, fields }) =>
        own === kind &&
        wanted(status) &&
        meets(plan, data) &&
        (!data.processType || data.processType === fields.processType),
    )
    // Later spreads win: the row's own columns replace saved fields of the same name, and the
    // measurement is worked out anew for each call.
    return ownStation(
      found.map(({ id, plan, load, status, fields }) => ({
        ...fields,
        ...abnormalRow(id, plan, load, status),
        lotbSelossStandardTestEntity: measured(load),
      })),
      call,
    )
  }
  /** Every row of the call leaves its mark on a report. */
  const change =
    (status: string, fieldsOf: (row: Json) => Json, msg?: string) =>
    ({ body }: Call) => {
      for (const row of body as Json[]) {
        const report: FuelReport = byId(fuelReports, row.id)
        report.status = status
        Object.assign(report.fields, fieldsOf(row))
      }
      return ok(null, msg)
    }
  // Even without an argument the key is written, as undefined, so an instruction or its withdrawal
  // clears an earlier 'Y' or 'N'.
  const decide = (isStationUnload?: string) => (row: Json) => ({
    issueInstructionDesc: row.issueInstructionDesc,
    isStationUnload,
  })

  // Unlike the changes above, the body here is a single report and goes whole to the shared store,
  // with its kind and new status.
  const put =
    (status: string) =>
    ({ body }: Call) => {
      reportFuel(kind, body, status)
      return ok()
    }

  // A report saved as '1' or handed in as '2' goes to '4' with an instruction, to '5' with an
  // assay and to '6' with the decision on unloading. Withdrawing the assay leads from '5' back to
  // '4', withdrawing the instruction back to '2', and the station's own cancel sets '3'.
  return under(bases[kind], {
    'POST /getNotHandle': list((status) => ['2', '4', '5'].includes(status)),
    'POST /getHandled': list(isDone),
    'POST /issueInstruction': change('4', decide()),
    'POST /cancelAssayedInstr': change('2', decide()),
    'POST /doNotunload': change('6', decide('N')),
    'POST /unload': change('6', decide('Y')),

    'POST /getNotAssay': list((status) => status === '4'),
    'POST /getAssayed': list((status) => status === '5'),
    'POST /assay': change('5', ({ assayFilePath, assayResult }) => ({
      assayFileName: assayFilePath.split('/').pop(),
      assayFilePath,
      assayResult,
    })),
    'POST /assayedCancel': change(
      '4',
      () => ({ assayFileName: '', assayFilePath: '', assayResult: '' }),
      'success',
    ),

    'POST /handle': ({ body }) => {
      const report = fuelReportOf(kind, body.deliveryNo)
      // A density form needs its instruments even before anything is reported, so it gets an
      // object in either case. Saved fields come after the instruments and replace them.
      if (kind === 'density')
        return ok({
          ...instruments(),
          ...report?.fields,
          lotbSelossStandardTestEntity: measured(body),
          ...rights(report),
        })
      return ok(report && { ...report.fields.lotbSelossAppearQualaccept, ...rights(report) })
    },
    // How fuel looks is saved with the unloading.
    ...(kind === 'density' && { 'POST /save': put('1') }),
    'POST /submit': put('2'),
    'POST /cancel': put('3'),
  })
}

/** A report can be changed until it is handed in, and taken back until somebody deals with it. */
function rights(report?: FuelReport) {
  // No report gives save 1, submit 1, cancel 0; status '2' gives 0, 0, 1; status '4' gives 0
  // throughout.
  const isOpen = !report || ['1', '3'].includes(report.status)
  return {
    id: report?.id,
    canSave: Number(isOpen),
    canSubmit: Number(isOpen),
    canCancel: Number(report?.status === '2'),
  }
}

/** What a station's density was measured with. */
const instruments = () => ({
  densityList: [
    instrument('SY-05-1128', 120, '650~1010'),
    instrument('SY-05-0764', -16, '650~1010'),
  ],
  tempList: [instrument('WD-0231', 210, '-30~50')],
})

/**
 * A negative number of days lies in the past: -16 gives a date sixteen days ago, 120 one that far
 * ahead. The last four characters make the certificate, so 'SY-05-1128' becomes 'CD20211128'.
 */
const instrument = (meteringCode: string, daysLeft: number, measuringInterval: string) => ({
  meteringCode,
  validDate: daysAgo(-daysLeft).slice(0, 10),
  outCode: `CD2021${meteringCode.slice(-4)}`,
  measuringInterval,
})

/** Tanks that issue fuel at another density than before. */
function notices({ depots }: Chain['deliveries']): Handlers {
  const [depot] = depots
  // The place picks the oil and also numbers the notice: place 1 gives id '71002', a time of 06:12
  // and a code ending in '02'. It must stay below 5, because the hour is written with a fixed zero
  // in front.
  const notice = (place: number, tankName: string, difference: number, confirmation: Json = {}) => {
    const { code, name, density } = oils[place]!
    return {
      id: String(71001 + place),
      oilCode: code,
      storageCode: depot!.code,
      confirmation,
      createDate: daysAgo(0, `0${5 + place}:12:00`),
      storageName: depot!.name,
      payOilCode: `FY${daysAgo(0).slice(0, 10).replaceAll('-', '')}0${place + 1}`,
      bizTypeName: '内调',
      tankName,
      oilName: name,
      lastStdDensity: density.toFixed(1),
      curStdDensity: (density + difference).toFixed(1),
      diffValue: difference.toFixed(1),
      createBy: '吴海峰',
      createTime: daysAgo(0, `0${5 + place}:12:00`),
    }
  }
  // Built once, so a saved confirmation stays with its row. The first has none yet and counts as
  // open, like the one with state '0'.
  const rows = [
    notice(0, 'G-03', 2.4),
    notice(1, 'G-05', -1.8, {
      exceptionConfirmState: '0',
      podmErrorFlag: 'N',
      oilLayeredCause: '新油进罐后静置不足',
    }),
    notice(3, 'G-11', 3.1, {
      exceptionConfirmState: '1',
      podmErrorFlag: 'Y',
      podmErrorCause: '换罐后未更新标准密度',
    }),
  ]
  return under('/lotbselossstockoutfix', {
    'POST /listNew': ({ body }) => {
      const { outBoundTime, oilCode, storageCode, state } = body.data
      // The date matches as the beginning of the time. Both sides of the last test become a yes or
      // no, so a state other than '1' asks for the open notices, including those without a
      // confirmation.
      const found = rows.filter(
        (row) =>
          row.createDate.startsWith(outBoundTime) &&
          (!oilCode || row.oilCode === oilCode) &&
          (!storageCode || row.storageCode === storageCode) &&
          (row.confirmation.exceptionConfirmState === '1') === (state === '1'),
      )
      return ok(paged(found, body))
    },
    'POST /getExceptionConfirmNew': ({ body }) => {
      const { id, curStdDensity, confirmation } = byId(rows, body.id)
      return ok([{ id, curStdDensity, ...confirmation }])
    },
    'POST /saveExceptionConfirmNew': ({ body }) => {
      // The whole body replaces the earlier confirmation. With exceptionConfirmState '1' in it,
      // the notice changes lists on the next call.
      byId(rows, body.id).confirmation = body
      return ok()
    },
  })
}

/** Loads that left the depot at another density. */
function stockoutAssays({ trips }: Chain['seals']): Handlers {
  const assayed = new Set<string>()
  // Rows sent out and loads sent back carry the same two fields, so both lead to the same key.
  const keyOf = ({ distributionNumber, compartmentId }: Json) =>
    `${distributionNumber} ${compartmentId}`

  // Makes one row of a trip: the first plan supplies what the plans share, and the loads of all
  // plans are laid out in one list. A trip needs at least one plan.
  const rowOf = (plans: Delivery[]) => {
    const [first] = plans
    const subEntity = plans.flatMap(({ list, termOutTs, planExecuteDate }) =>
      list.map((load) => {
        const density = Number(load.standardDensity)
        const litres = Number(load.valueActu)
        // The corrected volume keeps the mass: 5000 litres at 740 become 5000 × 740 / 742.4 =
        // 4983.8 at the higher density, a difference of 16.2.
        return {
          extractionEmployerId: load.deliveryNo,
          distributionNumber: load.deliveryNo,
          statusInfo: '已出库',
          compartmentId: load.compartmentId,
          oilName: load.oilName,
          handValueRece: litres.toFixed(1),
          standardDensity: density.toFixed(1),
          fixedStdDensity: (density + 2.4).toFixed(1),
          fixedStdV20: ((litres * density) / (density + 2.4)).toFixed(1),
          diffV20: (litres - (litres * density) / (density + 2.4)).toFixed(1),
          densityErrorFlag: 'Y',
          oilLayeredFlag: 'N',
          stockOutTime: termOutTs,
          planExecuteDate,
        }
      }),
    )
    // One load without a mark keeps the whole trip at '6'.
    const isAssayed = subEntity.every((load) => assayed.has(keyOf(load)))
    return {
      id: first!.ordId,
      deliveryDate: first!.deliveryDate,
      state: isAssayed ? '5' : '6',
      statName: isAssayed ? '已化验' : '待化验',
      truckId: first!.truckId,
      storageName: first!.storageName,
      subEntity,
    }
  }

  return under('/lotbselossstockoutfix', {
    'POST /list': ({ body }) => {
      const { state, distributionNumber } = body.data
      // Trips that haven't left are dropped before rows are made. State and delivery number are
      // tested afterwards, because only the finished row has them.
      const found = trips
        .filter(({ plans }) => plans[0]!.termOutTs && plans.some((plan) => meets(plan, body.data)))
        .map(({ plans }) => rowOf(plans))
        .filter(
          (row) =>
            row.state === state &&
            row.subEntity.some((load) => load.distributionNumber.includes(distributionNumber)),
        )
      return ok(paged(found, body))
    },
    'POST /assay': ({ body }) => {
      for (const load of body) assayed.add(keyOf(load))
      return ok()
    },
    'POST /assayedCancel': ({ body }) => {
      for (const load of body) assayed.delete(keyOf(load))
      return ok()
    },
  })
}

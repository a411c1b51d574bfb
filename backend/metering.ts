/*
 * Answers for the first depot what fuel is announced, what of it has been metered in, and how the
 * books compare with the measured stock. Notices and meterings live in memory inside receipts,
 * which also hands out a function that sums the tonnes received. The stock-takes combine that sum
 * with the tonnes of the delivery plans that left the depot. Sums are taken anew at each request,
 * so adding or revoking a metering shifts both the rest of its notice and the books.
 */
import { byId, daysAgo, fail, ok, paged, under, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { oils, type Delivery } from './data/deliveries'

/** Fuel that comes to a depot, and what its stock-takes find. Quantities are tonnes. */
export function metering({ deliveries }: Chain): Handlers {
  const depot = deliveries.depots[0]!
  const { answers, received } = receipts(depot)
  // The time is a prefix of a timestamp: ten characters select a day, seven a month. On the
  // issuing side a load with valueActu 20000 and standardDensity 740 adds 20000 * 740 / 1e6 = 14.8
  // tonnes.
  const book = (oil: Oil, time: string) => ({
    received: received(oil, time),
    issued: issued(deliveries.plans, depot, oil, time),
  })
  return {
    'POST /shrinkmgtapi/bc-shrinkage/dataManage/baseCommon/getOilTypeList': () =>
      ok(oils.map(({ code, name }) => ({ oilCode: Number(code), oilName: name }))),
    ...under('/shrinkmgtapi/bc-shrinkage/selossApp', {
      ...answers,
      ...under('/dailyReason', stockTakes(depot, 'businessDate', book)),
      ...under('/monthReason', stockTakes(depot, 'businessMonth', book)),
    }),
  }
}

type Depot = Chain['deliveries']['depots'][number]
type Oil = (typeof oils)[number]

/** Tonnes that left a depot on a day, or in a month. */
const issued = (plans: Delivery[], depot: Depot, { code }: Oil, time: string) =>
  plans
    .filter(({ termId, termOutTs }) => termId === depot.code && termOutTs?.startsWith(time))
    .flatMap(({ list }) => list)
    .filter(({ oilCode }) => oilCode === code)
    .reduce((sum, load) => sum + (Number(load.valueActu) * Number(load.standardDensity)) / 1e6, 0)

interface Notice {
  inNoticeNumber: string
  transportWay: string
  deliveryEmployerName: string
  /**
   * A position in oils, not an oil code; it is resolved to name and code when a row is built.
   */
  oil: number
  deliveryDay: string
  vehiclesAmount: number
  informAmount: number
  acceptances: string[]
}

interface Metering {
  id: string
  /**
   * Must be the very object from the notices list, since standingOf compares by identity. A copy
   * would no longer count towards its notice.
   */
  notice: Notice
  updateTime: string
  /**
   * A revoked metering stays in the list and is only skipped by valid. Removing it would let add
   * give out an id a second time.
   */
  isRevoked?: boolean
  /**
   * For an added metering this is the request body as it came, so amounts may be text and are
   * converted before they are summed.
   */
  fields: Json
}

function receipts(depot: Depot) {
  // Cuts a timestamp to its month and drops the single hyphen left, so 2031-05 becomes 203105.
  const month = daysAgo(0).slice(0, 7).replace('-', '')
  const notices: Notice[] = [
    {
      inNoticeNumber: `RK${month}0018`,
      transportWay: '10110001',
      deliveryEmployerName: '彭州炼油厂',
      oil: 0,
      deliveryDay: daysAgo(0, '02:40:00'),
      vehiclesAmount: 24,
      informAmount: 1320,
      acceptances: ['YS0018-1', 'YS0018-2', 'YS0018-3'],
    },
    {
      inNoticeNumber: `RK${month}0021`,
      transportWay: '10110003',
      deliveryEmployerName: '兰成渝管道成都站',
      oil: 3,
      deliveryDay: daysAgo(0).slice(0, 10),
      vehiclesAmount: 0,
      informAmount: 2600,
      acceptances: ['YS0021-1'],
    },
    {
      inNoticeNumber: `RK${month}0023`,
      transportWay: '10110002',
      deliveryEmployerName: '彭州炼油厂',
      oil: 1,
      deliveryDay: daysAgo(0, '05:15:00'),
      vehiclesAmount: 3,
      informAmount: 88.5,
      acceptances: ['YS0023-1'],
    },
  ]
  const [byRail] = notices
  const meterings: Metering[] = [
    {
      id: '81001',
      notice: byRail!,
      updateTime: daysAgo(0, '06:30:00'),
      fields: {
        vStoInNoticeState: '0',
        thisStorageCarsNum: 8,
        thisStorageVolume: 438.6,
        lossAmount: 0.9,
        surplusAmount: 0,
      },
    },
  ]

  /** A call that names no notice ends here, with a refusal. */
  function noticeOf({ inNoticeNumber }: Json) {
    // Throwing, not returning, the refusal lets callers use the result without a check of their
    // own.
    const found = notices.find((notice) => notice.inNoticeNumber === inNoticeNumber)
    if (!found) throw fail('B_B26_006001', '入库通知单不存在')
    return found
  }

  // A function and not a stored list, because meterings are added and revoked while the handlers
  // live.
  const valid = () => meterings.filter(({ isRevoked }) => !isRevoked)

  /** What has come of a notice, and what is still to come. */
  function standingOf(notice: Notice) {
    const own = valid().filter((metering) => metering.notice === notice)
    // A metering that lacks the field would turn the whole sum into NaN, so each needs the three
    // fields summed below.
    const sum = (field: string) =>
      own.reduce((total, { fields }) => total + Number(fields[field]), 0)
    const storageCarsNum = sum('thisStorageCarsNum')
    const storageVolume = round(sum('thisStorageVolume'))
    // A recorded loss counts as arrived, since it will not come any more. The rail notice starts
    // with 1320 - 438.6 - 0.9 = 880.5 tonnes and 24 - 8 = 16 vehicles to come. One metering with
    // state '1' completes the notice, whatever amount is left.
    return {
      storageCarsNum,
      storageVolume,
      residualCarsNum: notice.vehiclesAmount - storageCarsNum,
      residualVolume: round(notice.informAmount - storageVolume - sum('lossAmount')),
      isComplete: own.some(({ fields }) => fields.vStoInNoticeState === '1'),
    }
  }

  function rowOf(notice: Notice) {
    // The position in oils is taken out here so that it doesn't reach the client; the code and
    // name go into the row instead.
    const { oil, ...row } = notice
    const { isComplete, ...standing } = standingOf(notice)
    // The state has three values: '1' for complete, '0' once something has been stored, and null
    // while nothing has.
    return {
      ...row,
      ...standing,
      vStoInNoticeState: isComplete ? '1' : standing.storageVolume ? '0' : null,
      arriveEntityDepotName: depot.name,
      storageCode: depot.code,
      oilName: oils[oil]!.name,
      oilCode: oils[oil]!.code,
    }
  }

  /** Tonnes that came on a day, or in a month. */
  const received = (oil: Oil, time: string) =>
    valid()
      .filter(({ notice, updateTime }) => oils[notice.oil] === oil && updateTime.startsWith(time))
      .reduce((sum, { fields }) => sum + Number(fields.thisStorageVolume), 0)

  const answers = under('/lotbstoragecalculate', {
    'POST /list': ({ body }) => {
      // State '1' lists meterings, so a notice metered twice gives two rows. Otherwise the notices
      // that are not complete are listed, one row each. The entered fields are spread after rowOf,
      // so a metering shows its own state and not that of its notice.
      const { noticeState, transportWay, deliveryDay, oilCode, storageCode } = body.data
      const rows =
        noticeState === '1'
          ? valid().map(({ id, notice, updateTime, fields }) => ({
              ...rowOf(notice),
              ...fields,
              id,
              updateTime,
            }))
          : notices.filter((notice) => !standingOf(notice).isComplete).map(rowOf)
      // Only the month of deliveryDay counts, though a full date may be sent. It and storageCode
      // are required; transport way and oil narrow the list only when given.
      const found = rows.filter(
        (row) =>
          row.deliveryDay.startsWith(deliveryDay.slice(0, 7)) &&
          (!transportWay || row.transportWay === transportWay) &&
          (!oilCode || row.oilCode === oilCode) &&
          row.storageCode === storageCode,
      )
      return ok(paged(found, body))
    },
    'POST /selectInAcceptNumberList': ({ body }) => ok(noticeOf(body).acceptances),
    'POST /getDetail': ({ body }) => {
      const notice = noticeOf(body)
      const { residualCarsNum, residualVolume, storageVolume } = standingOf(notice)
      // Prepares an empty entry: this metering's own amounts start at zero beside what the notice
      // still expects. An untouched notice has the state '' here, where the list gives null.
      return ok({
        ...body,
        oilCode: oils[notice.oil]!.code,
        vStoInNoticeState: storageVolume ? '0' : '',
        vehiclesAmount: notice.vehiclesAmount,
        thisStorageCarsNum: 0,
        thisResidualCarsNum: residualCarsNum,
        informAmount: notice.informAmount,
        thisStorageVolume: 0,
        thisResidualVolume: residualVolume,
        lossAmount: 0,
        surplusAmount: 0,
      })
    },
    'POST /selectOne': ({ body }) => {
      const { notice, fields } = byId(meterings, body.id)
      const { residualCarsNum, residualVolume } = standingOf(notice)
      // The entered fields come last and win. Residual amounts that were sent with the entry are
      // kept as they were then; without them, as in the first metering, the current ones show.
      return ok({
        ...notice,
        thisResidualCarsNum: residualCarsNum,
        thisResidualVolume: residualVolume,
        ...fields,
      })
    },
    'POST /add': ({ body }) => {
      // Counting on from the length gives 81002 to the first added metering, and stays unique
      // because entries are never removed.
      const id = String(81001 + meterings.length)
      // noticeOf runs before unshift does, so an unknown notice number throws and leaves the list
      // unchanged.
      meterings.unshift({ id, notice: noticeOf(body), updateTime: daysAgo(0), fields: body })
      return ok()
    },
    'POST /revoke': ({ body }) => {
      byId(meterings, body.id).isRevoked = true
      return ok()
    },
  })
  return { answers, received }
}

/** Stock-takes of a day or of a month, one for each oil. */
function stockTakes(
  depot: Depot,
  period: 'businessDate' | 'businessMonth',
  bookOf: (oil: Oil, time: string) => { received: number; issued: number },
): Handlers {
  // Day and month are fixed when the handlers are made; the amounts for them are asked anew for
  // each row.
  const today = daysAgo(0).slice(0, 10)
  const month = today.slice(0, 7)
  const time = period === 'businessDate' ? today : month
  /** What has been said of each loss. */
  const reasons: Json[] = oils.map((_, place) => ({
    id: String(91001 + place),
    isConfirm: place === 3 ? 'Y' : 'N',
    ...(place === 3 && {
      otherLossReason: '清罐排底水，已登记台账',
      dealUser: '罗秀英',
      dealTime: daysAgo(0, '08:20:00'),
    }),
  }))

  // The place ties an oil to its reason, its base stock and its loss, so the loss list needs an
  // entry for each oil, in the order of oils.
  function rowOf(oil: Oil, place: number): Json {
    const { received, issued } = bookOf(oil, time)
    const whole = bookOf(oil, month)
    // A day begins with what the month has left until then.
    const opening = 2140.6 + place * 315.2 + whole.received - whole.issued - received + issued
    // Day and month end at the same stock. With 500 received and 300 issued in the month, of these
    // 100 and 40 today, the first oil opens the day at 2140.6 + 500 - 300 - 100 + 40 = 2280.6 and
    // closes at 2340.6. For the month the two books are equal and cancel out, so it opens at
    // 2140.6 and closes at 2340.6 too.
    const book = opening + received - issued
    // Losses are negative, so adding one to the book gives the measured amount. The rate below
    // uses the absolute value and is a fraction of the book, not a percentage.
    const loss = [-6.42, -0.31, -1.08, -4.75][place]!
    return {
      ...reasons[place],
      [period]: time,
      storageCode: depot.code,
      storageName: depot.name,
      oilCode: oil.code,
      oilName: oil.name,
      initAmount: opening.toFixed(2),
      initActualAmount: (opening - 0.62).toFixed(2),
      inStorageAmount: received.toFixed(2),
      outStorageAmount: issued.toFixed(2),
      adjustAmount: '0.00',
      finalAmount: book.toFixed(2),
      actualMeasureAmount: (book + loss).toFixed(2),
      [period === 'businessDate' ? 'overLossAmount' : 'approvalLossAmount']: (loss - 0.62).toFixed(
        2,
      ),
      densityLoss: (loss * 0.2).toFixed(2),
      realLoss: loss.toFixed(2),
      lossRate: (Math.abs(loss) / book).toFixed(4),
    }
  }

  return {
    'POST /page': ({ body }) => {
      // isConfirm must match exactly, so confirmed and open rows come from separate requests.
      // Depots match by prefix, with orgNo standing in for an empty storageCode. Both ends of the
      // horizon are inclusive and compared as text, so they need the format of the period.
      const { isConfirm, orgNo, startTimeHorizon, endTimeHorizon, oilCode, storageCode } = body.data
      const found = oils
        .map(rowOf)
        .filter(
          (row) =>
            row.isConfirm === isConfirm &&
            row.storageCode.startsWith(storageCode || orgNo) &&
            row[period] >= startTimeHorizon &&
            row[period] <= endTimeHorizon &&
            (!oilCode || row.oilCode === oilCode),
        )
      return ok(paged(found, body))
    },
    'POST /saveReasonExceptionConfirm': ({ body, user }) => {
      // The reason is changed in place. rowOf spreads it into the next answer, where the row moves
      // from the 'N' list to the 'Y' list.
      const { id, otherLossReason } = body
      Object.assign(byId(reasons, id), {
        isConfirm: 'Y',
        otherLossReason,
        dealUser: user.realname,
        dealTime: daysAgo(0),
      })
      return ok()
    },
  }
}

/**
 * Cuts off the tiny remainders that sums and differences of decimal fractions leave behind.
 */
const round = (tonnes: number) => Number(tonnes.toFixed(3))

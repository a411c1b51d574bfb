/*
 * Lets a station apply for new fuel and gas prices and carries each application through approval
 * to a receipt with nozzles. Only execute changes the listed prices, which quotes and later
 * applications read. A made-up history runs through the same steps when the handlers are built, so
 * the starting prices are its outcome. Submitted applications take that path with delays, which
 * lets a client see the states in between.
 */
import { daysAgo, fail, ok, paged, soon, under, type Handlers, type Json } from './answers'
import type { Chain, Person } from './data/chain'
import { minutesAgo } from './data/deliveries'

const status = { approved: 3, withdrawn: 4, rejected: 23, draft: 31, waiting: 35 }

/** Code, name, and the price at which it starts; a guide price leaves room of a few cents. */
const oils = [
  ['60206792', '92号汽油', 7.62],
  ['60206795', '95号汽油', 8.14],
  ['60100300', '0号柴油', 7.28],
] as const

const gases = [
  ['60300100', '压缩天然气', '立方米', 4.35],
  ['60300200', '液化天然气', '千克', 6.2],
] as const

/**
 * The unit code is the position in gases counted from one, so reordering that list would change
 * the codes.
 */
const gasGoods = gases.map(([productNo, productName, unitName], index) => ({
  productNo,
  productName,
  unitCode: String(index + 1),
  unitName,
}))

type Kind = 'fuel' | 'gas'

const round = (price: number) => Number(price.toFixed(2))

/** New prices that a station applies for, and what becomes of them at its nozzles. */
export function priceChanges({ people, organisation, approvals }: Chain): Handlers {
  const { manager, supervisor } = people
  const station = organisation(manager.orgCode)!

  /** What the nozzles ask for now; who serves himself pays ten cents less. */
  const listed = new Map<string, number>([
    ...oils.map(([productNo, , price]) => [productNo, price] as const),
    ...gases.map(([productNo, , , price]) => [productNo, price] as const),
  ])
  // Products come as number or text while the map has text keys, hence the conversion. A listed
  // price of 7.62 gives 7.52 for self-service. The product must be in the map, as a missing one
  // would yield NaN.
  const priceOf = (productNo: string | number) => {
    const oldListedPrice = listed.get(String(productNo))!
    return { oldListedPrice, oldSelfServicePrice: round(oldListedPrice - 0.1) }
  }

  const guidePriceNo = (days: number) => `ZD${daysAgo(days).slice(0, 10).replaceAll('-', '')}01`
  // One guide price dates from yesterday and one from eight days ago. The newer one comes first,
  // and goodsOf relies on that.
  const guidePrices = [1, 8].map((days, index) => ({
    id: `${4401 + index}`,
    guidePriceNo: guidePriceNo(days),
  }))
  const guided = (id: string) =>
    oils.map(([productNo, productName, start], place) => {
      // Current prices are read at each call, but the limits hang on the starting price and stay
      // put: 7.62 allows 7.12 to 7.92 however often the listed price moves. Only the second
      // product of the older guide price is shown as expired.
      const now = priceOf(productNo)
      return {
        productNo,
        productName,
        guidePriceMax: round(start + 0.3),
        guidePriceMin: round(start - 0.5),
        guidePricePerLiter: now.oldListedPrice,
        guidePriceOfSelfService: now.oldSelfServicePrice,
        ...now,
        guidePriceProductStatusName: id === guidePrices[1]!.id && place === 1 ? '已失效' : '生效中',
      }
    })

  // New entries go to the front of both lists, so the first one is the latest.
  const applications: Record<Kind, Json[]> = { fuel: [], gas: [] }
  const receipts: Record<Kind, Json[]> = { fuel: [], gas: [] }
  let lastId = 660

  // Files an application that waits for approval. The number joins the date and the id: the first
  // id is 661, so one made on 2031-05-04 becomes BJ20310504661.
  function apply(kind: Kind, { applyInfo, applyGroupInfo }: Json, who: Person, createTime: string) {
    const id = String(++lastId)
    const applyNo = `BJ${createTime.slice(0, 10).replaceAll('-', '')}${id}`
    // The same object goes to approvals and stays on the application. decide changes its node in
    // place, so it must not be replaced by a new object.
    const flow = {
      submitTime: createTime,
      approveFlowNodeDtoList: [{ nodeStatus: 1, approverRealname: supervisor.realname }] as Json[],
    }
    // The client's values are spread first, so it can't set id, status or creator itself. The old
    // prices are likewise overwritten with those listed now, which fixes them as of the time of
    // application.
    const application: Json = {
      applyInfo: {
        ...applyInfo,
        id,
        approvalId: `J${id}`,
        approveeId: applyNo,
        priceZone: '2',
        applyStatus: status.waiting,
        createByName: who.realname,
        createTime,
      },
      applyGroupInfo: applyGroupInfo.map((group: Json) => ({
        ...group,
        applyNo,
        groupInfoList: group.groupInfoList.map((goods: Json) => ({
          ...goods,
          ...priceOf(goods.productNo),
        })),
      })),
      flow,
    }
    approvals.set(application.applyInfo.approvalId, flow)
    applications[kind].unshift(application)
    return application
  }

  function decide(application: Json, applyStatus: number, time: string) {
    application.applyInfo.applyStatus = applyStatus
    Object.assign(application.flow.approveFlowNodeDtoList[0], {
      nodeStatus: applyStatus === status.approved ? 2 : 5,
      approveComment: applyStatus === status.approved ? '同意' : '请按本周指导价重新申请',
      approveTime: time,
    })
  }

  /** The new price counts from the first nozzle on that has it. */
  function execute(nozzle: Json, processStatus: number) {
    // Status 0 means still open and shows no new price. The others show the wanted price, but only
    // 1 and 5 also make it the listed one; with 2 the old price stays in force.
    Object.assign(nozzle, { processStatus, newPrice: processStatus ? nozzle.wanted : '' })
    if ([1, 5].includes(processStatus)) listed.set(String(nozzle.productNo), Number(nozzle.wanted))
  }

  /** An approved application reaches the nozzles; each has its own result. */
  function issue(kind: Kind, application: Json, issueStatus: number, results: number[]) {
    const { applyInfo, applyGroupInfo } = application
    // Nozzles are filled from the first group only, and the receipt takes over its application
    // number with BD in place of BJ.
    const [{ applyNo, groupInfoList }] = applyGroupInfo
    receipts[kind].unshift({
      id: `${applyInfo.id}1`,
      receiptNo: applyNo.replace('BJ', 'BD'),
      applyNo,
      priceZone: applyInfo.priceZone,
      issueStatus,
      issueTime: applyInfo.createTime,
      effectTime: applyInfo.effectTime || applyInfo.createTime,
      stationCode: station.code,
      nozzles: results.map((processStatus, index) => {
        // Products are dealt out in turn. With three fuels and four results, nozzles 1 and 4 get
        // the same product. Nozzle ids count from 11 behind the application id, so application 661
        // has 66111 to 66114.
        const goods = groupInfoList[index % groupInfoList.length]
        const nozzle = {
          id: `${applyInfo.id}${index + 11}`,
          gunNo: index + 1,
          productName: goods.productName,
          productNo: goods.productNo,
          oldPrice: goods.oldListedPrice,
          wanted: goods.newListedPrice,
        }
        execute(nozzle, processStatus)
        return nozzle
      }),
    })
  }

  // Sums up the nozzles of a receipt. One open nozzle keeps the whole at 0. Otherwise [1, 1, 1, 2]
  // gives 2 for a partial failure, [2, 2] gives 3 for a complete one, [1, 5] gives 5, and all ones
  // give 1.
  const overall = (nozzles: Json[]) => {
    const results = new Set(nozzles.map(({ processStatus }) => processStatus))
    if (results.has(0)) return 0
    if (results.has(2)) return results.size > 1 ? 2 : 3
    return results.has(5) ? 5 : 1
  }

  /** What an application asks for: all products of the kind, so much dearer than they are. */
  const goodsOf = (kind: Kind, step: number) =>
    (kind === 'fuel' ? guided(guidePrices[0]!.id) : gasGoods).map((goods) => {
      // The step is added to today's price, not to the starting one, so applications build on each
      // other. New prices are text with two decimals.
      const { oldListedPrice, oldSelfServicePrice } = priceOf(goods.productNo)
      return {
        ...goods,
        newListedPrice: (oldListedPrice + step).toFixed(2),
        newSelfServicePrice: (oldSelfServicePrice + step).toFixed(2),
      }
    })

  /** Days ago, status, and for what was approved its issue and its nozzles. */
  const history: [Kind, number, number, number?, number[]?][] = [
    ...Array.from({ length: 9 }, (_, index): [Kind, number, number, number, number[]] => [
      'fuel',
      90 - 7 * index,
      status.approved,
      3,
      [1, 1, 1, 1],
    ]),
    ['fuel', 21, status.rejected],
    ['fuel', 15, status.withdrawn],
    ['fuel', 9, status.approved, 3, [1, 1, 1, 2]],
    ['fuel', 3, status.approved, 4, [0, 0, 0, 0]],
    ['fuel', 1, status.waiting],
    ['gas', 30, status.approved, 3, [1, 1]],
    ['gas', 6, status.approved, 3, [2, 1]],
    ['gas', 2, status.waiting],
  ]
  // Up and down by ten cents in turn.
  let step = -0.1
  // Within a kind the entries must run from oldest to newest, since each one starts from the
  // prices the last left and is put in front of it. The step turns only for entries with results.
  // At the end the fuels are back at 7.62, 8.14 and 7.28, with ten cents more still open on the
  // nozzles. Compressed gas stands at 4.25 because its last rise failed, and liquefied gas is at
  // 6.2 again.
  for (const [kind, days, applyStatus, issueStatus, results] of history) {
    if (results) step = -step
    const time = minutesAgo(days * 1440)
    const applyInfo = {
      guidePriceNo: kind === 'fuel' ? guidePriceNo(days + 1) : undefined,
      changeReason: '周边竞争油站降价，客流下降',
      processMode: 2,
      // What still waits for its approval can't have begun.
      effectTime: daysAgo(applyStatus === status.waiting ? -1 : days - 1, '00:00:00'),
      endMode: 1,
      effectEndTime: '',
      attachmentList: ['undefined'],
    }
    const group = { changeArea: `${station.name}等1站`, groupInfoList: goodsOf(kind, step) }
    const application = apply(kind, { applyInfo, applyGroupInfo: [group] }, manager, time)
    if (applyStatus !== status.waiting) decide(application, applyStatus, time)
    if (results) issue(kind, application, issueStatus!, results)
  }
  // Both ends are inclusive, and a bound left out is open. Comparing text works because the
  // timestamps run from year to second.
  const within = (time: string, from?: string, to?: string) =>
    (!from || time >= from) && (!to || time <= to)

  const handlersOf = (kind: Kind): Handlers => {
    // Throws when nothing matches, so the routes below can use the receipt without a check.
    const receiptOf = (matches: (row: Json) => boolean) => {
      const row = receipts[kind].find(matches)
      if (!row) throw fail('1', '变价单不存在')
      return row
    }
    return {
      ...under(`/${kind}ChangePriceApply`, {
        'POST /page': ({ body }) => {
          const { createStartTime, createEndTime } = body.data
          const rows = applications[kind]
            .map(({ applyInfo, applyGroupInfo: [{ applyNo, changeArea }] }) => ({
              ...applyInfo,
              applyNo,
              changeArea,
            }))
            .filter(({ createTime }) => within(createTime, createStartTime, createEndTime))
          return ok(paged(rows, body))
        },
        'GET /getDetailById': ({ query }) => {
          // The detail leaves out the flow, which is handed to approvals under the approvalId
          // instead.
          const found = applications[kind].find(({ applyInfo }) => applyInfo.id === query.id)
          return found ? ok({ ...found, flow: undefined }) : fail('1', '申请单不存在')
        },
        'POST /submit': ({ body, user }) => {
          const application = apply(kind, body, user, daysAgo(0))
          // The request is answered while the application still waits. Approval and a receipt with
          // four open nozzles follow later, and the prices change only after a second delay.
          soon(() => {
            decide(application, status.approved, daysAgo(0))
            issue(kind, application, 3, [0, 0, 0, 0])
            // issue has just put its receipt in front, so this is the right one as long as nothing
            // runs in between. Keeping the object also protects the later step from newer
            // receipts.
            const [receipt] = receipts[kind]
            soon(() => receipt.nozzles.forEach((nozzle: Json) => execute(nozzle, 1)))
          })
          return ok()
        },
      }),
      ...under(`/${kind}ChangePriceReceipt`, {
        'POST /page': ({ body }) => {
          const { applyNo, receiptNo, issueStartTime, issueEndTime } = body.data
          const rows = receipts[kind]
            .filter(
              (row) =>
                (!applyNo || row.applyNo === applyNo) &&
                (!receiptNo || row.receiptNo === receiptNo) &&
                within(row.issueTime, issueStartTime, issueEndTime),
            )
            .map(({ nozzles, ...row }) => ({ ...row, processStatus: overall(nozzles) }))
          return ok(paged(rows, body))
        },
        'GET /getProcessResult': ({ query }) =>
          ok(receiptOf(({ receiptNo }) => receiptNo === query.receiptNo).nozzles),
        'POST /batchIssue': ({ body: [{ receiptId }] }) => {
          const receipt = receiptOf(({ id }) => id === String(receiptId))
          // The receipt stands at 2 while the nozzles are being worked on and goes to 3 together
          // with their results.
          receipt.issueStatus = 2
          soon(() => {
            receipt.issueStatus = 3
            receipt.nozzles.forEach((nozzle: Json) => execute(nozzle, 1))
          })
          return ok(null, '下发成功')
        },
        'POST /updateProcessStatusByManual': ({ body }) => {
          const isMeant = ({ id }: Json) => id === String(body.id)
          // A nozzle is known only by its id, so its receipt is searched first and then the nozzle
          // in it. Status 5 also makes the wanted price the listed one, just as a successful issue
          // does.
          execute(receiptOf(({ nozzles }) => nozzles.some(isMeant)).nozzles.find(isMeant), 5)
          return ok()
        },
      }),
    }
  }

  return {
    ...under('/fuelsalesapi/bc-product', {
      ...handlersOf('fuel'),
      ...handlersOf('gas'),
      'POST /fuelChangePriceApply/getShowLabelByChangeArea': () => ok(),
      'POST /fuelGuidePrice/getByStationCode': () => ok(guidePrices),
      'GET /fuelGuidePrice/getDetailById': ({ query }) => ok({ detailList: guided(query.id!) }),
      'POST /fuelListedPrice/listNewestListPrice': ({ body }) =>
        ok(
          gases
            .filter(([productNo]) => body.productNoList.map(String).includes(productNo))
            // Prices know their product by a number, products by a text.
            .map(([productNo]) => ({
              productNo: Number(productNo),
              listedPrice: listed.get(productNo),
            })),
        ),
      'GET /fuelAttachment/getByBizTypeAndBizId': ({ query }) => {
        const isMeant = ({ applyGroupInfo: [{ applyNo }] }: Json) => applyNo === query.businessNo
        return ok(applications.gas.find(isMeant)?.applyInfo.attachmentList ?? null)
      },
    }),
    'GET /fuelopapi/bc-product/fuelStatus/getNormalByParams': () => ok(gasGoods),
  }
}

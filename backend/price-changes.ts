import { daysAgo, fail, ok, paged, under, type Handlers, type Json } from './answers'
import type { Chain, Person } from './data/chain'
import { minutesAgo } from './data/deliveries'

const status = { approved: 3, withdrawn: 4, rejected: 23, draft: 31, waiting: 35 }

/** Code, name, listed price, self-service price; a guide price leaves room of a few cents. */
const oils = [
  ['60206792', '92号汽油', 7.62, 7.52],
  ['60206795', '95号汽油', 8.14, 8.04],
  ['60100300', '0号柴油', 7.28, 7.18],
] as const

const gases = [
  ['60300100', '压缩天然气', '立方米', 4.35],
  ['60300200', '液化天然气', '千克', 6.2],
] as const

type Kind = 'fuel' | 'gas'

const round = (price: number) => Number(price.toFixed(2))

/** New prices that a station applies for, and what becomes of them at its nozzles. */
export function priceChanges({ people, organisation, approvals }: Chain): Handlers {
  const { manager, supervisor } = people
  const station = organisation(manager.orgCode)!

  const guidePrices = [1, 8].map((days, index) => ({
    id: `${4401 + index}`,
    guidePriceNo: `ZD${daysAgo(days).slice(0, 10).replaceAll('-', '')}0${index + 1}`,
    detailList: oils.map(([productNo, productName, listed, selfService], place) => ({
      productNo,
      productName,
      guidePriceMax: round(listed + 0.3),
      guidePriceMin: round(listed - 0.5),
      guidePricePerLiter: listed,
      guidePriceOfSelfService: place === 2 ? null : selfService,
      oldListedPrice: listed,
      oldSelfServicePrice: selfService,
      guidePriceProductStatusName: index && place === 1 ? '已失效' : '生效中',
    })),
  }))

  const applications: Record<Kind, Json[]> = { fuel: [], gas: [] }
  const receipts: Record<Kind, Json[]> = { fuel: [], gas: [] }
  let lastId = 660

  function apply(kind: Kind, { applyInfo, applyGroupInfo }: Json, who: Person, createTime: string) {
    const id = String(++lastId)
    const applyNo = `BJ${createTime.slice(0, 10).replaceAll('-', '')}${id}`
    const flow = {
      submitTime: createTime,
      approveFlowNodeDtoList: [{ nodeStatus: 1, approverRealname: supervisor.realname }] as Json[],
    }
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
          oldListedPrice: gases.find(([productNo]) => productNo === goods.productNo)?.[3],
          ...goods,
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

  /** An approved application reaches the nozzles; each has its own result. */
  function issue(kind: Kind, application: Json, issueStatus: number, results: number[]) {
    const { applyInfo, applyGroupInfo } = application
    const [{ applyNo, groupInfoList }] = applyGroupInfo
    receipts[kind].push({
      id: `${applyInfo.id}1`,
      receiptNo: applyNo.replace('BJ', 'BD'),
      applyNo,
      priceZone: applyInfo.priceZone,
      issueStatus,
      issueTime: applyInfo.createTime,
      effectTime: applyInfo.effectTime || applyInfo.createTime,
      stationCode: station.code,
      nozzles: results.map((processStatus, index) => {
        const goods = groupInfoList[index % groupInfoList.length]
        return {
          id: `${applyInfo.id}${index + 11}`,
          gunNo: index + 1,
          productName: goods.productName,
          productNo: goods.productNo,
          processStatus,
          oldPrice: goods.oldListedPrice ?? goods.listedPrice,
          newPrice: processStatus ? goods.newListedPrice : '',
        }
      }),
    })
  }

  const overall = (nozzles: Json[]) => {
    const results = new Set(nozzles.map(({ processStatus }) => processStatus))
    if (results.has(0)) return 0
    if (results.has(2)) return results.size > 1 ? 2 : 3
    return results.has(5) ? 5 : 1
  }

  const fuelGoods = oils.map(([productNo, productName, listed, selfService]) => ({
    productNo,
    productName,
    guidePriceMax: round(listed + 0.3),
    guidePriceMin: round(listed - 0.5),
    oldListedPrice: listed,
    oldSelfServicePrice: selfService,
    newListedPrice: (listed - 0.12).toFixed(2),
    newSelfServicePrice: (selfService - 0.12).toFixed(2),
  }))
  const gasGoods = gases.map(([productNo, productName, unitName, listedPrice]) => ({
    productNo,
    productName,
    unitName,
    oldListedPrice: listedPrice,
    newListedPrice: (listedPrice + 0.15).toFixed(2),
  }))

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
    ['fuel', 9, status.approved, 3, [1, 2, 1, 5]],
    ['fuel', 3, status.approved, 4, [0, 0, 0, 0]],
    ['fuel', 1, status.waiting],
    ['gas', 30, status.approved, 3, [1, 1]],
    ['gas', 6, status.approved, 3, [2, 1]],
    ['gas', 2, status.waiting],
  ]
  for (const [kind, days, applyStatus, issueStatus, results] of history) {
    const time = minutesAgo(days * 1440)
    const applyInfo = {
      guidePriceNo: kind === 'fuel' ? guidePrices[1]!.guidePriceNo : undefined,
      changeReason: '周边竞争油站降价，客流下降',
      processMode: 2,
      effectTime: minutesAgo(days * 1440 - 600),
      endMode: 1,
      effectEndTime: '',
      attachmentList: ['undefined'],
    }
    const groupInfoList = kind === 'fuel' ? fuelGoods : gasGoods
    const group = { changeArea: `${station.name}等1站`, groupInfoList }
    const application = apply(kind, { applyInfo, applyGroupInfo: [group] }, manager, time)
    if (applyStatus !== status.waiting) decide(application, applyStatus, time)
    if (results) issue(kind, application, issueStatus!, results)
  }
  for (const rows of Object.values(receipts)) rows.reverse()

  const within = (time: string, from?: string, to?: string) =>
    (!from || time >= from) && (!to || time <= to)

  const handlersOf = (kind: Kind): Handlers => {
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
          const found = applications[kind].find(({ applyInfo }) => applyInfo.id === query.id)
          return found ? ok({ ...found, flow: undefined }) : fail('1', '申请单不存在')
        },
        'POST /submit': ({ body, user }) => {
          apply(kind, body, user, daysAgo(0))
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
          receiptOf(({ id }) => id === receiptId).issueStatus = 2
          return ok(null, '下发成功')
        },
        'POST /updateProcessStatusByManual': ({ body }) => {
          const isMeant = ({ id }: Json) => id === body.id
          receiptOf(({ nozzles }) => nozzles.some(isMeant)).nozzles.find(isMeant).processStatus = 5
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
      'GET /fuelGuidePrice/getDetailById': ({ query }) =>
        ok(guidePrices.find(({ id }) => id === query.id) ?? null),
      'POST /fuelListedPrice/listNewestListPrice': ({ body }) =>
        ok(
          gases
            .filter(([productNo]) => body.productNoList.includes(productNo))
            .map(([productNo, , , listedPrice]) => ({ productNo, listedPrice })),
        ),
      'GET /fuelAttachment/getByBizTypeAndBizId': ({ query }) => {
        const isMeant = ({ applyGroupInfo: [{ applyNo }] }: Json) => applyNo === query.businessNo
        return ok(applications.gas.find(isMeant)?.applyInfo.attachmentList ?? null)
      },
    }),
    'GET /fuelopapi/bc-product/fuelStatus/getNormalByParams': () =>
      ok(
        gases.map(([productNo, productName, unitName], index) => ({
          productNo,
          productName,
          unitCode: String(index + 1),
          unitName,
        })),
      ),
  }
}

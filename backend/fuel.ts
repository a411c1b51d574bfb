/*
 * Keeps the applications of stations to move or use fuel, and leads them through approval. An
 * application is added as a draft, started with an empty flow, and gets one waiting step at a
 * time; each decision closes the last step and either opens the next or settles the application.
 * Past cases run through these same functions when the handlers are built, so they look like those
 * made later. Tanks are derived from the deliveries on each call and are not changed by an
 * application.
 */
import { daysAgo, fail, ok, paged, under, type Handlers, type Json } from './answers'
import type { Chain, Person } from './data/chain'
import { minutesAgo } from './data/deliveries'

const status = { draft: 0, waiting: 2, approved: 3, rejected: 4, expired: 9 }
/**
 * Steps have numbers of their own: an agreed step is 2, while the application it settles is 3.
 */
const node = { waiting: 1, agreed: 2, refused: 5 }
/**
 * Sent with a successful answer to ask whether to go on. The caller repeats its call with the mark
 * below, and any mark that isn't empty skips the question.
 */
const objection = 'B_B11_005999'
const insisting = '2'

/** Gas and urea, which every station keeps beside its oil. */
const otherTanks: readonly Parameters<typeof tank>[] = [
  ['Q1', 20, '60300100', '压缩天然气', '立方米', 4000, 2315.6, '#cfe8d8'],
  ['Q2', 20, '60300100', '压缩天然气', '立方米', 4000, 3102, '#cfe8d8'],
  ['N1', 30, '60900320', '车用尿素', '升', 5000, 1870.4, '#d9d2f0'],
]

/**
 * Serves as the default colour in tank, by fuel number. Gas and urea bring their own.
 */
const colours: Record<string, string> = {
  '60206792': '#f9dfb0',
  '60206795': '#c5dcfa',
  '60206798': '#f6c8c8',
  '60100300': '#d4dae4',
}

/** Fuel that a station asks to move or to use itself, its approval, and what is in the tanks. */
export function fuel({ people, organisation, deliveries, approvals }: Chain): Handlers {
  const { clerk, manager, supervisor } = people
  const nameOf = ({ realname, staffShortNo }: Person) => `${realname}(${staffShortNo})`

  // Reads the deliveries each time, so volumes are up to date. Oil tanks get a zero before their
  // number and have their text amounts turned into numbers; a station without oil tanks has no
  // others either.
  const tanksOf = (stationCode: string) => {
    const oils = deliveries.tanks.get(stationCode)
    if (!oils) return []
    return [
      ...oils.map(({ tankId, oilCode, oilName, effInv, invVolume }) =>
        tank(`0${tankId}`, 10, oilCode, oilName, '升', Number(effInv), Number(invVolume)),
      ),
      ...otherTanks.map((fields) => tank(...fields)),
    ]
  }

  // The order counts: an application takes either the first step or both. The supervisor may also
  // decide the first one.
  const steps = [
    { nodeName: '站经理审批', childNodeRel: 1, approvers: [manager, supervisor] },
    { nodeName: '分公司业务审批', childNodeRel: 0, approvers: [supervisor] },
  ]
  /** What leaves the station or needs a builder is also for the branch to decide. */
  const stepsOf = ({ applyType }: Json) =>
    steps.slice(0, ['1', '22'].includes(String(applyType)) ? 2 : 1)

  // Opens the next step. The length of the flow is its index, 0 for a fresh application, so there
  // must be a step left. The approvers stay out of the flow and only their names go in, with a
  // semicolon at both ends.
  function reach(application: Json) {
    const { approvers, ...step } = stepsOf(application)[application.flow.length]!
    const approversRealname = `;${approvers.map(({ realname }) => realname).join(';')};`
    application.flow.push({
      ...step,
      nodeStatus: node.waiting,
      approvalFlowChildNodeDtoList: [{ childNodeStatus: node.waiting, approversRealname }],
    })
  }

  // Empties the flow, so an application handed in again begins at the first step.
  function start(application: Json) {
    Object.assign(application, { receiptStatus: status.waiting, flow: [] })
    reach(application)
  }

  // Closes the waiting step, so the application must have been started. With applyType '1' the
  // first consent finds 1 step of 2 and opens the second; the next finds 2 of 2 and approves. A
  // refusal ends it at once, whatever steps remain.
  function decide(application: Json, who: Person, agrees: boolean, comment: string, time: string) {
    const nodeStatus = agrees ? node.agreed : node.refused
    const step = application.flow.at(-1)
    Object.assign(step, { nodeStatus, approveTime: time })
    Object.assign(step.approvalFlowChildNodeDtoList[0], {
      childNodeStatus: nodeStatus,
      approverRealname: who.realname,
      childApprovalComment: comment,
      updateTime: time,
    })
    application.updateTime = time
    if (!agrees) application.receiptStatus = status.rejected
    else if (application.flow.length < stepsOf(application).length) reach(application)
    else Object.assign(application, { receiptStatus: status.approved, usedStatus: 24 })
  }

  // The status is tested first because a draft may have no flow to count. People are compared as
  // objects, so the caller must be the very one from the chain.
  const isAsked = (application: Json, who: Person) =>
    application.receiptStatus === status.waiting &&
    stepsOf(application)[application.flow.length - 1]!.approvers.includes(who)

  let lastId = 880
  const applications: Json[] = []

  function add(fields: Json, who: Person, createTime: string) {
    const { tankNo, fuelNo, stationCode } = fields
    // Looks for the tank by number, or, if none is given, takes the first with the same fuel. The
    // unit comes from it, so one of the two has to match.
    const source = tanksOf(stationCode).find(
      (one) => one.fuelTankNo === tankNo || (!tankNo && one.fuelNo === String(fuelNo)),
    )!
    const id = ++lastId
    // What was sent comes first, so that id, receipt number, status and author always come from
    // here and can't be set by the body.
    const application: Json = {
      ...fields,
      id,
      receiptNo: `YK${createTime.slice(0, 10).replaceAll('-', '')}${id}`,
      receiptStatus: status.draft,
      stationName: organisation(stationCode)!.name,
      createBy: who.userId,
      createByName: nameOf(who),
      createTime,
      updateTime: createTime,
      meteringUnit: source.basicUnit,
      approvalId: `F${id}`,
      usedVolume: null,
    }
    applications.push(application)
    return application
  }

  for (const [index, past] of history.entries()) {
    const [day, applyType, from, applyVolume, applyReason, decisions, more] = past
    // Minutes since the application was made: day 1 at index 3 gives 1440 + 75 + 21 = 1536. The
    // index keeps cases of one day apart.
    const since = day * 1440 + 75 + index * 7
    const source = tanksOf(clerk.orgCode).find(({ fuelTankNo }) => fuelTankNo === from)!
    // Compared as text: '51' and '72' are above '50', but so are neither '3' nor '22'. These cases
    // are kept without a tank number and find their unit by the fuel.
    const special = applyType > '50'
    const application = add(
      {
        applyType,
        stationCode: clerk.orgCode,
        fuelNo: source.fuelNo,
        fuelName: source.fuelName,
        fuelCategoryCode: source.categoryCode,
        tankNo: special ? undefined : from,
        applyVolume,
        applyReason,
        expectDate: daysAgo(day - 1).slice(0, 10),
        effectDate: daysAgo(more?.receiptStatus === status.expired ? 1 : day - 7).slice(0, 10),
        truckFlag: 1,
      },
      applyType === '22' ? manager : clerk,
      minutesAgo(since),
    )
    // An empty text is not a draft: it starts the application and leaves it waiting.
    if (decisions !== undefined) start(application)
    for (const decision of decisions ?? '') {
      const who = application.flow.length === 2 ? supervisor : manager
      const agrees = decision === '+'
      const comment = agrees ? '同意' : '本周已安排进油，请下周再申请'
      // Decisions follow at half-hour steps. A case from 3011 minutes ago with '++' is decided
      // 2981 and 2951 minutes ago, as the flow is one longer by then.
      decide(application, who, agrees, comment, minutesAgo(since - 30 * application.flow.length))
    }
    // Comes last, so that a status given here, such as expired, replaces the one set by start.
    Object.assign(application, more)
  }

  const find = (receiptNo: string) => applications.find((one) => one.receiptNo === receiptNo)!
  const decided = () => fail('B_B11_005002', '该申请已处理，请刷新后重试')

  /** Litres that a station asks to take out of one tank, and doesn't have in it. */
  const exceedsStock = ({ stationCode, applyVolume, tankNo }: Json) =>
    tanksOf(stationCode).some(
      ({ fuelTankNo, fuelVolume }) => fuelTankNo === tankNo && Number(applyVolume) > fuelVolume,
    )

  return {
    ...under('/generalmgtapi/bc-stationop/fuelTank', {
      // Tanks know their fuel by a number, applications by a text.
      'POST /list': ({ body }) =>
        ok(
          tanksOf(body.orgCode)
            .filter((one) => (body.fillType ?? one.fillType) === one.fillType)
            .map((one) => ({ ...one, fuelNo: Number(one.fuelNo) })),
        ),
      'POST /getTankRealTimeInventory': ({ body: { orgCode, fuelTankNoList: wanted } }) =>
        ok(tanksOf(orgCode).filter(({ fuelTankNo }) => !wanted || wanted.includes(fuelTankNo))),
    }),
    ...under('/generalmgtapi/bc-stationop/fuelApplication', {
      'POST /page': ({ body }) => {
        const { applyTypeList, receiptStatus, startTime, endTime, stationCode } = body.data
        // An empty status means any; it can't be tested for truth, since a draft is 0. Station
        // codes match by their beginning, so a branch finds its stations. Times are compared as
        // text.
        const rows = applications.filter(
          (one) =>
            (!applyTypeList.length || applyTypeList.map(String).includes(String(one.applyType))) &&
            (receiptStatus === '' || Number(receiptStatus) === one.receiptStatus) &&
            (!stationCode.length ||
              stationCode.some((code: string) => one.stationCode.startsWith(code))) &&
            one.createTime >= startTime &&
            one.createTime <= endTime,
        )
        return ok(
          paged(
            rows.sort((a, b) => (a.createTime < b.createTime ? 1 : -1)),
            body,
          ),
        )
      },
      'GET /getFuelAppReceipt': ({ query, user }) => {
        const application = find(query.receiptNo!)
        if (!application) return ok(null)
        // Setting the flow to undefined keeps it out of the answer, as it has a call of its own.
        // The right to decide depends on who asks.
        return ok({ ...application, flow: undefined, approvalAuth: isAsked(application, user) })
      },
      'POST /getSelfFuelDetail': ({ body }) => {
        const { applyVolume, usedVolume, usedStatus } = find(body.receiptNo) ?? {}
        // A volume of null counts as 0. For 60 litres with 25.5 used, 34.5 remain.
        return ok({ availableVolume: applyVolume - usedVolume, usedVolume, usedStatus })
      },
      'POST /save': ({ body, user }) => {
        add(body, user, daysAgo(0))
        return ok()
      },
      'POST /update': ({ body }) => {
        Object.assign(find(body.receiptNo), body)
        return ok()
      },
      'POST /submit': ({ body, user }) => {
        // Asks before anything is stored, so a caller who gives up leaves no trace. Without a tank
        // number no tank matches and the question doesn't come up.
        if (!body.forceMark && exceedsStock(body)) {
          const checkMsg = '申请数量大于油罐当前库存，是否继续提交？'
          return ok({ notBlockCode: objection, checkMsg, forceMark: insisting })
        }
        // A saved draft takes over the changes; without a receipt number the application is made
        // here and started at once.
        const application = body.receiptNo
          ? Object.assign(find(body.receiptNo), body)
          : add(body, user, daysAgo(0))
        start(application)
        return ok(null, '提交成功')
      },
      'POST /cancel': ({ body }) => {
        const application = find(body.receiptNo)
        // Anything but a draft goes back to being one and loses its flow, so it can be changed and
        // handed in again.
        if (application.receiptStatus === status.draft) return decided()
        Object.assign(application, { receiptStatus: status.draft, flow: [] })
        return ok()
      },
      'POST /approval': ({ body, user }) => {
        const [{ receiptNo, forceMark }] = body.receiptItemList
        const application = find(receiptNo)
        // Tested again on each decision, because the step may have been closed since the page was
        // loaded.
        if (!isAsked(application, user)) return decided()
        const agrees = body.receiptStatus === status.approved
        // Only consent is questioned, and only from the day after the expected date. Nothing has
        // changed by then, so the call can be repeated.
        if (agrees && !forceMark && application.expectDate < daysAgo(0).slice(0, 10)) {
          const checkResList = [{ receiptNo, forceMark: insisting }]
          return ok({ notBlockCode: objection, checkResList }, '预计执行日期已过，是否仍然同意？')
        }
        const { fromStationCode, fromStationName, fromTankNo } = body
        // The station that takes part is noted only if the approver names one, before the step is
        // closed.
        if (fromStationCode) {
          Object.assign(application, { fromStationCode, fromStationName, fromTankNo })
        }
        decide(application, user, agrees, body.approvalComments, daysAgo(0))
        return ok()
      },
    }),
    ...under('/sysmgtapi/bc-approval', {
      'GET /approvalEngine/getFlow': ({ query }) => {
        // Approvals of other modules share this route and are looked up first, by flow; fuel
        // applications are found by receipt number.
        const other = approvals.get(query.flowId!)
        if (other) return ok(other)
        const application = find(query.approveeId!)
        if (!application) return ok(null)
        // The number of steps serves as the template's id: the call below cuts that many from the
        // list, so '1' gives the first step and '2' both.
        const templateId = stepsOf(application).length
        return ok({ templateId, approveFlowNodeDtoList: application.flow ?? [] })
      },
      'GET /approvalTemplate/getTemplateById': ({ query }) =>
        ok({
          nodeList: steps.slice(0, Number(query.templateId)).map(({ approvers, ...step }) => ({
            ...step,
            showName: approvers.map(({ realname }) => realname).join(','),
          })),
        }),
    }),
  }
}

/** A tank with its latest reading. */
function tank(
  fuelTankNo: string,
  fillType: number,
  fuelNo: string,
  fuelName: string,
  basicUnit: string,
  tankCapacity: number,
  fuelVolume: number,
  colour = colours[fuelNo],
) {
  // Only oil has water beneath it, and the volume includes it. A urea tank of 5000 with 1870.4 has
  // none: its level is 1870.4 / 5000 × 2400 = 898, there is room for 3129.6, and the warnings lie
  // at 1250 and 4500.
  const water = fillType === 10 ? 18.5 : 0
  const volume = fuelVolume + water
  return {
    fuelTankNo,
    fillType,
    fuelNo,
    fuelName,
    categoryCode: `${fillType}${fuelNo.slice(0, 4)}`,
    basicUnit,
    tankCapacity,
    colour,
    readingTime: daysAgo(0).slice(0, 16),
    fuelVolume,
    fuelWaterVolume: Number(volume.toFixed(1)),
    fuelWaterHeight: Math.round((volume / tankCapacity) * 2400),
    waterHeight: water && 21,
    tankEmptyVolume: Number((tankCapacity - volume).toFixed(1)),
    temperature: 18.6,
    warningLow: tankCapacity * 0.25,
    warningHigh: tankCapacity * 0.9,
    meteringMode: fillType === 10 ? '10' : '20',
  }
}

/**
 * The decisions are a text with '+' or '-' for each step in turn. Whatever stands in the last
 * field is laid over the finished application.
 */
type Past = readonly [
  day: number,
  applyType: string,
  tank: string,
  volume: number,
  reason: string,
  /** What each approver said, or nothing for a draft. */
  decisions?: string,
  more?: Json,
]

const receiver = {
  fromStationCode: 'S-51-01-002',
  fromStationName: '成都人民南路加油站',
  fromTankNo: '02',
}

/**
 * Each tank must be one of the clerk's station, as fuel and unit are read from it. A second sign
 * is only possible for types '1' and '22', and nothing may follow a '-'.
 */
const history: readonly Past[] = [
  [0, '3', '01', 3000, '01号罐计划检修，余油倒入02号罐', '', { fromTankNo: '02' }],
  [0, '51', '01', 20, '3号加油机更换流量计后试机'],
  [0, '1', '04', 4000, '人民南路站柴油临时断供，申请调拨支援', ''],
  [1, '21', '03', 150, '季度例行清罐', ''],
  [1, '53', '04', 60, '停电期间发电机用油', '+', { usedVolume: 25.5, usedStatus: 25 }],
  [2, '72', 'N1', 10, '尿素加注机检定', ''],
  [2, '61', 'Q1', 35, '加气机年度检定', '+', { usedVolume: 35, usedStatus: 26 }],
  [2, '22', '05', 600, '05号罐防渗改造前清罐', '+'],
  [2, '1', '02', 5000, '人民南路站节日保供', '++', receiver],
  [3, '52', '02', 15, '加油枪更换后排空管线', '-'],
  [3, '21', '02', 120, '液位仪报告罐底积水，申请清罐', '+'],
  [4, '63', 'Q2', 80, '站内应急供暖', '', { receiptStatus: status.expired }],
  [4, '71', 'N1', 5, '更换尿素泵后试机', '+'],
  [5, '3', '02', 2000, '平衡两罐库存', '+', { fromTankNo: '01' }],
  [5, '52', '01', 18, '计量检定不回罐', '', { receiptStatus: 8 }],
  [6, '51', '04', 20, '例行自校', '+', { usedVolume: 20, usedStatus: 26 }],
]

/*
 * Answers the requests around closing a station's business day. The rows in `days` are built once
 * per call of `dayEnd` and are the state its handlers share: obstacles, reasons, application
 * numbers and approvals are all written onto the row itself. A check reads that row afresh and
 * reports what is in the way, so a reason or application entered in between changes the next
 * answer. Handlers for a single day fetch its row through `dayOf`, which ends the request if there
 * is none.
 */
import { daysAgo, fail, ok, paged, soon, under, type Handlers, type Json } from './answers'
import { cashToPack } from './cash'
import type { Chain } from './data/chain'
import type { Tank } from './data/deliveries'

/**
 * These numbers go out as `bizStatus` and are compared with the client's `bizStatusList`, so they
 * are part of the interface.
 */
const state = { open: 1, waiting: 2, closed: 3 }

/** Business days with what stands in their way, authorisation codes, and handheld terminals. */
export function dayEnd(chain: Chain): Handlers {
  const { organisations, people, deliveries } = chain
  const own = people.manager.orgCode
  const stations = organisations.filter(({ type }) => type === '80')
  // The own station gets 25 days and the others 3. Day 0 is open; at the own station days 1 to 6
  // wait and 7 to 24 are closed, elsewhere day 1 waits and day 2 is closed. A day runs from 23:30
  // on the eve to 23:30. Spreading `false` or `undefined` adds no fields, so the troubles and
  // losses land on the own station alone.
  const days: Json[] = stations
    .flatMap(({ code, name }) =>
      Array.from({ length: code === own ? 25 : 3 }, (_, ago) => ({
        stationCode: code,
        stationName: name,
        businessDay: daysAgo(ago).slice(0, 10),
        startTime: daysAgo(ago + 1, '23:30:00'),
        endTime: daysAgo(ago, '23:30:00'),
        bizStatus: !ago ? state.open : ago < (code === own ? 7 : 2) ? state.waiting : state.closed,
        ...(code === own && troubles[ago]?.()),
        ...(code === own && ago === 3 && { losses: deliveries.tanks.get(code)!.map(tankLoss) }),
      })),
    )
    .sort((a, b) => b.businessDay.localeCompare(a.businessDay))

  const dayOf = ({ stationCode, businessDay }: Json): Json => {
    const day = days.find(
      (day) => day.stationCode === stationCode && day.businessDay === businessDay,
    )
    // Throwing instead of returning the failure spares callers a test: past `dayOf` they hold a
    // row they may change.
    if (!day) throw fail('B_B11_002001', '营业日不存在')
    return day
  }
  // Codes match by prefix, so a parent organisation covers the stations whose codes begin with its
  // own. Without a list nothing matches.
  const isBelow = (day: Json, orgList: Json[] = []) =>
    orgList.some(({ orgCode }) => day.stationCode.startsWith(orgCode))

  return {
    ...under('/generalmgtapi/bc-stationop/endDayManage', {
      'POST /pageEndDay': ({ body }) => {
        const { orgList, bizStatusList: states } = body.data
        // A missing `bizStatusList` lets each state through, but an empty one selects nothing,
        // because `includes` then gives `false` and `??` keeps it.
        const wanted = days.filter(
          (day) => isBelow(day, orgList) && (states?.includes(day.bizStatus) ?? true),
        )
        return ok(paged(wanted, body))
      },
      'GET /check': ({ query }) => {
        const day = dayOf(query)
        // The tills of the last shift get through in the end.
        if (day.block?.[0] === 'BCL000009') soon(() => delete day.block)
        // Worked out at each check, since cash can be packed between two of them, and passed on in
        // a copy so that the row never holds an outdated answer.
        const isPacked = !cashToPack(chain, day.stationCode, day.businessDay)
        return ok({ ...checkDay({ ...day, isPacked }), sign: `QS-${query.businessDay}` })
      },
      'POST /approve': ({ body, user }) => {
        const day = dayOf(body)
        if (day.bizStatus !== state.waiting) return fail('B_B11_002002', '该营业日已审核')
        day.bizStatus = state.closed
        const audit = { approveBy: user.realname, approveTime: daysAgo(0) }
        // Stamps the same loss objects that the profit and loss list returns, so the approval
        // shows there too. Days without losses pass through the empty default.
        for (const loss of day.losses ?? []) Object.assign(loss, audit)
        return ok()
      },
    }),
    ...under('/generalmgtapi/bc-stationop/profitLoss', {
      'POST /pageProfitLossRecord': ({ body }) => {
        const { orgList, startTime } = body.data
        const wanted = days.filter(
          (day) => isBelow(day, orgList) && startTime.startsWith(day.businessDay),
        )
        return ok(
          paged(
            wanted.flatMap(({ losses = [] }) => losses.filter((loss: Json) => loss.isProfitLoss)),
            body,
          ),
        )
      },
      'POST /enterReason': ({ body }) => {
        const loss = dayOf(body).losses.find(({ tankNo }: Json) => tankNo === body.tankNo)
        loss.reason = body.reason
        return ok(null, '保存成功')
      },
    }),
    ...under('/generalmgtapi/bc-stationop/gunAccountDiff', {
      'POST /getDiff': ({ body }) => ok(dayOf(body).guns),
      'POST /save': ({ body }) => {
        if (!body.applyReason) return fail('B_B11_002003', '申请原因不能为空')
        // The number is the day without its dashes: 2024-05-03 gives CY20240503. Once it is on the
        // row, `checkDay` no longer stops at the nozzle differences.
        dayOf(body).diffApplyNo = `CY${body.businessDay.replaceAll('-', '')}`
        return ok(null, '申请成功')
      },
    }),
    'POST /generalmgtapi/bc-stationop/deviceAccess/internetQr': ({ body }) =>
      ok({ ...body, accessCode: Math.random().toString(36).slice(2, 10).toUpperCase() }),
    'GET /generalmgtapi/bc-employee/employee/getEmployeeListByOrgCode': ({ query }) => {
      // Station and role are tested on the same post, so a manager of another station who has an
      // ordinary post here counts as an employee here.
      const team = (wanted: boolean) =>
        Object.values(people).filter(({ posts }) =>
          posts.some(
            ({ orgCode, role }) => orgCode === query.orgCode && (role === 'manager') === wanted,
          ),
        )
      return ok({ stationManagerList: team(true), employeeList: team(false) })
    },
    'POST /sysmgtapi/bc-userauth/login/generateGasManagerAuthCode': () =>
      ok({
        authCode: String(Date.now()).slice(-6),
        authCodeStateDesc: '有效',
        createTime: daysAgo(0),
        expireTime: daysAgo(0, '23:59:59'),
      }),
  }
}

/**
 * `checkDay` recognises this warning by comparing the text, so both places must use this constant.
 */
const unpacked = '有2个班次的现金尚未封包'

/** What stands in the way of a day, by how long ago it was. */
const troubles: Record<number, () => Json> = {
  1: () => ({ warnings: ['存在1笔未完成的挂账单', unpacked] }),
  4: () => ({ guns: nozzles }),
  5: () => ({ block: ['BCL000008', '当前营业日天然气罐超出损溢限额'] }),
  6: () => ({ block: ['BCL000009', '当前营业日存在未上传的班次，请稍后再试'] }),
}

/**
 * The order decides what is reported: a fixed block, then losses without a reason, then nozzle
 * differences without an application, and the first one found hides the rest. Warnings come last
 * and merely ask for consent. `checkResult` is 1 when blocked, 2 when there is something to ask
 * and 0 otherwise. With packed cash, yesterday's two warnings shrink to one.
 */
function checkDay({ warnings = [], losses, guns, diffApplyNo, block, isPacked }: Json) {
  const blocked = (taskNo: string, message: string) => ({
    checkResult: 1,
    taskNo,
    msgList: [message],
  })
  if (block) return blocked(block[0], block[1])
  if (losses?.some(({ isProfitLoss, reason }: Json) => isProfitLoss && !reason)) {
    return blocked('BCL000007', '当前营业日有油罐超出损溢限额，请先记录超标原因。')
  }
  if (guns && !diffApplyNo) {
    return blocked('BCL000066', '当前营业日枪出量与销售量差异超出限额，请发起差异申请。')
  }
  const msgList = warnings
    .filter((text: string) => text !== unpacked || !isPacked)
    .map((text: string) => `当前营业日${text}，是否继续日结审核？`)
  return msgList.length ? { checkResult: 2, msgList } : { checkResult: 0 }
}

/** Of each tank, in litres and in percent. */
const differences = [
  [96.4, 0.61],
  [12.8, 0.14],
  [-118.2, -0.74],
  [8.4, 0.09],
  [-5.1, -0.06],
] as const

/**
 * Differences go by the tank's position, and tanks past the fifth get zeros. The flag depends on
 * the size of the percentage, not its sign: -0.74 is over 0.3 and flagged, 0.14 is not.
 */
function tankLoss({ tankId, oilCode, oilName }: Tank, index: number) {
  const [quantity, ratio] = differences[index] ?? [0, 0]
  return {
    id: `SY${tankId}`,
    tankNo: `0${tankId}`,
    fuelNo: oilCode,
    fuelName: oilName,
    isProfitLoss: Math.abs(ratio) > 0.3,
    profitLossQty: 50,
    profitLossRatio: 0.3,
    currentProfitLossQty: quantity,
    currentProfitLossRatio: ratio,
  }
}

const nozzles = [
  {
    id: 1,
    gunNo: '03',
    diffOutputSaleVolume: 12.46,
    productNo: '60206792',
    productName: '92号汽油',
  },
  { id: 2, gunNo: '07', diffOutputSaleVolume: -8.1, productNo: '60100300', productName: '0号柴油' },
]

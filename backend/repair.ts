/*
 * Answers requests about repair orders from one shared array whose rows are changed in place, so
 * each request sees what earlier ones wrote. An order's place in the workflow is its status, a
 * number kept as text. A workflow step checks the present state, writes the next one and appends
 * to the order's history, whose positions later serve as keys for looking up approvals. Listing
 * orders is more than reading, as it first moves on the orders whose contractors have been awaited
 * long enough.
 */
import {
  byId,
  daysAgo,
  fail,
  ok,
  paged,
  under,
  type Call,
  type Handlers,
  type Json,
} from './answers'
import type { Chain } from './data/chain'
import { plansOf } from './data/device'
import { step, type StoredOrder } from './data/repair'

/** What became of an order, by its state. */
const states: Record<string, string> = {
  1: '新增',
  2: '待办',
  4: '驳回',
  5: '已作废',
  6: '审批中',
  7: '计划未下达',
  8: '计划已下达',
  16: '待进场',
  17: '维修中',
  18: '待验收',
  19: '待验收送审',
  20: '验收驳回',
  21: '验收审批中',
  22: '已完成',
  23: '已撤销',
  36: '待分公司确认',
  37: '分公司退回',
  38: '补录驳回',
  39: '实施中',
  40: '未补录',
  41: '补录退回',
  42: '已补录',
}

/** The workflow of repair orders. */
export function repair({ repairs }: Chain): Handlers {
  const { orders } = repairs

  // The undefined keys follow the spread and so blank out the stored values, which JSON then
  // leaves out.
  const show = (row: StoredOrder) => ({
    ...row,
    // These are asked for by themselves.
    details: undefined,
    accessories: undefined,
    progress: undefined,
    scores: undefined,
    history: undefined,
    orderedAt: undefined,
    statusName: states[row.status],
    approvingTask: { taskId: `T${row.id}` },
  })

  /** Contractors have no account here: some seconds after they were sent for, they come and finish. */
  function letContractorsWork() {
    const contractor = { realname: '何志强' }
    for (const order of orders) {
      // An order without orderedAt gives minus infinity here and never passes either limit.
      const waited = Date.now() - (order.orderedAt ?? Infinity)
      if (order.status === '16' && waited > 15_000) {
        Object.assign(order, { status: '17', reachInfo: '维修人员两名，已完成入场安全交底' })
        order.history.push(step(2, '开始维修', contractor))
      }
      // A check of its own, not an else: an order first listed after 40 seconds goes from 16
      // through 17 to 18 in one call and gets both history entries. Both limits count from
      // orderedAt.
      if (order.status === '17' && waited > 30_000) {
        Object.assign(order, { status: '18', finishInfo: '更换损坏部件，试运行正常' })
        order.history.push(step(2, '维修办结', contractor))
      }
    }
  }

  /** People see what their organisation and those below it have. */
  const list = ({ body, org }: Call) => {
    // Contractors move on only when somebody lists, and before the filter, which would otherwise
    // choose rows by outdated states.
    letContractorsWork()
    const { statusList = [], writeType, deptCode, startTime, endTime } = body.data
    // A filter that is not given lets every row pass. Days are compared as text by their first ten
    // characters, so the start and end days both count in full.
    const isWanted = (row: StoredOrder) =>
      (!statusList.length || statusList.includes(Number(row.status))) &&
      (!writeType || row.status === writeType) &&
      row.deptCode.startsWith(deptCode ?? org.code) &&
      (!startTime || row.createTime.slice(0, 10) >= startTime.slice(0, 10)) &&
      (!endTime || row.createTime.slice(0, 10) <= endTime.slice(0, 10))
    return ok(paged(orders.filter(isWanted).map(show), body))
  }

  /** Moves the orders of a body that are in one of the states to another one. */
  const move =
    (nodeName: string, from: string[], to: string | ((body: Json, row: StoredOrder) => string)) =>
    ({ body, user }: Call) => {
      // Orders come as an invoice list, as a bare array or as the body itself; flat() makes one
      // list of the latter two. Fields other than id are written to the row.
      for (const { id, ...changes } of body.invoice ?? [body].flat()) {
        const row = orders.find((one) => one.id === id)
        // Submitting twice is refused here, since the first call left the order in 36, which is
        // not among the states to submit from.
        if (!row || !from.includes(row.status))
          return fail('B_B30_001001', '单据状态已变更，请刷新后重试')
        // A function sees the row as stored, before the request's changes are merged in.
        const status = typeof to === 'string' ? to : to(body, row)
        Object.assign(row, changes, { status })
        // Starts the clock that letContractorsWork reads. Orders with organizationModel 1 get none
        // and wait for submitEnterRepair instead.
        if (status === '16' && Number(row.organizationModel) !== 1) row.orderedAt = Date.now()
        row.history.push({ ...step(body.type ? 6 : 2, nodeName, user), opinion: body.opinion })
      }
      return ok()
    }

  const remove = ({ body }: Call) => {
    // The place is looked up anew for each id, because every splice shifts the rows behind it.
    for (const { id } of body) orders.splice(orders.indexOf(byId(orders, id)), 1)
    return ok()
  }

  // Throws the failure instead of returning it, so callers can destructure the order without a
  // check.
  function numbered(number: string): StoredOrder {
    const order = orders.find(({ repairNumber }) => repairNumber === number)
    if (!order) throw fail('B_B30_001002', '检维修单不存在')
    return order
  }

  /** A new order, or a stored one with everything that belongs to it. */
  const save = ({ body, user, org }: Call) => {
    const { invoice, details, assetsAccessoryDetail: accessories, repairPlan } = body
    const parts = { details, accessories, repairPlanNumber: repairPlan.planCode }
    const stored = orders.find(({ id }) => id === invoice.id)
    if (stored) {
      // Saving an order in 40 with an organizationModel completes it and makes it 42; otherwise
      // the stored status stays, whatever status the invoice carries.
      const status = stored.status === '40' && invoice.organizationModel ? '42' : stored.status
      Object.assign(stored, invoice, parts, { status })
      return ok(stored.repairNumber)
    }
    const added = { ...invoice, ...parts, status: '1', orderSource: '手工录入' }
    return ok(repairs.add(added, org, user).repairNumber)
  }

  const accept = ({ body }: Call) => {
    // Whatever is not named here counts as a score and is handed out again by
    // selectEvaluateResult. The status stays as it is; sendCheck and approvalCheck move it.
    const { id, acceptName, acceptDate, acceptResult, settleValue, ...scores } = body
    const accepted = { acceptName, acceptDate, acceptResult, settleValue, scores }
    Object.assign(byId(orders, id), accepted)
    return ok()
  }

  /** What the repairers tell of their work. */
  const report =
    (nodeName: string, from: string, to: string) =>
    ({ body, user }: Call) => {
      const { repairNumber, enterInfo, finishInfo } = body
      // The app names orders by repairNumber, not by id as the requests behind move do.
      const row = numbered(repairNumber)
      if (row.status !== from) return fail('B_B30_001001', '单据状态已变更，请刷新后重试')
      Object.assign(row, enterInfo ? { reachInfo: enterInfo } : { finishInfo }, { status: to })
      row.history.push(step(2, nodeName, user))
      return ok()
    }

  const saveProgress = ({ body, user, org }: Call) => {
    // The repairNumber is kept out of the entry; listGress adds it again from the order.
    const { id, repairNumber, ...entry } = body
    const { progress } = numbered(repairNumber)
    const author = { createByName: user.realname, createDeptName: org.name, creTime: daysAgo(0) }
    // An edit keeps the entry's author and time. For a new entry they are spread last, so the
    // request cannot set them.
    if (id) Object.assign(byId(progress, id), entry)
    else progress.push({ id: Date.now(), ...entry, ...author })
    return ok()
  }

  const removeProgress = ({ body }: Call) => {
    // The body is a bare list of entry ids that names no order, so every order is searched.
    for (const order of orders)
      order.progress = order.progress.filter(({ id }) => !body.includes(id))
    return ok()
  }

  const planOf = ({ body, org }: Call) => {
    // Without a matching plan the answer is ok with undefined, not a failure.
    const plan = plansOf(org).find(({ planCode }) => planCode === body.repairPlanNumber)
    return ok(plan && { ...plan, planType: plan.planType === '01' ? '年度' : '月度' })
  }

  /** The earlier repairs of a device. */
  const repairsOf = (equipmentCode: string) =>
    orders.filter(
      ({ status, details }) =>
        status === '22' && details.some((device) => device.equipmentCode === equipmentCode),
    )

  const schemesOf = ({ body }: Call) => {
    const { repairNumber, projectName, contractorName, contractorCode } = numbered(
      body.data.repairNumber,
    )
    return ok({
      rows: [
        {
          repairNumber,
          projectName,
          contractorName,
          contractorCode,
          reachUserName: '何志强',
          schemeInfo: '停机断电后更换损坏部件，校验合格后恢复使用',
          schemeStatusName: '已报价',
        },
      ],
    })
  }

  // Places in this array act as keys: queryWfBusiHis gives the fourth entry, if its nodeId is 6,
  // the code '3', and getWfbusiApprovalNew reads entry 3 back. Entries may therefore only be
  // appended.
  const historyOf = ({ body }: Call) => numbered(body.invoiceNumber).history

  /** Neither done nor given up. */
  const open = Object.keys(states).filter((state) => !['5', '22', '23'].includes(state))
  // The usual path is 1, 36, then 42 or, without an organizationModel, 40 until it is saved with
  // one; then 6, 7, and 16 with 17 or 39 alone, then 18, 21 and the end. In auditOrder type 22
  // means approved and leads to 7, while approvalCheck takes the type itself as the new status, so
  // 22 there completes the order.
  return {
    ...under('/devicemgtapi/bc-device/repair/repairManage/repairOrder', {
      'POST /listOrders': list,
      'POST /listRepairPlan': planOf,
      'POST /saveOrder': save,
      'POST /saveCheck': accept,
      'POST /comitWait': move('提交', ['1', '2', '4', '37', '41'], '36'),
      'POST /comitSure': move('确认', ['1', '2', '4', '37', '41'], '36'),
      'POST /comSure': move('分公司确认', ['36', '38'], (_, { organizationModel }) =>
        organizationModel ? '42' : '40',
      ),
      'POST /comNotSure': move('分公司退回', ['36', '38'], '37'),
      'POST /sendOrder': move('补录送审', ['40', '42'], '6'),
      'POST /firstExamBack': move('补录退回', ['40', '42'], '41'),
      'POST /auditOrder': move('检维修审批', ['6'], ({ type }) => (type === '22' ? '7' : '4')),
      'POST /saveRepairContent': move('计划补充', ['7', '8'], '7'),
      'POST /repairPlanRelease': move('计划下达', ['7'], (_, { organizationModel }) =>
        // Where nobody has been ordered to come, the station keeps the progress.
        Number(organizationModel) === 4 ? '39' : '16',
      ),
      'POST /finishJobs': move('作业完成', ['39'], '18'),
      'POST /sendCheck': move('验收送审', ['18', '19', '20'], '21'),
      'POST /approvalCheck': move('验收审批', ['21'], ({ type }) => type),
      'POST /discardOrder': move('作废', open, '5'),
      'POST /cancelOrder': move('撤销', open, '23'),
      'POST /deleteOrder': remove,
    }),
    ...under('/devicemgtapi/bc-device/repair', {
      'POST /appRepairOrder/listOrderByReachUser': list,
      'POST /appRepairOrder/submitEnterRepair': report('开始维修', '16', '17'),
      'POST /appRepairOrder/submitFinishRepair': report('维修办结', '17', '18'),

      'POST /repairDetail/listRepairDetail': ({ body }) =>
        ok(paged(numbered(body.data.repairNumber).details, body)),
      'POST /repairDetail/listRepairAccessoryDetail': ({ body }) => {
        const { repairNumber, equipmentCode } = body.data
        const { accessories } = numbered(repairNumber)
        return ok(
          paged(
            accessories.filter((one) => one.equipmentCode === equipmentCode),
            body,
          ),
        )
      },
      'POST /repairDetail/listRepairRecord': ({ body }) =>
        ok(paged(repairsOf(body.data.equipmentCode).map(show), body)),
      'GET /repairDetail/listRepairNumberAndMoney': ({ body }) => {
        // Hides the outer repairs store within this handler.
        const repairs = repairsOf(body.deviceCode)
        // Number() keeps amounts that arrive as text from being joined: '1200' and '300' give
        // 1500.
        const sum = repairs.reduce((total, { settleValue }) => total + Number(settleValue), 0)
        return ok({ repairNumber: repairs.length, repairTotalMaoney: sum })
      },

      'POST /implGress/listGress': ({ body }) => {
        const { repairNumber, progress } = numbered(body.data.repairNumber)
        return ok(
          paged(
            progress.map((entry) => ({ ...entry, repairNumber })),
            body,
          ),
        )
      },
      'POST /implGress/saveGress': saveProgress,
      'POST /implGress/delGress': removeProgress,

      'POST /repairManage/repairScheme/listSchemes': schemesOf,
      'POST /supplier/devSupplierEvaluate/selectEvaluateResult': ({ body }) =>
        ok(numbered(body.repairNumber).scores),
    }),
    ...under('/devicemgtapi/bc-device/wfBusi/wfBusiHis', {
      'POST /queryWfBusiHis': (call) =>
        ok(
          historyOf(call).map((done, place) => ({
            ...done,
            jgBusiCode: done.nodeId === 6 ? `${place}` : null,
          })),
        ),
      'POST /getWfbusiApprovalNew': (call) =>
        ok(
          call.body.busiCodes.map((busiCode: string) => {
            const { operName, operateTime, opinion } = historyOf(call)[Number(busiCode)]
            const approval = { approvalerName: operName, approvalTime: operateTime }
            return { busiCode: Number(busiCode), innerList: [{ ...approval, approvalYj: opinion }] }
          }),
        ),
    }),
  }
}

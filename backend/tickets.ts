/*
 * Answers the requests about work tickets from one list in memory, which the handlers share and
 * change in place. A ticket's progress is a number, and most handlers are built from small tables
 * that say which state leads to which, so a step asked for in the wrong state is refused. The
 * measures, workers, risks and other parts of a ticket are kept apart from its row and are asked
 * for one kind at a time. Signatures collected on site decide whether the work may start and
 * whether it may be finished.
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
import type { Measure, WholeTicket } from '../src/service/deviceapi/task'
import type { Chain } from './data/chain'
import {
  approval,
  fieldsOf,
  knownMeasures,
  knownRisks,
  ticketNumber,
  workTickets,
  type StoredTicket,
} from './data/tickets'

/** Where a decision or a wish leads, by the state it is made in. */
type Move = Record<number, number>

/** The permits for hazardous work and their way from the application to the closing. */
export function tickets(chain: Chain): Handlers {
  const all = workTickets(chain)
  // New tickets count on from the highest id of the sample.
  let lastId = Math.max(...all.map(({ id }) => id))
  // Measures that come without an id are numbered from 900001 on.
  let lastMeasure = 900000

  // Lists show neither parts nor approvals, only ids for the approvals: ticket 12 with two of them
  // gets "12-0,12-1". getFlowNodeInfo reads the number after the dash as the index.
  const show = ({ parts: _, approvals, ...row }: StoredTicket) => ({
    ...row,
    flowIds: approvals.map((_, flow) => `${row.id}-${flow}`).join(),
  })

  /** People see what their organisation and those below it have. */
  const list = ({ body, org }: Call) => {
    const { stateList = [], taskType, taskCode, projectCode } = body.data
    // Without dates the bounds are '' and '9', which as text lie before and after a date such as
    // 2024-05-01.
    const { applyStartTime: start = '', applyEndTime: end = '9' } = body.data
    // The code of an organisation begins with the codes of those above it, so a prefix is enough.
    // A filter that is empty or missing lets each ticket through.
    const isWanted = (row: StoredTicket) =>
      row.deptCode.startsWith(org.code) &&
      (!stateList.length || stateList.includes(row.state)) &&
      (!taskType || row.taskType === taskType) &&
      (!taskCode || row.taskCode.includes(taskCode)) &&
      (!projectCode || row.projectCode === projectCode) &&
      row.createTime.slice(0, 10) >= start.slice(0, 10) &&
      row.createTime.slice(0, 10) <= end.slice(0, 10)
    return ok(paged(all.filter(isWanted).map(show), body))
  }

  const refused = fail('B_B31_001001', '单据状态已变更，请刷新后重试')

  function move(row: StoredTicket, moves: Move, changes: Partial<StoredTicket> = {}) {
    // With { 7: 16 } a ticket in state 7 goes to 16, and one in state 2 has no entry and is
    // refused. The refusal comes before the assignment, so such a ticket stays as it was.
    const state = moves[row.state]
    if (!state) throw refused
    // The state is assigned last, so that the other changes can't override it.
    Object.assign(row, changes, { state })
  }

  /** Works go on only when somebody has signed for each measure: before them, or during them. */
  function refuseUnsigned({ parts }: StoredTicket, time: 0 | 1) {
    const { checks, supplements } = parts
    // Each measure has two signatures: time 0 looks at the one from before the work, time 1 at the
    // one from during it.
    const isUnsigned = (measure: Measure) =>
      !(time ? measure.ingCheckName : measure.beforeCheckName)
    // Of the listed measures only the selected ones need a signature; supplements have no such
    // flag here, so each of that time counts.
    const missing = [
      ...checks.filter(({ dictType, selectFlag }) => dictType === time && selectFlag === 1),
      ...supplements.filter(({ complementType }) => complementType === time),
    ].filter(isUnsigned)
    // Listed measures carry their text in dictInfo, supplements in complementInfo.
    const names = missing.map(({ dictInfo, complementInfo }) => dictInfo ?? complementInfo)
    if (names.length) throw fail('B_B31_001002', `以下措施尚无检查人确认：${names.join('；')}`)
  }

  const moveAll =
    (moves: Move, signed?: 0 | 1) =>
    ({ body }: Call) => {
      for (const id of body.ids) {
        const row = byId(all, id)
        // The comparison with undefined matters, because 0 is a real value here and means the
        // signatures from before the work.
        if (signed !== undefined) refuseUnsigned(row, signed)
        move(row, moves)
      }
      return ok()
    }

  const decide =
    (from: number, passed: number, rejected: number) =>
    ({ body, user }: Call) => {
      for (const { id } of body.ticketOrderQueryList) {
        const row = byId(all, id)
        // The table has one entry, so the decision is good in one state only. With decide(4, 7,
        // 5), type '2' takes a ticket from 4 to 7 and another type takes it to 5.
        move(row, { [from]: body.type === '2' ? passed : rejected })
        // The approval is noted after the move, so a refused decision leaves no trace. Each
        // decision is a list of its own, and its place gives the flow id.
        row.approvals.push([approval(user, body.opinion)])
      }
      return ok()
    }

  /** Takes the ticket of a body apart, as it is asked for later. */
  function partsOf(ticket: WholeTicket) {
    // What remains in row are the ticket's own fields. Measures from before and during the work
    // are joined into one list and are told apart later by dictType or complementType.
    const {
      ticketWorkerQueryS: workers,
      ticketExpendQueryS: values,
      ticketExpendTableQueryS: table,
      ticketRiskOrderQueryS: risks,
      ticketCheckBeforeQueryS: before,
      ticketCheckIngQueryS: during,
      ticketCheckBeforeComplementQueryS: addedBefore,
      ticketCheckIngComplementQueryS: addedDuring,
      ...row
    } = ticket
    const parts = {
      workers,
      values,
      table,
      risks,
      checks: withIds([...before, ...during]),
      supplements: withIds([...addedBefore, ...addedDuring]),
    }
    return { row, parts }
  }

  // An id that is already there is kept, since signatures and pictures find their measure by it.
  const withIds = (measures: Measure[]) =>
    measures.map((measure) => ({ ...measure, id: measure.id || ++lastMeasure }))

  const add = ({ body, org }: Call) => {
    const { row, parts } = partsOf(body)
    const id = ++lastId
    // The type is kept as text, because the list compares it strictly with the one asked for.
    const taskType = String(row.taskType)
    // New tickets go to the front. The sent fields are spread first, so the id, number, state and
    // time set here win. An appointment starts in 26 and goes through its own audit, another
    // ticket starts in 1.
    all.unshift({
      ...row,
      id,
      taskType,
      taskCode: ticketNumber(taskType, id),
      deptCode: org.code,
      state: row.isAppointment ? 26 : 1,
      createTime: daysAgo(0),
      parts,
      approvals: [],
    })
    return ok()
  }

  const update = ({ body }: Call) => {
    const { row, parts } = partsOf(body)
    // The parts are replaced as a whole, while fields that the body doesn't send, such as the
    // approvals, stay.
    Object.assign(byId(all, row.id), row, { parts })
    return ok()
  }

  // Some requests know a ticket by its number instead of its id; an unknown number ends the
  // request with an error.
  function numbered(taskCode: string): StoredTicket {
    const ticket = all.find((row) => row.taskCode === taskCode)
    if (!ticket) throw fail('B_B31_001003', '作业票不存在')
    return ticket
  }

  /** The signatures of a ticket that is confirmed or sent back on site. */
  const sign = ({ body }: Call) => {
    const row = numbered(body.taskCode)
    const { checks, supplements } = partsOf(body).parts
    const signed = [...checks, ...supplements]
    // A measure is replaced by the sent one with the same id. Those not sent stay as they are, and
    // sent ones without a match are not added.
    const update = (measure: Measure) => signed.find(({ id }) => id === measure.id) ?? measure
    row.parts.checks = row.parts.checks.map(update)
    row.parts.supplements = row.parts.supplements.map(update)
    // A reason makes this a sending back, from 2 to 3, where the ticket can be submitted again.
    if (body.backReason) move(row, { 2: 3 }, { backReason: body.backReason })
    return ok()
  }

  const cancel =
    (moves: Move) =>
    ({ body, user }: Call) => {
      const { id, cancelReason, cannelConfirmName, rejectReason } = body
      // A table with an entry for 16 belongs to the answer to a wish to cancel. The user is then
      // not the applicant, and the name noted with the wish must stay.
      const applicant = moves[16] ? {} : { cannelName: user.realname }
      const told = { cancelReason, cannelConfirmName, rejectReason, ...applicant }
      move(byId(all, id), moves, told)
      return ok()
    }

  const close =
    (moves: Move) =>
    ({ body }: Call) => {
      const row = byId(all, body.id)
      // The move comes first, so a refused closing leaves the measures untouched.
      move(row, moves, { closeRemark: body.closeRemark })
      // Type 2 marks the measures of the closing. Each closing step replaces them with those it
      // sends and keeps those of the work itself. Supplements have no dictType, so complementType
      // is looked at instead.
      const isOther = ({ dictType, complementType }: Measure) => (dictType ?? complementType) !== 2
      const { checks, supplements } = row.parts
      Object.assign(row.parts, {
        checks: [...checks.filter(isOther), ...withIds(body.ticketCheckCloseQueryS)],
        supplements: [
          ...supplements.filter(isOther),
          ...withIds(body.ticketCheckCloseComplementQueryS),
        ],
      })
      return ok()
    }

  const hasPictures = (taskCode: string, id: number) =>
    [...chain.attachments].some(
      ([code, files]) => files.length && code.startsWith(taskCode) && code.endsWith(`_${id}`),
    )

  /** One kind of a ticket's parts. */
  const part =
    (name: keyof StoredTicket['parts'], ...filters: string[]) =>
    ({ body }: Call) => {
      const wanted = body.data
      // A part may be a list or a single object; wrapping and flattening makes a list of either.
      const rows: Json[] = [numbered(wanted.taskCode).parts[name]].flat()
      // A filter that the request leaves out is undefined and lets each row pass. With dictType 0
      // asked for, rows of type 0 pass and rows of type 1 don't.
      const isWanted = (row: Json) =>
        filters.every((filter) => [undefined, row[filter]].includes(wanted[filter]))
      const shown = rows.filter(isWanted).map((row) => ({
        ...row,
        isUpload: hasPictures(wanted.taskCode, row.id) ? 1 : undefined,
      }))
      return ok(paged(shown, body))
    }

  const known =
    (rowsOf: (taskType: string) => Json[]) =>
    ({ body }: Call) => {
      const { taskType, dictType } = body.data
      // Only a missing dictType shows everything; type 0 is a filter like the others.
      const rows = rowsOf(taskType)
      return ok(
        paged(
          dictType === undefined ? rows : rows.filter((row) => row.dictType === dictType),
          body,
        ),
      )
    }

  // The tables below give the usual way 1, 2, 4, 7, 15, 23, 25, 19, and an appointment comes to 2
  // through 26 and 27. A wish to cancel leads to 16 and from there to 17, or to 18 when it is
  // rejected, from where the work can still be finished. The signatures are checked on leaving 2
  // and on entering 15.
  return {
    ...under('/devicemgtapi/bc-device/task', {
      'POST /ticketOrder/queryTicketOrder': list,
      'POST /ticketConfirm/queryConfirmTicketOrder': list,
      'POST /ticketOrder/addTicketOrder': add,
      'POST /ticketOrder/updateTicketOrder': update,
      'POST /ticketOrder/deleteTicketOrder': ({ body }) => {
        // Tickets are taken out of the shared list itself, so that the other handlers no longer
        // find them.
        for (const id of body) all.splice(all.indexOf(byId(all, id)), 1)
        return ok()
      },

      'POST /ticketOrder/submitTicketOrder': moveAll({ 1: 2, 3: 2, 5: 2 }),
      'POST /ticketOrder/sendAppointTicket': moveAll({ 26: 27, 28: 27 }),
      'POST /ticketOrder/auditAppointTicket': decide(27, 2, 28),
      'POST /ticketConfirm/applyTicketOrderBefore': moveAll({ 2: 4 }, 0),
      'POST /ticketConfirm/auditTicketOrderBefore': decide(4, 7, 5),
      'POST /ticketConfirm/submitTicketOrderIng': moveAll({ 7: 15, 18: 15 }, 1),
      'POST /ticketConfirm/checkConfirm': sign,
      'POST /ticketConfirm/backConfirm': sign,

      'POST /ticketCancelClose/cancelConfirm': cancel({ 7: 16, 14: 16, 18: 16 }),
      'POST /ticketCancelClose/cancelApproval': cancel({ 16: 17 }),
      'POST /ticketCancelClose/cancelReject': cancel({ 16: 18 }),
      'POST /ticketCancelClose/closeConfirm': close({ 15: 23, 22: 23, 24: 23 }),
      'POST /ticketCancelClose/closeConfirmHeader': close({ 23: 25 }),
      'POST /ticketCancelClose/closeConfirmCheck': close({ 25: 19 }),
      'POST /ticketCancelClose/closeBackHeader': close({ 23: 24, 25: 24 }),

      'POST /ticketCheck/queryTicketCheck': part('checks', 'dictType', 'selectFlag'),
      'POST /ticketCheckComplement/queryTicketCheckComplement': part(
        'supplements',
        'complementType',
      ),
      'POST /ticketExpend/queryExpendContent': part('values'),
      'POST /ticketExpendTable/list': part('table'),
      'POST /ticketRiskOrder/queryTicketRiskOrder': part('risks'),
      'POST /ticketWorker/list': part('workers'),
      'POST /ticketDict/queryTicketDict': known(knownMeasures),
      'POST /ticketRiskDict/queryRiskDict': known(knownRisks),
      'POST /ticketExpendInfo/list': known(fieldsOf),
    }),
    'GET /devicemgtapi/bc-device/repair/repairManage/repairOrder/getFlowNodeInfo': ({ body }) => {
      // The task id is one of the flowIds of a list row: "12-1" gives the second approval.
      const flow = Number(body.taskId.split('-')[1])
      return ok(numbered(body.repairNumber).approvals[flow])
    },
  }
}

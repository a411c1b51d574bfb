/*
 * Builds the list page of a work ticket function: search fields, pages of tickets, cards and
 * buttons. `ticketList` takes the function's entry from `functionsWith`, whose `states` serve both
 * as the filter of the query and as the colours of the cards. The kind of query in that entry also
 * decides which endpoint is asked. Loaded rows pass through `withStateNames` before they are
 * shown, so the buttons work on tickets that already carry the name of their state.
 */
import { devicePages } from '@/pages/device/model/device-pages'
import type { FormField } from '@/pages/device/model/form-fields'
import type { Action, FunctionList } from '@/pages/device/model/function-list'
import { periodTexts, thisMonth, type Period } from '@/pages/device/model/periods'
import type { Endpoint } from '@/request'
import { service } from '@/service'
import type { TicketQuery, WorkTicket } from '@/service/deviceapi/task'
import { labelOf } from '@/ui/patterns/labels'
import type { LoadPage } from '@/ui/patterns/pager'
import type { ColumnsOf } from '@/ui/patterns/record-lines'
import { words } from '@/utils/format'
import { taskTypes, ticketStateOptions } from './tickets'

const { task } = service

interface Search {
  /** "0" for all. */
  taskType?: string
  /**
   * An empty text is turned into undefined before the query, so a cleared field does not filter.
   */
  taskCode?: string
  /**
   * Only the `query` function has a field for it; elsewhere it stays undefined and adds nothing to
   * the query.
   */
  timeRange?: Period
}

type TicketAction = Action<WorkTicket>

/** What the page itself opens for a ticket. */
type Views = Record<
  'approvals' | 'videos' | 'cancellation' | 'cancellationApproval' | 'closing',
  (ticket: WorkTicket) => void
>

/** What a function lists, and what its users do with it. */
interface TicketFunction {
  /** The states that it deals with, and their colours; none for all states. */
  states: Partial<Record<number, 'primary' | 'success' | 'warning' | 'error'>>
  /**
   * Having a `dictType` at all, even 0, sends the function to another endpoint in `ticketList`.
   */
  query: Pick<TicketQuery, 'queryType' | 'dictType'>
  actions: readonly TicketAction[]
}

/**
 * Taken from one endpoint and used for all that go through `byIds`, so they must accept the same
 * shape.
 */
type Ids = Parameters<typeof task.submitTicketOrder>[0]

/**
 * Without a `state` the field is undefined: the functions `before` and `process` leave it out,
 * while `apply` and `order` send 2.
 */
const byIds =
  (method: Endpoint<Ids>, state?: number) =>
  ({ id }: WorkTicket) =>
    method({ ids: [id], state })

const submit = (send: (ticket: WorkTicket) => Promise<unknown>): TicketAction => ({
  text: '提交',
  color: 'primary',
  send,
  success: '提交成功',
})

const remove: TicketAction = {
  text: '删除',
  color: 'error',
  question: '是否删除此单据？',
  // This endpoint takes the bare list of ids, not the object that `byIds` makes.
  send: ({ id }) => task.deleteTicketOrder([id]),
  success: '删除成功',
}

/**
 * Gives an approving and a rejecting button for one endpoint. Approval may go without an opinion,
 * as its prompt is marked optional; rejection is not marked so.
 */
const decisions = (method: typeof task.auditAppointTicket): TicketAction[] => {
  // The whole ticket is sent, not just its id, including the `stateName` added on loading.
  const decide = (type: string) => (ticket: WorkTicket, opinion: string) =>
    method({ type, opinion, ticketOrderQueryList: [ticket] })
  return [
    {
      text: '审批',
      color: 'primary',
      prompt: '审批意见',
      optional: true,
      send: decide('2'),
      success: '审批成功',
    },
    {
      text: '驳回',
      color: 'error',
      prompt: '驳回原因',
      send: decide('3'),
      success: '驳回成功',
    },
  ]
}

/**
 * Converts first, so 7 and '7' count as the same state. A missing state becomes NaN and matches
 * none of the lists used here.
 */
const inState =
  (...states: number[]) =>
  ({ state }: WorkTicket) =>
    states.includes(Number(state))

/**
 * Made anew for the views of the calling page. The order of `actions` is the order in which they
 * are handed to the list.
 */
function functionsWith(open: Views): Partial<Record<string, TicketFunction>> {
  const approvals: TicketAction = { text: '流程信息', color: 'success', run: open.approvals }
  const videos: TicketAction = {
    text: '附件',
    color: 'warning',
    // Attachments are offered for tickets of type 2, given as a number or a text.
    offered: ({ taskType }) => Number(taskType) === 2,
    run: open.videos,
  }
  // Opens the same view as the closing button of `cancelAndClose`; which step of the closing it is
  // must be told by the page.
  const closingCheck: TicketAction = { text: '关闭确认', color: 'primary', run: open.closing }

  return {
    apply: {
      states: { 1: 'primary', 3: 'warning', 5: 'error' },
      query: { queryType: 'apply' },
      actions: [
        { ...approvals, offered: inState(3, 5) },
        submit(byIds(task.submitTicketOrder, 2)),
        remove,
      ],
    },
    order: {
      states: { 26: 'primary', 28: 'error' },
      query: { queryType: 'apply' },
      actions: [
        { ...approvals, offered: inState(28) },
        submit(byIds(task.sendAppointTicket, 2)),
        remove,
      ],
    },
    orderApproval: {
      states: { 27: 'primary' },
      query: { queryType: 'approval' },
      actions: [approvals, ...decisions(task.auditAppointTicket)],
    },
    before: {
      states: { 2: 'primary' },
      query: { dictType: 0 },
      actions: [
        videos,
        {
          text: '送审',
          color: 'primary',
          send: byIds(task.applyTicketOrderBefore),
          success: '送审成功',
        },
      ],
    },
    approval: {
      states: { 4: 'primary' },
      query: { queryType: 'approval' },
      actions: [approvals, videos, ...decisions(task.auditTicketOrderBefore)],
    },
    process: {
      states: { 7: 'primary', 18: 'warning' },
      query: { dictType: 1 },
      actions: [approvals, videos, submit(byIds(task.submitTicketOrderIng))],
    },
    cancelAndClose: {
      states: { 7: 'primary', 15: 'success', 18: 'warning', 24: 'error' },
      query: { queryType: 'query' },
      actions: [
        approvals,
        videos,
        {
          text: '取消',
          color: 'primary',
          // In state 7 or 18 this gives false and the view may open; in state 15 or 24 it gives
          // the text.
          refusal: (ticket) => !inState(7, 14, 18)(ticket) && '取消操作只可以在安全过程确认中前',
          run: open.cancellation,
        },
        {
          text: '关闭',
          color: 'success',
          // The counterpart of the refusal above: of the states listed here, 15 and 24 may be
          // closed, 7 and 18 cancelled, so a listed ticket has one of the two ways open.
          refusal: (ticket) => !inState(15, 22, 24)(ticket) && '关闭操作只可以在安全过程确认中后',
          run: open.closing,
        },
      ],
    },
    cancelApproval: {
      states: { 16: 'primary' },
      query: { queryType: 'query' },
      actions: [
        approvals,
        videos,
        { text: '审批', color: 'primary', run: open.cancellationApproval },
      ],
    },
    closeDutyCheck: {
      states: { 23: 'primary' },
      query: { queryType: 'query' },
      actions: [approvals, videos, closingCheck],
    },
    closeInspectCheck: {
      states: { 25: 'primary' },
      query: { queryType: 'query' },
      actions: [approvals, videos, closingCheck],
    },
    query: {
      states: {},
      query: { queryType: 'query' },
      actions: [{ ...approvals, offered: (ticket) => !inState(1, 2, 26)(ticket) }, videos],
    },
  }
}

const columns: ColumnsOf<WorkTicket> = [
  ['作业编号', 'taskCode'],
  ['作业类型', 'taskType', taskTypes],
  ['申报单位', 'declareDepartName'],
  ['作业单位', 'taskDepartName'],
  ['作业负责人', 'operatorName'],
  ['作业开始时间', 'startTime'],
  ['作业结束时间', 'endTime'],
]

/**
 * The entry '0' is added for the form alone; `ticketList` turns it into undefined before it
 * reaches the query.
 */
const searchFields: readonly FormField[] = [
  {
    text: '作业类型',
    value: 'taskType',
    type: 'select',
    options: taskTypes,
    first: [{ value: '0', label: '全部' }],
  },
  { text: '单据编号', value: 'taskCode', type: 'input-popup' },
]

const periodField = { text: '申请时间', value: 'timeRange', type: 'daterange' } as const

function periodOf({ timeRange }: Search) {
  // Spreading undefined adds no fields, so the caller needs no check of its own.
  if (!timeRange) return undefined
  const [applyStartTime, applyEndTime] = periodTexts(timeRange)
  return { applyStartTime, applyEndTime }
}

/** Tickets are sent back as they are listed, with the name of their state. */
const withStateNames =
  (pages: LoadPage<WorkTicket>): LoadPage<WorkTicket> =>
  async (page, size) => {
    const answer = await pages(page, size)
    const rows = answer.rows.map((ticket) => ({
      ...ticket,
      stateName: labelOf(ticketStateOptions, ticket.state),
    }))
    // Only the rows are replaced; whatever else the answer holds is kept for the pager.
    return { ...answer, rows }
  }

export function ticketList(
  funcKey: string,
  open: Views,
): FunctionList<WorkTicket, Search> | undefined {
  // An unknown key gives undefined here and as the result, so callers must be ready for a page
  // without a list.
  const found = functionsWith(open)[funcKey]
  if (!found) return undefined
  const { states, query, actions } = found
  // Compared with undefined because `before` has a `dictType` of 0, which a plain truth test would
  // take for missing.
  const method = query.dictType !== undefined ? task.queryConfirmTicketOrder : task.queryTicketOrder
  const isQuery = funcKey === 'query'

  // The keys of `states` are texts and become numbers for the query: `process` asks for [7, 18].
  // `query` has no states and sends an empty list.
  return {
    search: isQuery ? [...searchFields, periodField] : searchFields,
    // `query` starts with this month and no type, the others with '0'; both lead to a query
    // without a `taskType`.
    initial: () => (isQuery ? { timeRange: thisMonth() } : { taskType: '0' }),
    pages: (search) =>
      withStateNames(
        devicePages(method, {
          stateList: Object.keys(states).map(Number),
          taskType: search.taskType === '0' ? undefined : search.taskType,
          taskCode: search.taskCode || undefined,
          ...query,
          ...periodOf(search),
        }),
      ),
    // A state without a colour, as in `query`, where `states` is empty, leaves `statusColor`
    // undefined.
    card: ({ taskName = '', state }) => ({
      title: words`作业名称：${taskName}`,
      status: labelOf(ticketStateOptions, state),
      statusColor: states[Number(state)],
      columns,
    }),
    actions,
  }
}

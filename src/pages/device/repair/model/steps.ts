/*
 * Builds the list page of a repair step: its search fields, the pages of orders it loads, the card
 * of an order and the buttons on it. `repairStep` looks up a builder by function key and hands it
 * the buttons that open the page's own views. The search values, which start from `initial` where
 * a step has one, go into `pages`, which turns them into a query for `orders` or `ownOrders`.
 * Buttons that change an order go through `byId`, `byTask` or `decide`, which cut the order down
 * to what the endpoint takes. Status codes tie it together: they select the orders, colour the
 * cards and decide which buttons are offered.
 */
import { checkPerm } from '@/context'
import { department } from '@/pages/device/model/department'
import { devicePages } from '@/pages/device/model/device-pages'
import type { Action, FunctionList } from '@/pages/device/model/function-list'
import { periodTexts, thisMonth, type Period } from '@/pages/device/model/periods'
import type { Endpoint } from '@/request'
import { service } from '@/service'
import type { OrderDecision, OrderQuery, RepairOrder } from '@/service/deviceapi/repair'
import { useStore } from '@/store'
import type { LookUp } from '@/ui/patterns/look-up'
import type { ColumnsOf } from '@/ui/patterns/record-lines'
import { words } from '@/utils/format'
import { openStates } from './orders'

const { repair } = service

/**
 * All fields are optional because a step fills in just those that its own search form has.
 */
interface Search {
  state?: number
  writeType?: string | number
  deptCode?: string
  timeRange?: Period
}

type Step = FunctionList<RepairOrder, Search>
type OrderAction = Action<RepairOrder>

/** What the page itself opens for an order. */
interface Views {
  history: (order: RepairOrder) => void
  plan: (order: RepairOrder) => void
  progress: (order: RepairOrder) => void
}

/**
 * The endpoint takes a list, so the one order goes out as a list of one, reduced to its id.
 */
const byId =
  (method: Endpoint<Pick<RepairOrder, 'id'>[]>) =>
  ({ id }: RepairOrder) =>
    method([{ id }])

/**
 * An order without an approving task still yields an entry, with `taskId` undefined.
 */
const tasksOf = ({ id, repairNumber, approvingTask }: RepairOrder) => [
  { id, repairNumber, taskId: approvingTask?.taskId },
]
const byTask = (method: Endpoint<OrderDecision['invoice']>) => (order: RepairOrder) =>
  method(tasksOf(order))
/**
 * Approval and rejection share an endpoint and differ in `type`, which is fixed here; the opinion
 * comes in when the button is used.
 */
const decide =
  (method: Endpoint<OrderDecision>, type: string) => (order: RepairOrder, opinion: string) =>
    method({ type, opinion, invoice: tasksOf(order) })

/**
 * The comparison is strict and between texts, so states must be given as '37', not 37. An order
 * without a status matches no list, and a negated check therefore lets it through.
 */
const inState =
  (...states: string[]) =>
  ({ status }: RepairOrder) =>
    states.includes(status!)

const submit: OrderAction = {
  text: '提交',
  color: 'primary',
  send: byId(repair.comitWait),
  success: '提交成功',
}
/** In departments that confirm their applications by themselves. */
const confirm: OrderAction = {
  text: '确认',
  color: 'primary',
  send: byId(repair.comitSure),
  success: '确认成功',
}
const discard: OrderAction = {
  text: '作废',
  color: 'warning',
  question: '是否作废此单据？',
  send: byId(repair.disableInvoice),
  success: '作废成功',
}
const remove: OrderAction = {
  text: '删除',
  color: 'error',
  question: '是否删除此单据？',
  send: byId(repair.deleteInvoice),
  success: '删除成功',
}
const revoke: OrderAction = {
  text: '撤销',
  color: 'warning',
  question: '是否撤销此单据？',
  send: byId(repair.cancelOrder),
  success: '撤销成功',
}

const columns: ColumnsOf<RepairOrder> = [
  ['单据编号', 'repairNumber'],
  ['申报单位', 'deptName'],
  ['申请人', 'createByName'],
  ['申请时间', 'createTime'],
]

/** Unnamed states have the usual colour. */
const card =
  (colours: Partial<Record<string, string>> = {}): Step['card'] =>
  ({ projectName = '', status = '', statusName }) => ({
    title: words`项目名称：${projectName}`,
    status: statusName,
    statusColor: colours[status],
    columns,
  })

/**
 * Number keys become text keys in JavaScript, so `card` finds 37 under the status '37'.
 */
const ownStates = { 2: 'success', 37: 'warning', 41: 'warning', 4: 'error' }

/**
 * `query` is spread last so that a step can replace `queryType`: `approval` sends 'apply_approval'
 * in place of 'apply'.
 */
const orders = (statusList: number[], query?: Partial<OrderQuery>) =>
  devicePages(repair.listOrders, { queryType: 'apply', statusList, ...query })

/**
 * The store is read when pages are asked for, not when the module loads, so the id is that of the
 * user present at that time.
 */
const ownOrders = (statusList: number[]) =>
  devicePages(repair.listOrderByReachUser, {
    queryType: 'apply',
    statusList,
    reachUser: useStore().user.info.userId,
  })

/**
 * Needs a period: a step that calls this must have `timeRange` set in its `initial`, as `plan` and
 * `query` do.
 */
const periodOf = ({ timeRange }: Search) => {
  const [startTime, endTime] = periodTexts(timeRange!)
  return { startTime, endTime }
}

/**
 * The value 0 stands for all states. Steps rely on its being falsy to fall back to their whole
 * list of states.
 */
const stateField = (options: { value: number; label: string }[]) => ({
  text: '单据状态',
  value: 'state',
  type: 'select' as const,
  options: [{ value: 0, label: '全部' }, ...options],
})
const periodField = { text: '申请时间', value: 'timeRange', type: 'daterange' as const }

/** The buttons that open something. */
const openingActions = (open: Views) =>
  ({
    history: { text: '流程信息', color: 'success', run: open.history },
    progress: { text: '进度维护', color: 'primary', run: open.progress },
    plan: { text: '计划下达', color: 'primary', run: open.plan },
  }) satisfies Record<string, OrderAction>
type OpeningActions = ReturnType<typeof openingActions>

/**
 * Builders rather than finished steps, because the buttons depend on the page's views and on
 * values known only at run time. A key that is not here gives undefined, which `repairStep` passes
 * on.
 */
const steps: Partial<
  Record<string, (open: OpeningActions, confirmsItself: LookUp<boolean>) => Step>
> = {
  // Whether the button confirms or submits is decided when the step is built, so a change of
  // `confirmsItself` shows only after `repairStep` has run again. The button also names the
  // look-up in `needs`.
  apply: ({ history }, confirmsItself) => ({
    search: [
      stateField([
        { value: 1, label: '新增' },
        { value: 2, label: '待办' },
        { value: 4, label: '驳回' },
        { value: 37, label: '分公司退回' },
        { value: 41, label: '补录退回' },
      ]),
    ],
    initial: () => ({ state: 0 }),
    // State 37 lists [37], while 0 is falsy and lists all of `openStates.apply`.
    pages: ({ state }) => orders(state ? [state] : openStates.apply),
    card: card(ownStates),
    actions: [
      { ...history, offered: inState('37', '4', '41') },
      { ...(confirmsItself.value ? confirm : submit), needs: [confirmsItself] },
      discard,
      remove,
    ],
  }),

  check: ({ history }) => ({
    pages: () => orders([36, 38]),
    card: card({ 38: 'warning' }),
    actions: [
      history,
      { text: '提交', color: 'primary', send: byId(repair.comSure), success: '确认成功' },
      {
        text: '退回',
        color: 'warning',
        prompt: '退回原因',
        // The reason goes inside the order's entry, so `byId`, which sends nothing but the id,
        // can't be used here.
        send: ({ id }, rtnCause) => repair.comNotSure([{ id, rtnCause }]),
        success: '退回成功',
      },
    ],
  }),

  supply: ({ history }) => ({
    search: [
      {
        text: '补录状态',
        value: 'writeType',
        type: 'select',
        options: [
          { value: 0, label: '全部' },
          { value: '40', label: '未补录' },
          { value: '42', label: '已补录' },
        ],
      },
    ],
    // "All" is 0 and becomes undefined, as does a choice not made yet; '40' and '42' are texts and
    // pass unchanged.
    pages: ({ writeType }) => orders(openStates.supply, { writeType: writeType || undefined }),
    card: card({ 42: 'success' }),
    actions: [
      history,
      {
        text: '送审',
        color: 'primary',
        // A refusal is either false, which lets the order through, or the text that tells why not.
        refusal: ({ organizationModel }) => !organizationModel && '单据未补录',
        send: byId(repair.sendOrder),
        success: '送审成功',
      },
      { text: '退回', color: 'warning', send: byId(repair.firstExamBack), success: '退回成功' },
    ],
  }),

  approval: ({ history }) => ({
    pages: () => orders([6], { queryType: 'apply_approval' }),
    card: card(),
    actions: [
      history,
      {
        text: '审批',
        color: 'primary',
        prompt: '审批意见',
        optional: true,
        send: decide(repair.auditInvoice, '22'),
        success: '审批成功',
      },
      {
        text: '驳回',
        color: 'warning',
        prompt: '驳回原因',
        send: decide(repair.auditInvoice, '4'),
        success: '驳回成功',
      },
    ],
  }),

  // The period limits the list whatever state is chosen, since `periodOf` is spread into the query
  // in both cases.
  plan: ({ history, plan }) => ({
    search: [
      stateField([
        { value: 7, label: '计划未下达' },
        { value: 8, label: '计划已下达' },
      ]),
      periodField,
    ],
    // A function, so that the current month is worked out when the form is set up and not once at
    // loading.
    initial: () => ({ state: 0, timeRange: thisMonth() }),
    // State 0 asks for [7, 8] and state 8 for [8], both within the chosen period.
    pages: (search) => orders(search.state ? [search.state] : [7, 8], periodOf(search)),
    card: card({ 8: 'success' }),
    actions: [history, plan],
  }),

  scheduled: ({ history, progress }) => ({
    pages: () => orders([39]),
    card: card(),
    actions: [
      history,
      progress,
      {
        text: '作业完成',
        color: 'success',
        send: byTask(repair.finishJobs),
        success: '完成成功',
      },
    ],
  }),

  // This step and the next show the orders that reach the user and have no buttons.
  start: () => ({ pages: () => ownOrders([16]), card: card() }),
  finish: () => ({ pages: () => ownOrders([17]), card: card() }),

  // A settled value of 0 passes, as 0 is not ''. Undefined and null become '' and are refused,
  // like an empty text. A plain check for a falsy value would hold back repairs without cost.
  confirm: ({ history }) => ({
    pages: () => orders([18, 19, 20], { queryType: 'query' }),
    card: card({ 19: 'warning', 20: 'error' }),
    actions: [
      history,
      {
        text: '送审',
        color: 'primary',
        // Some repairs cost nothing.
        refusal: ({ settleValue }) => (settleValue ?? '') === '' && '单据未填写验收信息',
        send: byTask(repair.sendCheck),
        success: '送审成功',
      },
    ],
  }),

  // Rejecting sends '20' here, where the `approval` step sends '4'; the two types can't be
  // swapped.
  confirmApproval: ({ history }) => ({
    pages: () => orders([21], { queryType: 'check_approval' }),
    card: card(),
    actions: [
      history,
      {
        text: '审批',
        color: 'primary',
        prompt: '验收审批意见',
        send: decide(repair.approvalCheck, '22'),
        success: '审批成功',
      },
      {
        text: '驳回',
        color: 'warning',
        prompt: '验收驳回原因',
        send: decide(repair.approvalCheck, '20'),
        success: '驳回成功',
      },
    ],
  }),

  // The permission is checked when the step is built, and without it the revoke button is left out
  // altogether. History is offered in all states but '1' and '2'.
  query: ({ history, progress }) => ({
    search: [{ text: '单位名称', value: 'deptCode', type: 'depart' }, periodField],
    initial: () => ({ deptCode: department.code, timeRange: thisMonth() }),
    // The list of states is empty, so the department and the period are what narrows this query.
    pages: (search) => orders([], { deptCode: search.deptCode, ...periodOf(search) }),
    card: card(ownStates),
    actions: [
      { ...history, offered: (order) => !inState('1', '2')(order) },
      { ...progress, offered: inState('39', '16', '17', '18', '19', '20', '21', '22') },
      ...(checkPerm('device:repair:query:revoke') ? [revoke] : []),
    ],
  }),
}

/** What a step lists, and what its users do with it. */
export const repairStep = (funcKey: string, views: Views, confirmsItself: LookUp<boolean>) =>
  steps[funcKey]?.(openingActions(views), confirmsItself)

import { service } from '@/service'
import type { Budget, RepairOrder } from '@/service/deviceapi/repair'
import type { OrderParts } from './orders'

const { repair } = service

/** What a step's user does on the order's form in the end. */
interface OrderAction {
  text: '保存' | '进场' | '办结'
  /** Only an order with devices and, where it wants some, pictures can be sent. */
  needsParts?: boolean
  send: (order: RepairOrder, parts: OrderParts) => Promise<unknown>
}

/** Answers the order's number. */
export async function saveOrder(
  invoice: RepairOrder,
  { plan, devices, accessories }: OrderParts,
): Promise<string> {
  const answer = await repair.saveInvoice({
    invoice,
    details: devices,
    assetsAccessoryDetail: accessories,
    repairPlan: { planCode: plan?.planCode ?? '' },
  })
  return answer.data
}

/** What an order says of the budget that it draws on. */
const budgetFields = (budget: Budget) => ({
  budgetId: budget.id ?? '',
  budgetValue: budget.budgetTotal ?? '',
  budgetYear: budget.budgetYear ?? '',
  budgetType: budget.budgetType ?? '',
  budgetDepartCode: budget.deptCode ?? '',
  budgetDepartName: budget.deptName ?? '',
})

export const orderActions: Partial<Record<string, OrderAction>> = {
  apply: { text: '保存', needsParts: true, send: saveOrder },
  supply: {
    text: '保存',
    needsParts: true,
    send: (order, parts) =>
      saveOrder({ ...order, ...(parts.budget && budgetFields(parts.budget)) }, parts),
  },
  // Only the pictures can change in this step, and they are recorded by themselves.
  scheduled: { text: '保存', needsParts: true, send: async () => {} },
  start: {
    text: '进场',
    send: ({ repairNumber, reachInfo }) =>
      repair.submitEnterRepair({ repairNumber, enterInfo: reachInfo }),
  },
  finish: {
    text: '办结',
    send: ({ repairNumber, finishInfo }) => repair.submitFinishRepair({ repairNumber, finishInfo }),
  },
  confirm: {
    text: '保存',
    needsParts: true,
    send: ({ id, acceptName, acceptDate, acceptResult, settleValue }, { scores }) =>
      repair.saveCheck({ id, acceptName, acceptDate, acceptResult, settleValue, ...scores }),
  },
}

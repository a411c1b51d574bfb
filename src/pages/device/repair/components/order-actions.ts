import { service } from '@/service'
import type { OrderParts, RepairOrder } from './orders'

const { repair } = service

/** What a step's user does on the order's form in the end. */
interface OrderAction {
  text: '保存' | '进场' | '办结'
  send: (order: RepairOrder, parts: OrderParts) => Promise<unknown>
}

/** Answers the order's number. */
const saveOrder: OrderAction = {
  text: '保存',
  async send(invoice, { plan, devices, accessories }) {
    const answer = await repair.saveInvoice({
      invoice,
      details: devices,
      assetsAccessoryDetail: accessories,
      repairPlan: { planCode: plan?.planCode ?? '' },
    })
    return answer.data
  },
}

export const orderActions: Partial<Record<string, OrderAction>> = {
  apply: saveOrder,
  supply: saveOrder,
  // Only the pictures can change in this step, and they are recorded by themselves.
  scheduled: { text: '保存', send: async () => {} },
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
    send: ({ id, acceptName, acceptDate, acceptResult, settleValue }, { scores }) =>
      repair.saveCheck({ id, acceptName, acceptDate, acceptResult, settleValue, ...scores }),
  },
}

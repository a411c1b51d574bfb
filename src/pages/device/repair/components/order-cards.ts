import type { FormField } from '@/pages/device/components/form-fields'
import type { RepairOrder } from './orders'

/** What later steps add to an order, in the order of the steps. */
const cards = ['supplement', 'arrival', 'completion', 'acceptance'] as const
export type OrderCard = (typeof cards)[number]

/** The last card that a step shows. */
const lastCards: Partial<Record<string, OrderCard>> = {
  supply: 'supplement',
  approval: 'supplement',
  plan: 'supplement',
  start: 'arrival',
  finish: 'completion',
  confirm: 'acceptance',
  confirmApproval: 'acceptance',
}

function lastCardIn(status: number): OrderCard | undefined {
  if (status >= 18 && status <= 22) return 'acceptance'
  if (status === 17) return 'completion'
  if (status === 16) return 'arrival'
  if ((status >= 6 && status <= 15) || (status >= 39 && status <= 42)) return 'supplement'
}

export function cardsOf(funcKey: string, { status }: RepairOrder): OrderCard[] {
  const last = funcKey === 'query' ? lastCardIn(Number(status)) : lastCards[funcKey]
  return cards.slice(0, cards.indexOf(last!) + 1)
}

/** The cards that tell how the work went, the latest first. */
export const workCards: readonly { name: OrderCard; label: string; fields: FormField[] }[] = [
  {
    name: 'acceptance',
    label: '验收信息',
    fields: [
      { text: '验收人', value: 'acceptName', required: '验收人不能为空' },
      { text: '验收时间', value: 'acceptDate', type: 'date', required: '验收时间不能为空' },
      {
        text: '结算金额',
        value: 'settleValue',
        type: 'input',
        inputType: 'cusnumber',
        required: '结算金额不能为空',
      },
      { text: '验收结论', value: 'acceptResult', type: 'textarea', required: '验收结论不能为空' },
    ],
  },
  {
    name: 'completion',
    label: '办结信息',
    fields: [
      { text: '结束信息', value: 'finishInfo', type: 'textarea', required: '结束信息不能为空' },
    ],
  },
  {
    name: 'arrival',
    label: '进场信息',
    fields: [
      { text: '进场信息', value: 'reachInfo', type: 'textarea', required: '进场信息不能为空' },
    ],
  },
]

import type { FormField } from '@/pages/device/model/form-fields'
import type { RepairOrder } from '@/service/deviceapi/repair'
import { termsOf } from './orders'

/** What later steps add to an order, in the order of the steps. */
const cards = ['supplement', 'arrival', 'completion', 'acceptance'] as const
type OrderCard = (typeof cards)[number]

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

/** The cards that tell how the work went, the latest first. */
const workCards: readonly {
  name: OrderCard
  label: string
  fields: FormField<keyof RepairOrder>[]
}[] = [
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

/** What a step shows of an order as it was opened. */
export function shownIn(funcKey: string, order: RepairOrder) {
  const { contractorName } = order
  const { byOwnWorkshop } = termsOf(order)
  const status = Number(order.status)
  const isQuery = funcKey === 'query'
  const last = isQuery ? lastCardIn(status) : lastCards[funcKey]
  const shown = cards.slice(0, cards.indexOf(last!) + 1)
  const hasSchemes = isQuery && status >= 9 && status <= 22 && Boolean(contractorName)
  return {
    /** The latest card that tells of the work is the one that its step fills in. */
    work: workCards
      .filter(({ name }) => shown.includes(name))
      .map((card) => ({
        ...card,
        isFilled: card.name === last && ['start', 'finish', 'confirm'].includes(funcKey),
      })),
    hasSupplement: shown.includes('supplement'),
    isRated:
      shown.includes('acceptance') && !byOwnWorkshop && (!isQuery || Boolean(contractorName)),
    hasSchemes,
    tabs: [
      { label: '基本信息' },
      { label: '设备信息' },
      ...(hasSchemes ? [{ label: byOwnWorkshop ? '自建站信息' : '承包商信息' }] : []),
    ],
  }
}

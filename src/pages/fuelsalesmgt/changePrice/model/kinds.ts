import { defineHandover } from '@/context'
import { Refusal } from '@/request/errors'
import { service } from '@/service'

const { AddChangePrice, ChangePriceList, DetailsPrices } = service

/** What differs between the price changes of oil and of natural gas. */
export const kinds = {
  oil: {
    name: '油品变价',
    application: '油品变价申请单',
    color: '#60CAFF',
    applications: ChangePriceList.listYP,
    receipts: ChangePriceList.listYPReceipt,
    detail: DetailsPrices.getDetailById,
    results: DetailsPrices.getProcessResult,
    issue: DetailsPrices.batchIssue,
    changeByHand: DetailsPrices.updateProcessStatusByManual,
    submit: AddChangePrice.submit,
    pages: {
      form: 'priceOils',
      goods: 'addCommodity',
      detail: 'priceDetails',
      receipt: 'detailsPricesYP',
    },
  },
  gas: {
    name: '天然气变价',
    application: '天然气变价申请单',
    color: '#21C3AA',
    applications: ChangePriceList.listTRQ,
    receipts: ChangePriceList.listTRQReceipt,
    detail: DetailsPrices.getDetailByIdTRQ,
    results: DetailsPrices.getProcessResultTRQ,
    issue: DetailsPrices.batchIssueTRQ,
    changeByHand: DetailsPrices.updateProcessStatusByManualTRQ,
    submit: AddChangePrice.submitTRQ,
    pages: {
      form: 'trqPriceOils',
      goods: 'trqaddCommodity',
      detail: 'priceDetailsTRQ',
      receipt: 'detailsPricesTRQ',
    },
  },
} as const

export type Kind = keyof typeof kinds

export const pageOf = (kind: Kind, page: keyof (typeof kinds)['oil']['pages']) =>
  `/pages/fuelsalesmgt/changePrice/${kinds[kind].pages[page]}`

/** What the lists show next: the kind that was applied for, or the receipts of an application. */
export interface Outcome {
  kind?: Kind
  applyNo?: string
}
export const outcome = defineHandover<undefined, Outcome>('outcome')

/** Applications are asked for by the days on which they were made, receipts by those of their issue. */
export const listQuery = (times: 'create' | 'issue', [first, last]: string[], applyNo = '') => ({
  data: {
    applyNo,
    guidePriceNo: '',
    applyType: '1',
    applyStatus: '',
    effectStartTime: '',
    effectEndTime: '',
    [`${times}StartTime`]: first ? `${first} 00:00:00` : '',
    [`${times}EndTime`]: last ? `${last} 23:59:59` : '',
  },
  sort: '',
  order: '',
})

/** The back end's word for a change that was made; others are objections. */
export const DONE = '操作成功'

export function expectDone<Answer extends { msg: string }>(answer: Answer): Answer {
  if (answer.msg !== DONE) throw new Refusal(answer.msg)
  return answer
}

import { Failure } from '@/platform/errors'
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

/** The back end's word for a change that was made; others are objections. */
export const DONE = '操作成功'

export function expectDone<Answer extends { msg: string }>(answer: Answer): Answer {
  if (answer.msg !== DONE) throw new Failure(answer.msg)
  return answer
}

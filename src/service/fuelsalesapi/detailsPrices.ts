import { BaseService, serviceDecorator } from '@/request'

type Price = number | string

export interface ApplyInfo {
  approvalId: string
  approveeId: string
  guidePriceNo?: string
  priceZone?: string
  processMode: number | string
  effectTime?: string
  endMode: number | string
  effectEndTime?: string
  changeReason?: string
  applyStatus: number | string
  createByName: string
  createTime: string
}

/** A product of an application, with the prices before and after. */
export interface AppliedGoods {
  productNo: string
  productName: string
  newListedPrice?: Price
  newSelfServicePrice?: Price
  oldListedPrice?: Price
  oldSelfServicePrice?: Price
  guidePriceMax?: Price
  guidePriceMin?: Price
  unitName?: string
}

export interface ApplicationDetail {
  applyInfo: ApplyInfo
  applyGroupInfo: { applyNo: string; changeArea: string; groupInfoList: AppliedGoods[] }[]
}

/** What new prices came to at one nozzle. */
export interface NozzleResult {
  id: string
  gunNo: number | string
  productName: string
  productNo: string
  processStatus: number | string
  oldPrice?: number | string
  newPrice?: number | string
}

interface ReceiptKey {
  stationCode: string
  receiptNo: string
}

interface ReceiptIssue {
  stationCode: string
  receiptId: string
}

interface ManualChange {
  /** Of the nozzle's result. */
  id: string
  manualType: 1
}

/** One price change: details, receipts, issue, attachments. */
export default serviceDecorator(
  { namespace: 'DetailsPrices', prefix: 'fuelsalesapi', url: 'bc-product' },
  class extends BaseService {
    getDetailById = this.get<{ id: string }, ApplicationDetail>(
      '/fuelChangePriceApply/getDetailById',
    )
    getDetailByIdTRQ = this.get<{ id: string }, ApplicationDetail>(
      '/gasChangePriceApply/getDetailById',
    )
    getProcessResult = this.get<ReceiptKey, NozzleResult[] | undefined>(
      '/fuelChangePriceReceipt/getProcessResult',
    )
    getProcessResultTRQ = this.get<ReceiptKey, NozzleResult[] | undefined>(
      '/gasChangePriceReceipt/getProcessResult',
    )
    batchIssue = this.post<ReceiptIssue[]>('/fuelChangePriceReceipt/batchIssue')
    batchIssueTRQ = this.post<ReceiptIssue[]>('/gasChangePriceReceipt/batchIssue')
    updateProcessStatusByManual = this.post<ManualChange>(
      '/fuelChangePriceReceipt/updateProcessStatusByManual',
    )
    updateProcessStatusByManualTRQ = this.post<ManualChange>(
      '/gasChangePriceReceipt/updateProcessStatusByManual',
    )
    /** Object keys of what is attached. */
    getByBizTypeAndBizId = this.get<
      { businessType: string; businessNo: string },
      string[] | undefined
    >('/fuelAttachment/getByBizTypeAndBizId')
  },
)

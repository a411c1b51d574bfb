import { BaseService, serviceDecorator } from '@/config/service'

/** One price change: details, receipts, issue, attachments. */
export default serviceDecorator(
  { namespace: 'DetailsPrices', prefix: 'fuelsalesapi', url: 'bc-product' },
  class extends BaseService {
    getDetailById = this.get('/fuelChangePriceApply/getDetailById')
    getDetailByIdTRQ = this.get('/gasChangePriceApply/getDetailById')
    getProcessResult = this.get('/fuelChangePriceReceipt/getProcessResult')
    getProcessResultTRQ = this.get('/gasChangePriceReceipt/getProcessResult')
    batchIssue = this.post('/fuelChangePriceReceipt/batchIssue')
    batchIssueTRQ = this.post('/gasChangePriceReceipt/batchIssue')
    updateProcessStatusByManual = this.post('/fuelChangePriceReceipt/updateProcessStatusByManual')
    updateProcessStatusByManualTRQ = this.post('/gasChangePriceReceipt/updateProcessStatusByManual')
    getByBizTypeAndBizId = this.get('/fuelAttachment/getByBizTypeAndBizId')
  },
)

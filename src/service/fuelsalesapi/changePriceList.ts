import { BaseService, serviceDecorator } from '@/config/service'

/** Price changes and their receipts. YP is oil, TRQ is natural gas. */
export default serviceDecorator(
  { namespace: 'ChangePriceList', prefix: 'fuelsalesapi', url: 'bc-product' },
  class extends BaseService {
    listTRQ = this.post('/gasChangePriceApply/page')
    listYP = this.post('/fuelChangePriceApply/page')
    listYPReceipt = this.post('/fuelChangePriceReceipt/page')
    listTRQReceipt = this.post('/gasChangePriceReceipt/page')
  },
)

import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'pluQualityInspectionRecords', prefix: 'cstorerunapi', url: 'bc-procure' },
  class extends BaseService {
    pageOrderQualityBillList = this.post('/orderQualityBill/pageOrderQualityBillList')
    account = this.post('/orderQualityBill/account')
    getPluList = this.post('/orderQualityBill/getPluList')
    save = this.post('/orderQualityBill/save')
  },
)

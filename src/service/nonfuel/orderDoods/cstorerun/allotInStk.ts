import { BaseService, serviceDecorator } from '@/config/service'

/** Transfers between stores, both ways. */
export default serviceDecorator(
  { namespace: 'allotInStk', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    pageAllotInStkList = this.post('/allotInStk/pageAllotInStkList')
    stockIn = this.post('/allotInStk/stockIn')
    getAllotInStkPluList = this.post('/allotInStk/getAllotInStkPluList')
    save = this.post('/allotInStk/save')
    allOutsave = this.post('/allotOutStk/save')
    pageAllotOutStkList = this.post('/allotOutStk/pageAllotOutStkList')
    withdraw = this.post('/allotOutStk/withdraw')
    cancel = this.post('/allotOutStk/cancel')
    stockOut = this.post('/allotOutStk/stockOut')
    getAllotOutStkPluList = this.post('/allotOutStk/getAllotOutStkPluList')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Transfer applications, in spite of the name. Stock-take plans: `stoChkPlnList`. */
export default serviceDecorator(
  { namespace: 'stoChkPln', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    stoChkPlnList = this.post('/stoChkPln/pageStoChkPlnList')
    pageRefTable = this.post('/ref/pageRefTable')
    pageStoChkStkList = this.post('/qtyRpt/pageStoChkStkList')
    pageAllotApplyList = this.post('/allotApply/pageAllotApplyList')
    allotApplyDelete = this.post('/allotApply/delete')
    allotApplyApprove = this.post('/allotApply/approve')
    allotApplySave = this.post('/allotApply/save')
    getAllotApplyPluList = this.post('/allotApply/getAllotApplyPluList')
    cancel = this.post('/allotApply/cancel')
    audit = this.post('/allotApply/audit')
    account = this.post('/stock/accountStoChkStk')
  },
)

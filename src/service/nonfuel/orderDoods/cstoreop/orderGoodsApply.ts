import { BaseService, serviceDecorator } from '@/config/service'

/** Orders of a store. */
export default serviceDecorator(
  { namespace: 'orderGoodsApply', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    pageOrderGoodsApplyList = this.post('/orderGoodsApply/pageOrderGoodsApplyList')
    submit = this.post('/orderGoodsApply/submit')
    audit = this.post('/orderGoodsApply/audit')
    unSubmit = this.post('/orderGoodsApply/unSubmit')
    delete = this.post('/orderGoodsApply/delete')
    pageOrderTplHeadList = this.post('/orderTpl/pageOrderTplHeadList')
    getOrderTplPlu = this.post('/orderGoodsApply/getOrderTplPlu')
    getPluAttrPackDblCntPrc = this.post('/cntPrc/getPluAttrPackDblCntPrc')
    queryStkCountAount = this.post('/common/queryStkCountAount')
    calTotals = this.post('/common/calTotal')
    calDrcTotal = this.post('/common/calDrcTotal')
    save = this.post('/orderGoodsApply/save')
    getPluList = this.post('/orderGoodsApply/getPluList')
    getPageRefTable = this.post('/ref/pageRefTable')
    getShoppingDetail = this.post('/orderGoodsApply/importPlu')
    isAccOrgByCode = this.post('/common/isAccOrgByCode')
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Prices, warnings and templates for an order. */
export default serviceDecorator(
  { namespace: 'OrderDisAct', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    pageOrderDisActList = this.post('/OrderDisAct/pageOrderDisActList')
    getOrgList = this.post('/OrderDisAct/getOrgList')
    getPluList = this.post('/OrderDisAct/getPluList')
    delete = this.post('/OrderDisAct/delete')
    save = this.post('/OrderDisAct/save')
    account = this.post('/OrderDisAct/account')
    getCollProcurePluOrderPrice = this.post('/orderGoodsApply/getCollProcurePluOrderPrice')
    getReplenishmentChecklist = this.post('/orderGoodsApply/getReplenishmentChecklist')
    getEarlyWarningCount = this.post('/orderGoodsParamWarn/getParamWarn')
    getTempPluList = this.post('/orderGoodsApply/getTempPluList')
    queryRedisByKey = this.post('/common/queryRedisByKey')
  },
)

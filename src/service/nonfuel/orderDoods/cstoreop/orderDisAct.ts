import { BaseService, serviceDecorator } from '@/request'
import type { Figure } from '@/utils/format'
import type { OrderTerms, StagedLines } from './orderGoodsApply'

/** What the back end advises to order of some goods. */
export interface AdvisedGoods {
  product_code: string
  product_name: string
  stock_value?: Figure
  /** 1: they should be ordered. */
  is_stock?: Figure
}

interface Advice {
  product?: AdvisedGoods[]
  total_page?: number
  /** Why there is no advice, if so. */
  code?: string
  msg?: string
  /** 5: the advice has been worked out, 2 and 4: it is being worked out. */
  task_type?: number
}

interface OrderedGoods {
  pluCode: string
  orderNum?: Figure
  /** How much is advised. */
  stockQuantity: Figure
}

/** Prices of goods that the province buys for all its stores, by the goods' id. */
export type CollectivePrices = Record<
  string,
  { purInPrice?: Figure; purExPrice?: Figure; disInPrice?: Figure; disExPrice?: Figure } | undefined
>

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
    /** This answer comes without an envelope. */
    getCollProcurePluOrderPrice = (terms: OrderTerms[]) =>
      this.request<CollectivePrices>({
        url: '/orderGoodsApply/getCollProcurePluOrderPrice',
        method: 'POST',
        data: terms,
      })
    getReplenishmentChecklist = this.post<
      { orgId: string; current_page: number; per_page: number },
      Advice | undefined
    >('/orderGoodsApply/getReplenishmentChecklist')
    getEarlyWarningCount = this.post<
      { orgCode: string; pluCodeList: OrderedGoods[] },
      { pluCode: string; status: string }[] | undefined
    >('/orderGoodsParamWarn/getParamWarn')
    getTempPluList = this.post<{ objectKey: string }, StagedLines | undefined>(
      '/orderGoodsApply/getTempPluList',
    )
    /** The state of a job: "1" running, "0" finished, "2" failed. */
    queryRedisByKey = this.post<{ objectKey: string }, { code: string; desc: string } | undefined>(
      '/common/queryRedisByKey',
    )
  },
)

import { BaseService, serviceDecorator } from '@/request'

interface StockDays {
  productNo: string
  daysSalesOfInventory: number
  daysOfSupply: number
}

/** How long the stock of a product lasts. */
export default serviceDecorator(
  { namespace: 'orderGoodsApplyPlu', prefix: 'bizanalysisapi', url: 'ds-datasrv' },
  class extends BaseService {
    getMarketableDays = this.post<{ station: string; product: string[] }, StockDays[] | undefined>(
      '/nonOil/storeOrdering/storeDays',
    )
  },
)

import { BaseService, serviceDecorator } from '@/config/service'

/** Goods by category. */
export default serviceDecorator(
  { namespace: 'orderHome', prefix: 'cstoreopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    getClsList = this.post('/manage/clsTreeList')
    getClsListRef = this.post('/otoThirdParty/pluClsAppList')
    orgPluResultBrand = this.post('/bcDprodmgt/orgPluResultBrand')
    orgPluResultProdArea = this.post('/bcDprodmgt/orgPluResultProdArea')
    pagePluResultList = this.post('/orgPluResult/pagePluResultList')
    queryStockAount = this.post('/common/queryStockAount')
    addShappingCart = this.post('/shoppingCart/add')
  },
)

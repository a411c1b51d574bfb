import { BaseService, serviceDecorator, type Rows } from '@/request'
import type { Figure } from '@/utils/format'

/** A category of what a store may order. */
export interface Category {
  id: string
  clsCode: string
  clsName: string
  clsLevel: string
  isLast: string
  children?: Category[]
}

/** A category from which goods are picked. */
export interface GoodsCategory {
  clsId: string
  clsCode: string
  clsLevel: string
  clsName: string
  /** Codes of all categories that this one covers. */
  clsCodeList?: string[]
}

/** Goods that a store may order. */
export interface CatalogueGoods {
  pluId: string
  pluCode: string
  pluName: string
  /** A stored picture. */
  pluPic?: string
  salPrice?: string
  /** The least that can be ordered. */
  purMoq?: string
  packName?: string
  /** "1": they can be sent back, "0": they can't. */
  isPurRtn?: string
}

interface CatalogueQuery {
  placeOfOriginDtoList: []
  brandCodeList: []
  orgCode: string
  orgId: string
  keywordSearch: string
  pageNo: number
  pageSize: number
  clsCode: string
  clsLevel: string
  isLast: string
  clsId: string
  endPrice: Figure
  startPrice: Figure
  label: string
}

/** Goods by category. */
export default serviceDecorator(
  { namespace: 'orderHome', prefix: 'cstoreopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    getClsList = this.post<{ orgCode: string }, Category[] | undefined>('/manage/clsTreeList')
    getClsListRef = this.post<{ orgCode: string }, GoodsCategory[] | undefined>(
      '/otoThirdParty/pluClsAppList',
    )
    orgPluResultBrand = this.post('/bcDprodmgt/orgPluResultBrand')
    orgPluResultProdArea = this.post('/bcDprodmgt/orgPluResultProdArea')
    pagePluResultList = this.post<CatalogueQuery, Rows<CatalogueGoods> | undefined>(
      '/orgPluResult/pagePluResultList',
    )
    queryStockAount = this.post('/common/queryStockAount')
    addShappingCart = this.post('/shoppingCart/add')
  },
)

import { BaseService, serviceDecorator } from '@/request'

/** A place where goods stand in a store. */
export interface GoodsPosition {
  productName: string
  productCd: string
  shelfNo: string
  /** The shelf's layer, and the column in it. */
  sequenceNum: number
  columnNum: number
  displayFaceQty: number
  displayLevelQty: number
  displayDepthQty: number
  displayImagePath: string
}

/** Where a product stands in the shelves. */
export default serviceDecorator(
  { namespace: 'management', prefix: 'dryopapi/trelm-boot', url: 'display/patternProduct' },
  class extends BaseService {
    selectPatternProductInfoByProductCd = this.get<
      { productCd: string; orgId: string },
      GoodsPosition[] | undefined
    >('/selectPatternProductInfoByProductCd')
  },
)

import type { Code, SingleProduct } from '@/service/marktmgtapi/activityapi'
import { words } from '@/utils/format'
import { fillGoodsProductInfo, fillOilProductInfo } from './product-prices'

/** What an activity can make cheaper, by its code. */
interface Offer {
  title?: string
  caption: string
  fill?: typeof fillOilProductInfo
  /** Where something else than a product counts. */
  shown?: (product: SingleProduct) => { productNo?: string; productName?: string }
}

const goods = { caption: '商品名称：', fill: fillGoodsProductInfo }

export const offers: Record<string, Offer> = {
  1: { title: '油品', caption: '商品名称：', fill: fillOilProductInfo },
  2: { title: '非油品', ...goods },
  3: { title: '商品组(组内商品独立)', ...goods },
  4: {
    title: '品类',
    caption: '品类名称：',
    shown: ({ categoryNo, categoryName }) => ({
      productNo: categoryNo,
      productName: categoryName,
    }),
  },
  5: goods,
  6: { title: '组合商品', ...goods },
  8: {
    title: '商品组(组内商品交叉)',
    caption: '组编码：',
    shown: ({ productGroupNo, productGroupName }) => ({
      productNo: productGroupNo,
      productName: productGroupName,
    }),
  },
}

const discounts: Partial<Record<Code, string>> = {
  1: '优惠单价',
  2: '单价扣减',
  3: '单价折扣',
  4: '优惠总价',
  5: '总价扣减',
  6: '总价折扣',
}

export function discountText({ discountType, discountValue }: SingleProduct) {
  const label = discounts[discountType ?? '']
  return label && words`${label}(${discountValue}${label.endsWith('折扣') ? '%' : '元'})`
}

import type { Code, SingleProduct, StationLimit } from '@/service/marktmgtapi/activityapi'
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
  return label && `${label}(${discountValue}${label.endsWith('折扣') ? '%' : '元'})`
}

export const variousLimits = '复杂设置'

/** Codes of limits, each row by its period. */
const periods = ['总', '单日', '单周', '单月']
const limits = [
  { whom: '单站', what: '数量', codes: [1, 2, 13, 3] },
  { whom: '单站', what: '交易次数', codes: [4, 5, 14, 6] },
  { whom: '单客户', what: '数量', codes: [7, 8, 15, 9] },
  { whom: '单客户', what: '交易次数', codes: [10, 11, 16, 12] },
]
const unlimited = 99
const byStation = 999

/** Whose limit it is, for what time, and of what. */
function limitOf(code: Code) {
  const limit = limits.find(({ codes }) => codes.includes(Number(code)))
  return limit && { ...limit, period: periods[limit.codes.indexOf(Number(code))]! }
}

export function limitText(product: SingleProduct) {
  const { quantityLimitValue = '', actProductStationRDtoList: stations } = product
  const type = Number(product.quantityLimitType ?? (stations?.length ? byStation : unlimited))
  if (type === byStation) return variousLimits
  if (type === unlimited) return `不限 ${quantityLimitValue}`
  const limit = limitOf(type)
  if (limit?.whom !== '单站') return ''
  return `${limit.whom}-${limit.period}${limit.what} ${quantityLimitValue}`
}

/** What kind of limit the stations have, each with a value of its own. */
export function limitKind({ quantityLimitType: type }: StationLimit) {
  if (Number(type) === unlimited) return '不限'
  const limit = limitOf(type)
  return limit && `${limit.whom}-${limit.period.replace('总', '总数')}-限${limit.what}`
}

import type { Code, SingleProduct, StationLimit } from '@/service/marktmgtapi/activityapi'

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

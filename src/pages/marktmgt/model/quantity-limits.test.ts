import { expect, it } from 'vitest'
import { limitKind, limitText } from './quantity-limits'

const station = { stationCode: '', stationName: '', quantityLimitValue: 5 }

it.each([
  [1, '单站-总数量 5', '单站-总数-限数量'],
  ['14', '单站-单周交易次数 5', '单站-单周-限交易次数'],
  [9, '', '单客户-单月-限数量'],
  [99, '不限 5', '不限'],
  [77, '', undefined],
])('limit %s reads "%s" for a product and "%s" for its stations', (type, text, kind) => {
  const limit = { quantityLimitType: type, quantityLimitValue: 5 }
  expect(limitText({ productNo: '', ...limit })).toBe(text)
  expect(limitKind({ ...station, ...limit })).toBe(kind)
})

it('limits that differ by station are summed up', () => {
  expect(limitText({ productNo: '', actProductStationRDtoList: [] })).toBe('不限 ')
  const stations = [{ ...station, quantityLimitType: 8 }]
  expect(limitText({ productNo: '', actProductStationRDtoList: stations })).toBe('复杂设置')
})

import { expect, test, vi } from 'vitest'
import {
  checkNumber,
  checkUnitAry,
  comparedTo,
  fixNumber,
  numberFixed,
  toFixedUnitAry,
  totalFixedTwo,
} from './number-util'

const showToast = vi.hoisted(() => vi.fn())
vi.mock('@/platform/dialogs', () => ({ showToast }))

test.each([
  [fixNumber, [1.005, 0, '+', 2], '1.01'],
  [fixNumber, ['-1.005', 0, '+', '2'], '-1.01'],
  [fixNumber, [0.1, 0.2, '+'], '0.3'],
  [fixNumber, [10, 3, '/', 4], '3.3333'],
  [fixNumber, [1, 0, '/', 4], 'Infinity'],
  [fixNumber, ['', 1, '+', 4], 'NaN'],
  // In floating point this would leave 1.7000.
  [fixNumber, [5.1, 1.7, '%', 4], '0.0000'],
  [totalFixedTwo, ['12.345'], '12.35'],
  [totalFixedTwo, ['12.'], '0.00'],
  [totalFixedTwo, ['-0'], '0.00'],
  [toFixedUnitAry, [undefined, 3], '0.000'],
  [toFixedUnitAry, [2.5, '0'], '3'],
  [numberFixed, ['-12.9'], -12],
  [numberFixed, ['1e3'], ''],
  [numberFixed, ['1390577865193689089'], '1390577865193689089'],
  [comparedTo, ['2.50', 2.5], 0],
  [comparedTo, ['', 2.5], undefined],
  [checkNumber, ['123456789012.5'], true],
  [checkNumber, ['1234567890123.5'], false],
  [checkNumber, ['0000000000000000'], true],
  [checkNumber, ['.5'], false],
  [checkNumber, [-1], false],
  [checkNumber, [''], false],
] as [(...values: never[]) => unknown, unknown[], unknown][])(
  '%o of %j is %j',
  (compute, values, result) => expect(compute(...(values as never[]))).toBe(result),
)

test.each([
  ['2', '1.25', undefined],
  [0, '5.', undefined],
  [0, '15.0000', undefined],
  [2, 1.234, '该商品的小数精度为2,请更改后录入'],
  [0, '1.5', '该商品不能录入小数'],
  [null, '1.5', '该商品不能录入小数'],
])('goods with %j decimals take %j, or say why not: %s', (unitAry, typed, title) => {
  showToast.mockClear()
  expect(checkUnitAry(unitAry, typed)).toBe(!title)
  if (title) expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ title }))
})

import { expect, test, vi } from 'vitest'
import { enterCount, lackOf, newCountLine, totalOf } from './count'

vi.mock('@/service', () => ({}))
vi.mock('@/pages/nonfuel/orderDoods/model/load-lines', () => ({}))
vi.mock('@/context', () => ({ defineHandover() {} }))

const goods = (pluId: string, more = {}) => ({
  ...newCountLine({ pluId, pluCode: `P${pluId}`, pluName: '水' }),
  ...more,
})

test.each([
  ['2', '12', '3', 0, '27'],
  ['1', '0.1', '0.20', 2, '0.30'],
  // The double next to 1.005 lies below it.
  ['1', '1.005', '0', 2, '1.00'],
  ['1', '0.125', '0', 2, '0.13'],
  ['', '24', '.', null, '0'],
])(
  '%s packs of %s and %s loose units, to %s decimals: %s',
  (packs, packRate, loose, unitAry, sum) => {
    const line = goods('1', { packRate, unitAry })
    enterCount(line, 'packNum', packs)
    enterCount(line, 'scatteredNum', loose)
    expect(line.inventoryNum).toBe(sum)
  },
)

test('the total has four decimals at most', () => {
  const lines = ['0.1', '0.2', '0.30004'].map((inventoryNum) => goods('1', { inventoryNum }))
  expect(totalOf(lines)).toBe(0.6)
})

test('the first line that can not be kept is named', () => {
  const negative = goods('2', { scatteredNum: '-1' })
  expect(lackOf([goods('1'), goods('3')])).toBeUndefined()
  expect(lackOf([goods('1'), negative, goods('1')])).toBe('商品[P2-水]散零数量不允许为负数')
  expect(lackOf([goods('1', { packNum: '-' })])).toBe('商品[P1-水]包装数量不允许为负数')
  expect(lackOf([goods('3'), goods('1'), goods('1'), negative])).toBe('商品[P1-水]与第2行重复')
})

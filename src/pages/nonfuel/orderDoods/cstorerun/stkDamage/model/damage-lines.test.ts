/*
 * Checks which reason lackOf gives for refusing a line, with one set of changed fields per case.
 * The service, the context and the line loader are mocked, so importing the module under test
 * doesn't bring in the real ones.
 */
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import type { DamageLine } from '@/service/nonfuel/orderDoods/cstorerun/stkDamage'
import { lackOf } from './damage-lines'

vi.mock('@/service', () => ({}))
vi.mock('@/context', () => ({ defineHandover() {} }))
vi.mock('@/pages/nonfuel/orderDoods/model/load-lines', () => ({}))

const line = (changes: Partial<DamageLine> = {}) =>
  ({ pluId: '1', damageNum: '2', pluStatus: '2', damageReason: '26', ...changes }) as DamageLine

const dayFromNow = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

test.each([
  [{ pluId: '' }, '请选择商品'],
  [{ pluId: '1', damageNum: '' }, '商品重复'],
  [{ damageNum: '' }, '报损数量不能为空'],
  [{ damageNum: '0.000' }, '报损数量不能为0'],
  [{ damageNum: -2, pluStatus: '' }, '报损数量不能为负数'],
  [{ pluStatus: '', damageReason: '' }, '商品状态不能为空'],
  [{ damageReason: '' }, '报损原因不能为空'],
  [{ pdtDate: dayFromNow(1) }, '生产日期不得大于当前日期'],
  [{ pdtDate: dayFromNow(0) }, undefined],
])('a line with %o is kept or refused: %s', (changes, lack) => {
  // The third line has no goods, so a case whose second line is fine must end at 第3行, which proves
  // that lackOf went past the second.
  const refusal = lackOf([line(), line({ pluId: '2', ...changes }), line({ pluId: '' })])
  expect(refusal).toBe(lack ? `第2行 - ${lack}` : '第3行 - 请选择商品')
})

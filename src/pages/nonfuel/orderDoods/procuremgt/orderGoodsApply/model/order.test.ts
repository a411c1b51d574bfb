import { expect, test, vi } from 'vitest'
import type { UserInfo } from '@/app/session'
import { newHeader, newLine, type Order, type OrderLine } from './order'
import { refusalOf } from './order-rules'
import { countPieces } from './quantities'
import { saveBody } from './save-body'
import { applyTerms } from './terms'

vi.mock('@/platform/dialogs', () => ({}))

const orderOf = (lines: Partial<OrderLine>[], collective = false): Order => ({
  header: { ...newHeader(), orgCode: 'S-51' },
  lines: lines.map((line, place) => ({
    ...newLine({ pluId: `${place}`, pluCode: `P${place}`, pluName: '' }),
    purType: 'A',
    disType: '1',
    cntCode: 'CG1',
    ordCntCode: 'PS1',
    packName: '箱',
    packRate: '12',
    prcPackRate: '1.0000',
    orderNum: '24',
    ...line,
  })),
  removed: [],
  accounting: 1,
  collective,
})

const collective = { purType: 'B', disType: '4' }

test.each<[Partial<OrderLine>, string | undefined, boolean?]>([
  [{}, undefined],
  [{ pluCode: '' }, '第1行，请选择商品'],
  [
    { purType: 'C', cntCode: undefined, ordCntCode: undefined },
    '第1行，商品P0找不到采购协议，请确认该商品是否存在有效的采购协议',
  ],
  [
    { ...collective, cntCode: undefined },
    '第1行，集采商品P0找不到集采配送协议，请确认该商品是否存在有效的集采配送协议',
    true,
  ],
  [
    { cntCode: undefined, ordCntCode: undefined },
    '第1行，商品P0找不到配送协议，请确认该商品是否存在有效的配送协议',
  ],
  [
    { ...collective, collProcureCntId: undefined },
    '第1行，集采商品P0找不到集采采购协议，请确认该商品是否存在有效的集采采购协议',
    true,
  ],
  [{ moq: '12', moqRule: '1', orderNum: '10' }, '第1行，商品P0订货数量小于最小起订量12箱'],
  [{ moq: '6', moqRule: '2', orderNum: '14' }, '第1行，商品P0订货数量不为最小起订量6的正整数倍'],
  [{ moq: '0.1', moqRule: '2', orderNum: '0.3' }, undefined],
  [{ moq: '0', moqRule: '2', orderNum: '14' }, undefined],
  [
    { ...collective, collProcureCntId: '7', collProcureMoq: 30, collProcureMoqRule: 1, moq: 40 },
    '第1行，商品P0订货数量小于最小起订量30箱',
    true,
  ],
  [
    { ordMaxOrdNum: '100', orderNum: '120' },
    '第1行，商品P0订货数量已超出最大订货数量100，需维护订货原因',
  ],
  [{ ordMaxOrdNum: '100', orderNum: '120', remark: '节日' }, undefined],
  [{ orderNum: '99999' }, undefined],
  [{ orderNum: '100000', remark: '节日' }, '第1行，商品P0订货数量已超出最大订货数量99999'],
  [{ packRate: '0.0000' }, '第1行，商品P0包装系数为空或者0，请重新选择包装'],
  [{ prcPackRate: undefined }, '第1行，商品P0计价包装系数为空或者0，请检查采购协议'],
  [{ pluId: '1' }, '第1行与第2行录入商品重复，请重新录入  重复数据：商品编码：P0'],
  [{ pluId: '1', packetId: '2' }, undefined],
])('a line with %j: %s', (line, refusal, isCollective) => {
  expect(refusalOf(orderOf([line, {}], isCollective))).toBe(refusal)
})

test('a stored order sends what has changed, then what was removed', () => {
  const order = orderOf([
    { $state: 'UNCHANGED' },
    { $state: 'MODIFIED', serialNo: '2' } as Partial<OrderLine>,
    { $state: 'ADDED' },
    { $state: 'MODIFIED' },
  ])
  Object.assign(order.header, { $state: 'MODIFIED', billNo: 'DH1', shardingCode: 'S' })
  order.removed = [newLine({ pluId: '', pluCode: 'gone', pluName: '' })]
  expect(saveBody(order, {} as UserInfo)).toMatchObject({
    orderGoodsApplyPlu: [
      { pluCode: 'P1', $state: 'MODIFIED', serialNo: '0', billNo: 'DH1', shardingCode: 'S' },
      { pluCode: 'P2', $state: 'ADDED', serialNo: null, billNo: 'DH1' },
      { pluCode: 'P3', $state: 'MODIFIED', serialNo: '2' },
      { pluCode: 'gone', $state: 'DELETED' },
    ],
    orderGoodsApply: [{ billNo: 'DH1', $state: 'MODIFIED' }],
  })
})

const terms = { pluId: '1', purCntId: 'buy', disCntId: 'get', packRate: 12, salPrice: '3.5' }

test.each([
  [{ sourceOfGoods: 'C' }, false, { disType: '3', ordCntId: 'buy', collProcureCntId: null }],
  [{ sourceOfGoods: 'A', disAttr: '4' }, true, { disType: '4', collProcureCntId: null }],
  [{ sourceOfGoods: 'A' }, false, { disType: '1', ordCntId: 'get' }],
  [{ sourceOfGoods: 'B' }, true, { ordCntId: 'get', cntId: 'buy', collProcureCntId: 'buy' }],
  [{ sourceOfGoods: 'B' }, false, { ordCntId: 'get', collProcureCntId: null }],
])('goods of %j (collective: %s) are ordered under %j', (source, isCollective, expected) => {
  const line = { ...newLine({ pluId: '1', pluCode: 'P1', pluName: '' }), unitAry: 0 }
  applyTerms(line, { ...terms, ...source }, isCollective)
  expect(line).toMatchObject({ ...expected, packetNum: 0, orderNum: '0', salPrice: '3.50' })

  Object.assign(line, { packetNum: 2, scatteredNum: '3' })
  countPieces(line)
  expect(line).toMatchObject({ orderNum: '27', auditOrderNum: '27', salTotal: '94.50' })
})

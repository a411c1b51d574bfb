import type { OrderLine } from '../../src/service/nonfuel/orderDoods/cstoreop/orderGoodsApply'
import type { NoteLine, ReceiptNote } from '../../src/service/nonfuel/procuremgt/stoRecNote'
import { daysAgo, fail, type Json } from '../answers'
import type { Organisation } from './organisations'
import { createGoods } from './store-goods'

/** A bill whose goods haven't moved yet. */
interface UnfinishedBill {
  billNo: string
  billBizType: string
  owerOrgName: string
  whName: string
  toOwerOrgName: string
}

/** An announced delivery, with its goods. */
export interface StoredNote extends ReceiptNote {
  whId: string
  whOrgCode: string
  planCount: number
  finCount: number
  dt: NoteLine[]
}

export type StoreWorld = ReturnType<typeof createStore>

const warehouse = (org: Organisation, whType: string, name: string) => ({
  whId: `${org.id}${whType}`,
  whCode: `${org.code}-W${whType}`,
  whName: org.shortName.replace('加油站', name),
  whType,
  orgId: org.id,
  orgCode: org.code,
  orgName: org.name,
  orgType: org.type,
  orgLevelCode: org.code,
  atOrgId: org.id,
  atOrgCode: org.code,
  atOrgName: org.name,
})

/** The convenience stores' goods, warehouses, stock and bills: one state for all their subjects. */
export function createStore(organisations: Organisation[]) {
  const { goods, packings, categories } = createGoods()
  const stations = organisations.filter(({ type }) => type === '80')
  // The first warehouse of a station is the one that its bills take by themselves.
  const warehouses = stations.flatMap((org) => [
    warehouse(org, '1', '便利店仓'),
    warehouse(org, '2', '退货仓'),
  ])
  const own = warehouses[0]!

  const levels = new Map<string, number>()
  const stock = {
    /** How much of some goods lies in a warehouse. */
    of: (whId: string, pluId: string) =>
      levels.get(`${whId} ${pluId}`) ??
      (whId.endsWith('1') ? 12 + ((Number(pluId) * 7 + Number(whId)) % 48) : 0),

    /**
     * Puts goods into a warehouse, or takes them out by counts below 0: all of them, or none where
     * some aren't there.
     */
    move(whId: string, moves: { pluId: string; count: number }[]) {
      const left = new Map<string, number>()
      for (const { pluId, count } of moves) {
        const level = (left.get(pluId) ?? stock.of(whId, pluId)) + count
        left.set(pluId, Number(level.toFixed(4)))
      }
      for (const [pluId, level] of left)
        if (level < 0) {
          const { pluCode } = goods.find((item) => item.pluId === String(pluId))!
          throw fail('B_B05_001004', `商品${pluCode}库存不足`)
        }
      for (const [pluId, level] of left) levels.set(`${whId} ${pluId}`, level)
    },
  }

  const numbers = new Map<string, number>()
  /** A new bill number: its kind, the day and a running number. */
  const billNo = (kind: string, days = 0) => {
    const start = kind + daysAgo(days).slice(2, 10).replaceAll('-', '')
    const number = (numbers.get(start) ?? 0) + 1
    numbers.set(start, number)
    return start + String(number).padStart(4, '0')
  }

  const receiver = { whOrgId: own.orgId, whOrgCode: own.orgCode, whOrgName: own.orgName }
  const place = { whId: own.whId, whCode: own.whCode, whName: own.whName }
  const stored = { shardingCode: 'S-51', version: '1', provinceOrgCode: 'S-51' }

  return {
    goods,
    packings,
    categories,
    warehouses,
    stock,
    billNo,
    /** Plans and bills of stock-takes; store-stock-takes.ts fills them in. */
    plans: [] as Json[],
    stockTakes: [] as Json[],
    /** Whether a stock-take still takes counts: it has started, and nobody has submitted it. */
    isBeingCounted: ({ chkStatus, auditStatus }: Json) =>
      [1, 2, 3].includes(chkStatus) && [0, 3].includes(auditStatus),
    /** The goods that a stock-take counts, by its number. */
    counted: new Map<string, Set<string>>(),
    /** Announced deliveries; store-receipts.ts fills them in. */
    receiptNotes: [] as StoredNote[],
    receipts: Array.from({ length: 3 }, (_, index) => ({
      ...stored,
      ...receiver,
      ...place,
      billNo: billNo('SH', index),
      recType: '1',
      createTime: daysAgo(index, '15:06:00'),
    })),
    templates: [
      ['便利店标准补货', '每周一、周四使用'],
      ['夏季饮料补货', '5 月至 9 月'],
      ['春运专项补货', ''],
    ].map(([orderTplName, remark], index) => ({
      orderTplId: String(8801 + index),
      orderTplCode: `MB${8801 + index}`,
      orderTplName,
      remark,
      tplStatus: '1',
      goods: goods.slice(index * 6, index * 6 + 6).map(({ pluId }) => pluId),
    })),
    qualityItems: ['外包装完好', '标签清晰', '保质期内', '冷链温度'].map((itemName, index) => ({
      itemId: String(5501 + index),
      itemName,
      crtOrgName: '四川分公司',
    })),
    /** Orders whose goods are on their way. */
    approvedOrders: [] as { billNo: string; orgId: string; lines: Partial<OrderLine>[] }[],
    activities: [
      { activityName: '加油满额换购', condition: goods.slice(0, 2), offered: goods.slice(12, 15) },
      { activityName: '第二件半价', condition: [], offered: goods.slice(8, 10) },
    ],
    /** Each finds the bills of one kind that still hold a stock-take of their warehouse back. */
    findUnfinished: [] as ((whId: string) => UnfinishedBill[])[],
  }
}

import { daysAgo, type Json } from '../answers'
import type { Organisation } from './organisations'
import { createGoods } from './store-goods'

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
  const [own, other] = warehouses.filter(({ whType }) => whType === '1')

  const moved = new Map<string, number>()
  const stock = {
    /** How much of some goods lies in a warehouse. */
    of: (whId: string, pluId: string) =>
      (whId.endsWith('1') ? (Number(pluId) * 7 + Number(whId)) % 48 : 0) +
      (moved.get(`${whId} ${pluId}`) ?? 0),
    /** Puts goods into a warehouse, or takes them out by a number below 0. */
    move: (whId: string, pluId: string, count: number) =>
      moved.set(`${whId} ${pluId}`, (moved.get(`${whId} ${pluId}`) ?? 0) + count),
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
  const owner = { owerOrgId: own.orgId, owerOrgCode: own.orgCode, owerOrgName: own.orgName }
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
    /** The goods that a stock-take counts, by its number. */
    counted: new Map<string, Set<string>>(),
    /** Announced deliveries; store-receipts.ts fills them in. */
    receiptNotes: [] as Json[],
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
    /** Applications whose goods the sending station has to give out now. */
    approvedTransfers: [] as Json[],
    activities: [
      { activityName: '加油满额换购', condition: goods.slice(0, 2), offered: goods.slice(12, 15) },
      { activityName: '第二件半价', condition: [], offered: goods.slice(8, 10) },
    ],
    /** Documents that aren't posted yet. They hold a stock-take of their warehouse back. */
    openDocuments: [
      { billBizType: '31301', toOwerOrgName: other.orgName, kind: 'DB' },
      { billBizType: '31539', toOwerOrgName: '', kind: 'BS' },
      { billBizType: '20402', toOwerOrgName: '四川分公司', kind: 'TH' },
    ].map(({ kind, ...document }) => ({ ...owner, ...place, ...document, billNo: billNo(kind) })),
  }
}

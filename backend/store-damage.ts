/*
 * Runs the write-off bills of the stores on top of `storeBills`, which supplies listing, saving
 * and the state changes made through `move`. Setup adds sample bills and takes the goods of those
 * in state '05' out of stock. Later bills pass through approval and audit, and their goods leave
 * the stock only at `stockOut`.
 */
import { daysAgo, fail, under, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { storeBills } from './store-bills'

type Damaged = [place: number, damageNum: number, pluStatus: string, damageReason: string]

const broken: Damaged[] = [
  [4, 6, '1', '21'],
  [16, 3, '1', '21'],
  [0, 4, '1', '22'],
  [19, 12, '2', '26'],
  [8, 2, '1', '23'],
]
const rotten: Damaged[] = [
  [29, 1.25, '3', '24'],
  [30, 2.4, '3', '24'],
]
const expired: Damaged[] = [[13, 8, '2', '26']]

/** State of the bill and of its audit, remark and goods, the oldest bill first. */
const samples = [
  ['05', '2', '', expired],
  ['05', '2', '夏季高温，水果腐坏', rotten],
  ['04', '4', '重复录入', expired],
  ['05', '2', '', broken],
  ['05', '2', '', expired],
  ['01', '3', '货架倒塌', broken],
  ['03', '2', '冷柜停电', rotten],
  ['02', '1', '雨水渗漏，外包装受潮', broken],
  ['02', '*', '', rotten],
  ['02', '1', '', expired],
  ['01', '0', '月末清理临期商品', expired],
] as const

/** Goods that the convenience stores write off, and who decides about that. */
export function storeDamage({ store, people }: Chain): Handlers {
  // Without `isOpen`, the default applies: a bill can be saved or deleted while its audit status
  // is '0' or '3'. Bills in state '04' or '05' don't hold a stock-take back.
  const { add, page, linesOf, move, save } = storeBills(store, {
    kind: 'BS',
    table: 'damageApply',
    org: 'orgCode',
    unfinished: { billBizType: '31539', states: '01,02,03', at: '' },
  })
  const approver = [people.supervisor, people.manager].map(({ staffENo }) => staffENo).join(';')
  const place = store.warehouses[0]!

  samples.forEach(([billStatus, auditStatus, remark, goods], index) => {
    // Eleven samples give 11 days for the first and 1 for the last. `add` puts each bill in front,
    // so the newest is listed first.
    const days = samples.length - index
    const lines = goods.map(([at, damageNum, pluStatus, damageReason], serial) => {
      const { pictureInfo, packName, ...plu } = store.goods[at]!
      const found = { damageNum: String(damageNum), pluStatus, damageReason, remark: '' }
      const own = { picture: pictureInfo, unitName: packName, serialNo: serial + 1 }
      return { ...plu, ...own, ...found }
    })
    const open = billStatus === '02'
    const header = {
      ...place,
      whOrgId: place.atOrgId,
      whOrgCode: place.atOrgCode,
      whOrgName: place.atOrgName,
      billStatus,
      auditStatus,
      remark,
      approver: open ? approver : '',
      approvalFlowId: auditStatus === '0' ? '' : `LC${index}`,
      createTime: daysAgo(days, '16:40:00'),
      createByName: people.clerk.realname,
    }
    const bill = add(header, lines, days)
    // Samples skip the `stockOut` handler, so their goods have to be taken out here to keep the
    // stock in step.
    if (billStatus === '05') takeOut(bill)
  })

  // The minus sign also turns the text into a number: '1.25' becomes -1.25.
  function takeOut({ whId, lines }: Json) {
    store.stock.move(
      whId,
      lines.map(({ pluId, damageNum }: Json) => ({ pluId, count: -damageNum })),
    )
  }

  function stockOut(bill: Json) {
    // The audit status stays '2' after the goods have left, so `move` would let the bill through
    // again; this check prevents a second withdrawal from stock.
    if (bill.billStatus === '05') throw fail('B_B05_003002', '单据已出库')
    takeOut(bill)
    return { billStatus: '05' }
  }

  // The first argument of `move` lists the accepted audit statuses, one character each: '1*' means
  // '1' or '*'. An audit answer of '2' leads to bill state '03', any other to '01'. A bill
  // answered with '3' can be edited and sent for approval again.
  return under('/cstorerunapi/bc-dinventory/stkDamage', {
    'POST /pageDamageList': page,
    'POST /getDamagePluList': linesOf,
    'POST /save': save,
    'POST /approve': move('03', () => ({ billStatus: '02', auditStatus: '1', approver })),
    'POST /audit': move('1*', (_, { body, user }) => ({
      billStatus: body.approvalStatus === '2' ? '03' : '01',
      auditStatus: body.approvalStatus,
      approvalComments: body.approvalReason,
      auditUserName: user.realname,
      approver: '',
    })),
    'POST /cancel': move('12', () => ({ billStatus: '04', auditStatus: '4', approver: '' })),
    'POST /stockOut': move('2', stockOut),
  })
}

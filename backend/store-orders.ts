/*
 * Answers the requests of a store's ordering pages from memory: catalogue, cart, prices, imports
 * and the orders themselves. Setup puts drawn pictures into `files` and creates sample orders
 * through the same `create` and `change` that saved orders use, so line ids, totals and versions
 * are made in one place. Saving an order takes its goods out of the cart. Submitting sets state
 * '02' and hands `approve` to `soon`; `approve` then sets '10' and passes the order on through
 * `store.approvedOrders`. Imports and templates go through `start`, which keeps their lines in
 * `jobs` for later queries.
 */
import type { BillKeys } from '../src/request'
import type {
  OrderHeader,
  OrderLine,
} from '../src/service/nonfuel/orderDoods/cstoreop/orderGoodsApply'
import {
  daysAgo,
  fail,
  ok,
  paged,
  soon,
  under,
  type Call,
  type Handlers,
  type Json,
} from './answers'
import type { Chain } from './data/chain'
import { costOf, orderLine, termsOf } from './data/order-terms'
import { drawPacking, type Goods } from './data/store-goods'
import { sum } from './store-receipts'

/**
 * Part of the keys in `files` and of the picture paths sent to the client; both must use the same
 * name, or the pictures aren't found.
 */
const bucket = 'vudez-bc-dryproduct-pre'
/**
 * Goods have no label of their own: `pluId` modulo 3 picks one from this list, so '6' gets 2 and
 * '7' gets 1. A list of another length needs another divisor in the catalogue filter.
 */
const labels = [2, 1, 4]

/**
 * `orderNum` and `orderInTotal` in the header are derived from the lines, so lines should be
 * altered only through `change`.
 */
interface StoredOrder {
  header: OrderHeader
  lines: Partial<OrderLine>[]
}

/** A store's goods catalogue, its cart, and its orders with their prices and imports. */
export function storeOrders({ store, people, files }: Chain): Handlers {
  const { goods, categories, stock } = store
  // The sample orders and the cart all belong to this first warehouse's organisation.
  const own = store.warehouses[0]!
  const picture = ({ pluId }: Goods) => `goods/${pluId}.svg`
  for (const item of goods) {
    // The fourth and fifth parts of the path describe the drawing: `/a/b/box/120` gives 'box' and
    // '120'. An empty path yields no shape, and no file is made.
    const [shape, hue] = item.pictureInfo.split('/').slice(3) as [string?, string?]
    if (shape)
      files.set(`${bucket}:${picture(item)}`, {
        type: 'image/svg+xml',
        bytes: new TextEncoder().encode(drawPacking(shape, hue!)),
      })
  }
  // Goods without a picture keep an empty text, as no file was drawn for them.
  const stored = (item: Goods) => (item.pictureInfo ? `/${bucket}/${picture(item)}` : '')
  // Requests may give the organisation as number or text, hence the conversion. An organisation
  // without a warehouse counts as having no stock.
  const stockOf = (orgId: unknown, pluId: string) => {
    const warehouse = store.warehouses.find((place) => place.orgId === String(orgId))
    return warehouse ? stock.of(warehouse.whId, pluId) : 0
  }
  // The stock goes out as text with four decimals, 12 as '12.0000'.
  const lineOf = (item: Goods, packs: number, orgId: unknown) => ({
    ...orderLine(item, packs),
    stkAccount: stockOf(orgId, item.pluId).toFixed(4),
  })
  // Unknown codes are dropped rather than left as gaps, so the result can be shorter than `codes`;
  // otherwise it keeps their order.
  const goodsOf = (codes: unknown[]) =>
    codes.flatMap((code) => goods.find(({ pluCode }) => pluCode === String(code)) ?? [])

  // One counter serves orders, lines and approval flows, so no two of them share an id.
  let lastId = 9100
  const orders: StoredOrder[] = []

  function change(
    { header, lines }: StoredOrder,
    changed: Partial<OrderHeader>,
    sent: StoredOrder['lines'],
  ) {
    // `$state` is an instruction of the request and is cleared here, so that it isn't stored with
    // the line.
    const kept = (line: Partial<OrderLine>) => ({
      ...line,
      billNo: header.billNo,
      $state: undefined,
    })
    for (const line of sent) {
      // Lines without an id never match each other, because an empty id ends the comparison.
      const place = lines.findIndex(
        ({ orderGoodsApplyPluId: id }) => id && id === line.orderGoodsApplyPluId,
      )
      // New lines get an id whatever they brought along. Changed or deleted lines whose id isn't
      // in the order are skipped, and a changed line is replaced as a whole.
      if (line.$state === 'ADDED')
        lines.push({ ...kept(line), orderGoodsApplyPluId: String(++lastId) })
      else if (place < 0) continue
      else if (line.$state === 'DELETED') lines.splice(place, 1)
      else lines[place] = kept(line)
    }
    // Runs after the loop so that the sums cover the new lines. The computed fields come last and
    // win over those in `changed`, and the version counts on from the stored one: '3' becomes '4'.
    Object.assign(header, changed, {
      version: String(Number(header.version) + 1),
      updateTime: daysAgo(0),
      orderNum: String(sum(lines, 'orderNum')),
      orderInTotal: sum(lines, 'orderInTotal').toFixed(2),
    })
    return header
  }

  function create(header: Json, lines: StoredOrder['lines'], days = 0) {
    // Spread after the header, so an id or number in the request can't replace these.
    const numbers = { orderGoodsApplyId: String(++lastId), billNo: store.billNo('DH', days) }
    const order = { header: { ...header, ...numbers, shardingCode: 'S-51' }, lines: [] }
    orders.unshift(order)
    // The order starts without lines and takes them through `change`, which means that each must
    // be marked 'ADDED' or it is skipped. A header with version '0' ends up with '1'.
    return change(order, {}, lines)
  }

  /** The order that is meant; somebody who has read an older version is refused. */
  function find({ billNo, version }: BillKeys) {
    const order = orders.find(({ header }) => header.billNo === billNo)
    if (!order) throw fail('B_B21_001001', '订货申请不存在或已删除')
    // The version is required here: a request without one compares as 'undefined' and is refused.
    if (String(version) !== order.header.version)
      throw fail('B_B21_001002', '订货申请已被他人修改，请刷新后重试')
    return order
  }

  // Makes a handler that moves orders from one of the states in `from` to `billStatus`. Orders are
  // changed one at a time, so those before a refused one stay changed.
  const setStatus = (from: string[], billStatus: string) => (call: Call) => {
    for (const sent of call.body.orderGoodsApplyList) {
      const order = find(sent)
      if (!from.includes(order.header.billStatus))
        throw fail('B_B21_001003', '当前状态不允许此操作')
      // The empty list leaves the lines alone, but the version still goes up, so the client must
      // read the order again before its next change. A flow id exists only in state '02'; any
      // other state clears it.
      change(order, { billStatus, approvalFlowId: billStatus === '02' ? String(++lastId) : '' }, [])
    }
    return ok()
  }

  // Sixteen orders, from 15 days ago to today, the last one created being first in the list. The
  // number of lines cycles through 3, 10 and 17, and the packs within an order through 1 to 4.
  // Samples in state '02' stay there, since only a submit schedules `approve`.
  for (const [index, billStatus] of [...Array(12).fill('10'), '02', '05', '01', '02'].entries())
    create(
      {
        bizType: '20210',
        orgId: own.orgId,
        orgCode: own.orgCode,
        orgName: own.orgName,
        grpOrgCode: 'S-51-01',
        provinceOrgCode: 'S-51',
        orderType: index % 5 === 3 ? '1' : '2',
        orderDesc: index % 5 === 3 ? '节日客流增加' : '',
        billStatus,
        createTime: daysAgo(15 - index, `09:${10 + index}:24`),
        createByName: people.clerk.realname,
        version: '0',
      },
      goods
        .slice(index, index + 3 + (index % 3) * 7)
        .map((item, place) => ({ ...lineOf(item, 1 + (place % 4), own.orgId), $state: 'ADDED' })),
      15 - index,
    )

  /** Its service has numbers where the catalogue's has texts. */
  const cart = [0, 5, 11, 14, 22].map((place, index) => ({
    ...goods[place]!,
    pluCode: Number(goods[place]!.pluCode),
    shoppingCartId: 4401 + index,
    orgCode: own.orgCode,
    pluNum: [48, 15, 10, 2.6, 24][index]!,
    inTaxPrice: goods[place]!.inInvPrice,
    pictureInfo: stored(goods[place]!),
    sourceOfGoods: termsOf(goods[place]!).sourceOfGoods,
    // These goods have left the range.
    stateCode: index === 3 ? '' : '1',
  }))

  /** Lines that are being made, by the key under which they were asked for. */
  const jobs = new Map<string, { lines: StoredOrder['lines']; running: boolean }>()

  function start({ objectKey }: { objectKey?: string }, lines: StoredOrder['lines']) {
    // More than four lines count as a longer job, which reports itself as running once. The lines
    // are returned at once in either case; without a key nothing is remembered.
    if (objectKey) jobs.set(objectKey, { lines, running: lines.length > 4 })
    return ok({ orderGoodsApplyPlu: lines })
  }

  function importGoods({ extParams, orderGoodsApplyPlu }: Json) {
    // Keyed by code, so when a code occurs twice the last quantity counts.
    const units = new Map<string, string>(
      orderGoodsApplyPlu.map(({ pluCode, scatteredNum }: Json) => [String(pluCode), scatteredNum]),
    )
    const lines = goodsOf([...units.keys()]).map((item) => {
      const scatteredNum = units.get(item.pluCode)
      // Rounded up to whole packs: 25 units at 12 to a pack make 3 packs.
      const packs = Math.ceil(Number(scatteredNum) / Number(item.caseRate))
      // Goods of a cart are priced by whoever has them.
      return {
        ...lineOf(item, packs, extParams.orgId),
        ...(!extParams.objectKey && { scatteredNum }),
      }
    })
    return start(extParams, lines)
  }

  return {
    ...under('/cstoreopapi/bc-dprodmgt', {
      'POST /manage/clsTreeList': () =>
        ok(
          categories
            .filter(({ clsLevel }) => clsLevel === '1')
            .map((shelf) => ({
              ...shelf,
              id: shelf.clsId,
              isLast: '0',
              children: categories
                .filter(
                  ({ clsCode }) => clsCode !== shelf.clsCode && clsCode.startsWith(shelf.clsCode),
                )
                .map((category) => ({ ...category, id: category.clsId, isLast: '1' })),
            })),
        ),
      'POST /orgPluResult/pagePluResultList': ({ body }) => {
        const { clsCode, label, keywordSearch } = body
        // Class codes are prefixes of the codes below them, so choosing a shelf also finds the
        // goods of its categories. An empty code or keyword matches everything.
        const rows = goods
          .filter(
            (item) => item.clsCode.startsWith(clsCode) && item.pluName.includes(keywordSearch),
          )
          .filter(({ pluId }) => !label || labels[Number(pluId) % 3] === Number(label))
          .map((item) => {
            const { purMoq, packName, salPrice, isPurRtn } = termsOf(item)
            const { pluId, pluCode, pluName } = item
            return {
              pluId,
              pluCode,
              pluName,
              purMoq,
              packName,
              salPrice,
              isPurRtn,
              pluPic: stored(item),
            }
          })
        return ok(paged(rows, body))
      },
    }),

    ...under('/cstorerunapi/bc-procure/shoppingCart', {
      'POST /shoppingCartList': ({ body }) =>
        ok(cart.filter(({ orgCode }) => orgCode === body.orgCode)),
      'POST /update': ({ body }) => {
        // The cart holds codes as numbers, unlike the catalogue, so the code is converted before
        // comparing. A code that isn't in the cart changes nothing and is still answered with
        // success.
        const row = cart.find(({ pluCode }) => pluCode === Number(body.pluCode))
        if (row) row.pluNum = body.pluNum
        return ok()
      },
      'POST /delete': ({ body }) => {
        removeFromCart(body.shoppingCartIds.map(({ shoppingCartId }: Json) => shoppingCartId))
        return ok()
      },
    }),

    ...under('/cstoreopapi/bc-procure', {
      'POST /orderTpl/getLabelList': () => ok(labels),
      'POST /common/queryStockAount': ({ body }) =>
        ok(
          body.pluIds.map((pluId: unknown) => ({
            pluId: Number(pluId),
            skuNum: stockOf(body.orgId, String(pluId)) || null,
          })),
        ),
      'POST /common/queryStkCountAount': ({ body }) =>
        ok(
          goodsOf(body.pluCodes).map(({ pluId, pluCode }) => ({
            pluId,
            pluCode,
            skuNum: stockOf(body.orgId, pluId),
            salAvg: (Number(pluId) % 9) + 0.5,
            recCount: 0,
          })),
        ),
      'POST /common/isAccOrgByCode': () => ok('1'),
      'POST /common/calTotal': ({ body }) => ok(costOf(body.inPrice, body.totalNum)),
      'POST /common/calDrcTotal': ({ body }) => {
        // Returned goods that have only one agreement.
        if (body.inPrice) return ok(costOf(body.inPrice, body.totalNum))
        // Puts the kind in front of each field, so that both agreements fit into one answer: 'pur'
        // gives `purPackInPrice` and `purInTotal`, 'dis' the same for the other price.
        const named = (kind: string, price: unknown) => {
          const { inPrice, exPrice, inTotal, exTotal, taxTotal } = costOf(price, body.totalNum)
          return {
            [`${kind}PackInPrice`]: inPrice,
            [`${kind}PackExPrice`]: exPrice,
            [`${kind}InTotal`]: inTotal,
            [`${kind}ExTotal`]: exTotal,
            [`${kind}TaxTotal`]: taxTotal,
          }
        }
        return ok({ ...named('pur', body.purInPrice), ...named('dis', body.disInPrice) })
      },
      'POST /common/queryRedisByKey': ({ body }) => {
        const job = jobs.get(body.objectKey)
        if (!job) return ok(null)
        const code = job.running ? '1' : '0'
        // The first query of a longer job answers '1' and ends it, so the next answers '0'. An
        // unknown key gets null instead of a code.
        job.running = false
        return ok({ code, desc: '' })
      },
      'POST /cntPrc/getPluAttrPackDblCntPrc': ({ body }) => ok(goodsOf(body.pluCodes).map(termsOf)),
      'POST /orderGoodsParamWarn/getParamWarn': ({ body }) =>
        ok(
          body.pluCodeList.map(({ pluCode, orderNum, stockQuantity }: Json) => ({
            pluCode,
            status: String(Number(orderNum) <= 3 * stockQuantity),
          })),
        ),
    }),

    ...under('/cstoreopapi/bc-procure/orderGoodsApply', {
      'POST /pageOrderGoodsApplyList': ({ body, org }) => {
        const { value } = body.condition.find(({ field }: Json) => field === '=billStatus')
        // What was sent back waits among the drafts.
        const wanted = value === '01' ? ['01', '05'] : [value]
        const rows = orders
          .map(({ header }) => header)
          .filter(({ orgCode, billStatus }) => orgCode === org.code && wanted.includes(billStatus))
        return ok(paged(rows, body))
      },
      'POST /getPluList': ({ body }) => {
        const billNo = body.condition.find(({ field }: Json) => field === 'billNo').value
        // An unknown bill gives an empty list, not an error.
        return ok({ rows: orders.find(({ header }) => header.billNo === billNo)?.lines ?? [] })
      },
      'POST /save': ({ body }) => {
        const [{ $state, ...header }] = body.orderGoodsApply
        // The ids arrive as one text such as '4401,4403'; without that field the cart stays as it
        // is.
        removeFromCart(header.shoppingCartIds?.split(',') ?? [])
        if ($state === 'ADDED') return ok(create(header, body.orderGoodsApplyPlu))
        return ok(change(find(header), {}, body.orderGoodsApplyPlu))
      },
      'POST /submit': (call) => {
        // Must come first: if an order is refused, this throws and no approval is scheduled.
        const answer = setStatus(['01', '05'], '02')(call)
        for (const { billNo } of call.body.orderGoodsApplyList) soon(() => approve(billNo))
        return answer
      },
      'POST /unSubmit': setStatus(['02'], '01'),
      'POST /delete': ({ body }) => {
        // `find` throws for a missing or outdated order, so `indexOf` never yields -1, which would
        // delete the last order.
        for (const sent of body.orderGoodsApply) orders.splice(orders.indexOf(find(sent)), 1)
        return ok()
      },
      'POST /importPlu': ({ body }) => importGoods(body),
      'POST /getOrderTplPlu': ({ body }) => {
        const template = store.templates.find(({ orderTplId }) => orderTplId === body.orderTplId)!
        // Lines follow the order of the catalogue, not that of the template, and each starts with
        // two packs.
        const lines = goods.filter(({ pluId }) => template.goods.includes(pluId))
        return start(
          body.extParams,
          lines.map((item) => lineOf(item, 2, body.orgId)),
        )
      },
      'POST /getTempPluList': ({ body }) =>
        ok({ orderGoodsApplyPlu: jobs.get(body.objectKey)?.lines }),
      // Nothing of the sample is bought for all provinces together.
      'POST /getCollProcurePluOrderPrice': () => ({}),
    }),

    ...under('/procuremgtapi/bc-procure', {
      'POST /orderGoodsApply/queryOrderGoodsParam': ({ org }) =>
        ok({
          ordTimes: 9,
          currentOrdTimes: orders.filter(
            ({ header: { orgCode, createTime } }) =>
              orgCode === org.code && createTime?.slice(0, 10) === daysAgo(0).slice(0, 10),
          ).length,
          ordBgnTimeSpan: '08:00',
          ordEndTimeSpan: '20:00',
        }),
      'POST /common/getPrcInfo': ({ body }) =>
        ok(
          body.pluList.flatMap(({ pluId }: Json) =>
            goods
              .filter((item) => item.pluId === pluId)
              .map(termsOf)
              .map((terms) => ({
                pluId,
                prcInTaxPrice: terms.purPrcInTaxPrice,
                prcExTaxPrice: terms.purPrcExTaxPrice,
                prcPackName: terms.purPrcPackName,
                prcPacketId: terms.purPrcPacketId,
                prcPackRate: terms.purPrcPackRate,
                taxesCode: terms.purTaxesCode,
                prcMode: terms.purPrcMode,
                prcRate: terms.purPrcRate,
              })),
          ),
        ),
    }),

    'POST /bizanalysisapi/ds-datasrv/nonOil/storeOrdering/storeDays': ({ body }) =>
      ok(
        body.product.map((productNo: string) => ({
          productNo,
          daysSalesOfInventory: Number(productNo) % 30,
          daysOfSupply: Number(productNo) % 12,
        })),
      ),
  }

  /** Whoever approves orders has no account here. */
  function approve(billNo: string) {
    const order = orders.find(({ header }) => header.billNo === billNo)
    // By the time this runs the order may have been deleted or taken back to '01', and then
    // nothing happens. The number alone identifies it, as its version has moved on with the
    // submit.
    if (order?.header.billStatus !== '02') return
    change(order, { billStatus: '10' }, [])
    // Hands over the order's own array of lines, not a copy, so changes to it are seen on both
    // sides.
    store.approvedOrders.push({ billNo, orgId: order.header.orgId, lines: order.lines })
  }

  function removeFromCart(ids: unknown[]) {
    for (const id of ids) {
      const place = cart.findIndex(({ shoppingCartId }) => shoppingCartId === Number(id))
      // Ids that aren't in the cart are passed over; without the check, a place of -1 would make
      // `splice` remove the last row.
      if (place >= 0) cart.splice(place, 1)
    }
  }
}

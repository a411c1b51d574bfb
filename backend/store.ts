import { meets, ok, paged, Reply, under, type Call, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { returnTermsOf } from './data/order-terms'
import { drawPacking } from './data/store-goods'

interface Condition {
  field: string
  value: string
}

const valueOf = (conditions: Condition[], wanted: string) =>
  conditions.find(({ field }) => field === wanted)?.value ?? ''

/** What the forms of the convenience stores choose from: goods, warehouses, templates and bills. */
export function store({ store, organisations, organisation }: Chain): Handlers {
  const shops = organisations.map((org) => {
    const city = organisation(org.parentCode)
    const province = city && organisation(city.parentCode)
    return {
      ...org,
      levelCode: org.code,
      cityOrgCode: city?.code,
      cityOrgName: city?.name,
      provinceOrgCode: province?.code,
      provinceOrgName: province?.name,
      contacterName: '值班经理',
      contacterPhone: '028-85550021',
      address: `${org.shortName}便利店`,
    }
  })

  const tables: Record<string, Json[]> = {
    mdOrg: shops,
    stoWarehouse: store.warehouses,
    cls: store.categories,
    pluPacket: store.packings,
    stoRecNote: store.receiptNotes,
    stoRec: store.receipts,
    orderTplHead: store.templates,
    orderQualityItem: store.qualityItems,
    stoChkPlnListRef: store.plans,
    get stoChkStk() {
      return store.stockTakes.filter(store.isBeingCounted)
    },
  }

  /** Searches codes, barcodes and names, in the categories that are asked for. */
  function findGoods(conditions: Condition[] = []) {
    const text = valueOf(conditions, '=plu')
    const categories = valueOf(conditions, '=appClsCode')
    const counted = store.counted.get(valueOf(conditions, '=billNo'))
    return store.goods.filter(
      ({ pluId, pluCode, barCode, pluName, clsCode }) =>
        (!counted || counted.has(pluId)) &&
        [pluCode, barCode, pluName].some((value) => value.includes(text)) &&
        (!categories || categories.split(',').includes(clsCode)),
    )
  }

  function pageRefTable({ body }: Call) {
    const { refTableCode, condition, data = {} } = body
    if (refTableCode.startsWith('plu') && refTableCode !== 'pluPacket')
      return ok(paged(findGoods(condition), body))
    const wanted = condition ?? Object.entries(data).map(([field, value]) => ({ field, value }))
    return ok(
      paged(
        tables[refTableCode]!.filter((row) => meets(row, wanted)),
        body,
      ),
    )
  }

  const defaultWarehouse = ({ query }: Call) =>
    ok(store.warehouses.find(({ orgId }) => orgId === query.orgId) ?? null)

  return {
    ...Object.fromEntries(
      [
        'procuremgtapi/bc-procure',
        'cstoreopapi/bc-procure',
        'cstoreopapi/bc-dinventory',
        'cstoreopapi/bc-dprodmgt',
        'cstorerunapi/bc-dprodmgt',
        'cstorerunapi/bc-dinventory',
        'cstorerunapi/bc-dinvtcount',
        'dryopapi/bc-dprodmgt',
      ].map((module) => [`POST /${module}/ref/pageRefTable`, pageRefTable]),
    ),
    ...under('/cstorerunapi/bc-dprodmgt/commonrefer', {
      'POST /pageStoChkStkList': pageRefTable,
      'POST /pageStoChkPlnList': pageRefTable,
      'POST /pageAllotApplyList': pageRefTable,
    }),
    'POST /cstoreopapi/bc-dprodmgt/commonrefer/pageOrgPluWithBusinessList': ({ body }) => {
      const rows = findGoods(body.condition).map((row) => ({ ...row, ...returnTermsOf(row) }))
      return ok(paged(rows, body))
    },
    'POST /cstoreopapi/bc-procure/orderTpl/pageOrderTplHeadList': pageRefTable,
    'POST /cstoreopapi/bc-dprodmgt/otoThirdParty/pluClsAppList': () =>
      ok(store.categories.filter(({ clsLevel }) => clsLevel === '1')),
    'POST /cstoreopapi/bc-dinventory/stoWarehouseBiz/getDftWarehouse': defaultWarehouse,
    'POST /cstorerunapi/bc-dinventory/stoWarehouseBiz/getDftWarehouse': defaultWarehouse,

    // Every option stands as it is delivered.
    'POST /cstorerunapi/bc-dprodmgt/commonrefer/getSysOptionValue': ({ body }) =>
      ok({ optionValue: body.defaultValue }),

    'POST /cstorerunapi/bc-procure/stoRec/getPluList': ({ body }) => {
      const lines = store.goods
        .slice(0, 12)
        .map((row) => ({ ...row, recCount: row.caseRate, unitName: row.packName }))
      return ok(
        paged(
          lines.filter((row) => meets(row, body.condition)),
          body,
        ),
      )
    },
    'POST /cstorerunapi/bc-dinvtcount/stoChkStk/preCheck': ({ body }) =>
      ok(
        paged(
          store.findUnfinished.flatMap((find) => find(body.whId)),
          body,
        ),
      ),
    'POST /marktmgtapi/bc-mktmanage/activityProductOrg/queryActivityProduct': () =>
      ok(
        store.activities.map(({ activityName, offered, condition }) => ({
          activityName,
          restrictProductList: offered.map(asPromotion),
          condProductList: condition.map(asPromotion),
        })),
      ),
    'POST /cstoreopapi/bc-procure/orderGoodsApply/getReplenishmentChecklist': ({ body }) => {
      const warehouse = store.warehouses.find(({ orgId }) => orgId === String(body.orgId))
      const product = !warehouse
        ? []
        : store.goods
            .map(({ pluId, pluCode, pluName }) => ({
              product_code: Number(pluCode),
              product_name: pluName,
              stock_value: Math.ceil(24 - store.stock.of(warehouse.whId, pluId)),
              is_stock: 1,
            }))
            .filter(({ stock_value }) => stock_value > 0)
      const { rows } = paged(product, { current: body.current_page, size: body.per_page }) as Json
      return ok({
        product: rows,
        current_page: String(body.current_page),
        total_page: product.length,
        // The advice has been worked out.
        task_type: 5,
      })
    },
  }
}

const asPromotion = ({ pluCode, pluName }: { pluCode: string; pluName: string }) => ({
  productNo: pluCode,
  productName: pluName,
})

/** Pictures of goods, which a picture element asks for without a session. */
export const goodsPictures = (): Handlers => ({
  'GET /dryopapi/picture/*': ({ path }) => {
    const [shape, hue] = path.split('/').slice(3) as [string, string]
    return new Reply(200, drawPacking(shape, hue), { 'content-type': 'image/svg+xml' })
  },
})

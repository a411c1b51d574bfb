import type {
  EvaluationSheet,
  OfferedGoods,
  SheetSupplier,
} from '../src/service/noil/InvestmentEvaluation'
import type { Brand, Proposal, ProposalQuery } from '../src/service/noil/noilProduct'
import { byId, daysAgo, fail, ok, paged, perOwner, soon, under, type Handlers } from './answers'
import { asset, type Chain, type Person } from './data/chain'
import { drawPacking } from './data/store-goods'
import { accept, within } from './supervision'

/** Title, stage, mode (1 by scores, 2 passed or not), days until the end. */
const plans = [
  ['夏季饮料招商', 0, 1, 6],
  ['车用养护品招商', 0, 2, 9],
  ['自有品牌零食招商', 1, 1, 3],
  ['散装水果直采招商', 2, 2, 2],
  ['节日礼盒招商', 3, 1, -12],
  ['冷链熟食招商', 4, 2, -3],
] as const

const firms = ['成都清源饮品有限公司', '四川锦禾食品有限公司']

const offers = [
  ['茉莉青提气泡水', '480ml', '瓶', 'bottle', 3.2],
  ['低糖燕麦拿铁', '268ml', '罐', 'can', 4.6],
  ['手撕风味豆干', '108g', '袋', 'bag', 5.4],
] as const

const criteria = [
  ['产品质量', 40, '有近一年第三方检测报告，无抽检不合格记录'],
  ['价格水平', 30, '综合单价不高于同类商品平均水平'],
  ['供货能力', 30, '48小时内送达中央仓，缺货率低于2%'],
] as const

/** Name, size, unit, look, price, source ("3" stores, "4" supervisors), status. */
const proposed = [
  ['冻干草莓脆', '30g', '袋', 'bag', '9.90', '3', 4],
  ['无糖乌龙茶', '500ml', '瓶', 'bottle', '5.00', '3', 5],
  ['便携车载垃圾袋', '30只', '盒', 'box', '12.90', '3', 0],
  ['椰子水', '330ml', '罐', 'can', '8.00', '3', 99],
  ['藤椒味拌面', '118g', '桶', 'cup', '7.50', '4', 4],
  ['除雾剂', '500ml', '瓶', 'jug', '19.90', '4', 6],
  ...Array.from({ length: 8 }, (_, index) => [
    ['黑芝麻饼干', '苏打气泡水', '蜂蜜柠檬茶', '原味魔芋爽'][index % 4],
    `${100 + 50 * index}g`,
    '盒',
    'box',
    `${6 + index}.80`,
    '3',
    100,
  ]),
] as [string, string, string, string, string, string, number][]

const brands: Brand[] = ['清源', '锦禾', '蜀道', '山野集', '途安'].map((brandName, index) => ({
  brandId: String(3301 + index),
  brandCode: `PP${3301 + index}`,
  brandName,
}))

type StoredSheet = EvaluationSheet & { suppliers: (SheetSupplier & { sheetId: string })[] }
type StoredProposal = Proposal & { planSrc: string; orgCode: string }

const signatures = 'NoilProduct/app/InvestmentEvaluation'

/** Suppliers and what they offer, judged by the chain's people, and new goods that these propose. */
export function suppliers({ files, people }: Chain): Handlers {
  const keep = (path: string, type: string, bytes: Uint8Array) =>
    files.set(`goods:${path}`, { type, bytes })
  keep('NoilProduct/requirement/资质证明.pdf', 'application/pdf', asset('manual.pdf'))

  const goodsOf = (supplierId: string, mode: number, done: boolean): OfferedGoods[] =>
    offers.map(([itemName, itemSpec, specUnit, , price], index) => ({
      barcode: Number(`69${supplierId}00${index + 1}`),
      itemName,
      supplierId,
      supplierNatureName: '生产厂家',
      quotationSelectedList: [
        { priceType: '1', unitPrice: price.toFixed(2) },
        { priceType: '2', unitPrice: (price + 0.3).toFixed(2) },
      ].slice(0, index === 2 ? 1 : 2),
      status: done ? '1' : '0',
      categoryCode: '0103',
      categoryName: '提神饮料',
      itemSpec,
      specUnit,
      purchaseAmt: 120000,
      invoiceRate: '13%',
      items: (mode === 1 ? criteria : criteria.slice(0, 1)).map(
        ([appraiseItemName, score, appraiseStandard]) => ({
          appraiseItemName,
          score,
          appraiseStandard,
          scoring: done && mode === 1 ? String(score - 4) : '',
          note: '',
          conclusion: done && mode === 2 ? '1' : '',
        }),
      ),
    }))

  /** By staff number, as everybody judges for themselves. */
  const sheetsOf = perOwner(() =>
    plans.map(([title, flag, mode, days], place): StoredSheet => {
      const sheetId = String(5501 + place)
      return {
        sheetId,
        title,
        releaseTime: daysAgo(10 - days, '09:00:00'),
        deadline: daysAgo(-days, '18:00:00'),
        // "0" and "1": not yet judged.
        status: flag < 2 ? String(flag) : '2',
        flag,
        mode,
        qianming: '',
        suppliers: firms.map((supplierName, index) => {
          const supplierId = `${sheetId}${index + 1}`
          return {
            sheetId,
            supplierId: Number(supplierId),
            supplierName,
            items: [
              {
                requiredName: '企业资质',
                requiredExplain: '提供营业执照、食品生产许可证及近一年检测报告',
                answer: '证照齐全，检测报告见附件',
                items: [
                  {
                    name: '资质证明.pdf',
                    url: 'https://supplier.quellin.example/资质证明.pdf',
                    code: 'NoilProduct/requirement/资质证明.pdf',
                  },
                ],
              },
              {
                requiredName: '配送能力',
                requiredExplain: '48小时内送达中央仓',
                answer: '自有冷链车12辆，次日达',
                items: [],
              },
            ],
            items2: goodsOf(supplierId, mode, flag > 1),
          }
        }),
      }
    }),
  )
  const sheetOf = ({ staffENo }: Person, sheetId: string) => {
    const sheet = sheetsOf(staffENo).find((sheet) => sheet.sheetId === sheetId)
    if (!sheet) throw fail('1', '评议单不存在')
    return sheet
  }
  /** Takes what the evaluator changed; answers whether every goods has been judged. */
  const update = (user: Person, list: StoredSheet['suppliers']) => {
    const sheet = sheetOf(user, list[0]!.sheetId)
    const above = list
      .flatMap(({ items2 = [] }) => items2)
      .flatMap(({ items = [] }) => items)
      .find(({ scoring, score }) => Number(scoring) > Number(score))
    if (above) throw fail('1', `${above.appraiseItemName}的评分不能超过${above.score}分`)
    const isJudged = ({ items = [] }: OfferedGoods) =>
      items.every(({ scoring, conclusion }) => scoring || conclusion)
    sheet.suppliers = list.map((supplier) => ({
      ...supplier,
      // Fresh ones come from another system, which knows them by number.
      supplierId: String(supplier.supplierId),
      items2: supplier.items2?.map((goods) => ({
        ...goods,
        status: isJudged(goods) ? '1' : '0',
      })),
    }))
    sheet.status = '1'
    const judged = list.every(({ items2 = [] }) => items2.every(isJudged))
    return { sheet, judged }
  }
  /** A sheet waits for its signature before it is under way. */
  const proceed = (sheet: EvaluationSheet) => {
    if (sheet.qianming && sheet.status === '1') sheet.flag = 1
  }
  const sign = ({ staffENo }: Person) => {
    // One signature stands under everything that isn't judged yet.
    for (const sheet of sheetsOf(staffENo).filter(({ flag }) => !flag)) {
      sheet.qianming = '已签名'
      proceed(sheet)
    }
  }

  let lastId = 9900
  const proposals = proposed.map(
    ([pluName, pluSpec, pluUnit, shape, sugPrice, planSrc, dataStatus], index): StoredProposal => {
      const attachUrl = `NoilProduct/app/goods/${shape}${index}.svg`
      const bytes = Buffer.from(drawPacking(shape, String(40 * index)))
      keep(attachUrl, 'image/svg+xml', bytes)
      const { brandId, brandCode, brandName } = brands[index % brands.length]!
      return {
        id: ++lastId,
        barcode: `69200000${1001 + index}`,
        pluName,
        pluSpec,
        pluUnit,
        brandId,
        brandCode,
        brandName,
        sugPrice,
        preDailySales: '6',
        pluSaleDesc: '口味清爽，适合长途驾驶时补充能量',
        coPluPlanAttachList: index === 3 ? [] : [{ attachUrl }],
        dataStatus,
        planSrc,
        orgCode: (planSrc === '3' ? people.manager : people.supervisor).orgCode,
        createTime: daysAgo(index + 1, '11:25:00'),
      }
    },
  )
  const unsubmitted = (id: unknown): StoredProposal => {
    const row = byId(proposals, id)
    if (row.dataStatus !== 4) throw fail('1', '只能操作未提交的新品')
    return row
  }
  const done = (data: unknown = null, msg?: string) => ({ ...ok(data, msg), isSuccess: true })

  return {
    ...under('/procuremgtapi/bc-procurescm/cmbAppraiseScore', {
      'POST /pageQuery': ({ body, user }) => {
        const { flag: stage, title: text = '' } = body.params
        const found = sheetsOf(user.staffENo)
          .filter(({ flag, title }) => flag === stage && title.includes(text))
          .map(({ suppliers: _, flag, ...sheet }) => ({ ...sheet, flag: flag || undefined }))
        return ok({ ...paged(found, body), total: found.length })
      },
      'POST /get': ({ body, user }) => ok(sheetOf(user, body.params.sheetId).suppliers),
      'POST /saves': ({ body, user }) => {
        proceed(update(user, body).sheet)
        return ok()
      },
      'POST /commit': ({ body, user }) => {
        const { sheet, judged } = update(user, body)
        if (!sheet.qianming) return fail('1', '请先签名')
        if (judged) Object.assign(sheet, { flag: 2, status: '2' })
        else proceed(sheet)
        return ok()
      },
    }),

    ...under('/dryopapi/bc-dproddp', {
      'POST /coPluPlan/appSearch': ({ body, org }) => {
        const { condition }: ProposalQuery = body
        const meets = (row: Proposal) =>
          condition.every(({ field, operation, value }) => {
            const own = String(row[field as keyof Proposal])
            return operation === 'LIKE' ? own.includes(value.slice(1, -1)) : own === value
          })
        const found = proposals.filter((row) => within(org, row.orgCode) && meets(row))
        return done(paged(found, body))
      },
      'POST /coPluPlan/appSubmit': ({ body }) => {
        const row = unsubmitted(body.id)
        row.dataStatus = 5
        soon(() => (row.dataStatus = 0))
        return done()
      },
      'POST /coPluPlan/appDelete': ({ body }) => {
        proposals.splice(proposals.indexOf(unsubmitted(body.id)), 1)
        return done()
      },
      'POST /coPluPlan/appSave': ({ body, org }) => {
        proposals.unshift({ ...body, id: ++lastId, orgCode: org.code, createTime: daysAgo(0) })
        return done()
      },
      'POST /coPluPlan/brand/search': () => done({ rows: brands, totalRows: brands.length }),
      'POST /obsFileManager/upload': ({ body: { fileName, content, fileSavePath }, user }) => {
        const [head, data] = content.split(',')
        keep(
          `${fileSavePath}/${fileName}`,
          head.slice(5).split(';')[0],
          Buffer.from(data, 'base64'),
        )
        if (fileSavePath === signatures) sign(user)
        return done(null, '上传成功')
      },
      'POST /obsFileManager/download': ({ body }) => {
        const file = files.get(`goods:${body.fileSavePath}/${body.fileName}`)
        if (!file) return fail('1', '文件不存在')
        const content = `data:${file.type};base64,${Buffer.from(file.bytes).toString('base64')}`
        return done({ content })
      },
    }),

    'POST /dryopapi/supopsrv/mgta/file/upload': ({ user }) => {
      sign(user)
      return accept()
    },
  }
}

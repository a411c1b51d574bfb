import type {
  Policy,
  PolicyRow,
  StoreWarning,
  StoreWarningRow,
} from '../src/service/dryopapi/supervisoryManagement/follow-up.types'
import type {
  Inspection,
  InspectionNotice,
} from '../src/service/dryopapi/supervisoryManagement/visits.types'
import type {
  GoodsWarning,
  OrderLine,
  PlanWarning,
  WarningTask,
} from '../src/service/dryopapi/supervisoryManagement/warnings.types'
import { daysAgo, ok, paged, perOwner, under, type Call, type Handlers } from './answers'
import { asset, type Chain } from './data/chain'
import { supervisionBucket } from './data/supervision'
import { accept, posts, refuse, within } from './supervision'

const orderWarnings = [
  '本月饮料类采购计划完成率仅62%，低于时间进度18个百分点。',
  '方便食品连续两周未订货，库存可售天数不足3天。',
  '车用尿素溶液采购量超出计划40%，请核实需求。',
]
const salesWarnings = [
  '本月非油销售计划完成率仅55%，客单价环比下降12%。',
  '提神饮料销量连续10天低于同类门店平均水平。',
  '主推商品动销率不足30%，请检查陈列与推介。',
]

const policies = [
  [
    '夏季饮料陈列奖励办法',
    '活动期内饮料端架陈列达标的门店，每月奖励500元。\n请站经理于每周五前上传陈列照片。',
  ],
  ['便利店临期商品处理规定', '保质期剩余三分之一时下架并登记，剩余五分之一前完成促销或退货。'],
  ['门店节能管理通知', '营业时间外关闭非必要照明，冷柜温度保持在0至8℃。'],
]

const inspections = ['三季度便利店明查', '食品安全专项明查', '节前服务明查']

type StoredPlanWarning = WarningTask & PlanWarning & { status: string; attachmentUrl: string[] }
type StoredGoodsWarning = WarningTask & GoodsWarning & { orgCode: string }
type StoredPolicy = PolicyRow & Policy
type StoredWarning = StoreWarningRow & StoreWarning & { orgCode: string }
type StoredNotice = InspectionNotice & Inspection

/** What the back end tells stores about their plans, goods and orders, and what they answer. */
export function warnings({ supervision, organisation, store, files }: Chain): Handlers {
  const { stations, itemsOf, nextId } = supervision
  const { goods } = store
  const picture = 'example/shelf.svg'
  files.set(`${supervisionBucket}:policy/display.pdf`, {
    type: 'application/pdf',
    bytes: asset('manual.pdf'),
  })

  const find = <Row extends { id: string }>(rows: Row[], id: unknown) => {
    const row = rows.find((row) => row.id === String(id))
    if (!row) throw refuse('记录不存在或已删除')
    return row
  }
  /** A store sees its own, an office those of its stores. */
  const seen = <Row extends { orgCode: string }>(rows: Row[], { org }: Call) =>
    rows.filter(({ orgCode }) => within(org, orgCode))

  const offered = (from: number, to: number, text: string): OrderLine[] =>
    goods
      .slice(from, to)
      .filter(({ pluName }) => pluName.includes(text))
      .map(({ pluId, pluCode, pluName, packName }) => ({
        pluId,
        pluCode,
        pluName,
        unitName: packName,
      }))
  /** By store: the order limits that it was given, and the goods that it can lose. */
  const limits = perOwner(() => new Map<string, Partial<OrderLine>>())
  const assortment = perOwner(
    () => new Set(goods.slice(18, 22).map(({ pluCode }): string => pluCode)),
  )
  const save = (lines: OrderLine[], keep: (line: OrderLine, store: string) => unknown) => {
    if (!lines.every(({ stationCode }) => stationCode)) return refuse('请选择门店')
    for (const line of lines) keep(line, line.stationCode!)
    return accept(null, `已提交${lines.length}种商品`)
  }

  const planWarnings = (name: string, code: string, texts: string[]) =>
    Array.from({ length: 18 }, (_, index): StoredPlanWarning => {
      // The first store has one of every kind.
      const station = stations[Math.max(0, index - 3)]!
      const answered = index % 5 === 2
      return {
        id: nextId(),
        name,
        code: `${code}${daysAgo(index + 1)
          .slice(2, 10)
          .replaceAll('-', '')}${10 + index}`,
        status: answered ? '2' : '1',
        actionTime: index % 4 === 1 ? '' : daysAgo(index + 1, '08:00:00'),
        createTime: daysAgo(index + 1, '07:30:00'),
        orgCode: station.code,
        orgName: station.name,
        warningInformation: texts[index % 3]!,
        causeAnalysis: answered ? '连续阴雨，客流减少三成' : '',
        improvementMeasures: answered ? '调整订货结构，增加热饮与雨具' : '',
        auditPositionId: answered ? posts(station)[1]!.id : '',
        auditPosition: answered ? posts(station)[1]!.name : '',
        attachmentUrl: answered || index === 1 ? [picture] : [],
      }
    })

  const planHandlers = (rows: StoredPlanWarning[]): Handlers => ({
    'POST /page': (call) =>
      accept(
        paged(
          seen(rows, call).filter(({ status }) => status === call.body.status),
          call.body,
        ),
      ),
    'GET /detail': ({ query }) => accept(find(rows, query.id)),
    'POST /submit': ({ body }) => {
      const row = find(rows, body.id)
      if (row.status !== '1') return refuse('该预警已反馈')
      const attachmentUrl = [...row.attachmentUrl, ...body.attachmentUrl]
      Object.assign(row, body, { attachmentUrl, status: '2' })
      return accept(null, '反馈成功')
    },
  })

  const itemWarnings = Array.from({ length: 6 }, (_, index): StoredGoodsWarning => {
    const station = stations[Math.floor(index / 3)]!
    const done = index % 3 === 2
    return {
      id: nextId(),
      name: ['滞销商品预警', '临期商品预警', '负毛利商品预警'][index % 3]!,
      code: `DP${daysAgo(index + 1)
        .slice(2, 10)
        .replaceAll('-', '')}0${index + 1}`,
      status: done ? '2' : '1',
      actionTime: daysAgo(index + 1, '08:00:00'),
      createTime: daysAgo(index + 1, '07:30:00'),
      dataDate: daysAgo(index + 2).slice(0, 10),
      orgCode: station.code,
      storeName: station.name,
      alertInfo: index === 1 ? undefined : '近30天销量为0，库存金额超过500元',
      goods: goods.slice(3 * index, 3 * index + 2).map(({ pluCode, pluName }) => ({
        goodsCode: pluCode,
        goodsName: pluName,
        processText: done ? '已调整陈列位置并参加第二件半价' : '',
        processTime: done ? daysAgo(index, '23:59:59') : '',
      })),
    }
  })

  /** By user, as everybody reads them for themselves. */
  const notices = perOwner(() =>
    policies.map(([policyTitle, policyContent], index): StoredPolicy => ({
      id: nextId(),
      status: index === 2 ? '1' : '0',
      policyTitle: policyTitle!,
      policyCode: `ZC26${String(index + 11).padStart(3, '0')}`,
      createOrgname: '四川分公司',
      createTime: daysAgo(2 * index + 1, '10:00:00'),
      policyContent: policyContent!,
      attachments: index
        ? []
        : [{ fileOldName: '夏季饮料陈列标准.pdf', filename: 'policy/display.pdf' }],
      feedback: index === 2 ? '已组织全员学习并落实到班组' : '',
    })),
  )

  const illegal = [0, 1, 2].map((index): StoredWarning => ({
    id: nextId(),
    feedbackStatus: index === 2 ? '1' : '0',
    createUser: ['冷柜温度异常', '价签缺失', '消防通道堆放商品'][index]!,
    orgCode: stations[0]!.code,
    stationName: stations[0]!.name,
    warnTime: daysAgo(index + 1, '14:20:00'),
    warnContent: [
      '冷柜温度连续2小时高于8℃。',
      '饮料货架有6处价签缺失。',
      '后门消防通道堆放饮用水。',
    ][index]!,
    auditStatus: index === 1 ? '2' : '',
    auditContent: index === 1 ? '照片未显示整改后的货架，请补充说明' : '',
    warnPic: index ? picture : '',
    feedback: index === 2 ? '已清理并安排每日巡查' : '',
  }))

  const inspectionNotices = perOwner(() =>
    inspections.map((planName, index): StoredNotice => {
      const items = itemsOf(index === 1 ? '702' : '701')
      const points = (rows: { itemScore: number }[]) =>
        rows.reduce((sum, { itemScore }) => sum + itemScore, 0)
      return {
        id: nextId(),
        planName,
        itemPoint: points(items),
        planBeginTime: daysAgo(3 * index - 5, '09:00:00'),
        receiveStatus: index === 2 ? 1 : 0,
        itemLeveledVOList: [...new Set(items.map(({ firstName }) => firstName))].map(
          (firstName) => {
            const own = items.filter((item) => item.firstName === firstName)
            return { firstName, firstPoint: points(own), items: own }
          },
        ),
      }
    }),
  )

  return {
    ...under('/dryopapi/supopsrv/mgta', {
      ...under('/purchasePlan', planHandlers(planWarnings('采购计划预警', 'CG', orderWarnings))),
      ...under('/salesPlan', planHandlers(planWarnings('销售计划预警', 'XS', salesWarnings))),

      ...under('/alertcoop', {
        'POST /alert-page': (call) => {
          const rows = seen(itemWarnings, call).filter(({ status }) => status === call.body.status)
          return accept(paged(rows, call.body))
        },
        'GET /alert-detail': ({ query }) => accept(find(itemWarnings, query.taskId)),
        'POST /alert-submit': ({ body }) => {
          const row = find(itemWarnings, body.id)
          if (row.status !== '1') return refuse('该预警已反馈')
          Object.assign(row, body, { status: '2' })
          return accept(null, '提交成功')
        },
      }),

      ...under('/policy', {
        'POST /feedbackPage': ({ body, user }) => {
          const own = notices(user.userId)
          return accept(
            paged(
              own.filter(({ status }) => status === String(body.received)),
              body,
            ),
          )
        },
        'POST /getUserPolicy': ({ body, user }) =>
          accept(find(notices(user.userId), body.policyUserId)),
        'POST /receive': ({ body, user }) => {
          Object.assign(find(notices(user.userId), body.id), {
            status: '1',
            feedback: body.feedback,
          })
          return accept(null, '反馈成功')
        },
      }),

      ...under('/illegal', {
        'POST /warnPage': (call) => {
          const rows = seen(illegal, call).filter(
            ({ feedbackStatus }) => feedbackStatus === String(call.body.feedbackStatus),
          )
          return accept(paged(rows, call.body))
        },
        'POST /warnDetail': ({ body }) => accept(find(illegal, body.id)),
        'POST /feedbackWarn': ({ body }) => {
          const row = find(illegal, body.id)
          if (row.feedbackStatus !== '0') return refuse('该预警已反馈')
          Object.assign(row, { feedbackStatus: '1', feedback: body.feedback })
          return accept(null, '反馈成功')
        },
      }),

      ...under('/plan-action', {
        'POST /mingchaPage': ({ body, user }) => {
          const own = inspectionNotices(user.userId)
          return accept(
            paged(
              own.filter(({ receiveStatus }) => receiveStatus === body.receiveStatus),
              body,
            ),
          )
        },
        'GET /mingchaDetail': ({ query, user }) =>
          accept(find(inspectionNotices(user.userId), query.noticeId)),
        'POST /mingchaReceive': ({ body, user }) => {
          find(inspectionNotices(user.userId), body.noticeId).receiveStatus = 1
          return accept({ receiveStatus: 1 }, '已读')
        },
      }),

      ...under('/ordergoods', {
        'POST /getAdjustPlu': ({ body }) =>
          accept(
            offered(8, 22, body.pluInfo).filter(
              ({ pluCode }) => !assortment(body.orgCode).has(pluCode),
            ),
          ),
        'POST /saveBound': ({ body }) => {
          const wrong = body.find(
            ({ settingMax, settingMin }: OrderLine) => settingMax! < settingMin!,
          )
          if (wrong) return refuse(`${wrong.pluName}的订货上限低于订货下限`)
          return save(body, ({ pluCode, settingMax, settingMin }, store) =>
            limits(store).set(pluCode, { settingMax, settingMin }),
          )
        },
        'POST /saveAdjust': ({ body }) =>
          save(body, ({ pluCode, settingStutas }, store) =>
            settingStutas === '1'
              ? assortment(store).delete(pluCode)
              : assortment(store).add(pluCode),
          ),
      }),
    }),
    'GET /dryopapi/supopsrv/mgtb/userinfo/getPostByOrgCode': ({ query }) =>
      accept(posts(organisation(query.orgCode!)!)),

    ...under('/cstoreopapi/bc-procure', {
      'POST /orderGoodsParamWarn/getParamWarnList': ({ body }) =>
        ok(
          offered(0, 8, body.pluCode).map((line) => ({
            ...line,
            ...limits(body.orgCode).get(line.pluCode),
          })),
        ),
      'POST /shoppingCart/shoppingCartList': ({ body }) =>
        ok(offered(8, 22, body.plu).filter(({ pluCode }) => assortment(body.orgCode).has(pluCode))),
    }),
  }
}

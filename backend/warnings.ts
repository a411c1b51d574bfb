import { daysAgo, ok, paged, under, type Call, type Handlers, type Json } from './answers'
import { asset, type Chain } from './data/chain'
import { supervisionBucket } from './data/supervision'
import { accept, posts, refuse } from './supervision'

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

/** What the back end tells stores about their plans, goods and orders, and what they answer. */
export function warnings({ supervision, organisation, store, files }: Chain): Handlers {
  const { stations, itemsOf, nextId } = supervision
  const { goods } = store
  const picture = 'example/shelf.svg'
  files.set(`${supervisionBucket}:policy/display.pdf`, {
    type: 'application/pdf',
    bytes: asset('manual.pdf'),
  })

  const find = (rows: Json[], id: unknown): Json => {
    const row = rows.find((row) => row.id === String(id))
    if (!row) throw refuse('记录不存在或已删除')
    return row
  }
  /** A store sees its own, an office those of its stores. */
  const seen = (rows: Json[], { org }: Call) =>
    rows.filter(({ orgCode }) => orgCode.startsWith(org.code))

  const offered = (from: number, to: number, text: string) =>
    goods
      .slice(from, to)
      .filter(({ pluName }) => pluName.includes(text))
      .map(({ pluId, pluCode, pluName, packName }) => ({
        pluId,
        pluCode,
        pluName,
        unitName: packName,
      }))
  const save = (lines: Json[]) =>
    lines.every(({ stationCode }) => stationCode)
      ? accept(null, `已提交${lines.length}种商品`)
      : refuse('请选择门店')

  const planWarnings = (name: string, code: string, texts: string[]) =>
    Array.from({ length: 18 }, (_, index) => {
      // The first store has one of every kind.
      const station = stations[Math.max(0, index - 3)]!
      const answered = index % 5 === 2
      return {
        id: nextId(),
        name,
        code: `${code}${daysAgo(index).slice(2, 10).replaceAll('-', '')}${10 + index}`,
        status: answered ? '2' : '1',
        actionTime: index % 4 === 1 ? '' : daysAgo(index, '08:00:00'),
        createTime: daysAgo(index, '07:30:00'),
        orgCode: station.code,
        orgName: station.name,
        warningInformation: texts[index % 3],
        causeAnalysis: answered ? '连续阴雨，客流减少三成' : '',
        improvementMeasures: answered ? '调整订货结构，增加热饮与雨具' : '',
        auditPositionId: answered ? posts(station)[1]!.id : '',
        auditPosition: answered ? posts(station)[1]!.name : '',
        attachmentUrl: answered || index === 1 ? [picture] : [],
      }
    })

  const planHandlers = (rows: Json[]): Handlers => ({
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

  const itemWarnings: Json[] = Array.from({ length: 6 }, (_, index) => {
    const station = stations[Math.floor(index / 3)]!
    const done = index % 3 === 2
    return {
      id: nextId(),
      name: ['滞销商品预警', '临期商品预警', '负毛利商品预警'][index % 3],
      code: `DP${daysAgo(index).slice(2, 10).replaceAll('-', '')}0${index + 1}`,
      status: done ? '2' : '1',
      actionTime: daysAgo(index, '08:00:00'),
      createTime: daysAgo(index, '07:30:00'),
      dataDate: daysAgo(index + 1).slice(0, 10),
      orgCode: station.code,
      storeName: station.name,
      alertInfo: index === 1 ? null : '近30天销量为0，库存金额超过500元',
      goods: goods.slice(3 * index, 3 * index + 2).map(({ pluCode, pluName }) => ({
        goodsCode: pluCode,
        goodsName: pluName,
        processText: done ? '已调整陈列位置并参加第二件半价' : '',
        processTime: done ? daysAgo(index, '23:59:59') : '',
      })),
    }
  })

  const notices = policies.map(([policyTitle, policyContent], index) => ({
    id: nextId(),
    status: index === 2 ? '1' : '0',
    policyTitle,
    policyCode: `ZC26${String(index + 11).padStart(3, '0')}`,
    createOrgname: '四川分公司',
    createTime: daysAgo(2 * index + 1, '10:00:00'),
    policyContent,
    attachments: index
      ? []
      : [{ path: 'policy', fileOldName: '夏季饮料陈列标准.pdf', filename: 'policy/display.pdf' }],
    feedback: index === 2 ? '已组织全员学习并落实到班组' : '',
  }))

  const illegal: Json[] = [0, 1, 2].map((index) => ({
    id: nextId(),
    feedbackStatus: index === 2 ? '1' : '0',
    createUser: ['冷柜温度异常', '价签缺失', '消防通道堆放商品'][index],
    stationName: stations[0]!.name,
    warnTime: daysAgo(index, '14:20:00'),
    warnContent: [
      '冷柜温度连续2小时高于8℃。',
      '饮料货架有6处价签缺失。',
      '后门消防通道堆放饮用水。',
    ][index],
    auditStatus: index === 1 ? '2' : '',
    auditContent: index === 1 ? '照片未显示整改后的货架，请补充说明' : '',
    warnPic: index ? picture : '',
    feedback: index === 2 ? '已清理并安排每日巡查' : '',
  }))

  const inspectionNotices: Json[] = inspections.map((planName, index) => {
    const items = itemsOf(index === 1 ? '702' : '701')
    const points = (rows: Json[]) => rows.reduce((sum, { itemScore }) => sum + itemScore, 0)
    return {
      id: nextId(),
      planName,
      itemPoint: points(items),
      planBeginTime: daysAgo(3 * index - 5, '09:00:00'),
      receiveStatus: index === 2 ? 1 : 0,
      itemLeveledVOList: [...new Set(items.map(({ firstName }) => firstName))].map((firstName) => {
        const own = items.filter((item) => item.firstName === firstName)
        return { firstName, firstPoint: points(own), items: own }
      }),
    }
  })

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
          Object.assign(find(itemWarnings, body.id), body, { status: '2' })
          return accept(null, '提交成功')
        },
      }),

      ...under('/policy', {
        'POST /feedbackPage': ({ body }) =>
          accept(
            paged(
              notices.filter(({ status }) => status === String(body.received)),
              body,
            ),
          ),
        'POST /getUserPolicy': ({ body }) => accept(find(notices, body.policyUserId)),
        'POST /receive': ({ body }) => {
          Object.assign(find(notices, body.id), { status: '1', feedback: body.feedback })
          return accept(null, '反馈成功')
        },
      }),

      ...under('/illegal', {
        'POST /warnPage': ({ body }) =>
          accept(
            paged(
              illegal.filter((row) => row.feedbackStatus === String(body.feedbackStatus)),
              body,
            ),
          ),
        'POST /warnDetail': ({ body }) => accept(find(illegal, body.id)),
        'POST /feedbackWarn': ({ body }) => {
          Object.assign(find(illegal, body.id), { feedbackStatus: '1', feedback: body.feedback })
          return accept(null, '反馈成功')
        },
      }),

      ...under('/plan-action', {
        'POST /mingchaPage': ({ body }) =>
          accept(
            paged(
              inspectionNotices.filter((row) => row.receiveStatus === body.receiveStatus),
              body,
            ),
          ),
        'GET /mingchaDetail': ({ query }) => accept(find(inspectionNotices, query.noticeId)),
        'POST /mingchaReceive': ({ body }) => {
          const row = find(inspectionNotices, body.noticeId)
          row.receiveStatus = 1
          return accept({ receiveStatus: 1 }, '已读')
        },
      }),

      ...under('/ordergoods', {
        'POST /getAdjustPlu': ({ body }) => accept(offered(8, 18, body.pluInfo)),
        'POST /saveBound': ({ body }) => save(body),
        'POST /saveAdjust': ({ body }) => save(body),
      }),
    }),
    'GET /dryopapi/supopsrv/mgtb/userinfo/getPostByOrgCode': ({ query }) =>
      accept(posts(organisation(query.orgCode!)!)),

    ...under('/cstoreopapi/bc-procure', {
      'POST /orderGoodsParamWarn/getParamWarnList': ({ body }) => ok(offered(0, 8, body.pluCode)),
      'POST /shoppingCart/shoppingCartList': ({ body }) => ok(offered(18, 22, body.plu)),
    }),
  }
}

/*
 * Checks that a page stays usable when a request beside its main record fails. Each entry of
 * `tasks` becomes one test: a key in `refused` is first lost, which must bring up a retry button,
 * and is then refused, which the page has to accept as a final answer. After the last retry the
 * remaining steps must still lead to the expected request or text. The helpers at the top build
 * the steps, which run only once the loop at the end hands them an `app`.
 */
import type { Json } from '../backend/answers'
import type { PersonKey } from '../backend/data/chain'
import { expect, fail, lost, ok, test, type App } from './harness'
import { openingsOf } from './openings'
import { card, field } from './store-page'

/** The name of a button to press, or whatever else somebody does. */
type Step = string | ((app: App) => Promise<unknown>)

/** What somebody can do without the answers that a page asks for beside its own record. */
interface Task {
  /** The manager, if absent. */
  who?: PersonKey
  /**
   * Written without the leading `pages/`: the loop adds it to open the page and uses the bare form
   * to look up the opening.
   */
  page: string
  /** What differs from how `openings.ts` opens the page. */
  query?: (app: App, opening: Json) => object
  /** What the sample would answer otherwise. */
  answers?: object
  /** Lead to where the answers are needed. */
  way?: Step[]
  /** Each in turn gets lost, is offered again there, and is refused from then on. */
  refused: string[]
  /** The user isn't told: the page knows what counts then. */
  unsaid?: true
  /** All that is left to do. */
  steps?: Step[]
  /**
   * The body is compared as the only one sent to that endpoint, by the fields named here. An empty
   * object in an array, as in `[{}]`, thus asks for exactly one entry and says nothing of its
   * content.
   */
  sends?: [endpoint: string, body: object]
  /** Appears only now. */
  shows?: string
}

/**
 * A fixed refusal for use in `answers`, in force from the first opening on. The refusals that the
 * loop makes are worded by endpoint instead.
 */
const none = fail('1', '未查询到数据')

const unloading = 'POST /shrinkmgtapi/bc-shrinkage/selossApp'
const ratings = 'POST /shrinkmgtapi/bc-shrinkage/app/basicdata/lotbplanevalute'
/**
 * No method here, as these endpoints are called with both GET and POST. The constants around it
 * include theirs, since a key is method and path together.
 */
const visits = '/dryopapi/supopsrv/mgta/plan-action'
const device = 'POST /devicemgtapi/bc-device'
const files = `${device}/file/fileUploadRecord`
const repairs = `${device}/repair/repairManage/repairOrder`
const orders = 'POST /cstoreopapi/bc-procure'
const figures = 'POST /bizanalysisapi/ds-datasrv'
const categories = 'POST /cstoreopapi/bc-dprodmgt/manage/clsTreeList'
const option = 'POST /cstorerunapi/bc-dprodmgt/commonrefer/getSysOptionValue'

const agree = (app: App) => app.confirm()
/**
 * Takes the text first and the `app` later, because the table is written down before any test has
 * an `app`. The match is exact, and the first of several is clicked.
 */
const tap = (text: string) => (app: App) =>
  app.front.getByText(text, { exact: true }).first().click()
const fill = (label: string, value: string) => (app: App) => app.fill(label, value)
const choose = (label: string, option: string) => (app: App) => app.choose(label, option)
/**
 * A placeholder matches as a substring, so the default also fits 请输入铅封号. Of several fields the
 * last one is filled.
 */
const write = (value: string, hint?: string) => (app: App) =>
  app.front
    .getByPlaceholder(hint ?? '请输入')
    .last()
    .fill(value)
/**
 * Waits for the delete button, so that the next step finds the picture in place. The check fails
 * on two such buttons, so a page may hold just one picture after it.
 */
async function photo(app: App) {
  await app.chooseFile(app.front.getByLabel('添加图片').first())
  await expect(app.front.getByLabel('删除图片')).toBeVisible()
}
async function scan(app: App) {
  await app.press('扫码添加')
  await app.front.getByRole('textbox', { name: '扫一扫' }).fill('6901234567892')
  await app.confirm()
}

/** A tanker that the manager's station has unloaded. */
const tanker = ({ backend }: App) => {
  // Just these five fields go into the query. Without a matching plan in the sample, `find` gives
  // undefined and the destructuring throws; the `!` only satisfies the type checker.
  const { ordId, stationCode, deliveryDate, truckId, termOutTs } =
    backend.chain.deliveries.plans.find(
      ({ stationCode, status }) => stationCode === 'S-51-01-001' && status === '4',
    )!
  return { ordId, stationCode, deliveryDate, truckId, termOutTs }
}

/**
 * The key of an entry is the first part of the test's title, so it has to be unique. The order
 * within `refused` counts: for the depot that seals a tanker, the second request is lost while the
 * first is already refused, and only the words of the second are looked for in the end.
 */
const tasks: Record<string, Task> = {
  'a station gives a tanker its seals for the way back': {
    page: 'shrinkmgt/station/unload/index',
    query: tanker,
    answers: { [`${unloading}/hgyseal/getBackhaulSeal`]: ok([]) },
    way: [agree],
    refused: [`${unloading}/lotbplandtlsta/getIsStationWarehouse`],
    steps: [agree, write('H1', '请输入铅封号'), photo, '确定'],
    sends: [`${unloading}/hgyseal/saveBackhaulSeal`, { sealNo: 'H1' }],
  },
  'a driver waits for the seals for the way back': {
    who: 'driver',
    page: 'shrinkmgt/driver/unload/index',
    query: tanker,
    answers: { [`${unloading}/hgyseal/getBackhaulSeal`]: ok([]) },
    way: [agree],
    refused: [`${unloading}/lotbplandtlsta/getIsStationWarehouse`],
    steps: [agree],
    shows: '等待加油站录入回程铅封',
  },
  'a station checks the seals of a tanker': {
    page: 'shrinkmgt/station/unload/index',
    query: tanker,
    answers: {
      [`${unloading}/lotbselossleadcheck/list`]: ok([]),
      [`${unloading}/lotbplandtlsta/getIsStationWarehouse`]: none,
    },
    way: [agree, agree],
    refused: [`${unloading}/lotbselossleadcheck/getLeadImgAndNumber`],
    steps: [
      agree,
      tap('正常'),
      ({ front }) => front.getByText('铅封信息不全，确定提交铅封检查结果？').waitFor(),
      agree,
    ],
    sends: [`${unloading}/lotbselossleadcheck/save`, { isBuild: '0', leadState: '0', leadNo: '' }],
  },
  'a station settles a loss': {
    page: 'shrinkmgt/driver/sceneConfirm/index',
    // The query is the first line of a plan in status 3, not the plan itself.
    query: ({ backend }) => {
      const plan = backend.chain.deliveries.plans.find(({ status }) => status === '3')!
      return plan.list[0]!
    },
    answers: { [`${unloading}/lotbsceneconfirm/checkOilHeightAndTemp`]: none },
    refused: [`${unloading}/lotbsceneconfirm/getSelossDamageJudgInfo`],
    unsaid: true,
    steps: [
      async ({ front }) => {
        // `all()` doesn't wait: it returns the fields that are there at that moment, and none if
        // the settlement isn't shown yet. Each gets 20, which comes back as `testOilHeight: '20'`
        // in the body.
        for (const reading of await front.locator('.tank-settlement').getByRole('textbox').all())
          await reading.fill('20')
      },
      '确认',
    ],
    sends: [
      `${unloading}/lotbsceneconfirm/save`,
      { lotbSceneConfirmEntityList: [{ testOilHeight: '20' }] },
    ],
  },
  'a driver finds the trips of the day': {
    who: 'driver',
    page: 'home/index/home',
    refused: [
      'POST /shrinkmgtapi/bc-shrinkage/app/optimizationWay/lotbpsplanstat/getDriverTodayPlanList',
    ],
    shows: '运单趟次',
  },
  'a station rates a delivery': {
    page: 'shrinkmgt/common/comment/index',
    // The opening has the delivery under `item.obj`; here its fields move up into `item` itself,
    // and the role is set to 2.
    query: (_, { item }) => ({ item: { ...item.obj, roleType: '2' } }),
    refused: [`${ratings}/list`],
    steps: [write('准时', '评价说明'), '提交'],
    sends: [`${ratings}/add`, { remark: '准时' }],
  },
  'a depot hands out seals': {
    who: 'keeper',
    page: 'shrinkmgt/depot/grantSeal/oilStoreGrantSealDetail',
    refused: [`${unloading}/lotbselosssealissue/getSealIssueInfo`],
    steps: [write('S1', '请输入铅封号'), '添加', '提交'],
    sends: [`${unloading}/lotbselosssealissue/save`, { sealNumber: 'S1' }],
  },
  'a depot seals a tanker': {
    who: 'keeper',
    page: 'shrinkmgt/depot/depotSeal/sealing/index',
    refused: [
      `${unloading}/lotbselosssealissue/getSealIssueInfo`,
      `${unloading}/lotbselossstationsealing/getSealingInfoByPlanOrdIds`,
    ],
    steps: [write('S1', '请输入铅封号'), '添加', photo, '提交'],
    sends: [`${unloading}/lotbselossstationsealing/save`, { sealNumber: 'S1' }],
  },
  'a station reports the seals of a tanker': {
    page: 'shrinkmgt/depot/sealError/manage/index',
    refused: [
      `${unloading}/lotbplandtlsta/getIsStationWarehouse`,
      `${unloading}/lotbselossunloadunusual/listAll`,
    ],
    steps: [tap('铅封照片不一致'), write('铅封号对不上'), photo, '提交'],
    sends: [`${unloading}/lotbselossunloadunusual/save`, { itemIdReport: '23' }],
  },
  'a station reports the look of its fuel': {
    page: 'shrinkmgt/depot/appearanceError/index',
    refused: [`${unloading}/lotbselossappearqualaccept/handle`],
    steps: [tap('颜色异常'), write('发黄'), photo, '提交'],
    sends: [`${unloading}/lotbselossappearqualaccept/submit`, { unnormalDesc: '发黄' }],
  },
  'a depot explains a density': {
    who: 'keeper',
    page: 'shrinkmgt/depot/depotDensityConfirm/index',
    refused: [`${unloading}/lotbselossstockoutfix/getExceptionConfirmNew`],
    steps: [tap('是'), write('录错'), '提交'],
    sends: [`${unloading}/lotbselossstockoutfix/saveExceptionConfirmNew`, { podmErrorFlag: 'Y' }],
  },
  'a supervisor clocks in': {
    who: 'supervisor',
    page: 'nonfuel/supervisoryManagement/supervisor/clockin',
    refused: [`GET ${visits}/getStationInfoByActionId`, `GET ${visits}/getActionTime`],
    steps: ['打卡'],
    sends: [`POST ${visits}/start`, {}],
  },
  'a supervisor ends a visit': {
    who: 'supervisor',
    page: 'nonfuel/supervisoryManagement/supervisor/entry',
    // The sample is searched for a visit in this status, and its id replaces any that the opening
    // has.
    query: ({ backend }) => {
      const { visits } = backend.chain.supervision
      return { id: visits.find(({ status }) => status === 'SV_ACTION_STATUS-2')!.id }
    },
    refused: [`GET ${visits}/getItemByActionId`],
    steps: ['结束检查'],
    sends: [`POST ${visits}/over-new`, {}],
  },
  'a supervisor corrects an issue, and the result of its item': {
    who: 'supervisor',
    page: 'nonfuel/supervisoryManagement/supervisor/enter',
    answers: { [`GET ${visits}/getActionInfo`]: none },
    refused: [`GET ${visits}/getReformPost`, `GET ${visits}/getReformOrg`],
    steps: ['提交', tap('不适用')],
    sends: [`POST ${visits}/item-result-update-status-new`, {}],
  },
  'a supervisor chooses among no stores': {
    who: 'supervisor',
    page: 'nonfuel/supervisoryManagement/randomSupervision/addDetail',
    query: () => ({ lat: '30.6595', lng: '104.0657' }),
    refused: ['POST /dryopapi/supopsrv/mgta/ordergoods/locateNearbyStores'],
    steps: [
      fill('计划名称', '夜间抽查'),
      (app) => app.row('受检门店').getByRole('combobox').click(),
      agree,
      '确认',
    ],
    shows: '请选择门店',
  },
  'a store answers a warning': {
    page: 'nonfuel/supervisoryManagement/purchasingPlan/detail',
    refused: ['GET /dryopapi/supopsrv/mgtb/userinfo/getPostByOrgCode'],
    steps: [fill('原因分析：', '客流减少'), fill('下一步改进措施：', '增加促销'), '提交'],
    sends: ['POST /dryopapi/supopsrv/mgta/purchasePlan/submit', { causeAnalysis: '客流减少' }],
  },
  'a station marks a notice as read': {
    page: 'nonfuel/supervisoryManagement/perceptive/detail',
    refused: [`GET ${visits}/mingchaDetail`],
    steps: ['已读'],
    sends: [`POST ${visits}/mingchaReceive`, {}],
  },
  'a store looks up what was said of its display': {
    page: 'nonfuel/displayManagement/displaytask/displayRecord',
    refused: ['GET /dryopapi/trelm-boot/display/approveResume/selectDisplayTaskApproveResume'],
    shows: '暂无数据',
  },
  'a station applies for a repair': {
    page: 'device/repair/list',
    // Merged over the opening in the loop, so the other fields of the query stay as they are.
    query: () => ({ funcKey: 'apply' }),
    refused: [`${device}/config/getPrivateConfigByConfigName`],
    steps: ['提交'],
    sends: [`${repairs}/comitWait`, [{}]],
  },
  'a station corrects a repair order that follows no plan': {
    page: 'device/repair/detail',
    // With the plans refused there is nothing to link the order to, and it must be saved with an
    // empty `planCode`.
    query: () => ({ funcKey: 'apply' }),
    refused: [`${repairs}/listRepairPlan`],
    steps: ['保存'],
    sends: [`${repairs}/saveOrder`, { repairPlan: { planCode: '' } }],
  },
  'a station adds a picture to a repair order': {
    page: 'device/repair/detail',
    // The choice in `way` comes first, because the files are asked for only once attachments are
    // wanted.
    query: () => ({ funcKey: 'apply' }),
    way: [choose('是否上传附件', '是')],
    refused: [`${files}/list`],
    steps: [photo, '保存'],
    sends: [`${files}/save`, { datas: [{ name: '' }] }],
  },
  'a station looks up how a device was repaired': {
    page: 'device/repair/deviceDetail',
    answers: {
      [`${device}/repair/repairDetail/listRepairRecord`]: ok({
        rows: [{ problemInfo: '屏幕进水' }],
      }),
    },
    way: [tap('维修历史')],
    refused: ['GET /devicemgtapi/bc-device/repair/repairDetail/listRepairNumberAndMoney'],
    shows: '屏幕进水',
  },
  'a station writes down how a device was tested': {
    page: 'device/prevent/detail',
    // The list of earlier files is refused, yet the new picture must still be saved, and it alone:
    // the expected `datas` has one entry.
    query: () => ({ funcKey: 'check' }),
    refused: [`${files}/list`],
    steps: [
      photo,
      choose('是否自主检测', '是'),
      choose('设备使用状态', '在用'),
      choose('设备技术状态', '完好'),
      choose('是否转维修', '否'),
      fill('检测记录', '完好'),
      '保存',
    ],
    sends: [`${files}/save`, { datas: [{}] }],
  },
  'a station looks up how a device is maintained': {
    page: 'device/prevent/detail',
    way: ['查看标准'],
    refused: [`${device}/operate/maintain/serviceStandard/getDevServiceStandard`],
    shows: '保养标准编码：',
  },
  'a station looks up who has approved a work': {
    page: 'device/task/list',
    query: () => ({ funcKey: 'process' }),
    way: ['流程信息'],
    refused: [`GET /devicemgtapi/bc-device/repair/repairManage/repairOrder/getFlowNodeInfo`],
    shows: '暂无数据',
  },
  'a clerk looks for goods': {
    who: 'clerk',
    page: 'nonfuel/orderDoods/cstoreop/orderHome/assort',
    refused: [categories],
    shows: '暂无数据',
  },
  'a clerk orders goods of any category': {
    who: 'clerk',
    page: 'nonfuel/orderDoods/procuremgt/orderGoodsApply/edit',
    way: ['添加商品'],
    refused: [categories],
    steps: [tap('冰泉天然水550ml'), tap('确认添加(1)')],
    sends: [`${orders}/orderGoodsApply/importPlu`, { orderGoodsApplyPlu: [{}] }],
  },
  'a clerk orders other goods than those of the cart': {
    who: 'clerk',
    page: 'nonfuel/orderDoods/cstoreop/shoppingCart/index',
    answers: { [`${orders}/common/queryStkCountAount`]: none },
    way: [(app) => card(app, '冷萃黑咖啡280ml').getByRole('checkbox').click(), '生成订货申请'],
    refused: [
      `${orders}/common/isAccOrgByCode`,
      option,
      'POST /procuremgtapi/bc-procure/orderGoodsApply/queryOrderGoodsParam',
      `${orders}/orderGoodsApply/importPlu`,
    ],
    steps: [
      scan,
      ({ front }) => front.locator('.stepper input').click(),
      ({ page }) => page.keyboard.type('2'),
      '保 存',
    ],
    sends: [
      `${orders}/orderGoodsApply/save`,
      {
        orderGoodsApply: [{ shoppingCartIds: '' }],
        orderGoodsApplyPlu: [{ stkAccount: '0.0000', orderInTotal: '65.28' }],
      },
    ],
  },
  'a clerk sends goods back': {
    who: 'clerk',
    page: 'nonfuel/orderDoods/cstoreop/orderRtnPlat/edit',
    // An explicit undefined overwrites the `row` of the opening when the two are spread together,
    // so the form starts without a record. An empty object would leave the row in place.
    query: () => ({ row: undefined }),
    refused: ['POST /cstoreopapi/bc-dinventory/stoWarehouseBiz/getDftWarehouse'],
    steps: [
      '添加',
      tap('雪岭矿泉水500ml'),
      '确认添加',
      (app) => field(app, '散零数量').fill('5'),
      '保 存',
      (app) => app.shows('pages/nonfuel/orderDoods/cstoreop/orderRtnPlat/edit'),
      '保 存',
    ],
    sends: [`${orders}/orderRtnPlat/save`, { orderRtnPlatPlu: [{ rtnNum: '5.0000' }] }],
  },
  'a store counts its goods': {
    page: 'nonfuel/orderDoods/cstorerun/stoChkStkRslt/index',
    way: [
      (app) => app.row('盘点单号').getByRole('button').click(),
      ({ front }) => front.locator('.line-card').first().click(),
      '确定',
    ],
    refused: [option],
    unsaid: true,
    steps: ['添加', tap('冰泉天然水550ml'), '确认添加', '开始盘点', '保 存'],
    sends: ['POST /cstorerunapi/bc-dinvtcount/stoChkStkRslt/add', { stoChkStkPluRslt: [{}] }],
  },
  'a store counts all its goods': {
    page: 'nonfuel/orderDoods/cstorerun/stoChkStk/index',
    way: [
      (app) => app.row('盘点计划单号').getByRole('button').click(),
      tap('月度全盘计划'),
      '确定',
      '下一步',
    ],
    refused: ['POST /cstorerunapi/bc-dinvtcount/stoChkPln/getPluList'],
    steps: ['保 存'],
    sends: ['POST /cstorerunapi/bc-dinvtcount/stoChkStk/save', { stoChkStkArea: [] }],
  },
  'a manager approves an application for fuel': {
    page: 'fuelrun/fuelApplication/DailyTank',
    refused: ['POST /generalmgtapi/bc-stationop/fuelApplication/getSelfFuelDetail'],
    steps: ['同意'],
    sends: ['POST /generalmgtapi/bc-stationop/fuelApplication/approval', { receiptStatus: 3 }],
  },
  'an employee without a short number shows their code': {
    page: 'home/user/e',
    refused: ['GET /generalmgtapi/bc-employee/employee/getDetailByNo'],
    steps: [({ front }) => front.getByRole('img', { name: '简码：暂无' }).waitFor()],
  },
  'a station has sold no fuel yet': {
    page: 'bizanalysis/oilStack/index',
    refused: [`${figures}/staffReport/staffOilSaleDayReport/one`],
    shows: '暂无数据',
  },
  'a store has sold nothing yet': {
    page: 'bizanalysis/unOilStack/index',
    refused: [`${figures}/staffReport/staffSaleDayReport`],
    shows: '暂无数据',
  },
  'an employee has sold nothing yet': {
    page: 'bizanalysis/measurePerformance/staff',
    refused: [`${figures}/saleOps/staff`],
    shows: '油总销量（升）',
  },
  'nobody has recommended anybody yet': {
    page: 'membermgt/employeeStatistics/index',
    refused: [`${figures}/staff/count-info`],
    shows: '暂无数据',
  },
  'an employee binds an account': {
    page: 'home/user/my',
    refused: ['POST /generalmgtapi/bc-employee/employee/getEmpEmpAlipayRelById'],
    shows: '去绑定',
  },
}

// Runs the table. In each test the losses come first, one per opening of the page; then the page
// opened last is carried on to the end of the task.
for (const [title, task] of Object.entries(tasks))
  test(`${title}, whatever is refused beside it`, async ({ app, front }) => {
    const { who = 'manager', page, refused, way = [], steps = [], sends, shows } = task
    const opening = (await openingsOf(app))[page]
    // The task's fields come last and win over those of the opening. If either is undefined, it
    // spreads to nothing.
    const query = { ...opening, ...task.query?.(app, opening) }
    // Steps run strictly one after another, as each may need what the one before has opened. A
    // string presses a button with exactly that name; of several, the last one in the page counts.
    const take = async (steps: Step[]) => {
      for (const step of steps)
        if (typeof step === 'function') await step(app)
        else await front.getByRole('button', { name: step, exact: true }).last().click()
    }
    // Covers both wordings of the offer. It must match a single button, since Playwright refuses
    // to check or click when several fit, so a page has to show one offer for one lost answer.
    const again = front.getByRole('button', { name: /点击重试|重新加载/ })
    let words = ''
    // Set before the first opening and not taken back, so these answers hold through all rounds,
    // while the keys of `refused` go from lost to refused.
    app.answer({ ...task.answers })
    for (const key of refused) {
      // Each round opens the page from scratch with one answer lost. Keys of earlier rounds are
      // refused by now, so the page must get past them to reach this one.
      await app.open(`pages/${page}`, { user: who, query, answers: { [key]: lost } })
      await take(way)
      await expect(again).toBeVisible()
      // The text must not show up while the answer is lost, or its appearance at the end would
      // prove nothing. A lost answer isn't the same as an empty one.
      if (shows) await expect(front.getByText(shows)).toHaveCount(0)
      // The last part of the path tells the refusals apart: `.../getSealIssueInfo` gives
      // 未查询到getSealIssueInfo.
      words = `未查询到${key.split('/').at(-1)}`
      // Takes effect at the next request: the page still shows the offer, and pressing it meets
      // the refusal.
      app.answer({ [key]: fail('1', words) })
    }
    // Started only now, so that messages from the rounds of losses don't count, and before the
    // press, so that the refusal's own message does.
    const said = await app.listen()
    await again.click()
    // `words` holds the refusal of the last key, the one just asked for again.
    if (!task.unsaid) await expect(front.getByText(words)).toBeVisible()
    await take(steps)
    if (shows) await expect(front.getByText(shows)).toBeVisible()
    // Polled, since the press that sends may return before the request is out.
    if (sends) await expect.poll(() => app.sent(sends[0])).toMatchObject([sends[1]])
    // Nothing is told twice, though the page may ask again before it sends.
    expect(said).toEqual([...new Set(said)])
  })

import type { Json } from '../backend/answers'
import type { PersonKey } from '../backend/data/chain'
import { expect, fail, lost, ok, test, type App } from './harness'
import { openingsOf } from './openings'
import { card, field } from './store-page'

/** The name of a button, or whatever else somebody does. */
type Step = string | ((app: App) => Promise<unknown>)

/** Something that can be done without what a page loads beside its own record. */
interface Task {
  /** The manager, if absent. */
  who?: PersonKey
  page: string
  /** What differs from how `openings.ts` opens the page. */
  query?: (app: App, opening: Json) => object
  /** What the sample would answer otherwise. */
  answers?: object
  /** Leads to where the page needs the answers. */
  way?: Step[]
  /** One after the other is first lost, which has to be mended there, and then refused. */
  refused: string[]
  /** The page has its own answer instead, and tells nobody. */
  unsaid?: true
  steps?: Step[]
  sends?: [endpoint: string, body: object]
  shows?: string
}

const none = fail('1', '未查询到数据')

const unloading = 'POST /shrinkmgtapi/bc-shrinkage/selossApp'
const ratings = 'POST /shrinkmgtapi/bc-shrinkage/app/basicdata/lotbplanevalute'
const visits = '/dryopapi/supopsrv/mgta/plan-action'
const device = 'POST /devicemgtapi/bc-device'
const files = `${device}/file/fileUploadRecord`
const repairs = `${device}/repair/repairManage/repairOrder`
const orders = 'POST /cstoreopapi/bc-procure'
const categories = 'POST /cstoreopapi/bc-dprodmgt/manage/clsTreeList'
const option = 'POST /cstorerunapi/bc-dprodmgt/commonrefer/getSysOptionValue'

const agree: Step = (app) => app.confirm()
const tap =
  (text: string): Step =>
  ({ front }) =>
    front.getByText(text, { exact: true }).first().click()
const fill =
  (label: string, value: string): Step =>
  (app) =>
    app.fill(label, value)
const choose =
  (label: string, option: string): Step =>
  (app) =>
    app.choose(label, option)
/** Into the last field with this hint. */
const write =
  (value: string, hint = '请输入'): Step =>
  ({ front }) =>
    front.getByPlaceholder(hint).last().fill(value)
const photo: Step = async (app) => {
  await app.chooseFile(app.front.getByLabel('添加图片').first())
  await expect(app.front.getByLabel('删除图片')).toBeVisible()
}
const scan: Step = async (app) => {
  await app.press('扫码添加')
  await app.front.getByRole('textbox', { name: '扫一扫' }).fill('6901234567892')
  await app.confirm()
}

/** A tanker that the manager's station has unloaded. */
const tanker = ({ backend }: App) => {
  const { ordId, stationCode, deliveryDate, truckId, termOutTs } =
    backend.chain.deliveries.plans.find(
      ({ stationCode, status }) => stationCode === 'S-51-01-001' && status === '4',
    )!
  return { ordId, stationCode, deliveryDate, truckId, termOutTs }
}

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
    answers: { [`${unloading}/lotbselossleadcheck/list`]: ok([]) },
    way: [agree],
    refused: [`${unloading}/lotbselossleadcheck/getLeadImgAndNumber`],
    steps: [agree, tap('正常'), agree],
    sends: [`${unloading}/lotbselossleadcheck/save`, { leadState: '0', leadNo: '' }],
  },
  'a station rates a delivery': {
    page: 'shrinkmgt/common/comment/index',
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
    query: ({ backend }) => {
      const { visits } = backend.chain.supervision
      return { id: visits.find(({ status }) => status === 'SV_ACTION_STATUS-2')!.id }
    },
    refused: [`GET ${visits}/getItemByActionId`],
    steps: ['结束检查'],
    sends: [`POST ${visits}/over-new`, {}],
  },
  'a supervisor corrects an issue': {
    who: 'supervisor',
    page: 'nonfuel/supervisoryManagement/supervisor/enter',
    answers: { [`GET ${visits}/getActionInfo`]: none },
    refused: [`GET ${visits}/getReformPost`, `GET ${visits}/getReformOrg`],
    steps: ['提交'],
    sends: [`POST ${visits}/issue-update-new`, {}],
  },
  'a store answers a warning': {
    page: 'nonfuel/supervisoryManagement/purchasingPlan/detail',
    refused: ['GET /dryopapi/supopsrv/mgtb/userinfo/getPostByOrgCode'],
    steps: [fill('原因分析：', '客流减少'), fill('下一步改进措施：', '增加促销'), '提交'],
    sends: ['POST /dryopapi/supopsrv/mgta/purchasePlan/submit', { causeAnalysis: '客流减少' }],
  },
  'a station applies for a repair': {
    page: 'device/repair/list',
    query: () => ({ funcKey: 'apply' }),
    refused: [`${device}/config/getPrivateConfigByConfigName`],
    steps: ['提交'],
    sends: [`${repairs}/comitWait`, [{}]],
  },
  'a station corrects a repair order that follows no plan': {
    page: 'device/repair/detail',
    query: () => ({ funcKey: 'apply' }),
    refused: [`${repairs}/listRepairPlan`],
    steps: ['保存'],
    sends: [`${repairs}/saveOrder`, { repairPlan: { planCode: '' } }],
  },
  'a station adds a picture to a repair order': {
    page: 'device/repair/detail',
    query: () => ({ funcKey: 'apply' }),
    way: [choose('是否上传附件', '是')],
    refused: [`${files}/list`],
    steps: [photo, '保存'],
    sends: [`${files}/save`, { datas: [{}] }],
  },
  'a station writes down how a device was tested': {
    page: 'device/prevent/detail',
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
    refused: [`${orders}/common/isAccOrgByCode`, option, `${orders}/orderGoodsApply/importPlu`],
    steps: [
      scan,
      ({ front }) => front.locator('.stepper input').click(),
      ({ page }) => page.keyboard.type('2'),
      '保 存',
    ],
    sends: [`${orders}/orderGoodsApply/save`, { orderGoodsApplyPlu: [{ orderNum: '48' }] }],
  },
  'a clerk sends goods back': {
    who: 'clerk',
    page: 'nonfuel/orderDoods/cstoreop/orderRtnPlat/edit',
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
  'an employee binds an account': {
    page: 'home/user/my',
    refused: ['POST /generalmgtapi/bc-employee/employee/getEmpEmpAlipayRelById'],
    shows: '去绑定',
  },
}

for (const [title, task] of Object.entries(tasks))
  test(`${title}, whatever is refused beside it`, async ({ app, front }) => {
    const { who = 'manager', page, refused, way = [], steps = [], sends, shows } = task
    const opening = (await openingsOf(app))[page]
    const query = { ...opening, ...task.query?.(app, opening) }
    const take = async (steps: Step[]) => {
      for (const step of steps)
        if (typeof step === 'function') await step(app)
        else await front.getByRole('button', { name: step, exact: true }).last().click()
    }
    const again = front.getByRole('button', { name: /点击重试|重新加载/ })
    app.answer({ ...task.answers })
    for (const key of refused) {
      await app.open(`pages/${page}`, { user: who, query, answers: { [key]: lost } })
      await take(way)
      await expect(again).toBeVisible()
      app.answer({ [key]: none })
    }
    await again.click()
    if (!task.unsaid) await expect(front.getByText(none.msg)).toBeVisible()
    await take(steps)
    if (shows) await expect(front.getByText(shows)).toBeVisible()
    if (sends) await expect.poll(() => app.sent(sends[0])).toMatchObject([sends[1]])
  })

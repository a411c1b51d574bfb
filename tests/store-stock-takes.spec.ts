import type { Json } from '../backend/answers'
import { middleOf, swipe } from './finger'
import { type App, expect, fail, lost, ok, road, test } from './harness'
import { card, field, pressUnder, rowsOf } from './store-page'

const pages = 'pages/nonfuel/orderDoods/cstorerun'
const api = 'POST /cstorerunapi/bc-dinvtcount'
const options = 'POST /cstorerunapi/bc-dprodmgt/commonrefer/getSysOptionValue'

const cards = (app: App) => app.front.locator('.cl-card')
/** Every bill has its buttons; the form adds goods first, and then organisations. */
const pressFirst = (app: App, name: string) =>
  app.front.getByRole('button', { name, exact: true }).first().click()

/** Presses a button of the first bill, and agrees. */
async function move(app: App, name: string, said = `${name}成功`) {
  await pressFirst(app, name)
  await app.confirm()
  await expect(app.front.getByText(said)).toBeVisible()
}

async function removeFirst(app: App) {
  const [x, y] = await middleOf(cards(app).first())
  await swipe(app.page, [x, y], [x - 120, y])
  await pressFirst(app, '删除')
}

/** Goes back over the question whether what was entered may be lost. */
async function dropAll(app: App) {
  await app.back()
  await app.front.getByText('你有未提交的表单,请确认是否退出？').waitFor()
  await app.confirm()
}

async function pickGoods(app: App, ...names: string[]) {
  await pressFirst(app, '添加')
  for (const name of names) await app.front.getByText(name).click()
  await app.press('确认添加')
}

/** Begins a count for one of the stock-takes that wait for one: the newest, or one before it. */
async function beginCount(app: App, place = 0) {
  await app.press('新增实盘录入')
  await app.shows(`${pages}/stoChkStkRslt/index`)
  await app.row('盘点单号').getByRole('button').click()
  await app.front.locator('.line-card').nth(place).click()
  await app.press('确定')
}

test('a plan offers the days of its kind', async ({ app }) => {
  await app.open(`${pages}/stoChkPln/index`)
  await app.choose('计划类型', '周期盘点')
  await app.choose('盘点类型', '抽盘')
  await app.choose('盘点日期类型', '不定期')
  await expect(app.row('盘点日期')).toHaveCount(0)
  await app.choose('盘点类型', '全盘')
  await expect(app.row('盘点日期类型')).toContainText('每周')
  await expect(app.row('盘点日期')).toContainText('周日')
  await app.choose('计划类型', '临时盘点')
  await expect(app.row('盘点日期类型')).toContainText('指定日期')
})

test('a plan covers a warehouse once, and is published', async ({ app, front }) => {
  await app.open(`${pages}/stoChkPlnQuery/index`)
  await app.press('新增盘点计划')
  await app.fill('计划名称', '货架全盘')
  await app.choose('计划类型', '周期盘点')
  await app.choose('盘点类型', '全盘')
  await app.choose('盘点方式', '明盘')
  await front.getByText('周三', { exact: true }).click()
  await app.press('下一步')

  await pressFirst(app, '添加')
  await expect(front.getByText('盘点类型是“全盘”时，不能添加商品范围；')).toBeVisible()
  for (const said of ['共 1', '组织重复']) {
    await front.getByRole('button', { name: '添加' }).last().click()
    await front.getByText('成都天府大道便利店仓').click()
    await app.press('确认添加')
    await expect(front.getByText(said)).toBeVisible()
  }
  await app.press('保 存')
  await app.shows(`${pages}/stoChkPlnQuery/index`)
  const [{ stoChkPln, stoChkPlnOrg, stoChkPlnPlu }, ...others] = app.sent(`${api}/stoChkPln/save`)
  expect(others).toEqual([])
  expect(stoChkPln).toMatchObject([
    { $state: 'ADDED', billNo: '*', chkDayType: '1', chkDays: 'W3', createByName: '陈国梁' },
  ])
  expect(stoChkPlnOrg).toMatchObject([{ $state: 'ADDED', createByName: '陈国梁', delFlag: '0' }])
  expect(stoChkPlnPlu).toEqual([])

  await expect(cards(app).first()).toContainText('货架全盘')
  await move(app, '发布')
})

test('goods taken from a stored plan on two visits are deleted with the next save', async ({
  app,
  front,
}) => {
  await app.open(`${pages}/stoChkPlnQuery/index`)
  await cards(app).first().click()
  await app.press('下一步')
  await front.getByText('查看全部').click()
  await app.shows(`${pages}/stoChkPln/returnList`)
  await removeFirst(app)
  await dropAll(app)
  await app.shows(`${pages}/stoChkPln/edit`)
  await expect(front.getByText('共 6')).toBeVisible()
  for (const left of [5, 4]) {
    await front.getByText('查看全部').click()
    await app.shows(`${pages}/stoChkPln/returnList`)
    await removeFirst(app)
    await expect(cards(app)).toHaveCount(left)
    await app.press('保 存')
    await app.shows(`${pages}/stoChkPln/edit`)
    await expect(front.getByText(`共 ${left}`)).toBeVisible()
  }
  await pickGoods(app, '维生素能量饮料', '雪岭矿泉水')
  await expect(front.getByText('共 5')).toBeVisible()
  await app.press('保 存')
  await app.shows(`${pages}/stoChkPlnQuery/index`)
  expect(app.sent(`${api}/stoChkPln/save`)).toMatchObject([
    {
      stoChkPln: [{ $state: 'MODIFIED' }],
      stoChkPlnOrg: [],
      stoChkPlnPlu: [
        { $state: 'ADDED', dataName: '维生素能量饮料250ml' },
        { $state: 'DELETED', dataName: '冰泉天然水550ml' },
        { $state: 'DELETED', dataName: '冰泉天然水1.5L' },
      ],
    },
  ])
})

test(
  'a stock-take by hand counts goods and a category, and starts once its goods are listed',
  road,
  async ({ app, front, page }) => {
    await app.open(`${pages}/stoChkStkQuery/index`)
    await app.press('新增盘点单')
    await expect(front.getByText('抽盘')).toBeVisible()
    await app.press('下一步')
    await app.press('保 存')
    await expect(front.getByText('抽盘时，商品范围不能为空')).toBeVisible()
    await pickGoods(app, '冰泉天然水550ml', '雪岭矿泉水500ml')
    await front.getByRole('button', { name: '添加' }).last().click()
    await front.getByText('休闲食品').click()
    await app.press('确 定')
    await page.clock.setSystemTime(Date.now() + 24 * 3_600_000)
    await app.press('保 存')
    await app.shows(`${pages}/stoChkStkQuery/index`)
    const place = { whName: '成都天府大道便利店仓', owerOrgName: '成都天府大道加油站' }
    expect(app.sent(`${api}/stoChkStk/save`)).toMatchObject([
      {
        stoChkStk: [{ $state: 'ADDED', billNo: '*', chkType: '0', chkMode: '0', ...place }],
        stoChkStkArea: [
          { serialNo: '1', dataType: '0', dataName: '冰泉天然水550ml', owerOrgId: '510003' },
          { serialNo: '2', dataType: '0', dataName: '雪岭矿泉水500ml' },
          { serialNo: '3', dataType: '1', dataName: '休闲食品', owerOrgId: null },
        ],
        stoChkStkPlu: [],
      },
    ])

    await pressFirst(app, '启动')
    await app.confirm()
    await expect(front.getByText('请先创单')).toBeVisible()
    await move(app, '创单')
    await move(app, '启动')
    await expect(cards(app).first()).toContainText('已启动')
  },
)

test('a stock-take that follows a plan takes its goods over and leaves only the day open', async ({
  app,
  front,
  page,
}) => {
  await app.open(`${pages}/stoChkStkQuery/index`)
  await app.press('新增盘点单')
  await app.row('盘点计划单号').getByRole('button').click()
  await front.getByText('每周饮料抽盘').click()
  await app.press('确定')
  await expect(app.row('盘点计划名称').getByRole('textbox')).toBeDisabled()
  await app.press('下一步')
  await expect(front.getByText('查看全部')).toBeVisible()
  await expect(front.getByRole('button', { name: '添加' })).toHaveCount(0)

  // It may have arrived, whichever step the user goes back to.
  await page.route('**/stoChkStk/save', (route) => route.abort(), { times: 1 })
  await app.press('保 存')
  await expect(front.getByRole('status')).toContainText('网络连接失败')
  await app.back()
  await app.shows(`${pages}/stoChkStk/index`)
  await app.press('下一步')
  await app.press('保 存')
  await expect(front.getByText('上次提交没有收到结果，可能已经成功。仍要提交吗？')).toBeVisible()
  await app.confirm()
  await app.shows(`${pages}/stoChkStkQuery/index`)
  const [{ stoChkStk, stoChkStkArea }] = app.sent(`${api}/stoChkStk/save`)
  expect(stoChkStk).toMatchObject([{ plnName: '每周饮料抽盘', chkDayType: '1', chkType: '0' }])
  expect(stoChkStkArea).toHaveLength(6)
  expect(stoChkStkArea[5]).toMatchObject({ $state: 'ADDED', billNo: '*', serialNo: '6' })
})

test('counted goods outside the range are kept after a question, and the count is saved once', async ({
  app,
  front,
  page,
}) => {
  await app.open(`${pages}/stoChkStkRsltQuery/index`, {
    answers: { [options]: ok({ optionValue: 1 }) },
  })
  await beginCount(app)
  await pickGoods(app, '冰泉天然水550ml', '青柑茉莉茶500ml', '山楂果汁350ml')
  await app.press('开始盘点')

  const box = (line: number, name: string) =>
    cards(app).nth(line).locator('.line-field', { hasText: name }).getByRole('textbox')
  await box(0, '散零数量').fill('-5')
  await box(0, '包装数量').fill('2')
  await expect(front.getByText('散零数量不能为负数')).toBeVisible()
  await app.press('保 存')
  await expect(front.getByText('商品[10010001-冰泉天然水550ml]散零数量不允许为负数')).toBeVisible()
  await box(0, '散零数量').fill('5')
  await cards(app).first().locator('.is-readonly').click()
  await front.getByText('箱').click()
  await app.press('确 定')
  await expect(cards(app).first()).toContainText('实盘数量：53')
  await app.press('确认已盘')
  await expect(cards(app)).toHaveCount(2)
  await expect(front.getByRole('tab', { name: '已盘商品(1)' })).toBeVisible()
  await removeFirst(app)

  await page.route('**/getOutScopePluList', (route) => route.abort(), { times: 1 })
  await app.press('保 存')
  await expect(front.getByRole('status')).toContainText('网络连接失败')
  await app.press('保 存')
  const question = front.getByText('[10010008-山楂果汁350ml] 不在该盘点单范围内，确认保存？')
  await question.waitFor()
  await app.confirm('取消')
  await expect(question).toHaveCount(0)
  expect(app.sent(`${api}/stoChkStkRslt/add`)).toEqual([])
  await app.press('保 存')
  await question.waitFor()
  await app.confirm()
  await app.shows(`${pages}/stoChkStkRsltQuery/index`)
  expect(app.sent(`${api}/stoChkStkRslt/add`)).toMatchObject([
    {
      stoChkStkRslt: [{ $state: 'ADDED', billType: '0', whOrgType: '2', inventoryNum: 53 }],
      stoChkStkPluRslt: [
        { serialNo: 1, packName: '箱', packNum: 2, scatteredNum: '5', inventoryNum: '53' },
        { serialNo: 2, pluName: '山楂果汁350ml', inventoryNum: 0 },
      ],
    },
  ])
  await move(app, '记账', '完成记账')
})

test('a recount that was saved without goods gets some of its range', road, async ({ app }) => {
  const count = async () => {
    await pickGoods(app, '冰泉天然水550ml')
    await app.press('开始盘点')
    await field(app, '散零数量').fill('5')
  }
  const save = async () => {
    await app.press('保 存')
    await app.shows(`${pages}/stoChkStkRsltQuery/index`)
  }
  await app.open(`${pages}/stoChkStkRsltQuery/index`, {
    answers: { [options]: ok({ optionValue: 1 }) },
  })
  await beginCount(app, 1)
  await app.choose('实盘数据分类', '复盘')
  await count()
  await removeFirst(app)
  await save()
  await cards(app).first().click()
  await count()
  await save()
  expect(app.sent(`${api}/stoChkStkRslt/add`)).toMatchObject([
    { stoChkStkRslt: [{ billType: 1 }], stoChkStkPluRslt: [] },
    { stoChkStkPluRslt: [{ $state: 'ADDED', inventoryNum: '5' }] },
  ])
})

test('how a store counts is asked again where it could not be had, and nothing chosen is dropped in silence', async ({
  app,
  front,
  page,
}) => {
  const again = front.getByText('加载失败，点击重试')
  const refused = { [options]: lost }
  await app.open(`${pages}/stoChkStkQuery/index`, { answers: refused })
  await app.press('新增盘点单')
  await again.waitFor()
  await app.press('下一步')
  await expect(front.getByText('请先选择盘点方式')).toBeVisible()
  app.answer({ [options]: ok({ optionValue: 1 }) })
  await again.click()
  await expect(app.row('盘点方式')).toContainText('盲盘')
  await app.choose('盘点方式', '明盘')
  await dropAll(app)
  await app.shows(`${pages}/stoChkStkQuery/index`)

  await app.open(`${pages}/stoChkStkRsltQuery/index`, { answers: refused })
  await beginCount(app)
  await again.waitFor()
  await expect(front.getByRole('button', { name: '添加' })).toHaveCount(0)
  app.answer({ [options]: undefined })
  await again.click()
  // Only what is in the range may be counted here.
  await app.press('添加')
  await expect(front.getByText('冰泉天然水550ml')).toBeVisible()
  await expect(page.getByText('山楂果汁350ml')).toHaveCount(0)
  await app.back()
  await app.shows(`${pages}/stoChkStkRslt/index`)
  await dropAll(app)
  await app.shows(`${pages}/stoChkStkRsltQuery/index`)
})

test('two people enter one count, and its total has what both found', async ({ app }) => {
  await app.open(`${pages}/stoChkStkRsltQuery/index`)
  await cards(app).filter({ hasText: '未记账' }).click()
  await app.press('开始盘点')
  await field(app, '散零数量', 1).fill('9')

  const ask = app.asking('manager')
  const [count] = await rowsOf(ask, `${api}/stoChkStkRslt/pageStoChkStkRsltList`, {
    '=billStatus': '0',
  })
  const lines = () => rowsOf(ask, `${api}/stoChkStkRslt/getPluList`, { billNo: count!.billNo })
  const [first, second] = await lines()
  await ask(`${api}/stoChkStkRslt/add`, {
    stoChkStkRslt: [{ ...count, $state: 'MODIFIED' }],
    stoChkStkPluRslt: [
      { ...first, $state: 'MODIFIED', scatteredNum: '1000', inventoryNum: '1000' },
      { ...second, $state: 'MODIFIED', packetId: '2', packNum: 2, packRate: '24' },
    ],
  })
  const list = `${api}/stoChkStkRslt/getPluList`
  app.answer({ [list]: fail('1', '请稍后再试') })
  await app.press('保 存')
  await expect(app.front.getByText('请稍后再试')).toBeVisible()
  app.answer({ [list]: undefined })
  await app.press('保 存')
  await app.shows(`${pages}/stoChkStkRsltQuery/index`)
  const found = (await lines()).map(({ inventoryNum }) => Number(inventoryNum))
  expect(found.slice(0, 2)).toEqual([1000, 57])
  expect(app.sent(`${api}/stoChkStkRslt/add`)[1].stoChkStkRslt).toMatchObject([
    { inventoryNum: found.reduce((sum, units) => sum + units) },
  ])
})

test('goods that an unanswered save has added to a count can be taken out again', async ({
  app,
  front,
}) => {
  // Any goods may be counted.
  await app.open(`${pages}/stoChkStkRsltQuery/index`, {
    answers: { [options]: ok({ optionValue: 2 }) },
  })
  await cards(app).filter({ hasText: '未记账' }).click()
  await pickGoods(app, '鲜橙汁1L', '山楂果汁350ml')
  await app.press('开始盘点')
  await app.loseAnswer('/stoChkStkRslt/add')
  await app.press('保 存')
  await expect(front.getByText('请求超时')).toBeVisible()
  await pressUnder(card(app, '山楂果汁350ml'), '删除')
  await app.press('保 存')
  await app.confirm()
  await app.shows(`${pages}/stoChkStkRsltQuery/index`)
  const [first, second] = app.sent(`${api}/stoChkStkRslt/add`)
  const [kept, removed] = first.stoChkStkPluRslt.slice(-2)
  expect(second.stoChkStkPluRslt).toMatchObject([
    { pluCode: kept.pluCode, $state: 'MODIFIED' },
    { pluCode: removed.pluCode, $state: 'DELETED' },
  ])
})

test('who goes back from a save without an answer counts on from what is stored', async ({
  app,
  front,
}) => {
  await app.open(`${pages}/stoChkStkRsltQuery/index`)
  await cards(app).filter({ hasText: '未记账' }).click()
  await app.press('开始盘点')
  await pressUnder(card(app, '冰泉天然水550ml'), '删除')
  await app.loseAnswer('/stoChkStkRslt/add')
  await app.press('保 存')
  await expect(front.getByText('请求超时')).toBeVisible()
  await dropAll(app)
  await expect(front.getByText('共 6')).toBeVisible()
  await pickGoods(app, '冰泉天然水550ml')
  await app.press('开始盘点')
  await field(app, '散零数量', 6).fill('9')
  await app.press('保 存')
  await app.confirm()
  await app.shows(`${pages}/stoChkStkRsltQuery/index`)
  expect(app.sent(`${api}/stoChkStkRslt/add`)).toMatchObject([
    { stoChkStkPluRslt: [{ $state: 'DELETED' }] },
    { stoChkStkPluRslt: [{ $state: 'ADDED', inventoryNum: '9' }] },
  ])
})

test('who explains a stock-take that a colleague has submitted meanwhile takes nothing back', async ({
  app,
  front,
}) => {
  await app.open(`${pages}/stoChkStkQuery/index`)
  await cards(app)
    .filter({ hasText: /已汇总.*未提交/s })
    .click()
  await app.press('下一步')
  await front.getByText('商品明细').waitFor()
  const isOpen = (row: Json) => row.chkStatus === 2 && row.auditStatus === 0
  const { billNo, version } = app.backend.chain.store.stockTakes.find(isOpen)!
  await app.asking('manager')(`${api}/stoChkStk/submit`, { billNo, version })
  await app.press('保 存')
  await expect(front.getByText('单据状态已更新')).toBeVisible()
  expect(app.sent(`${api}/stoChkStk/save`)).toEqual([])
})

test(
  'what is missing is explained, approved, posted and reported',
  road,
  async ({ app, front }) => {
    await app.open(`${pages}/stoChkStkQuery/index`)
    await front.getByRole('tab', { name: '已汇总' }).click()
    const bill = cards(app).filter({ hasText: /已汇总.*未提交/s })
    await bill.click()
    await app.press('下一步')
    await front.getByText('商品明细').waitFor()
    await expect(front.getByRole('button', { name: '添加' })).toHaveCount(0)
    await front.getByRole('combobox').nth(2).click()
    await front.getByText('被盗', { exact: true }).click()
    await app.confirm()
    await app.press('保 存')
    const saved = () => app.sent(`${api}/stoChkStk/save`)
    await expect.poll(saved).toMatchObject([
      {
        stoChkStk: [{ $state: 'MODIFIED' }],
        stoChkStkArea: [],
        stoChkStkPlu: [{ $state: 'MODIFIED', diffReason: 4 }],
      },
    ])

    // Whoever hands it in at once hands in what was just saved.
    const answer = await app.hold('/stoChkStk/pageStoChkStkList')
    await app.shows(`${pages}/stoChkStkQuery/index`)
    await move(app, '提交')
    answer()
    await pressFirst(app, '审批')
    await app.confirm()
    await front.getByText('确认审核吗？').waitFor()
    await app.confirm()
    await expect(front.getByText('审核成功')).toBeVisible()
    await move(app, '记账')

    await app.open(`${pages}/stoChkStkReport/index`)
    await expect(front.locator('.cl-card', { hasText: '被盗' })).toContainText('-2.0000')
  },
)

test('approvers decide only about what is under review', async ({ app, front }) => {
  await app.open(`${pages}/stoChkStkCheck/index`)
  await pressFirst(app, '核准')
  await expect(front.getByText('只能核准审核状态为审核中的单据')).toBeVisible()
  await pressFirst(app, '记账')
  await expect(front.getByText('只能记账盘点状态为已汇总、复盘中、记账失败的单据')).toBeVisible()

  // Somebody else has changed it meanwhile.
  const { stockTakes } = app.backend.chain.store
  stockTakes.find(({ auditStatus }) => auditStatus === 1)!.version = '9'
  const reject = async (said: string) => {
    await app.confirm()
    await front.getByText('确认审核吗？').waitFor()
    await app.confirm()
    await expect(front.getByText(said)).toBeVisible()
  }
  const approve = front.locator('.cl-card', { hasText: '审核中' }).getByText('审批')
  await approve.click()
  await front.getByText('驳回', { exact: true }).click()
  await front.getByPlaceholder('请输入驳回内容').fill('请复盘')
  await reject('单据已被修改，请刷新后重试')
  await approve.click()
  await reject('驳回成功')
  expect(app.sent(`${api}/stoChkStk/approve`)[1]).toMatchObject({
    version: '9',
    status: 0,
    approveComment: '请复盘',
  })
})

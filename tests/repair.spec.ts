import type { Json } from '../backend/answers'
import { middleOf } from './finger'
import { expect, fail, lost, ok, paged, road, test, type App } from './harness'

const menu = 'pages/device/repair/index'
const list = 'pages/device/repair/list'
const api = 'POST /devicemgtapi/bc-device/repair'
const orders = `${api}/repairManage/repairOrder`
const filing = 'POST /devicemgtapi/bc-device/file/fileUploadRecord/save'

async function fillApplication(app: App, projectName: string, hasPictures: '是' | '否') {
  await app.fill('项目名称', projectName)
  await app.choose('紧急程度', '紧急')
  await app.choose('是否上传附件', hasPictures)
  await app.choose('是否停业', '否')
  await app.choose('问题来源', '员工上报')
  await app.fill('问题描述', '感应器失灵')
  await app.fill('整改需求', '更换感应器')
  await app.fill('应急监控措施', '专人值守')
}

async function fillSupplement(app: App) {
  await app.choose('组织模式', '其他')
  await app.choose('资金渠道', '油站自筹')
  await app.choose('项目性质', '日常维修')
  await app.choose('整改方式', '维修')
  await app.choose('单据类型', '设施维修')
  await app.choose('问题类别', '电气故障')
  await app.fill('预估维修总值', '800')
  await app.fill('预估维修天数', '1')
}

test('a new order is stored once, even when its pictures are filed at the second try', async ({
  app,
  front,
}) => {
  await app.open(menu, { answers: { [filing]: fail('1', '附件服务繁忙') } })
  await app.press('检维修申请')
  await app.press('新建')
  await front.getByText('设备信息', { exact: true }).click()
  await app.press('选择台账')
  await front.getByText('业务状态：信息变更').click()
  await app.press('确认')
  await expect(front.getByText('存在已占用的台帐')).toBeVisible()
  await front.getByPlaceholder('请输入搜索内容').fill('1号加油机')
  await app.press('搜索')
  await front.getByText('设备名称：1号加油机').click()
  await app.press('确认')
  await app.press('保存')
  await expect(front.getByText('项目名称不能为空')).toBeVisible()

  await fillApplication(app, '便利店自动门不关闭', '是')
  await app.chooseFile()
  await app.press('保存')
  await expect(front.getByText('附件服务繁忙')).toBeVisible()
  app.answer({ [filing]: ok() })
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()

  const saved = app.sent(`${orders}/saveOrder`)
  expect(saved).toHaveLength(1)
  expect(saved).toMatchObject([
    {
      invoice: { repairNumber: '保存后自动生成', degreeLevel: '2' },
      details: [{ equipmentName: '1号加油机' }],
    },
  ])
  expect(app.sent(filing).at(-1)).toMatchObject({
    businessCode: expect.stringMatching(/^JWX\d+$/),
    datas: [{ objectKey: expect.stringContaining('banner') }],
  })
  await app.shows(list)
  await expect(front.getByText('便利店自动门不关闭')).toBeVisible()
})

test('an order has a device, and keeps all it has; accessories go with theirs', async ({
  app,
  front,
}) => {
  const devices = Array.from({ length: 31 }, (_, index) => ({
    equipmentCode: `E${index}`,
    equipmentName: `设备${index}`,
  }))
  const accessories = (codes: string[]) => (call: Json) => {
    const { equipmentCode } = call.body.data
    const rows = codes.map((code) => ({ accessoryCode: code, accessoryName: code, equipmentCode }))
    return ok({ rows })
  }
  await app.open(menu, {
    answers: {
      [`${api}/repairDetail/listRepairDetail`]: ({ body }: Json) => ok(paged(devices, body)),
      [`${api}/repairDetail/listRepairAccessoryDetail`]: accessories(['油枪']),
      'POST /devicemgtapi/bc-device/equipment/accessoryAccount/selectAccessory': accessories([
        '油枪',
        '流量计',
      ]),
    },
  })
  await app.press('检维修申请')
  await app.press('新建')
  await app.press('保存')
  await expect(front.getByText('请选择设备信息台账')).toBeVisible()
  await app.back()

  await front.getByText('2号加油机显示屏无显示').click()
  await front.getByText('设备信息', { exact: true }).click()
  await front.getByRole('button', { name: '删除', exact: true }).first().click()
  await expect(front.getByText('设备0', { exact: true })).toBeHidden()

  await front.getByText('设备1', { exact: true }).click()
  await front.getByText('附属设备', { exact: true }).click()
  await app.press('选择附属设备')
  await front.getByText('设备附件编码：油枪').click()
  await front.getByText('设备附件编码：流量计').click()
  await app.press('确认')
  await expect(front.getByText('流量计', { exact: true }).first()).toBeVisible()
  await app.back()
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()

  const [{ details, assetsAccessoryDetail }] = app.sent(`${orders}/saveOrder`)
  expect(details).toEqual(devices.slice(1))
  const chosen = assetsAccessoryDetail.map((one: Json) => one.equipmentCode + one.accessoryCode)
  expect(chosen).toHaveLength(31)
  expect(chosen).toEqual(expect.arrayContaining(['E1油枪', 'E1流量计', 'E30油枪']))
})

test('an order that follows a plan stays shut where the back end refuses that plan', async ({
  app,
  front,
}) => {
  await app.open(menu, { answers: { [`${orders}/listRepairPlan`]: fail('1', '未查询到数据') } })
  await app.press('检维修补录')
  await front.getByText('潜油泵异响检修').click()
  await expect(front.locator('.cl-page__missing')).toHaveText('未查询到数据')
})

test('a form begins with what a colleague has written since the list was there', async ({
  app,
  front,
}) => {
  const row = { id: 1, repairNumber: 'JWX1', projectName: '更换油枪', problemInfo: '漏油' }
  const listed = (...rows: object[]) => ({ [`${orders}/listOrders`]: ok({ rows }) })
  await app.open(menu, {
    answers: { ...listed(row), [`${api}/repairDetail/listRepairDetail`]: ok({ rows: [] }) },
  })
  await app.press('检维修申请')
  await front.getByText('更换油枪').waitFor()
  app.answer(listed({ ...row, problemInfo: '油枪与油管漏油' }))
  await front.getByText('更换油枪').click()
  await expect(app.row('问题描述').getByRole('textbox')).toHaveValue('油枪与油管漏油')
  await app.back()

  await app.shows(list)
  app.answer(listed())
  await front.getByText('更换油枪').click()
  await expect(front.getByText('单据状态已更新')).toBeVisible()
  await app.shows(list)
})

test('two people write on one order at once, and the work of both is kept', async ({
  app,
  front,
}) => {
  await app.open(menu)
  await app.press('检维修申请')
  await front.getByText('2号加油机显示屏无显示').click()
  await app.fill('备注', '配件已到')

  const ask = app.asking('clerk')
  const rowsOf = async (key: string, data: object) =>
    (await ask(key, { current: 1, size: 50, data })).data.rows
  const isMeant = ({ projectName }: Json) => projectName === '2号加油机显示屏无显示'
  const findOrder = async () =>
    (await rowsOf(`${orders}/listOrders`, { statusList: [] })).find(isMeant)
  const invoice = await findOrder()
  const devices = () => rowsOf(`${api}/repairDetail/listRepairDetail`, invoice)
  const added = { equipmentCode: 'E9', equipmentName: '液位仪' }
  await ask(`${orders}/saveOrder`, {
    invoice: { ...invoice, problemInfo: '屏幕进水' },
    details: [...(await devices()), added],
    assetsAccessoryDetail: [],
    repairPlan: {},
  })
  await app.press('保存')
  await app.shows(list)
  expect(await findOrder()).toMatchObject({ problemInfo: '屏幕进水', remark: '配件已到' })
  expect(await devices()).toContainEqual(added)

  await front.getByText('2号加油机显示屏无显示').click()
  await app.fill('备注', '配件已换')
  await ask(`${orders}/comitWait`, [{ id: invoice.id }])
  await app.press('保存')
  await expect(front.getByText('单据状态已更新')).toBeVisible()
})

test('of two people who decide at once who repairs, one decides it all', async ({ app, front }) => {
  await app.open(menu)
  await app.press('检维修补录')
  // Nobody has said anything of it so far.
  await front.getByText('卸油口静电接地报警器更换').click()
  await fillSupplement(app)

  const ask = app.asking('manager')
  const findOrder = async () =>
    (await ask(`${orders}/listOrders`, { data: { statusList: [40, 42] } })).data.rows[0]
  const theirs = { organizationModel: '3', calculationModel: '2', contractorName: '锦江公司' }
  const parts = { details: [{ equipmentCode: 'E1' }], assetsAccessoryDetail: [], repairPlan: {} }
  await ask(`${orders}/saveOrder`, {
    ...parts,
    invoice: { ...(await findOrder()), ...theirs, contractorCode: 'CB1', remark: '加急' },
  })
  await app.press('保存')
  await app.shows(list)
  expect(await findOrder()).toMatchObject({
    projectName: '卸油口静电接地报警器更换',
    ...{ organizationModel: '4', calculationModel: '', contractorName: '', contractorCode: '' },
    ...{ estimatedRepairMoney: '800', remark: '加急' },
  })
})

test('a device that is still looked up goes with the order', async ({ app, front, page }) => {
  await app.open(menu)
  await app.press('检维修申请')
  await front.getByText('2号加油机显示屏无显示').click()
  await front.getByText('设备信息', { exact: true }).click()
  const save = await middleOf(front.getByRole('button', { name: '保存' }))
  const found = await app.hold('/listEquipments')
  await app.press('扫码')
  await front.getByRole('textbox', { name: '扫一扫' }).fill('QL001008')
  await app.confirm()
  await expect(page.getByRole('textbox', { name: '扫一扫' })).toHaveCount(0)
  await page.touchscreen.tap(...save)
  found()
  await expect(front.getByText('潜油泵', { exact: true }).first()).toBeVisible()
  await app.press('保存')
  await app.shows(list)
  expect(app.sent(`${orders}/saveOrder`)).toMatchObject([{ details: [{}, {}] }])
})

test('an order is saved with the budget that it draws on, as that is now', async ({
  app,
  front,
}) => {
  const budgets = `${api}/devBudgetDeptAdjust/listDevBudgetSubdeptForOrder`
  const budget = { id: 901, budgetTotal: 555, budgetYear: 2027, budgetType: '1', deptCode: 'S-51' }
  await app.open(menu, {
    answers: {
      [budgets]: ok({ rows: [budget] }),
      // This step shows no rating.
      [`${api}/supplier/devSupplierEvaluate/selectEvaluateResult`]: fail('1', '服务繁忙'),
    },
  })
  // Its list is older than what a colleague has entered.
  const { data } = await app.asking('manager')(`${orders}/listOrders`, { data: {}, size: 50 })
  const row = data.rows.find(({ status }: Json) => status === '42')
  app.answer({ [`${orders}/listOrders`]: ok({ rows: [{ ...row, status: '40' }] }) })
  await app.press('检维修补录')
  await front.getByText('潜油泵异响检修').click()
  await expect(app.row('维修预算总额').getByText('555')).toBeVisible()
  // It stays until another one is chosen, also when it isn't offered any more.
  app.answer({ [budgets]: ok({ rows: [{ id: 902, deptName: '绵阳分公司' }] }) })
  await front.getByText('选择预算', { exact: true }).click()
  await expect(front.getByText('预算单位：绵阳分公司')).toBeVisible()
  await app.confirm()
  app.answer({ [`${orders}/listOrders`]: undefined, [budgets]: ok({ rows: [budget] }) })
  await app.press('保存')
  await app.shows(list)
  expect(app.sent(`${orders}/saveOrder`)).toMatchObject([
    { invoice: { status: '42', budgetId: 901, budgetValue: 555, budgetDepartCode: 'S-51' } },
  ])

  // Not everybody may see the budget itself.
  app.answer({ [budgets]: ok({ rows: [] }) })
  await front.getByText('潜油泵异响检修').click()
  await expect(app.row('维修预算总额').getByText('555')).toBeVisible()
})

test('a budget that comes late stays away once another fund is to pay', async ({
  app,
  front,
  page,
}) => {
  const budgets = `${api}/devBudgetDeptAdjust/listDevBudgetSubdeptForOrder`
  await app.open(menu, { answers: { [budgets]: lost } })
  await app.press('检维修补录')
  await front.getByText('潜油泵异响检修').click()
  await expect(front.getByRole('button', { name: '加载失败，点击重试' })).toBeVisible()
  const answer = await app.hold('/listDevBudgetSubdeptForOrder')
  app.answer({ [budgets]: undefined })
  await app.press('加载失败，点击重试')
  await app.choose('资金渠道', '专项资金')
  const answered = page.waitForResponse('**/listDevBudgetSubdeptForOrder')
  answer()
  await answered
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  expect(app.sent(`${orders}/saveOrder`)).toMatchObject([
    { invoice: { fundChannel: '2', budgetId: '', budgetValue: '' } },
  ])
})

test('the branch says who repairs and who pays', async ({ app, front }) => {
  await app.open(menu)
  await app.press('检维修补录')
  await front.getByText('潜油泵异响检修').click()

  await app.choose('组织模式', '比选承包商')
  await app.choose('计费方式', '据实结算')
  await app.row('承包商').getByRole('button').click()
  await front.getByText('维修单位编码：CB0001').click()
  await front.getByText('维修单位编码：CB0010').scrollIntoViewIfNeeded()
  await front.getByText('维修单位编码：CB0011').click()
  await app.press('确认')
  await app.row('承包商').getByRole('button').click()
  await front.getByText('维修单位编码：CB0003').click()
  await front.getByText('维修单位编码：CB0001').click()
  await app.press('确认')
  await app.fill('预估维修总值', '3200.5')

  await front.getByText('选择预算', { exact: true }).click()
  await app.press('确认')
  await expect(app.row('维修预算总额').getByText('480000')).toBeVisible()
  await app.choose('资金渠道', '油站自筹')
  await expect(front.getByText('预算信息')).toBeHidden()

  await app.choose('项目性质', '隐患整改')
  await app.press('保存')
  await expect(front.getByText('隐患等级不能为空')).toBeVisible()
  await app.choose('项目性质', '日常维修')
  await front.getByText('选择计划', { exact: true }).click()
  await app.press('确认')
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()

  expect(app.sent(`${orders}/saveOrder`)).toMatchObject([
    {
      invoice: {
        contractorCode: 'CB0003,CB0011',
        contractorName: '金沙油气设备维修有限公司,涪城油气设备维修有限公司',
        fundChannel: '3',
        budgetId: '',
      },
      repairPlan: { planCode: expect.stringMatching(/^WXJH/) },
    },
  ])
})

test('the repairers come and finish, and their work is accepted and rated', async ({
  app,
  front,
}) => {
  const order = front.getByText('项目名称：1号加油机加油枪漏油')
  const openFrom = async (step: string) => {
    await app.press(step)
    await order.click()
  }
  await app.open(menu)

  await openFrom('开始维修')
  await app.press('进场')
  await expect(front.getByText('进场信息不能为空')).toBeVisible()
  await app.fill('进场信息', '两人进场')
  await app.press('进场')
  await app.shows(list)
  await expect(order).toBeHidden()
  await app.back()

  await openFrom('维修办结')
  await expect(app.row('进场信息').getByText('两人进场')).toBeVisible()
  await app.fill('结束信息', '更换油枪')
  await app.press('办结')
  await app.shows(list)
  await expect(order).toBeHidden()
  await app.back()

  const evaluation = { id: 99, acceptResult: '', attitudeScore: 1 }
  app.answer({ [`${api}/supplier/devSupplierEvaluate/selectEvaluateResult`]: ok(evaluation) })
  await openFrom('检维修验收申请')
  await app.fill('结算金额', '0')
  await app.fill('验收结论', '合格')
  const rate = (what: string, stars: number) =>
    app
      .row(what)
      .getByRole('radio')
      .nth(stars - 1)
      .click()
  await rate('服务态度', 5)
  await rate('维修质量', 4)
  await rate('维修质量', 2)
  await app.press('保存')
  await app.shows(list)
  expect(app.sent(`${orders}/saveCheck`)).toMatchObject([
    {
      id: 3115,
      settleValue: '0',
      acceptName: '陈国梁',
      acceptResult: '合格',
      attitudeScore: 5,
      qualityScore: 2,
      safetyScore: 0,
    },
  ])
  await front
    .locator('.cl-card', { hasText: '1号加油机加油枪漏油' })
    .getByRole('button', { name: '送审' })
    .click()
  await expect(front.getByText('送审成功')).toBeVisible()
  await app.back()

  await app.press('检维修单据查询')
  await front.getByText('单据编号').nth(9).scrollIntoViewIfNeeded()
  await order.click()
  await expect(app.row('验收结论').getByText('合格')).toBeVisible()
  await expect(front.getByRole('button', { name: '保存' })).toBeHidden()
  await front.getByRole('tab', { name: '承包商信息' }).click()
  await front.getByText('何志强').click()
  await expect(front.getByText('计量主板')).toBeVisible()
})

test('an order goes from the application to its acceptance', road, async ({ app, front }) => {
  const order = front.locator('.cl-card', { hasText: '自动门不关闭' })
  const act = (action: string) => order.getByRole('button', { name: action, exact: true }).click()
  /** What a step's user does on its list, or on the order's form; then the order has moved on. */
  const walk = async (step: string, said: string, take: () => Promise<unknown>) => {
    await app.press(step)
    await take()
    await expect(front.getByText(said, { exact: true })).toBeVisible()
    await expect(order).toBeHidden()
    await app.back()
  }
  const write = async (fill: () => Promise<unknown>) => {
    await order.getByText('单据编号').click()
    await fill()
    await app.press('保存')
    await app.shows(list)
  }
  await app.open(menu)

  await walk('检维修申请', '提交成功', async () => {
    await app.press('新建')
    await front.getByText('设备信息', { exact: true }).click()
    await app.press('选择台账')
    await app.press('确认')
    await front.getByText('设备名称：').first().click()
    await app.press('确认')
    await front.getByText('基本信息', { exact: true }).click()
    await fillApplication(app, '自动门不关闭', '否')
    await app.press('保存')
    await app.shows(list)
    await act('提交')
  })
  await walk('分公司确认', '确认成功', () => act('提交'))
  await walk('检维修补录', '送审成功', async () => {
    await write(() => fillSupplement(app))
    await act('送审')
  })
  await walk('检维修审批', '审批成功', async () => {
    await act('审批')
    await app.confirm()
  })
  await walk('计划下达', '下达成功', async () => {
    await act('流程信息')
    await expect(front.getByText('1.检维修申请')).toBeVisible()
    await expect(front.getByText('审批人：')).toBeVisible()
    await app.press('取消')
    await act('计划下达')
    await front.getByPlaceholder('请输入计划依据').fill('现场检查')
    await front.getByPlaceholder('请输入计划内容').fill('更换感应器')
    await app.confirm()
  })
  await walk('实施进度维护', '完成成功', async () => {
    await act('进度维护')
    await app.press('新增')
    await app.fill('作业内容', '更换感应器')
    await app.choose('作业完成进度', '完成100%')
    await app.press('保存')
    await expect(front.getByText('新增成功')).toBeVisible()
    await app.back()
    await act('作业完成')
  })
  await walk('检维修验收申请', '送审成功', async () => {
    await write(async () => {
      await app.fill('结算金额', '760')
      await app.fill('验收结论', '合格')
    })
    await act('送审')
  })
  await walk('检维修验收审批', '审批成功', async () => {
    await act('审批')
    await front.getByPlaceholder('请输入验收审批意见').fill('同意')
    await app.confirm()
  })
})

test('each degree of progress is reached once', async ({ app, front }) => {
  await app.open(menu)
  await app.press('检维修单据查询')
  await front.getByText('单据编号').nth(9).scrollIntoViewIfNeeded()
  await front.getByRole('button', { name: '进度维护', exact: true }).first().click()
  await expect(front.getByRole('button', { name: '附件', exact: true })).toBeVisible()
  await expect(front.getByRole('button', { name: '新增' })).toBeHidden()
  await app.back()
  await app.back()

  await app.press('实施进度维护')
  await app.press('进度维护')
  await app.press('新增')
  await app.fill('作业内容', '刷面漆')
  await app.choose('作业完成进度', '完成25%')
  await app.press('保存')
  await expect(front.getByText('作业进度已存在')).toBeVisible()
  await app.press('取消')

  await front.getByText('完成立柱除锈和底漆').click()
  await app.fill('作业内容', '完成立柱除锈')
  await app.press('保存')
  await expect(front.getByText('修改成功')).toBeVisible()
  await app.press('删除')
  await expect(front.getByText('删除成功')).toBeVisible()
  await expect(front.getByText('完成25%')).toBeHidden()
})

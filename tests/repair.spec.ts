import type { Json } from '../backend/answers'
import { expect, fail, ok, paged, test } from './harness'
import { topPage } from './top-page'

const menu = 'pages/device/repair/index'
const list = 'pages/device/repair/list'
const api = 'POST /devicemgtapi/bc-device/repair'
const orders = `${api}/repairManage/repairOrder`
const filing = 'POST /devicemgtapi/bc-device/file/fileUploadRecord/save'

test('a new order is stored once, even when its pictures are filed at the second try', async ({
  app,
  front,
  page,
}) => {
  const { button, text, fill, choose, addPicture } = topPage(page)
  await app.open(menu, { answers: { [filing]: fail('1', '附件服务繁忙') } })
  await button('检维修申请').click()
  await button('新建').click()
  await text('设备信息').click()
  await button('选择台账').click()
  await front.getByText('设备名称：').first().click()
  await button('确认').click()
  await button('保存').click()
  await expect(text('项目名称不能为空')).toBeVisible()

  await fill('项目名称', '便利店自动门不关闭')
  await choose('紧急程度', '紧急')
  await choose('是否上传附件', '是')
  await choose('是否停业', '否')
  await choose('问题来源', '员工上报')
  await fill('问题描述', '感应器失灵')
  await fill('整改需求', '更换感应器')
  await fill('应急监控措施', '专人值守')
  await addPicture()
  await button('保存').click()
  await expect(text('附件服务繁忙')).toBeVisible()
  app.answer({ [filing]: ok() })
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()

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
    datas: [{ objectKey: expect.stringContaining('avatar') }],
  })
  await app.shows(list)
  await expect(front.getByText('便利店自动门不关闭')).toBeVisible()
})

test('an order has a device, and keeps all it has; accessories go with theirs', async ({
  app,
  front,
  page,
}) => {
  const { button, text, back } = topPage(page)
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
  await button('检维修申请').click()
  await button('新建').click()
  await button('保存').click()
  await expect(text('请选择设备信息台账')).toBeVisible()
  await back()

  await front.getByText('2号加油机显示屏无显示').click()
  await text('设备信息').click()
  await button('删除').first().click()
  await expect(text('设备0')).toBeHidden()

  await text('设备1').click()
  await text('附属设备').click()
  await button('选择附属设备').click()
  await front.getByText('设备附件编码：油枪').click()
  await front.getByText('设备附件编码：流量计').click()
  await button('确认').click()
  await expect(text('流量计')).toBeVisible()
  await back()
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()

  const [{ details, assetsAccessoryDetail }] = app.sent(`${orders}/saveOrder`)
  expect(details).toEqual(devices.slice(1))
  const chosen = assetsAccessoryDetail.map((one: Json) => one.equipmentCode + one.accessoryCode)
  expect(chosen).toHaveLength(31)
  expect(chosen).toEqual(expect.arrayContaining(['E1油枪', 'E1流量计', 'E30油枪']))
})

test('an order is saved with the budget that it draws on, as that is now', async ({
  app,
  front,
  page,
}) => {
  const { button, row } = topPage(page)
  const budget = { id: 901, budgetTotal: 555, budgetYear: 2027, budgetType: '1', deptCode: 'S-51' }
  await app.open(menu, {
    answers: {
      [`${api}/devBudgetDeptAdjust/listDevBudgetSubdeptForOrder`]: ok({ rows: [budget] }),
      // This step shows no rating.
      [`${api}/supplier/devSupplierEvaluate/selectEvaluateResult`]: fail('1', '服务繁忙'),
    },
  })
  await button('检维修补录').click()
  await front.getByText('潜油泵异响检修').click()
  await expect(row('维修预算总额').getByText('555')).toBeVisible()
  await button('保存').click()
  await app.shows(list)
  expect(app.sent(`${orders}/saveOrder`)).toMatchObject([
    { invoice: { budgetId: 901, budgetValue: 555, budgetDepartCode: 'S-51' } },
  ])

  // Not everybody may see the budget itself.
  app.answer({ [`${api}/devBudgetDeptAdjust/listDevBudgetSubdeptForOrder`]: ok({ rows: [] }) })
  await front.getByText('潜油泵异响检修').click()
  await expect(row('维修预算总额').getByText('555')).toBeVisible()
})

test('a budget that comes late stays away once another fund is to pay', async ({
  app,
  front,
  page,
}) => {
  const { button, text, choose } = topPage(page)
  const budgets = `${api}/devBudgetDeptAdjust/listDevBudgetSubdeptForOrder`
  await app.open(menu, { answers: { [budgets]: fail('1', '服务繁忙') } })
  await button('检维修补录').click()
  await front.getByText('潜油泵异响检修').click()
  await expect(button('加载失败，点击重试')).toBeVisible()
  const answer = await app.hold('/listDevBudgetSubdeptForOrder')
  app.answer({ [budgets]: undefined })
  await button('加载失败，点击重试').click()
  await choose('资金渠道', '专项资金')
  const answered = page.waitForResponse('**/listDevBudgetSubdeptForOrder')
  answer()
  await answered
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()
  expect(app.sent(`${orders}/saveOrder`)).toMatchObject([
    { invoice: { fundChannel: '2', budgetId: '', budgetValue: '' } },
  ])
})

test('the branch says who repairs and who pays', async ({ app, front, page }) => {
  const { button, text, row, fill, choose } = topPage(page)
  await app.open(menu)
  await button('检维修补录').click()
  await front.getByText('潜油泵异响检修').click()

  await choose('组织模式', '比选承包商')
  await choose('计费方式', '据实结算')
  await row('承包商').getByRole('button').click()
  await front.getByText('维修单位编码：CB0001').click()
  await front.getByText('维修单位编码：CB0003').click()
  await button('确认').click()
  await fill('预估维修总值', '3200.5')

  await text('选择预算').click()
  await button('确认').click()
  await expect(row('维修预算总额').getByText('480000')).toBeVisible()
  await choose('资金渠道', '油站自筹')
  await expect(text('预算信息')).toBeHidden()

  await choose('项目性质', '隐患整改')
  await button('保存').click()
  await expect(text('隐患等级不能为空')).toBeVisible()
  await choose('项目性质', '日常维修')
  await text('选择计划').click()
  await button('确认').click()
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()

  expect(app.sent(`${orders}/saveOrder`)).toMatchObject([
    {
      invoice: {
        contractorCode: 'CB0001,CB0003',
        contractorName: '锦江油气设备维修有限公司,金沙油气设备维修有限公司',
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
  page,
}) => {
  const { button, text, row, fill, back } = topPage(page)
  const order = front.getByText('项目名称：1号加油机加油枪漏油')
  const openFrom = async (step: string) => {
    await button(step).click()
    await order.click()
  }
  await app.open(menu)

  await openFrom('开始维修')
  await button('进场').click()
  await expect(text('进场信息不能为空')).toBeVisible()
  await fill('进场信息', '两人进场')
  await button('进场').click()
  await app.shows(list)
  await expect(order).toBeHidden()
  await back()

  await openFrom('维修办结')
  await expect(row('进场信息').getByText('两人进场')).toBeVisible()
  await fill('结束信息', '更换油枪')
  await button('办结').click()
  await app.shows(list)
  await expect(order).toBeHidden()
  await back()

  const evaluation = { id: 99, acceptResult: '', attitudeScore: 1 }
  app.answer({ [`${api}/supplier/devSupplierEvaluate/selectEvaluateResult`]: ok(evaluation) })
  await openFrom('检维修验收申请')
  await fill('结算金额', '0')
  await fill('验收结论', '合格')
  const rate = (what: string, stars: number) =>
    row(what)
      .getByRole('radio')
      .nth(stars - 1)
      .click()
  await rate('服务态度', 5)
  await rate('维修质量', 4)
  await rate('维修质量', 2)
  await button('保存').click()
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
  await expect(text('送审成功')).toBeVisible()
  await back()

  await button('检维修单据查询').click()
  await front.getByText('单据编号').nth(9).scrollIntoViewIfNeeded()
  await order.click()
  await expect(row('验收结论').getByText('合格')).toBeVisible()
  await expect(button('保存')).toBeHidden()
  await front.getByRole('tab', { name: '承包商信息' }).click()
  await front.getByText('何志强').click()
  await expect(front.getByText('计量主板')).toBeVisible()
})

test('each degree of progress is reached once', async ({ app, front, page }) => {
  const { button, text, fill, choose, back } = topPage(page)
  await app.open(menu)
  await button('检维修单据查询').click()
  await front.getByText('单据编号').nth(9).scrollIntoViewIfNeeded()
  await button('进度维护').first().click()
  await expect(button('附件')).toBeVisible()
  await expect(button('新增')).toBeHidden()
  await back()
  await back()

  await button('实施进度维护').click()
  await button('进度维护').click()
  await button('新增').click()
  await fill('作业内容', '刷面漆')
  await choose('作业完成进度', '完成25%')
  await button('保存').click()
  await expect(text('作业进度已存在')).toBeVisible()
  await button('取消').click()

  await front.getByText('完成立柱除锈和底漆').click()
  await fill('作业内容', '完成立柱除锈')
  await button('保存').click()
  await expect(text('修改成功')).toBeVisible()
  await button('删除').click()
  await expect(text('删除成功')).toBeVisible()
  await expect(text('完成25%')).toBeHidden()
})

import { expect, fail, lost, ok, test } from './harness'

const list = 'pages/device/repair/list'
const orders = '/devicemgtapi/bc-device/repair/repairManage/repairOrder'

test('the module shows what the user may do; a rejection needs its reason', async ({
  app,
  front,
}) => {
  await app.open('pages/device/repair/index')
  await app.press('检维修审批')
  await app.shows(list)
  await expect(front.getByText('检维修审批')).toBeVisible()
  const order = front.locator('.cl-card', { hasText: '油气回收装置压力异常' })
  await expect(order).toBeVisible()
  expect(app.sent(`POST ${orders}/listOrders`)).toEqual([
    { size: 10, current: 1, data: { queryType: 'apply_approval', statusList: [6] } },
  ])

  await order.getByRole('button', { name: '驳回' }).click()
  const confirm = front.getByRole('button', { name: '确认' })
  await confirm.click()
  await expect(front.getByText('请输入驳回原因', { exact: true })).toBeVisible()
  await front.getByPlaceholder('请输入驳回原因').fill('请补充报价')
  const letGo = await app.hold('/auditOrder')
  await confirm.click()
  await app.goBack()
  await app.goBack()
  letGo()
  await expect(front.getByText('驳回成功')).toBeVisible()
  await app.shows(list)
  await expect(order).toBeHidden()
  expect(app.sent(`POST ${orders}/auditOrder`)).toMatchObject([
    { type: '4', opinion: '请补充报价', invoice: [{ taskId: expect.any(String) }] },
  ])
})

test('what is written names the user’s department, however late that comes', async ({ app }) => {
  const letGo = await app.hold('/getSysDeptExt')
  await app.open('pages/device/task/index')
  await app.press('作业票申请')
  await app.press('新建')
  const unit = app.row('申报单位').getByRole('textbox')
  await expect(unit).toHaveValue('成都天府大道加油站')
  letGo()
})

test('a list is searched by state, department and period', async ({ app, front, page }) => {
  await app.open('pages/device/repair/index')
  await app.press('检维修单据查询')
  await expect(front.getByText('2号加油机显示屏无显示')).toBeVisible()

  await app.press('成都天府大道加油站')
  await front.getByPlaceholder('请输入部门名称').fill('成都分公司')
  await app.press('搜索')
  await app.press('下级')
  await front.getByText('成都人民南路加油站').click()
  await app.press('上级')
  await expect(page.getByRole('button', { name: '上级' })).toBeHidden()
  await app.confirm()
  await expect(front.getByRole('button', { name: '成都分公司' })).toBeVisible()

  await expect
    .poll(() => app.sent(`POST ${orders}/listOrders`).map(({ data }) => data))
    .toMatchObject([
      { deptCode: 'S-51-01-001', statusList: [] },
      { deptCode: 'S-51-01', statusList: [] },
    ])
})

test('a period covers whole days, and goes on to the next one', async ({ app, front, page }) => {
  await page.clock.setSystemTime('2027-01-31T23:50:00')
  await app.open(list, { query: { funcKey: 'query' } })
  await front.getByRole('button', { name: '撤销' }).first().waitFor()
  await page.clock.setSystemTime('2027-02-01T00:10:00')
  await front.getByRole('button', { name: '撤销' }).first().click()
  await app.confirm()
  await expect
    .poll(() => app.sent(`POST ${orders}/listOrders`).map(({ data }) => data))
    .toMatchObject([
      { startTime: '2027-01-01 00:00:00', endTime: '2027-01-31 23:59:59' },
      { startTime: '2027-02-01 00:00:00', endTime: '2027-02-01 23:59:59' },
    ])
})

test('a department may confirm its own applications; a failure leaves the list as it is', async ({
  app,
  front,
  page,
}) => {
  const way = 'POST /devicemgtapi/bc-device/config/getPrivateConfigByConfigName'
  await app.open(list, {
    query: { pageName: '检维修申请', funcKey: 'apply' },
    answers: {
      [way]: lost,
      [`POST ${orders}/comitSure`]: fail('1', '请稍后再试'),
    },
  })
  await front.getByRole('button', { name: '提交' }).first().click()
  await expect(front.getByText('加载失败，请重新加载')).toBeVisible()
  app.answer({ [way]: ok([{ configValue: '1' }]) })
  await front.getByText('加载失败，点击重试').click()
  await front.getByRole('button', { name: '确认' }).first().click()
  await expect(front.getByText('请稍后再试')).toBeVisible()
  await expect(front.getByText('2号加油机显示屏无显示')).toBeVisible()
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
})

test('a plan is saved and then released', async ({ app, front }) => {
  await app.open(list, { query: { pageName: '计划下达', funcKey: 'plan' } })
  await front.getByRole('button', { name: '计划下达' }).first().click()
  await front.getByPlaceholder('请输入计划依据').fill('年度检修计划')
  await app.confirm()
  await expect(front.getByText('请输入计划内容', { exact: true })).toBeVisible()
  await front.getByPlaceholder('请输入计划内容').fill('更换井盖密封')
  await app.confirm()
  await expect(front.getByText('下达成功')).toBeVisible()
  const [{ id }] = app.sent(`POST ${orders}/saveRepairContent`)
  expect(app.sent(`POST ${orders}/repairPlanRelease`)).toEqual([{ id }])
})

test('a tag is written, and read only when asked for', async ({ app, front, page }) => {
  await app.open('pages/device/integrity/nfc')
  await front.getByRole('textbox').fill('departCode:S-51,xsqy:A1')
  await app.press('写入')
  await app.confirm()
  await expect(front.getByText('写入数据成功！')).toBeVisible()
  await expect(page.getByText('04A21F')).toBeHidden()

  await app.press('读取')
  await app.confirm()
  await expect(front.getByText('04A21F')).toBeVisible()
  await expect(front.getByText('departCode:S-51,xsqy:A1')).toBeVisible()
})

test('a time that nobody has entered yet is offered as it is now', async ({ app }) => {
  const repairOrder = JSON.stringify({ id: 5, status: '1', failureDate: '' })
  const query = { funcKey: 'apply', operateKey: 'modify', repairOrder }
  await app.open('pages/device/repair/detail', { query })
  for (const label of ['故障日期', '要求完成时间']) {
    await app.row(label).getByText(`请选择${label}`).click()
    await app.confirm()
    await expect(app.row(label)).toContainText(`${new Date().getFullYear()}年`)
    await expect(app.row(label)).not.toContainText('00时00分00秒')
  }
})

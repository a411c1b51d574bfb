import { expect, fail, lost, ok, road, test } from './harness'

const events = 'pages/riskmgt/examine/index'
const handle = 'POST /riskmgtapi/bc-riskmgt/riskEvents/handle'
const remark = '已联系车主核实，为车队集中加油，交易真实'

test('a check goes with its pictures, again if it failed', road, async ({ app, front }) => {
  await app.open(events, { answers: { [handle]: fail('1', '服务繁忙') } })
  await front.getByText('事件编号：20270100').click()
  const check = front.getByRole('button', { name: '核查' })
  await front.getByText('确认无风险').click()
  await front.locator('textarea').fill(remark.slice(0, 19))
  await check.click()
  await expect(front.getByText('备注信息至少输入20字')).toBeVisible()

  await front.locator('textarea').fill(remark)
  await app.chooseFile()
  await check.click()
  await front.getByText('操作失败，请重新操作').waitFor()
  await front.getByText('我知道了').click()
  await expect(front.locator('textarea')).toHaveValue(remark)

  app.answer({ [handle]: { code: '0', msg: '操作成功', data: null } })
  await check.click()
  await front.getByText('已处理完成').waitFor()
  await front.getByText('我知道了').click()
  await app.shows(events)

  const [first, second] = app.sent(handle)
  expect(second).toEqual(first)
  expect(second).toMatchObject({
    eventsNo: 20270100,
    handleResult: 2,
    remark,
    annexList: [{ annexName: 'banner.png', annexType: 'image' }],
  })
})

test('what a colleague has found of an event isn’t written over', async ({ app, front }) => {
  const event = 'GET /riskmgtapi/bc-riskmgt/riskEvents/getRiskEventsDetail'
  await app.open(events)
  await front.getByText('事件编号：20270100').click()
  await front.getByText('确认无风险').click()
  await front.locator('textarea').fill(remark)
  app.answer({ [event]: ok({ eventsNo: 20270100, eventsStatus: 2, handleResult: 1 }) })
  await app.press('核查')
  await expect(front.getByText('该事件已核查')).toBeVisible()
  await app.press('我知道了')
  await app.shows(events)
  expect(app.sent(handle)).toEqual([])
})

test('the gravest events are left to a computer', async ({ app, front }) => {
  await app.open('pages/riskmgt/examine/details', { query: { id: 20270105 } })
  await front.getByText('确认有风险').click()
  await front.locator('textarea').fill(remark)
  await app.press('核查')
  await expect(front.getByText('请及时到电脑端进行处理')).toBeVisible()
  expect(app.sent(handle)).toEqual([])
})

test('waiting reviews are approved together', road, async ({ app, front, page }) => {
  const decide = 'POST /riskmgtapi/bc-riskmgt/nameListAudit/auditApprove'
  await app.open('pages/riskmgt/myHandle/index')
  const boxes = front.getByRole('checkbox')
  const approve = front.getByRole('button', { name: '通过' })
  for (const place of [0, 1, 2]) await boxes.nth(place).click()
  await approve.click()
  await expect(front.getByText('请选择复核状态为待复核的复核单！')).toBeVisible()

  await boxes.nth(2).click()
  await approve.click()
  await front.getByPlaceholder('请输入备注信息').fill('核对无误')
  app.answer({ [decide]: fail('1', '系统繁忙') })
  await approve.click()
  await expect(front.getByText('系统繁忙')).toBeVisible()
  app.answer({ [decide]: undefined })
  await approve.click()
  await app.shows('pages/riskmgt/myHandle/index')
  await expect(page.getByText('待复核')).toHaveCount(0)
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
  const decision = { auditNos: ['FH202706', 'FH202707'], remarks: '核对无误' }
  expect(app.sent(decide)).toEqual([decision, decision])
})

test('a review that is returned offers no decision any more, in the list neither', async ({
  app,
  front,
  page,
}) => {
  await app.open('pages/riskmgt/myHandle/index')
  await front.getByText('FH202706').click()
  await app.shows('pages/riskmgt/nameReview/details')
  await app.press('退回')
  await app.confirm()
  await expect(front.getByText('撤销成功')).toBeVisible()
  await expect(page.getByRole('button', { name: '退回' })).toHaveCount(0)
  await app.back()
  await expect(front.getByText('待复核')).toHaveCount(1)
})

test('names are disabled in the library that was chosen', async ({ app, front }) => {
  const dimensions = 'GET /riskmgtapi/bc-riskmgt/rs/namelist/type/init'
  await app.open('pages/riskmgt/namelist/index', { answers: { [dimensions]: lost } })
  await expect(front.getByText('加载失败')).toBeVisible()
  app.answer({ [dimensions]: fail('1', '未查询到数据') })
  await app.press('重新加载')
  await front.getByText('黑名单/会员黑名单').waitFor()
  const whiteLists = front.getByText('白名单', { exact: true })
  await front.getByLabel('选择名单库').click()
  await whiteLists.click()
  await expect(front.getByText('白名单/')).toBeVisible()
  await app.goBack()
  await expect(whiteLists).toBeHidden()
  // Its names are still the ones below.
  await expect(front.getByText('黑名单/会员黑名单')).toBeVisible()
  await front.getByLabel('选择名单库').click()
  await whiteLists.click()
  await front.getByText('车队加油卡').click()
  await expect(front.getByText('加油频次,99(已删除)')).toHaveCount(2)

  const boxes = front.getByRole('checkbox')
  const disable = front.getByRole('button', { name: '禁用' })
  await boxes.nth(1).click()
  await disable.click()
  await expect(front.getByText('名单处于复核中状态，不允许操作')).toBeVisible()
  await boxes.nth(2).click()
  await disable.click()
  await expect(front.getByText('请选择启用状态的名单')).toBeVisible()
  await boxes.nth(2).click()
  await boxes.nth(0).click()
  await disable.click()
  await expect(front.getByText('操作成功')).toBeVisible()
  await expect(front.getByText('启用', { exact: true })).toHaveCount(2)
  expect(app.sent('POST /riskmgtapi/bc-riskmgt/rs/namelist/changeNamelistStatus')).toEqual([
    { ids: ['WL01-1', 'WL01-2'], namelistStatus: 0 },
  ])
})

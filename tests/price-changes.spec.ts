/*
 * Takes price changes for fuel and gas from the application to the receipt. An application has a
 * first step with reason and times and a second with prices; the tests then check the submitted
 * body or the list that follows. `app.answer` replaces single answers of the back end while a test
 * runs, and `undefined` puts the usual one back, so one test can see a request fail and then
 * succeed.
 */
import { menuOf } from '../backend/data/menus'
import { expect, fail, lost, ok, road, test, type App } from './harness'
import { card, pressUnder } from './store-page'

const folder = 'pages/fuelsalesmgt/changePrice'
const api = '/fuelsalesapi/bc-product'

/**
 * Clicks a radio by its label alone, unlike `app.choose`, which also takes the label of the field.
 * Playwright matches `name` as a substring and fails when two radios fit.
 */
const choose = (app: App, name: string) => app.front.getByRole('radio', { name }).click()

async function apply(app: App, kind: string) {
  await app.press('新建申请')
  await choose(app, kind)
  await app.confirm()
}

test('a station applies for oil prices within the guide price', road, async ({ app, front }) => {
  const submit = `POST ${api}/fuelChangePriceApply/submit`
  await app.open(`${folder}/index`, {
    answers: {
      [submit]: ok(null, '周边价格已变化'),
      // Whoever can't see the price zone may apply all the same.
      'GET /msdatamgtapi/bc-masterdata/station/getStationDetailInfoByCode': fail('1', '无权限'),
    },
  })
  await apply(app, '油品变价申请单')
  await front.getByRole('combobox').click()
  await app.confirm()
  await choose(app, '预约执行')
  await choose(app, '预约结束')
  await front.locator('textarea').fill('竞争 & 降价?')
  await app.press('下一步')
  await expect(front.getByText('请选择生效日期')).toBeVisible()
  await expect(front.getByText('请选择失效日期')).toBeVisible()
  await choose(app, '下次调价时')
  // Only the start is left to pick. The picker is confirmed as it opens, which gives a time that
  // is already too early.
  await app.press('请选择')
  await app.confirm()
  await app.press('下一步')
  await expect(front.getByText('生效时间不能小于当前时间')).toBeVisible()
  await choose(app, '立即执行')
  // It stays as it is sent until the second step is there.
  const letGo = await app.hold('/addCommodity*')
  // The wait is set up before the press, since a request sent before `waitForRequest` is called
  // would be missed. While the answer is held back, the form must be locked.
  const coming = app.page.waitForRequest('**/addCommodity*')
  await app.press('下一步')
  await coming
  await expect(front.getByRole('radio', { name: '预约执行' })).toBeDisabled()
  letGo()

  await expect(front.getByText('油品编码：')).toHaveCount(3)
  // The shortened placeholder matches both kinds of new price. They alternate by product, listed
  // before self-service, so places 2 and 3 belong to the second product: 8.45 and 8, sent in the
  // end as 95号汽油 with 8.44 and 8.
  const prices = front.getByPlaceholder('请输入新')
  for (const [place, price] of ['7.92', '7.12', '8.45', '8', '7', '7'].entries())
    await prices.nth(place).fill(price)
  await app.press('提交')
  // Of the six prices only 8.45 is above its limit; 8.44 passes later, so one cent decides.
  await expect(front.getByText('价格超出指导价范围，请重新输入')).toHaveCount(1)
  expect(app.sent(submit)).toEqual([])
  await prices.nth(2).fill('8.44')
  const products = `GET ${api}/fuelGuidePrice/getDetailById`
  // Loading the products again times out, and the prices typed so far have to survive that: they
  // are submitted next without being filled in again.
  app.answer({ [products]: lost })
  await app.press('重新添加商品')
  await expect(front.getByText('请求超时')).toBeVisible()
  app.answer({ [products]: undefined })
  // An accepted answer that carries a message shows it and keeps the page open, so the application
  // can be submitted a second time.
  await app.press('提交')
  await expect(front.getByText('周边价格已变化')).toBeVisible()

  app.answer({ [submit]: ok() })
  await app.press('提交')
  await app.shows(`${folder}/index`)
  const [{ applyGroupInfo, applyInfo }] = app.sent(submit).slice(-1)
  expect(applyInfo).toMatchObject({
    changeReason: '竞争 & 降价?',
    effectTime: '',
    effectEndTime: '',
    processMode: 1,
    endMode: 1,
  })
  expect(applyInfo.guidePriceNo).toMatch(/^ZD/)
  expect(applyGroupInfo[0].groupInfoList[1]).toMatchObject({
    productName: '95号汽油',
    newListedPrice: '8.44',
    newSelfServicePrice: '8',
  })
})

test('a time that passes while the prices are typed costs none of them', async ({
  app,
  front,
  page,
}) => {
  const submit = `POST ${api}/gasChangePriceApply/submit`
  // Months count from 0, so this is 31 March 2027 in local time. The clock is fixed before the
  // page opens, so that the page sees this time from the start.
  const midnight = new Date(2027, 2, 31).getTime()
  await page.clock.setFixedTime(midnight)
  await app.open(`${folder}/trqPriceOils`)
  await choose(app, '预约执行')
  await app.press('请选择')
  await app.confirm()
  await choose(app, '下次调价时')
  await front.locator('textarea').fill('成本上涨')
  await app.press('下一步')
  await expect(front.getByText(/原挂牌价：\d/)).toHaveCount(2)
  const prices = front.getByPlaceholder('请输入新挂牌价')
  for (const place of [0, 1]) await prices.nth(place).fill('10')
  // One second on, the chosen start lies in the past. The page still sends the application and
  // leaves the refusal to the back end, which is why two requests are counted at the end.
  await page.clock.setFixedTime(midnight + 1000)
  app.answer({ [submit]: fail('1', '生效时间已过') })
  await app.press('提交')
  await expect(front.getByText('生效时间已过')).toBeVisible()
  for (const place of [0, 1]) await expect(prices.nth(place)).toHaveValue('10')
  app.answer({ [submit]: undefined })
  await app.press('提交')
  await expect.poll(() => app.sent(submit)).toHaveLength(2)
})

test('an application for gas prices keeps one product and has a photo', async ({
  app,
  front,
  page,
}) => {
  const oldPrices = `POST ${api}/fuelListedPrice/listNewestListPrice`
  await app.open(`${folder}/index`, { answers: { [oldPrices]: fail('1', '未查询到挂牌价') } })
  await apply(app, '天然气变价申请单')
  await app.chooseFile()
  await choose(app, '立即执行')
  await choose(app, '下次调价时')
  await front.locator('textarea').fill('成本上涨')
  await expect(front.getByLabel('删除图片')).toBeVisible()
  await app.press('下一步')

  // Each removal has to be confirmed. The first takes one of two products; the second is refused,
  // because an application needs at least one.
  const remove = async () => {
    await pressUnder(card(app, '油品编码：'), '删除')
    await app.confirm()
  }
  await remove()
  await expect(front.getByText('删除成功')).toBeVisible()
  await expect(page.getByText('删除成功')).toBeHidden()
  await remove()
  await expect(front.getByText('变价信息商品不能为空')).toBeVisible()

  const price = front.getByPlaceholder('请输入新挂牌价')
  // Just outside either end of the range; 15 itself is accepted below.
  for (const wrong of ['1.99', '15.01']) {
    await price.fill(wrong)
    await app.press('提交')
    await expect(front.getByText('价格超出范围')).toBeVisible()
  }
  await price.fill('15')
  await app.press('提交')
  await app.shows(`${folder}/index`)
  await expect(front.getByText('天然气变价').first()).toBeVisible()

  const [{ applyGroupInfo, applyInfo }] = app.sent(`POST ${api}/gasChangePriceApply/submit`)
  expect(applyGroupInfo[0].groupInfoList).toMatchObject([{ productName: '液化天然气' }])
  expect(applyInfo.attachmentList).toEqual([expect.stringMatching(/^rovavEri\/perm\/cash\/.*png$/)])
  await front.getByText('待审批').first().click()
  await expect(front.getByText('成本上涨')).toBeVisible()
})

test('an application leads to its receipt, which is issued again and finished by hand', async ({
  app,
  front,
  page,
}) => {
  const byHand = `POST ${api}/fuelChangePriceReceipt/updateProcessStatusByManual`
  const receipts = `POST ${api}/fuelChangePriceReceipt/page`
  await app.open(`${folder}/index`, { answers: { [byHand]: fail('1', '油枪正在加油') } })
  await front.getByText('已通过').nth(1).click()
  await expect(front.getByText('完成时间：')).toBeVisible()
  await front.getByText('油品变价单号').click()
  await expect(front.getByText('查看详情')).toHaveCount(1)
  await front.getByText('查看详情').click()

  // The first round meets the refusal set at the start. Clearing it at the end of the round lets
  // the second one succeed, after which the button must be gone.
  for (const outcome of ['油枪正在加油', '操作成功']) {
    await app.press('手工变价')
    await app.confirm()
    await expect(front.getByText(outcome)).toBeVisible()
    app.answer({ [byHand]: undefined })
  }
  await expect(page.getByRole('button', { name: '手工变价' })).toHaveCount(0)
  await app.back()
  await expect(front.getByText('手工变价')).toBeVisible()

  await front.getByRole('tab', { name: '网点变价申请' }).click()
  await front.getByRole('tab', { name: '网点变价单' }).click()
  // What came of it can't be read; that keeps nobody from issuing it again.
  app.answer({ [`GET ${api}/fuelChangePriceReceipt/getProcessResult`]: lost })
  await front.getByText('下发失败').click()
  await expect(front.getByText('加载失败')).toBeVisible()
  // The answer is held until the details are left, so its outcome has to reach the list although
  // the page that asked for it is closed.
  const answer = await app.hold('/fuelChangePriceReceipt/batchIssue')
  await app.press('重新下发')
  await app.back()
  await app.shows(`${folder}/index`)
  answer()
  await expect(front.getByText('下发成功')).toBeVisible()
  await expect(page.getByText('下发失败')).toHaveCount(0)
  await expect(front.getByRole('tab', { selected: true })).toHaveText('网点变价单')
  // Its details, the list, and the list after the change.
  expect(app.sent(receipts).filter(({ data }) => data.applyNo)).toHaveLength(3)
})

test('a draft without products shows what is known of it', async ({ app, front }) => {
  // Status 31 must still read 草稿 although there are no products and the approval flow is refused.
  const draft = { applyInfo: { applyStatus: 31, createByName: '陈国梁' }, applyGroupInfo: [] }
  await app.open(`${folder}/priceDetails`, {
    answers: {
      [`GET ${api}/fuelChangePriceApply/getDetailById`]: ok(draft),
      'GET /sysmgtapi/bc-approval/approvalEngine/getFlow': fail('1', '审批流不存在'),
    },
  })
  await expect(front.getByText('草稿')).toBeVisible()
})

test('chosen days count for every list of a tab', async ({ app, front }) => {
  await app.open(`${folder}/index`)
  await app.press('创建时间')
  await app.confirm()
  await expect(front.getByText('暂无数据')).toBeVisible()
  await app.press('申请类型')
  await app.press('天然气变价申请单')
  await app.confirm()
  await expect.poll(() => app.sent(`POST ${api}/gasChangePriceApply/page`)).toHaveLength(1)
  const [{ data }] = app.sent(`POST ${api}/gasChangePriceApply/page`)
  // One day is picked, so start and end share the date: 2027-03-31 00:00:00 would go with
  // 2027-03-31 23:59:59.
  expect(data.createStartTime).toMatch(/^\d{4}-\d\d-\d\d 00:00:00$/)
  expect(data.createEndTime).toBe(data.createStartTime.replace('00:00:00', '23:59:59'))
})

test('only stations change prices', async ({ app, front }) => {
  // The supervisor gets a manager's menu, so the menu can't be what keeps them out. The page must
  // turn them away before it asks for any applications.
  const menus = 'GET /sysmgtapi/bc-userauth/user/getUserMenuList'
  await app.open(`${folder}/index`, {
    user: 'supervisor',
    answers: { [menus]: ok(menuOf('manager')) },
  })
  await expect(front.getByText('当前机构无查询权限')).toBeVisible()
  await app.shows('pages/home/index/home')
  expect(app.sent(`POST ${api}/fuelChangePriceApply/page`)).toEqual([])
})

/*
 * Drives the activity list and its detail page in a browser whose requests get scripted or
 * simulated answers. Each test opens a route with app.open, acts through what the screen shows,
 * and then checks the screen or the requests that app.sent has recorded under a key of method and
 * path. An answer given later through app.answer counts from the next request on, so it has to be
 * set before the step that asks again.
 */
import { type App, expect, fail, lost, ok, test } from './harness'

const folder = 'pages/marktmgt/activitymgt'
const api = '/marktmgtapi/bc-mktmanage'
const list = `POST ${api}/activityBasis/pageActivityBasis`

const openTab = (app: App, name: string) => app.front.getByRole('tab', { name }).click()

test('activities are found by one field and by what is confirmed in the filters', async ({
  app,
  front,
  page,
}) => {
  await app.open(`${folder}/index`)
  await expect(front.getByText('周末95号汽油直降').first()).toBeVisible()
  // Reads the newest request anew at each call and doesn't wait for one. The list must have asked
  // before, or at(-1) is undefined.
  const lastQuery = () => app.sent(list).at(-1).data
  // An untouched search field goes out as null, while an unset filter goes out as an empty string.
  expect(lastQuery()).toMatchObject({
    activityType: '1',
    activityStatus: '',
    businessType: '',
    activityName: null,
    startActivityDate: expect.stringMatching(/^\d{4}-\d\d-\d\d 00:00:00$/),
  })

  await app.press('活动名称')
  await app.press('活动编码')
  await app.confirm()
  // Choosing another field to search by asks for nothing while no text is typed, so the opening
  // query is still the only one.
  expect(app.sent(list)).toHaveLength(1)
  await front.getByPlaceholder('请输入').fill('HD202703')
  // Waiting for the single card has to come before lastQuery, which could otherwise still return
  // the query from before the typing.
  await expect(front.getByText('活动编码：')).toHaveCount(1)
  expect(lastQuery()).toMatchObject({ activityNo: 'HD202703', activityName: null })
  await app.press('活动编码')
  // This reset asks again at once and takes the number out of the query, but the field stays
  // chosen: 活动编码 is still the first title at the end.
  await app.press('重置')
  await expect(front.getByText('活动编码：')).toHaveCount(10)
  expect(lastQuery()).toMatchObject({ activityNo: null })

  await app.press('全部类型')
  await app.press('单品促销')
  await app.confirm()
  // A group without a type in it is refused and the panel stays open, so the next two choices are
  // made in it and one confirmation sends both, as 8 and 1.
  await expect(front.getByText('请选择类型')).toBeVisible()
  await app.press('定时派券')
  await app.press('油业务')
  await app.confirm()
  await expect(front.getByText('加油满200减15').first()).toBeVisible()
  expect(lastQuery()).toMatchObject({ activityType: '8', businessType: '1' })

  // What is left without a confirmation doesn't count, nor does the bar say so.
  await app.press('油业务')
  await app.press('重置')
  // The click beside the panel is repeated until the panel is gone. The timeout of 500 ms lets a
  // failed try give up early, so that the next click can follow.
  await expect(async () => {
    await page.mouse.click(180, 730)
    await expect(page.locator('.cl-filter-panel')).toHaveCount(0, { timeout: 500 })
  }).toPass()
  await app.press('油业务')
  await app.press('重置')
  // Going back closes just the open panel; the page has to stay, since its filters are read below.
  await app.goBack()
  await expect(page.locator('.cl-filter-panel')).toHaveCount(0)
  // Confirmed as it opens, the panel must hold the last confirmed choice and neither of the two
  // abandoned resets, or the title would no longer be 油业务.
  await app.press('油业务')
  await app.confirm()
  const titles = front.locator('.cl-filter__group')
  await expect(titles).toHaveText(['活动编码', '定时派券', '全部状态', '油业务'])
})

test('activities that could not be asked for are not reported as none', async ({
  app,
  front,
  page,
}) => {
  await app.open(`${folder}/index`, { answers: { [list]: lost } })
  const search = front.getByPlaceholder('请输入')
  // The opening request is awaited before typing, so that the second one is surely the search.
  await expect.poll(() => app.sent(list).length).toBe(1)
  await search.fill('汽油')
  await expect.poll(() => app.sent(list).length).toBe(2)
  await expect(front.getByText('加载失败')).toBeVisible()
  // Looked for once the failure is on screen, because the notice of an empty list would be absent
  // while loading anyway.
  await expect(page.getByText('暂无数据')).toHaveCount(0)

  // The name must be shown divided at its commas, since the exact match below needs an element
  // whose whole text is C. The dates have no leading zeros, and the time is still cut off:
  // 2024-3-5 10:00:00 becomes 2024-3-5.
  const row = { id: 1, activityType: 9, activityStatus: 4, activityName: 'A,B,C' }
  const dates = { startActivityDate: '2024-3-5 10:00:00', endActivityDate: '2024-3-9' }
  app.answer({ [list]: ok({ rows: [{ ...row, ...dates }], totalRows: 1 }) })
  // Emptying the search makes the list ask again and so meet the new answer.
  await search.fill('')
  await expect(front.getByText('C', { exact: true })).toBeVisible()
  await expect(front.getByText('2024-3-5~2024-3-9')).toBeVisible()
})

test('fuel that is cheaper shows its prices, its name later, and limits by station', async ({
  app,
  front,
}) => {
  const names = 'POST /fuelopapi/bc-product/fuelProduct/pageProduct'
  // The executor of the promise below runs at once, so tellName is the real resolve before the
  // page opens.
  let tellName = () => {}
  const named = new Promise<void>((resolve) => (tellName = resolve))
  await app.open(`${folder}/info`, {
    query: { id: 88001 },
    answers: {
      // This answer waits for tellName, so the prices have to appear while the name is still
      // unknown.
      [names]: () => named.then(() => ok({ rows: [{ productName: '95号汽油' }] })),
      'POST /fuelsalesapi/bc-product/fuelGuidePrice/pageProvince': ok({ rows: [] }),
    },
  })
  await openTab(app, '活动规则')
  await expect(front.getByText('60206795')).toBeVisible()
  await expect(front.getByText('单价扣减(0.5元)')).toBeVisible()
  // Without a guide price there is still a purchase price.
  await expect(front.getByText('7.00')).toBeVisible()
  tellName()
  await expect(front.getByText('95号汽油').first()).toBeVisible()
  expect(app.sent(`POST ${api}/activityProductPrice/getDirectDescent`)[0].provinceCode).toBe('S-51')

  await front.getByText('复杂设置').click()
  await expect(front.getByText('单客户-单日-限数量')).toBeVisible()
  await expect(front.getByText('站编码：')).toHaveCount(3)
})

test('shop goods come ten at a time with the range of their purchase prices', async ({
  app,
  front,
  page,
}) => {
  const sale = 'POST /dryopapi/bc-dprodsrv/plu/getPluPrc'
  await app.open(`${folder}/info`, {
    query: { id: 88002 },
    answers: {
      [sale]: fail('1', '价格服务繁忙'),
      'POST /procuremgtapi/bc-procure/purPrice/getOrgPluMinMaxPurPrice': ok([
        { pluCode: '10010001', minPurPrice: 5, maxPurPrice: 6.5 },
        { pluCode: '10010002', maxPurPrice: '7.0' },
      ]),
    },
  })
  await openTab(app, '活动规则')
  await expect(front.getByText('价格服务繁忙')).toBeVisible()
  // The failed sale prices must not take the rest with them. 5 and 6.5 become 5~6.50, as a whole
  // number loses its decimals and another gets two; a lone maximum of '7.0' becomes 7.
  for (const text of ['23个', '5~6.50', '7'])
    await expect(front.getByText(text, { exact: true })).toBeVisible()

  app.answer({ [sale]: ok([{ pluCode: '10010001', salPrice: 7.004 }]) })
  // Leaving the tab and returning asks for the prices again. 7.004 isn't whole and so reads 7.00,
  // unlike the 7 above.
  await openTab(app, '基本信息')
  await openTab(app, '活动规则')
  await expect(front.getByText('7.00', { exact: true })).toBeVisible()
  const cards = front.getByText('优惠方式：')
  // The 23 goods come as ten, ten and three, and waiting for each count lets one batch arrive
  // before the next is asked for.
  for (const count of [20, 23]) {
    await cards.last().scrollIntoViewIfNeeded()
    // The wheel turns what lies under the pointer, so the pointer has to be over the list first.
    await page.mouse.move(180, 500)
    await page.mouse.wheel(0, 5000)
    await expect(cards).toHaveCount(count)
  }
  await expect(front.getByText('~已经到底啦~')).toBeVisible()
})

test('coupons say how they are used, and the crowd how it was found', async ({ app, front }) => {
  await app.open(`${folder}/info`, { query: { id: 88025 } })
  await openTab(app, '活动规则')
  await expect(front.getByText('满 200元 减 15元')).toBeVisible()
  await expect(front.getByText('汽油 50 %')).toBeVisible()
  await expect(front.getByText('以目标人群筛选结果为准')).toBeVisible()

  await openTab(app, '目标人群')
  // getByText also finds words within a longer text; toHaveText demands that the element holds
  // nothing else.
  await expect(front.getByText('高价值车主')).toHaveText('高价值车主')
  await front.getByText('更多').click()
  await expect(front.getByText(/^包含：成都、.*、遂宁$/)).toBeVisible()
})

test('an uploaded crowd opens as a file in the browser', async ({ app, front }) => {
  await app.open(`${folder}/info`, { query: { id: 88026 } })
  await front.getByText('更多').click()
  await expect(front.getByText('限定机构共 6 个')).toBeVisible()
  await front.getByLabel('关闭').click()
  await openTab(app, '目标人群')
  await front.getByText('沉睡会员名单.xlsx').click()
  const file = 'GET /obs/vudez-bc-mktmanage-pre/perm/crowd/88002.xlsx'
  // The request follows the tap with some delay, so it is polled for instead of being read once.
  await expect.poll(() => app.sent(file).length).toBe(1)
})

/*
 * Drives the sales, cash-warning, ranking and report pages in a browser and checks both the
 * figures shown and the requests sent. Several tests build back-end rows with a small local
 * factory and pass them to app.open as answers keyed by method and path; the others rely on the
 * data the harness brings. Values are read back as displayed text, so cutting, sorting and
 * grouping are tested together. app.sent gives what went to one endpoint in order of sending,
 * which lets a test prove a sort order, a period, or that nothing was asked at all.
 */
import { expect, fail, lost, ok, road, test } from './harness'

const daily = 'POST /bizanalysisapi/ds-datasrv/staffReport'
const staff = 'POST /bizanalysisapi/ds-datasrv/saleOps/station'

test('each grade of fuel has its own figures, and rare payments count as third parties', async ({
  app,
  front,
}) => {
  const row = (oilDesc: string, receivedAmount: number, unitPrice: number) => ({
    oilDesc,
    receivedAmount,
    unitPrice,
    salesNum: 10,
  })
  const paid = (oilDesc: string, paymentMethod: string | null, receivedAmount: number) => ({
    oilDesc,
    paymentMethod,
    receivedAmount,
  })
  await app.open('pages/bizanalysis/oilStack/index', {
    answers: {
      [`${daily}/staffOilSaleDayReport/one`]: ok({
        total: { receivedAmountAll: 170, salesNumAll: 20 },
        detail: [row('-10号车用柴油', 90, 7.71), row('0号车用柴油', 80, 7.28)],
      }),
      [`${daily}/staffOilSaleDayReport/two`]: ok({
        total: 400,
        main: [paid('', '6', 300), paid('', null, 100)],
        detail: [paid('92号车用汽油', '6', 300), paid('92号车用汽油', '31', 100.129)],
      }),
    },
  })
  await front.getByRole('tab', { name: '柴油' }).click()
  const cards = front.locator('.grade-list__card')
  // The answer lists -10 before 0, but the cards have to follow the order of grades. The last two
  // grades have no row in the answer and still get a card.
  await expect(cards).toContainText([
    /^0#.*80\.00.*7\.28/,
    /^-10#.*90\.00.*7\.71/,
    /^-20#/,
    /^-35#/,
  ])

  await front.getByRole('tab', { name: '支付统计' }).click()
  const ring = front.locator('canvas')
  // Type '6' is the fuel card: 300 of 400 is 75%. The payment without a type makes up the other
  // 100, so third parties show 25%, and bank cards, which nobody used, show 0%.
  await expect(ring).toHaveAccessibleName('75.00% 300.00')
  await app.press('第三方支付')
  await expect(ring).toHaveAccessibleName('25.00% 100.00')
  await app.press('银行卡')
  await expect(ring).toHaveAccessibleName(/^0% /)
  // Type '31' falls under third parties too. Its 100.129 is cut to 100.12, not rounded to 100.13.
  await expect(cards.first()).toContainText(/加油卡300\.00元第三方支付100\.12元微信支付0\.00元/)
  // An array makes toHaveText check the number of elements as well, so a grade without payments
  // must still list exactly eight kinds, each with zero.
  await expect(cards.nth(1).locator('dd')).toHaveText(Array<string>(8).fill('0.00元'))
})

test('payments for a kind of goods add up, and less than a cent is nothing', async ({
  app,
  front,
}) => {
  const paid = (productSecondLvName: string, payMethod: number, receivedAmount: number) => ({
    productSecondLvName,
    payMethod,
    receivedAmount,
  })
  await app.open('pages/bizanalysis/unOilStack/index', {
    answers: {
      [`${daily}/staffSaleDayReport`]: ok({
        saleTotal: 0.009,
        payTotal: 60.3,
        daySale: [{ productSecondLvName: '饮料', receivedAmount: 0.009 }],
        main: [{ payMethod: 3, receivedAmount: 60.3 }],
        detail: [paid('饮料', 3, 20), paid('香烟', 31, 20.1), paid('香烟', 32, 20.2)],
      }),
    },
  })
  // Both the total and the only row are 0.009, which is below a cent, so the page says there is no
  // data instead of listing 0.00.
  await expect(front.getByText('暂无数据')).toBeVisible()
  await front.getByRole('tab', { name: '支付统计' }).click()
  // The inner locator is matched within each card, so this keeps the cards that hold a list of
  // payments and drops the rest.
  const cards = front.locator('.cl-card', { has: app.page.locator('dl') })
  // Types 31 and 32 are both third parties and are added up per kind of goods: 20.1 + 20.2 =
  // 40.30.
  await expect(cards).toContainText([/^香烟（元）第三方支付40\.30/, /^饮料（元）微信支付20\.00/])
  // Both tabs live on one answer; opening the payments must not ask again.
  expect(app.sent(`${daily}/staffSaleDayReport`)).toHaveLength(1)
})

test('late stations are sorted by either wait, page by page', async ({ app, front }) => {
  const late = 'POST /generalmgtapi/bc-stationop/bankDeposites/pageBankDepositsWarning'
  await app.open('pages/bizanalysis/cashWarning/index', { user: 'supervisor' })
  const hours = front.locator('.card-item b')
  await expect(hours.first()).toHaveText('39')
  // The page starts with this wait descending. Pressing the same heading turns the order round,
  // while a change to the other wait starts descending again.
  await app.press('超出预警(h)')
  await expect(hours.first()).toHaveText('1')
  await app.press('超出最高(h)')
  await expect(hours.nth(1)).toHaveText('15')
  expect(app.sent(late).map(({ sort, order }) => `${sort} ${order}`)).toEqual([
    'exceedWarningTime descending',
    'exceedWarningTime asc',
    'exceedMaxTime descending',
  ])

  await front.locator('.cl-org-tree__name').click()
  await app.press('搜索')
  await front.getByPlaceholder('请输入机构名称').fill('犀浦')
  await app.press('搜索')
  const found = front.locator('.cl-org-tree__list .list-item')
  await expect(found).toHaveCount(1)
  // The icon in the head empties the search result, after which the station is picked from the
  // tree itself.
  await front.locator('.cl-org-tree__head .cl-icon').first().click()
  await expect(found).toHaveCount(0)
  await front.getByText('成都犀浦加油站', { exact: true }).click()
  await app.confirm()
  await expect(front.locator('.card-item')).toHaveCount(1)
  await expect(front.locator('.cash-warning__counts')).toHaveText(/^1/)
})

test('staff are ranked by what they sold', road, async ({ app, front }) => {
  const sold = (staffId: string, indexValue: number, indexName = '油总销量（升）') => ({
    indexName,
    indexValue,
    staffId,
    staffName: `员工${staffId}`,
    lastUpdateTime: `2024-05-0${staffId.length} 08:00:00`,
  })
  // Each row tests a rule of the ranking: a zero is left out, 0.001 is ranked but shown as a dash,
  // and neither 'vp' nor an empty staffId gets a place.
  await app.open('pages/bizanalysis/measurePerformance/index', {
    answers: {
      [staff]: ok([
        sold('1', 9.5),
        sold('2', 100),
        sold('3', 0),
        sold('4', 0.001),
        sold('vp', 20),
        sold('', 5),
        sold('5', 7, '92#销量（升）'),
      ]),
    },
  })
  const rows = front.locator('.ranking-table').getByRole('button')
  await expect(rows).toHaveText(['1员工2100.00', '2员工19.50', '3员工4-'])
  // Those without a place still count: 9.5 + 100 + 0.001 + 20 + 5 is shown as 134.50, and 25.00 is
  // the share of 'vp' and the empty id.
  await expect(front.locator('.ranking__totals')).toHaveText(/134\.50.*25\.00/)
  // The factory puts the length of staffId into the day, so 'vp' has the latest time. The page
  // shows that one although the row isn't ranked.
  await expect(front.getByText('最近统计时间: 2024-05-02 08:00:00')).toBeVisible()

  await app.press('92#销量(升)')
  await expect(rows).toHaveText(['1员工57.00'])
  await app.press('当月')
  await rows.first().click()
  await app.shows('pages/bizanalysis/measurePerformance/staff')
  // The Swedish locale writes dates as year-month-day in local time, so the first seven characters
  // are the month. An ISO string would be in UTC and could name another month around midnight.
  const month = new Date().toLocaleString('sv').slice(0, 7)
  await expect
    .poll(() => app.sent('POST /bizanalysisapi/ds-datasrv/saleOps/staff'))
    .toEqual([
      {
        codeType: '80',
        code: 'S-51-01-001',
        staffId: '5',
        businessStartDay: month,
        businessEndDay: month,
      },
    ])
})

test('figures stay when their period can’t be read again, but never under another one', async ({
  app,
  front,
}) => {
  const rows = front.locator('.ranking-table').getByRole('button')
  await app.open('pages/bizanalysis/measurePerformance/index')
  await expect(rows).toHaveCount(6)
  // A refresh without a result leaves the six rows in place beside the notice, and so does an
  // answer that reports a failure. Only the change to another period takes them away, since they
  // would then stand under the wrong heading.
  app.answer({ [staff]: lost })
  await app.press('刷新')
  await expect(front.getByText('加载失败')).toBeVisible()
  await expect(rows).toHaveCount(6)
  app.answer({ [staff]: fail('1', '未查询到数据') })
  await front.getByText('加载失败').click()
  await expect(front.getByText('未查询到数据')).toBeVisible()
  await expect(rows).toHaveCount(6)
  await app.press('当月')
  await expect(rows).toHaveCount(0)
  await expect(front.getByText('加载失败')).toHaveCount(0)
})

test('whoever left the ranking open overnight sees the new day’s', async ({ app, front, page }) => {
  const days = () => app.sent(staff).map(({ businessStartDay }) => businessStartDay)
  // Months count from zero, so 2 is March. The time is set before the page opens because the first
  // request already carries the day.
  await page.clock.setFixedTime(new Date(2027, 2, 30, 23, 50))
  await app.open('pages/bizanalysis/measurePerformance/index')
  const rows = front.locator('.ranking-table').getByRole('button')
  await expect(rows).toHaveCount(6)
  await page.clock.setFixedTime(new Date(2027, 2, 31, 7, 50))
  await rows.first().click()
  await app.shows('pages/bizanalysis/measurePerformance/staff')
  await app.back()
  // Coming back from the staff page has to ask again with the new day. Exactly two requests are
  // expected, so one repeated for the old day would fail here.
  await expect.poll(days).toEqual(['2027-03-30', '2027-03-31'])
})

test('people of other organisations see no ranking', async ({ app, front }) => {
  await app.open('pages/bizanalysis/measurePerformance/index', { user: 'supervisor' })
  await expect(front.getByText('当前机构无查询权限')).toBeVisible()
  // The notice alone isn't enough: the figures must not even be asked for.
  expect(app.sent(staff)).toEqual([])
})

test('reports open for the signed-in user', async ({ app, page }) => {
  // The locator is looked up afresh on each use, so it finds the newest frame after either page is
  // opened.
  const report = page.locator('iframe').last().contentFrame()
  await app.open('pages/bizanalysis/dataAnalysis/city')
  await expect(report.getByText('成都天府大道加油站')).toBeVisible()
  await app.open('pages/bizanalysis/dataAnalysis/station')
  await expect(report.getByText('油站业绩日报')).toBeVisible()

  const [city, station] = app.sent('GET /bizanalysisapi/finereport/webroot/decision/view/form')
  expect(city.viewlet).toBe('数据产品看板/经营作战/移动端/地市经营作战_移动端.frm')
  // The two pages pass their report differently: the city's name arrives as plain text, the
  // station's still percent-encoded, with its slashes as %2F.
  expect(station.viewlet).toMatch(/^%E6%95%B0.*%2F.*\.frm$/)
})

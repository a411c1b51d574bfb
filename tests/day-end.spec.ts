/*
 * Checks the closing of business days, from the first question to the reasons for losses and the
 * applications about nozzles, and then two pages that hand out codes. The tests answer the app's
 * questions in the order they come and replace single backend answers to bring about a refusal, a
 * colleague's change or a delay. What was sent is compared where the screen alone can't show it.
 */
import { expect, fail, ok, road, test, type App } from './harness'

const days = 'pages/generalmgt/endDayManage/index'
const endDay = '/generalmgtapi/bc-stationop/endDayManage'

async function review(app: App, place: number) {
  // place counts from zero among the buttons shown now, so it shifts once a closed day has lost
  // its own. Only the first question is confirmed here; what follows is left to the caller.
  await app.front.getByRole('button', { name: '审核' }).nth(place).click()
  await app.confirm()
}

test('warnings are one question, and a closed day needs no review', async ({ app, front }) => {
  await app.open(days)
  await review(app, 0)
  // Two warnings become one question: their common beginning and the common 是否继续日结审核 are said
  // once.
  await front
    .getByText('当前营业日存在1笔未完成的挂账单，有2个班次的现金尚未封包，是否继续日结审核？')
    .waitFor()
  await app.confirm()
  await expect(front.getByRole('button', { name: '审核' })).toHaveCount(5)

  const [{ sign, msg }] = app.sent(`POST ${endDay}/approve`)
  expect(sign).toMatch(/^QS-/)
  // The approval carries both warnings in full, joined by a comma, and not the shortened question.
  expect(msg).toBe(
    '当前营业日存在1笔未完成的挂账单，是否继续日结审核？,当前营业日有2个班次的现金尚未封包，是否继续日结审核？',
  )
})

test('a day over its limits closes once each reason is written', road, async ({ app, front }) => {
  await app.open(days)
  await review(app, 2)
  await front.getByText('去记录').click()

  for (const [tank, reason] of ['夜班温差较大', '阀门渗漏'].entries()) {
    // The index counts all tanks, so a tank must keep its 编辑 after it has been saved. Waiting for
    // tank + 1 filled ones keeps the second from starting during the first save.
    await front.getByText('编辑').nth(tank).click()
    await front.locator('.loss-card textarea').nth(tank).fill(reason)
    await front.getByText('完成').click()
    await expect(front.getByText('已填写')).toHaveCount(tank + 1)
  }
  await app.back()
  // No day has closed in between, so the same place still means the same day.
  await review(app, 2)
  await expect(front.getByText('操作成功')).toBeVisible()
})

test('who writes a reason finds what a colleague has written meanwhile', async ({ app, front }) => {
  const records = 'POST /generalmgtapi/bc-stationop/profitLoss/pageProfitLossRecord'
  const holding = (reason: string | null) =>
    ok({ rows: [{ id: 1, tankNo: '01', isProfitLoss: true, reason }], totalRows: 1 })
  await app.open('pages/generalmgt/endDayManage/profitLoss/profitLossList', {
    query: { businessDay: '2027-01-01', stationName: '天府大道', stationCode: 'S-51-01-001' },
    answers: { [records]: holding(null) },
  })
  await expect(front.getByText('未填写')).toBeVisible()
  // The colleague's reason arrives after the list was loaded, so 编辑 has to read the record again
  // before it fills the field.
  app.answer({ [records]: holding('阀门渗漏') })
  await front.getByText('编辑').click()
  await expect(front.locator('textarea')).toHaveValue('阀门渗漏')
})

test('a reason that was refused is kept, and leaving asks before it is lost', async ({
  app,
  front,
}) => {
  const now = new Date()
  // A day below 1 rolls into the month before: on the second of a month 2 - 3 gives -1, the last
  // day but one of the previous month.
  now.setDate(now.getDate() - 3)
  // The Swedish format puts year, month and day first, so ten characters are the local date.
  // toISOString would give the date in UTC, which can be a day off.
  const businessDay = now.toLocaleString('sv').slice(0, 10)
  const save = 'POST /generalmgtapi/bc-stationop/profitLoss/enterReason'
  await app.open('pages/generalmgt/endDayManage/profitLoss/profitLossList', {
    query: { businessDay, stationName: '天府大道', stationCode: 'S-51-01-001' },
    answers: { [save]: fail('1', '请稍后再试') },
  })
  const reason = front.locator('textarea').first()
  await front.getByText('编辑').first().click()
  // An opened card shows 完成 in place of 编辑. Once that has happened a single 编辑 is left, the other
  // card's, and click needs a single match.
  await front.getByText('完成').waitFor()
  await front.getByText('编辑').click()
  await expect(front.getByText('请先提交之前填写的内容')).toBeVisible()
  await reason.fill('夜班温差较大')
  await front.getByText('完成').click()
  await expect(front.getByText('请稍后再试')).toBeVisible()
  await app.back()
  await app.confirm('取消')
  await expect(reason).toHaveValue('夜班温差较大')
})

test('a supervisor looks up a station, and applies about its nozzles', async ({
  app,
  front,
  page,
}) => {
  const check = { checkResult: 1, taskNo: 'BCL000066', msgList: ['枪出量差异超出限额'] }
  await app.open(days, {
    user: 'supervisor',
    answers: {
      [`GET ${endDay}/check`]: ok(check),
      // The reason is what counts.
      'POST /generalmgtapi/bc-stationop/gunAccountDiff/getDiff': fail('1', '未查询到数据'),
    },
  })
  await front.locator('.cl-search').click()
  // Searching within this route keeps the pages below out of the match.
  const search = page.locator('[data-route="pages/common/orgtree"]')
  await search.getByRole('textbox').fill('天府大道')
  await search.getByText('加油站').click()
  await front.getByText('未审核').click()
  await expect(front.getByText('待审核')).toHaveCount(6)

  await review(app, 3)
  await front.getByText('发起申请').click()
  await front.getByPlaceholder('请输入申请原因').fill('加油机计量误差')
  await app.press('提交')
  await app.shows(days)
  await expect(front.getByText('待审核')).toHaveCount(6)
  const pages = app.sent(`POST ${endDay}/pageEndDay`)
  // After the application the list asks again with the same station and status, so its last two
  // queries are equal and the filters have survived the way there and back.
  expect(pages.slice(-2)).toEqual([pages.at(-1), pages.at(-1)])
  expect(pages.at(-1).data).toEqual({
    orgList: [{ orgCode: 'S-51-01-001' }],
    bizStatusList: [2],
  })
})

test('an admission code is covered as soon as it has run out', async ({ app, front, page }) => {
  // The clock is replaced before the page opens, so that the countdown runs on the time the test
  // controls.
  await page.clock.install()
  await app.open('pages/handPos/index')
  const device = front.getByPlaceholder('请输入')
  await device.fill('HHT2409')
  const letGo = await app.hold('/internetQr')
  await app.press('生成准入码')
  // While the code is being made the field must not be reachable. The trial click is expected to
  // fail, and its short timeout makes that quick.
  await expect(device.click({ trial: true, timeout: 1000 })).rejects.toThrow()
  letGo()
  await page.clock.runFor(1000)
  await expect(front.getByText('准入二维码')).toBeVisible()
  // Less than a minute is left now, and the code is still uncovered. The pattern 5\d allows for
  // seconds that pass during the test itself.
  await page.clock.fastForward(119_000)
  await expect(front.getByText(/00:5\d/)).toBeVisible()
  await expect(page.locator('.admission-code__veil')).toBeHidden()
  // These 60 seconds go past the end, where the countdown has to stop at 00:00 and not turn
  // negative.
  await page.clock.fastForward(60_000)
  await expect(front.getByText('00:00')).toBeVisible()
  await expect(front.locator('.admission-code__veil')).toBeVisible()
})

test('the chosen colleague gets a code', async ({ app, front }) => {
  await app.open('pages/generalmgt/authorizationCode/index')
  await front.getByText('周晓彤').click()
  await app.press('生成')
  await expect(front.getByRole('img', { name: /^\d{6}$/ })).toHaveText(/^\d{6}$/)
  // The request names the chosen colleague, with the number as text, and is sent once.
  expect(app.sent('POST /sysmgtapi/bc-userauth/login/generateGasManagerAuthCode')).toEqual([
    { staffENo: '51010037', orgCode: 'S-51-01-001' },
  ])
})

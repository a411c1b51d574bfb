import type { Page } from '@playwright/test'
import { expect, fail, test } from './harness'

const days = 'pages/generalmgt/endDayManage/index'
const endDay = '/generalmgtapi/bc-stationop/endDayManage'

async function review(page: Page, place: number) {
  await page.getByRole('button', { name: '审核' }).nth(place).click()
  await page.getByText('确认', { exact: true }).click()
}

test('warnings are one question, and a closed day needs no review', async ({ app, page }) => {
  await app.open(days)
  await review(page, 0)
  await page
    .getByText('当前营业日存在1笔未完成的挂账单，有2个班次的现金尚未封包，是否继续日结审核？')
    .waitFor()
  await page.getByText('确认', { exact: true }).click()
  await expect(page.getByRole('button', { name: '审核' })).toHaveCount(5)

  const [{ sign, msg }] = app.sent(`POST ${endDay}/approve`)
  expect(sign).toMatch(/^QS-/)
  expect(msg).toBe(
    '当前营业日存在1笔未完成的挂账单，是否继续日结审核？,当前营业日有2个班次的现金尚未封包，是否继续日结审核？',
  )
})

test('a day over its loss limits is closed once every reason is written', async ({ app, page }) => {
  await app.open(days)
  await review(page, 2)
  await page.getByText('去记录').click()

  for (const [tank, reason] of ['夜班温差较大', '阀门渗漏'].entries()) {
    await page.getByText('编辑').nth(tank).click()
    await page.locator('.loss-card textarea').nth(tank).fill(reason)
    await page.getByText('完成').click()
    await expect(page.getByText('已填写')).toHaveCount(tank + 1)
  }
  await page.getByLabel('返回').last().click()
  await review(page, 2)
  await expect(page.getByText('操作成功')).toBeVisible()
})

test('a reason that was refused is kept, and leaving asks before it is lost', async ({
  app,
  page,
}) => {
  const now = new Date()
  now.setDate(now.getDate() - 3)
  const businessDay = now.toLocaleString('sv').slice(0, 10)
  const save = 'POST /generalmgtapi/bc-stationop/profitLoss/enterReason'
  await app.open('pages/generalmgt/endDayManage/profitLoss/profitLossList', {
    query: { businessDay, stationName: '天府大道', stationCode: 'S-51-01-001' },
    answers: { [save]: fail('1', '请稍后再试') },
  })
  const reason = page.locator('textarea').first()
  await page.getByText('编辑').first().click()
  await page.getByText('编辑').click()
  await expect(page.getByText('请先提交之前填写的内容')).toBeVisible()
  await reason.fill('夜班温差较大')
  await page.getByText('完成').click()
  await expect(page.getByText('请稍后再试')).toBeVisible()
  await page.getByLabel('返回').last().click()
  await page.getByText('取消', { exact: true }).click()
  await expect(reason).toHaveValue('夜班温差较大')
})

test('a supervisor looks up a station, and applies about its nozzles', async ({ app, page }) => {
  const check = { checkResult: 1, taskNo: 'BCL000066', msgList: ['枪出量差异超出限额'] }
  await app.open(days, {
    user: 'supervisor',
    answers: { [`GET ${endDay}/check`]: { code: '0', msg: '', data: check } },
  })
  await page.locator('.cl-search').click()
  const search = page.locator('[data-route="pages/common/orgtree"]')
  await search.getByRole('textbox').fill('天府大道')
  await search.getByText('加油站').click()
  await page.getByText('未审核').click()
  await expect(page.getByText('待审核')).toHaveCount(6)

  await review(page, 3)
  await page.getByText('发起申请').click()
  await page.getByPlaceholder('请输入申请原因').fill('加油机计量误差')
  await page.getByRole('button', { name: '提交' }).click()
  await app.shows(days)
  await expect(page.getByText('待审核')).toHaveCount(6)
  const pages = app.sent(`POST ${endDay}/pageEndDay`)
  expect(pages.slice(-2)).toEqual([pages.at(-1), pages.at(-1)])
  expect(pages.at(-1).data).toEqual({
    orgList: [{ orgCode: 'S-51-01-001' }],
    bizStatusList: [2],
  })
})

test('an admission code is covered as soon as it has run out', async ({ app, page }) => {
  await page.clock.install()
  await app.open('pages/handPos/index')
  await page.getByPlaceholder('请输入').fill('HHT2409')
  await page.getByRole('button', { name: '生成准入码' }).click()
  await page.clock.runFor(1000)
  await expect(page.getByText('准入二维码')).toBeVisible()
  await page.clock.fastForward(119_000)
  await expect(page.getByText(/00:5\d/)).toBeVisible()
  await expect(page.locator('.admission-code__veil')).toBeHidden()
  await page.clock.fastForward(60_000)
  await expect(page.getByText('00:00')).toBeVisible()
  await expect(page.locator('.admission-code__veil')).toBeVisible()
})

test('the chosen colleague gets a code', async ({ app, page }) => {
  await app.open('pages/generalmgt/authorizationCode/index')
  await page.getByText('周晓彤').click()
  await page.getByRole('button', { name: '生成' }).click()
  await expect(page.getByRole('img', { name: /^\d{6}$/ })).toHaveText(/^\d{6}$/)
  expect(app.sent('POST /sysmgtapi/bc-userauth/login/generateGasManagerAuthCode')).toEqual([
    { staffENo: '51010037', orgCode: 'S-51-01-001' },
  ])
})

import type { Page } from '@playwright/test'
import { expect, fail, ok, test } from './harness'

const stationPlans = 'pages/shrinkmgt/station/plan/index'
const driverPlans = 'pages/shrinkmgt/driver/plan/index'
const shrinkage = 'POST /shrinkmgtapi/bc-shrinkage'
const planList = `${shrinkage}/app/optimizationWay/lotbpsplanstat/list`
const driverList = `${shrinkage}/app/optimizationWay/lotbpsplanstat/driverList`
const arrival = `${shrinkage}/selossApp/stationConfirm/confirm`
const evaluations = `${shrinkage}/app/basicdata/lotbplanevalute`

const cardOf = (page: Page, text: string) => page.locator('.plan-card', { hasText: text })

test('once the station has confirmed a tanker, its driver may unload it', async ({ app, page }) => {
  const { ordId } = app.backend.chain.deliveries.plans.find(
    ({ driverName, status }) => driverName === '李长顺' && status === '3',
  )!
  const card = cardOf(page, ordId)
  await app.open(stationPlans)
  await card.getByRole('button', { name: '到站确认' }).click()
  await page.getByText('确定', { exact: true }).click()
  await expect(card.getByRole('button', { name: '油品接卸' })).toBeVisible()
  const number = ordId.slice(2)
  expect(app.sent(arrival)).toEqual([
    {
      ordId,
      stationCode: 'S-51-01-001',
      deliveryNo: `${number}01,${number}02,${number}03`,
      content: '',
      isTips: 'N',
    },
  ])

  await app.open(driverPlans, { user: 'driver' })
  await card.getByRole('button', { name: '油品接卸' }).click()
  await app.shows('pages/shrinkmgt/driver/unload/index')
  await expect(page).toHaveURL(new RegExp(`ordId=${ordId}`))
})

test('fuel from outside is announced first; a refused arrival can be confirmed again', async ({
  app,
  page,
}) => {
  await app.open(stationPlans, { answers: { [arrival]: fail('1', '请稍后再试') } })
  const card = cardOf(page, '彭州外租油库')
  const confirm = async () => {
    await card.getByRole('button', { name: '到站确认' }).click()
    // One line, as both compartments hold the same fuel.
    await expect(page.getByText('公路运输定耗率')).toHaveText(/^车辆 [^车]*0\.01%\s*$/)
    await page.getByText('确认', { exact: true }).click()
    await page.getByText('确定', { exact: true }).click()
  }
  await confirm()
  await expect(page.getByText('请稍后再试')).toBeVisible()
  // Somebody else may have confirmed it.
  await expect.poll(() => app.sent(planList)).toHaveLength(2)

  app.answer({ [arrival]: ok() })
  await confirm()
  await expect(card.getByRole('button', { name: '油品接卸' })).toBeVisible()
  expect(app.sent(arrival)[1]).toMatchObject({
    isTips: 'Y',
    content: expect.stringMatching(/<\/br>$/),
  })

  // What was done on another page shows in the list.
  await card.click()
  await app.shows('pages/shrinkmgt/common/detail/index')
  await app.back()
  await expect.poll(() => app.sent(planList)).toHaveLength(3)
})

test('a delivery shows its stage, the litres that count then, and what can be done', async ({
  app,
  page,
}) => {
  const time = '2024-05-06 08:30:00'
  const load = { deliveryNo: '1', compartmentId: 1, valuePlan: '9000.00', valueActu: '8990.50' }
  const unfilled = { ...load, valueActu: 0 }
  const cases = [
    [{ list: [unfilled] }, '计划', '9000L', []],
    [{ termEntTs: time, list: [unfilled] }, '到库', '到库时间：05-06 08:30', []],
    [{ status: '3', list: [load] }, '出库', '8990.5L', ['到站确认']],
    [{ status: '3', isArrive: '1', list: [] }, '出库', '', []],
    [{ termOutTs: time, isArrive: 1, list: [load] }, '出库', '', ['油品接卸']],
    [{ statExpTs: time, list: [load] }, '完成', '8990.5L', ['到站确认', '服务评价']],
  ] as const
  const rows = cases.map(([plan], index) => ({ ordId: `PS${index}`, deliveryDate: time, ...plan }))
  await app.open(stationPlans, { answers: { [planList]: ok({ rows }) } })

  for (const [index, [, status, text, buttons]] of cases.entries()) {
    const card = cardOf(page, `PS${index}`)
    await expect(card).toContainText(`05-06${status}`)
    await expect(card).toContainText(text)
    await expect(card.locator('.cl-button')).toHaveText(['运单状态', ...buttons])
  }
})

test('any station of the province can be looked at', async ({ app, page }) => {
  await app.open('pages/shrinkmgt/common/planList/index')
  await page.getByRole('tab', { name: '已完成' }).click()
  await page.getByText('加油站：成都天府大道加油站').click()
  await page.getByPlaceholder('请输入搜索内容').fill('绵阳')
  await page.getByRole('button', { name: '搜索' }).click()
  await page.getByText('绵阳三江加油站').click()
  await expect(page.getByText('加油站：绵阳三江加油站')).toBeVisible()
  await expect(page.locator('.plan-card')).toHaveCount(1)
  await expect(page.locator('.plan-card .cl-button')).toHaveText(['运单状态'])
  expect(app.sent(planList).at(-1).data).toMatchObject({ stationCode: 'S-51-02-003', status: '4' })
})

test('a driver filters the trips of a day', async ({ app, page }) => {
  await app.open(driverPlans, { user: 'driver' })
  await expect(cardOf(page, '客户自提')).toContainText('12.6吨')

  const status = (name: string) => page.getByRole('button', { name, exact: true }).first()
  for (const name of ['计划', '到库', '出库']) await status(name).click()
  await expect(status('出库')).toHaveAttribute('aria-pressed', 'true')
  await status('完成').click()

  await page.getByRole('combobox').click()
  await page.getByText('0号柴油', { exact: true }).last().click()
  await page.getByText('确定', { exact: true }).click()
  await expect(page.locator('.plan-card')).toHaveCount(2)
  expect(app.sent(driverList).at(-1).data).toMatchObject({
    phoneNum: '13802800208',
    status: '3,4',
    oilCode: '60100300',
  })
})

test('station and driver each evaluate a delivery once', async ({ app, page }) => {
  const submit = page.getByRole('button', { name: '提交' })
  const evaluate = page.getByRole('button', { name: '服务评价' })
  const remark = page.getByPlaceholder('评价说明')
  const find = `${evaluations}/list`

  await app.open(stationPlans, { answers: { [find]: ok() } })
  await page.getByRole('tab', { name: '已完成' }).click()
  await evaluate.first().click()
  await page.getByRole('radio').nth(3).click()
  await remark.fill('  ')
  await submit.click()
  await expect(page.getByText('评价说明不能为空')).toBeVisible()
  await remark.fill('准时')
  await submit.click()
  await expect(submit).toBeDisabled()
  await app.shows(stationPlans)
  const sent = app.sent(`${evaluations}/add`)
  expect(sent).toMatchObject([{ satisfy: 4, inTime: 0, oilQuality: 0, remark: '准时' }])

  app.answer({ [find]: ok(sent[0]) })
  await evaluate.first().click()
  await expect(remark).toHaveValue('准时')
  await expect(remark).toBeDisabled()
  await expect(submit).toBeHidden()

  await app.open(driverPlans, { user: 'driver' })
  await page.getByRole('button', { name: '完成' }).click()
  await evaluate.click()
  await remark.fill('配合良好')
  await submit.click()
  await app.shows(driverPlans)
  expect(app.sent(`${evaluations}/addDriver`)).toMatchObject([
    { matchName: 0, driverId: '51010208', stationCode: 'S-51-01-002' },
  ])
})

import { expect, fail, ok, road, test, type App } from './harness'

const stationPlans = 'pages/shrinkmgt/station/plan/index'
const driverPlans = 'pages/shrinkmgt/driver/plan/index'
const shrinkage = 'POST /shrinkmgtapi/bc-shrinkage'
const planList = `${shrinkage}/app/optimizationWay/lotbpsplanstat/list`
const driverList = `${shrinkage}/app/optimizationWay/lotbpsplanstat/driverList`
const arrival = `${shrinkage}/selossApp/stationConfirm/confirm`
const evaluations = `${shrinkage}/app/basicdata/lotbplanevalute`

const cardOf = (app: App, text: string) => app.front.locator('.plan-card', { hasText: text })

test(
  'once the station has confirmed a tanker, its driver may unload it',
  road,
  async ({ app, page }) => {
    const { ordId } = app.backend.chain.deliveries.plans.find(
      ({ driverName, status }) => driverName === '李长顺' && status === '3',
    )!
    const card = cardOf(app, ordId)
    await app.open(stationPlans)
    await card.getByRole('button', { name: '到站确认' }).click()
    await app.confirm()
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
  },
)

test('fuel from outside is announced first; a refused arrival can be confirmed again', async ({
  app,
  front,
}) => {
  await app.open(stationPlans, { answers: { [arrival]: fail('1', '请稍后再试') } })
  const card = cardOf(app, '彭州外租油库')
  const confirm = async () => {
    await card.getByRole('button', { name: '到站确认' }).click()
    // One line, as both compartments hold the same fuel.
    await expect(front.getByText('公路运输定耗率')).toHaveText(/^车辆 [^车]*0\.01%\s*$/)
    await app.confirm()
    await app.confirm()
  }
  await confirm()
  await expect(front.getByText('请稍后再试')).toBeVisible()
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

test('an arrival shows also when the list was loaded again before it was known', async ({
  app,
}) => {
  await app.open(stationPlans)
  const card = cardOf(app, '彭州外租油库')
  const letGo = await app.hold('/stationConfirm/confirm')
  await card.getByRole('button', { name: '到站确认' }).click()
  await app.confirm('确认')
  await app.confirm()
  await card.click()
  await app.shows('pages/shrinkmgt/common/detail/index')
  await app.back()
  await expect.poll(() => app.sent(planList)).toHaveLength(2)
  letGo()
  await expect(card.getByRole('button', { name: '油品接卸' })).toBeVisible()
})

const plan = 'pages/shrinkmgt/common/detail/index'
for (const [user, route, list, day, above] of [
  ['manager', stationPlans, planList, 'endDate', plan],
  ['driver', driverPlans, driverList, 'deliveryDate', plan],
  [
    'keeper',
    'pages/shrinkmgt/depot/depotSeal/index',
    `${shrinkage}/selossApp/lotbplandtlsta/listBySealingNew`,
    'deliveryDate',
    'pages/shrinkmgt/depot/depotSeal/sealing/index',
  ],
] as const)
  test(`at midnight the tankers of the ${user} are those of the new day`, async ({ app, page }) => {
    const midnight = new Date().setHours(24, 0, 0, 0)
    const lastDay = () => app.sent(list).at(-1).data[day]
    await page.clock.setFixedTime(midnight - 60_000)
    await app.open(route, { user })
    await app.front.getByText('配送计划号').first().click()
    await app.shows(above)
    const known = lastDay()
    await page.clock.setFixedTime(midnight + 60_000)
    await app.back()
    await expect.poll(lastDay).not.toBe(known)
    if (user !== 'manager') await expect(app.row('配送日期')).toContainText(lastDay())
  })

test('a delivery shows its stage, the litres that count then, and what can be done', async ({
  app,
}) => {
  const time = '2024-05-06 08:30:00'
  const load = { deliveryNo: '1', compartmentId: 1, valuePlan: '9000.00', valueActu: '8990.50' }
  const unfilled = { ...load, valueActu: '0.00' }
  const cases = [
    [{ list: [unfilled] }, '计划', '9000L', []],
    [{ termEntTs: time, list: [unfilled] }, '到库', '9000L罐到库时间：05-06 08:30', []],
    [{ status: '3', list: [load] }, '出库', '8990.5L', ['到站确认']],
    [{ status: '3', isArrive: '1', list: [] }, '出库', '', []],
    [{ termOutTs: time, isArrive: 1, list: [load] }, '出库', '', ['油品接卸']],
    [{ statExpTs: time, list: [load] }, '完成', '8990.5L', ['到站确认', '服务评价']],
  ] as const
  const rows = cases.map(([plan], index) => ({ ordId: `PS${index}`, deliveryDate: time, ...plan }))
  await app.open(stationPlans, { answers: { [planList]: ok({ rows }) } })

  for (const [index, [, status, text, buttons]] of cases.entries()) {
    const card = cardOf(app, `PS${index}`)
    await expect(card).toContainText(`05-06${status}`)
    await expect(card).toContainText(text)
    await expect(card.locator('.cl-button')).toHaveText(['运单状态', ...buttons])
  }
})

test('any station of the province can be looked at', async ({ app, front }) => {
  await app.open('pages/shrinkmgt/common/planList/index')
  await front.getByRole('tab', { name: '已完成' }).click()
  await front.getByText('加油站：成都天府大道加油站').click()
  await front.getByPlaceholder('请输入搜索内容').fill('绵阳')
  await app.press('搜索')
  await front.getByText('绵阳三江加油站').click()
  await expect(front.getByText('加油站：绵阳三江加油站')).toBeVisible()
  await expect(front.locator('.plan-card')).toHaveCount(1)
  await expect(front.locator('.plan-card .cl-button')).toHaveText(['运单状态'])
  await expect
    .poll(() => app.sent(planList).at(-1).data)
    .toMatchObject({ stationCode: 'S-51-02-003', status: '4' })
})

test('a driver filters the trips of a day', async ({ app, front }) => {
  await app.open(driverPlans, { user: 'driver' })
  await expect(cardOf(app, '客户自提')).toContainText('12.6吨')

  const status = (name: string) => front.getByRole('button', { name, exact: true }).first()
  for (const name of ['计划', '到库', '出库']) await status(name).click()
  await expect(status('出库')).toHaveAttribute('aria-pressed', 'true')
  await status('完成').click()

  await front.getByRole('combobox').click()
  await front.getByText('0号柴油', { exact: true }).click()
  await app.confirm()
  await expect(front.locator('.plan-card')).toHaveCount(2)
  await expect
    .poll(() => app.sent(driverList).at(-1).data)
    .toMatchObject({
      phoneNum: '13802800208',
      status: '3,4',
      oilCode: '60100300',
    })
})

test('station and driver each evaluate a delivery once', async ({ app, front }) => {
  const submit = front.getByRole('button', { name: '提交' })
  const evaluate = front.getByRole('button', { name: '服务评价' })
  const remark = front.getByPlaceholder('评价说明')
  const find = `${evaluations}/list`

  await app.open(stationPlans, { answers: { [find]: fail('1', '暂无评价') } })
  await front.getByRole('tab', { name: '已完成' }).click()
  await evaluate.first().click()
  await front.getByRole('radio').nth(3).click()
  await remark.fill('  ')
  await submit.click()
  await expect(front.getByText('评价说明不能为空')).toBeVisible()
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
  await app.press('完成')
  await evaluate.click()
  await remark.fill('配合良好')
  await submit.click()
  await app.shows(driverPlans)
  expect(app.sent(`${evaluations}/addDriver`)).toMatchObject([
    { matchName: 0, driverId: '51010208', stationCode: 'S-51-01-002' },
  ])
})

import type { Locator, Page } from '@playwright/test'
import type { Json } from '../backend/answers'
import type { PersonKey } from '../backend/data/chain'
import type { Delivery } from '../backend/data/deliveries'
import { expect, fail, lost, ok, road, test, type App } from './harness'

const api = 'POST /shrinkmgtapi/bc-shrinkage/selossApp'

// Station and driver open the app in turn.
test.describe.configure({ timeout: 180_000 })

const routes = {
  station: 'pages/shrinkmgt/station/unload/index',
  driver: 'pages/shrinkmgt/driver/unload/index',
}

/** The tanker whose driver can sign in, on its way to the station of the manager. */
const tankerOf = ({ backend }: App) =>
  backend.chain.deliveries.plans.find(
    ({ driverName, status }) => driverName === '李长顺' && status === '3',
  )!
const receivedBy = ({ backend }: App) =>
  backend.chain.deliveries.plans.find(
    ({ stationCode, status }) => stationCode === 'S-51-01-001' && status === '4',
  )!

function open(app: App, side: keyof typeof routes, plan: Delivery, answers = {}) {
  const { ordId, stationCode, deliveryDate, truckId, termOutTs } = plan
  const query = { ordId, stationCode, deliveryDate, truckId, termOutTs, oilTypeCode: 0 }
  const user: PersonKey = side === 'station' ? 'manager' : 'driver'
  return app.open(routes[side], { user, query, answers })
}

const step = (app: App, title: string) =>
  app.front.locator('.step-flow__step').filter({ has: app.page.getByText(title, { exact: true }) })
const press = (scope: Page | Locator, name: string) =>
  scope.getByRole('button', { name, exact: true }).last().click()
/** Confirms what the app asks or tells. */
async function agree(app: App, text = '') {
  const box = app.page.locator('.modal-box', { hasText: text })
  await box.getByText('确定', { exact: true }).click()
  await expect(box).toBeHidden()
}

/** The app goes into the background, or comes back. */
const turn = (page: Page, hidden: boolean) =>
  page.evaluate((hidden) => {
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, hidden)

async function tickAll(card: Locator) {
  const unticked = card.getByRole('checkbox', { checked: false, disabled: false })
  await expect(unticked.first()).toBeVisible()
  for (let left = await unticked.count(); left; left--) await unticked.first().click()
}

async function photograph(app: App) {
  await app.chooseFile()
  await expect(app.front.getByText('上传成功')).toBeVisible()
}

test('station and driver unload a tanker together', road, async ({ app, front, page }) => {
  const nothing = page.locator('.modal-box', { hasText: '未查询到数据' })
  await page.addLocatorHandler(nothing, () => press(nothing, '确定'))
  const plan = tankerOf(app)
  const numbers = plan.list.map(({ deliveryNo }) => deliveryNo)

  await open(app, 'driver', plan)
  await app.press('开始')
  await tickAll(step(app, '卸前检查'))
  await front.getByRole('checkbox', { name: '消防器材已到位' }).click()
  await app.press('提交')
  await agree(app, '有卸前检查项未安全检查，是否提交')
  await expect(step(app, '罐车稳油')).toBeVisible()
  const [checked] = app.sent(`${api}/lotbselossunloadcheck/save`)
  expect(checked.map((item: { isCheckedDriver: number }) => item.isCheckedDriver)).toEqual([
    1, 1, 0, 1, 1, 1,
  ])

  await open(app, 'station', plan)
  await front.getByRole('radio', { name: '正常', exact: true }).click()
  await agree(app)
  await press(step(app, '配送单核对'), '确定')
  await expect(front.getByText('请至少选择一个配送单接卸')).toBeVisible()
  await tickAll(step(app, '配送单核对'))
  await press(step(app, '配送单核对'), '确定')

  const quality = step(app, '质量验收')
  for (const [index, { standardDensity }] of plan.list.entries()) {
    await quality.getByRole('tab').nth(index).click()
    await quality.getByRole('radio', { name: '正常' }).click()
    await agree(app)
    const field = quality.getByPlaceholder('请输入').filter({ visible: true })
    await field.first().fill('20')
    await field.last().fill(String(standardDensity))
    await quality.getByRole('button', { name: '确定' }).filter({ visible: true }).click()
    if (index < 2) {
      await expect(quality.getByRole('tab').nth(index + 1)).toHaveAttribute('aria-selected', 'true')
    }
  }
  await expect(step(app, '地罐卸前稳油')).toContainText('5分')

  await open(app, 'driver', plan)
  const unloading = step(app, '站级接卸')
  await press(unloading, '提交')
  await agree(app, '有开始卸油检查项未勾选，请全部选择后提交')
  for (const last of ['现场有人监护', '卸油管和接地线已收回']) {
    await expect(unloading.getByText(last)).toBeVisible()
    await tickAll(unloading)
    await press(unloading, '提交')
  }
  await expect(step(app, '地罐卸后稳油')).toBeVisible()

  await open(app, 'station', plan)
  await press(step(app, '预收油信息'), '超耗处理')
  const readings = front.locator('.tank-settlement').getByRole('textbox')
  for (const [index, reading] of ['1200', '20', '1207', '20。5'].entries())
    await readings.nth(index).fill(reading)
  await front.getByText('驾驶员未听从加油站指令，直接卸油').click()
  await expect(front.getByText('7.0', { exact: true })).toBeVisible()
  await app.press('确认')
  await expect(front.getByText('提交成功')).toBeVisible()
  expect(app.sent(`${api}/lotbsceneconfirm/save`)[0]).toMatchObject({
    preVolume: expect.any(String),
    lotbSceneConfirmEntityList: [
      {
        testOilHeight: '1200',
        conclusion3: 'Y',
        stationCollectOilOp1: 'N',
        stationCollectOilOp2: 'Y',
      },
    ],
  })

  await open(app, 'driver', plan)
  await app.press('超耗查看与确认')
  await app.press('确认')
  await expect(front.getByText('请上传确认照片')).toBeVisible()
  await photograph(app)
  await app.press('确认')
  await expect(front.getByRole('button', { name: '确认' })).toBeDisabled()
  await app.back()
  await expect(step(app, '回程铅封')).toContainText('等待加油站录入回程铅封')
  await app.press('确定预收油信息')
  await agree(app)
  await expect(front.getByText('确认成功')).toBeVisible()

  await open(app, 'station', plan)
  const seals = step(app, '回程铅封')
  await seals.getByPlaceholder('请输入铅封号').fill('H1，H2')
  await press(seals, '添加')
  await press(seals, '确定')
  await expect(front.getByText('请上传铅封图片')).toBeVisible()
  await photograph(app)
  await press(seals, '确定')
  await expect(seals.getByRole('button', { name: '确定' })).toBeHidden()
  expect(app.sent(`${api}/hgyseal/saveBackhaulSeal`)).toMatchObject([
    { sealNo: 'H2,H1', truckId: plan.truckId, deliveryNos: numbers.join(',') },
  ])

  await open(app, 'driver', plan)
  await expect(step(app, '回程铅封')).toContainText('H2')
})

test('a step asks every minute while its page is in sight, and at once when it comes back', async ({
  app,
  front,
  page,
}) => {
  const list = `${api}/lotbselossunloadcheck/list`
  await page.clock.install()
  await open(app, 'station', tankerOf(app), { [list]: lost })
  const failed = front.getByText('加载失败')
  await expect(failed).toBeVisible()
  const asked = () => app.sent(list).length
  const before = asked()
  await page.clock.runFor(61_000)
  await expect.poll(asked).toBe(before + 1)

  await turn(page, true)
  await page.clock.runFor(200_000)
  expect(asked()).toBe(before + 1)

  app.answer({ [list]: ok([{ itemId: '101', isCheckedDriver: '1' }]) })
  await turn(page, false)
  await expect(failed).toBeHidden()
  await expect(step(app, '罐车稳油')).toBeVisible()
})

test('the seal check stands as it was saved, and a forbidden tanker stays where it is', async ({
  app,
  page,
}) => {
  const check = `${api}/lotbselossleadcheck/list`
  const plan = receivedBy(app)
  const orderCheck = `${api}/lotbplandtlsta/deliveryOrderCheck`
  await open(app, 'station', plan, { [check]: ok([]), [orderCheck]: fail('1', '请稍后再试') })
  await agree(app, '请稍后再试')
  const seals = step(app, '铅封核对')
  const normal = seals.getByRole('radio', { name: '正常' })
  await normal.click()
  await app.confirm('取消')
  await expect(normal).not.toBeChecked()
  expect(app.sent(`${api}/lotbselossleadcheck/save`)).toEqual([])
  await seals.getByRole('radio', { name: '异常' }).click()
  await agree(app)
  await app.shows('pages/shrinkmgt/depot/sealError/manage/index')
  await expect(page).toHaveURL(/stationId=S-51-01-001/)

  const lotbSelossUnloadUnusualEntity = { issueInstructionDesc: '铅封丢失，退回油库' }
  const forbidden = { leadState: '1', isDone: 'Y', dealStatus: 2, lotbSelossUnloadUnusualEntity }
  app.answer({ [check]: ok([forbidden]), [orderCheck]: undefined })
  await app.back()
  await expect(seals).toContainText('接卸指令：铅封丢失，退回油库')
  await expect(seals.getByRole('radio', { name: '异常已人工处理' })).toBeChecked()
  await expect(step(app, '配送单核对')).toBeHidden()

  const overruled = { ...forbidden, lotbSelossStationUnusualEntity: { operateType: 7 } }
  await open(app, 'driver', plan, { [check]: ok([overruled]) })
  await expect(step(app, '铅封核对')).toContainText('异常处理完毕(接卸)')
  await expect(step(app, '回程铅封')).toBeVisible()
})

test('what a colleague has found wrong meanwhile is not passed unseen', async ({ app, page }) => {
  const check = `${api}/lotbselossleadcheck/list`
  const looks = `${api}/lotbselossappearqualaccept/getAppearQualaccept`
  const density = `${api}/lotbselossstandardtest/getStandardDensity`
  const updated = () => agree(app, '单据状态已更新')

  await open(app, 'station', receivedBy(app), { [check]: ok([]) })
  await step(app, '铅封核对').getByRole('radio', { name: '正常' }).click()
  app.answer({ [check]: ok([{ leadState: '1' }]) })
  // It comes to light behind the question, when the phone is taken up again.
  await turn(page, true)
  await turn(page, false)
  await expect(page.getByText('铅封异常，正在处理中')).toBeVisible()
  await agree(app, '确定提交')
  await updated()

  const quality = step(app, '质量验收')
  app.answer({ [check]: undefined, [looks]: ok(), [density]: ok() })
  await open(app, 'station', receivedBy(app))
  await quality.getByRole('radio', { name: '正常' }).first().click()
  app.answer({ [looks]: ok({ qualityState: 'N' }) })
  await agree(app, '确定提交')
  await updated()
  await expect(quality).toContainText('油品质量异常，正在处理中')

  app.answer({ [looks]: ok({ qualityState: 'Y' }) })
  await open(app, 'station', receivedBy(app))
  for (const index of [0, 1]) await quality.getByPlaceholder('请输入').nth(index).fill('20')
  app.answer({ [density]: ok({ apparentTempera: 20, apparentStandard: 700, testVolumState: 2 }) })
  await press(quality, '确定')
  await updated()
  await expect(quality.getByPlaceholder('请输入').nth(1)).toHaveValue('700')

  for (const saved of ['leadcheck', 'appearqualaccept', 'standardtest'])
    expect(app.sent(`${api}/lotbseloss${saved}/save`)).toEqual([])
})

test('a step that could not be loaded is tried again; what is tapped shows while it is sent', async ({
  app,
}) => {
  const check = `${api}/lotbselossleadcheck/list`
  await open(app, 'station', receivedBy(app), { [check]: lost })
  await agree(app)
  const seals = step(app, '铅封核对')
  await expect(seals.getByRole('radio')).toHaveCount(0)
  app.answer({ [check]: ok([]) })
  await seals.getByText('点击重试').click()

  const normal = seals.getByRole('radio', { name: '正常' })
  const letGo = await app.hold('/lotbselossleadcheck/save')
  await normal.click()
  await agree(app)
  await expect(normal).toBeChecked()
  await expect(seals.getByRole('radio', { name: '异常' })).toBeDisabled()
  letGo()
  // The back end still knows of nothing.
  await expect(normal).not.toBeChecked()
})

test('what may not be unloaded can not be picked', async ({ app, front }) => {
  const plan = receivedBy(app)
  const orders = ['11', '12', '13'].map((deliveryNo) => ({ deliveryNo, truckId: plan.truckId }))
  const lotbPlanDtlStaVoList = orders.map((order, index) => ({
    ...order,
    compartmentId: index + 1,
    isUnload: index === 1 ? 'N' : 'Y',
  }))
  const saved = `${api}/lotbplandtlsta/saveDeliveryOrderCheck`
  const orderCheck = `${api}/lotbplandtlsta/deliveryOrderCheck`
  await open(app, 'station', plan, {
    [orderCheck]: ok({ lotbPlanDtlStaVoList, checkMsg: '11未付款' }),
    [`${api}/lotbplandtlsta/isDeliveryOrderCheckDone`]: ok(),
    [saved]: fail('1', '请稍后再试'),
  })
  const boxes = step(app, '配送单核对').getByRole('checkbox')
  await expect(boxes.first()).toBeDisabled()
  await boxes.nth(1).dispatchEvent('click')
  await expect(front.getByText('质安处给出不接卸指令')).toBeVisible()
  await boxes.nth(2).click()
  // Somebody else picks one meanwhile.
  const [first, ...others] = lotbPlanDtlStaVoList
  app.answer({
    [orderCheck]: ok({ lotbPlanDtlStaVoList: [{ ...first, checked: true }, ...others] }),
  })
  await press(step(app, '配送单核对'), '确定')
  await agree(app, '是否配送单11暂不接卸')
  await agree(app, '请稍后再试')
  await expect(boxes.first()).toBeChecked()
  await expect(boxes.nth(2)).toBeChecked()
  const [{ appDeliveryOrderCheckReponseDto }] = app.sent(saved)
  expect(appDeliveryOrderCheckReponseDto).toEqual({
    lotbPlanDtlStaVoList: lotbPlanDtlStaVoList.map((order, index) => {
      return { ...order, checked: index === 2 }
    }),
    checkMsg: '11未付款',
  })
})

test('the quality check shows a load also when the one in sight is given up', async ({ app }) => {
  const plan = receivedBy(app)
  let taken = plan.list
  await open(app, 'station', plan, {
    [`${api}/lotbselossappearqualaccept/getAppearQualaccept`]: ok(),
    [`${api}/lotbplandtlsta/isDeliveryOrderCheckDone`]: () =>
      ok({
        lotbPlanDtlStaVoList: plan.list.map((load) => ({ ...load, checked: taken.includes(load) })),
      }),
  })
  const quality = step(app, '质量验收')
  await quality.getByRole('tab').last().click()
  taken = plan.list.slice(0, 1)
  await step(app, '配送单核对').getByRole('checkbox').last().click()
  await press(step(app, '配送单核对'), '确定')
  await agree(app, '暂不接卸')
  await expect(quality.getByRole('tab')).toHaveCount(1)
  await expect(quality.getByText('外观质量')).toBeVisible()
})

test('a load that the experts forbid holds up no other one', async ({ app }) => {
  const plan = receivedBy(app)
  const [first, second] = plan.list.map(({ deliveryNo }) => deliveryNo)
  const looks = ({ body }: { body: { deliveryNo: string } }) =>
    ok(
      body.deliveryNo === first
        ? { qualityState: 'N', isStationUnload: 'N' }
        : { qualityState: 'Y', isStationUnload: '' },
    )
  await open(app, 'station', plan, {
    [`${api}/lotbselossappearqualaccept/getAppearQualaccept`]: looks,
    [`${api}/lotbselossgrtankoil/getGrtankOil`]: ok([]),
  })
  await expect(step(app, '质量验收')).toContainText('接卸指令：不接卸')
  await expect(step(app, '地罐卸前稳油')).toContainText('地罐稳油中')
  expect(app.sent(`${api}/lotbselossgrtankoil/save`)).toMatchObject([{ distribDtlCodes: second }])
})

test('looks that are in dispute have a report that opens again', async ({ app, front }) => {
  await open(app, 'station', receivedBy(app), {
    [`${api}/lotbselossappearqualaccept/getAppearQualaccept`]: ok({ qualityState: 'N' }),
  })
  await front.getByText('油品质量异常，正在处理中').first().click()
  await app.shows('pages/shrinkmgt/depot/appearanceError/index')
})

test('an abnormal density is reported, and can be corrected before that', async ({
  app,
  front,
}) => {
  const plan = receivedBy(app)
  let letGo = () => {}
  const free = new Promise<void>((resolve) => (letGo = resolve))
  await open(app, 'station', plan, {
    [`${api}/lotbselossstandardtest/getStandardDensity`]: async ({ body }: { body: Json }) => {
      const saved = app
        .sent(`${api}/lotbselossstandardtest/save`)
        .findLast(({ deliveryNo }) => deliveryNo === body.deliveryNo)
      if (saved) await free
      return ok(saved && { ...saved, apparentStandard: Number(saved.apparentStandard) })
    },
  })
  const quality = step(app, '质量验收')
  const [temperature, density] = [0, 1].map((index) =>
    quality.getByPlaceholder('请输入').filter({ visible: true }).nth(index),
  ) as [Locator, Locator]
  await temperature.fill('-')
  await density.fill('700')
  await press(quality, '确定')
  await expect(front.getByText('1仓实测密度填写未完成')).toBeVisible()
  for (const [typed, kept] of [
    ['12.34', '12.3'],
    ['05', '5'],
    ['0.5', '0.5'],
    ['-7℃', '-7'],
    ['－12。34', '-12.3'],
    ['60.5', '60.5'],
  ] as const) {
    await temperature.fill(typed)
    await expect(temperature).toHaveValue(kept)
  }
  const verdict = `${api}/lotbselossstandardtest/qualityCheck`
  app.answer({ [verdict]: ok({ testVolum: '700' }) })
  await density.fill('700')
  await press(quality, '确定')
  await expect(front.getByText('1仓实测密度填写未完成')).toBeVisible()
  app.answer({ [verdict]: undefined })
  await press(quality, '确定')
  await expect(quality.getByRole('button', { name: '密度异常上报' })).toBeVisible()
  await expect(quality.getByRole('tab').first()).toHaveAttribute('aria-selected', 'true')
  await temperature.fill('20')
  await density.fill('738.6')
  // What was saved before comes back, written in another way.
  const answered = app.page.waitForResponse((answer) => {
    const isHeld = answer.request().postData()?.includes(plan.list[0]!.deliveryNo)
    return answer.url().endsWith('/getStandardDensity') && Boolean(isHeld)
  })
  letGo()
  await answered
  await app.page.evaluate(() => new Promise(requestAnimationFrame))
  await expect(density).toHaveValue('738.6')
  await press(quality, '确定')
  await expect(quality.getByRole('tab').nth(1)).toHaveAttribute('aria-selected', 'true')
  expect(app.sent(`${api}/lotbselossstandardtest/save`)).toMatchObject([
    { apparentTempera: '60.5', apparentStandard: '700.0', testVolumState: 2 },
    { apparentTempera: '20.0', testVolum: '738.6', testVolumState: 1 },
  ])
})

test('a tanker that goes on to another station is sealed until its driver agrees', async ({
  app,
  front,
}) => {
  const plan = receivedBy(app)
  const goesOn = { isStationWarehouse: 'Y', isLastStation: 'N' }
  const answers = { [`${api}/lotbplandtlsta/getIsStationWarehouse`]: ok(goesOn) }
  const seals = step(app, '站间搭仓施封')
  const saved = `${api}/lotbselossstationsealing/save`

  for (const [number, answer] of [
    ['Z1', '驳回'],
    ['Z2', '确定'],
  ] as const) {
    await open(app, 'station', plan, answers)
    await seals.getByPlaceholder('请输入铅封号').fill(number)
    await press(seals, '添加')
    await photograph(app)
    await press(seals, '确定')
    await expect(seals).toContainText('等待司机确认铅封')
    await open(app, 'driver', plan)
    await expect(seals).toContainText(number)
    await press(seals, answer)
    await expect(front.getByText('提交成功')).toBeVisible()
  }
  await expect(seals.getByRole('button', { name: '确定' })).toBeDisabled()
  expect(app.sent(saved)).toMatchObject([
    { sealNumber: 'Z1', stationCode: plan.termId, driverId: plan.driverId, sealType: 2 },
    { sealNumber: 'Z1', isConfirmDriver: 0, isCancelDriver: 1 },
    { sealNumber: 'Z2' },
    { sealNumber: 'Z2', isConfirmDriver: 1, isCancelDriver: 0 },
  ])
})

test('a driver agrees only to the seals that they have seen', async ({ app, front }) => {
  const read = `${api}/lotbselossstationsealing/listAll`
  const saved = `${api}/lotbselossstationsealing/save`
  await open(app, 'driver', receivedBy(app), {
    [`${api}/lotbplandtlsta/getIsStationWarehouse`]: ok({
      isStationWarehouse: 'Y',
      isLastStation: 'N',
    }),
    [read]: ok([{ sealNumber: 'Z1' }]),
  })
  const seals = step(app, '站间搭仓施封')
  await expect(seals).toContainText('Z1')
  app.answer({ [read]: ok([{ sealNumber: 'Z2' }]) })
  await press(seals, '确定')
  await expect(front.getByText('加油站已更新数据，请核对后再确认')).toBeVisible()
  await expect(seals).toContainText('Z2')
  expect(app.sent(saved)).toEqual([])
  await press(seals, '确定')
  await expect.poll(() => app.sent(saved)).toMatchObject([{ sealNumber: 'Z2', isConfirmDriver: 1 }])
})

test('what the station does first opens the next step of its driver', async ({ app, page }) => {
  const plan = receivedBy(app)
  const [first, second] = plan.list as [Delivery['list'][0], Delivery['list'][0]]
  const checks = (given: (itemType: number) => Json[]) => ({
    [`${api}/lotbselossunloadcheck/list`]: ({ body }: { body: Json }) => ok(given(body.itemType)),
  })
  const looks = (ofSecond: Json | null) => ({
    [`${api}/lotbselossappearqualaccept/getAppearQualaccept`]: ({ body }: { body: Json }) =>
      ok(body.deliveryNo === second.deliveryNo ? ofSecond : { qualityState: 'Y' }),
  })
  const taken = (...loads: Delivery['list']) => ({
    [`${api}/lotbplandtlsta/isDeliveryOrderCheckDone`]: ok({
      lotbPlanDtlStaVoList: plan.list.map((load) => ({ ...load, checked: loads.includes(load) })),
    }),
  })
  const seals = (...rows: Json[]) => ({
    [`${api}/lotbselossstationsealing/listAll`]: ok(rows),
    [`${api}/lotbplandtlsta/getIsStationWarehouse`]: ok({
      isStationWarehouse: 'Y',
      isLastStation: 'N',
    }),
  })
  const ticked = [{ itemId: '101', isCheckedDriver: '1' }]
  const refused = { qualityState: 'N', isStationUnload: 'N' }

  await page.clock.install()
  for (const [waiting, next, before, after] of [
    [
      '卸前检查',
      '罐车稳油',
      checks(() => []),
      checks(() => [{ itemId: '101', isCheckedStation: '1' }]),
    ],
    // It gives up the load that isn't checked yet, or takes another one for the refused one.
    ['质量验收', '地罐卸前稳油', { ...looks(null), ...taken(first, second) }, taken(first)],
    ['质量验收', '地罐卸前稳油', { ...looks(refused), ...taken(second) }, taken(first, second)],
    [
      '施封提醒',
      '站间搭仓施封',
      { ...checks((itemType) => (itemType === 14 ? [] : ticked)), ...seals() },
      seals({ sealNumber: 'Z1', sealImgPath: 'a:b.png' }),
    ],
  ] as const) {
    await open(app, 'driver', plan, before)
    await expect(step(app, waiting)).toBeVisible()
    await expect(step(app, next)).toBeHidden()
    app.answer(after)
    await expect(async () => {
      await page.clock.runFor(61_000)
      await expect(step(app, next)).toBeVisible({ timeout: 1000 })
    }).toPass()
  }
})

test('a driver sends no checks once the station has confirmed them', async ({
  app,
  front,
  page,
}) => {
  const list = `${api}/lotbselossunloadcheck/list`
  await open(app, 'driver', receivedBy(app), { [list]: ok([]) })
  const checks = step(app, '卸前检查')
  await checks.getByRole('checkbox').first().click()
  await app.press('提交')
  await expect(page.locator('.modal-box')).toBeVisible()
  app.answer({ [list]: ok([{ itemId: '101', isCheckedStation: '1' }]) })
  await agree(app, '有卸前检查项未安全检查，是否提交')
  await expect(front.getByText('加油站已经确认卸前检查结果，不可修改')).toBeVisible()
  await expect(step(app, '罐车稳油')).toBeVisible()
  await expect(checks.getByRole('checkbox', { checked: true })).toHaveCount(0)
  expect(app.sent(`${api}/lotbselossunloadcheck/save`)).toEqual([])
})

test('a driver loses ticks only to a station that was faster, and hears so once', async ({
  app,
  page,
}) => {
  const list = `${api}/lotbselossunloadcheck/list`
  await page.clock.install()
  await open(app, 'driver', receivedBy(app), { [list]: ok([]) })
  const said = await app.listen()
  const second = step(app, '卸前检查').getByRole('checkbox').nth(1)
  await second.click()
  /** The page has taken in the answer that comes by this. */
  async function after(act: () => unknown) {
    const answered = page.waitForResponse('**/lotbselossunloadcheck/list')
    await act()
    await answered
    await page.evaluate(() => new Promise(requestAnimationFrame))
  }
  // An earlier try has come through after all.
  app.answer({ [list]: ok([{ itemId: '101', isCheckedDriver: '1' }]) })
  await after(() => page.clock.runFor(61_000))
  await expect(second).toBeChecked()
  await app.press('提交')
  const question = page.locator('.modal-box', { hasText: '是否提交' })
  await expect(question).toBeVisible()
  await after(() => page.clock.runFor(61_000))
  await question.getByText('取消', { exact: true }).click()
  await expect(second).toBeChecked()

  app.answer({ [list]: ok([{ itemId: '101', isCheckedStation: '1' }]) })
  const letGo = await app.hold('/lotbselossunloadcheck/list')
  await page.clock.runFor(61_000)
  await app.press('提交')
  await expect(step(app, '罐车稳油')).toBeVisible()
  await after(letGo)
  expect(said).toEqual(['加油站已经确认卸前检查结果，不可修改'])
})

test('checks stay as they are sent while they are on their way', async ({ app }) => {
  await open(app, 'driver', tankerOf(app))
  await app.press('开始')
  const checks = step(app, '卸前检查')
  await tickAll(checks)
  const letGo = await app.hold('/lotbselossunloadcheck/save')
  await app.press('提交')
  await expect(checks.getByRole('checkbox').first()).toBeDisabled()
  letGo()
  await expect(checks.getByRole('checkbox').first()).toBeEnabled()
})

test('seals that were saved are not sent again while they can not be read', async ({
  app,
  front,
}) => {
  const read = `${api}/hgyseal/getBackhaulSeal`
  await open(app, 'station', receivedBy(app), { [read]: ok([]) })
  const seals = step(app, '回程铅封')
  // What has to be done now comes to the top.
  await expect.poll(async () => (await seals.boundingBox())?.y).toBeLessThan(60)
  await seals.getByPlaceholder('请输入铅封号').fill('H1')
  await photograph(app)
  app.answer({ [read]: lost })
  const removal = seals.getByLabel('删除图片')
  await expect(removal).toBeVisible()
  const letGo = await app.hold('/hgyseal/saveBackhaulSeal')
  await press(seals, '确定')
  await expect(removal).toBeHidden()
  letGo()
  await expect(front.getByText('铅封保存成功')).toBeVisible()
  await press(seals, '确定')
  await expect(front.getByText('请填写铅封号')).toBeVisible()
  expect(app.sent(`${api}/hgyseal/saveBackhaulSeal`)).toHaveLength(1)
})

test('some stations go straight from arrival to receipt', async ({ app, front }) => {
  const mode =
    'POST /shrinkmgtapi/bc-shrinkage/dataManage/baseCommon/getStationManageModeByStationId'
  const stationManageMode = { MANAGEMODEID: '20040003', ISUNLOAD: '1' }
  const plan = receivedBy(app)
  const titles = front.locator('.step-flow .cl-card__label')

  const orderCheck = `${api}/lotbplandtlsta/deliveryOrderCheck`
  await open(app, 'station', plan, {
    [mode]: { ...ok(), stationManageMode },
    [orderCheck]: { ...ok(), msg: '配送单未下发' },
  })
  await agree(app, '配送单未下发')
  // Seals belong to delivery notes.
  app.answer({ [orderCheck]: undefined })
  await step(app, '离站铅封').getByText('点击重试').click()
  await expect(titles).toHaveText(['安容检查', '预收油信息', '回程铅封'])
  await open(app, 'driver', plan)
  await expect(titles).toHaveText(['预收油信息', '回程铅封'])
  await expect
    .poll(() => app.sent(`${api}/hgyseal/getBackhaulSeal`).at(-1))
    .toEqual({
      plateNumber: plan.truckId,
      deliveryNos: plan.list.map(({ deliveryNo }) => deliveryNo).join(','),
    })
})

const warning = `${api}/lotbplandtlsta/densityEarlyWarning`

/** The second request of a driver's beginning fails. */
async function beginHalf(app: App) {
  await open(app, 'driver', tankerOf(app), { [warning]: fail('1', '请稍后再试') })
  await app.press('开始')
  await agree(app, '请稍后再试')
  app.answer({ [warning]: ok() })
}

test('what a driver has begun is sent once, and a failed half again', async ({ app }) => {
  await beginHalf(app)
  await app.press('开始')
  await expect(step(app, '卸前检查')).toBeVisible()
  expect(app.sent(warning)).toHaveLength(2)
  expect(app.sent(`${api}/lotbselossunloadsteprec/save`)).toMatchObject([{ stepStatus: '2' }])
})

test('a driver who leaves after half a beginning still has to begin', async ({ app }) => {
  await beginHalf(app)
  await app.reload()
  await app.press('开始')
  await expect(step(app, '卸前检查')).toBeVisible()
  expect(app.sent(warning)).toHaveLength(2)
})

test('a driver who leaves after a failure can still report the time', async ({ app }) => {
  const saved = `${api}/lotbselossunloadcheck/save`
  const timing = `${api}/lotbselossunloadtiming/save`
  const rows = [{ itemId: '1', itemType: 2, itemName: '静电接地已连接' }]
  await open(app, 'driver', receivedBy(app), {
    [`${api}/lotbselossunloadcheck/itemList`]: ok({ rows }),
    [`${api}/lotbselossunloadcheck/list`]: ({ body }: { body: { itemType: number } }) =>
      ok(
        body.itemType !== 2 || app.sent(saved).length ? [{ itemId: '1', isCheckedDriver: 1 }] : [],
      ),
    [`${api}/lotbselossunloadtiming/queryUnloadTiming`]: ok([]),
    [timing]: fail('1', '请稍后再试'),
  })
  const card = step(app, '站级接卸')
  await tickAll(card)
  await press(card, '提交')
  await agree(app, '请稍后再试')
  app.answer({ [timing]: ok() })
  await app.reload()
  await press(card, '提交')
  await expect(step(app, '地罐卸后稳油')).toBeVisible()
  expect(app.sent(timing)).toHaveLength(2)
  expect(app.sent(saved)).toHaveLength(1)
})

test('a driver who hears no answer does not end the unloading twice', async ({ app }) => {
  const rows = [2, 3].map((itemType) => ({ itemId: '1', itemType, itemName: '静电接地已连接' }))
  const saved = `${api}/lotbselossunloadcheck/save`
  const end = `${api}/lotbselossunloadtiming/end`
  const times = { distribDtlCode: '1', deliveryDate: '2024-05-06 08:00:00' }
  await open(app, 'driver', receivedBy(app), {
    [`${api}/lotbselossunloadcheck/itemList`]: ok({ rows }),
    [`${api}/lotbselossunloadcheck/list`]: ({ body }: { body: Json }) =>
      ok(
        body.itemType !== 3 || app.sent(saved).length ? [{ itemId: '1', isCheckedDriver: 1 }] : [],
      ),
    [`${api}/lotbselossunloadtiming/queryUnloadTiming`]: () => ({
      ...ok(),
      unloadTiming: [
        { ...times, deliveryEndTime: app.sent(end).length ? '2024-05-06 08:20:00' : '' },
      ],
    }),
    [end]: lost,
  })
  const card = step(app, '站级接卸')
  await tickAll(card)
  await press(card, '提交')
  await agree(app)
  await app.reload()
  await press(card, '提交')
  await expect(step(app, '地罐卸后稳油')).toBeVisible()
  expect(app.sent(end)).toHaveLength(1)
})

test('a load that runs into two tanks waits for both', async ({ app }) => {
  const plan = receivedBy(app)
  const tanks = plan.list.flatMap(({ deliveryNo }) => [
    { deliveryNo, tankId: 1, stableOilState: 1 },
    { deliveryNo, tankId: 2 },
  ])
  await open(app, 'driver', plan, { [`${api}/lotbselossgrtankoil/getGrtankOil/after`]: ok(tanks) })
  await expect(step(app, '地罐卸后稳油')).toContainText('地罐稳油中，请稍候')
})

test('a loss is settled with true readings only', async ({ app, front }) => {
  const { ordId, stationCode, list } = tankerOf(app)
  const load = list.at(-1)!
  const query = { ordId, stationCode, deliveryNo: load.deliveryNo, oilCode: load.oilCode }
  await app.open('pages/shrinkmgt/driver/sceneConfirm/index', { query })
  const readings = front.locator('.tank-settlement').getByRole('textbox')
  const confirm = front.getByRole('button', { name: '确认' })
  const type = async (values: string[]) => {
    for (const [index, value] of values.entries()) await readings.nth(index).fill(value)
  }
  await type(['1200', '0', '1201', '20'])
  await expect(confirm).toBeHidden()
  for (const wrong of [
    ['1200', '51', '1201', '20'],
    ['12..5', '20', '1201', '20'],
  ]) {
    await type(wrong)
    await confirm.click()
    await expect(front.getByText('请输入正确内容')).toBeVisible()
    await expect(front.getByText('请输入正确内容')).toBeHidden()
  }
  await type(['1200', '-20', '1201', '-20.5'])
  await confirm.click()
  await expect(front.getByText('提交成功')).toBeVisible()
  await expect(front.getByText('请正常审核油品单')).toBeVisible()
  expect(app.sent(`${api}/lotbsceneconfirm/save`)).toHaveLength(1)

  // Looking into a field changes nothing that could be lost.
  await readings.first().click()
  await readings.last().click()
  await app.back()
  await app.shows('pages/home/index/home')
})

test('a lost answer holds up only the step that needs it', async ({ app, front }) => {
  const answers = {
    [`${api}/lotbplandtlsta/getIsStationWarehouse`]: lost,
    [`${api}/lotbselossunloadcheck/itemList`]: lost,
    [`${api}/lotbselossleadcheck/getLeadImgAndNumber`]: lost,
    [`${api}/stationConfirm/info`]: lost,
    [`${api}/lotbplandtlsta/tankAvailableVolumeCheck`]: ok({
      stationTankInfo: [{ availableVolume: 0, isNormalUnload: '1', statId: 'S-51-01-001' }],
    }),
  }
  await open(app, 'station', receivedBy(app), answers)
  await agree(app)
  await expect(step(app, '安容检查')).toContainText('空容(L):0')
  await expect(step(app, '预收油信息')).toContainText('预实收量')
  app.answer({ [`${api}/lotbplandtlsta/getIsStationWarehouse`]: ok({}) })
  await step(app, '离站铅封').getByText('点击重试').click()
  await expect(step(app, '回程铅封')).toBeVisible()

  await open(app, 'driver', tankerOf(app), answers)
  await agree(app)
  await app.press('开始')
  const checks = step(app, '卸前检查')
  await expect(checks.getByRole('button', { name: '提交' })).toBeHidden()
  app.answer({ [`${api}/lotbselossunloadcheck/itemList`]: undefined })
  await checks.getByText('点击重试').click()
  await checks.getByRole('checkbox').first().click()
  await app.back()
  await expect(front.getByText('你有未提交的表单')).toBeVisible()
})

test('what the back end refuses to say is told once, and holds nobody up', async ({
  app,
  front,
  page,
}) => {
  const none = fail('1', '未查询到数据')
  const checks = `${api}/lotbselossunloadcheck`
  await open(app, 'driver', tankerOf(app), { [`${checks}/list`]: none })
  await app.press('开始')
  await agree(app, '未查询到数据')
  await tickAll(step(app, '卸前检查'))
  await app.press('提交')
  await expect(front.getByText('提交成功')).toBeVisible()
  expect(app.sent(`${checks}/save`)).toHaveLength(1)

  app.answer({ [`${checks}/list`]: undefined })
  const returnSeals = `${api}/hgyseal/getBackhaulSeal`
  await page.clock.install()
  await open(app, 'station', receivedBy(app), {
    [`${api}/lotbplandtlsta/getIsStationWarehouse`]: none,
    [`${api}/lotbselossunloadtiming/queryUnloadTiming`]: none,
    [returnSeals]: none,
  })
  await agree(app, '未查询到数据')
  await expect(step(app, '回程铅封').getByPlaceholder('请输入铅封号')).toBeVisible()
  const asked = app.sent(returnSeals).length
  await page.clock.runFor(61_000)
  await expect.poll(() => app.sent(returnSeals).length).toBe(asked + 1)
  await expect(page.locator('.modal-box')).toHaveCount(0)
})

test('what station and driver settle is read again before it is saved', async ({
  app,
  front,
  page,
}) => {
  const record = `${api}/lotbsceneconfirm/getSceneConfirm`
  const saved = `${api}/lotbsceneconfirm/save`
  const tank = { tankId: 1, oilName: '0号柴油', testOilTemp: 20, actualOilHeight: 1201 }
  const stored = (testOilHeight: number, others = {}) => ({
    [record]: ok({
      lotbSceneConfirmEntityList: [{ ...tank, actualOilTemp: 20, testOilHeight }],
      ...others,
    }),
    [`${api}/lotbsceneconfirm/getSelossDamageJudgInfo`]: ok({}),
  })
  const route = 'pages/shrinkmgt/driver/sceneConfirm/index'
  const confirm = front.getByRole('button', { name: '确认', exact: true })

  await app.open(route, { answers: stored(1200) })
  await front.locator('.tank-settlement').getByRole('textbox').first().fill('1300')
  const letGo = await app.hold('/lotbsceneconfirm/getSelossDamageJudgInfo')
  await confirm.click()
  // What would be entered now isn't on its way.
  await expect(page.locator('.cl-loading-mask__veil.is-shown')).toBeVisible()
  app.answer(stored(1200, { isDriverConfirmed: 'Y', imgUrl: 'a:b.png' }))
  letGo()
  await expect(front.getByText('司机已经确认，不可修改')).toBeVisible()
  await expect(confirm).toBeDisabled()
  await expect(front.locator('.tank-settlement').getByRole('textbox').first()).toHaveValue('1200')
  expect(app.sent(saved)).toEqual([])

  await app.open(route, { user: 'driver', query: { role: 'driver' }, answers: stored(1200) })
  await photograph(app)
  app.answer(stored(1300))
  await confirm.click()
  await expect(front.getByText('加油站已更新数据，请核对后再确认')).toBeVisible()
  expect(app.sent(saved)).toEqual([])
  await confirm.click()
  await expect
    .poll(() => app.sent(saved))
    .toMatchObject([
      {
        isDriverConfirmed: 'Y',
        lotbSceneConfirmEntityList: [{ testOilHeight: 1300, isFilled: true }],
      },
    ])

  // A colleague corrects the height: what is sent was compared with it.
  await app.open(route, { user: 'manager', answers: stored(1200) })
  await front.locator('.tank-settlement').getByRole('textbox').nth(1).fill('20.5')
  app.answer(stored(1300))
  await confirm.click()
  const compared = { testOilTemp: '20.5', testOilHeight: 1300, oilHeightDiff: '99.0' }
  await expect
    .poll(() => app.sent(saved)[1])
    .toMatchObject({ lotbSceneConfirmEntityList: [{ ...compared, conclusion3: 'Y' }] })
})

test('a station sees that the driver has agreed without its readings', async ({
  app,
  front,
  page,
}) => {
  const record = `${api}/lotbsceneconfirm/getSceneConfirm`
  const stored = (isDriverConfirmed: string) => ({
    [record]: ok({
      lotbSceneConfirmEntityList: [{ tankId: 1, oilName: '0号柴油' }],
      theDriverCanConfirm: 'Y',
      isDriverConfirmed,
    }),
    [`${api}/lotbsceneconfirm/getSelossDamageJudgInfo`]: ok({}),
  })
  await page.clock.install()
  await app.open('pages/shrinkmgt/driver/sceneConfirm/index', { answers: stored('N') })
  await expect(front.getByText('等待司机确认')).toBeVisible()
  const said = await app.listen()
  const letGo = await app.hold('/lotbsceneconfirm/getSceneConfirm')
  await page.clock.runFor(61_000)
  await front.getByRole('textbox').first().fill('1300')
  app.answer(stored('Y'))
  letGo()
  await expect(front.getByRole('button', { name: '确认', exact: true })).toBeDisabled()
  expect(said).toEqual(['司机已经确认，不可修改'])
})

test('each check list has its own ticks', async ({ app }) => {
  const rows = [1, 2].map((itemType) => ({ itemId: '1', itemType, itemName: '静电接地已连接' }))
  await open(app, 'driver', receivedBy(app), {
    [`${api}/lotbselossunloadcheck/itemList`]: ok({ rows }),
    [`${api}/lotbselossunloadcheck/list`]: ({ body }: { body: { itemType: number } }) =>
      ok(body.itemType === 1 ? [{ itemId: '1', isCheckedDriver: '1' }] : []),
  })
  await expect(step(app, '卸前检查').getByRole('checkbox')).toBeChecked()
  await expect(step(app, '站级接卸').getByRole('checkbox')).not.toBeChecked()
})

test('each fuel of a delivery note has its own loss to settle', async ({ app, front }) => {
  const loss = { deliveryNo: '1', isExceedLoss: 'Y', isNeedExceedLossDeal: 'Y' }
  await open(app, 'driver', receivedBy(app), {
    [`${api}/lotbselossdamagejudginfo/listAll`]: ok([
      { ...loss, oilCode: 'A' },
      { ...loss, oilCode: 'B' },
    ]),
    [`${api}/lotbsceneconfirm/getSceneConfirm`]: ({ body }: { body: { oilCode: string } }) =>
      ok({ isDriverConfirmed: body.oilCode === 'B' ? 'Y' : 'N' }),
  })
  const settle = front.getByRole('button', { name: '超耗查看与确认' })
  await expect(settle.first()).toHaveClass(/cl-bg-primary/)
  await expect(settle.last()).toHaveClass(/cl-border-primary/)
})

test('a refusal takes back no check that was handed in', async ({ app }) => {
  const loss = { deliveryNo: '1', oilCode: 'A', isExceedLoss: 'Y', isNeedExceedLossDeal: 'Y' }
  const handedIn = `${api}/lotbselossunloadcheck/list`
  await open(app, 'driver', receivedBy(app), {
    [`${api}/lotbselossdamagejudginfo/listAll`]: ok([loss]),
    [`${api}/lotbsceneconfirm/getSceneConfirm`]: ok({}),
    [`${api}/lotbsceneconfirm/getSelossDamageJudgInfo`]: ok({}),
  })
  await app.press('超耗查看与确认')
  await app.shows('pages/shrinkmgt/driver/sceneConfirm/index')
  app.answer({ [handedIn]: fail('1', '系统繁忙') })
  await app.back()
  await agree(app, '系统繁忙')
  // All steps ask again; the last one is still there.
  await expect(step(app, '预收油信息')).toBeVisible()
})

test('why there is nothing to unload yet is told once', async ({ app }) => {
  const nothing = { ...ok(), msg: '配送单未下发' }
  await open(app, 'station', receivedBy(app), {
    [`${api}/lotbplandtlsta/deliveryOrderCheck`]: nothing,
  })
  const choice = `${api}/lotbplandtlsta/isDeliveryOrderCheckDone`
  await expect.poll(() => app.sent(choice)).toHaveLength(1)
  await agree(app, nothing.msg)
  await expect(step(app, '配送单核对')).toBeVisible()
})

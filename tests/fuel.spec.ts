import { expect, fail, lost, ok, road, test, type App } from './harness'

const applications = 'pages/fuelrun/fuelApplication/index'
const stations = 'pages/common/orgtree'
const api = 'POST /generalmgtapi/bc-stationop/fuelApplication'
const receipt = 'GET /generalmgtapi/bc-stationop/fuelApplication/getFuelAppReceipt'

const card = (app: App, title: string) => app.front.locator('.fuel-list-item', { hasText: title })

test('oil goes from tank to tank once the manager agrees', road, async ({ app, front }) => {
  await app.open(applications, { user: 'clerk' })
  await app.press('新建')
  await front.getByRole('radio', { name: '倒罐' }).click()
  await app.choose('需要油罐车', '是')
  await app.choose('倒出油罐号', '02')
  await app.choose('倒入油罐号', '01')
  const volume = front.getByPlaceholder('请输入数量')
  await volume.fill('30000.001')
  await front.locator('textarea').fill('检修')
  await app.press('提交')
  await expect(front.getByText('申请数量大于加油站倒出油罐罐容')).toBeVisible()

  await volume.fill('30000')
  await app.press('提交')
  await app.confirm('提交')
  await expect(front.getByText('申请数量大于油罐当前库存，是否继续提交？')).toBeVisible()
  await app.press('提交')
  await app.shows(applications)
  const [first, insisting] = app.sent(`${api}/submit`)
  expect(first).toMatchObject({
    applyType: '3',
    applyVolume: '30000',
    receiptStatus: 1,
    truckFlag: '1',
    tankNo: '02',
    fromTankNo: '01',
    receiptItemDto: [
      { opTankFlag: '1', tankNo: '02' },
      { opTankFlag: '2', tankNo: '01' },
    ],
  })
  expect(insisting).toEqual({ ...first, forceMark: '2' })

  await app.open(applications, { user: 'manager' })
  await card(app, '02→01').first().click()
  await app.press('同意')
  await app.shows(applications)
  await expect(card(app, '02→01').first()).toContainText('已通过')
  expect(app.sent(`${api}/approval`)).toMatchObject([
    { receiptStatus: 3, approvalComments: '同意', receiptItemList: [{ forceMark: '' }] },
  ])
})

test('a draft goes on where it was left, and a product has the room of all its tanks', async ({
  app,
  front,
}) => {
  await app.open(applications, { user: 'clerk' })
  await card(app, '待提交').click()
  const volume = front.getByPlaceholder('请输入数量')
  await expect(volume).toHaveValue('20.000')
  for (const [typed, message] of [
    ['0.0001', '只允许输入3位小数'],
    ['0.000', '申请数量必须大于0'],
    ['60000.001', '申请数量大于加油站油罐罐容'],
  ]) {
    await volume.fill(typed!)
    await app.press('保存')
    await expect(front.getByText(message!)).toBeVisible()
  }
  await volume.fill('60000')
  const letGo = await app.hold('/fuelApplication/update')
  await app.press('保存')
  await app.confirm()
  // The button that was pressed is the busy one.
  await expect(
    front.getByRole('button').filter({ has: app.page.locator('.cl-loading') }),
  ).toHaveText('保存')
  letGo()
  await app.shows(applications)
  await expect(card(app, '60000.000升')).toContainText('待提交')
  expect(app.sent(`${api}/update`)).toMatchObject([
    { applyType: '51', receiptStatus: 0, id: expect.anything(), fuelNo: 60206792, truckFlag: 1 },
  ])
})

test('whoever saved an application and got no answer is asked before they hand it in', async ({
  app,
  front,
}) => {
  await app.open('pages/fuelrun/fuelApplication/DailyTankcleaning', { user: 'clerk' })
  await app.choose('油罐号', '02')
  await front.getByPlaceholder('请输入数量').fill('10')
  await front.locator('textarea').fill('检修')
  app.answer({ [`${api}/save`]: lost })
  await app.press('保存')
  await app.confirm()
  await expect(front.getByText('请求超时')).toBeVisible()
  await app.press('提交')
  await expect(front.getByText('上次提交没有收到结果，可能已经成功。')).toBeVisible()
})

test('an application that is made after midnight belongs to the days of the list', async ({
  app,
  front,
  page,
}) => {
  const midnight = new Date().setHours(24, 0, 0, 0)
  const days = () => app.sent(`${api}/page`).at(-1).data
  await page.clock.setFixedTime(midnight - 60_000)
  await app.open(applications, { user: 'clerk' })
  await card(app, '待提交').click()
  await expect(front.getByPlaceholder('请输入数量')).toHaveValue('20.000')
  const { startTime, endTime } = days()
  await page.clock.setFixedTime(midnight + 60_000)
  await app.press('保存')
  await app.confirm()
  await app.shows(applications)
  await expect.poll(() => days().endTime > endTime && days().startTime > startTime).toBe(true)
})

test('who approves a transfer names another station and one of its tanks', async ({
  app,
  front,
}) => {
  // The branch, whose stations are offered, comes late.
  const answer = await app.hold('/getParentByCode*')
  await app.open(applications)
  await card(app, '调拨出库').first().click()
  const tank = app.row('油罐号').getByRole('combobox')
  const choose = async (station: string) => {
    await app.row('调入站').click()
    await app.shows(stations)
    await front.getByText(station).click()
    await app.shows('pages/fuelrun/fuelApplication/TransferOutbound')
  }

  await choose('成都人民南路加油站')
  answer()
  await app.choose('油罐号', '04')
  await expect(front.locator('.oil-monitor')).toContainText('0号柴油')
  await choose('成都天府大道加油站')
  await expect(front.getByText('调出站不能作为调入站!')).toBeVisible()
  await expect(tank).toHaveText('04')
  // The tank belonged to the station before.
  await choose('成都武侯大道加油站')
  await expect(tank).toHaveText('请选择')
  await app.choose('油罐号', '04')
  await app.press('同意')
  await app.shows(applications)
  expect(app.sent(`${api}/approval`)).toMatchObject([
    { fromStationCode: 'S-51-01-003', fromStationName: '成都武侯大道加油站', fromTankNo: '04' },
  ])
})

test('who approves a transfer without a choice of their own keeps a colleague’s', async ({
  app,
  front,
}) => {
  await app.open(applications)
  await card(app, '调拨出库').first().click()
  await expect(app.row('调入站')).toBeVisible()
  const [{ receiptNo }] = app.sent(receipt)
  const receiver = {
    fromStationCode: 'S-51-01-003',
    fromStationName: '成都武侯大道加油站',
    fromTankNo: '04',
  }
  const record = { receiptNo, applyType: '1', receiptStatus: 2, approvalAuth: true, ...receiver }
  app.answer({ [receipt]: ok(record) })
  await app.press('同意')
  await app.shows(applications)
  expect(app.sent(`${api}/approval`)).toMatchObject([receiver])
  await expect(front.getByText('调拨出库').first()).toBeVisible()
})

test('a draft that a colleague has handed in isn’t made a draft again', async ({ app, front }) => {
  await app.open(applications, { user: 'clerk' })
  await card(app, '待提交').click()
  await expect(front.getByPlaceholder('请输入数量')).toHaveValue('20.000')
  const record = ok({ receiptStatus: 2 })
  app.answer({ [receipt]: record })
  for (const [button, agreement] of [
    ['保存', '确认'],
    ['提交', '提交'],
  ] as const) {
    await app.press(button)
    await app.confirm(agreement)
    await expect(front.getByText('该申请已提交')).toBeVisible()
    await expect(front.getByText('该申请已提交')).toHaveCount(0)
  }
  expect([...app.sent(`${api}/update`), ...app.sent(`${api}/submit`)]).toEqual([])
})

test('an approver is asked about doubts, and only a refusal needs a comment', async ({
  app,
  front,
}) => {
  await app.open(applications)
  const urea = card(app, '试机不回罐用尿素')
  await urea.click()
  await app.press('同意')
  const doubts = front.getByText('预计执行日期已过，是否仍然同意？')
  await expect(doubts).toBeVisible()
  await app.confirm('取消')
  await app.press('拒绝')
  await expect(front.getByText('请填写审批意见!')).toBeVisible()
  await app.press('同意')
  await expect(doubts).toBeVisible()
  await app.press('同意')
  await app.shows(applications)
  await expect(urea).toContainText('已通过')
  expect(
    app.sent(`${api}/approval`).map(({ receiptItemList }) => receiptItemList[0]),
  ).toMatchObject([{ forceMark: '' }, { forceMark: '' }, { forceMark: '2' }])
})

test('an application is made also where the back end refuses its choices', async ({
  app,
  front,
}) => {
  const dictionaries = 'GET /msdatamgtapi/bc-masterdata/dict/getDictItemListByCode'
  const answers = { [dictionaries]: fail('1', '未查询到数据') }
  await app.open(applications, { user: 'clerk', answers })
  await app.press('新建')
  await front.getByRole('radio', { name: '倒罐' }).click()
  await expect(app.row('倒出油罐号')).toBeVisible()
})

test('an application that can’t be taken back says why, and can be tried again', async ({
  app,
  front,
}) => {
  await app.open(applications, {
    user: 'clerk',
    answers: { [`${api}/cancel`]: fail('1', '请稍后再试') },
  })
  await card(app, '倒罐').first().click()
  await app.press('撤回')
  await app.confirm()
  await expect(front.getByText('请稍后再试')).toBeVisible()
  app.answer({ [`${api}/cancel`]: ok() })
  await app.press('撤回')
  await app.confirm()
  await app.shows(applications)
})

test('a branch follows the applications of the station that it looks for', async ({
  app,
  front,
}) => {
  await app.open(applications, { user: 'supervisor' })
  const asked = () => app.sent(`${api}/page`).at(-1).data
  await card(app, '待提交').click()
  await expect(front.getByText('非本人无权编辑！')).toBeVisible()
  await app.confirm()

  await front.locator('.cl-search').click()
  await app.shows(stations)
  await front.getByRole('textbox').fill('人民南路')
  await front.getByText('成都人民南路加油站').click()
  await app.shows(applications)
  await expect(front.getByText('暂无数据')).toBeVisible()
  expect(asked()).toMatchObject({ stationCode: ['S-51-01-002'], applyTypeList: [] })

  await app.press('重置')
  await app.press('类型')
  await front.getByText('工程清罐', { exact: true }).click()
  await front.getByText('自用油', { exact: true }).click()
  await front.getByText('审批中', { exact: true }).click()
  await app.confirm()
  await expect(front.locator('.fuel-list-item')).toHaveCount(1)
  expect(asked()).toMatchObject({
    stationCode: [],
    applyTypeList: ['22', '53'],
    receiptStatus: '2',
  })
})

test('tanks show how full they are, in red where that is too little or too much', async ({
  app,
  front,
}) => {
  const tank = { warningLow: '100', warningHigh: '900', tankCapacity: 1000 }
  const tanks = [
    { ...tank, fuelVolume: '440', fuelWaterVolume: '450' },
    { ...tank, fuelVolume: 900, fuelWaterVolume: 900 },
    { ...tank, fuelVolume: 440, fuelWaterVolume: 450, tankCapacity: 0 },
  ]
  await app.open('pages/fuelrun/oilsdashboard/index', {
    answers: {
      'POST /generalmgtapi/bc-stationop/fuelTank/getTankRealTimeInventory': ok(tanks),
    },
  })
  const drawings = front.locator('.oil-tank')
  await expect(drawings).toHaveText([/45\.00%/, /90\.00%/, /^人工计量\s*0%/])
  const colours = await front
    .locator('.fuel-bar__liquid')
    .evaluateAll((liquids) => liquids.map((liquid) => getComputedStyle(liquid).backgroundColor))
  const [blue, red] = ['rgb(69, 122, 230)', 'rgb(255, 49, 65)']
  expect(colours).toEqual([blue, red, blue])
})

import { expect, fail, lost, ok, test } from './harness'
import { field } from './store-page'

const dictionary = 'GET /msdatamgtapi/bc-masterdata/dict/getDictItemListByCode'
const refused = { [dictionary]: fail('1', '字典异常') }
const again = '加载失败，点击重试'

test('a form fetches its choices itself, and offers those that were refused again', async ({
  app,
}) => {
  const query = { funcKey: 'apply', operateKey: 'add' }
  await app.open('pages/device/repair/detail', { query, answers: refused })
  await expect(app.row('问题来源')).toContainText(again)
  app.answer({ [dictionary]: undefined })
  await app.row('紧急程度').getByText(again).click()
  await app.choose('紧急程度', '紧急')
  await app.choose('问题来源', '员工上报')
})

test('a return goes without a reason when its choices are refused, and waits for lost ones', async ({
  app,
  front,
  page,
}) => {
  const returns = 'pages/nonfuel/orderDoods/cstoreop/orderRtnPlat'
  const save = 'POST /cstoreopapi/bc-procure/orderRtnPlat/save'
  await app.open(`${returns}/edit`, { user: 'clerk', answers: { [dictionary]: lost } })
  await app.press('添加')
  await front.getByText('雪岭矿泉水500ml').click()
  await app.press('确认添加')
  await field(app, '散零数量').fill('5')
  await app.press('保 存')
  await app.shows(`${returns}/edit`)
  await app.press('保 存')
  await expect(front.getByText('加载失败，请重新加载')).toBeVisible()
  expect(app.sent(save)).toEqual([])

  app.answer(refused)
  const answered = page.waitForResponse(/getDictItemListByCode/)
  await front.getByText(again).click()
  await answered
  await expect(front.getByText(again)).toBeVisible()
  await app.press('保 存')
  await expect.poll(() => app.sent(save)).toMatchObject([{ orderRtnPlat: [{ rtnReason: '' }] }])
})

test('labels of a list that were refused come by themselves a moment later', async ({
  app,
  front,
}) => {
  const names = 'GET /riskmgtapi/bc-riskmgt/common/queryCodeData'
  const answers = { ...refused, [names]: fail('1', '服务繁忙') }
  await app.open('pages/riskmgt/examine/index', { answers })
  await expect(front.getByText('20270100')).toBeVisible()
  await expect(front.getByText(/^(待核查|高危)$/)).toHaveCount(0)
  app.answer({ [dictionary]: undefined, [names]: undefined })
  await expect(front.getByText('待核查').first()).toBeVisible()
  await expect(front.getByText('高危').first()).toBeVisible()
})

test('so do the choices of a page on which nothing else shows them', async ({ app, front }) => {
  const applications = 'POST /generalmgtapi/bc-stationop/fuelApplication/page'
  const answers = { ...refused, [applications]: ok({ rows: [], totalRows: 0 }) }
  await app.open('pages/fuelrun/fuelApplication/index', { user: 'clerk', answers })
  await front.getByText('暂无数据').waitFor()
  app.answer({ [dictionary]: undefined })
  await app.press('新建')
  await expect(front.getByRole('radio', { name: '倒罐' })).toBeVisible()
})

import { expect, ok, road, test } from './harness'

const messages = 'pages/sysmgt/message/index'
const station = '/sysmgtapi/bc-message/station'
const page = `POST ${station}/page`

test('messages are filtered by type, state and age, counted from today', async ({
  app,
  front,
  page: phone,
}) => {
  await phone.clock.install({ time: new Date(2027, 2, 30, 23, 50) })
  await app.open(messages)
  const asked = () => app.sent(page).at(-1)
  const usual = { messageStatus: '', priority: '', messageType: '', receiveChannel: 12 }
  await expect.poll(asked).toEqual({
    current: 1,
    size: 15,
    data: { ...usual, startTime: '2027-02-28 00:00:00', endTime: '2027-03-31 00:00:00' },
  })

  await phone.clock.runFor('20:00')
  const choose = async (...options: string[]) => {
    await front.locator('.cl-filter').tap()
    for (const option of options) await front.getByRole('button', { name: option }).tap()
    await front.getByRole('button', { name: '确认' }).tap()
  }
  await choose('风控消息', '紧急且未读', '全部时间')
  await expect.poll(asked).toEqual({
    current: 1,
    size: 15,
    data: {
      ...{ messageStatus: '1', priority: '1', messageType: '2', receiveChannel: 12 },
      ...{ startTime: '', endTime: '2027-04-01 00:00:00' },
    },
  })
  await expect(front.locator('.cl-filter')).toHaveText('风控消息紧急且未读全部时间')
})

test('times of yesterday get their date on a phone that was left overnight', async ({
  app,
  front,
  page: phone,
}) => {
  const record = { id: 5, messageTitle: '盘点提醒', createTime: '2027-03-30 22:10:00' }
  await phone.clock.setFixedTime(new Date(2027, 2, 30, 23, 50))
  await app.open(messages, { answers: { [page]: ok({ rows: [record], totalRows: 1 }) } })
  await expect(front.getByText('22:10', { exact: true })).toBeVisible()
  await phone.clock.setFixedTime(new Date(2027, 2, 31, 7, 50))
  await front.getByRole('button', { name: '工作台' }).tap()
  await app.shows('pages/home/index/home')
  await front.getByRole('button', { name: '消息' }).tap()
  await expect(front.getByText('03-30 22:10')).toBeVisible()
})

test('types that come late leave what is picked in the filter', async ({ app, front }) => {
  const come = await app.hold('/getDictItemListByCode?dictCode=OPERATIONAL_NEWS_TYPE')
  await app.open(messages)
  await front.locator('.cl-filter').tap()
  await front.getByRole('button', { name: '只看未读' }).tap()
  come()
  await front.getByRole('button', { name: '风控消息' }).tap()
  await front.getByRole('button', { name: '确认' }).tap()
  await expect(front.locator('.cl-filter')).toHaveText('风控消息只看未读一个月内')
})

test('messages are read, or cleared all at once', road, async ({ app, front, page: phone }) => {
  await app.open(messages)
  const dots = front.locator('.message-row__unread')
  await expect(front.getByText('消息(3)')).toBeVisible()
  await expect(dots).toHaveCount(3)

  await front.getByText('现金缴存超时预警').first().tap()
  await expect(front.getByText('请尽快联系押运公司并补录缴存单。')).toBeVisible()
  await app.back()
  await expect(front.getByText('消息(2)')).toBeVisible()
  await expect(dots).toHaveCount(2)

  await front.getByText('清除未读').tap()
  await expect(front.getByText('可清除消息数：2条')).toBeVisible()
  await front.getByRole('button', { name: '确定' }).tap()
  await expect(front.getByText('清除成功')).toBeVisible()
  await expect(dots).toHaveCount(0)
  await expect(phone.getByText('消息(')).toHaveCount(0)
  await expect(phone.getByText('清除成功')).toBeHidden()

  await front.getByText('清除未读').tap()
  await expect(front.getByText('当前条件下无未读消息！')).toBeVisible()
})

test('new messages are announced and come with a tap', async ({ app, front, page: phone }) => {
  await app.open(messages)
  await expect(front.getByText('消息(3)')).toBeVisible()
  app.answer({
    [`POST ${station}/getStationMessageType`]: ok([{ count: '4' }, { count: 96 }]),
    [`GET ${station}/count`]: ok(100),
  })
  await front.getByRole('button', { name: '工作台' }).tap()
  await expect(front.getByText('99+', { exact: true })).toBeVisible()
  await front.getByRole('button', { name: '消息' }).tap()
  await expect(front.getByText('消息(99+)')).toBeVisible()
  await front.getByText('您有最新的未读消息！').tap()
  await expect(phone.getByText('您有最新的未读消息！')).toBeHidden()
  await expect.poll(() => app.sent(page)).toHaveLength(2)
})

test('what a message holds can neither run nor leave its place', async ({
  app,
  front,
  page: phone,
}) => {
  const record = {
    id: 5,
    messageTitle: '外部消息',
    messageContent:
      '<p>第一段<img src="data:," onerror="window.hacked = 1"></p><p>第二段</p>' +
      '<style>.message__title { display: none }</style><script>window.hacked = 2</script>',
    ...{ messageType: 2, messageTag: '巡检组', messageStatus: 2, priority: 2 },
    createTime: '2025-03-04 05:06:07',
  }
  await app.open(messages, {
    answers: { [page]: ok({ rows: [record], totalRows: 1 }), [`GET ${station}/get`]: ok(record) },
  })
  await expect(front.locator('.message-row')).toHaveText(/巡检组外部消息2025-03-04 05:06第一段$/)
  await front.getByText('外部消息').tap()
  await expect(front.getByText('第二段')).toBeVisible()
  await expect(front.getByRole('heading', { name: '外部消息' })).toBeVisible()
  expect(await phone.evaluate(() => 'hacked' in window)).toBe(false)

  // The browser tells that it refused to run the message's handler.
  const refusals = app.problems.splice(0)
  expect(refusals.filter((text) => !text.includes('Content Security Policy'))).toEqual([])
})

test('a notification opens its message, which leads back to all; or them, once a form is left', async ({
  app,
  front,
}) => {
  await app.open('pages/home/index/home')
  await app.shows('pages/home/index/home')
  await app.notify('/pages/sysmgt/message/detail?id=905099')
  await app.shows('pages/sysmgt/message/detail')
  await app.back()
  await app.shows(messages)

  await app.open('pages/generalmgt/packetDepositApply/packagent/add', { user: 'clerk' })
  await front.getByPlaceholder('请输入银行封包号').fill('88001234')
  await app.notify(`/${messages}`)
  await app.confirm()
  await app.shows(messages)
})

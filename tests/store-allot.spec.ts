/*
 * Follows goods that one store transfers to another, first on the sending side and then on the
 * receiving side. Both work on two levels: the list of goods hands its quantities back to the edit
 * page, and saving there sends them to the back end. The tests therefore check the pages after the
 * first save and the request or the stock after the second. Others let a second user change the
 * same bill, or let the request for the goods fail, to see that no quantity is lost on the way.
 */
import { expect, lost, ok, road, test } from './harness'
import { card, field, rowsOf } from './store-page'

const sending = 'pages/nonfuel/orderDoods/cstorerun/allotOutStk'
const receiving = 'pages/nonfuel/orderDoods/cstorerun/allotInStk'
const api = 'POST /cstorerunapi/bc-dinventory'

test('a store counts what it gives to another one', road, async ({ app, front }) => {
  await app.open(`${sending}/index`, { user: 'clerk' })
  const bill = front.locator('.cl-card').first()
  await bill.click()
  await front.getByText('查看全部').click()
  await expect(front.getByText('待填写(5)')).toBeVisible()
  // A locator is looked up afresh on each use, so this one still finds the field after the page
  // has been left and opened again.
  const count = field(app, '实际调拨数量')
  await count.fill('-1')
  await count.blur()
  await expect(front.getByText('实际调拨数量不能为负数')).toBeVisible()
  // A refused quantity is replaced by 0, not by what stood there before.
  await expect(count).toHaveValue('0')
  await app.press('保 存')
  await expect(front.getByText('实际调拨数量不能都为0')).toBeVisible()
  await count.fill('20')
  await field(app, '备注', 1).fill('门店留用')
  // The taps that leave a refused quantity don't save the 0 in its place.
  const next = field(app, '实际调拨数量', 1)
  await next.fill('1.5')
  await front.getByRole('button', { name: '保 存' }).dblclick()
  await expect(front.getByText('该商品不能录入小数')).toBeVisible()
  await expect(next).toHaveValue('0')
  // A decimal point with nothing after it is no fraction: it is accepted and sent as 2.
  await next.fill('2.')
  await app.press('保 存')
  await app.shows(`${sending}/edit`)

  await front.getByText('查看全部').click()
  await expect(front.getByText('已填写(2)')).toBeVisible()
  // The list's own save has to hand the quantities over, or they would be gone on opening it
  // again.
  await expect(count).toHaveValue('20')
  await app.back()
  await app.shows(`${sending}/edit`)
  await app.press('保 存')
  await app.shows(`${sending}/index`)
  const [{ allotOutStk, allotOutStkPlu }] = app.sent(`${api}/allotOutStk/save`)
  expect(allotOutStk).toMatchObject([{ $state: 'MODIFIED', inOrgCode: 'S-51-01-002' }])
  expect(allotOutStkPlu).toHaveLength(5)
  // The three untouched lines are sent along. An empty object matches whatever they hold, while
  // the array still has to have five entries.
  expect(allotOutStkPlu).toMatchObject([
    { $state: 'MODIFIED', relAllotNum: '20' },
    { $state: 'MODIFIED', relAllotNum: '2', remark: '门店留用' },
    {},
    {},
    {},
  ])
})

test('a store sends goods, calls them back, and gives the transfer up', async ({ app, front }) => {
  await app.open(`${sending}/index`, { user: 'clerk' })
  const sent = card(app, '单据状态 : 已出库')
  // The card is found again by its bill number, because the state that sent looks for changes with
  // the first action.
  const bill = card(app, (await sent.getByText(/DC\d/).textContent())!)
  // Each action starts from the state the one before has left. 撤回 comes twice because the bill has
  // to be back at 待出库 before it can be given up.
  for (const [action, state] of [
    ['撤回', '待出库'],
    ['出库', '已出库'],
    ['撤回', '待出库'],
    ['作废', '已作废'],
  ] as const) {
    await bill.getByRole('button', { name: action }).click()
    await app.confirm()
    await expect(bill).toContainText(`单据状态 : ${state}`)
  }
  // A bill that was given up offers no further action, and its quantities below can be looked at
  // but not changed.
  await expect(bill.getByRole('button')).toHaveCount(0)

  await bill.click()
  await front.getByText('查看全部').click()
  await expect(field(app, '实际调拨数量')).toBeDisabled()
  await app.press('关 闭')
  await app.shows(`${sending}/edit`)
  await app.press('关 闭')
  await app.shows(`${sending}/index`)
})

test(
  'a store counts what has arrived, and takes it into its stock',
  road,
  async ({ app, front }) => {
    await app.open(`${receiving}/index`, { user: 'clerk' })
    const bill = front.locator('.cl-card').first()
    await bill.click()
    await app.press('保 存')
    await expect(front.getByText('实际调拨数量不能都为0')).toBeVisible()
    await front.getByText('查看全部').click()
    await expect(front.getByText('24.0000')).toBeVisible()
    // One less than the 24 that were sent, so that the stock check below can tell the counted
    // quantity from the sent one.
    await field(app, '实际调拨数量').fill('23')
    await app.press('保 存')
    await app.shows(`${receiving}/edit`)
    await app.press('保 存')
    await app.shows(`${receiving}/index`)
    expect(app.sent(`${api}/allotInStk/save`)).toMatchObject([
      {
        allotInStk: [{ $state: 'MODIFIED' }],
        allotInStkPlu: [{ relAllotNum: '23' }, {}, {}, {}, {}],
      },
    ])

    const { stock, warehouses, goods } = app.backend.chain.store
    // Reads the stock of the back end directly. The difference of two readings is used, so the
    // test does not depend on what the store starts with.
    const count = () => stock.of(warehouses[0]!.whId, goods[0]!.pluId)
    const before = count()
    await bill.getByRole('button', { name: '入库' }).click()
    await app.confirm()
    await expect(front.getByText('入库成功')).toBeVisible()
    // Saving the count has not touched the stock; booking it in adds the counted 23, not 24.
    expect(count() - before).toBe(23)
    await expect(bill).toContainText('入库人 : 周晓彤')
    await bill.click()
    await expect(front.getByRole('button', { name: '关 闭' })).toBeVisible()
  },
)

test('two clerks count the goods of one transfer, each some of them', async ({ app, front }) => {
  await app.open(`${sending}/index`, { user: 'clerk' })
  await front.locator('.cl-card').first().click()
  await front.getByText('查看全部').click()
  await field(app, '实际调拨数量', 1).fill('2')
  await app.press('保 存')
  await app.shows(`${sending}/edit`)

  // Acts as a second user by calling the back end directly, while the page still holds the goods
  // as they were before.
  const ask = app.asking('manager')
  const [bill] = await rowsOf(ask, `${api}/allotOutStk/pageAllotOutStkList`)
  const lines = () =>
    rowsOf(ask, `${api}/allotOutStk/getAllotOutStkPluList`, { billNo: bill!.billNo })
  const [first] = await lines()
  // The manager counts the first line; the clerk's page, which has counted the second, knows
  // nothing of it.
  await ask(`${api}/allotOutStk/save`, {
    allotOutStk: [{ ...bill, $state: 'MODIFIED' }],
    allotOutStkPlu: [{ ...first, $state: 'MODIFIED', relAllotNum: '20' }],
  })
  await app.press('保 存')
  await app.shows(`${sending}/index`)
  // Both counts have to survive. If the page's save wrote its old first line back, the 20 would be
  // lost.
  expect((await lines()).map(({ relAllotNum }) => relAllotNum)).toEqual(['20', '2', '0', '0', '0'])
})

test('a transfer whose goods are missing can only be loaded again, and asks before its quantities are dropped', async ({
  app,
  front,
}) => {
  const goods = `${api}/allotOutStk/getAllotOutStkPluList`
  // The request for the goods gets no usable answer, which leaves the bill without its lines.
  await app.open(`${sending}/index`, { user: 'clerk', answers: { [goods]: lost } })
  await front.locator('.cl-card').first().click()
  const again = front.getByText('重新加载')
  await expect(again).toBeVisible()
  // Saving is not offered until the goods are there, as it could otherwise store a bill without
  // them.
  await expect(front.getByRole('button', { name: '保 存' })).toHaveCount(0)
  app.answer({ [goods]: ok({ rows: [{ pluId: '1', unitAry: 0, relAllotNum: '4.0000' }] }) })
  await again.click()
  await front.getByText('查看全部').click()
  const count = field(app, '实际调拨数量')
  // Whoever only looks into the field loses nothing.
  await count.focus()
  await count.blur()
  await expect(count).toHaveValue('4.0000')
  // A real change, unlike the mere visit above, makes the page ask before it is left.
  await count.fill('3')
  await app.back()
  await expect(front.getByText('你有未提交的表单,请确认是否退出？')).toBeVisible()
  await app.confirm()
  await app.shows(`${sending}/edit`)
})

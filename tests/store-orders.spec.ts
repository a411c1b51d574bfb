/*
 * Tests how a store orders goods: by scanning, from a template, from the cart or by choosing them
 * from categories. An order is first saved and then submitted in a second request, and its amounts
 * are worked out by the back end after each change of quantity. Many tests let one of these
 * requests fail and check that trying again neither repeats a step that succeeded nor skips one
 * that did not. Quantities are typed key by key where it matters, since the pages react while the
 * user is still typing. The cart keeps its own quantities and sends them as they change.
 */
import { type App, expect, fail, lost, ok, road, test } from './harness'
import { card, pressUnder, rowsOf } from './store-page'

const base = 'pages/nonfuel/orderDoods'
const orders = `${base}/procuremgt/orderGoodsApply/index`
const editor = `${base}/procuremgt/orderGoodsApply/edit`
const cart = `${base}/cstoreop/shoppingCart/index`
const api = 'POST /cstoreopapi/bc-procure'

const countOf = (app: App, name: string) => card(app, name).locator('.stepper input')

/**
 * The text box stands in for the phone's scanner. The default code belongs to the water that most
 * scanning tests look for.
 */
async function scan(app: App, code = '6901234567892') {
  await app.front.getByText('扫码添加').click()
  await app.front.getByRole('textbox', { name: '扫一扫' }).fill(code)
  await app.confirm()
}

test('an order whose submission failed is handed in later, not stored twice', async ({
  app,
  front,
  page,
}) => {
  await app.open(orders, { user: 'clerk' })
  await app.press('新增订货申请')
  await scan(app)
  await expect(countOf(app, '冰泉天然水550ml')).toHaveValue('0')
  await expect(card(app, '冰泉天然水550ml')).toContainText(/库存：\d+\.0000/)
  await scan(app)
  await expect(front.getByText('该商品已存在')).toBeVisible()

  await app.press('提 交')
  // A scanned line starts at 0 and may not be handed in like that: at least one pack is needed.
  await expect(front.getByText('第1行，商品10010001订货数量小于最小起订量1箱')).toBeVisible()
  await countOf(app, '冰泉天然水550ml').click()
  await page.keyboard.type('3')
  // Three packs of 24 pieces make 72.
  await expect(front.getByText('订货数量: 72')).toBeVisible()

  // Saving still works, only submitting fails, which leaves an order that is stored but not handed
  // in.
  app.answer({ [`${api}/orderGoodsApply/submit`]: fail('1', '审批流程异常') })
  await app.press('提 交')
  await expect(front.getByText('审批流程异常')).toBeVisible()
  const [stored] = app.sent(`${api}/orderGoodsApply/save`)
  expect(stored).toMatchObject({
    orderGoodsApplyPlu: [
      { pluCode: '10010001', packetNum: 3, orderNum: '72', serialNo: '1', $state: 'ADDED' },
    ],
    orderGoodsApply: [
      { billNo: '*', billStatus: '01', orderType: '2', orgCode: 'S-51-01-001', createBy: null },
    ],
  })
  // The amounts belong to the quantity, however fast it was handed in.
  expect(stored.orderGoodsApplyPlu[0].orderInTotal).toBe('97.92')

  const submitted = app.sent(`${api}/orderGoodsApply/submit`)[0]
  app.answer({ [`${api}/orderGoodsApply/submit`]: ok() })
  await app.press('提 交')
  await app.shows(orders)
  // The second attempt must go straight to submitting. Another save with billNo * would create a
  // second order.
  expect(app.sent(`${api}/orderGoodsApply/save`)).toHaveLength(1)
  // Both submissions are for the same stored order, so their requests have to be equal.
  expect(app.sent(`${api}/orderGoodsApply/submit`)[1]).toEqual(submitted)
  await expect(card(app, submitted.orderGoodsApplyList[0].billNo)).toHaveCount(1)
})

test(
  'a stored order takes goods from a template, changes its packing, is handed in and withdrawn',
  road,
  async ({ app, front }) => {
    await app.open(orders, { user: 'clerk' })
    await card(app, '未提交').click()
    await expect(front.getByText('商品数量: 17')).toBeVisible()

    // The stored order goes from 17 goods to 16 here; the template later adds 6, which gives the
    // 22 below.
    await pressUnder(card(app, '原味葵花籽160g'), '删除')
    await expect(front.getByText('商品数量: 16')).toBeVisible()

    const nuts = card(app, '每日坚果175g')
    const packs = await countOf(app, '每日坚果175g').inputValue()
    // Choosing the packing it already has leaves the quantity alone. A different one sets it to 0,
    // because a number of cartons means nothing in bags.
    for (const [packing, count] of [
      ['箱', packs],
      ['袋', '0'],
    ] as const) {
      await nuts.locator('.order-line__packing').click()
      await app.shows(`${base}/procuremgt/Reference/packing`)
      await front.getByText(packing, { exact: true }).click()
      await app.press('确 定')
      await app.shows(editor)
      await expect(countOf(app, '每日坚果175g')).toHaveValue(count)
    }
    // One bag, which is sent below as packetNum 1 and orderNum 1; the price 20.3320 gives an
    // amount of 20.33.
    await nuts.getByLabel('增加').click()

    await front.getByText('引用模板').click()
    await front.getByText('夏季饮料补货').click()
    await app.press('确定')
    await expect(front.getByText('商品数量: 22')).toBeVisible()

    await app.press('提 交')
    await app.shows(orders)
    // Just the lines that changed are sent: one modified, the six from the template and the
    // deleted one. The other 15 of the 22 stay out of the request.
    expect(app.sent(`${api}/orderGoodsApply/save`)).toMatchObject([
      {
        orderGoodsApplyPlu: [
          {
            ...{ pluName: '每日坚果175g', $state: 'MODIFIED', packetNum: 1, orderNum: '1' },
            ...{ orderPurPrice: '20.3320', orderInTotal: '20.33' },
          },
          ...Array(4).fill({ $state: 'ADDED', remark: '该商品不在智能补货清单内' }),
          ...Array(2).fill({ $state: 'ADDED', remark: '该商品超出预警预制范围' }),
          { pluName: '原味葵花籽160g', $state: 'DELETED' },
        ],
        orderGoodsApply: [{ $state: 'MODIFIED', objectKey: [expect.any(String)] }],
      },
    ])

    // The number is taken from the submission, as the order is followed from one tab to the next
    // by it.
    const [{ billNo }] = app.sent(`${api}/orderGoodsApply/submit`)[0].orderGoodsApplyList
    await front.getByRole('tab', { name: '审核中' }).click()
    await card(app, billNo).getByRole('button', { name: '撤回' }).click()
    await app.confirm()
    await expect(card(app, billNo)).toHaveCount(0)

    // A withdrawn order is open again, and so it can be deleted.
    await front.getByRole('tab', { name: '未提交' }).click()
    await expect(card(app, billNo)).toContainText('订货数量: ')
    await pressUnder(card(app, billNo), '删除')
    await app.confirm()
    await expect(card(app, billNo)).toHaveCount(0)
  },
)

test('an order that a colleague has changed is saved, and its new goods once, though the answer is lost', async ({
  app,
  front,
  page,
}) => {
  const order = `${api}/orderGoodsApply`
  await app.open(orders, { user: 'clerk' })
  await front.locator('.cl-card').first().click()
  await scan(app)
  const count = countOf(app, '冰泉天然水550ml')
  await count.click()
  await page.keyboard.type('3')
  await count.blur()

  const ask = app.asking('manager')
  const list = `${order}/pageOrderGoodsApplyList`
  const [bill] = await rowsOf(ask, list, { '=billStatus': '01' })
  // The manager saves the same order unchanged. That alone raises its version, so the copy on the
  // page is outdated.
  await ask(`${order}/save`, { orderGoodsApply: [bill], orderGoodsApplyPlu: [] })
  // The next save from the page reaches the back end, but the page learns nothing of it.
  await app.loseAnswer('/orderGoodsApply/save')
  await app.press('保 存')
  await expect(front.getByText('请求超时')).toBeVisible()
  await app.press('保 存')
  await app.confirm()
  await app.shows(orders)
  // The first recorded save is left out. The next must carry version 2, although the page had
  // loaded the order before the manager's save. The repeat has version 3 and sends the goods as
  // MODIFIED, since ADDED would store them a second time.
  const [, ...saves] = app.sent(`${order}/save`)
  expect(saves).toMatchObject([
    { orderGoodsApply: [{ version: '2' }], orderGoodsApplyPlu: [{ $state: 'ADDED' }] },
    { orderGoodsApply: [{ version: '3' }], orderGoodsApplyPlu: [{ $state: 'MODIFIED' }] },
  ])
})

test('goods of the cart become an order, in packs and loose pieces', async ({ app, front }) => {
  await app.open(cart, { user: 'clerk' })
  const coffee = card(app, '冷萃黑咖啡280ml')
  await countOf(app, '冷萃黑咖啡280ml').fill('')
  // Typed as two keys, which is why the cart sends 3 and then 32 below.
  await countOf(app, '冷萃黑咖啡280ml').pressSequentially('32')
  await expect(coffee).toContainText('174.08')
  await countOf(app, '蜂蜜柚子茶500ml').fill('')
  await countOf(app, '蜂蜜柚子茶500ml').pressSequentially('03')
  // The refused input falls back to 1 and sends no update: the two requests below are both from
  // the coffee.
  await expect(front.getByText('数量只能输入正整数')).toBeVisible()
  await expect(countOf(app, '蜂蜜柚子茶500ml')).toHaveValue('1')
  await expect
    .poll(() => app.sent('POST /cstorerunapi/bc-procure/shoppingCart/update'))
    .toMatchObject([{ pluNum: 3 }, { pluNum: 32 }])

  await app.press('生成订货申请')
  await expect(front.getByText('请选择商品')).toBeVisible()
  await coffee.getByRole('checkbox').click()
  await card(app, '原味葵花籽160g').getByRole('checkbox').click()
  await app.press('生成订货申请')
  // One expired product among the ticked ones holds up the whole order until it is unticked.
  await expect(front.getByText('当前勾选商品中存在已失效')).toBeVisible()
  await card(app, '原味葵花籽160g').getByRole('checkbox').click()
  await app.press('生成订货申请')

  // The 32 pieces are split into 2 packs and 2 loose ones, which makes a pack 15: 2 × 15 + 2 = 32.
  // Both numbers are in the request below.
  await expect(countOf(app, '冷萃黑咖啡280ml')).toHaveValue('2')
  await expect(front.getByText('订货数量: 32')).toBeVisible()
  await app.press('保 存')
  await app.shows(cart)
  await expect(front.getByText('购物车: ( 4 )')).toBeVisible()
  expect(app.sent(`${api}/orderGoodsApply/save`)).toMatchObject([
    {
      orderGoodsApplyPlu: [
        { packetNum: '2', scatteredNum: '2', shoppingCartId: 4403, warningStatus: 1 },
      ],
      orderGoodsApply: [{ shoppingCartIds: '4403' }],
    },
  ])
})

test('the first digit of a quantity can be corrected', async ({ app, page }) => {
  await app.open(cart, { user: 'clerk' })
  const count = countOf(app, '冷萃黑咖啡280ml')
  await count.fill('105')
  await count.press('Home')
  await count.press('Delete')
  // Without its first digit, 105 reads 05 in the box. Turning that into 5 at once would move the
  // digits under the user's hands, and the 2 would not make 205.
  await page.keyboard.type('2')
  await expect(count).toHaveValue('205')
  await count.press('Home')
  await count.press('Delete')
  // Leaving the field ends the typing, so now 05 does become 5 and is sent. The list below has no
  // update for the moment when 05 stood there before the 2.
  await count.blur()
  await expect(count).toHaveValue('5')
  await expect
    .poll(() => app.sent('POST /cstorerunapi/bc-procure/shoppingCart/update'))
    .toMatchObject([{ pluNum: 105 }, { pluNum: 205 }, { pluNum: 5 }])
})

test('what is unticked after a refusal stays unticked', async ({ app, front }) => {
  const remove = 'POST /cstorerunapi/bc-procure/shoppingCart/delete'
  await app.open(cart, { user: 'clerk', answers: { [remove]: fail('1', '请稍后再试') } })
  const boxOf = (name: string) => card(app, name).getByRole('checkbox')
  const removeTicked = async () => {
    await front.locator('.cart__head').getByRole('button').click()
    await app.confirm()
  }
  // Two products are ticked and their removal is refused. The user then unticks one, and the
  // second removal must go by the ticks as they are now.
  await boxOf('冷萃黑咖啡280ml').click()
  await boxOf('蜂蜜柚子茶500ml').click()
  await removeTicked()
  await expect(front.getByText('请稍后再试')).toBeVisible()
  await boxOf('蜂蜜柚子茶500ml').click()
  app.answer({ [remove]: undefined })
  await removeTicked()
  await expect(card(app, '冷萃黑咖啡280ml')).toHaveCount(0)
  // The product is still in the cart, and the reload after the removal has not brought its old
  // tick back.
  await expect(boxOf('蜂蜜柚子茶500ml')).not.toBeChecked()
})

test('an order asks again for whatever it could not get, and begins with all goods', async ({
  app,
  front,
  page,
}) => {
  const limits = 'POST /procuremgtapi/bc-procure/orderGoodsApply/queryOrderGoodsParam'
  const goods = `${api}/orderGoodsApply/importPlu`
  // Both things the order needs at the start are missing: its limits and the goods from the cart.
  await app.open(cart, { user: 'clerk', answers: { [limits]: lost, [goods]: lost } })
  await card(app, '冷萃黑咖啡280ml').getByRole('checkbox').click()
  await app.press('生成订货申请')
  // The first round restores the limits and the second the goods. In each, the page must offer a
  // reload and no way to save.
  for (const endpoint of [limits, goods]) {
    await expect(front.getByText('加载失败')).toBeVisible()
    await expect(page.getByText('保 存')).toHaveCount(0)
    app.answer({ [endpoint]: undefined })
    await app.press('重新加载')
    // Waits until the goods have been asked for. Otherwise the second round could take the first
    // failure, still on the screen, for its own and lift the next one too early.
    await expect.poll(() => app.sent(goods).length).toBeGreaterThan(0)
  }
  await expect(card(app, '冷萃黑咖啡280ml')).toBeVisible()

  // A job that makes lines goes on, whether or not its state can be had.
  const job = `${api}/common/queryRedisByKey`
  app.answer({
    // Loses the first question about the job and then withdraws itself, so that the following one
    // is answered.
    [job]: () => {
      app.answer({ [job]: undefined })
      return lost
    },
  })
  await front.getByText('引用模板').click()
  await front.getByText('夏季饮料补货').click()
  await app.press('确定')
  await expect(front.getByText('商品数量: 6')).toBeVisible()
})

test('goods of the cart that the back end leaves out of an order stay in the cart', async ({
  app,
  page,
}) => {
  // The import succeeds but returns no goods, so the ticked coffee does not become a line of the
  // order.
  await app.open(cart, { user: 'clerk', answers: { [`${api}/orderGoodsApply/importPlu`]: ok() } })
  await card(app, '冷萃黑咖啡280ml').getByRole('checkbox').click()
  await app.press('生成订货申请')
  await scan(app)
  await countOf(app, '冰泉天然水550ml').click()
  await page.keyboard.type('2')
  await app.press('保 存')
  await app.shows(cart)
  // Just the scanned water is ordered. The cart entry must not be named in the request, or it
  // would count as ordered and leave the cart.
  expect(app.sent(`${api}/orderGoodsApply/save`)).toMatchObject([
    { orderGoodsApply: [{ shoppingCartIds: '' }], orderGoodsApplyPlu: [{ pluCode: '10010001' }] },
  ])
})

test('an order is only stored with the amounts of its quantities', async ({ app, front, page }) => {
  const amounts = `${api}/common/calDrcTotal`
  await app.open(editor, { user: 'clerk' })
  await scan(app)
  await countOf(app, '冰泉天然水550ml').click()
  // Set before the quantity is typed, so it is the calculation for this very quantity that gets
  // lost.
  app.answer({ [amounts]: lost })
  await page.keyboard.type('2')
  await app.press('保 存')
  await expect(front.getByText('金额未能计算，请重试')).toBeVisible()
  app.answer({ [amounts]: undefined })
  await app.press('保 存')
  // A single save is expected, so the refused attempt sent nothing. Two packs are 48 pieces, at
  // 1.36 each 65.28.
  await expect
    .poll(() => app.sent(`${api}/orderGoodsApply/save`))
    .toMatchObject([{ orderGoodsApplyPlu: [{ orderNum: '48', orderInTotal: '65.28' }] }])
})

test('goods stay ticked over categories, labels and searches', async ({ app, front }) => {
  await app.open(editor, { user: 'clerk', query: { isEdit: true } })
  await front.getByText('添加商品').click()
  const boxes = front.locator('.goods-info').getByRole('checkbox')
  await boxes.nth(1).click()
  await front.getByRole('tab', { name: '日用百货' }).click()
  // Selects the goods of this category and adds them to the one from before, which gives 5; the
  // next tap takes one away again.
  await front.getByText('全选').click()
  await expect(front.getByText('确认添加(5)')).toBeVisible()
  await boxes.nth(0).click()

  await front.getByRole('tab', { name: '推荐' }).click()
  await expect(front.getByRole('tab', { name: '热销爆款', selected: true })).toBeVisible()
  await front.getByPlaceholder('请输入商品名称').fill('湿巾')
  // The wipes were ticked in another tab. Found by a search here, they must show the same tick.
  await expect(boxes).toHaveCount(1)
  await expect(boxes).toBeChecked()
  await front.getByRole('tab', { name: '分类' }).click()
  await expect(boxes.nth(1)).toBeChecked()
  await expect(card(app, '冰泉天然水1.5L')).toContainText(/库存 : [1-9]/)

  await app.back()
  await expect(front.getByText('已选内容尚未添加，确认退出？')).toBeVisible()
  // Declining to leave keeps the page and its four chosen goods.
  await app.confirm('取消')
  await front.getByText('确认添加(4)').click()
  await app.shows(editor)
  await expect(front.getByText('商品数量: 4')).toBeVisible()
  // The goods are asked for in one request, in this order, with one loose piece each. The one that
  // was unticked is missing.
  expect(app.sent(`${api}/orderGoodsApply/importPlu`)[0].orderGoodsApplyPlu).toEqual(
    ['10010002', '10010029', '10010030', '10010031'].map((pluCode) => ({
      $state: 'ADDED',
      pluCode,
      remark: '',
      scatteredNum: '1',
    })),
  )
})

test('a store that has used up its orders gets no goods into another one', async ({
  app,
  front,
}) => {
  // Goods handed over in the address of the page, the way an order can begin with something in it
  // already.
  const shoppIngParams = JSON.stringify({ shoppingInfo: [{ pluCode: '10010001', pluNum: 1 }] })
  // Three orders are allowed and three have been placed. The limit arrives as text and the count
  // as a number, and the page has to compare them all the same.
  await app.open(editor, {
    user: 'clerk',
    query: { isEdit: true, shoppIngParams },
    answers: {
      'POST /procuremgtapi/bc-procure/orderGoodsApply/queryOrderGoodsParam': ok({
        ordTimes: '3',
        currentOrdTimes: 3,
      }),
    },
  })
  await expect(front.getByText('已超出最大订货次数，不允许订货')).toBeVisible()
  await front.getByText('智能补货').click()
  await expect(front.getByText('请先输入网点信息')).toBeVisible()
  await app.press('保 存')
  await expect(front.getByText('请先选择网点')).toBeVisible()
  // Not even the goods from the address may be imported, since there is no station that could
  // order them.
  expect(app.sent(`${api}/orderGoodsApply/importPlu`)).toEqual([])
})

test('nothing is added to a stored order, nor saved over it, before its lines are there', async ({
  app,
  front,
}) => {
  const lines = `${api}/orderGoodsApply/getPluList`
  await app.open(orders, { user: 'clerk', answers: { [lines]: lost } })
  await card(app, '未提交').click()
  await expect(front.getByText('加载失败')).toBeVisible()
  // The pattern covers the three ways to add, submit and save. None may be offered while the lines
  // are missing, as a save could then overwrite the stored order; all three are back once the
  // lines have loaded.
  await expect(front.getByText(/扫码添加|提 交|保 存/)).toHaveCount(0)
  app.answer({ [lines]: ok({ rows: [{ pluCode: '10010001', pluName: '冰泉天然水550ml' }] }) })
  await app.press('重新加载')
  await expect(card(app, '冰泉天然水550ml')).toBeVisible()
  await expect(front.getByText(/扫码添加|提 交|保 存/)).toHaveCount(3)
})

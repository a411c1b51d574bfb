import { type App, expect, fail, lost, ok, road, test } from './harness'
import { card, field, pressUnder, rowsOf } from './store-page'

const pages = 'pages/nonfuel/orderDoods'
const receiving = `${pages}/procuremgt/stoRecOrg`
const returns = `${pages}/cstoreop/orderRtnPlat`
const audits = `${pages}/cstoreop/orderRtnPlatAudit`
const receipts = 'POST /cstorerunapi/bc-procure/stoRec'
const returnApi = 'POST /cstoreopapi/bc-procure/orderRtnPlat'
const calTotal = 'POST /procuremgtapi/bc-procure/common/calTotal'

/** Gives all goods that expire today's date. */
async function chooseDates(app: App) {
  await app.front.getByText('请选择').first().waitFor()
  while (await app.front.getByText('请选择').count()) {
    await app.front.getByText('请选择').first().click()
    await app.confirm()
    await expect(app.page.locator('.cl-popup')).toHaveCount(0)
  }
}

test('a store receives fewer goods than announced, and nothing is stored twice', async ({
  app,
  front,
}) => {
  await app.open(`${receiving}/index`, { user: 'clerk' })
  await front.locator('.cl-card').first().click()
  await app.press('一键收货')
  await expect(front.getByText('没有选择生产日期')).toBeVisible()
  await chooseDates(app)

  await front.getByText('编辑', { exact: true }).click()
  const count = field(app, '收货数量')
  await count.fill('41')
  await expect(front.getByText('收货数量不得大于计划数量减完成数量')).toBeVisible()
  await expect(count).toHaveValue('40')
  app.answer({ [calTotal]: fail('1', '请稍后再试') })
  await count.fill('2')
  await front.getByText('完成', { exact: true }).click()

  await app.back()
  await expect(front.getByText('你有未提交的表单,请确认是否退出？')).toBeVisible()
  await app.confirm('取消')

  // Totals that were refused are asked for once more.
  app.answer({
    [calTotal]: ok({ inTotal: 10.6, exTotal: 9.4 }),
    [`${receipts}/account`]: fail('1', '记账失败'),
  })
  await app.press('一键收货')
  await expect(front.getByText('记账失败')).toBeVisible()
  await app.back()
  await expect(front.getByText('收货单已保存，但尚未记账')).toBeVisible()
  await app.confirm('取消')
  app.answer({ [`${receipts}/account`]: ok() })
  await app.press('一键收货')
  await app.shows(`${receiving}/index`)

  const [{ stoRec, stoRecDt }, ...others] = app.sent(`${receipts}/save`)
  expect(others).toEqual([])
  expect(stoRec).toMatchObject([{ $state: 'ADDED', createByName: '周晓彤', billNo: '' }])
  expect(stoRecDt[0]).toMatchObject({ recCount: '2', recInTotal: '10.60', recExTotal: '9.40' })
  expect(stoRecDt[0]).not.toHaveProperty('_oldRow')
  const posted = app.sent(`${receipts}/account`)
  expect(posted).toHaveLength(2)
  expect(posted[1]).toEqual(posted[0])
})

test('a receipt stays until it is sent, and after a reload it is only posted', async ({
  app,
  front,
}) => {
  await app.open(`${receiving}/index`, {
    user: 'clerk',
    answers: { [`${receipts}/account`]: fail('1', '记账失败') },
  })
  const note = front.locator('.cl-card').nth(1)
  await note.click()
  await front.getByText('编辑', { exact: true }).click()
  await field(app, '收货数量').fill('2')
  await front.getByText('完成', { exact: true }).click()
  const answerAccount = await app.hold('/stoRec/account')
  await app.press('一键收货')
  await expect.poll(() => app.sent(`${receipts}/save`)).toHaveLength(1)
  await app.goBack()
  await expect(front.getByRole('status')).toHaveText('正在处理，请稍候')
  answerAccount()
  await expect(front.getByRole('status')).toHaveText('记账失败')
  await app.reload()
  await expect(front.locator('.line-field', { hasText: '收货数量' }).first()).toHaveText(/ 2$/)

  app.answer({ [`${receipts}/account`]: undefined })
  await app.press('一键收货')
  await app.shows(`${receiving}/index`)
  expect(app.sent(`${receipts}/save`)).toHaveLength(1)
  const posted = app.sent(`${receipts}/account`)
  expect(posted).toEqual([posted[0], posted[0]])

  // What is still to come of the note makes a receipt of its own.
  await note.click()
  await expect(front.getByText('编辑', { exact: true })).toBeVisible()
})

test('two clerks who receive one note never store more than has come', async ({
  app,
  front,
  page,
}) => {
  const open = `${receipts}/stoRecNote`
  const noteOf = (...received: number[]) =>
    ok({
      main: { billNo: 'TZ1' },
      dt: received.map((finCount, index) => ({
        serialNo: index + 1,
        pluName: `矿泉水${index + 1}`,
        isMngQaDays: '1',
        recCount: 10,
        finCount,
      })),
    })
  await app.open(`${receiving}/edit`, {
    user: 'clerk',
    query: { receiptBillNo: 'TZ1', dealStatus: '1', recType: '2' },
    answers: { [open]: noteOf(0, 0, 0), [`${receipts}/account`]: ok() },
  })
  await front.getByText('编辑', { exact: true }).click()
  await field(app, '收货数量', 1).fill('4')
  await front.getByText('完成', { exact: true }).click()
  await chooseDates(app)
  const makDate = new Date().toLocaleDateString('sv')

  app.answer({ [open]: noteOf(7, 5, 10) })
  await app.press('一键收货')
  await expect(front.getByText('部分商品已由他人收货，请核对数量后重试')).toBeVisible()
  expect(app.sent(`${receipts}/save`)).toEqual([])
  // By now it is another day.
  await page.clock.setFixedTime(new Date(2099, 0, 1))
  const createTime = '2099-01-01 00:00:00'
  await app.press('一键收货')
  await expect
    .poll(() => app.sent(`${receipts}/save`))
    .toMatchObject([
      {
        stoRec: [{ createTime }],
        stoRecDt: [
          { recCount: '3', makDate, createTime },
          { recCount: '4', makDate, createTime },
        ],
      },
    ])
})

test('a note that a colleague has received is left without a question, and its list', async ({
  app,
  front,
}) => {
  await app.open(`${receiving}/index`, { user: 'clerk' })
  await front.locator('.cl-card').first().click()
  await chooseDates(app)
  const [note] = app.backend.chain.store.receiptNotes
  Object.assign(note!, { finCount: note!.planCount, dealStatus: '3' })
  await app.press('一键收货')
  await expect(front.getByText(`该通知单${note!.billNo}已全部收货完毕`)).toBeVisible()
  await app.back()
  await app.shows(`${receiving}/index`)
  await expect(card(app, note!.billNo)).toHaveCount(0)
})

test('a receipt whose posting got no answer is never posted twice', async ({ app, front }) => {
  await app.open(`${receiving}/index`, { user: 'clerk' })
  await front.locator('.cl-card').nth(1).click()
  await front.getByText('编辑', { exact: true }).click()
  await field(app, '收货数量').fill('2')
  await front.getByText('完成', { exact: true }).click()
  await app.loseAnswer('/stoRec/account')
  await app.press('一键收货')
  await expect(front.getByText('请求超时')).toBeVisible()
  await app.press('一键收货')
  await app.confirm()
  await expect(front.getByText('收货单已记账')).toBeVisible()

  // What is still to come makes a receipt of its own.
  await expect(front.locator('.line-field', { hasText: '收货数量' })).toHaveText([/ 46$/])
  await app.back()
  await app.shows(`${receiving}/index`)
})

test('a receipt that a lost try has not posted outlives a refusal', async ({ app, front }) => {
  const account = `${receipts}/account`
  await app.open(`${receiving}/index`, { user: 'clerk', answers: { [account]: lost } })
  await front.locator('.cl-card').nth(1).click()
  await app.press('一键收货')
  await expect(front.getByText('请求超时')).toBeVisible()
  app.answer({ [account]: fail('1', '系统繁忙') })
  await app.press('一键收货')
  await app.confirm()
  await expect(front.getByText('系统繁忙')).toBeVisible()
  app.answer({ [account]: undefined })
  await app.press('一键收货')
  await app.shows(`${receiving}/index`)
  expect(app.sent(`${receipts}/save`)).toHaveLength(1)
})

test(
  'the rest of a delivery costs what remains of its price, and the note ends',
  road,
  async ({ app, front }) => {
    await app.open(`${receiving}/index`, { user: 'clerk' })
    await front.locator('.cl-card').nth(2).click()
    await expect(front.getByText('麻辣锅巴208g')).toBeVisible()
    await chooseDates(app)
    await app.press('一键收货')
    await front.getByRole('tab', { name: '已完成' }).click()

    const [{ stoRec, stoRecDt }] = app.sent(`${receipts}/save`)
    await expect(front.getByText(stoRec[0].noteBillNo)).toBeVisible()
    expect(stoRecDt).toMatchObject([
      { pluName: '麻辣锅巴208g', packCount: 0, recCount: '20', recInTotal: '88.40' },
    ])
    expect(app.sent(calTotal)).toEqual([])
  },
)

test('goods whose production date can not be entered are received without', async ({
  app,
  front,
}) => {
  await app.open(`${receiving}/index`, { user: 'clerk' })
  await front.locator('.cl-card').nth(1).click()
  await app.press('一键收货')
  await app.shows(`${receiving}/index`)
  expect(app.sent(`${receipts}/account`)).toHaveLength(1)
})

test('a note is closed by hand, and never one that has ended', async ({ app, front }) => {
  await app.open(`${pages}/procuremgt/stoRecNote/index`, { user: 'clerk' })
  const close = front.getByRole('button', { name: '人工结案' })
  await close.first().click()
  await app.confirm('取消')
  await expect(front.getByText('取消结案')).toBeVisible()
  await close.first().click()
  await app.confirm()
  await expect(front.getByText('结案成功')).toBeVisible()
  const cancelled = app.sent('POST /procuremgtapi/bc-procure/stoRecNote/cancel')
  expect(cancelled).toEqual([
    { billNos: [{ billNo: expect.any(String), version: '1' }], dealType: '2' },
  ])

  await front.getByRole('tab', { name: '人工结案' }).click()
  await expect(front.getByText(cancelled[0].billNos[0].billNo)).toBeVisible()
  await expect(close).toHaveCount(0)
})

test(
  'a station applies to send packs and loose goods back, and submits that once',
  road,
  async ({ app, front }) => {
    await app.open(`${returns}/index`, { user: 'clerk' })
    await app.press('新增门店退货')
    await app.press('添加')
    await front.getByText('冰泉天然水550ml').click()
    await front.getByText('雪岭矿泉水500ml').click()
    await app.press('确认添加')

    const packs = field(app, '包装数量')
    await packs.fill('2.5')
    await expect(front.getByText('包装数量只能录入整数')).toBeVisible()
    await expect(packs).toHaveValue('0')
    await packs.fill('3')
    await front.locator('.is-readonly').first().click()
    await front.getByText('箱').click()
    await app.press('确 定')
    await field(app, '散零数量').fill('5')
    await expect(front.getByText('77.0000')).toBeVisible()
    await app.press('保 存')
    await expect(front.getByText('第2行,包装数量和散零数量不能同时为0')).toBeVisible()
    await field(app, '散零数量', 1).fill('4')
    await app.press('保 存')
    await app.shows(`${returns}/edit`)
    await app.press('保 存')
    await app.shows(`${returns}/index`)
    const [{ orderRtnPlat, orderRtnPlatPlu }] = app.sent(`${returnApi}/save`)
    expect(orderRtnPlat).toMatchObject([
      { $state: 'ADDED', rtnWhName: '成都天府大道便利店仓', rtnNum: 81, rtnTermNum: 2 },
    ])
    expect(orderRtnPlatPlu).toMatchObject([
      { $state: 'ADDED', packetNum: 3, packRate: '24', scatteredNum: 5, auditScatteredNum: 5 },
      { $state: 'ADDED', packetNum: 0, scatteredNum: 4, auditOrderNum: '4.0000' },
    ])

    const submit = (status: string) =>
      card(app, status).getByRole('button', { name: '提交' }).click()
    await submit('已转单')
    await expect(front.getByText('状态不为未提交或审核驳回或提交中，不能提交')).toBeVisible()
    await submit('未提交')
    await app.confirm()
    await expect(front.getByText('提交成功')).toBeVisible()
  },
)

test('a bill opens as it is now, however old its list is', async ({ app, front }) => {
  await app.open(`${returns}/index`, { user: 'clerk' })
  const bill = card(app, '未提交')
  const orderRtnNo = (await bill.getByText(/^单据号/).innerText()).split(' : ')[1]
  const list = `${returnApi}/pageOrderRtnPlatList`
  const changed = { orderRtnNo, approvalStatus: '0', remark: '同事已改' }
  app.answer({ [list]: ok({ rows: [changed], totalRows: 1 }) })
  await bill.click()
  await expect(field(app, '备注')).toHaveValue('同事已改')

  await app.back()
  app.answer({ [list]: ok({ rows: [] }) })
  await bill.click()
  await expect(front.getByText('单据状态已更新')).toBeVisible()

  // A receipt begins with what is open by then, and needn't wait for its list.
  await app.open(`${receiving}/index`)
  await front.locator('.cl-card').first().waitFor()
  app.answer({ 'POST /procuremgtapi/bc-procure/stoRecNote/pageStoRecNoteList': lost })
  await front.locator('.cl-card').first().click()
  await app.shows(`${receiving}/edit`)
})

test('two people change one return, and its total has the goods of both', async ({
  app,
  front,
}) => {
  await app.open(`${returns}/index`, { user: 'clerk' })
  await card(app, '未提交').click()
  await front.getByText('查看全部').click()
  await field(app, '包装数量').fill('9')
  await app.press('保 存')
  await app.shows(`${returns}/edit`)

  const ask = app.asking('manager')
  const [bill] = await rowsOf(ask, `${returnApi}/pageOrderRtnPlatList`, { '=approvalStatus': '0' })
  const { orderRtnNo } = bill!
  const [first, second] = await rowsOf(ask, `${returnApi}/getPluList`, { orderRtnNo })
  await ask(`${returnApi}/save`, {
    orderRtnPlat: [{ ...bill, $state: 'MODIFIED', remark: '同事已改' }],
    orderRtnPlatPlu: [
      { ...first, $state: 'MODIFIED', packetId: '2', packRate: '24', scatteredNum: 2 },
      { ...second, $state: 'DELETED' },
    ],
  })
  await app.press('保 存')
  await app.shows(`${returns}/index`)
  expect(app.sent(`${returnApi}/save`)[1]).toMatchObject({
    orderRtnPlat: [{ version: '2', remark: '同事已改', rtnNum: 11, rtnTermNum: 1 }],
    orderRtnPlatPlu: [{ $state: 'MODIFIED', packetNum: 9, scatteredNum: 2, rtnNum: '11.0000' }],
  })
})

test('a return waits for the warehouse of its station, which is offered again', async ({
  app,
  front,
}) => {
  const warehouse = 'POST /cstoreopapi/bc-dinventory/stoWarehouseBiz/getDftWarehouse'
  await app.open(`${returns}/index`, {
    user: 'supervisor',
    answers: { [warehouse]: lost },
  })
  await app.press('新增门店退货')
  await front.locator('.is-readonly').first().click()
  await card(app, '天府大道').click()
  await app.press('确 定')
  const again = front.getByText('加载失败，点击重试')
  await expect(again).toBeVisible()

  await app.press('添加')
  await front.getByText('冰泉天然水550ml').click()
  await app.press('确认添加')
  await field(app, '包装数量').fill('3')
  await app.press('保 存')
  await app.shows(`${returns}/edit`)
  await app.press('保 存')
  await expect(front.getByText('加载失败，请重新加载')).toBeVisible()

  app.answer({ [warehouse]: undefined })
  await again.click()
  await expect(field(app, '仓库')).toHaveValue('成都天府大道便利店仓')
  await app.press('保 存')
  await app.shows(`${returns}/index`)
  expect(app.sent(`${returnApi}/save`)).toMatchObject([
    { orderRtnPlat: [{ rtnWhName: '成都天府大道便利店仓' }] },
  ])
})

test('an approver lets fewer goods go back, and turns the return into an order', async ({
  app,
  front,
}) => {
  await app.open(`${audits}/index`)
  await front.locator('.cl-card').first().click()
  await front.getByText('查看全部').click()
  const audited = field(app, '审核包装数量')
  await audited.fill('13')
  await app.press('保 存')
  await expect(front.getByText('商品明细第1行：审核退货数量需小于等于申请的退货数量')).toBeVisible()
  await audited.fill('1')
  await app.press('保 存')
  await app.shows(`${audits}/edit`)
  await app.press('保 存')
  await app.shows(`${audits}/index`)
  expect(app.sent(`${returnApi}/saveAudit`)[0].orderRtnPlatPlu).toMatchObject([
    { $state: 'MODIFIED', auditOrderNum: '1.0000', auditPurRtnInTotal: '2.72' },
    { $state: 'MODIFIED', auditOrderNum: '5.0000' },
    { $state: 'MODIFIED', auditOrderNum: '8.0000' },
  ])

  await front.locator('.cl-card').first().click()
  await app.press('审 核')
  await app.confirm()
  await front.getByText('确定审核?').waitFor()
  await app.confirm()
  await expect(front.getByText('审核成功')).toBeVisible()
  await app.shows(`${audits}/index`)
  await expect(front.locator('.cl-card').first()).toContainText('审核通过')
  await front.getByRole('button', { name: '转单' }).first().click()
  await app.confirm()
  await expect(front.getByText('转单成功')).toBeVisible()
})

test('goods taken from a stored return are deleted with the next save', async ({ app, front }) => {
  await app.open(`${returns}/index`, { user: 'clerk' })
  await front.locator('.cl-card').first().click()
  for (const left of [1, 0]) {
    await front.getByText('查看全部').click()
    await app.shows(`${returns}/returnList`)
    await pressUnder(front.locator('.cl-card').first(), '删除')
    await app.confirm()
    await expect(front.locator('.cl-card')).toHaveCount(left)
    if (left) await app.press('保 存')
  }
  await app.press('保 存')
  await expect(front.getByText('明细不能为空')).toBeVisible()
  await app.back()
  await app.confirm()
  await app.shows(`${returns}/edit`)
  await app.press('保 存')
  await app.shows(`${returns}/index`)
  const [{ orderRtnPlatPlu }] = app.sent(`${returnApi}/save`)
  expect(orderRtnPlatPlu).toMatchObject([
    { $state: 'DELETED' },
    { $state: 'MODIFIED', packetNum: 3, scatteredNum: 0, auditScatteredNum: 0 },
  ])
})

test('an approver thinks again about a warning, and a rejection without an answer keeps the comment', async ({
  app,
  front,
}) => {
  await app.open(`${audits}/index`)
  await front.locator('.cl-card').nth(1).click()
  // Whoever only looks at a quantity has changed nothing, also where its totals are refused.
  app.answer({ 'POST /cstoreopapi/bc-procure/common/calDrcTotal': fail('1', '请稍后再试') })
  await front.getByText('查看全部').click()
  await field(app, '审核散零数量').focus()
  await app.press('保 存')
  await expect(front.getByText('审核散零数量不得小于0')).toHaveCount(0)
  await app.shows(`${audits}/edit`)

  const decide = async () => {
    await app.confirm()
    await front.getByText('确定审核?').waitFor()
    await app.confirm()
  }
  await app.press('审 核')
  await decide()
  await expect(front.getByText('退货率超过5%，是否继续？')).toBeVisible()
  await app.confirm('取消')
  expect(app.sent(`${returnApi}/audit`)).toEqual([])

  app.answer({ [`${returnApi}/audit`]: lost })
  await app.press('审 核')
  await front.getByText('驳回', { exact: true }).click()
  const comment = front.getByPlaceholder('请输入驳回内容')
  await comment.fill('数量不符')
  await decide()
  await expect(front.getByText('请求超时')).toBeVisible()
  await app.press('审 核')
  await expect(comment).toHaveValue('数量不符')
  expect(app.sent(`${returnApi}/audit`)).toMatchObject([
    { approvalStatus: '0', approvalComments: '数量不符' },
  ])
})

test('only those whose turn it is decide about a return', async ({ app, front }) => {
  await app.open(`${audits}/index`, { user: 'clerk' })
  await front.locator('.cl-card').first().click()
  await app.press('审 核')
  await expect(front.getByText('暂无审核权限, 无法审核')).toBeVisible()
})

test('a return never takes the lines of another one', async ({ app, front, page }) => {
  await app.open(`${returns}/index`, { user: 'clerk' })
  const bills = front.locator('.cl-card')
  await bills.first().click()
  await page.route(/returnList/, (route) => route.abort())
  await front.getByText('查看全部').click()
  await expect(front.getByText('页面打开失败，请检查网络后重试')).toBeVisible()
  app.problems.splice(0)
  await app.back()

  await bills.nth(4).click()
  await expect(front.getByText('共 1')).toBeVisible()
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await app.press('保 存')
  await app.shows(`${returns}/index`)
  expect(app.sent(`${returnApi}/save`)[0].orderRtnPlatPlu).toMatchObject([{ rtnNum: '1.0000' }])
})

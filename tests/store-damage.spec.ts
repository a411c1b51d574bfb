/*
 * Covers write-offs of damaged goods from both sides: a clerk enters, changes and hands them in,
 * an approver passes them and books the goods out. As with transfers, goods are edited on a page
 * of their own and go to the back end when the form is saved. Much of the checking concerns the
 * state each line is sent with, because ADDED, MODIFIED and DELETED decide what the back end does
 * with it. Lost answers, a slower colleague and a failing warehouse lookup are staged to see that
 * page and back end still agree afterwards.
 */
import { type App, expect, fail, ok, road, test } from './harness'
import { card, field, pressUnder } from './store-page'

const damages = 'pages/nonfuel/orderDoods/cstorerun/stkDamage'
const audits = 'pages/nonfuel/orderDoods/cstorerun/stkDamageAudit'
const api = 'POST /cstorerunapi/bc-dinventory/stkDamage'
const defaultWarehouse = 'POST /cstorerunapi/bc-dinventory/stoWarehouseBiz/getDftWarehouse'

/** Chooses from a dictionary. */
async function choose(app: App, caption: string, option: string, place = 0) {
  await app.front
    .locator('.line-field', { hasText: caption })
    .nth(place)
    .getByRole('combobox')
    .click()
  await app.front.getByText(option, { exact: true }).click()
  await app.confirm()
}

/**
 * Ends with the save that hands the goods to the form. The caller still has to save the form
 * before anything is sent.
 */
async function addGoods(app: App, name: string) {
  await app.press('添加')
  await app.front.getByText(name).click()
  await app.press('确认添加')
  await field(app, '报损数量').fill('1')
  await choose(app, '商品状态', '过期')
  await app.press('保 存')
}

test(
  'a store writes goods off, with their quantity, state and reason',
  road,
  async ({ app, front }) => {
    await app.open(`${damages}/index`, { user: 'clerk' })
    await app.press('新增报损申请')
    await expect(field(app, '报损仓库')).toHaveValue('成都天府大道便利店仓')
    await app.press('保 存')
    await expect(front.getByText('请添加明细')).toBeVisible()
    await app.press('添加')
    await front.getByText('冰泉天然水550ml').click()
    await front.getByText('雪岭矿泉水500ml').click()
    await app.press('确认添加')

    const count = field(app, '报损数量')
    // Each kind of wrong input has its own message, and each sets the field back to 0, so the next
    // round starts from the same value.
    for (const [typed, refusal] of [
      ['1.5', '该商品不能录入小数'],
      ['-2', '报损数量不能为负数'],
      ['两瓶', '报损数量只能录入正数'],
    ] as const) {
      await count.fill(typed)
      await count.blur()
      await expect(front.getByText(refusal)).toBeVisible()
      await expect(count).toHaveValue('0')
    }
    // The leading zero has to disappear: the request below carries 3.
    await count.fill('03')
    await choose(app, '商品状态', '过期')
    await field(app, '报损数量', 1).fill('2')
    await choose(app, '商品状态', '破损', 1)
    await app.press('保 存')
    // The complaint names the second line alone. Choosing 过期 for the first brought its reason
    // along, sent below as 26, whereas 破损 leaves the reason to the user.
    await expect(front.getByText('第2行 - 报损原因不能为空')).toBeVisible()
    await choose(app, '报损原因', '陈列损坏', 1)
    await app.press('保 存')
    await app.shows(`${damages}/stkDamageGovern`)
    // The save before this one returned from the goods to the form; this one sends the bill.
    await app.press('保 存')
    await app.shows(`${damages}/index`)

    const [{ damageApply, damageApplyPlu }] = app.sent(`${api}/save`)
    expect(damageApply).toMatchObject([
      { $state: 'ADDED', orgCode: 'S-51-01-001', whOrgCode: 'S-51-01-001', bizBillType: '31539' },
    ])
    expect(damageApplyPlu).toMatchObject([
      { $state: 'ADDED', pluCode: '10010001', damageNum: '3', pluStatus: '2', damageReason: '26' },
      { $state: 'ADDED', pluCode: '10010003', damageNum: '2', pluStatus: '1', damageReason: '25' },
    ])
    const open = front.locator('.cl-card', { hasText: '未提交' })
    await expect(open).toHaveCount(2)
    await open.first().getByRole('button', { name: '提交' }).click()
    await app.confirm()
    await expect(front.getByText('提交成功')).toBeVisible()
    // The bill just handed in has to be shown with its new state without the list being opened
    // again.
    await expect(front.locator('.cl-card').first()).toContainText('待审核')
  },
)

test('a rejected write-off loses goods over several visits, and gets some of them again', async ({
  app,
  front,
  page,
}) => {
  await app.open(`${damages}/index`, { user: 'clerk' })
  await card(app, '驳回').click()
  // The bill starts with five lines and loses one on each visit. The second visit must add to the
  // deletions of the first instead of replacing them.
  for (const left of [4, 3]) {
    await front.getByText('查看全部').click()
    await app.shows(`${damages}/returnStkDamageList`)
    await pressUnder(front.locator('.cl-card').first(), '删除')
    await app.confirm()
    await expect(front.locator('.cl-card')).toHaveCount(left)
    await app.press('保 存')
  }
  await addGoods(app, '青柑茉莉茶500ml')
  await app.shows(`${damages}/stkDamageGovern`)
  await app.press('保 存')
  await app.shows(`${damages}/index`)
  const [{ damageApply, damageApplyPlu }] = app.sent(`${api}/save`)
  expect(damageApply).toMatchObject([{ $state: 'MODIFIED', auditStatus: '0' }])
  // Two deleted lines, the three that remain of five, and the new one. Deleted lines must be sent
  // too, since leaving them out would not tell the back end to remove them.
  expect(damageApplyPlu.map(({ $state }: { $state: string }) => $state)).toEqual([
    'DELETED',
    'DELETED',
    'MODIFIED',
    'MODIFIED',
    'MODIFIED',
    'ADDED',
  ])

  const bill = card(app, damageApply[0].billNo)
  await expect(page.getByText('保存成功')).toHaveCount(0)
  await pressUnder(bill, '删除')
  await app.confirm()
  await expect(front.getByText('删除成功')).toBeVisible()
  await expect(bill).toHaveCount(0)
  // Deleting a bill uses the same save request, with the head marked DELETED and no lines. Version
  // 2 shows that the head is the one stored by the save before, not the one first loaded.
  expect(app.sent(`${api}/save`)[1]).toMatchObject({
    damageApply: [{ $state: 'DELETED', version: '2', bizBillType: '31539', delFlag: 0 }],
    damageApplyPlu: [],
  })
})

test('goods that a save without an answer has stored can be taken out again', async ({
  app,
  front,
}) => {
  await app.open(`${damages}/index`, { user: 'clerk' })
  await card(app, '驳回').click()
  await addGoods(app, '苏打气泡水480ml')
  await field(app, '备注').fill('已过期')
  // The back end stores the bill but its answer does not reach the page, which then can't tell by
  // itself whether the new goods were saved.
  await app.loseAnswer('/stkDamage/save')
  await app.press('保 存')
  await expect(front.getByText('请求超时')).toBeVisible()

  await front.getByText('查看全部').click()
  await app.shows(`${damages}/returnStkDamageList`)
  await pressUnder(card(app, '苏打气泡水480ml'), '删除')
  await app.confirm()
  await app.press('保 存')
  await field(app, '备注').fill('')
  await app.press('保 存')
  await app.confirm()
  await app.shows(`${damages}/index`)
  const [first, second] = app.sent(`${api}/save`)
  // The new goods stand last in the first request. Their code is taken from there to find them
  // again in the second.
  const { pluCode } = first.damageApplyPlu.at(-1)
  expect(second.damageApply).toMatchObject([{ remark: '' }])
  // Simply dropping the line would leave the goods in the stored bill. They have to be sent as
  // DELETED although the page never heard that they were stored.
  expect(second.damageApplyPlu[0]).toMatchObject({ pluCode, $state: 'DELETED' })
  // The deleted line takes the place of the added one, so the number stays the same and nothing is
  // sent twice.
  expect(second.damageApplyPlu).toHaveLength(first.damageApplyPlu.length)
})

test('goods far down a long write-off keep what was typed when others are removed', async ({
  app,
  front,
  page,
}) => {
  // The full stop after the number keeps a search for one row from matching a longer number, as
  // Goods 4. is not part of Goods 43.
  const rows = Array.from({ length: 45 }, (_, place) => ({
    damageApplyPluId: `${place}`,
    pluId: `${place}`,
    pluCode: `${place}`,
    pluName: `Goods ${place}.`,
    damageNum: '1',
    pluStatus: '1',
    damageReason: '25',
    unitAry: 0,
  }))
  await app.open(`${damages}/index`, {
    user: 'clerk',
    answers: { [`${api}/getDamagePluList`]: ok({ rows }) },
  })
  await card(app, '驳回').click()
  await front.getByText('查看全部').click()
  await app.shows(`${damages}/returnStkDamageList`)
  const cards = front.locator('.line-card')
  // The 45 rows are drawn in steps of 20, 20 and 5. The last card is brought into view and the
  // wheel turned to call up the next step.
  for (const drawn of [20, 40, 45]) {
    await expect(cards).toHaveCount(drawn)
    await cards.last().scrollIntoViewIfNeeded()
    await page.mouse.wheel(0, 5000)
  }
  const quantity = card(app, 'Goods 43.').getByRole('textbox').first()
  await quantity.fill('7')
  // Row 21 stands before row 43, which moves up by one. The typed 7 has to move with its goods and
  // not stay at the old place in the list.
  await pressUnder(card(app, 'Goods 21.'), '删除')
  await app.confirm()
  await expect(cards).toHaveCount(44)
  await expect(quantity).toHaveValue('7')
  await app.press('保 存')
  await app.shows(`${damages}/stkDamageGovern`)
  await app.press('保 存')
  await app.shows(`${damages}/index`)
  const [{ damageApplyPlu }] = app.sent(`${api}/save`)
  expect(damageApplyPlu[0]).toMatchObject({ $state: 'DELETED', pluId: '21' })
  // The deleted line is sent first, then the rest in order. Rows 0 to 20 take places 1 to 21, and
  // from 22 on place and number agree again, which puts row 43 at place 43.
  expect(damageApplyPlu[43]).toMatchObject({ pluId: '43', damageNum: '7' })
})

test('a locked field shows its whole text', async ({ app }) => {
  const whName = '成都天府大道便利店仓（含油品附属用品、促销赠品与临期商品暂存区）'
  await app.open(`${damages}/stkDamageGovern`, {
    query: { flag: true },
    answers: { [defaultWarehouse]: ok({ whCode: '1', whName }) },
  })
  const warehouse = field(app, '报损仓库')
  await expect(warehouse).toHaveValue(whName)
  // The difference is the height of text that is cut off; 0 means the box has grown to fit. It is
  // measured after the long name has arrived, or an empty box would pass.
  const hidden = warehouse.evaluate((box) => box.scrollHeight - box.clientHeight)
  expect(await hidden).toBe(0)
})

test('a write-off gets its warehouse after its goods, too, and asks before it is dropped', async ({
  app,
  front,
}) => {
  // With no default warehouse in the answer, the user has to choose one.
  await app.open(`${damages}/index`, { answers: { [defaultWarehouse]: ok() } })
  // Used at the start of a bill and again after its goods are entered, so it also checks that the
  // form comes back with the choice in place.
  const chooseWarehouse = async () => {
    await front.locator('.line-field', { hasText: '报损仓库' }).getByRole('button').click()
    await card(app, '成都天府大道便利店仓').click()
    await app.press('确 定')
    await app.shows(`${damages}/stkDamageGovern`)
    await expect(field(app, '报损仓库')).toHaveValue('成都天府大道便利店仓')
  }
  await app.press('新增报损申请')
  await chooseWarehouse()
  // A chosen warehouse is already a change worth asking about, even without any goods.
  await app.back()
  await expect(front.getByText('你有未提交的表单,请确认是否退出？')).toBeVisible()
  await app.confirm()
  await app.shows(`${damages}/index`)

  await app.press('新增报损申请')
  await app.press('添加')
  await front.getByText('冰泉天然水550ml').click()
  await app.press('确认添加')
  await field(app, '报损数量').fill('3')
  await choose(app, '商品状态', '过期')
  await app.press('保 存')
  await app.shows(`${damages}/stkDamageGovern`)
  await app.press('保 存')
  // The missing warehouse is noticed when the form is saved. The goods must outlast both the
  // refusal and the trip to the warehouse list, since the next save goes through.
  await expect(front.getByText('请输入报损仓库')).toBeVisible()
  await chooseWarehouse()
  await app.press('保 存')
  await app.shows(`${damages}/index`)
})

test('a write-off never keeps the warehouse of another station', async ({ app, front }) => {
  await app.open(`${damages}/stkDamageGovern`, { query: { flag: true } })
  await expect(field(app, '报损仓库')).toHaveValue('成都天府大道便利店仓')
  // Staged after the first warehouse has arrived, so the failure hits the lookup for the newly
  // chosen station.
  app.answer({ [defaultWarehouse]: fail('1', '仓库服务繁忙') })
  // Force skips the checks that would make the click wait until the field can take it.
  await field(app, '组织机构编码').click({ force: true })
  await front.getByText('成都人民南路加油站').click()
  await app.press('确 定')
  await expect(front.getByText('仓库服务繁忙')).toBeVisible()
  // An empty field is right here: keeping the old name would book the goods out of a warehouse of
  // the former station.
  await expect(field(app, '报损仓库')).toHaveValue('')
})

test('an approver passes a write-off, and its goods leave the stock once', async ({
  app,
  front,
}) => {
  await app.open(`${audits}/index`)
  // Means whichever card is first at the moment of use, so after a change of tab it stands for
  // another tab's bill.
  const bill = front.locator('.cl-card').first()
  await expect(bill).toContainText('待审核')
  const act = (name: string) => bill.getByRole('button', { name }).click()
  await act('出库')
  await expect(front.getByText('只允许出库“审核通过”的单据')).toBeVisible()
  await bill.click()
  await app.press('审 核')
  await app.confirm()
  // Two questions follow each other. Waiting for the text of the second keeps the next
  // confirmation from going to the first.
  await front.getByText('确定审核?').waitFor()
  await app.confirm()
  await expect(front.getByText('审核成功')).toBeVisible()
  await app.shows(`${audits}/index`)
  expect(app.sent(`${api}/audit`)).toMatchObject([{ approvalStatus: '2', approvalReason: '' }])

  await front.getByRole('tab', { name: '已审批' }).click()
  await expect(bill).toContainText('审核通过')
  const { stock, warehouses, goods } = app.backend.chain.store
  // The goods at index 13 are the ones on this bill; their stock is read from the back end before
  // and after.
  const count = () => stock.of(warehouses[0]!.whId, goods[13]!.pluId)
  const before = count()
  await act('出库')
  await app.confirm()
  await expect(front.getByText('出库成功')).toBeVisible()
  expect(before - count()).toBe(8)

  await front.getByRole('tab', { name: '已转单' }).click()
  await expect(bill).toContainText('已转单')
  // The bill now counts as transferred, so a second booking is refused, and so is giving it up.
  await act('出库')
  await expect(front.getByText('已转单”的单据不允许出库')).toBeVisible()
  await act('作废')
  await expect(
    front.getByText('只有（待审核）或（已审核且未成功出库）的单据允许作废'),
  ).toBeVisible()
})

test('an approver who comes second is back at the list as it is now', async ({ app, front }) => {
  await app.open(`${audits}/index`)
  const bill = front.locator('.cl-card').first()
  // The number is read from the card beforehand, because the bill has to be looked up once it has
  // left the list.
  const [billNo] = (await bill.innerText()).match(/BS\d+/)!
  await bill.click()
  await app.shows(`${audits}/viewStkDamageAudit`)
  // Another approver decides on the bill while it is open on this page, which makes the page's
  // copy outdated.
  await app.asking('supervisor')(`${api}/audit`, {
    damageApplyList: [{ billNo }],
    approvalStatus: '3',
  })
  await app.press('审 核')
  await app.confirm()
  await front.getByText('确定审核?').waitFor()
  await app.confirm()
  await expect(front.getByText('单据已更新，请刷新后重试')).toBeVisible()
  await app.shows(`${audits}/index`)
  // Going back is not enough: the list must have been loaded anew, or the decided bill would still
  // be in it.
  await expect(card(app, billNo)).toHaveCount(0)
})

import { type App, expect, fail, ok, road, test } from './harness'
import { card, field, pressUnder } from './store-page'

const applications = 'pages/nonfuel/orderDoods/cstorerun/allotApply'
const approvals = 'pages/nonfuel/orderDoods/cstorerun/allotApplyApprove'
const api = 'POST /cstorerunapi/bc-dinventory/allotApply'

async function choose(app: App, caption: string, name: string) {
  await app.front.locator('.line-field', { hasText: caption }).getByRole('button').first().click()
  await card(app, name).click()
  await app.press('确 定')
}

test(
  'a station applies to give packs and loose goods to another one, and submits that',
  road,
  async ({ app, front }) => {
    // These goods are ordered by the box.
    const { goods, packings } = app.backend.chain.store
    const { pluPacketId, packName } = packings[1]!
    Object.assign(goods[0]!, { pluPacketId, packName })
    await app.open(`${applications}/index`, { user: 'clerk' })
    await app.press('新增调拨申请')
    await expect(field(app, '调出仓库')).toHaveValue('成都天府大道便利店仓')
    await app.press('添加')
    await expect(front.getByText('调拨申请调入网点不能为空')).toBeVisible()
    await choose(app, '调入网点', '成都人民南路加油站')
    await expect(field(app, '调入仓库')).toHaveValue('成都人民南路便利店仓')
    // A branch office has no warehouse of its own; that of the station before it doesn't stay.
    await choose(app, '调入网点', '成都分公司')
    await expect(field(app, '调入仓库')).toHaveValue('')
    await choose(app, '调入网点', '成都人民南路加油站')

    await app.press('添加')
    await front.getByText('冰泉天然水550ml').click()
    await front.getByText('雪岭矿泉水500ml').click()
    await app.press('确认添加')
    await app.shows(`${applications}/returnListAllotApply`)
    const packs = field(app, '包装数量')
    await packs.fill('-3')
    await packs.blur()
    await expect(front.getByText('包装数量不能为负数，请重新输入.')).toBeVisible()
    await packs.fill('3')
    await choose(app, '包装单位', '箱')
    await expect(front.getByText('72', { exact: true })).toBeVisible()
    await app.press('保 存')
    await expect(front.getByText('第2行,包装数量和散零数量不能同时为0')).toBeVisible()
    await field(app, '散零数量', 1).fill('4')
    await app.press('保 存')
    await app.shows(`${applications}/edit`)
    const record = 'GET /sysmgtapi/bc-userauth/user/getCurrentUserSimpleInfo'
    const { data } = await app.asking('clerk')(record)
    const rptDate = '2099-01-01'
    app.answer({ [record]: ok({ ...data, getDate: rptDate }) })
    await app.press('保 存')
    await app.shows(`${applications}/index`)

    const [{ allotApply, allotApplyPlu }] = app.sent(`${api}/save`)
    expect(Object.keys(allotApply[0])).toHaveLength(74)
    expect(allotApply).toMatchObject([
      {
        ...{ $state: 'ADDED', billNo: '*', rptDate },
        ...{ outOrgLevelCode: 'S-51-01-001', inOrgCode: 'S-51-01-002' },
      },
    ])
    expect(Object.keys(allotApplyPlu[0])).toHaveLength(47)
    expect(allotApplyPlu).toMatchObject([
      { $state: 'ADDED', serialNo: 1, packetNum: '3', packRate: '24', allotNum: '72' },
      { $state: 'ADDED', serialNo: 2, packetNum: '0', trackNo: '*_31301_2', allotNum: '4' },
    ])

    await front.getByRole('button', { name: '提交' }).first().click()
    await app.confirm()
    await expect(front.getByText('提交成功')).toBeVisible()
  },
)

test('a rejected transfer starts again with other goods, but never ends where it begins', async ({
  app,
  front,
}) => {
  await app.open(`${applications}/index`, { user: 'clerk' })
  await card(app, '审核驳回').click()
  await front.getByText('查看全部').click()
  await app.shows(`${applications}/returnListAllotApply`)
  await pressUnder(front.locator('.cl-card').first(), '删除')
  await app.confirm()
  await expect(front.locator('.cl-card')).toHaveCount(4)
  await field(app, '散零数量').fill('5')
  await app.press('保 存')

  await choose(app, '调入网点', '成都天府大道加油站')
  await app.press('保 存')
  await expect(front.getByText('调入网点和调出网点不能相同')).toBeVisible()
  await choose(app, '调入网点', '成都犀浦加油站')
  await app.press('保 存')
  await app.shows(`${applications}/index`)

  const [{ allotApply, allotApplyPlu }, ...others] = app.sent(`${api}/save`)
  expect(others).toEqual([])
  expect(allotApply).toMatchObject([
    { $state: 'MODIFIED', billStatus: '01', auditStatus: '0', approvalFlowId: null },
  ])
  expect(allotApplyPlu).toMatchObject([
    { $state: 'DELETED', serialNo: '1', pluCode: '10010001' },
    { $state: 'MODIFIED', serialNo: '2', scatteredNum: '5' },
  ])
})

test('a transfer that approvers have seen can only be looked at', async ({ app, front }) => {
  await app.open(`${applications}/index`, { user: 'clerk' })
  const waiting = card(app, '待审核')
  await expect(waiting.getByRole('button', { name: '提交' })).toHaveCount(0)
  await pressUnder(waiting, '删除')
  await expect(front.getByText('请选择状态为[未提交,审核驳回]的单据进行操作')).toBeVisible()
  await waiting.click()
  await expect(field(app, '调入网点')).toBeDisabled()
  await front.getByText('查看全部').click()
  await expect(field(app, '包装数量')).toBeDisabled()
  await app.press('关 闭')
  await app.shows(`${applications}/edit`)
  await app.press('关 闭')
  await app.shows(`${applications}/index`)
})

test('an approver passes one transfer, rejects another and makes a third one void', async ({
  app,
  front,
}) => {
  await app.open(`${approvals}/index`)
  const decide = async (question: string) => {
    await app.confirm()
    await expect(front.getByText(question)).toBeVisible()
    await app.confirm()
  }
  await card(app, '待审核').click()
  await app.press('审 核')
  await decide('确定审核通过嘛?')
  await expect(front.getByText('审核成功')).toBeVisible()
  await app.shows(`${approvals}/index`)

  await card(app, '审核中').click()
  await app.press('审 核')
  await front.getByText('驳回', { exact: true }).click()
  await front.getByPlaceholder('请输入驳回内容').fill('库存不足')
  await decide('确定审核驳回嘛?')
  await app.shows(`${approvals}/index`)
  expect(app.sent(`${api}/audit`)).toMatchObject([
    { allotApplyList: [{ status: 1, approveComment: '', approveLevel: '1' }] },
    { allotApplyList: [{ status: 2, approveComment: '库存不足' }] },
  ])

  await app.press('作废')
  await app.confirm()
  await expect(front.getByText('作废成功')).toBeVisible()
  await expect(front.getByText('暂无数据')).toBeVisible()
  await app.open(`${applications}/index`, { user: 'clerk' })
  const [passed, rejected] = app
    .sent(`${api}/audit`)
    .map(({ allotApplyList: [{ billNo }] }) => card(app, billNo))
  await expect(passed!).toContainText('已转单')
  await expect(rejected!).toContainText('审核驳回')

  // The goods can leave now.
  await app.open('pages/nonfuel/orderDoods/cstorerun/allotOutStk/index')
  await expect(passed!).toBeVisible()
})

test('nobody decides about a transfer out of turn, or before its goods are there', async ({
  app,
  front,
}) => {
  await app.open(`${approvals}/index`, { user: 'clerk' })
  await card(app, '待审核').click()
  await app.press('审 核')
  await expect(front.getByText('暂无审核权限, 无法审核')).toBeVisible()

  const answers = { [`${api}/getAllotApplyPluList`]: fail('1', '商品明细读取失败') }
  await app.open(`${approvals}/index`, { user: 'manager', answers })
  await card(app, '待审核').click()
  await expect(front.getByText('商品明细读取失败')).toBeVisible()
  await app.press('审 核')
  await expect(front.getByText('只能审批状态为待审核、审核中的单据')).toBeVisible()
})

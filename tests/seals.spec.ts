/*
 * Follows the seals of a tanker through the depot pages: they are handed out, put on, turned down,
 * looked up, reported as wrong and decided upon. Within a test the back end keeps its state, so a
 * later page shows what an earlier one saved, and opening a page as another user passes the case
 * on to the next office. Cases that the stored data doesn't offer are supplied as answers, or
 * written straight into app.backend.chain. Alongside the visible result, app.sent checks the codes
 * and the joined seal numbers that were saved.
 */
import { expect, fail, ok, road, test, type App } from './harness'

const depot = 'pages/shrinkmgt/depot'
const api = 'POST /shrinkmgtapi/bc-shrinkage/selossApp'

/**
 * hasText also matches a card that merely encloses the one with the text. The last match in
 * document order is the innermost of such a nest.
 */
const cardOf = (app: App, text: string) => app.front.locator('.cl-card', { hasText: text }).last()

async function photograph(app: App) {
  await app.chooseFile(app.front.getByLabel('添加图片').first())
  // The form can name the picture only once the upload is through, so callers may submit as soon
  // as this returns.
  await expect(app.front.getByText('上传成功')).toBeVisible()
}

test('seals are handed out, put on the tanker and found again', road, async ({ app, front }) => {
  await app.open(`${depot}/grantSeal/index`, { user: 'keeper' })
  await cardOf(app, '马国平').click()
  const number = front.getByPlaceholder('请输入铅封号')
  // The input mixes three separators, repeats S1 and ends in a comma. It has to come out as S1, S2
  // and S3, with no empty number.
  await number.fill('S1、S2，S3 S1,')
  await app.press('添加')
  await number.fill('S4 S2')
  // S4 and S2 are typed but not yet added, so going back asks first, and cancelling keeps the page
  // with its input.
  await app.back()
  await app.confirm('取消')
  await app.press('添加')
  // Only the repeated S2 is refused; S4 from the same input is taken.
  await expect(front.getByText('S2铅封号重复，请重新输入正确铅封号')).toBeVisible()
  await app.press('提交')
  await expect(front.getByRole('button', { name: '撤销' })).toBeVisible()
  await expect(number).toBeHidden()
  // The newest number comes first: S1, S2, S3 and then S4 are sent as S4,S3,S2,S1. Matching
  // against an array also checks its length, so there was a single save.
  expect(app.sent(`${api}/lotbselosssealissue/save`)).toMatchObject([
    { sealNumber: 'S4,S3,S2,S1', dataState: 1, stationId: 'S-51-01-K01' },
  ])

  await app.open(`${depot}/depotSeal/index`)
  await cardOf(app, '马国平').click()
  // The form demands seals first and a photograph second, and neither refusal sends anything: the
  // one save expected below is the last attempt.
  await app.press('提交')
  await expect(front.getByText('铅封号不能为空')).toBeVisible()
  await front.getByText('S1', { exact: true }).click()
  await front.getByText('S3', { exact: true }).click()
  await app.press('提交')
  await expect(front.getByText('请先拍照！')).toBeVisible()
  await photograph(app)
  await app.press('提交')
  await app.shows(`${depot}/depotSeal/index`)
  await expect(cardOf(app, '马国平')).toBeHidden()
  await front.getByRole('tab', { name: '已施封' }).click()
  await expect(cardOf(app, '马国平')).toContainText('施封通过')
  await cardOf(app, '马国平').click()
  await expect(front.getByText('共 2 个铅封')).toBeVisible()
  // S1 was chosen before S3, and again the later one leads. S2 and S4 were handed out but not
  // used, so they are missing here.
  expect(app.sent(`${api}/lotbselossstationsealing/save`)).toMatchObject([
    {
      sealNumber: 'S3,S1',
      sealImgPath: expect.stringMatching(/^vudez-bc-shrinkage-pre:shrinkmgt\/perm\/depot.*\.png$/),
      vsoovImgPath: '',
    },
  ])

  await app.open(`${depot}/querySeal/index`)
  await front.getByText('S3,S1').click()
  await expect(front.getByText('---油库施封---')).toBeVisible()
})

test('a tanker that a colleague has sealed shows their seals', async ({ app, front }) => {
  const sealing = `${api}/lotbselossstationsealing/getSealingInfoByPlanOrdIds`
  // The plan counts as sealed because this answer carries numbers. Both appear as chosen, and the
  // choice of handed-out seals is gone.
  const answers = { [sealing]: ok({ sealNumber: 'K1,K2', dlyOrdId: '7' }) }
  await app.open(`${depot}/depotSeal/index`, { user: 'keeper', answers })
  await cardOf(app, '郭启明').click()
  await expect(front.getByRole('button', { name: /^删除K/ })).toHaveCount(2)
  await expect(front.getByText('已发放铅封')).toBeHidden()
})

test('what is being saved cannot be changed until it is there', async ({ app, front }) => {
  await app.open(`${depot}/grantSeal/index`, { user: 'keeper' })
  await cardOf(app, '马国平').click()
  const number = front.getByPlaceholder('请输入铅封号')
  await number.fill('S1')
  const letGo = await app.hold('/lotbselosssealissue/save')
  await app.press('保存')
  // A trial click waits until the field could be clicked but doesn't click. Its rejection shows
  // that the field is out of reach while the answer is held back; the short timeout keeps the wait
  // to a second.
  await expect(number.click({ trial: true, timeout: 1000 })).rejects.toThrow()
  letGo()
  await expect(front.getByText('保存成功')).toBeVisible()
  await number.click({ trial: true })
})

test('seals that were handed out can be turned down', road, async ({ app, front }) => {
  await app.open(`${depot}/depotSeal/index`, { user: 'keeper' })
  await cardOf(app, '郭启明').click()
  const chosen = front.getByRole('button', { name: /^删除K/ })
  await front.locator('.seal-tags').getByRole('button').first().click()
  await expect(chosen).toHaveCount(1)
  await app.press('驳回')
  await app.shows(`${depot}/depotSeal/reject/index`)
  await app.press('提交')
  await expect(front.getByText('请选择驳回类型')).toBeVisible()
  await front.getByRole('radio', { name: '无法识别' }).click()
  await front.getByRole('textbox').fill('编号磨损')
  await app.press('提交')
  await app.shows(`${depot}/depotSeal/sealing/index`)
  // Turning down ends the choice altogether: neither the seals on offer nor the one already chosen
  // may remain on the page.
  await expect(front.getByText('已发放铅封')).toBeHidden()
  await expect(chosen).toHaveCount(0)
  // One seal had been chosen, yet three numbers are sent, so the refusal isn't limited to the
  // choice.
  expect(app.sent(`${api}/lotbselossstationsealing/overrule`)).toMatchObject([
    {
      type: '2',
      sealNumber: expect.stringMatching(/^K\d+,K\d+,K\d+$/),
      overruleRemark: '编号磨损',
    },
  ])
})

test('later seals of a tanker stand in the order in which they were put on', async ({
  app,
  front,
}) => {
  const sealed = (sealType: string, sealNumber: string, statExpTs: string) => ({
    sealType,
    sealNumber,
    deliveryInfoDomain: [{ deliveryNo: sealNumber, statExpTs }],
  })
  // X0 with type '1' must not appear among the later seals, and A1 has to be listed although it
  // has no delivery and therefore no time.
  const depotLeadSealDetail = [
    sealed('9', 'D4', '2024-03-05 08:00:00'),
    sealed('2', 'C3', '2024-03-05 12:00:00'),
    sealed('2', 'B2', '2024-03-05 10:00:00'),
    sealed('1', 'X0', '2024-03-05 07:00:00'),
    { sealType: '9', sealNumber: 'A1' },
  ]
  await app.open(`${depot}/querySeal/index`, {
    user: 'keeper',
    answers: {
      [`${api}/lotbselossstationsealing/queryDepotLeadSealDetail`]: {
        ...ok(),
        depotLeadSealDetail,
      },
    },
  })
  await front.getByText('油库铅封').first().click()
  await expect(front.getByText(/^(站间|回程)铅封：/)).toHaveText([/A1/, /B2/, /C3/, /D4/])
})

test('a tanker that nobody has sealed since is shown whole', async ({ app, front }) => {
  await app.open(`${depot}/querySeal/index`, {
    user: 'keeper',
    answers: {
      [`${api}/lotbselossstationsealing/queryDepotLeadSealDetail`]: fail('1', '暂无后续铅封'),
    },
  })
  await front.getByText('油库铅封').first().click()
  await expect(front.getByText('暂无后续铅封')).toBeVisible()
  await expect(front.getByText('加载失败')).toHaveCount(0)
})

const saveReport = `${api}/lotbselossunloadunusual/save`

test(
  'a station reports what is wrong with the seals of its tanker',
  road,
  async ({ app, front }) => {
    // The order is taken from the back end's own data by driver and status, so no id is fixed
    // here. Without such a plan the destructuring throws at once.
    const { ordId } = app.backend.chain.deliveries.plans.find(
      ({ driverName, status }) => driverName === '李长顺' && status === '3',
    )!
    const report = `${depot}/sealError/manage/index`
    await app.open(report, {
      query: { type: 'errorReport', ordId, stationId: 'S-51-01-001', stationName: '天府大道' },
    })
    // Only where the tanker has been at another station.
    await expect(front.getByRole('radio', { name: '站间搭仓施封未拍照' })).toBeDisabled()
    await front.getByRole('radio', { name: '铅封照片不一致' }).click()
    await front.getByRole('textbox').fill('铅封号对不上')
    await app.press('保存')
    await expect(front.getByText('请先拍照！')).toBeVisible()
    await photograph(app)
    await app.press('保存')
    await expect(front.getByText('保存成功')).toBeVisible()
    await app.press('提交')
    await expect(front.getByText('提交成功')).toBeVisible()
    const common = { ordId, itemIdReport: '23', itemNameReport: '铅封照片不一致' }
    // Saving and submitting go to the same endpoint and differ in two codes: 3 marks the saved
    // draft, 1 the submitted report. The draft needs a photograph as well.
    expect(app.sent(saveReport)).toMatchObject([
      { ...common, operateType: 3, dealResultOilStation: 3 },
      { ...common, operateType: 1, dealResultOilStation: 1 },
    ])
  },
)

test(
  'the depot confirms what a station has found, and the quality office decides',
  road,
  async ({ app, front, page }) => {
    const card = page.locator('.abnormal-order', { hasText: '2号仓铅封与施封照片不一致' })
    await app.open(`${depot}/sealError/index`, { user: 'keeper' })
    await card.first().getByRole('button', { name: '异常信息确认' }).click()
    // The keeper can open the report, but can't confirm it before the business office has.
    await expect(page.getByText('等待营业室确认')).toBeVisible()
    await expect(page.getByRole('button', { name: '确定' })).toBeDisabled()

    await app.open(`${depot}/sealError/index`, { user: 'office' })
    await expect(page.getByRole('tab')).toHaveCount(0)
    await card.first().getByRole('button', { name: '异常信息确认' }).click()
    await front.getByRole('radio', { name: '是' }).click()
    await front.getByRole('textbox').last().fill('途中换过铅封')
    // Meanwhile the send-oil team answers.
    app.backend.chain.seals.reports[0]!.record.itemIdConfirm = '{"noSealing":"44"}'
    await app.press('确定')
    await expect(card.first()).toContainText('原因描述：途中换过铅封')
    // The form was opened before '44' was stored. Sending both codes shows that the confirmation
    // is merged with the current record; one built on the state at opening would wipe out the
    // other team's answer.
    expect(app.sent(saveReport)).toMatchObject([
      {
        operateType: 4,
        curApproveUnit: 1,
        dealResultDepot: 1,
        itemIdConfirm: '{"misMatching":"43","noSealing":"44"}',
      },
    ])

    await app.open(`${depot}/sealError/index`, { user: 'supervisor' })
    // Selecting all takes in deliveries of several plans, which can't be released together, so the
    // page refuses before it sends anything.
    await front.getByRole('checkbox', { name: '全选' }).click()
    await front.getByRole('radio', { name: '否' }).click()
    await front.getByRole('textbox').last().fill('可以接卸')
    await app.press('接卸')
    await expect(front.getByText('勾选的配送单不在同一个计划')).toBeVisible()

    // Two compartments of one plan.
    await front.locator('.abnormal-order').last().getByRole('checkbox').first().click()
    await app.press('接卸')
    await app.confirm()
    await expect(front.getByText('提交接卸成功')).toBeVisible()
    await expect(card).toHaveCount(0)
    await expect(front.getByRole('textbox').last()).toHaveValue('')
    // Requests are kept across the changes of user: index 0 is the office's confirmation, index 1
    // this release.
    expect(app.sent(saveReport)[1]).toMatchObject({
      deliveryNo: expect.stringMatching(/^\d+01,\d+02$/),
      operateType: 7,
      dealResultQualitySafety: 1,
      curApproveUnit: 3,
      stealOil: '0',
      isForceOpt: 1,
    })
  },
)

test('an assay of abnormal fuel is instructed delivery by delivery', async ({ app, front }) => {
  await app.open(`${depot}/sealError/index`, { user: 'supervisor', query: { name: 'density' } })
  const orders = front.locator('.abnormal-order')
  const choose = (index: number) => orders.nth(index).getByRole('checkbox').first().click()
  await choose(0)
  // The second order is no longer waiting to be dealt with, and one such order blocks the
  // instruction for the whole choice. Clicking it again below takes it out.
  await choose(1)
  await app.press('化验指令下发')
  await expect(front.getByText('“待处理”才能进行化验指令下发')).toBeVisible()

  await choose(1)
  await front.getByRole('radio', { name: '否' }).click()
  await front.getByRole('textbox').last().fill('送检')
  await app.press('化验指令下发')
  await app.confirm()
  await expect(orders.nth(0)).toContainText('待化验')
  // The outer array lists the requests, the inner one is the body of the only request, with one
  // entry per chosen delivery.
  expect(app.sent(`${api}/lotbselossdensityunnormal/issueInstruction`)).toMatchObject([
    [{ id: expect.anything(), issueInstructionDesc: '送检', stationCode: 'S-51-01-002' }],
  ])
})

test('a depot counts only as long as its name stands as it was chosen', async ({
  app,
  front,
  page,
}) => {
  const list = `${api}/lotbplandtlsta/listBySealIssue`
  await app.open(`${depot}/grantSeal/index`, { user: 'supervisor' })
  const field = front.locator('.filter-bar .cl-form-item', { hasText: '油库' })
  const search = async (name: string) => {
    await field.getByRole('textbox').fill(name)
    await field.getByRole('button', { name: '搜索' }).click()
  }
  // Somebody taps twice on a slow line; the late answer asks for no second choice.
  const letGo = await app.hold('/storage/page')
  await search('龙泉')
  await search('龙泉')
  await app.confirm()
  // The wait is set up before the answer is let go, as it could otherwise arrive unnoticed.
  const late = page.waitForResponse('**/storage/page')
  letGo()
  await late
  // The choice came from the second search while the first was still held. The late answer must
  // neither open another choice nor change the code.
  await expect.poll(() => app.sent(list).at(-1).data.storageCode).toBe('S-51-01-K01')
  // No depot was chosen for this name, so the code of the earlier choice must not linger behind
  // the new text. The search in the other tab sends an empty code.
  await search('城南油库')
  await expect(front.getByText('暂无数据')).toBeVisible()
  await front.getByRole('tab', { name: '铅封发放查看' }).click()
  await front.locator('.filter-bar').getByRole('button', { name: '搜索' }).first().click()
  await expect.poll(() => app.sent(list).at(-1).data).toMatchObject({ storageCode: '' })
})

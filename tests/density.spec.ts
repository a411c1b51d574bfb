import { expect, ok, road, test } from './harness'

const depot = 'pages/shrinkmgt/depot'
const api = 'POST /shrinkmgtapi/bc-shrinkage/selossApp'
const stored = expect.stringMatching(/^vudez-bc-shrinkage-pre:shrinkmgt.perm.depot/)

test('the assay of abnormal fuel is uploaded and taken back', async ({ app, front }) => {
  await app.open(`${depot}/stationDensityError/index`, { user: 'keeper' })
  const order = front.locator('.abnormal-order')
  await order.getByRole('checkbox').first().click()
  await app.press('去上传')
  await app.shows(`${depot}/stationDensityError/submit/index`)
  await app.back()
  await app.shows(`${depot}/stationDensityError/index`)
  // The ticks are still there.
  await app.press('去上传')
  await app.shows(`${depot}/stationDensityError/submit/index`)
  await app.press('确定')
  await expect(front.getByText('请选择化验结果')).toBeVisible()
  await app.row('油品/仓号是否一致：').getByRole('radio', { name: '否' }).click()
  await app.row('化验结果').getByRole('radio', { name: '合格', exact: true }).click()
  await app.press('确定')
  await expect(front.getByText('请上传化验图片')).toBeVisible()
  await app.chooseFile()
  await expect(front.getByText('上传成功')).toBeVisible()
  await app.press('确定')
  await app.shows(`${depot}/stationDensityError/index`)
  expect(app.sent(`${api}/lotbselossdensityunnormal/assay`)).toMatchObject([
    [{ assayResult: '1', cPConsistent: 'N', assayFilePath: stored }],
  ])

  const revoke = `${api}/lotbselossdensityunnormal/assayedCancel`
  app.answer({ [revoke]: ok(null, '已接卸，不能撤销') })
  await front.getByRole('tab', { name: '已化验' }).click()
  await order.getByRole('checkbox').first().click()
  await app.press('撤销上传')
  await expect(front.getByText('已接卸，不能撤销')).toBeVisible()
  app.answer({ [revoke]: ok(null, 'success') })
  await app.press('撤销上传')
  await expect(front.getByText('撤销成功')).toBeVisible()
})

test('the assay of abnormal seals goes into the record of the station that reported them', async ({
  app,
  front,
}) => {
  await app.open(`${depot}/stationDensityError/index`, { user: 'keeper' })
  const [unloading, later] = app.backend.chain.seals.reports
  unloading!.status = later!.status = '4'
  await front.getByRole('radio', { name: '铅封异常' }).click()
  const orders = front.locator('.abnormal-order')
  await expect(orders).toHaveCount(3)
  await front.getByRole('checkbox', { name: '全选' }).click()
  await app.press('去上传')
  await expect(front.getByText('勾选的配送单不在同一个计划')).toBeVisible()

  await orders.last().getByRole('checkbox').first().click()
  await app.press('去上传')
  await app.row('油品/仓号是否一致：').getByRole('radio', { name: '是' }).click()
  await app.row('化验结果').getByRole('radio', { name: '不合格' }).click()
  await app.chooseFile()
  await expect(front.getByText('上传成功')).toBeVisible()
  await app.press('确定')
  await app.shows(`${depot}/stationDensityError/index`)
  const [record] = app.sent(`${api}/lotbselossunloadunusual/save`)
  expect(record).toMatchObject({
    ordId: unloading!.plan.ordId,
    operateType: 9,
    isNormal: '0',
    deliveryNo: expect.stringMatching(/^\d+01,\d+02$/),
  })
  expect(JSON.parse(record.analysisData)).toMatchObject([
    { isNormal: '0', cPConsistent: '1', userId: '180112' },
    { assayFilePath: stored },
  ])

  later!.status = '5'
  await front.getByRole('tab', { name: '已化验' }).click()
  await orders.first().getByRole('button', { name: '查看化验结果' }).click()
  await expect(front.getByText('化验单', { exact: true })).toBeVisible()
  await orders.last().getByRole('checkbox').first().click()
  await app.press('撤销上传')
  await expect(front.getByText('撤销成功')).toBeVisible()
  expect(app.sent(`${api}/lotbselossstationunusual/update`)).toMatchObject([
    { ordId: later!.plan.ordId, operateType: 10, messageType: 13 },
  ])
})

test(
  'a station reports how its fuel looks and takes the report back',
  road,
  async ({ app, front }) => {
    const { ordId, list } = app.backend.chain.deliveries.plans[1]!
    const { deliveryNo } = list[0]!
    await app.open(`${depot}/appearanceError/index`, {
      query: { type: 'errorReport', ordId, deliveryNo },
    })
    const description = front.getByRole('textbox')
    await app.row('请选择异常信息项').getByRole('checkbox', { name: '大量水杂' }).click()
    await app.row('请选择异常信息项').getByRole('checkbox', { name: '其他' }).click()
    await description.fill('油样有水')
    await app.press('提交')
    await expect(front.getByText('请先拍照！', { exact: true })).toBeVisible()
    await app.chooseFile()
    await expect(front.getByText('上传成功')).toBeVisible()
    await app.press('提交')
    await expect(front.getByText('提交成功', { exact: true })).toBeVisible()
    await expect(description).toBeDisabled()
    await app.press('撤销')
    await expect(front.getByText('撤销成功')).toBeVisible()
    await expect(description).toBeEnabled()
    await expect(front.getByRole('button', { name: '撤销', exact: true })).toBeDisabled()
    const report = {
      unnormalInfo: ['1', '3'],
      unnormalInfo1: 'Y',
      unnormalInfo2: 'N',
      unnormalInfo3: 'Y',
      imgPath: stored,
    }
    const [submitted] = app.sent(`${api}/lotbselossappearqualaccept/submit`)
    expect(submitted).toMatchObject(report)
    expect(submitted).not.toHaveProperty('id')
    expect(app.sent(`${api}/lotbselossappearqualaccept/cancel`)).toMatchObject([
      { ...report, id: expect.anything() },
    ])
  },
)

test('what a colleague has reported meanwhile stays, and is not changed once it is handed in', async ({
  app,
  front,
}) => {
  const { ordId, list } = app.backend.chain.deliveries.plans[1]!
  const { deliveryNo } = list[0]!
  const save = `${api}/lotbselossappearqualaccept/save`
  const colleague = (status: string) =>
    app.backend.chain.seals.reportFuel(
      'appearance',
      { ordId, deliveryNo, unnormalInfo1: 'Y', unnormalDesc: '油样有水', imgPath: 'b:theirs.png' },
      status,
    )
  await app.open(`${depot}/appearanceError/index`, {
    query: { type: 'errorReport', ordId, deliveryNo },
    answers: { [save]: ok() },
  })
  await front.getByRole('checkbox', { name: '颜色异常' }).click()
  await front.getByRole('textbox').fill('偏黄')
  await app.chooseFile()
  await expect(front.getByText('上传成功')).toBeVisible()
  colleague('1')
  await app.press('保存')
  await expect(front.getByText('保存成功')).toBeVisible()
  expect(app.sent(save)).toMatchObject([
    {
      id: expect.anything(),
      unnormalInfo: ['2', '1'],
      unnormalDesc: '偏黄',
      imgPath: expect.stringMatching(/^vudez.*;b:theirs.png$/),
    },
  ])

  await expect(front.getByRole('textbox')).toHaveValue('油样有水')
  await front.getByRole('textbox').fill('很黄')
  colleague('2')
  await app.press('保存')
  await app.confirm()
  await expect(front.getByRole('textbox')).toBeDisabled()
  await expect(front.getByRole('textbox')).toHaveValue('油样有水')
  expect(app.sent(save)).toHaveLength(1)
})

test('a station tells whether its instruments are to blame for a density', async ({
  app,
  front,
}) => {
  const { ordId, list } = app.backend.chain.deliveries.plans[3]!
  const query = { ordId, deliveryNo: list[0]!.deliveryNo }
  await app.open(`${depot}/depotDensityError/report/index`, { user: 'keeper', query })
  await app.choose('密度计', '密度计——SY-05-0764')
  await app.choose('温度计', '温度计——WD-0231')
  const overdue = app.row('是否是加油站计量器具超期导致').getByRole('radio', { name: '是' })
  await expect(overdue.first()).toBeChecked()
  await expect(overdue.last()).not.toBeChecked()
  const broken = app.row('是否是加油站计量器具破损导致').getByRole('radio', { name: '否' })
  await broken.first().click()
  await broken.last().click()
  await front.getByRole('textbox').fill('偏高')
  await app.press('提交')
  await expect(front.getByText('温度计：请先拍照！')).toBeVisible()

  // In date.
  await app.choose('密度计', '密度计——SY-05-1128')
  await app.press('提交')
  await expect(front.getByText('提交成功', { exact: true })).toBeVisible()
  expect(app.sent(`${api}/lotbselossdensityunnormal/submit`)).toMatchObject([
    {
      ...query,
      densityMeteringCode: '密度计——SY-05-1128',
      isInstrumentOverdue: '0',
      isInstrumentBroken: '0',
      errorDetails: '偏高',
    },
  ])
})

test(
  'a notice of another density is explained, saved, taken back and handed in',
  road,
  async ({ app, front }) => {
    await app.open(`${depot}/depotDensityError/index`, { user: 'keeper' })
    await front.getByText('92号汽油', { exact: true }).click()
    const [cancel, save, submit] = ['撤销', '保存', '提交'].map((name) =>
      front.getByRole('button', { name, exact: true }),
    )
    await expect(cancel!).toBeDisabled()
    await front.getByRole('radio', { name: '是' }).click()
    await expect(front.getByText('741.0')).toBeVisible()
    await front.getByRole('textbox').fill('换罐后未更新')
    await save!.click()
    await expect(cancel!).toBeEnabled()
    await cancel!.click()
    await expect(front.getByText('撤销成功')).toBeVisible()
    await expect(save!).toBeEnabled()
    await expect(submit!).toBeDisabled()
    await save!.click()
    await expect(submit!).toBeEnabled()
    await front.getByRole('radio', { name: '否' }).click()
    await front.getByRole('textbox').fill('静置不足')
    await submit!.click()
    await app.shows(`${depot}/depotDensityError/index`)
    const sent = app.sent(`${api}/lotbselossstockoutfix/saveExceptionConfirmNew`)
    expect(sent.map(({ exceptionConfirmState }) => exceptionConfirmState)).toEqual([
      '0',
      '-1',
      '0',
      '1',
    ])
    expect(sent[3]).toMatchObject({
      podmErrorFlag: 'N',
      podmErrorCause: '',
      oilLayeredFlag: 'Y',
      oilLayeredCause: '静置不足',
      curStdDensity: '741.0',
    })
  },
)

test('one set of photos serves the assays of several tankers', async ({ app, front }) => {
  await app.open(`${depot}/depotDensityTest/index`, { user: 'keeper' })
  const tankers = front.locator('.cl-card').getByRole('checkbox')
  const failed = front.getByRole('radio', { name: '不合格' })
  await tankers.first().click()
  await app.chooseFile()
  await expect(front.getByText('上传成功')).toBeVisible()
  await failed.click()
  await app.press('提交')
  await expect(failed).not.toBeChecked()
  await tankers.first().click()
  await app.press('提交')
  await expect(front.getByText('请选择化验结果')).toBeVisible()
  await front.getByRole('radio', { name: '合格', exact: true }).click()
  await app.press('提交')
  await expect(front.getByText('提交成功', { exact: true })).toBeVisible()
  const [first, second] = app.sent(`${api}/lotbselossstockoutfix/assay`)
  // Every compartment of a tanker has its own assay.
  expect(first).toMatchObject([
    { compartmentId: '1', assayResult: '0', assayFilePath: stored },
    { compartmentId: '2', assayResult: '0' },
  ])
  expect(second[0]).toMatchObject({ assayResult: '1', assayFilePath: first[0].assayFilePath })
})

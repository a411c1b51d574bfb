import { expect, fail, lost, ok, road, test } from './harness'

const depot = 'pages/shrinkmgt/depot'
const api = 'POST /shrinkmgtapi/bc-shrinkage/selossApp'
const metering = `${api}/lotbstoragecalculate`

test('what comes to a depot is metered and taken back', road, async ({ app, front, page }) => {
  await app.open(`${depot}/depotMeasure/index`, { user: 'keeper' })
  await front.getByText('公路', { exact: true }).click()
  await app.confirm()
  await app.shows(`${depot}/depotMeasure/detail/index`)
  await expect(app.row('油品：')).toContainText('95号汽油')
  await app.fill('本次入库车数：', '0')
  await app.fill('本次入库量（吨）：', '1..5')
  await app.fill('损耗量（吨）：', '-1')
  await app.fill('溢余量(吨)：', '')
  await app.press('提交')
  await expect(front.locator('.cl-form-item__error')).toHaveText([
    '入库车数格式错误',
    '入库量格式错误',
    '损耗量格式错误',
    '溢余量不能为空',
    '入库状态不能为空',
  ])

  await app.fill('本次入库车数：', '4')
  await app.fill('本次入库量（吨）：', '88.6')
  await app.fill('损耗量（吨）：', '0.2')
  await app.fill('溢余量(吨)：', '0')
  await app.choose('入库状态：', '全部入库')
  await app.press('提交')
  await expect(front.getByText('请先上传手工计量单！')).toBeVisible()
  await app.chooseFile()
  await expect(front.getByText('上传成功')).toBeVisible()
  await app.press('提交')
  await expect(front.getByText('需要小于等于')).toContainText([/剩余车数\s+本次入库量.*剩余数量/])
  await app.press('取消')

  await app.fill('本次入库车数：', '03')
  // Together that is all that is left, and a trifle more in binary fractions.
  await app.fill('本次入库量（吨）：', '80.2')
  await app.fill('损耗量（吨）：', '0.4')
  await app.fill('溢余量(吨)：', '7.9')
  await app.press('提交')
  await app.shows(`${depot}/depotMeasure/index`)
  expect(app.sent(`${metering}/add`)).toMatchObject([
    {
      inAcceptNumber: 'YS0023-1',
      thisStorageCarsNum: '3',
      noticeState: '1',
      deliveryDay: expect.stringMatching(/^\d{4}-\d\d$/),
      transportWay: '10110002',
      imgPath: expect.stringContaining('shrinkmgt/perm/depot'),
    },
  ])

  await expect(front.getByText('公路')).toBeHidden()
  await front.getByRole('tab', { name: '已入库' }).click()
  await front.getByText('公路', { exact: true }).click()
  await expect(app.row('本次入库量（吨）：')).toContainText('80.2')
  await expect(page.getByRole('textbox')).toHaveCount(0)
  await expect(front.getByRole('button', { name: '提交', exact: true })).toBeDisabled()
  await app.press('撤销')
  await expect(front.getByText('撤销成功')).toBeVisible()
})

test('a metering that nobody has begun goes out with what its notice says; a lost one waits', async ({
  app,
  front,
}) => {
  const draft = `${metering}/getDetail`
  await app.open(`${depot}/depotMeasure/index`, { user: 'keeper', answers: { [draft]: lost } })
  await front.getByText('公路', { exact: true }).click()
  await app.confirm()
  await expect(front.getByText('加载失败')).toBeVisible()
  await expect(front.getByRole('button', { name: '提交', exact: true })).toBeDisabled()
  app.answer({ [draft]: fail('1', '未查询到数据') })
  await app.press('重新加载')

  await app.fill('本次入库车数：', '2')
  await app.fill('本次入库量（吨）：', '60')
  await app.choose('入库状态：', '部分入库')
  await app.chooseFile()
  await expect(front.getByText('上传成功')).toBeVisible()
  await app.press('提交')
  await app.shows(`${depot}/depotMeasure/index`)
  expect(app.sent(`${metering}/add`)).toMatchObject([
    {
      inNoticeNumber: expect.stringMatching(/^RK.*0023$/),
      inAcceptNumber: 'YS0023-1',
      vehiclesAmount: '3',
      informAmount: '88.5',
      thisResidualVolume: '88.5',
      thisStorageVolume: '60',
    },
  ])
})

for (const { name, page: folder, path, period } of [
  { name: 'day', page: 'dailyCheckLoss', path: 'dailyReason', period: /^\d{4}-\d\d-\d\d$/ },
  { name: 'month', page: 'monthlyCheckLoss', path: 'monthReason', period: /^\d{4}-\d\d$/ },
]) {
  test(`a ${name}'s loss is explained`, road, async ({ app, front }) => {
    await app.open(`${depot}/${folder}/index`, { user: 'keeper' })
    await front.getByText('92号汽油', { exact: true }).click()
    await app.press('提交')
    await expect(front.getByText('大损耗原因不能为空')).toBeVisible()
    await front.getByRole('textbox').fill('罐'.repeat(171))
    await app.press('提交')
    await app.shows(`${depot}/${folder}/index`)
    await expect(front.getByText('95号汽油', { exact: true })).toBeVisible()
    await expect(front.getByText('92号汽油')).toBeHidden()
    await front.getByRole('tab', { name: '已确认' }).click()
    await expect(front.getByText(`大损耗原因：${'罐'.repeat(170)}`)).toBeVisible()
    const range = expect.stringMatching(period)
    expect(app.sent(`${api}/${path}/page`)[0].data).toMatchObject({
      isConfirm: 'N',
      orgNo: 'S-51',
      startTimeHorizon: range,
      endTimeHorizon: range,
    })
  })
}

test('a loss that a colleague has explained meanwhile keeps their reason', async ({
  app,
  front,
}) => {
  await app.open(`${depot}/dailyCheckLoss/index`, { user: 'keeper' })
  await front.getByText('92号汽油', { exact: true }).click()
  await app.shows(`${depot}/dailyCheckLoss/reasonSubmit`)
  await front.getByRole('textbox').fill('罐底存水')
  app.answer({ [`${api}/dailyReason/page`]: ok({ rows: [{ id: '91001' }], totalRows: 1 }) })
  await app.press('提交')
  await expect(front.getByText('单据状态已更新')).toBeVisible()
  expect(app.sent(`${api}/dailyReason/saveReasonExceptionConfirm`)).toEqual([])
})

/*
 * Plays through four kinds of task a station's staff must answer, from the empty form to the
 * finished record. In each test an incomplete form is refused first, then completed and sent, and
 * the recorded requests are compared with what was typed. Because those lists hold requests in
 * order, a request sent by a refused press would shift or lengthen them and fail the comparison.
 */
import { expect, fail, road, test } from './harness'

const folder = 'pages/nonfuel/supervisoryManagement'
const api = '/dryopapi/supopsrv/mgta'

// The page's folder and the last part of its request path differ, so both are listed:
// purchasingPlan submits to purchasePlan/submit.
for (const [plan, path] of [
  ['purchasingPlan', 'purchasePlan'],
  ['salesWarning', 'salesPlan'],
]) {
  test(`a warning about the plan of ${plan} is answered once, with new photos alone`, async ({
    app,
    front,
  }) => {
    await app.open(`${folder}/${plan}/index`)
    await front.getByText('任务名称').nth(1).click()
    // The row already holds a post before anything is chosen, so 营业员 in the request can only come
    // from the choice made below.
    await expect(app.row('审核岗位')).toContainText('站经理')
    await app.press('提交')
    await expect(front.getByText('原因不可为空')).toBeVisible()
    await app.fill('原因分析：', '客流减少')
    await app.fill('下一步改进措施：', '增加促销')
    await app.choose('审核岗位', '营业员')
    await app.chooseFile()
    // Only one file was chosen, so the second picture came with the task. The request must still
    // carry exactly one attachment, the new one.
    await expect(front.getByLabel('删除图片')).toHaveCount(2)
    await app.press('提交')
    await app.shows(`${folder}/${plan}/index`)

    const [sent] = app.sent(`POST ${api}/${path}/submit`)
    expect(sent).toMatchObject({ auditPosition: '营业员', auditOrgCode: 'S-51-01-001' })
    expect(sent.attachmentUrl).toEqual([expect.stringContaining('issue/')])
    await front.getByRole('tab', { name: '待审核' }).click()
    // The code is taken from the request itself, which ties the opened entry to this very
    // submission.
    await front.getByText(sent.code, { exact: true }).click()
    await expect(front.getByText('审核机构')).toBeVisible()
    // A count of zero would also hold on a page still loading, hence the wait for 审核机构 before it.
    await expect(front.getByRole('button', { name: '提交' })).toHaveCount(0)
  })
}

test('every warned item needs an answer and gets a day', road, async ({ app, front }) => {
  await app.open(`${folder}/ItemWarning/index`)
  await front.getByText('任务名称：滞销商品预警').click()
  const answers = app.row('处理反馈：').getByRole('textbox')
  // Only the first of the two answers is filled in, which must not be enough.
  await answers.first().fill('调整陈列')
  await app.press('提交')
  await expect(front.getByText('有未填写的处理反馈')).toBeVisible()
  await answers.last().fill('参加促销')
  await app.press('提交')
  await app.shows(`${folder}/ItemWarning/index`)

  const [{ goods }] = app.sent(`POST ${api}/alertcoop/alert-submit`)
  // The Swedish locale writes a date as YYYY-MM-DD, in the local time zone rather than in UTC.
  const date = new Date().toLocaleDateString('sv')
  const processTime = `${date} 23:59:59`
  expect(goods).toMatchObject([
    { processText: '调整陈列', date, processTime },
    { processText: '参加促销', date, processTime },
  ])
})

test('a notice is read once it has an answer', async ({ app, front }) => {
  await app.open(`${folder}/forewarning/index`)
  await front.getByText('通知名称：价签缺失').click()
  await expect(front.getByText('照片未显示整改后的货架，请补充说明')).toBeVisible()
  await app.press('已读')
  await expect(front.getByText('预警反馈不可为空')).toBeVisible()
  await app.fill('预警反馈', '价签已补齐')
  await app.press('已读')
  await app.shows(`${folder}/forewarning/index`)
  expect(app.sent(`POST ${api}/illegal/feedbackWarn`)).toMatchObject([
    { feedback: '价签已补齐', feedbackUsername: '陈国梁' },
  ])
  await front.getByRole('tab', { name: '已读' }).click()
  await front.getByText('通知名称：价签缺失').click()
  await expect(front.locator('textarea')).toHaveValue('价签已补齐')
  await expect(front.getByRole('button', { name: '已读' })).toHaveCount(0)
})

test('goods picked for a store stay as they were set until they are sent, and no longer', async ({
  app,
  front,
  page,
}) => {
  const save = `POST ${api}/ordergoods/saveBound`
  const most = app.row('订货上限：').getByRole('textbox')
  await app.open(`${folder}/orderAssistance/index`, {
    user: 'supervisor',
    answers: { [save]: fail('1', '网络繁忙') },
  })
  await page.frameLocator('iframe').getByRole('button', { name: '确定' }).click()
  await app.press('商品添加')
  await front.getByText('商品名称：苏打气泡水480ml').click()
  await app.press('提交')
  await most.fill('24')
  // The lower limit stands at 0 here, so one step down is refused, and the request further down
  // still has settingMin 0.
  await front.getByRole('button', { name: '减少', exact: true }).last().click()
  await expect(front.getByText('不可小于0')).toBeVisible()
  await most.fill('')
  await app.press('提交')
  await expect(front.getByText('请填写订货上限和下限')).toBeVisible()
  await most.fill('24')

  await app.press('商品添加')
  await front.getByText('商品名称：冰泉天然水550ml').click()
  await app.press('提交')
  await expect(most).toHaveCount(2)
  await expect(most.first()).toHaveValue('24')
  // Near another store they don't show, and neither are they lost.
  await app.open(`${folder}/orderAssistance/index`, { query: { lng: 104.0532, lat: 30.671 } })
  await expect(front.getByText('暂无数据')).toBeVisible()
  await app.open(`${folder}/orderAssistance/index`, { query: { lng: 104.0777, lat: 30.6595 } })
  await expect(most).toHaveCount(2)

  await app.press('提交')
  await expect(front.getByText('网络繁忙')).toBeVisible()
  app.answer({ [save]: { success: true, msg: '已保存' } })
  // The answer is held before the press, so that the page can be left while saving is under way.
  // The message must appear all the same, and the goods must be gone afterwards.
  const letGo = await app.hold(`${api}/ordergoods/saveBound`)
  await app.press('提交')
  await app.press('取消')
  await app.shows('pages/home/index/home')
  letGo()
  await expect(page.getByText('已保存')).toBeVisible()
  await app.open(`${folder}/orderAssistance/index`, { query: { lng: 104.0777, lat: 30.6595 } })
  await expect(front.getByText('暂无数据')).toBeVisible()
  // Entry 0 is the attempt answered with 网络繁忙. The second product was never given a limit and goes
  // out with 0.
  expect(app.sent(save)[1]).toMatchObject([
    { pluName: '苏打气泡水480ml', settingMax: 24, settingMin: 0, stationCode: 'S-51-01-001' },
    { pluName: '冰泉天然水550ml', settingMax: 0 },
  ])
})

import type { Json } from '../backend/answers'
import { expect, fail, ok, paged, test, type App } from './harness'
import { topPage } from './top-page'

const menu = 'pages/device/task/index'
const list = 'pages/device/task/list'
const api = 'POST /devicemgtapi/bc-device/task'

test('a new ticket is stored once it is whole', async ({ app, front, page }) => {
  const { button, text, row, fill, choose } = topPage(page)
  const tick = (label: string) => front.getByRole('checkbox', { name: label }).click()
  await app.open(menu)
  await button('作业票申请').click()
  await button('新建').click()
  await text('风险分析').click()
  await fill('作业内容简述', '更换便利店灯具')
  await tick('触电')
  await tick('恶劣天气')
  await text('作业前安全措施').click()
  await front.getByRole('checkbox').first().click()

  await button('保存').click()
  await expect(text('基本信息有必填项未填')).toBeVisible()
  await expect(text('作业名称不能为空')).toBeVisible()
  for (const label of ['作业名称', '作业单位', '作业地点', '作业负责人']) await fill(label, label)
  await row('作业人员').getByRole('textbox').fill('何志强')
  await choose('作业类型', '检维修')
  await choose('作业等级', '二级')
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()

  expect(app.sent(`${api}/ticketOrder/addTicketOrder`)).toMatchObject([
    {
      taskType: '1',
      taskCodePrefix: 'YB',
      state: 1,
      ticketWorkerQueryS: [{ taskPersonnel: '何志强' }],
      ticketCheckBeforeQueryS: [
        { dictId: 1000, selectFlag: 1 },
        { selectFlag: 0 },
        { selectFlag: 0 },
      ],
    },
  ])
  await app.shows(list)
  await expect(front.getByText('作业名称：作业名称')).toBeVisible()
})

test('another type makes another ticket, with fields and measures of its own', async ({
  app,
  front,
  page,
}) => {
  const { button, text, row, fill, choose } = topPage(page)
  await app.open(menu)
  await button('作业票申请').click()
  await button('新建').click()
  await expect(front.getByRole('tab')).toHaveCount(4)
  await fill('作业名称', '更换灯具')
  await choose('作业种类', '一般作业')
  await expect(row('作业名称').getByRole('textbox')).toHaveValue('更换灯具')
  await choose('作业种类', '动火作业')
  await expect(front.getByRole('tab')).toHaveCount(6)
  await expect(row('作业名称').getByRole('textbox')).toHaveValue('')
  await choose('动火方式', '气割')
  await text('风险分析').click()
  await button('新增').click()
  await expect(row('检测时间').getByText(/^\d{4}年/)).toBeVisible()
  await expect(row('可燃气体浓度(%)')).toBeVisible()
})

test('a stored ticket is saved with all that belongs to it', async ({ app, front, page }) => {
  const { button, text, row } = topPage(page)
  const measures = Array.from({ length: 101 }, (_, id) => ({
    id,
    dictType: 0,
    dictInfo: `措施${id}`,
    selectFlag: id ? String(id % 2) : null,
  }))
  await app.open(menu, {
    answers: {
      [`${api}/ticketCheck/queryTicketCheck`]: ({ body }: Json) => ok(paged(measures, body)),
      [`${api}/ticketWorker/list`]: ok({ rows: [] }),
    },
  })
  await button('作业票申请').click()
  await front.getByText('卸油口扶手焊接').click()
  await button('退回原因').click()
  await expect(text('灭火器材未到位，请补充措施')).toBeVisible()
  await button('确认').click()
  await row('作业人员').getByRole('textbox').fill('何志强')
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()

  const [sent] = app.sent(`${api}/ticketOrder/updateTicketOrder`)
  expect(sent).toMatchObject({ id: 4103, taskName: '卸油口扶手焊接', applicantName: '周晓彤' })
  expect(sent.ticketCheckBeforeQueryS).toHaveLength(101)
  expect(sent.ticketCheckBeforeQueryS.slice(0, 2)).toMatchObject([
    { selectFlag: 0 },
    { selectFlag: 1 },
  ])
})

test('an appointment belongs to a problem, and to the ticket that confirmed its risks', async ({
  app,
  front,
  page,
}) => {
  const { button, text, row, choose } = topPage(page)
  const detail = 'POST /devicemgtapi/bc-device//operate'
  const problem = { numberCode: 'RJ1', problemName: '护栏松动' }
  const search = (label: string) => row(label).getByLabel(`搜索${label}`)
  await app.open(menu, {
    answers: {
      [`${detail}/devWeeklyDetail/queryDetailDetections`]: ok({ rows: [] }),
      [`${detail}/devShiftDetail/queryDetailDetections`]: ok({ rows: [problem] }),
    },
  })
  await button('作业票预约').click()
  await button('新建').click()
  await search('风险受控确认单').click()
  await expect(text('请选择问题描述')).toBeVisible()
  await choose('项目类型', '整改问题')
  await search('问题描述').click()
  await front.getByRole('combobox').click()
  await text('交接班问题').click()
  await button('确定').click()
  await button('搜索').click()
  await expect(front.getByText('问题单号：RJ1')).toBeVisible()
  await button('确认').click()
  await expect(row('问题描述').getByRole('textbox')).toHaveValue('护栏松动')

  app.answer({ [`${api}/ticketOrder/queryTicketOrder`]: ok({ rows: [{ taskCode: 'YB1' }] }) })
  await search('风险受控确认单').click()
  await button('确认').click()
  await expect(row('风险受控确认单').getByRole('textbox')).toHaveValue('YB1')
  expect(app.sent(`${api}/ticketOrder/queryTicketOrder`).at(-1).data).toEqual({
    taskType: '1',
    projectCode: 'RJ1',
    queryType: 'query',
  })
  await choose('项目类型', '项目名称')
  await expect(row('风险受控确认单').getByRole('textbox')).toHaveValue('')
})

/** What people do with one ticket, from list to list. */
function ticketOnItsWay(app: App, name: string) {
  const { text, back } = topPage(app.page)
  const card = app.front.locator('.cl-card', { hasText: name })
  const unsigned = app.front.getByText('待确认').locator('visible=true')
  return {
    card,
    act: (action: string) => card.getByRole('button', { name: action, exact: true }).click(),
    /** Signs for all measures of a tab. */
    async signAll(tab?: string) {
      if (tab) await text(tab).click()
      await unsigned.first().waitFor()
      for (let left = await unsigned.count(); left; left--) await unsigned.first().click()
    },
    /** The ticket leaves the list, and the user the function. */
    async movesOn(message: string) {
      await expect(text(message)).toBeVisible()
      await expect(app.front.getByText('单据编号')).toBeVisible()
      await expect(card).toBeHidden()
      await back()
    },
  }
}

test('whoever is on site signs for the measures, with pictures', async ({ app, front, page }) => {
  const { button, text, addPicture } = topPage(page)
  const { card, act, signAll, movesOn } = ticketOnItsWay(app, '罩棚立柱补焊')
  await app.open(menu)

  await button('作业前条件确认').click()
  await act('送审')
  await expect(front.getByText(/^以下措施尚无检查人确认：/)).toBeVisible()
  await card.getByText('作业名称').click()
  await signAll('作业前补充措施')
  await signAll('作业前安全措施')
  await button('未传').first().click()
  await addPicture()
  await button('完成').click()
  await button('关闭').click()
  await expect(button('已传')).toBeVisible()
  await button('确认').click()
  await expect(text('确认成功')).toBeVisible()
  await app.shows(list)
  const [{ ticketCheckBeforeQueryS: signed, dictType }] = app.sent(
    `${api}/ticketConfirm/checkConfirm`,
  )
  expect(dictType).toBe(0)
  expect(signed).toEqual(signed.map(() => expect.objectContaining({ beforeCheckName: '陈国梁' })))
  await act('送审')
  await movesOn('送审成功')
})

test('an approved work is watched until it is done', async ({ app, page }) => {
  const { button, text } = topPage(page)
  const { card, act, signAll, movesOn } = ticketOnItsWay(app, '站房钢梯焊接')
  await app.open(menu)
  await button('作业票审批').click()
  await act('审批')
  await button('确认').click()
  await movesOn('审批成功')

  await button('作业过程控制').click()
  await act('流程信息')
  await expect(text('所有审批人：')).toBeVisible()
  await expect(text('陈国梁')).toHaveCount(1)
  await button('取消').click()
  await card.getByText('作业名称').click()
  await signAll('作业中安全措施')
  await button('确认').click()
  await app.shows(list)
  await act('提交')
  await movesOn('提交成功')
})

test('a closing is asked for, and whoever is responsible signs for it', async ({
  app,
  front,
  page,
}) => {
  const { button, text } = topPage(page)
  const { act, signAll, movesOn } = ticketOnItsWay(app, '监控立杆维修')
  await app.open(menu)
  await button('作业票取消与关闭').click()
  await act('关闭')
  await button('新增').click()
  await front.getByPlaceholder('请输入补充措施').fill('恢复供电')
  await button('保存').click()
  await movesOn('关闭成功')

  await button('作业负责人关闭确认').click()
  await act('关闭确认')
  await button('确认').click()
  await expect(text('请确认各综合措施作业负责人')).toBeVisible()
  await signAll()
  await button('确认').click()
  await movesOn('确认成功')
  expect(app.sent(`${api}/ticketCancelClose/closeConfirmHeader`)).toMatchObject([
    {
      taskName: '监控立杆维修',
      ticketCheckCloseComplementQueryS: [{ complementInfo: '恢复供电', closeDutyName: '陈国梁' }],
    },
  ])
})

test('whoever checks a closing may send it back', async ({ app, front, page }) => {
  const { button, text } = topPage(page)
  const { act, movesOn } = ticketOnItsWay(app, '罩棚檐口清洗')
  await app.open(menu)
  await button('作业检查人关闭确认').click()
  await act('关闭确认')
  await button('确认').click()
  await expect(text('请确认各综合措施检查人')).toBeVisible()
  await button('退回').click()
  await front.getByPlaceholder('请输入退回原因').fill('脚手架未拆除')
  await app.confirm('确认')
  await movesOn('退回成功')
  await button('作业票取消与关闭').click()
  await act('关闭')
  await expect(text('脚手架未拆除')).toBeVisible()
})

test('a cancellation is asked for with a reason, and may be refused with one', async ({
  app,
  front,
  page,
}) => {
  const { button, text, back } = topPage(page)
  const card = front.locator('.cl-card', { hasText: '形象标识牌维修' })
  const act = (action: string) => card.getByRole('button', { name: action, exact: true }).click()
  const give = async (title: string, reason: string) => {
    await front.getByPlaceholder(`请输入${title}`).fill(reason)
    await app.confirm('确认')
  }
  await app.open(menu)
  await button('作业票取消与关闭').click()
  await act('关闭')
  await expect(text('关闭操作只可以在安全过程确认中后')).toBeVisible()
  await act('取消')
  await button('确认').click()
  await give('取消原因', '改期施工')
  await expect(text('取消成功')).toBeVisible()
  await expect(card).toBeHidden()
  await back()

  await button('作业票取消审批').click()
  await act('审批')
  await expect(text('改期施工')).toBeVisible()
  await button('驳回').click()
  await give('驳回原因', '即将完工')
  await expect(text('驳回成功')).toBeVisible()
  await back()

  app.answer({ [`${api}/ticketCancelClose/cancelConfirm`]: fail('1', '请稍后再试') })
  await button('作业票取消与关闭').click()
  await act('取消')
  await button('确认').click()
  await give('取消原因', '改期施工')
  await expect(text('请稍后再试')).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await expect(text('即将完工')).toBeVisible()
})

test('a video is filed under its own ticket, though the next one is open by then', async ({
  app,
  page,
}) => {
  const { button, addPicture } = topPage(page)
  const rows = ['DH1', 'DH2'].map((taskCode) => ({ taskCode, taskType: 2, state: 7 }))
  const filing = 'POST /devicemgtapi/bc-device/file/fileUploadRecord/save'
  await app.open(list, {
    query: { funcKey: 'process' },
    answers: { [`${api}/ticketConfirm/queryConfirmTicketOrder`]: ok({ rows }) },
  })
  const letGo = await app.hold('/getUploadUrl?*')
  await button('附件').first().click()
  await addPicture()
  await button('完成').click()
  await button('取消').click()
  await expect(button('附件')).toHaveCount(2)
  await button('附件').last().click()
  await expect(button('编辑')).toBeVisible()
  letGo()
  await expect.poll(() => app.sent(filing)).toMatchObject([{ businessCode: 'DH1_V' }])
})

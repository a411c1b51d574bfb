import type { Json } from '../backend/answers'
import { expect, fail, ok, paged, road, test, type App } from './harness'

const menu = 'pages/device/task/index'
const list = 'pages/device/task/list'
const api = 'POST /devicemgtapi/bc-device/task'

test('a ticket goes from its writing to its closing', road, async ({ app, front }) => {
  const { card, act, signAll, movesOn } = ticketOnItsWay(app, '更换灯具')
  const tick = (label: string) => front.getByRole('checkbox', { name: label }).click()
  await app.open(menu)
  await app.press('作业票申请')
  await app.press('新建')
  await front.getByText('风险分析').click()
  await app.fill('作业内容简述', '更换便利店灯具')
  await tick('触电')
  await tick('恶劣天气')
  await front.getByText('作业前安全措施').click()
  await front.getByRole('checkbox').first().click()

  await app.press('保存')
  await expect(front.getByText('基本信息有必填项未填')).toBeVisible()
  await expect(front.getByText('作业名称不能为空')).toBeVisible()
  for (const label of ['作业名称', '作业单位', '作业地点', '作业负责人'])
    await app.fill(label, '更换灯具')
  await app.fill('作业人员', '何志强')
  await app.choose('作业类型', '检维修')
  await app.choose('作业等级', '二级')
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()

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
  // It is written on once more.
  await card.getByText('作业名称').click()
  await app.fill('作业工具', '梯子')
  await app.press('保存')
  await app.shows(list)
  await act('提交')
  await movesOn('提交成功')

  await app.press('作业前条件确认')
  await card.getByText('作业名称').click()
  await signAll('作业前安全措施')
  await app.press('确认')
  await app.shows(list)
  await act('送审')
  await movesOn('送审成功')
  await app.press('作业票审批')
  await act('流程信息')
  await app.press('取消')
  await act('审批')
  await app.press('确认')
  await movesOn('审批成功')
  await app.press('作业过程控制')
  await act('提交')
  await movesOn('提交成功')

  await app.press('作业票取消与关闭')
  await act('关闭')
  await app.press('保存')
  await movesOn('关闭成功')
  for (const signer of ['作业负责人关闭确认', '作业检查人关闭确认']) {
    await app.press(signer)
    await act('关闭确认')
    await signAll()
    await app.press('确认')
    await movesOn('确认成功')
  }
})

test('another type makes another ticket, with fields and measures of its own', async ({
  app,
  front,
}) => {
  await app.open(menu)
  await app.press('作业票申请')
  await app.press('新建')
  await expect(front.getByRole('tab')).toHaveCount(4)
  await app.fill('作业名称', '更换灯具')
  await app.choose('作业种类', '一般作业')
  await expect(app.row('作业名称').getByRole('textbox')).toHaveValue('更换灯具')
  await app.choose('作业种类', '动火作业')
  await expect(front.getByRole('tab')).toHaveCount(6)
  await expect(app.row('作业名称').getByRole('textbox')).toHaveValue('')
  await app.choose('动火方式', '气割')
  await front.getByText('风险分析').click()
  await app.press('新增')
  await expect(app.row('检测时间').getByText(/^\d{4}年/)).toBeVisible()
  await expect(app.row('可燃气体浓度(%)')).toBeVisible()
})

test('a ticket can be written, and a work closed, for which the back end knows no measures', async ({
  app,
}) => {
  const lists = [
    'ticketExpendInfo/list',
    'ticketRiskDict/queryRiskDict',
    'ticketDict/queryTicketDict',
    'ticketCheck/queryTicketCheck',
    'ticketCheckComplement/queryTicketCheckComplement',
  ]
  const none = fail('1', '未查询到数据')
  await app.open(menu, {
    answers: Object.fromEntries(lists.map((name) => [`${api}/${name}`, none])),
  })
  await app.press('作业票申请')
  await app.press('新建')
  await app.fill('作业名称', '更换灯具')
  await app.back()
  await app.confirm()
  await app.back()

  const { act, movesOn } = ticketOnItsWay(app, '监控立杆维修')
  await app.press('作业票取消与关闭')
  await act('关闭')
  await app.press('保存')
  await movesOn('关闭成功')
})

test('a stored ticket is saved with all that belongs to it', async ({ app, front }) => {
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
  await app.press('作业票申请')
  await front.getByText('卸油口扶手焊接').click()
  await app.press('退回原因')
  await expect(front.getByText('灭火器材未到位，请补充措施')).toBeVisible()
  await app.press('确认')
  await app.fill('作业人员', '何志强')
  await front.getByText('作业前补充措施').click()
  await app.press('新增')
  await front.getByPlaceholder('请输入').last().fill('佩戴护目镜')
  // A colleague has handed it in: saved now, it would be a draft again.
  const ticket = `${api}/ticketOrder/queryTicketOrder`
  app.answer({ [ticket]: ok({ rows: [{ id: 4103, state: 2 }] }) })
  await app.press('保存')
  await expect(front.getByText('单据状态已更新')).toBeVisible()
  // It has come back, with what the colleague has written on it.
  const measure = { id: 7, complementType: 0, complementInfo: '专人看护' }
  app.answer({
    [ticket]: ok({ rows: [{ id: 4103, state: 5, taskPosition: '卸油区' }] }),
    [`${api}/ticketCheckComplement/queryTicketCheckComplement`]: ok({ rows: [measure] }),
  })
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()

  const [sent, ...more] = app.sent(`${api}/ticketOrder/updateTicketOrder`)
  expect(more).toEqual([])
  expect(sent).toMatchObject({
    ...{ id: 4103, taskName: '卸油口扶手焊接', applicantName: '周晓彤', taskPosition: '卸油区' },
    ticketWorkerQueryS: [{ taskPersonnel: '何志强' }],
    ticketCheckBeforeComplementQueryS: [{ complementInfo: '佩戴护目镜' }, measure],
  })
  expect(sent.ticketCheckBeforeQueryS).toHaveLength(101)
  expect(sent.ticketCheckBeforeQueryS.slice(0, 2)).toMatchObject([
    { selectFlag: 0 },
    { selectFlag: 1 },
  ])
})

test('an appointment belongs to a problem, and to the ticket that confirmed its risks', async ({
  app,
  front,
}) => {
  const detail = 'POST /devicemgtapi/bc-device//operate'
  const problem = { numberCode: 'RJ1', problemName: '护栏松动' }
  const search = (label: string) => app.row(label).getByLabel(`搜索${label}`)
  await app.open(menu, {
    answers: {
      [`${detail}/devWeeklyDetail/queryDetailDetections`]: ok({ rows: [] }),
      [`${detail}/devShiftDetail/queryDetailDetections`]: ok({ rows: [problem] }),
    },
  })
  await app.press('作业票预约')
  await app.press('新建')
  await search('风险受控确认单').click()
  await expect(front.getByText('请选择问题描述')).toBeVisible()
  await app.choose('项目类型', '整改问题')
  await search('问题描述').click()
  await front.getByRole('combobox').click()
  await front.getByText('交接班问题').click()
  await app.press('确定')
  await app.press('搜索')
  await expect(front.getByText('问题单号：RJ1')).toBeVisible()
  await app.press('确认')
  await expect(app.row('问题描述').getByRole('textbox')).toHaveValue('护栏松动')

  app.answer({ [`${api}/ticketOrder/queryTicketOrder`]: ok({ rows: [{ taskCode: 'YB1' }] }) })
  await search('风险受控确认单').click()
  await app.press('确认')
  await expect(app.row('风险受控确认单').getByRole('textbox')).toHaveValue('YB1')
  expect(app.sent(`${api}/ticketOrder/queryTicketOrder`).at(-1).data).toEqual({
    taskType: '1',
    projectCode: 'RJ1',
    queryType: 'query',
  })
  await app.choose('项目类型', '项目名称')
  await expect(app.row('风险受控确认单').getByRole('textbox')).toHaveValue('')
})

/** What people do with one ticket, from list to list. */
function ticketOnItsWay(app: App, name: string) {
  const card = app.front.locator('.cl-card', { hasText: name })
  const unsigned = app.front.getByText('待确认').locator('visible=true')
  return {
    card,
    act: (action: string) => card.getByRole('button', { name: action, exact: true }).click(),
    /** Signs for all measures of a tab. */
    async signAll(tab?: string) {
      if (tab) await app.front.getByText(tab, { exact: true }).click()
      await unsigned.first().waitFor()
      for (let left = await unsigned.count(); left; left--) await unsigned.first().click()
    },
    /** The ticket leaves the list, and the user the function. */
    async movesOn(message: string) {
      await expect(app.front.getByText(message, { exact: true })).toBeVisible()
      await expect(app.front.getByText('单据编号')).toBeVisible()
      await expect(card).toBeHidden()
      await app.back()
    },
  }
}

test('whoever is on site signs for the measures, with pictures', async ({ app, front }) => {
  const { card, act, signAll, movesOn } = ticketOnItsWay(app, '罩棚立柱补焊')
  await app.open(menu)

  await app.press('作业前条件确认')
  await act('送审')
  await expect(front.getByText(/^以下措施尚无检查人确认：/)).toBeVisible()
  await card.getByText('作业名称').click()
  await signAll('作业前补充措施')
  await signAll('作业前安全措施')
  await front.getByRole('button', { name: '未传' }).first().click()
  await app.chooseFile()
  // A colleague files a picture for the same measure.
  const { attachments } = app.backend.chain
  const filed = 'POST /devicemgtapi/bc-device/file/fileUploadRecord'
  const { businessCode } = app.sent(`${filed}/list`).at(-1).data
  attachments.set(businessCode, [{ objectKey: '"theirs.png"', name: '' }])
  await app.press('完成')
  await expect.poll(() => attachments.get(businessCode)).toHaveLength(2)
  await app.press('关闭')
  await expect(front.getByRole('button', { name: '已传' })).toBeVisible()
  await app.press('确认')
  await expect(front.getByText('确认成功')).toBeVisible()
  await app.shows(list)
  const [{ ticketCheckBeforeQueryS: signed, dictType }] = app.sent(
    `${api}/ticketConfirm/checkConfirm`,
  )
  expect(dictType).toBe(0)
  expect(signed).toEqual(signed.map(() => expect.objectContaining({ beforeCheckName: '陈国梁' })))
  await act('送审')
  await movesOn('送审成功')
})

test('two people may sign for measures of one ticket at the same time', async ({ app, front }) => {
  const [first, second] = [1, 2].map((id) => ({ id, dictType: 0, dictInfo: `措施${id}` }))
  const checks = `${api}/ticketCheck/queryTicketCheck`
  await app.open(menu, { answers: { [checks]: ok({ rows: [first, second] }) } })
  await app.press('作业前条件确认')
  await front.getByText('罩棚立柱补焊').click()
  await front.getByText('作业前安全措施').click()
  await front.getByText('待确认').locator('visible=true').first().click()
  app.answer({ [checks]: ok({ rows: [first, { ...second, beforeCheckName: '周晓彤' }] }) })
  await app.press('确认')
  await expect(front.getByText('确认成功')).toBeVisible()
  expect(app.sent(`${api}/ticketConfirm/checkConfirm`)).toMatchObject([
    {
      ticketCheckBeforeQueryS: [
        { id: 1, beforeCheckName: '陈国梁' },
        { id: 2, beforeCheckName: '周晓彤' },
      ],
    },
  ])
})

test('an approved work is watched until it is done', async ({ app, front }) => {
  const { card, act, signAll, movesOn } = ticketOnItsWay(app, '站房钢梯焊接')
  await app.open(menu)
  await app.press('作业票审批')
  await act('审批')
  await app.press('确认')
  await movesOn('审批成功')

  await app.press('作业过程控制')
  await act('流程信息')
  await expect(front.getByText('所有审批人：')).toBeVisible()
  await expect(front.getByText('陈国梁').first()).toBeVisible()
  await app.press('取消')
  await card.getByText('作业名称').click()
  await signAll('作业中安全措施')
  await app.press('确认')
  await app.shows(list)
  await act('提交')
  await movesOn('提交成功')
})

test('a closing is asked for, and whoever is responsible signs for it', async ({ app, front }) => {
  const { act, signAll, movesOn } = ticketOnItsWay(app, '监控立杆维修')
  await app.open(menu)
  await app.press('作业票取消与关闭')
  await act('关闭')
  await app.press('新增')
  await front.getByPlaceholder('请输入补充措施').fill('恢复供电')
  await app.press('保存')
  await movesOn('关闭成功')

  await app.press('作业负责人关闭确认')
  await act('关闭确认')
  await app.press('确认')
  await expect(front.getByText('请确认各综合措施作业负责人')).toBeVisible()
  await signAll()
  await app.press('确认')
  await movesOn('确认成功')
  expect(app.sent(`${api}/ticketCancelClose/closeConfirmHeader`)).toMatchObject([
    {
      taskName: '监控立杆维修',
      ticketCheckCloseComplementQueryS: [{ complementInfo: '恢复供电', closeDutyName: '陈国梁' }],
    },
  ])
})

test('whoever checks a closing may send it back', async ({ app, front }) => {
  const { act, movesOn } = ticketOnItsWay(app, '罩棚檐口清洗')
  await app.open(menu)
  await app.press('作业检查人关闭确认')
  await act('关闭确认')
  await app.press('确认')
  await expect(front.getByText('请确认各综合措施检查人')).toBeVisible()
  await app.press('退回')
  await front.getByPlaceholder('请输入退回原因').fill('脚手架未拆除')
  await app.confirm()
  await movesOn('退回成功')
  await app.press('作业票取消与关闭')
  await act('关闭')
  await expect(front.getByText('脚手架未拆除')).toBeVisible()
})

test('a cancellation is asked for with a reason, and may be refused with one', async ({
  app,
  front,
  page,
}) => {
  const card = front.locator('.cl-card', { hasText: '形象标识牌维修' })
  const act = (action: string) => card.getByRole('button', { name: action, exact: true }).click()
  const give = async (title: string, reason: string) => {
    await front.getByPlaceholder(`请输入${title}`).fill(reason)
    await app.confirm()
  }
  await app.open(menu)
  await app.press('作业票取消与关闭')
  await act('关闭')
  await expect(front.getByText('关闭操作只可以在安全过程确认中后')).toBeVisible()
  await act('取消')
  await app.press('确认')
  await give('取消原因', '改期施工')
  await expect(front.getByText('取消成功')).toBeVisible()
  await expect(card).toBeHidden()
  await app.back()

  await app.press('作业票取消审批')
  await act('审批')
  await expect(front.getByText('改期施工')).toBeVisible()
  await app.press('驳回')
  await give('驳回原因', '即将完工')
  await expect(front.getByText('驳回成功')).toBeVisible()
  await app.back()

  app.answer({ [`${api}/ticketCancelClose/cancelConfirm`]: fail('1', '请稍后再试') })
  await app.press('作业票取消与关闭')
  await act('取消')
  await app.press('确认')
  await give('取消原因', '改期施工')
  await expect(front.getByText('请稍后再试', { exact: true })).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await expect(front.getByText('即将完工')).toBeVisible()
})

test('a video is filed under its own ticket, though the next one is open by then', async ({
  app,
  front,
}) => {
  const rows = ['DH1', 'DH2'].map((taskCode) => ({ taskCode, taskType: 2, state: 7 }))
  const filing = 'POST /devicemgtapi/bc-device/file/fileUploadRecord/save'
  await app.open(list, {
    query: { funcKey: 'process' },
    answers: { [`${api}/ticketConfirm/queryConfirmTicketOrder`]: ok({ rows }) },
  })
  const letGo = await app.hold('/getUploadUrl?*')
  await front.getByRole('button', { name: '附件', exact: true }).first().click()
  await app.chooseFile()
  await app.press('完成')
  await app.press('取消')
  await expect(front.getByRole('button', { name: '附件', exact: true })).toHaveCount(2)
  await front.getByRole('button', { name: '附件', exact: true }).last().click()
  await expect(front.getByRole('button', { name: '编辑', exact: true })).toBeVisible()
  letGo()
  await expect.poll(() => app.sent(filing)).toMatchObject([{ businessCode: 'DH1_V' }])
})

import type { Json } from '../backend/answers'
import { type App, expect, fail, lost, road, test } from './harness'

const folder = 'pages/nonfuel/supervisoryManagement'
const api = '/dryopapi/supopsrv/mgta'

async function locate(app: App) {
  await app.front.frameLocator('iframe').getByRole('button', { name: '确定' }).click()
}

test('a visit goes from the clock-in at the store to its report', async ({ app, front, page }) => {
  await app.open(`${folder}/supervisor/index`, {
    user: 'supervisor',
    // Nobody has said how near to the store one has to be.
    answers: { 'GET /dryopapi/supopsrv/dictionaries/query': { success: true, data: null } },
  })
  await front.getByText('成都天府大道加油站').click()
  const item = front.getByText('门头灯箱').last()
  await front.getByText('点击去打卡').waitFor()
  await item.click()
  await expect(front.getByText('未打卡，请前往打卡~')).toBeVisible()

  await front.getByText('点击去打卡').click()
  await expect(page).toHaveURL(/clockin/)
  // A position in the address proves nothing.
  await page.goto(`${page.url()}&lat=1&lng=2`)
  await locate(app)
  await app.press('打卡')
  await app.shows(`${folder}/supervisor/entry`)
  const [{ clockInlLongitude, clockInlLatitude }] = app.sent(`POST ${api}/plan-action/start`)
  expect([clockInlLongitude, clockInlLatitude].map(Number)).toEqual([104.0777, 30.6595])

  await app.press('一键通过剩余条目')
  await expect(front.getByText('已检查:8')).toBeVisible()
  await app.press('结束检查')
  await app.press('提交')
  await app.shows(`${folder}/supervisor/report`)
  await expect(front.getByText('暂无问题')).toBeVisible()
})

test('a visit that goes on moves to another tab', road, async ({ app, front, page }) => {
  await app.open(`${folder}/supervisor/index`, { user: 'supervisor' })
  await front.getByText('成都人民南路加油站').click()
  await app.press('一键通过剩余条目')
  await app.press('结束检查')
  await app.press('重新检查')
  await app.back()
  await app.shows(`${folder}/supervisor/index`)
  await expect(page.getByText('成都人民南路加油站')).toHaveCount(0)
})

test(
  'a check item with a problem needs it written down, with its points and a photo',
  road,
  async ({ app, front, page }) => {
    // How long a video is takes a moment to find out.
    await page.addInitScript(() => {
      for (const name of ['loadedmetadata', 'error'])
        Object.defineProperty(HTMLVideoElement.prototype, `on${name}`, {
          set(this: HTMLVideoElement, hear: () => void) {
            this.addEventListener(name, () => setTimeout(hear, 500))
          },
        })
    })
    await app.open(`${folder}/supervisor/index`, { user: 'supervisor' })
    await front.getByRole('tab', { name: '执行中' }).click()
    await front.getByText('成都蜀都大道加油站').click()
    await front.getByText('价签与商品').click()
    await front.getByRole('radio', { name: '存在问题' }).click()
    await expect(front.getByText('检查条目 (3/8)')).toBeVisible()
    await app.press('下一项')
    await expect(front.getByText('请添加问题')).toBeVisible()
    await front.getByText('添加', { exact: true }).click()

    const points = front.getByRole('textbox').first()
    for (const [entered, kept] of [
      ['10.3', ''],
      ['0.4', ''],
      ['2.5', '3'],
    ] as const) {
      await points.fill(entered)
      await points.blur()
      await expect(points).toHaveValue(kept)
    }
    // Neither is another post chosen for the same organisation, nor an issue sent without one.
    await app.choose('整改岗位', '营业员')
    await app.choose('整改组织', '成都蜀都大道加油站')
    await expect(app.row('整改岗位')).toContainText('营业员')
    const posts = `GET ${api}/plan-action/getReformPost`
    app.answer({ [posts]: lost })
    await app.choose('整改组织', '成都分公司')
    await front.getByRole('textbox').nth(1).fill('三张价签过期')
    await expect(app.row('整改岗位')).toContainText('加载失败')
    await app.press('提交')
    await expect(front.getByText('加载失败，请重新加载')).toBeVisible()
    app.answer({ [posts]: undefined })
    await app.press('加载失败，点击重试')
    await expect(app.row('整改岗位')).toContainText('便利店主管')
    await app.chooseFile()
    await expect(front.getByLabel('删除图片')).toBeVisible()
    await app.press('添加附件')
    await app.chooseFile('视频文件')
    await app.press('提交')
    await app.shows(`${folder}/supervisor/details`)
    await expect(front.getByText('三张价签过期')).toBeVisible()
    const letGo = await app.hold('/plan-action/getCheckItemInfoNew*')
    await app.press('下一项')
    const veil = page.locator('.cl-loading-mask__veil.is-shown')
    await expect(veil).toBeVisible()
    letGo()
    await expect(front.getByText('本月主推商品有堆头')).toBeVisible()
    await expect(veil).toHaveCount(0)

    const [issue] = app.sent(`POST ${api}/plan-action/issue-save-new`)
    expect(issue).toMatchObject({
      deductPoint: 3,
      reformOptOrgName: '成都分公司',
      reformPostName: '便利店主管',
      attachments: [{ name: 'banner.png' }],
    })
    expect(issue.reformDeadline).toMatch(/^\d{4}-\d\d-\d\d 23:59:59$/)
    expect(issue.pictures).toEqual([{ pic: expect.any(String), picThumb: issue.pictures[0].pic }])
  },
)

test('what the back end refuses is told, and the page shows what is stored', async ({
  app,
  front,
}) => {
  const refusal = { success: false, message: '检查已结束' }
  await app.open(`${folder}/supervisor/index`, {
    user: 'supervisor',
    answers: {
      [`POST ${api}/plan-action/item-result-update-status-new`]: refusal,
      [`GET ${api}/plan-action/getReformOrg`]: lost,
    },
  })
  await front.getByRole('tab', { name: '执行中' }).click()
  await front.getByText('待提交').first().click()
  await front.getByText('货架丰满').click()

  const problem = front.getByRole('radio', { name: '存在问题' })
  await front.getByRole('radio', { name: '不适用' }).click()
  await expect(front.getByText('检查已结束')).toBeVisible()
  await expect(problem).toBeChecked()

  await front.getByText('饮料货架第三层').click()
  await front.getByText('加载失败，点击重试').waitFor()
  app.answer({ [`GET ${api}/plan-action/getReformOrg`]: undefined })
  await app.press('加载失败，点击重试')
  await expect(front.getByText('营业员')).toBeVisible()
  await app.press('提交')
  await expect(front.getByText('保存成功')).toBeVisible()
  expect(app.sent(`POST ${api}/plan-action/issue-update-new`)).toMatchObject([
    { deductPointYing: 2, reformPostName: '营业员', pictures: [{ pic: 'example/shelf.svg' }] },
  ])
})

test('what is refused again is not said again, and a visit that runs has been begun', async ({
  app,
  front,
  page,
}) => {
  const { visits } = app.backend.chain.supervision
  const { id } = visits.find(({ status }) => status === 'SV_ACTION_STATUS-2')!
  const [items, time, state] = ['getItemByActionId', 'getActionTime', 'getActionInfo'].map(
    (name) => `GET ${api}/plan-action/${name}`,
  ) as [string, string, string]
  const none = fail('1', '未查询到数据')
  await app.open(`${folder}/supervisor/entry`, {
    user: 'supervisor',
    query: { id, isShowClock: 1 },
    answers: { [items]: none, [time]: none },
  })
  await expect(front.getByText('未查询到数据')).toBeVisible()
  const again = page.waitForResponse('**/getItemByActionId*')
  await app.press('结束检查')
  await (await again).finished()
  await expect(front.getByText('还有未检查的条目')).toBeVisible()

  // What is known of the visit outlives a refusal.
  app.answer({ [items]: undefined, [state]: none })
  await app.press('结束检查')
  await expect(front.getByText('价签与商品')).toBeVisible()
  await app.press('结束检查')
  await front.getByText('价签与商品').click()
  await app.shows(`${folder}/supervisor/details`)
})

test('what a colleague writes down in the same visit stays', async ({ app, front }) => {
  const { visits } = app.backend.chain.supervision
  const visit = visits.find(({ items }) => items.some(({ issues }) => issues.length))!
  const found = visit.items.find(({ issues }) => issues.length)!
  const [issue] = found.issues
  const query = { actionId: visit.id, planItemId: found.planItemId, issueDetailId: issue!.id }
  await app.open(`${folder}/supervisor/enter`, { user: 'supervisor', query })
  await front.getByRole('textbox').nth(1).fill('第三层缺货')
  await app.chooseFile()
  await expect(front.getByLabel('删除图片')).toHaveCount(2)
  const theirs = { pic: 'example/theirs.png', picThumb: 'example/theirs.png' }
  Object.assign(issue!, { itemHandle: '当日补货', pictures: [...issue!.pictures!, theirs] })
  await app.press('提交')
  await app.shows(`${folder}/supervisor/details`)
  expect(issue).toMatchObject({ issueNote: '第三层缺货', itemHandle: '当日补货' })
  expect(issue!.pictures).toHaveLength(3)
})

test('what a first try without an answer has stored is one’s own, and can be taken back', async ({
  app,
  front,
}) => {
  const { visits } = app.backend.chain.supervision
  const visit = visits.find(({ items }) => items.some(({ issues }) => issues.length))!
  const found = visit.items.find(({ issues }) => issues.length)!
  const issue: Json = found.issues[0]!
  const { issueNote, pictures } = issue
  const query = { actionId: visit.id, planItemId: found.planItemId, issueDetailId: issue.id }
  await app.open(`${folder}/supervisor/enter`, { user: 'supervisor', query })
  await app.fill('扣分', '1')
  const note = front.getByRole('textbox').nth(1)
  await note.fill('第三层缺货')
  await app.chooseFile()
  await expect(front.getByLabel('删除图片')).toHaveCount(2)
  await app.loseAnswer('/issue-update-new')
  await app.press('提交')
  await expect(front.getByText('请求超时')).toBeVisible()
  expect(issue).toMatchObject({ issueNote: '第三层缺货', deductPoint: 1, deductPointYing: 1 })

  await note.fill(issueNote)
  await front.getByLabel('删除图片').last().click()
  const city = app.backend.chain.organisation(visit.station.parentCode)!
  const theirs = {
    reformOptOrgId: Number(city.id),
    reformPostId: `${city.id}1`,
    itemHandle: '当日补货',
  }
  Object.assign(issue, theirs)
  await app.press('提交')
  await app.confirm()
  await app.shows(`${folder}/supervisor/details`)
  expect(issue).toMatchObject({ issueNote, pictures, ...theirs, reformOptOrgCode: city.code })
})

test('whoever may not supervise reads so, above an empty list', async ({ app, front, page }) => {
  const refusal = { success: false, message: '您没有督导权限' }
  const answers = { [`POST ${api}/plan-action/page`]: refusal }
  await app.open(`${folder}/supervisor/index`, { user: 'supervisor', answers })
  await expect(front.getByText('您没有督导权限')).toBeVisible()
  await expect(front.getByText('暂无数据')).toBeVisible()
  await expect(page.getByText('加载失败')).toHaveCount(0)
})

test('a result is stored while the counts load again', async ({ app, front, page }) => {
  const update = `POST ${api}/plan-action/item-result-update-status-new`
  await app.open(`${folder}/supervisor/index`, { user: 'supervisor' })
  await front.getByRole('tab', { name: '执行中' }).click()
  await front.getByText('成都蜀都大道加油站').click()
  await front.getByText('价签与商品').click()
  await front.getByRole('radio', { name: '不适用' }).waitFor()
  const letGo = await app.hold('/plan-action/getActionInfo*')
  const counting = page.waitForRequest(/getActionInfo/)
  await front.getByRole('radio', { name: '不适用' }).click()
  await counting
  await front.getByRole('radio', { name: '存在问题' }).click()
  await expect.poll(() => app.sent(update)).toHaveLength(2)
  letGo()
})

test('photos of a shelf are never left behind', road, async ({ app, front, page }) => {
  const save = `POST ${api}/plan-ai/reviewSave`
  await app.open(`${folder}/aiSupervisor/index`, { answers: { [save]: fail('1', '网络繁忙') } })
  await front.getByText('货架陈列AI检查').click()
  await app.chooseFile('添加右侧图片')
  await app.press('下一项')
  await expect(front.getByText('网络繁忙')).toBeVisible()
  await expect(front.getByText('货架1/2')).toBeVisible()
  await expect(front.getByRole('button', { name: '重新拍摄' })).toBeVisible()

  app.answer({ [save]: undefined, [`POST ${api}/plan-ai/reviewSubmit`]: { success: true } })
  await app.press('下一项')
  await expect(front.getByText('货架2/2')).toBeVisible()
  await app.back()
  await expect(page.getByText('货架陈列AI检查')).toHaveCount(0)
  await front.getByRole('tab', { name: '执行中' }).click()
  await front.getByText('货架陈列AI检查').click()
  await app.press('提交')
  await app.shows(`${folder}/aiSupervisor/index`)
  expect(app.sent(save).at(-1).shelves).toEqual([
    { id: expect.any(String), pics: [expect.stringContaining('.')] },
  ])
})

test('two people photograph one shelf, and none of their photos is lost', async ({
  app,
  front,
}) => {
  const save = `POST ${api}/plan-ai/reviewSave`
  await app.open(`${folder}/aiSupervisor/index`)
  await front.getByText('货架陈列AI检查').click()
  await front.getByText('货架1/2').waitFor()
  const { shelves } = app.backend.chain.supervision.photoVisits.find(
    ({ planName }) => planName === '货架陈列AI检查',
  )!
  shelves[0]!.pics = ['theirs.png']
  await app.press('下一项')
  await front.getByText('货架2/2').waitFor()
  shelves[1]!.pics = ['theirs.png']
  await app.chooseFile('添加左侧图片')
  await app.press('上一项')
  await front.getByText('货架1/2').waitFor()
  // Only three parts have room: of the same one the later photo counts.
  shelves[0]!.pics = ['left.png', 'middle.png', 'right.png']
  await app.chooseFile(front.getByText('重新拍摄'))
  await app.press('下一项')
  await front.getByText('货架2/2').waitFor()
  const own = expect.stringContaining('issue/')
  expect(app.sent(save).map(({ shelves }) => shelves[0].pics)).toEqual([
    ['theirs.png'],
    [own, 'theirs.png'],
    [own, 'middle.png', 'right.png'],
  ])
})

test('a random visit can begin without a template', async ({ app }) => {
  await app.open(`${folder}/randomSupervision/addDetail`, { user: 'supervisor' })
  await locate(app)
  await app.fill('计划名称', '夜间抽查')
  await app.choose('受检门店', '成都天府大道加油站')
  await app.press('确认')
  await app.shows(`${folder}/randomSupervision/index`)
  expect(app.sent(`POST ${api}/random/save`)).toMatchObject([{ itemNews: [] }])
})

test('a random visit keeps what was entered while its template is chosen', async ({
  app,
  front,
}) => {
  await app.open(`${folder}/randomSupervision/index`, { user: 'supervisor' })
  await app.press('发起计划')
  await locate(app)
  await front.getByRole('textbox').first().fill('夜间抽查 & 回访')
  await front.getByRole('combobox').first().click()
  await app.confirm()
  const nextYear = new Date().getFullYear() + 1
  await front.locator('.cl-picker-date__field').click()
  await front.getByRole('option', { name: `${nextYear}年` }).click()
  await app.confirm()
  await front.getByText('点击选择模板').click()
  await app.press('提交')
  await expect(front.getByText('请选择模板')).toBeVisible()
  await front.getByText('食品安全专项').click()
  const items = `POST ${api}/random/tempDetail`
  app.answer({
    [items]: fail('1', '模板已停用'),
    [`POST ${api}/ordergoods/locateNearbyStores`]: fail('1', '定位服务繁忙'),
  })
  await app.press('提交')
  await expect(app.row('受检门店')).toContainText('成都天府大道加油站')

  // Without its items there would be nothing to check.
  await app.press('确认')
  await expect(front.getByText('请重新选择模板')).toBeVisible()
  app.answer({ [items]: lost })
  await front.getByText('食品安全专项').click()
  await app.shows(`${folder}/randomSupervision/templete`)
  await app.press('取消')
  await app.shows(`${folder}/randomSupervision/addDetail`)
  await front.getByText('食品安全专项').click()
  await app.shows(`${folder}/randomSupervision/templete`)
  await front.getByText('食品安全专项').click()
  await app.press('提交')
  await app.press('确认')
  await expect(front.getByText('加载失败，请重新加载')).toBeVisible()
  const templates = app.backend.chain.supervision
  const groups = [
    { firstName: '食品安全', items: templates.itemsOf('702') },
    { firstName: '设备', items: null },
  ]
  app.answer({ [items]: { success: true, data: groups } })
  await app.press('加载失败，点击重试')
  await expect(front.getByText('冷藏柜温度')).toBeVisible()
  await app.press('确认')
  await expect(front.getByText('夜间抽查 & 回访')).toBeVisible()
  const [plan] = app.sent(`POST ${api}/random/save`)
  expect(plan).toMatchObject({
    auditPositionName: '成都天府大道加油站',
    tempName: '食品安全专项',
    checkGroups: [{ checkRels: [{ checkOptName: '林静怡' }] }],
  })
  expect(plan.endDate).toContain(`${nextYear}-`)
  expect(plan.itemNews).toHaveLength(2)
  expect(plan.itemNews[0]).toMatchObject({ id: plan.itemNews[0].itemId, templateId: plan.tempId })

  await app.press('发起计划')
  await locate(app)
  await front.getByText('点击选择模板').waitFor()
  await app.back()
  await app.shows('pages/home/index/home')
})

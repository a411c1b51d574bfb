import { swipe } from './finger'
import { expect, fail, ok, road, test } from './harness'
import { scan } from './scan'

test('benefits are found by member level and shown by their kind', road, async ({ app, front }) => {
  const rules = 'GET /membermgtapi/bc-member/levelMemberLevelRights/getLevelRightsRulesByLevelId'
  await app.open('pages/membermgt/inquiry/index')
  const cards = front.locator('.cl-card', { hasText: '编号 :' })
  await expect(cards).toHaveCount(5)
  await app.press('会员等级')
  await app.press('金卡会员')
  await app.confirm()
  await expect(cards).toHaveCount(2)
  expect(app.sent(rules)).toEqual([{ levelRuleDetailId: '' }, { levelRuleDetailId: '703' }])

  await front.locator('.cl-filter__group').click()
  await app.press('重置')
  // The bar over the open panel closes it.
  const bar = app.page.locator('.cl-filter__group')
  await bar.click()
  await expect(bar).toHaveText('金卡会员')
  await expect(cards).toHaveCount(2)

  await cards.last().click()
  const title = front.getByRole('heading', { name: '电子券权益' })
  await expect(title).toBeVisible()
  await app.press('电子劵')
  await expect(title).toBeHidden()
  await front.getByText('收银终端...').click()
  await expect(front.getByText('收银终端、自助终端')).toBeVisible()
})

test('counts of recommendations belong to the month that was chosen last', async ({
  app,
  front,
  page,
}) => {
  const counts = 'POST /bizanalysisapi/ds-datasrv/staff/count-info'
  await page.clock.setFixedTime(new Date(2024, 2, 31, 10))
  const count = (staffName: string, activityNums: number) => ({
    rank: 1,
    staffName,
    staffNo: staffName,
    activityNums,
  })
  let answerLate = () => {}
  await app.open('pages/membermgt/employeeStatistics/index', {
    answers: {
      [counts]: ({ body }: { body: { invitedMonth?: string } }) => {
        if (body.invitedMonth === '2024-02')
          return new Promise((resolve) => (answerLate = () => resolve(ok([count('迟到', 99)]))))
        return ok([count('周晓彤', 12), count('陈国梁', 8), count('吴海峰', 3)])
      },
    },
  })
  const rows = front.locator('.employee-table')
  await expect(rows).toHaveCount(3)

  async function choose(bar: string, ...options: string[]) {
    await front.getByRole('button', { name: bar }).first().click()
    for (const option of options) await front.getByRole('button', { name: option }).click()
    await app.confirm()
  }
  await choose('日期', '2024年02月')
  await choose('2024年02月', '2023年04月')
  await expect.poll(() => app.sent(counts)).toHaveLength(3)
  const late = page.waitForResponse('**/count-info')
  answerLate()
  await late
  expect(app.sent(counts).map(({ invitedMonth }) => invitedMonth)).toEqual([
    undefined,
    '2024-02',
    '2023-04',
  ])

  await choose('人员', '陈国梁', '吴海峰')
  await expect(rows).toHaveCount(2)
  await expect(front.getByText(/推荐成功人数：\s*11\s*人/)).toBeVisible()
  await expect(front.getByRole('button', { name: '陈国梁...' })).toBeVisible()
})

test('a pull makes an invitation to scan, and renews it', async ({ app, front, page }) => {
  const invitation = 'GET /generalmgtapi/bc-employee/employee/getInviteQRCode'
  const none = page.getByText('未查询到数据')
  await app.open('pages/membermgt/recommendRegister/index', {
    answers: { [invitation]: fail('1', '未查询到数据') },
  })
  await expect(none).toBeVisible()
  await expect(front.getByText('加载失败')).toHaveCount(0)
  await expect(none).toHaveCount(0)
  app.answer({ [invitation]: undefined })
  await swipe(page, [180, 120], [180, 420])
  const poster = front.getByRole('img', { name: '陈国梁 成都天府大道加油站' })
  const code = async () => (await scan(await poster.screenshot()))[0]
  await expect.poll(code).toContain('/invite/1/51010021/')
  const first = await code()
  await swipe(page, [180, 120], [180, 420])
  await expect.poll(code).not.toBe(first)
  await expect.poll(code).toContain('/invite/1/51010021/')
})

test('records of invitations tell their months and what is missing', async ({
  app,
  front,
  page,
}) => {
  const records = 'POST /membermgtapi/bc-member/inviteActivity/pageInviteRecord3Month'
  await page.clock.setFixedTime(new Date(2025, 0, 31, 10))
  await app.open('pages/membermgt/recommendCardALi/list', {
    answers: { [records]: ok({ rows: [{ memberNo: '8800' }], totalRows: 1 }) },
  })
  await expect(front.getByText('2024.11-2025.01')).toBeVisible()
  await expect(front.getByText('推荐成功：1人')).toBeVisible()
  await expect(front.getByText('暂无数据')).toHaveCount(2)
  expect(app.sent(records)).toEqual([
    { data: { staffENo: '51010021', activityType: 2, appChannel: 5 }, current: 1, size: 10 },
  ])
})

test('whoever never bound an account is led to bind one', async ({ app, front }) => {
  const binding = 'POST /generalmgtapi/bc-employee/employee/getEmpEmpAlipayRelById'
  await app.open('pages/home/index/home', { answers: { [binding]: fail('1', '未查询到数据') } })
  await front.getByRole('tab', { name: 'Brisvale推广码' }).click()
  await app.press('支付宝推荐开卡')
  await app.confirm('去绑定')
  await app.confirm()
  await expect(front.getByText('绑定成功')).toBeVisible()
})

test('the badge is kept until the back end has let it go', async ({ app, front }) => {
  const badge = 'POST /generalmgtapi/bc-employee/employee/updateAlipayId'
  app.backend.chain.people.manager.payment = { openId: '1', alipayId: 'https://pay.example/9' }
  await app.open('pages/home/index/home')
  await front.getByRole('tab', { name: 'Brisvale推广码' }).click()
  await app.press('支付宝推荐开卡')
  const poster = front.getByRole('img', { name: '陈国梁 成都天府大道加油站' })
  await expect.poll(async () => scan(await poster.screenshot())).toEqual(['https://pay.example/9'])

  app.answer({ [badge]: fail('1', '请稍后再试') })
  await app.press('取消绑定')
  await app.confirm()
  await expect(front.getByText('请稍后再试')).toBeVisible()
  app.answer({ [badge]: ok() })
  await app.confirm()
  await expect(front.getByText('解绑成功')).toBeVisible()
  await app.shows('pages/home/index/home')
  expect(app.sent(badge).at(-1)).toEqual({ userId: '180021', alipayId: '' })
})

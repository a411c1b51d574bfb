import { swipe } from './finger'
import { expect, fail, ok, test } from './harness'
import { scan } from './scan'

test('benefits are found by member level and shown by their kind', async ({ app, page }) => {
  const rules = 'GET /membermgtapi/bc-member/levelMemberLevelRights/getLevelRightsRulesByLevelId'
  await app.open('pages/membermgt/inquiry/index')
  const cards = page.locator('.cl-card', { hasText: '编号 :' })
  await expect(cards).toHaveCount(5)
  await page.getByRole('button', { name: '会员等级' }).click()
  await page.getByRole('button', { name: '金卡会员' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(cards).toHaveCount(2)
  expect(app.sent(rules)).toEqual([{ levelRuleDetailId: '' }, { levelRuleDetailId: '703' }])

  await page.locator('.cl-filter__group', { hasText: '金卡会员' }).click()
  await page.getByRole('button', { name: '重置' }).click()
  await expect(page.getByRole('button', { name: '会员等级' })).toBeVisible()
  await expect(cards).toHaveCount(2)
  await page.getByRole('button', { name: '会员等级' }).click()

  await cards.last().click()
  const title = page.getByRole('heading', { name: '电子券权益' })
  await expect(title).toBeVisible()
  await page.getByRole('button', { name: '电子劵' }).click()
  await expect(title).toBeHidden()
  await page.getByText('收银终端...').click()
  await expect(page.getByText('收银终端、自助终端')).toBeVisible()
})

test('counts of recommendations belong to the month that was chosen last', async ({
  app,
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
  const rows = page.locator('.employee-table')
  await expect(rows).toHaveCount(3)

  async function choose(bar: string, ...options: string[]) {
    await page.getByRole('button', { name: bar }).first().click()
    for (const option of options) await page.getByRole('button', { name: option }).last().click()
    await page.getByRole('button', { name: '确认' }).click()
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
  await expect(page.getByText(/推荐成功人数：\s*11\s*人/)).toBeVisible()
  await expect(page.getByRole('button', { name: '陈国梁...' })).toBeVisible()
})

test('an invitation can be scanned, and a pull renews it', async ({ app, page }) => {
  await app.open('pages/membermgt/recommendRegister/index')
  const poster = page.getByRole('img', { name: '陈国梁 成都天府大道加油站' })
  const code = async () => (await scan(await poster.screenshot()))[0]
  await expect.poll(code).toContain('/invite/1/51010021/')
  const first = await code()
  await swipe(page, [180, 120], [180, 420])
  await expect.poll(code).not.toBe(first)
  await expect.poll(code).toContain('/invite/1/51010021/')
})

test('records of invitations tell their months and what is missing', async ({ app, page }) => {
  const records = 'POST /membermgtapi/bc-member/inviteActivity/pageInviteRecord3Month'
  await page.clock.setFixedTime(new Date(2025, 0, 31, 10))
  await app.open('pages/membermgt/recommendCardALi/list', {
    answers: { [records]: ok({ rows: [{ memberNo: '8800' }], totalRows: 1 }) },
  })
  await expect(page.getByText('2024.11-2025.01')).toBeVisible()
  await expect(page.getByText('推荐成功：1人')).toBeVisible()
  await expect(page.getByText('暂无数据')).toHaveCount(2)
  expect(app.sent(records)).toEqual([
    { data: { staffENo: '51010021', activityType: 2, appChannel: 5 }, current: 1, size: 10 },
  ])
})

test('the badge is kept until the back end has let it go', async ({ app, page }) => {
  const badge = 'POST /generalmgtapi/bc-employee/employee/updateAlipayId'
  app.backend.chain.people.manager.payment = { openId: '1', alipayId: 'https://pay.example/9' }
  await app.open('pages/home/index/home')
  await page.getByRole('tab', { name: 'Brisvale推广码' }).click()
  await page.getByRole('button', { name: '支付宝推荐开卡' }).click()
  const poster = page.getByRole('img', { name: '陈国梁 成都天府大道加油站' })
  await expect.poll(async () => scan(await poster.screenshot())).toEqual(['https://pay.example/9'])

  app.answer({ [badge]: fail('1', '请稍后再试') })
  await page.getByRole('button', { name: '取消绑定' }).click()
  await page.getByText('确认', { exact: true }).click()
  await expect(page.getByText('请稍后再试')).toBeVisible()
  app.answer({ [badge]: ok() })
  await page.getByText('确认', { exact: true }).click()
  await expect(page.getByText('解绑成功')).toBeVisible()
  await app.shows('pages/home/index/home')
  expect(app.sent(badge).at(-1)).toEqual({ userId: '180021', alipayId: '' })
})

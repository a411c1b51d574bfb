import { expect, fail, ok, test, type App } from './harness'

/** Goes back as soon as a form says that it was sent, before it leaves by itself. */
const backAtSuccess = (app: App) =>
  app.page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const look = () => {
          const said = document.querySelector('[role="status"]')?.textContent
          if (!said?.includes('操作成功')) return requestAnimationFrame(look)
          const arrows = document.querySelectorAll<HTMLElement>('[aria-label="返回"]')
          arrows[arrows.length - 1]!.click()
          resolve()
        }
        look()
      }),
  )

const packets = 'pages/generalmgt/packetDepositApply/index'

/** Begins a cash packet from the list. */
async function fillPacket(app: App, number = '88001234') {
  await app.press('新建')
  await app.front.getByPlaceholder('请输入银行封包号').fill(number)
  await app.front.getByPlaceholder('封包金额不能大于待封包金额').fill('120')
}

test('who leaves while a form is sent is asked, hears how it ended, and sees it in the list', async ({
  app,
  front,
}) => {
  const apply = '/generalmgtapi/bc-stationop/packagent/apply'
  await app.open(packets, { user: 'clerk' })

  const packet = front.getByPlaceholder('请输入银行封包号')
  const said = front.getByRole('status')

  async function sendAndGoBack() {
    await app.press('提交')
    const answer = await app.hold(apply)
    await app.confirm('提交')
    await app.back()
    await expect(front.getByText('你有未提交的表单,请确认是否退出？')).toBeVisible()
    return answer
  }

  async function sendAndLeave() {
    const answer = await sendAndGoBack()
    await app.confirm()
    await app.shows(packets)
    answer()
  }

  await fillPacket(app)
  await sendAndLeave()
  await expect(said).toHaveText('操作成功')
  await expect(front.getByText('88001234')).toBeVisible()

  app.answer({ [`POST ${apply}`]: fail('1', '封包号重复') })
  await fillPacket(app, '88001235')
  const refuse = await sendAndGoBack()
  refuse()
  await expect(app.page.getByRole('status')).toHaveText('封包号重复')
  await app.confirm('取消')
  await expect(packet).toHaveValue('88001235')
  await sendAndLeave()
  await expect(said).toHaveText('封包号重复')
})

test('a form whose success came under another page closes when its user is back', async ({
  app,
  front,
}) => {
  await app.open(packets, { user: 'clerk' })
  await fillPacket(app)
  await app.press('提交')
  const answer = await app.hold('/packagent/apply')
  await app.confirm('提交')
  await app.notify('/pages/sysmgt/message/detail?id=905099')
  await app.shows('pages/sysmgt/message/detail')
  answer()
  await expect(front.getByRole('status')).toHaveText('操作成功')
  await expect(front.getByRole('status')).toBeHidden()
  await app.back()
  await app.shows(packets)
})

test('who stays on a form for which a notification waits is not taken away later', async ({
  app,
}) => {
  await app.open(packets, { user: 'clerk' })
  await fillPacket(app)
  await app.notify('/pages/home/index/home')
  await app.confirm('取消')
  await app.press('提交')
  await app.confirm('提交')
  await app.shows(packets)
  await app.press('新建')
  await app.shows('pages/generalmgt/packetDepositApply/packagent/add')
})

test('a form is left without a question once nothing is entered any more', async ({
  app,
  front,
}) => {
  const list = 'pages/fuelrun/fuelApplication/index'
  // A choice without options stays empty, too.
  const answers = { 'POST /generalmgtapi/bc-stationop/fuelTank/list': fail('1', '油罐信息未维护') }
  await app.open(list, { user: 'clerk', answers })
  await app.press('新建')
  await front.getByRole('radio', { name: '日常清罐' }).click()
  await app.row('油罐号').getByRole('combobox').click()
  await app.confirm()
  await app.fill('申请数量', '20')
  await app.back()
  await app.confirm('取消')
  await app.fill('申请数量', '')
  await app.back()
  await app.shows(list)
})

test('what may have arrived is sent again only by a user who was asked', async ({
  app,
  front,
  page,
}) => {
  const api = '/generalmgtapi/bc-stationop/packagent'
  const loads = () => app.sent(`POST ${api}/page`).length
  const doubt = front.getByText('上次提交没有收到结果，可能已经成功。是否提交此封包？')
  await app.open(packets, { user: 'clerk' })
  await fillPacket(app)
  const send = async () => {
    await app.press('提交')
    await app.confirm('提交')
  }

  await page.route(`**${api}/apply`, (route) => route.abort(), { times: 1 })
  await send()
  await expect(front.getByRole('status')).toContainText('网络连接失败')
  app.answer({ [`POST ${api}/apply`]: fail('1', '封包号重复') })
  await app.press('提交')
  await expect(doubt).toBeVisible()
  await app.confirm('提交')
  await expect(front.getByRole('status')).toHaveText('封包号重复')

  await app.press('提交')
  await expect(front.getByText('是否提交此封包？', { exact: true })).toBeVisible()
  await app.confirm('取消')
  const before = loads()
  await app.back()
  await app.confirm()
  await app.shows(packets)
  await expect.poll(loads).toBe(before + 1)
})

test('a form of two steps waits for its answer, and then is left at once', async ({
  app,
  front,
}) => {
  const list = 'pages/fuelsalesmgt/changePrice/index'
  const api = '/fuelsalesapi/bc-product/fuelChangePriceApply'
  await app.open(list, { answers: { [`POST ${api}/submit`]: ok() } })

  async function fill() {
    await app.press('新建申请')
    await front.getByRole('radio', { name: '油品变价申请单' }).click()
    await app.confirm()
    await front.getByRole('combobox').click()
    await app.confirm()
    await front.getByRole('radio', { name: '立即执行' }).click()
    await front.getByRole('radio', { name: '下次调价时' }).click()
    await front.locator('textarea').fill('竞争')
    await app.press('下一步')
    const prices = front.getByPlaceholder('请输入新')
    for (const [place, price] of ['7.92', '7.12', '8.4', '8', '7', '7'].entries())
      await prices.nth(place).fill(price)
  }

  await fill()
  await app.back()
  await app.confirm('取消')
  const left = backAtSuccess(app)
  await app.press('提交')
  await left
  await app.shows(list)

  await fill()
  const answer = await app.hold(`${api}/submit`)
  await app.press('提交')
  await app.back()
  await expect(front.getByRole('status')).toHaveText('正在处理，请稍候')
  const loads = app.sent(`POST ${api}/page`).length
  answer()
  await expect(front.getByRole('status')).toHaveText('操作成功')
  await app.shows(list)
  await expect.poll(() => app.sent(`POST ${api}/page`)).toHaveLength(loads + 1)
})

test('a page opens again with its record after a reload, however full the phone is', async ({
  app,
  front,
  page,
}) => {
  const list = 'pages/device/task/list'
  await app.open('pages/device/task/index')
  await app.press('作业票取消与关闭')
  const ticket = front.locator('.cl-card', { hasText: '监控立杆维修' })
  await ticket.getByRole('button', { name: '关闭', exact: true }).click()
  await app.shows('pages/device/task/close')
  await page.evaluate(() => {
    for (let size = 2 ** 23; size >= 1; size /= 2) {
      try {
        localStorage.setItem(`filler${size}`, 'x'.repeat(size))
      } catch {
        // The next smaller one.
      }
    }
  })
  await app.reload()
  await app.press('保存')
  await expect(front.getByRole('status')).toHaveText('关闭成功')
  await app.shows(list)
  const closings = app.sent('POST /devicemgtapi/bc-device/task/ticketCancelClose/closeConfirm')
  expect(closings).toMatchObject([{ taskCode: expect.stringMatching(/^GC/) }])
})

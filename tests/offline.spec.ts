import { expect, test } from './harness'

// The whole app has to come to the phone first.
test.describe.configure({ timeout: 180_000 })
test.use({ serviceWorkers: 'allow' })

const menu = 'pages/device/integrity/index'
const save = 'POST /devicemgtapi/bc-device/app/operate/devWeeklyCheck/saveCheckForZFJC'

test('closed and started without a network, the app inspects; the record is sent later', async ({
  app,
  front,
  page,
}) => {
  await app.open(menu, { user: 'clerk' })
  await expect(front.getByRole('button', { name: '巡检检查' })).toBeVisible()
  await page.evaluate(() => navigator.serviceWorker.ready)

  const address = page.url()
  await page.goto('about:blank')
  await page.context().setOffline(true)
  await page.goto(new URL('/', address).href)
  await front.getByRole('tab', { name: '设备智管' }).click()
  await app.press('完好性检查')
  await app.shows(menu)
  await app.press('巡检检查')
  await front.getByRole('radio', { name: '其他检查' }).click()
  await app.press('确认')
  await app.choose('整改类型', '自行整改')
  await front.locator('textarea').fill('消防通道堆放货物')
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  await app.shows(menu)
  expect(app.sent(save)).toEqual([])

  await page.context().setOffline(false)
  await app.press('数据上传')
  await app.press('上传')
  await expect(front.getByText('上传成功')).toBeVisible()
  expect(app.sent(save)).toHaveLength(1)
})

test('the next release is found and opened, though the phone keeps this one', async ({
  app,
  front,
  page,
}) => {
  const context = page.context()
  await app.open('pages/home/user/systemSetting/setting')
  await page.evaluate(() => navigator.serviceWorker.ready)
  await page.reload()
  await app.press('检查更新')
  await expect(front.getByText('当前已是最新版本')).toBeVisible()
  await context.setOffline(true)
  await app.press('检查更新')
  await expect(front.getByText('检查更新失败，请稍后重试')).toBeVisible()
  await context.setOffline(false)

  const next = '<!doctype html><title>next</title>'
  await context.route(/\/(\?latest)?$/, (route) =>
    route.fulfill({ contentType: 'text/html', body: next }),
  )
  await app.press('检查更新')
  await app.confirm('重新打开')
  await expect(page).toHaveTitle('next')
})

test('a release that is replaced on its way to the phone leaves no start page of the next one', async ({
  app,
  page,
}) => {
  const next = '<!doctype html><script src="/assets/of-the-next-release.js"></script>'
  let letGo = () => {}
  const watched = new Promise<void>((resolve) => (letGo = resolve))
  await page.context().route('**/index.html', async (route) => {
    await watched
    await route.fulfill({ contentType: 'text/html', body: next })
  })
  await app.open(menu, { user: 'clerk' })
  const worker = await page.evaluateHandle(async () => {
    for (;;) {
      const found = (await navigator.serviceWorker.getRegistration())?.installing
      if (found) return found
      await new Promise((resolve) => void setTimeout(resolve, 50))
    }
  })
  letGo()
  await expect.poll(() => worker.evaluate(({ state }) => state)).toBe('redundant')
})

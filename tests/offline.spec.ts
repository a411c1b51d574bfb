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

  const answer = (body: string) =>
    context.route(/\/(\?latest)?$/, (route) => route.fulfill({ contentType: 'text/html', body }))
  await answer('<!doctype html><title>Sign in to this network</title>')
  await app.press('检查更新')
  await expect(front.getByText('检查更新失败，请稍后重试')).toBeVisible()
  await answer(
    '<!doctype html><title>next</title><template><script src="/assets/next.js"></script></template>',
  )
  await app.press('检查更新')
  await app.confirm('重新打开')
  await expect(page).toHaveTitle('next')
})

/** What comes in place of a file while its release is replaced on the server, or only half there. */
const spoilt = {
  'the next start page': {
    file: '/index.html',
    spoil: () => '<!doctype html><script src="/assets/of-the-next-release.js"></script>',
  },
  'half a script': {
    file: '/assets/console-*.js',
    spoil: (script: string) => script.slice(0, script.length / 2),
  },
}
for (const [what, { file, spoil }] of Object.entries(spoilt))
  test(`${what} isn't kept on the phone, and the whole release comes later`, async ({
    app,
    page,
  }) => {
    const context = page.context()
    let spoiled = 0
    await context.route(`**${file}`, async (route) => {
      const answer = await route.fetch()
      spoiled++
      await route.fulfill({ response: answer, body: spoil(await answer.text()) })
    })
    await page.clock.install()
    await app.open(menu, { user: 'clerk' })
    await page.clock.runFor(5000)
    const worker = () =>
      page.evaluate(async () => {
        const known = await navigator.serviceWorker.getRegistration()
        return known && (known.installing ?? known.active)?.state
      })
    await expect.poll(() => spoiled).toBeGreaterThan(0)
    await expect.poll(worker).toBeUndefined()

    await context.unroute(`**${file}`)
    await page.clock.runFor(30_000)
    await expect.poll(worker, { timeout: 60_000 }).toBe('activated')
  })

test('a release comes whole, though the one before drops its first files as it begins', async ({
  app,
  front,
  page,
}) => {
  const context = page.context()
  let letGo = () => {}
  const free = new Promise<void>((resolve) => (letGo = resolve))
  await context.route('**/manifest.webmanifest', async (route) => {
    await free
    await route.continue()
  })
  await app.open(menu, { user: 'clerk' })
  const kept = () => page.evaluate(() => caches.match('/index.html', { ignoreSearch: true }))
  await expect.poll(kept, { timeout: 60_000 }).toBeDefined()
  await page.evaluate(async () => {
    for (const name of await caches.keys()) await caches.delete(name)
  })
  letGo()
  await page.evaluate(() => navigator.serviceWorker.ready)
  await context.setOffline(true)
  await page.reload()
  await expect(front.getByRole('button', { name: '巡检检查' })).toBeVisible()
})

import { expect, test } from './harness'
import { topPage } from './top-page'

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
  const { button, text, choose } = topPage(page)
  await app.open(menu, { user: 'clerk' })
  await expect(button('巡检检查')).toBeVisible()
  await page.evaluate(() => navigator.serviceWorker.ready)

  const address = page.url()
  await page.goto('about:blank')
  await page.context().setOffline(true)
  await page.goto(new URL('/', address).href)
  await front.getByRole('tab', { name: '设备智管' }).click()
  await button('完好性检查').click()
  await app.shows(menu)
  await button('巡检检查').click()
  await front.getByRole('radio', { name: '其他检查' }).click()
  await button('确认').click()
  await choose('整改类型', '自行整改')
  await front.locator('textarea').fill('消防通道堆放货物')
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()
  await app.shows(menu)
  expect(app.sent(save)).toEqual([])

  await page.context().setOffline(false)
  await button('数据上传').click()
  await button('上传').click()
  await expect(text('上传成功')).toBeVisible()
  expect(app.sent(save)).toHaveLength(1)
})

test('a release that is replaced on its way to the phone leaves no start page of the next one', async ({
  app,
  page,
}) => {
  const next = '<!doctype html><script src="/assets/of-the-next-release.js"></script>'
  await page
    .context()
    .route('**/index.html', (route) => route.fulfill({ contentType: 'text/html', body: next }))
  await app.open(menu, { user: 'clerk' })
  const end = await page.evaluate(async () => {
    const { serviceWorker } = navigator
    const registration = await new Promise<ServiceWorkerRegistration>((resolve) => {
      const look = async () => {
        const found = await serviceWorker.getRegistration()
        if (found?.installing) resolve(found)
        else setTimeout(look, 50)
      }
      void look()
    })
    const worker = registration.installing!
    return new Promise((resolve) =>
      worker.addEventListener('statechange', () => resolve(worker.state)),
    )
  })
  expect(end).toBe('redundant')
})

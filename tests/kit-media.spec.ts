import sharp from 'sharp'
import { expect, ok, test } from './harness'
import { scan } from './scan'

test('QR codes can be scanned from the screen, with a logo too', async ({ app }) => {
  await app.open('pages/demo/show/code', { user: null })
  const codes = app.page.getByRole('img', { name: '二维码' })
  const read = async (place: number) => scan(await codes.nth(place).screenshot())
  await expect.poll(() => read(0)).toEqual(['扫码支付200元'])
  await expect.poll(() => read(1)).toEqual(['这是扫码结果：LOGO'])
})

test('a poster carries its texts and a code that can be scanned', async ({ app }) => {
  const code = '员工51010021，有效期至2026-12-31'
  await app.open('pages/home/user/e', {
    answers: { 'GET /generalmgtapi/bc-employee/employee/getMyQRCodeContent': ok(code) },
  })
  const poster = app.page.getByRole('img', { name: '简码' })
  await expect.poll(async () => scan(await poster.screenshot())).toEqual([code])
})

test('a scan passes on QR codes alone, and two taps open one scanner', async ({ app, front }) => {
  await app.open('pages/home/index/home')
  const { page } = app
  await front.getByRole('button', { name: '扫一扫' }).dblclick()
  await front.getByRole('textbox', { name: '扫一扫' }).fill('DATA_MATRIX:123')
  await front.getByRole('button', { name: '确定' }).tap()
  await expect(page.getByText('请扫描正确的二维码')).toBeVisible()
  await expect(page.getByRole('textbox', { name: '扫一扫' })).toHaveCount(0)
})

test('a signature is written, cleared and handed over as a picture', async ({ app, front }) => {
  await app.open('pages/demo/show/sign', { user: null })
  const { page } = app
  const sheet = page.getByRole('img', { name: '签名板' })
  const confirm = page.getByRole('button', { name: '确定' })
  const { x, y } = (await sheet.boundingBox())!

  async function write() {
    await page.mouse.move(x + 5, y + 80)
    await page.mouse.down()
    await page.mouse.move(x + 200, y + 120, { steps: 10 })
    await page.mouse.up()
  }

  await confirm.tap()
  await expect(page.getByText('请绘制签名')).toBeVisible()

  await write()
  await front.getByRole('button', { name: '重写' }).tap()
  await confirm.tap()
  await expect(page.getByText('请绘制签名')).toBeVisible()

  await write()
  const logged = page.waitForEvent('console', (line) => line.text().startsWith('data:'))
  await confirm.tap()
  const [head, content] = (await logged).text().split(',')
  expect(head).toBe('data:image/jpeg;base64')
  // Dark strokes on a white sheet.
  const { channels } = await sharp(Buffer.from(content!, 'base64')).stats()
  expect(channels[0]!.min).toBeLessThan(100)
  expect(channels[0]!.mean).toBeGreaterThan(240)
})

test('a share of a ring is chosen by a tap or by the page', async ({ app, front }) => {
  await app.open('pages/demo/chart/ring', { user: null })
  const { page } = app
  const ring = page.locator('canvas')
  const tells = (text: string) => expect(ring).toHaveAccessibleName(text)
  await tells('50.00% 一班:50')

  // The last share ends at the top of the ring.
  const { width, height } = (await ring.boundingBox())!
  await expect(async () => {
    await ring.tap({ position: { x: width / 2 - 15, y: 45 } })
    await expect(page.getByText('当前选中index：4')).toBeVisible({ timeout: 100 })
  }).toPass()
  await tells('8.00% 五班:8')

  await ring.tap({ position: { x: width / 2, y: height / 2 } })
  await tells('8.00% 五班:8')

  await front.getByRole('button', { name: '切换chart' }).tap()
  await expect(page.getByText('当前选中index：1')).toBeVisible()
  await tells('30.00% 二班:30')
})

import { expect, test } from './harness'

const open = { user: null }

test('texts show prices and hide phone numbers as told, and are copied by a tap', async ({
  app,
  front,
}) => {
  const { page } = app
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await app.open('pages/demo/basic/text', open)

  await expect(page.getByText('￥2568.00')).toBeVisible()
  await expect(page.getByText('138****8000')).toBeVisible()
  await expect(page.getByText('13800138000')).toBeVisible()

  await front.getByText('202202060000100101').tap()
  await expect(page.getByText('复制成功')).toBeVisible()
  const copied = () => page.evaluate(() => navigator.clipboard.readText())
  expect(await copied()).toBe('202202060000100101')

  // As Android's web views do.
  await page.evaluate(async () => {
    await navigator.clipboard.writeText('')
    navigator.clipboard.writeText = () => Promise.reject(new Error('refused'))
  })
  await front.getByText('202202060000100101').tap()
  await expect.poll(copied).toBe('202202060000100101')
})

test("texts grow with the reader's own text size", async ({ app }) => {
  const { page } = app
  await app.open('pages/demo/basic/text', open)
  const size = () =>
    page
      .getByText('这是24rpx的文字')
      .evaluate((text) => Number.parseFloat(getComputedStyle(text).fontSize))
  const usual = await size()
  await page.addStyleTag({ content: 'html { font-size: 22px }' })
  expect(await size()).toBeGreaterThan(usual * 1.3)
})

/*
 * Checks display components on their demo pages: tab bars, swiped cards, pictures and notices, and
 * one real page under large text. Gestures go through drag, which sends the same movement as touch
 * or as mouse input. Most pages are opened with user null.
 */
import type { Locator } from '@playwright/test'
import { middleOf, swipe } from './finger'
import { expect, test } from './harness'

/** Drags the middle of an element sideways, with a finger or with the mouse. */
async function drag(element: Locator, distance: number, by: 'finger' | 'mouse') {
  const page = element.page()
  const [x, y] = await middleOf(element)
  if (by === 'finger') return swipe(page, [x, y], [x + distance, y])
  await page.mouse.move(x, y)
  await page.mouse.down()
  // Several steps produce moves in between, as a real drag does, instead of one jump.
  await page.mouse.move(x + distance, y, { steps: 4 })
  await page.mouse.up()
}

test('tab bars over one value move together and show their badges', async ({ app }) => {
  await app.open('pages/demo/nav/tabs', { user: null })
  const bars = app.page.getByRole('tablist')
  const chosen = app.page.getByRole('tab', { name: '缴存', selected: true })
  await bars.nth(3).getByText('缴存').tap()
  // Five bars share the value, so one tap selects 缴存 in all of them.
  await expect(chosen).toHaveCount(5)
  // A badge's text runs on from its label: 封包 with a 3, then 缴存 without a badge. Choosing 封包 again
  // makes 缴存 show 99+.
  await expect(bars.nth(1)).toHaveText('封包3缴存')
  await bars.nth(1).getByText('封包').tap()
  await expect(chosen).toHaveCount(0)
  await expect(bars.nth(1)).toHaveText('封包3缴存99+')
})

for (const by of ['finger', 'mouse'] as const)
  test(`a swipe by ${by} uncovers a card's menu, one card at a time`, async ({ app, front }) => {
    const { page } = app
    await app.open('pages/demo/show/card', { user: null })
    const cards = page.locator('.cl-card', { hasText: '滑动数组' })
    const [first, second] = [0, 1].map((place) =>
      cards.nth(place).getByRole('button', { name: '删除' }),
    )
    // 20 pixels are too few to open the menu, 60 are enough.
    await drag(cards.nth(0), -20, by)
    await expect(first!).not.toBeInViewport()
    await drag(cards.nth(0), -60, by)
    await expect(first!).toBeInViewport({ ratio: 1 })
    // Opening the second card has to close the first.
    await drag(cards.nth(1), -60, by)
    await expect(second!).toBeInViewport({ ratio: 1 })
    await expect(first!).not.toBeInViewport()

    await second!.tap()
    await front.getByText('确认').tap()
    await expect(page.getByText('删除成功')).toBeVisible()
    // The locator goes by position and now finds the card that has moved up into second place. It
    // must not inherit the open state of the deleted one.
    await expect(second!).not.toBeInViewport()
    await expect(cards).toHaveCount(2)
  })

test('a picture that fails leaves a common face or says so', async ({ app }) => {
  const { page } = app
  // The reply succeeds but its body is no image, so the picture fails on decoding. The route must
  // be set before the page loads.
  await page.route('**/static/logo.png', (route) => route.fulfill({ body: 'no picture' }))
  await app.open('pages/demo/show/avatar', { user: null })
  await expect(page.locator('img[src*="default-avatar"]')).toHaveCount(3)
  await expect(page.getByText('员', { exact: true })).toBeVisible()
  await app.open('pages/demo/basic/image', { user: null })
  await expect(page.getByText('加载失败')).toBeVisible()
})

test('a notice closes for good', async ({ app }) => {
  await app.open('pages/demo/show/notice', { user: null })
  const close = app.page.getByText('不再显示')
  // Locators are looked up afresh at each use, so the count afterwards covers only the notices
  // that are left.
  await close.nth(1).tap()
  await expect(close).toHaveCount(2)
})

test('with a large system text a search box still leaves room for its button', async ({ app }) => {
  const { page } = app
  await app.open('pages/generalmgt/endDayManage/index')
  // Enlarges whatever is sized in rem, as a large system text would; the button must still fit in
  // completely.
  await page.evaluate(() => (document.documentElement.style.fontSize = '24px'))
  await expect(page.getByRole('button', { name: '重置' })).toBeInViewport({ ratio: 1 })
})

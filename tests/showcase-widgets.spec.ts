/*
 * Checks three widgets on their demo pages, each in a test of its own: checkboxes with a limit, a
 * drawer that takes the first step back for itself, and a date range that puts its ends in order.
 * Sections are found by their caption, since a demo page can show several variants.
 */
import { expect, test } from './harness'

const route = (name: string) => `pages/demo/widgets/${name}`

test('several boxes can be chosen within their limits', async ({ app }) => {
  await app.open(route('data-checkbox'), { user: null })
  const section = app.front.locator('section', { hasText: '最大最小值' })
  const tells = (value: string) => expect(section.getByText('选中：')).toHaveText(`选中：${value}`)
  const tap = (name: string) => section.getByRole('checkbox', { name }).tap()

  await tap('足球')
  await tells('[0]')
  await tap('游泳')
  // Three boxes have been tapped by now, but just two values may remain.
  await tap('篮球')
  await tells('[0,2]')
})

test('going back closes an open drawer first', async ({ app }) => {
  await app.open(route('index'), { user: null })
  await app.front.getByText('抽屉').tap()
  await app.front.getByRole('button', { name: '显示Drawer' }).last().tap()
  const close = app.page.getByRole('button', { name: '关闭Drawer' })
  await expect(close.first()).toBeVisible()
  // This point lies on the overlay beside the drawer; a tap there must not close it.
  await app.page.locator('.van-overlay').tap({ position: { x: 20, y: 400 } })
  await expect(close.first()).toBeVisible()

  await app.goBack()
  await expect(close.first()).toBeHidden()
  await app.shows(route('drawer'))
  await app.goBack()
  await app.shows(route('index'))
})

test('a span of time is picked, its ends in order', async ({ app }) => {
  await app.open(route('datetime-picker'), { user: null })
  const { front, page } = app
  const section = front.locator('section', { hasText: '日期范围用法' })
  await section.getByText('2021-02-01 - 2021-03-28').tap()
  const wheels = page.locator('.van-picker-group')
  // The start moves from 2021-02-01 to 2022-02-01, past the end of 2021-03-28, so the two have to
  // change places.
  await wheels.getByText('2022', { exact: true }).first().tap()
  await wheels.getByText('确认').tap()
  await expect(section.getByText('2021-03-28 - 2022-02-01')).toBeVisible()
})

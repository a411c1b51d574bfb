import type { Locator } from '@playwright/test'
import { swipe } from './finger'
import { expect, test } from './harness'

test('a question tells its answer, and the next one starts afresh', async ({ app }) => {
  const { page } = app
  await app.open('pages/demo/basic/confirm')
  const open = page.getByRole('button', { name: '打开' })
  const box = page.getByRole('dialog')

  for (const [answer, told] of [
    ['通过', '提交成功'],
    ['取消', '已取消'],
  ]) {
    await open.first().tap()
    await box.getByRole('button', { name: answer }).tap()
    await expect(page.getByRole('status')).toHaveText(told!)
    await expect(page.getByRole('status')).toBeHidden()
  }

  await open.last().tap()
  await expect(box.getByRole('button')).toHaveText(['取消', '确认'])
})

test('a question that waits takes no second yes, but still a no', async ({ app }) => {
  const { page } = app
  await app.open('pages/demo/basic/confirm')
  const open = page.getByRole('button', { name: '打开' }).last()
  const box = page.getByRole('dialog')
  const yes = box.getByRole('button', { name: '确认' })

  await open.tap()
  await yes.tap()
  await expect(yes).toBeDisabled()
  await expect(page.getByRole('status')).toHaveText('提交成功')
  await expect(box).toBeHidden()
  await expect(page.getByRole('status')).toBeHidden()

  await open.tap()
  await yes.tap()
  await box.getByRole('button', { name: '取消' }).tap()
  await expect(box).toBeHidden()
})

test('the page shows one toast and takes no taps meanwhile, a host of several does', async ({
  app,
  front,
}) => {
  const { page } = app
  await app.open('pages/demo/basic/toast')
  const toasts = page.getByRole('status')
  const buttons = page.getByRole('button', { name: '提交成功' })

  await buttons.first().tap()
  await expect(toasts).toHaveText('提交成功')
  await front.getByRole('button', { name: '已删除' }).tap({ force: true })
  await expect(toasts).toHaveText('提交成功')
  await expect(toasts).toBeHidden()

  for (let count = 0; count < 3; count++) await buttons.last().tap()
  await expect(toasts).toHaveText(['提交成功', '提交成功', '提交成功'])
})

test('a popup closes by a tap beside it and opens again', async ({ app, front }) => {
  const { page } = app
  await app.open('pages/demo/basic/popup')
  // A notch, which the title bar already keeps clear of.
  await page.evaluate(() => document.documentElement.style.setProperty('--safe-top', '40px'))
  const content = page.getByText('请添加封包')
  for (const side of ['顶部', '右侧']) {
    await front.getByRole('button', { name: side }).tap()
    await expect(content).toHaveCount(5)
    await expect.poll(async () => (await content.first().boundingBox())!.y).toBeLessThan(60)
    // The first tap may come before the popup has arrived.
    await expect(async () => {
      await page.touchscreen.tap(100, 700)
      await expect(content).toHaveCount(0, { timeout: 500 })
    }).toPass()
  }
})

test('the second of two quick taps undoes nothing', async ({ app }) => {
  const { page } = app
  const tapTwice = (target: Locator, pause: number) =>
    target.evaluate(async (element: HTMLElement, pause) => {
      const { x, y } = element.getBoundingClientRect()
      element.click()
      await new Promise((resolve) => setTimeout(resolve, pause))
      ;(document.elementFromPoint(x + 9, y + 9) as HTMLElement).click()
    }, pause)

  await app.open('pages/demo/basic/popup')
  await tapTwice(page.getByRole('button', { name: '设置圆角' }), 200)
  await page.waitForTimeout(500)
  await expect(page.getByText('圆角设定依次是上右下左')).toHaveCount(5)

  await app.open('pages/nonfuel/supervisoryManagement/acceptance/detail', {
    user: 'supervisor',
    query: { id: '90234' },
  })
  // The first time, its code has to come; later it is there at once.
  for (const pause of [10, 120]) {
    await tapTwice(page.locator('.picture-grid img').first(), pause)
    await page.waitForTimeout(500)
    await expect(page.getByRole('dialog')).toHaveCount(1)
    await app.goBack()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  }
})

test('a second tap answers no question that nobody has read', async ({ app, front }) => {
  const questions = [
    ['basic/confirm', front.getByRole('button', { name: '打开' }), '通过'],
    ['form/select', front.getByRole('combobox'), '确定'],
    ['show/code', front.getByRole('button', { name: '扫一扫' }), '确定'],
  ] as const
  for (const [name, opener, answer] of questions) {
    await app.open(`pages/demo/${name}`)
    await opener.first().evaluate(async (element: HTMLElement, answer) => {
      element.click()
      const isAnswer = ({ textContent }: Element) => textContent.trim() === answer
      let button: Element | undefined
      while (!button) {
        await new Promise(requestAnimationFrame)
        button = [...document.querySelectorAll('button, [role=button]')].findLast(isAnswer)
      }
      await new Promise((resolve) => setTimeout(resolve, 120))
      const { x, y, width, height } = button.getBoundingClientRect()
      const tapped = document.elementFromPoint(x + width / 2, y + height / 2)
      ;(tapped as HTMLElement | null)?.click()
    }, answer)
    await app.confirm(answer)
  }
})

test('a back press closes what lies in front, and then the page', async ({ app }) => {
  const { page } = app
  const fronts = [
    ['basic/popup', '设置圆角', '圆角设定依次是上右下左'],
    ['basic/confirm', '打开', '取消'],
    ['widgets/drawer', '显示Drawer', '关闭Drawer'],
  ]
  for (const [name, opener, content] of fronts) {
    await app.open('pages/demo/index')
    await app.open(`pages/demo/${name}`)
    await app.front.getByRole('button', { name: opener }).first().tap()
    const front = page.getByText(content!).first()
    await expect(front).toBeVisible()
    await expect(page.locator('.cl-popup:not(.is-open)')).toHaveCount(0)
    await app.goBack()
    await expect(front).toBeHidden()
    await app.shows(`pages/demo/${name}`)
  }
  await app.goBack()
  await app.shows('pages/home/index/home')
})

test('the way to the debugger takes taps of an unsteady finger, and moves aside', async ({
  app,
  front,
}) => {
  const { page } = app
  await app.open('pages/home/user/systemSetting/setting')
  for (let taps = 0; taps < 10; taps++) await front.getByText('当前版本').tap()
  const button = page.getByRole('button', { name: 'console' })
  const drag = async (way: number) => {
    const { x, y } = (await button.boundingBox())!
    await page.mouse.move(x + 20, y + 20)
    await page.mouse.down()
    await page.mouse.move(x + 20 + way, y + 20, { steps: 4 })
    await page.mouse.up()
  }
  await drag(400)
  await expect.poll(async () => (await button.boundingBox())!.x).toBe(280)
  await app.shows('pages/home/user/systemSetting/setting')
  await drag(-4)
  await app.shows('pages/debug/console')
})

test('a list refreshes by a long pull only and grows at its bottom', async ({ app, front }) => {
  const { page } = app
  await page.clock.install()
  await app.open('pages/demo/template/tabs-page')
  const cards = page.getByText('从右向左滑动删除')
  await expect(cards).toHaveCount(10)

  const view = page.locator('.cl-scroller__view')
  const toBottom = () => view.evaluate((view) => view.scrollTo(0, view.scrollHeight))
  await toBottom()
  await expect(cards).toHaveCount(20)
  await toBottom()
  await expect(cards).toHaveCount(30)

  // What shows only for a moment waits from here on.
  await page.clock.pauseAt(Date.now() + 60_000)
  await expect(page.getByLabel('回到顶部')).toBeHidden()
  await view.evaluate((view) => view.scrollBy(0, -20))
  await front.getByLabel('回到顶部').tap()
  await expect.poll(() => view.evaluate((view) => view.scrollTop)).toBe(0)
  await swipe(page, [180, 200], [180, 279])
  await expect(page.getByText('正在刷新')).toBeHidden()
  // What the finger lies on may be drawn anew meanwhile.
  await page.evaluate(() => {
    const redraw = ({ target }: Event) =>
      (target as Element).replaceWith((target as Element).cloneNode(true))
    addEventListener('touchstart', redraw, { once: true })
  })
  await swipe(page, [180, 200], [180, 280])
  await expect(page.getByText('正在刷新')).toBeVisible()
  await page.clock.resume()
  await expect(cards).toHaveCount(10)
  await expect(page.getByText('下拉刷新')).toBeHidden()
})

/*
 * Tests what holds for the app as a whole: the weight of its start, its page history, taps that
 * come twice, the end of a session, and page code that can't be loaded. Browser functions and
 * network answers are replaced to reach states that seldom occur, and each replacement has to be
 * in place before the app starts or asks. After a step, app.shows states which page must be in
 * front, so a wrong or surplus page fails there.
 */
import { gzipSync } from 'node:zlib'
import type { Locator } from '@playwright/test'
import { expect, test, type App } from './harness'

test('the workbench needs only what the start page names, at most 150 kB of code', async ({
  app,
  page,
  server,
}) => {
  const start = await (await page.request.get(server.origin)).text()
  // These names are both the scripts that may load and the files that are weighed. Without a match
  // the result would be null, and the test would fail.
  const files = start.match(/\/assets\/[\w.-]+\.(js|css)/g)!
  // A request that is neither continued nor aborted stays open, so a workbench that needed another
  // script would never show its menu. The pattern leaves style sheets alone.
  await page.route(/\.js$/, (route) => {
    // Whatever else is asked for never comes.
    if (files.includes(new URL(route.request().url()).pathname)) void route.continue()
  })
  await app.open('')
  await expect(page.getByText('日结审核').first()).toBeVisible()
  const sizes = files.map(async (file) => {
    const answer = await page.request.get(server.origin + file)
    // Packed here, so that the size doesn't depend on whether the server compresses its answers.
    return gzipSync(await answer.body()).length
  })
  expect((await Promise.all(sizes)).reduce((sum, size) => sum + size)).toBeLessThan(150_000)
})

test('the app starts offline with the menus it knows', async ({ app }) => {
  const { page } = app
  // Only the browser's flag says offline; the network itself isn't cut. The script runs before the
  // app's own code, which may read the flag at its start.
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false }))
  await app.open('', { user: 'supervisor' })
  await expect(page.getByText('全部应用')).toBeVisible()
})

test('a double tap opens one page, and a reload keeps it with those below', async ({
  app,
  front,
}) => {
  await app.open('pages/demo/index')
  await front.getByText('业务组件').dblclick()
  await app.shows('pages/demo/template/index')
  // If the double tap had opened two pages, going back once would show the second of them.
  await app.goBack()
  await app.shows('pages/demo/index')

  await front.getByText('业务组件').tap()
  await app.shows('pages/demo/template/index')
  await app.reload()
  await app.shows('pages/demo/template/index')
  await app.back()
  await app.shows('pages/demo/index')
  await app.goBack()
  await app.shows('pages/home/index/home')
})

test('two back presses before the app can answer close two pages', async ({ app, front }) => {
  const { page } = app
  await app.open('pages/demo/index')
  await front.getByText('业务组件').tap()
  await front.getByText('字典').tap()
  await app.shows('pages/demo/template/dict')
  // Both calls run in one script, so the app can't react between them. Two pages lie above the
  // expected one.
  await page.evaluate(() => {
    history.back()
    history.back()
  })
  await app.shows('pages/demo/index')
})

test('a swipe back in Safari closes the page in front and never leaves the app', async ({
  app,
  front,
  page,
}) => {
  // Safari passes over entries that were made without a tap, and over the page with them.
  await page.addInitScript(() => {
    // Without bind, the saved function would lose history as its this and throw when called.
    const push = history.pushState.bind(history)
    // Holds for the key of each history entry whether a click made it.
    const isTapped = new Map<string, boolean>()
    history.pushState = (...entry) => {
      push(...entry)
      // The global event is set while a handler runs, so an entry pushed from a timer, for
      // instance, counts as made without a tap.
      isTapped.set(navigation.currentEntry!.key, event?.type === 'click')
    }
    history.back = () => {
      const { key, index } = navigation.currentEntry!
      // From a tapped entry this is one step. From another it goes past all entries of the app:
      // index 2 gives -3, the place before the first one.
      history.go(isTapped.get(key) ? -1 : -1 - index)
    }
  })
  // Playwright's own goBack would bypass the replaced history.back, so it is led through the page.
  // The null is a result that goBack may have.
  page.goBack = () => page.evaluate(() => (history.back(), null))
  await app.open('pages/demo/index')
  await front.getByText('业务组件').tap()
  await front.getByText('字典').tap()
  for (const below of ['pages/demo/template/index', 'pages/demo/index', 'pages/home/index/home']) {
    await app.goBack()
    await app.shows(below)
  }
})

async function openTickets(app: App) {
  await app.open('pages/device/task/index')
  await app.press('作业票取消与关闭')
}

/** Leads to the page on which a ticket is closed, which gets its record by hand. */
const closing = (app: App, ticket: string) =>
  app.front
    .locator('.cl-card', { hasText: ticket })
    .getByRole('button', { name: '关闭', exact: true })

/** As quick as a nervous thumb, also where the machine is slow. */
async function tapTwice(element: Locator, pause = 80) {
  // A trial waits until the element can be tapped but doesn't tap it, so the box is measured on an
  // element at rest.
  await element.tap({ trial: true })
  const { x, y } = (await element.boundingBox())!
  await element.page().evaluate(
    ([x, y, pause]) => {
      // Finds the element at the moment of each tap, so the second one hits whatever has come to
      // lie at that point.
      const tap = () => (document.elementFromPoint(x, y) as HTMLElement).click()
      tap()
      // The pause is timed inside the page, since a round trip for the second tap would add a
      // delay of unknown length.
      return new Promise<void>((done) => setTimeout(() => done(tap()), pause))
    },
    [x + 9, y + 9, pause] as const,
  )
}

for (const reducedMotion of ['reduce', 'no-preference'] as const) {
  test(`a second tap reaches no other page than the first, motion: ${reducedMotion}`, async ({
    app,
    front,
    page,
  }) => {
    await page.emulateMedia({ reducedMotion })
    const list = 'pages/generalmgt/packetDepositApply/index'
    const details = 'pages/generalmgt/packetDepositApply/packagent/details'
    await app.open(list)
    // Matches a page as long as one of its classes ends in or contains -active, which is awaited
    // to be over.
    const moving = page.locator(".page-host > [class*='-active']")
    for (let time = 1; time <= 2; time++) {
      await tapTwice(front.locator('.row-card__line').first())
      await app.shows(details)
      // The list and one details page make two; a second tap that opened another would make three.
      await expect(page.locator('.page')).toHaveCount(2)
      await tapTwice(front.getByLabel('返回'))
      await app.shows(list)
      await expect(moving).toHaveCount(0)
      // Checked again after the movement, since the second tap may take effect late.
      await app.shows(list)
    }
  })
}

test('a second tap presses nothing on a page that took the place of the first', async ({
  app,
  front,
}) => {
  const folder = 'pages/nonfuel/supervisoryManagement/randomSupervision'
  const look = async () => {
    await front.getByText('预览').first().click()
    await app.shows(`${folder}/preview`)
  }
  await app.open(`${folder}/templete`, { user: 'supervisor' })
  await look()
  await tapTwice(front.locator('.cl-footer').getByRole('button', { name: '返回' }))
  // Opening the preview once more shows that the templates are in front and still react.
  await look()
  await app.back()
  await app.shows(`${folder}/templete`)
})

test('a second tap chooses nothing on a page that nobody has read', async ({
  app,
  front,
  page,
}) => {
  await app.open('pages/fuelrun/fuelApplication/index')
  await front.locator('.fuel-list-item', { hasText: '调拨出库' }).first().click()
  const stations = 'pages/common/orgtree'
  await app.row('调入站').click()
  await app.shows(stations)
  // The first visit has loaded the code of the stations page, so at the second it can be there
  // before the other tap comes 250 ms later.
  await app.goBack()
  await tapTwice(app.row('调入站').getByText('请选择'), 250)
  await app.shows(stations)
  await expect(page.locator(".page-host > [class*='-active']")).toHaveCount(0)
  // A station chosen by the second tap would have led back to the form by now.
  await app.shows(stations)
})

test('an expired session is told once and leads to the sign-in', async ({ app, front }) => {
  const { page, backend } = app
  await app.open('pages/demo/template/dict')
  await expect(page.getByText('损耗中心')).toBeVisible()

  // The token stays in the browser while the backend ends the session, so the app learns of it
  // only from the answers after the reload.
  backend.chain.sessions.endOthers(backend.chain.people.manager.staffENo)
  await app.reload()
  // The locator must match a single element, so a second notice would fail here.
  await expect(page.getByText('当前账号已在设备自动登出')).toBeVisible()
  await front.getByText('我知道了').tap()
  await app.shows('pages/home/user/login')
  expect(await page.evaluate(() => localStorage.getItem('token'))).toBeNull()
})

/** Only the start is still there. */
const gone = /\/assets\/(?!index-|rolldown-).*\.js$/

test('a page whose file a new release has replaced opens with its record once the app has started anew', async ({
  app,
  front,
  page,
}) => {
  // Plays a release during use: page code is answered with 404, while the start page fetched with
  // ?latest names another script. The routes are lifted before 重新打开, because the restarted app
  // needs the real files.
  async function openAfterUpdate(open: () => Promise<void>) {
    await page.route(gone, (route) => route.fulfill({ status: 404 }))
    await page.route(/\/\?latest$/, (route) =>
      route.fulfill({ body: '<script src="/assets/newer.js">' }),
    )
    await open()
    await expect(page.getByText(/^应用已更新/)).toBeVisible()
    await page.unrouteAll()
    await front.getByRole('button', { name: '重新打开' }).click()
  }
  await openTickets(app)
  await expect(closing(app, '监控立杆维修')).toBeVisible()
  await openAfterUpdate(() => closing(app, '监控立杆维修').click())
  await app.shows('pages/device/task/close')
  await expect(front.getByRole('button', { name: '保存' })).toBeVisible()
  // The restart has loaded only the page in front, so the list below lacks its code and takes the
  // same way.
  await openAfterUpdate(() => app.goBack())
  await app.shows('pages/device/task/list')
  // The failed loads belong to the test, so the problems they left are dropped.
  app.problems.length = 0
})

test('a start without the code of its page offers to load it again', async ({
  app,
  front,
  page,
}) => {
  async function startWithoutCode() {
    // Aborting is a failed connection and not a missing file, so the app offers another try
    // instead of speaking of an update.
    await page.route(gone, (route) => route.abort())
    await app.reload()
    await expect(front.getByText('加载失败')).toBeVisible()
    await page.unrouteAll()
    await app.press('重新加载')
  }
  await openTickets(app)
  await closing(app, '监控立杆维修').click()
  await app.shows('pages/device/task/close')
  await startWithoutCode()
  await app.shows('pages/device/task/close')
  await expect(front.getByRole('button', { name: '保存' })).toBeVisible()
  await app.back()
  await app.shows('pages/device/task/list')

  // Nor is there another page for whoever isn't signed in.
  await page.evaluate(() => localStorage.removeItem('token'))
  // With the token gone, the same failed start has to end at the sign-in and not at the ticket.
  await startWithoutCode()
  await app.shows('pages/home/user/login')
  await expect(front.getByPlaceholder('请输入手机号或员工e码')).toBeVisible()
  app.problems.length = 0
})

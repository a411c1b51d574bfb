import type { Json } from '../backend/answers'
import { swipe } from './finger'
import { expect, fail, lost, ok, test } from './harness'

const reviews = 'POST /riskmgtapi/bc-riskmgt/nameListAudit/pageNameListAudit'
/** Reviews without an end, each named after what was searched for. */
const endless = ({ body }: { body: { current: number; size: number; data: object } }) => {
  const { contents } = body.data as { contents: string }
  const rows = Array.from({ length: body.size }, (_, place) => ({
    auditNo: `${contents || 'ALL'}-${body.current}-${place + 1}`,
  }))
  return ok({ rows, totalRows: 1000 })
}

test('all pages of a list belong to the search that was confirmed last', async ({ app, page }) => {
  await app.open('pages/riskmgt/myHandle/index', { answers: { [reviews]: endless } })
  const search = page.getByPlaceholder('复核内容关键字')
  const list = page.locator('.cl-scroller__view')
  const toEnd = () => list.evaluate((view) => view.scrollTo(0, view.scrollHeight))
  await expect(page.getByText('ALL-1-1', { exact: true })).toBeVisible()

  await search.fill('A')
  await toEnd()
  await expect(page.getByText('ALL-2-1', { exact: true })).toBeVisible()
  await search.press('Enter')
  // It stands at its first row, and goes on at its end, although it was longer before.
  await expect(page.getByText('A-1-1', { exact: true })).toBeInViewport()
  await toEnd()
  await expect(page.getByText('A-2-1', { exact: true })).toBeVisible()

  app.answer({ [reviews]: fail('1', '系统繁忙') })
  await toEnd()
  const retry = page.getByRole('button', { name: '加载失败' })
  await retry.waitFor()
  await expect(page.getByText('A-1-1', { exact: true })).toBeAttached()
  await expect(page.getByText('系统繁忙')).toBeHidden()
  app.answer({ [reviews]: endless })
  await retry.click()
  await expect(page.getByText('A-3-1', { exact: true })).toBeVisible()

  // Whoever has a long list refreshed keeps its pages, also if that fails at first.
  const pull = async () => {
    await list.evaluate((view) => view.scrollTo(0, 0))
    await swipe(page, [180, 300], [180, 480])
  }
  app.answer({ [reviews]: lost })
  await pull()
  await retry.waitFor()
  const before = app.sent(reviews).length
  // It stays in sight, and nothing is asked again without a tap on it.
  await toEnd()
  await expect(retry).toBeInViewport()
  app.answer({ [reviews]: endless })
  await retry.click()
  const asked = () => app.sent(reviews).slice(before)
  await expect.poll(() => asked().map(({ current }) => current)).toEqual([1, 2, 3, 4])

  await search.fill('B')
  await pull()
  await expect.poll(() => app.sent(reviews).at(-1)).toMatchObject({ data: { contents: 'A' } })
})

test('a list that was loaded again goes on at its end after a failure there', async ({
  app,
  front,
  page,
}) => {
  const feedback = 'POST /dryopapi/supopsrv/mgta/feedback/page'
  const folder = 'pages/nonfuel/supervisoryManagement/question'
  const problems =
    (day: string) =>
    ({ body }: Json) => {
      const { pageNum, pageSize } = body.pageQuery
      const code = `${day}-${pageNum}`
      return ok({ list: Array(pageSize).fill({ code }), total: 100 })
    }
  await app.open(`${folder}/index`, { answers: { [feedback]: problems('A') } })
  await front.getByText('A-1').last().waitFor()
  app.answer({ [feedback]: lost })
  await page.locator('.cl-scroller__view').evaluate((view) => view.scrollTo(0, view.scrollHeight))
  const retry = page.getByRole('button', { name: '加载失败' })
  await retry.waitFor()

  app.answer({ [feedback]: problems('B') })
  await app.press('问题反馈')
  await app.shows(`${folder}/detail`)
  await app.back()
  await front.getByText('B-1').last().waitFor()
  // A page that has just come takes no fingers yet.
  await expect(async () => {
    await swipe(page, [180, 500], [180, 300])
    await expect(front.getByText('B-2').first()).toBeAttached({ timeout: 500 })
  }).toPass({ timeout: 10_000 })
})

test('an empty list that couldn’t be loaded again doesn’t say that there is nothing', async ({
  app,
  page,
}) => {
  await app.open('pages/riskmgt/myHandle/index', { answers: { [reviews]: ok({ rows: [] }) } })
  await page.getByText('暂无数据').waitFor()
  app.answer({ [reviews]: lost })
  await swipe(page, [180, 300], [180, 480])
  await page.getByRole('button', { name: '重新加载' }).waitFor()
  await expect(page.getByText('暂无数据')).toBeHidden()
})

test('rows that have gone leave no others out, and what is read stays where it is', async ({
  app,
  page,
}) => {
  let rows = Array.from({ length: 40 }, (_, place) => ({ auditNo: `N-${place + 1}` }))
  const left = ({ body }: { body: { current: number; size: number } }) => {
    const from = (body.current - 1) * body.size
    return ok({ rows: rows.slice(from, from + body.size), totalRows: rows.length })
  }
  await app.open('pages/riskmgt/myHandle/index', { answers: { [reviews]: left } })
  const list = page.locator('.cl-scroller__view')
  const row = (place: number) => page.getByText(`N-${place}`, { exact: true })
  await expect(row(20)).toBeAttached()

  rows = rows.slice(8)
  const come = await app.hold('/pageNameListAudit')
  await list.evaluate((view) => view.scrollTo(0, view.scrollHeight))
  const before = await row(20).boundingBox()
  come()
  await expect(row(21)).toBeAttached()
  await expect(row(8)).toHaveCount(0)
  await expect.poll(async () => (await row(20).boundingBox())!.y).toBeCloseTo(before!.y, -1)
})

test('whoever goes back while a bill is looked for further down is let go', async ({
  app,
  page,
}) => {
  const list = 'POST /cstoreopapi/bc-procure/orderRtnPlat/pageOrderRtnPlatList'
  const bills = (first: number, totalRows: number) => (call: Json) => {
    const from = first + (call.body.pageNo - 1) * 10
    const rows = Array.from({ length: 10 }, (_, place) => ({ orderRtnNo: `TH${from + place}` }))
    return ok({ rows, totalRows })
  }
  await app.open('pages/nonfuel/orderDoods/cstoreop/orderRtnPlat/index', {
    answers: { [list]: bills(1, 100) },
  })
  const bill = page.getByText('单据号 : TH1', { exact: true })
  await bill.waitFor()
  let letGo = () => {}
  const free = new Promise<void>((resolve) => (letGo = resolve))
  const newer = bills(101, 200)
  const asked = app.sent(list).length
  app.answer({
    [list]: async (call: Json) => {
      if (call.body.pageNo > 1) await free
      return newer(call)
    },
  })
  await bill.click()
  await expect.poll(() => app.sent(list).length).toBeGreaterThan(asked + 1)
  await app.goBack()
  const answer = page.waitForResponse('**/pageOrderRtnPlatList')
  letGo()
  await (await answer).finished()
  await page.getByRole('button', { name: '消息' }).click()
  await app.shows('pages/sysmgt/message/index')
})

test('a list that waits for a choice is empty, not failed', async ({ app, page }) => {
  await app.open('pages/shrinkmgt/depot/depotMeasure/index', { user: 'supervisor' })
  await expect(page.getByRole('status')).toHaveText('油库编码不能为空')
  await expect(page.getByText('没有更多了')).toBeVisible()
  await expect(page.getByText('加载失败')).toBeHidden()
})

test('a record that could not be loaded is asked for again, and nothing is sent before', async ({
  app,
  front,
  page,
}) => {
  const notice =
    'POST /shrinkmgtapi/bc-shrinkage/selossApp/lotbselossstockoutfix/getExceptionConfirmNew'
  await app.open('pages/shrinkmgt/depot/depotDensityConfirm/index', {
    user: 'keeper',
    query: { id: '71002' },
    answers: { [notice]: lost },
  })
  const send = page.getByRole('button', { name: '提交' })
  await expect(page.getByText('加载失败')).toBeVisible()
  await expect(send.click({ trial: true, timeout: 1000 })).rejects.toThrow()

  app.answer({ [notice]: undefined })
  await app.hold('/getExceptionConfirmNew')
  const asked = page.waitForRequest('**/getExceptionConfirmNew')
  await app.press('重新加载')
  await asked
  // So does a browser that begins to leave the app, and stays after all.
  await page.evaluate(() => window.stop())
  await app.press('重新加载')
  await expect(front.getByRole('textbox')).toHaveValue('新油进罐后静置不足')
  await send.click({ trial: true })
})

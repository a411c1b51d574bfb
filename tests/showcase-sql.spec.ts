/*
 * Drives two demo pages through a browser without a signed-in user: a form whose entries land in a
 * paged list, and a page that turns text into ciphertext and back. The first test stores twelve
 * equal rows, so the list of ten has to load more, and then edits one of them to see that the
 * others keep their text. The second feeds the page's own output back into it.
 */
import { expect, test } from './harness'

test('work orders are entered, listed ten at a time and changed', async ({ app }) => {
  const { front: shown, page } = app
  const orders = shown.locator('.sql-item')
  const field = (label: string) =>
    shown.locator('.cl-form-item').filter({ hasText: label }).getByRole('textbox')

  // The clock has to be replaced before the page opens, or its timers would run on real time and
  // runFor below could not move them.
  await page.clock.install()
  await app.open('pages/demo/basic/sql', { user: null })
  await shown.getByRole('button', { name: '添加表单' }).tap()
  await app.shows('pages/demo/basic/sql-form')
  const save = shown.getByRole('button', { name: '提交' })
  await save.tap()
  await expect(shown.getByText('工单名称')).toBeVisible()

  await field('编号').fill('A-1')
  await field('类型').fill('维修')
  // Quotes would end a string literal early if the text were pasted into an SQL statement, so this
  // name must come back whole.
  await field('名称').fill("更换'油枪'")
  await field('客户姓名').fill('陈志明')
  await field('客户电话').fill('13800138000')
  await shown.getByText('加气').tap()
  for (let saved = 1; saved <= 12; saved++) {
    await save.tap()
    await expect(shown.getByText('提交成功')).toBeVisible()
    // Lets timers of up to three seconds run out, so that the message of one save is less likely
    // to pass for that of the next.
    await page.clock.runFor(3000)
  }

  await app.back()
  await app.shows('pages/demo/basic/sql')
  await expect(orders).toHaveCount(10)
  // Bringing the tenth row into view is what loads the other two.
  await orders.last().scrollIntoViewIfNeeded()
  await expect(orders).toHaveCount(12)

  const first = orders.first()
  await first.getByRole('button', { name: '加气' }).tap()
  await expect(first.getByText('陈志明')).toBeVisible()
  await first.getByText("更换'油枪'").tap()
  await app.shows('pages/demo/basic/sql-form')
  await expect(field('编号')).toHaveValue('A-1')
  await field('名称').fill('更换油管')
  await save.tap()
  await expect(shown.getByText('提交成功')).toBeVisible()

  // All rows that were there are fresh, not only the first ten.
  await app.back()
  await expect(orders.first()).toContainText('更换油管')
  await expect(orders).toHaveCount(12)
  // The rows were stored with equal values, so an update that went by content instead of by row
  // would show up here.
  await expect(orders.nth(1)).toContainText("更换'油枪'")
})

test('a text comes back unchanged from its ciphertext', async ({ app }) => {
  await app.open('pages/demo/sm4/index', { user: null })
  const input = app.page.getByRole('textbox')
  const tap = (name: string) => app.front.getByRole('button', { name }).tap()
  const result = app.page.locator('.cl-text')

  await input.fill('油价 7.85 元')
  await tap('加密')
  // Ciphertext in whole blocks: 32 hex digits are 16 bytes, the block size of SM4.
  await expect(result).toHaveText(/^([\da-f]{32})+$/)
  await tap('清除')
  await expect(input).toHaveValue('')
  // 清除 empties the input but must leave the result standing, because the ciphertext is read from
  // there.
  await input.fill((await result.textContent())!)
  await tap('解密')
  await expect(result).toHaveText('油价 7.85 元')
})

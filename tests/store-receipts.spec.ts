import type { Page } from '@playwright/test'
import { expect, fail, ok, test } from './harness'

const pages = 'pages/nonfuel/orderDoods'
const receiving = `${pages}/procuremgt/stoRecOrg`
const returns = `${pages}/cstoreop/orderRtnPlat`
const audits = `${pages}/cstoreop/orderRtnPlatAudit`
const receipts = 'POST /cstorerunapi/bc-procure/stoRec'
const returnApi = 'POST /cstoreopapi/bc-procure/orderRtnPlat'
const calTotal = 'POST /procuremgtapi/bc-procure/common/calTotal'

const top = (page: Page) => page.locator('.page:not(.page--below)').last()
const press = (page: Page, name: string) =>
  top(page).getByRole('button', { name, exact: true }).last().click()
/** A field by the caption before it. */
const field = (page: Page, caption: string, line = 0) =>
  top(page).locator('.line-field', { hasText: caption }).nth(line).getByRole('textbox')

test('a store receives fewer goods than announced, and nothing is stored twice', async ({
  app,
  page,
}) => {
  await app.open(`${receiving}/index`, { user: 'clerk' })
  await page.locator('.line-card').first().click()
  await press(page, '一键收货')
  await expect(page.getByText('没有选择生产日期')).toBeVisible()
  while (await page.getByText('请选择').count()) {
    await page.getByText('请选择').first().click()
    await page.getByText('确定', { exact: true }).click()
    await expect(page.locator('.cl-popup')).toHaveCount(0)
  }

  await page.getByText('编辑', { exact: true }).click()
  const count = field(page, '收货数量')
  await count.fill('41')
  await expect(page.getByText('收货数量不得大于计划数量减完成数量')).toBeVisible()
  await expect(count).toHaveValue('40')
  app.answer({ [calTotal]: fail('1', '请稍后再试') })
  await count.fill('2')
  await page.getByText('完成', { exact: true }).last().click()

  // The totals of another quantity never go along.
  await press(page, '一键收货')
  await expect(page.getByText('请稍后再试')).toBeVisible()
  expect(app.sent(`${receipts}/save`)).toEqual([])
  app.answer({
    [calTotal]: ok({ inTotal: 10.6, exTotal: 9.4 }),
    [`${receipts}/account`]: fail('1', '记账失败'),
  })
  await press(page, '一键收货')
  await expect(page.getByText('记账失败')).toBeVisible()
  app.answer({ [`${receipts}/account`]: ok() })
  await press(page, '一键收货')
  await app.shows(`${receiving}/index`)

  const [{ stoRec, stoRecDt }, ...others] = app.sent(`${receipts}/save`)
  expect(others).toEqual([])
  expect(stoRec).toMatchObject([{ $state: 'ADDED', createByName: '周晓彤', billNo: '' }])
  expect(stoRecDt[0]).toMatchObject({ recCount: '2', recInTotal: '10.60', recExTotal: '9.40' })
  expect(stoRecDt[0]).not.toHaveProperty('_oldRow')
  const posted = app.sent(`${receipts}/account`)
  expect(posted).toHaveLength(2)
  expect(posted[1]).toEqual(posted[0])
})

test('the rest of a delivery is received at what remains to be paid', async ({ app, page }) => {
  await app.open(`${receiving}/index`, { user: 'clerk' })
  await page.locator('.line-card').nth(2).click()
  await expect(top(page).locator('.line-card')).toHaveCount(2)
})

import type { Page } from '@playwright/test'
import { expect, fail, ok, test } from './harness'

const applications = 'pages/fuelrun/fuelApplication/index'
const api = 'POST /generalmgtapi/bc-stationop/fuelApplication'

const card = (page: Page, title: string) => page.locator('.fuel-list-item', { hasText: title })
const press = (page: Page, text: string) => page.getByRole('button', { name: text }).last().click()

async function pick(page: Page, row: string, option: string) {
  await page.locator('.cl-form-item', { hasText: row }).getByRole('combobox').click()
  await page.locator('.cl-picker-view').getByText(option, { exact: true }).click()
  await press(page, '确定')
}

test('oil goes from tank to tank once the clerk insists and the manager agrees', async ({
  app,
  page,
}) => {
  await app.open(applications, { user: 'clerk' })
  await press(page, '新建')
  await page.getByRole('radio', { name: '倒罐' }).click()
  await pick(page, '需要油罐车', '是')
  await pick(page, '倒出油罐号', '02')
  await pick(page, '倒入油罐号', '01')
  const volume = page.getByPlaceholder('请输入数量')
  await volume.fill('30000.001')
  await page.getByRole('textbox').last().fill('检修')
  await press(page, '提交')
  await expect(page.getByText('申请数量大于加油站倒出油罐罐容')).toBeVisible()

  await volume.fill('30000')
  await press(page, '提交')
  await press(page, '提交')
  await expect(page.getByText('申请数量大于油罐当前库存，是否继续提交？')).toBeVisible()
  await press(page, '提交')
  await app.shows(applications)
  const [first, insisting] = app.sent(`${api}/submit`)
  expect(first).toMatchObject({
    applyType: '3',
    applyVolume: '30000',
    receiptStatus: 1,
    truckFlag: '1',
    tankNo: '02',
    fromTankNo: '01',
    receiptItemDto: [
      { opTankFlag: '1', tankNo: '02' },
      { opTankFlag: '2', tankNo: '01' },
    ],
  })
  expect(insisting).toEqual({ ...first, forceMark: '2' })

  await app.open(applications, { user: 'manager' })
  await card(page, '02→01').first().click()
  await press(page, '同意')
  await app.shows(applications)
  await expect(card(page, '02→01').first()).toContainText('已通过')
  expect(app.sent(`${api}/approval`)).toMatchObject([
    { receiptStatus: 3, approvalComments: '同意', receiptItemList: [{ forceMark: '' }] },
  ])
})

import type { Page } from '@playwright/test'
import { expect, fail, ok, test } from './harness'

const evaluation = 'pages/nonfuel/supplyChainCollaboration/InvestmentEvaluation'
const proposals = 'pages/nonfuel/supplyChainCollaboration/newProductSubmission/index'
const sheets = '/procuremgtapi/bc-procurescm/cmbAppraiseScore'
const goods = '/dryopapi/bc-dproddp'

const picture = {
  name: 'a.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
}

const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click()
const back = (page: Page) => page.getByLabel('返回').last().click()

async function choosePicture(page: Page, tap: () => Promise<void>) {
  const chooser = page.waitForEvent('filechooser')
  await tap()
  await (await chooser).setFiles(picture)
}

/** Under the first sheet. */
async function signWithPicture(page: Page) {
  await page.getByText('待签名').click()
  await choosePicture(page, () => page.getByRole('radio', { name: '上传签名' }).click())
}

test('a supplier is submitted once all its goods are scored', async ({ app, page }) => {
  await app.open(`${evaluation}/index`, { user: 'supervisor' })
  await page.getByLabel('展开').first().click()
  await signWithPicture(page)
  // The fresh sheets are folded.
  await expect(page.getByLabel('收起')).toHaveCount(0)
  await page.getByLabel('展开').first().click()
  await expect(page.getByText('已签名')).toBeVisible()
  await page.getByText('成都清源饮品有限公司').click()
  await press(page, '提交')
  await expect(page.getByText('有商品还未评议，不能提交')).toBeVisible()

  for (const name of ['茉莉青提气泡水', '低糖燕麦拿铁', '手撕风味豆干']) {
    await page.getByText(name).click()
    const fields = page.locator('.cl-form-item input')
    for (const [place, text] of ['3a5.5', '报告齐全', '28', '', '30', ''].entries())
      await fields.nth(place).fill(text)
    await press(page, '保存')
    await press(page, '确认')
    await expect(page.getByText('保存成功')).toBeVisible()
    await back(page)
  }
  await press(page, '提交')
  await press(page, '确认')
  await app.shows(`${evaluation}/index`)

  const [[supplier, other]] = app.sent(`POST ${sheets}/commit`)
  expect(supplier.items2[2].items).toMatchObject([
    { scoring: '35.5', note: '报告齐全' },
    { scoring: '28' },
    { scoring: '30' },
  ])
  expect(other.items2).toHaveLength(3)
  await page.getByRole('tab', { name: '评议中' }).click()
  await expect(page.getByText('夏季饮料招商')).toBeVisible()
})

test('what is typed is searched once, and an emptied box shows all again', async ({
  app,
  page,
}) => {
  await app.open(`${evaluation}/index`, { user: 'supervisor' })
  const found = page.getByText('夏季饮料招商')
  await expect(found).toBeVisible()
  await page.getByPlaceholder('评议标题').pressSequentially('车用养护')
  await expect(found).toBeHidden()
  await page.getByLabel('清空').click()
  await expect(found).toBeVisible()
  const titles = app.sent(`POST ${sheets}/pageQuery`).map(({ params }) => params.title)
  expect(titles).toEqual([undefined, '车用养护', undefined])
})

test('what an evaluation lacks is named before it is submitted', async ({ app, page }) => {
  const sheet = { sheetId: '1', supplierId: 7, supplierName: '供应商', isShowBtn: true }
  for (const [mode, items, missing] of [
    [1, [{ scoring: '0' }, { scoring: '' }], '供应商评议评分需全部填写，请检查后提交'],
    [2, [{ conclusion: '' }], '是否评论，请检查'],
    [2, [{ conclusion: 0, note: '' }], '没有填写不通过原因，请检查'],
  ] as const) {
    const offered = { barcode: '1', itemName: '糖', status: '1', items }
    const passed = { ...offered, itemName: '盐', items: [{ scoring: '5', conclusion: '1' }, {}] }
    const items2 = mode === 2 ? [passed, offered] : [offered]
    await app.open(`${evaluation}/venderEvaluation`, {
      query: { params: JSON.stringify({ ...sheet, mode }) },
      answers: { [`POST ${sheets}/get`]: ok([{ supplierId: 7, items2 }]) },
    })
    await app.reload()
    await expect(page.getByText('糖')).toBeVisible()
    await press(page, '提交')
    await expect(page.getByText(`【商品：糖】${missing}`)).toBeVisible()
  }
})

test('an evaluator signs with a finger or with a picture', async ({ app, page }) => {
  const upload = 'POST /dryopapi/supopsrv/mgta/file/upload'
  await app.open(`${evaluation}/index`, {
    user: 'supervisor',
    answers: { [upload]: { success: false } },
  })
  await page.getByLabel('展开').first().click()
  await signWithPicture(page)
  await expect(page.getByText('附件上传失败！')).toBeVisible()
  await page.getByText('确定', { exact: true }).click()

  await page.getByText('待签名').click()
  await page.getByRole('radio', { name: '电子签名' }).click()
  const sheet = page.getByRole('img', { name: '签名板' })
  await sheet.hover({ position: { x: 40, y: 40 } })
  await page.mouse.down()
  await sheet.hover({ position: { x: 160, y: 200 } })
  await page.mouse.up()
  await press(page, '确定')
  await expect(page.getByText('上传成功')).toBeVisible()
  await back(page)
  await page.getByLabel('展开').first().click()
  await expect(page.getByText('已签名')).toBeVisible()
  expect(app.sent(`POST ${goods}/obsFileManager/upload`)).toEqual([
    {
      fileName: expect.stringMatching(/^\d{13}-电子签名$/),
      content: expect.stringMatching(/^data:image\/jpeg;base64,/),
      fileSavePath: 'NoilProduct/app/InvestmentEvaluation',
    },
  ])
})

test('supervisors propose new goods, which can be changed until they are submitted', async ({
  app,
  page,
}) => {
  const save = `POST ${goods}/coPluPlan/appSave`
  await app.open(proposals, {
    user: 'supervisor',
    query: { planSrc: 4 },
    answers: { [save]: fail('1', '商品已存在') },
  })
  await press(page, '新建')
  await press(page, '保存')
  await expect(page.getByText('请上传商品图片！')).toBeVisible()
  await choosePicture(page, () => press(page, '添加图片'))
  await choosePicture(page, () => press(page, '添加图片'))
  await page.getByLabel('删除图片').first().click()

  const fields = page.locator('.cl-form input')
  for (const [place, text] of ['6901', '樱花苏打', '330ml', '罐', '5.5', ''].entries())
    await fields.nth(place).fill(text)
  await page.locator('.cl-form textarea').fill('清爽')
  await press(page, '保存')
  await expect(page.getByText('商品品牌不能为空')).toBeVisible()
  await page.getByRole('combobox').click()
  await page.getByText('确定', { exact: true }).last().click()
  await press(page, '保存')
  await press(page, '确认')
  await expect(page.getByText('商品已存在')).toBeVisible()

  app.answer({ [save]: { code: '0', isSuccess: true } })
  await press(page, '保存')
  await press(page, '确认')
  await app.shows(proposals)
  const sent = app.sent(save).at(-1)
  expect(sent).toMatchObject({ planSrc: '4', dataStatus: 4, brandName: '清源', devOrg: '' })
  const stored = app.sent(`POST ${goods}/obsFileManager/upload`)[1]
  expect(sent.coPluPlanAttachList).toEqual([
    { attachUrl: `NoilProduct/app/goods/${stored.fileName}` },
  ])

  await page.getByPlaceholder('商品名称').fill('拌面')
  await page.getByPlaceholder('商品名称').press('Enter')
  await expect(page.getByText('除雾剂')).toBeHidden()
  await press(page, '提交')
  await press(page, '确认')
  await expect(page.getByText('已提交')).toBeVisible()
  await expect(page.getByRole('button', { name: '删除' })).toHaveAttribute('aria-disabled', 'true')
})

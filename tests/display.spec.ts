import type { Page } from '@playwright/test'
import { expect, fail, ok, test } from './harness'

const tasks = 'pages/nonfuel/displayManagement/displaytask'
const api = '/dryopapi/trelm-boot/display'
const list = `POST ${api}/storeInfo/selectStoreDisplayTaskInfoPage`
const complete = `POST ${api}/displayTaskTitle/completeAppDisplayTask`

const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click()

async function photograph(page: Page, section: number) {
  const chooser = page.waitForEvent('filechooser')
  await page.getByLabel('添加图片').nth(section).click()
  const buffer = Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  )
  await (await chooser).setFiles({ name: 'a.png', mimeType: 'image/png', buffer })
}

test('a store arranges its goods and sends a photo of every section', async ({ app, page }) => {
  await app.open(`${tasks}/index`)
  await page.getByText('夏季饮料货架陈列').click()
  await page.getByText('货架尺寸错误').click()
  await page.getByText('商品陈列不上').click()
  await photograph(page, 1)
  await press(page, '提交')
  await expect(page.getByText('请完成图片上传')).toBeVisible()
  await page.getByLabel('返回').last().click()
  await page.getByText('取消', { exact: true }).click()
  await photograph(page, 0)
  await expect(page.getByLabel('删除图片')).toHaveCount(2)
  await press(page, '提交')
  await app.shows(`${tasks}/index`)

  const [{ taskFeedback, taskStatus, shelfPhotoPathList }] = app.sent(complete)
  expect([taskFeedback, taskStatus]).toEqual(['货架尺寸错误,商品陈列不上', 1])
  // Numbers go on over all sections, from the number of sections.
  expect(shelfPhotoPathList).toEqual([
    expect.stringMatching(/^trelmsrv\/storeShelfPhoto\/HJ-01_77013_\d{13}\.png$/),
    expect.stringMatching(/^trelmsrv\/storeShelfPhoto\/HJ-02_77012_\d{13}\.png$/),
  ])

  await page.getByRole('tab', { name: '已完成' }).last().click()
  await page.getByText('夏季饮料货架陈列').last().click()
  await expect(page.getByLabel('添加图片')).toHaveCount(0)
  await press(page, '记录')
  await expect(page.getByText('第2节')).toBeVisible()
})

test('a reply that was begun after a reload is asked about, and the list lies below it', async ({
  app,
  page,
}) => {
  await app.open(`${tasks}/index`)
  await page.getByText('夏季饮料货架陈列').click()
  await app.shows(`${tasks}/tocomplete`)
  await app.reload()
  await page.getByText('货架尺寸错误').click()
  await page.getByLabel('返回').last().click()
  await expect(page.getByText('你有未提交的表单')).toBeVisible()
  await page.getByText('确定', { exact: true }).click()
  await app.shows(`${tasks}/index`)
})

test('a rejected task keeps its photos; a section without one is still to be taken', async ({
  app,
  page,
}) => {
  const shelf = 'data:image/png;base64,AAAA'
  const task = {
    photoNameList: ['A_1.png', 'B_1.png'],
    shelfImagePathList: [shelf, shelf],
    shelfPhotoPathList: [`${shelf}@${shelf}`, ''],
    shelfPhotoPaths: ['one.png@two.png', ''],
    rejectReason: '照片模糊',
  }
  await app.open(`${tasks}/index`, {
    answers: { [`GET ${api}/displayTaskTitle/getDisplayTaskDetail`]: ok(task) },
  })
  await page.getByText('被驳回').click()
  await expect(page.getByText('照片模糊')).toBeVisible()
  await press(page, '提交')
  await expect(page.getByText('请完成图片上传')).toBeVisible()
  const store = `POST ${api}/obs/uploadNew`
  app.answer({ [store]: fail('1', '存储已满') })
  await photograph(page, 1)
  await expect(page.getByText('图片上传失败！')).toBeVisible()
  app.answer({ [store]: undefined })
  await photograph(page, 1)
  await expect(page.getByLabel('删除图片')).toHaveCount(3)
  await page.getByLabel('返回').last().click()
  await expect(page.getByText('您有未提交的图片')).toBeVisible()
  await app.confirm('取消')
  await press(page, '提交')
  await app.shows(`${tasks}/index`)
  const [first, second] = app.sent(complete)[0].shelfPhotoPathList
  expect(first).toBe('one.png@two.png')
  expect(second).toContain('/B_13_')
})

test('tasks are narrowed to classes and days, until the tab changes', async ({ app, page }) => {
  await app.open(`${tasks}/index`)
  await press(page, '陈列分类')
  const search = page.getByPlaceholder('陈列分类名称')
  const classes = page.getByRole('checkbox')
  for (const [text, count] of [
    ['食品', 2],
    ['休闲食品', 1],
    ['食品', 2],
    ['酒', 5],
  ] as const) {
    await search.fill(text)
    await expect(classes).toHaveCount(count)
  }
  await page.getByRole('checkbox', { name: '休闲食品' }).click()
  await press(page, '确定')
  await expect(page.getByText('夏季饮料货架陈列')).toBeHidden()
  await press(page, '任务时间')
  await press(page, '确定')
  await page.getByRole('tab', { name: '已完成' }).click()
  await expect(page.getByText('玻璃水堆头陈列')).toBeVisible()

  const day = expect.stringMatching(/^\d{4}-\d\d-\d\d$/)
  expect(app.sent(list)).toMatchObject([
    { displayClsCd: [], startDate: '', endDate: '', statusFlag: 0 },
    { displayClsCd: ['02'], startDate: '' },
    { displayClsCd: ['02'], startDate: day, endDate: day },
    { displayClsCd: [], startDate: '', endDate: '', statusFlag: 1 },
  ])
})

test('goods are found in the store by their name or barcode', async ({ app, page }) => {
  await app.open('pages/nonfuel/displayManagement/displayScan/index')
  await page.getByPlaceholder('请输入商品编码/条码/名称').fill(' 天然水 ')
  await press(page, '搜索')
  await page.getByText('冰泉天然水550ml').click()
  await expect(page.getByText('HJ-01')).toBeVisible()
  await expect(page.getByText('DT-01')).toBeVisible()

  await press(page, '扫一扫')
  await page.getByRole('textbox', { name: '扫一扫' }).fill('https://example.com')
  await page.getByText('确定', { exact: true }).click()
  await expect(page.getByText('请扫描正确的条形码')).toBeVisible()
  await press(page, '门店布局图')
  await expect(page.getByAltText('图片')).toBeVisible()
})

test('a store without a floor plan has none to show', async ({ app, page }) => {
  await app.open('pages/nonfuel/displayManagement/displayScan/index', {
    answers: { [`GET ${api}/orgLayout/getOrgLayoutByStoreCd`]: ok([]) },
  })
  await press(page, '门店布局图')
  await expect(page.getByText('暂无数据')).toBeVisible()
  expect(app.sent(`GET ${api}/obs/getFileByBase64`)).toEqual([])
})

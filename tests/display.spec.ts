import { expect, fail, lost, ok, road, test, type App } from './harness'

const tasks = 'pages/nonfuel/displayManagement/displaytask'
const api = '/dryopapi/trelm-boot/display'
const list = `POST ${api}/storeInfo/selectStoreDisplayTaskInfoPage`
const complete = `POST ${api}/displayTaskTitle/completeAppDisplayTask`

const photograph = (app: App, section: number) =>
  app.chooseFile(app.front.getByLabel('添加图片').nth(section))

test(
  'a store arranges its goods and sends a photo of every section',
  road,
  async ({ app, front, page }) => {
    await app.open(`${tasks}/index`)
    await front.getByText('夏季饮料货架陈列').click()
    await front.getByText('货架尺寸错误').click()
    await front.getByText('商品陈列不上').click()
    await photograph(app, 1)
    await app.press('提交')
    await expect(front.getByText('请完成图片上传')).toBeVisible()
    await app.back()
    await app.confirm('取消')
    await photograph(app, 0)
    await expect(front.getByLabel('删除图片')).toHaveCount(2)
    await app.press('提交')
    await app.shows(`${tasks}/index`)

    const [{ taskFeedback, taskStatus, shelfPhotoPathList }] = app.sent(complete)
    expect([taskFeedback, taskStatus]).toEqual(['货架尺寸错误,商品陈列不上', 1])
    // Numbers go on over all sections, from the number of sections.
    expect(shelfPhotoPathList).toEqual([
      expect.stringMatching(/^trelmsrv\/storeShelfPhoto\/HJ-01_77013_\d{13}\.png$/),
      expect.stringMatching(/^trelmsrv\/storeShelfPhoto\/HJ-02_77012_\d{13}\.png$/),
    ])

    await front.getByRole('tab', { name: '已完成' }).click()
    await front.getByText('夏季饮料货架陈列').click()
    await expect(page.getByLabel('添加图片')).toHaveCount(0)
    await app.press('记录')
    await expect(front.getByText('第2节')).toBeVisible()
  },
)

test('a reply that was begun is asked about after a reload, and where nothing lies below', async ({
  app,
  front,
}) => {
  const leave = async () => {
    await front.getByText('货架尺寸错误').click()
    await app.back()
    await expect(front.getByText('你有未提交的表单')).toBeVisible()
    await app.confirm()
  }
  await app.open(`${tasks}/index`)
  await front.getByText('夏季饮料货架陈列').click()
  await app.shows(`${tasks}/tocomplete`)
  await app.reload()
  await leave()
  await app.shows(`${tasks}/index`)

  await app.open(`${tasks}/tocomplete`, { query: { num: '7701', item: 0 } })
  await leave()
  await app.shows('pages/sysmgt/message/index')
})

test('a rejected task keeps its photos; a section without one is still to be taken', async ({
  app,
  front,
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
  await front.getByText('被驳回').click()
  await expect(front.getByText('照片模糊')).toBeVisible()
  await app.press('提交')
  await expect(front.getByText('请完成图片上传')).toBeVisible()
  const store = `POST ${api}/obs/uploadNew`
  app.answer({ [store]: fail('1', '存储已满') })
  await photograph(app, 1)
  await expect(front.getByText('图片上传失败！')).toBeVisible()
  app.answer({ [store]: undefined })
  await photograph(app, 1)
  await expect(front.getByLabel('删除图片')).toHaveCount(3)
  await app.back()
  await expect(front.getByText('您有未提交的图片')).toBeVisible()
  await app.confirm('取消')
  await app.press('提交')
  await app.shows(`${tasks}/index`)
  const [first, second] = app.sent(complete)[0].shelfPhotoPathList
  expect(first).toBe('one.png@two.png')
  expect(second).toContain('/B_13_')
})

test('two people complete one task, and the photos of both are sent', async ({ app, front }) => {
  const shelf = 'data:image/png;base64,AAAA'
  const detail = `GET ${api}/displayTaskTitle/getDisplayTaskDetail`
  const task = (...shelfPhotoPaths: string[]) =>
    ok({
      photoNameList: ['A_1.png', 'B_1.png'],
      shelfImagePathList: [shelf, shelf],
      shelfPhotoPathList: [shelf, shelf],
      shelfPhotoPaths,
    })
  await app.open(`${tasks}/tocomplete`, {
    query: { num: 1, item: 2 },
    answers: { [detail]: task('a.png', 'b.png'), [complete]: ok() },
  })
  await app.chooseFile(front.getByLabel('添加图片').first())
  await expect(front.getByLabel('删除图片')).toHaveCount(3)
  app.answer({ [detail]: task('a.png', 'theirs.png') })
  await app.press('提交')
  await app.shows(`${tasks}/index`)
  const added = expect.stringMatching(/^a\.png@.*\/A_12_/)
  expect(app.sent(complete)).toMatchObject([{ shelfPhotoPathList: [added, 'theirs.png'] }])
})

test('tasks are narrowed to classes and days, until the tab changes', async ({
  app,
  front,
  page,
}) => {
  await app.open(`${tasks}/index`)
  await app.press('陈列分类')
  const search = front.getByPlaceholder('陈列分类名称')
  const classes = front.getByRole('checkbox')
  for (const [text, count] of [
    ['食品', 2],
    ['休闲食品', 1],
    ['食品', 2],
    ['酒', 5],
  ] as const) {
    await search.fill(text)
    await expect(classes).toHaveCount(count)
  }
  await front.getByRole('checkbox', { name: '休闲食品' }).click()
  await app.confirm()
  await expect(page.getByText('夏季饮料货架陈列')).toBeHidden()
  await app.press('任务时间')
  await app.confirm()
  await front.getByRole('tab', { name: '已完成' }).click()
  await expect(front.getByText('玻璃水堆头陈列')).toBeVisible()

  const day = expect.stringMatching(/^\d{4}-\d\d-\d\d$/)
  expect(app.sent(list)).toMatchObject([
    { displayClsCd: [], startDate: '', endDate: '', statusFlag: 0 },
    { displayClsCd: ['02'], startDate: '' },
    { displayClsCd: ['02'], startDate: day, endDate: day },
    { displayClsCd: [], startDate: '', endDate: '', statusFlag: 1 },
  ])
})

test('goods are found in the store by their name or barcode', async ({ app, front }) => {
  await app.open('pages/nonfuel/displayManagement/displayScan/index')
  await front.getByPlaceholder('请输入商品编码/条码/名称').fill(' 天然水 ')
  await app.press('搜索')
  await front.getByText('冰泉天然水550ml').click()
  await expect(front.getByText('HJ-01')).toBeVisible()
  await expect(front.getByText('DT-01')).toBeVisible()

  const search = `GET ${api}/productList/selectProduct`
  for (const [answer, words] of [
    [ok([]), '没有找到相关商品'],
    [fail('1', '未查询到数据'), '未查询到数据'],
    [lost, '出错了，请稍后再试'],
  ] as const) {
    app.answer({ [search]: answer })
    await app.press('搜索')
    await expect(front.getByText(words)).toBeVisible()
  }
  app.answer({ [search]: undefined })

  const unmeasured = { displayFaceQty: null, displayLevelQty: 2 }
  app.answer({
    [`GET ${api}/patternProduct/selectPatternProductInfoByProductCd`]: ok([unmeasured]),
  })
  await app.press('搜索')
  await front.getByText('冰泉天然水550ml').click()
  await expect(front.getByText('层叠数 2')).toHaveText(/^排面数\s+层叠数 2\s+纵深数\s*$/)

  await app.press('扫一扫')
  await front.getByRole('textbox', { name: '扫一扫' }).fill('https://example.com')
  await app.confirm()
  await expect(front.getByText('请扫描正确的条形码')).toBeVisible()
  await app.press('门店布局图')
  await expect(front.getByAltText('图片')).toBeVisible()
})

test('a store without a floor plan has none to show', async ({ app, front }) => {
  await app.open('pages/nonfuel/displayManagement/displayScan/index', {
    answers: { [`GET ${api}/orgLayout/getOrgLayoutByStoreCd`]: ok([]) },
  })
  await app.press('门店布局图')
  await expect(front.getByText('暂无数据')).toBeVisible()
  expect(app.sent(`GET ${api}/obs/getFileByBase64`)).toEqual([])
})

test('a picture that takes its time is waited for', async ({ app, front, page }) => {
  await app.open(`${tasks}/index`)
  const letGo = await app.hold(`${api}/obs/getFileByBase64*`)
  await front.getByText('陈列图', { exact: true }).first().click()
  await expect(page.locator('.cl-loading-mask__veil.is-shown')).toBeVisible()
  letGo()
  await expect(front.getByAltText('图片')).toBeVisible()
})

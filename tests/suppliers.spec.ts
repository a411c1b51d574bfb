import { expect, fail, ok, road, test, type App } from './harness'

const evaluation = 'pages/nonfuel/supplyChainCollaboration/InvestmentEvaluation'
const proposals = 'pages/nonfuel/supplyChainCollaboration/newProductSubmission/index'
const sheets = '/procuremgtapi/bc-procurescm/cmbAppraiseScore'
const goods = '/dryopapi/bc-dproddp'

/** Under the first sheet. */
async function signWithPicture(app: App) {
  await app.front.getByText('待签名').click()
  await app.chooseFile(app.front.getByRole('radio', { name: '上传签名' }))
}

async function storeJudgement(app: App) {
  await app.press('保存')
  await app.confirm()
  await expect(app.front.getByText('保存成功')).toBeVisible()
  await app.back()
}

test(
  'a supplier is submitted once all its goods are scored',
  road,
  async ({ app, front, page }) => {
    await app.open(`${evaluation}/index`, { user: 'supervisor' })
    await front.getByLabel('展开').first().click()
    await signWithPicture(app)
    // The fresh sheets are folded.
    await expect(page.getByLabel('收起')).toHaveCount(0)
    await front.getByLabel('展开').first().click()
    await expect(front.getByText('已签名')).toBeVisible()
    await front.getByText('成都清源饮品有限公司').click()
    await app.press('提交')
    await expect(front.getByText('有商品还未评议，不能提交')).toBeVisible()

    for (const name of ['茉莉青提气泡水', '低糖燕麦拿铁', '手撕风味豆干']) {
      await front.getByText(name).click()
      const fields = front.locator('.cl-form-item input')
      for (const [place, text] of ['3a5.5', '报告齐全', '28', '', '30', ''].entries())
        await fields.nth(place).fill(text)
      await storeJudgement(app)
    }
    await app.press('提交')
    await app.confirm()
    await app.shows(`${evaluation}/index`)

    const [[supplier, other]] = app.sent(`POST ${sheets}/commit`)
    expect(supplier.items2[2].items).toMatchObject([
      { scoring: '35.5', note: '报告齐全' },
      { scoring: '28' },
      { scoring: '30' },
    ])
    expect(other.items2).toHaveLength(3)
    await front.getByRole('tab', { name: '评议中' }).click()
    await expect(front.getByText('夏季饮料招商')).toBeVisible()
  },
)

test('what is typed is searched once, and an emptied box shows all again', async ({
  app,
  front,
}) => {
  await app.open(`${evaluation}/index`, { user: 'supervisor' })
  const found = front.getByText('夏季饮料招商')
  await expect(found).toBeVisible()
  await front.getByPlaceholder('评议标题').pressSequentially('车用养护')
  await expect(found).toBeHidden()
  await front.getByLabel('清空').click()
  await expect(found).toBeVisible()
  const titles = app.sent(`POST ${sheets}/pageQuery`).map(({ params }) => params.title)
  expect(titles).toEqual([undefined, '车用养护', undefined])
})

test('what an evaluation lacks is named before it is submitted', async ({ app, front }) => {
  const sheet = { sheetId: '1', supplierId: 7, supplierName: '供应商', isShowBtn: true }
  for (const [mode, items, missing] of [
    [1, [{ scoring: '0' }, { scoring: '' }], '供应商评议评分需全部填写，请检查后提交'],
    [2, [{ conclusion: '' }], '是否评论，请检查'],
    [2, [{ conclusion: 0, note: '' }], '没有填写不通过原因，请检查'],
    [2, null, '是否评论，请检查'],
  ] as const) {
    const offered = { barcode: '1', itemName: '糖', status: '1', items }
    const passed = { ...offered, itemName: '盐', items: [{ scoring: '5', conclusion: '1' }, {}] }
    const items2 = mode === 2 ? [passed, offered] : [offered]
    await app.open(`${evaluation}/venderEvaluation`, {
      query: { params: JSON.stringify({ ...sheet, mode }) },
      answers: { [`POST ${sheets}/get`]: ok([{ supplierId: 7, items2 }]) },
    })
    await app.reload()
    await expect(front.getByText('糖')).toBeVisible()
    await app.press('提交')
    await expect(front.getByText(`【商品：糖】${missing}`)).toBeVisible()
  }
})

test('an attachment that lies elsewhere opens there', async ({ app, front, page }) => {
  const address = 'https://supplier.quellin.example/a.pdf'
  await page.context().route(address, (route) => route.fulfill({ body: 'PDF' }))
  const items = [{ requiredName: '资质', items: [{ name: '证书', url: address }] }]
  const sheet = { sheetId: '1', supplierId: 7, supplierName: '供应商' }
  await app.open(`${evaluation}/venderEvaluation`, {
    query: { params: JSON.stringify(sheet) },
    answers: { [`POST ${sheets}/get`]: ok([{ supplierId: 7, items }]) },
  })
  await front.getByRole('tab', { name: '附件' }).click()
  const opened = page.waitForEvent('popup')
  await front.getByText('证书').click()
  await (await opened).waitForURL(address)
})

test('goods without criteria get their verdict, too, and keep no supplier from being submitted', async ({
  app,
  front,
}) => {
  const offered = { barcode: '1', itemName: '糖', status: '1', supplierId: 7, items: null }
  let stored: unknown = [{ supplierId: 7, items2: [offered] }]
  const sheet = { sheetId: '1', supplierId: 7, supplierName: '供应商', isShowBtn: true }
  const take = ({ body }: { body: unknown }) => ok((stored = body))
  for (const mode of [2, 1]) {
    await app.open(`${evaluation}/venderEvaluation`, {
      query: { params: JSON.stringify({ ...sheet, mode }) },
      answers: {
        [`POST ${sheets}/get`]: () => ok(stored),
        [`POST ${sheets}/saves`]: take,
        [`POST ${sheets}/commit`]: ok(null),
      },
    })
    await app.reload()
    if (mode === 2) {
      await front.getByText('糖').click()
      await front.getByRole('radio', { name: '不通过' }).click()
      await front.getByPlaceholder('请输入不通过原因').fill('太甜')
      await storeJudgement(app)
    }
    await app.press('提交')
    await app.confirm()
    await expect(front.getByText('提交成功')).toBeVisible()
  }
  const [[supplier]] = app.sent(`POST ${sheets}/commit`)
  expect(supplier.items2).toMatchObject([{ conclusion: '0', note: '太甜' }])
})

test('what was said of other goods meanwhile stays as it is', async ({ app, front }) => {
  const goodsWith = (barcode: string, conclusion = '') => ({
    barcode,
    status: '1',
    items: [{ appraiseItemName: '口味', conclusion }],
  })
  const answer = (...items2: unknown[]) => ok([{ supplierId: 7, items2 }])
  const list = `POST ${sheets}/get`
  const judged = [{ items2: [{ conclusion: '1' }, { items: [{ conclusion: '0' }] }] }]
  await app.open(`${evaluation}/goodsEvaluation`, {
    query: { sheetId: 1, supplierId: 7, barcode: 1, mode: 2, isShowBtn: true },
    answers: {
      [list]: answer(goodsWith('1'), goodsWith('2')),
      [`POST ${sheets}/saves`]: ok(null),
    },
  })
  await front.getByRole('radio', { name: '通过', exact: true }).click()
  app.answer({ [list]: answer(goodsWith('1'), goodsWith('2', '0')) })
  await app.press('保存')
  await app.confirm()
  await expect(front.getByText('保存成功')).toBeVisible()
  expect(app.sent(`POST ${sheets}/saves`)).toMatchObject([judged])
})

test('nothing is typed beside a sheet that is being saved', async ({ app, front, page }) => {
  const items = [{ appraiseItemName: '口味' }]
  await app.open(`${evaluation}/goodsEvaluation`, {
    query: { sheetId: 1, supplierId: 7, barcode: 1, isShowBtn: true },
    answers: {
      [`POST ${sheets}/get`]: ok([{ supplierId: 7, items2: [{ barcode: '1', items }] }]),
      [`POST ${sheets}/saves`]: ok(null),
    },
  })
  const letGo = await app.hold('/cmbAppraiseScore/saves')
  await app.press('保存')
  await app.confirm()
  await expect(page.locator('.cl-loading-mask__veil.is-shown')).toBeVisible()
  letGo()
  await expect(front.getByText('保存成功')).toBeVisible()
})

test('an evaluator signs with a finger or with a picture', async ({ app, front, page }) => {
  const upload = 'POST /dryopapi/supopsrv/mgta/file/upload'
  await app.open(`${evaluation}/index`, {
    user: 'supervisor',
    answers: { [upload]: { success: false } },
  })
  await front.getByLabel('展开').first().click()
  await signWithPicture(app)
  await expect(front.getByText('附件上传失败！')).toBeVisible()
  await app.confirm()

  await front.getByText('待签名').click()
  await front.getByRole('radio', { name: '电子签名' }).click()
  const sheet = front.getByRole('img', { name: '签名板' })
  await sheet.hover({ position: { x: 40, y: 40 } })
  await page.mouse.down()
  await sheet.hover({ position: { x: 160, y: 200 } })
  await page.mouse.up()
  await app.press('确定')
  await expect(front.getByText('上传成功')).toBeVisible()
  await app.back()
  await front.getByLabel('展开').first().click()
  await expect(front.getByText('已签名')).toBeVisible()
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
  front,
  page,
}) => {
  const save = `POST ${goods}/coPluPlan/appSave`
  await app.open(proposals, {
    user: 'supervisor',
    query: { planSrc: 4 },
    answers: { [save]: fail('1', '商品已存在') },
  })
  await app.press('新建')
  await app.press('保存')
  await expect(front.getByText('请上传商品图片！')).toBeVisible()
  await app.chooseFile()
  await app.chooseFile()
  await front.getByLabel('删除图片').first().click()

  const fields = front.locator('.cl-form input')
  for (const [place, text] of ['6901', '樱花苏打', '330ml', '罐', '5.5', ''].entries())
    await fields.nth(place).fill(text)
  await front.locator('.cl-form textarea').fill('清爽')
  await app.press('保存')
  await expect(front.getByText('商品品牌不能为空')).toBeVisible()
  await front.getByRole('combobox').click()
  await app.confirm()
  await app.press('保存')
  await app.confirm()
  await expect(front.getByText('商品已存在')).toBeVisible()

  app.answer({ [save]: { code: '0', isSuccess: true } })
  await app.press('保存')
  await app.confirm()
  await app.shows(proposals)
  const sent = app.sent(save).at(-1)
  expect(sent).toMatchObject({ planSrc: '4', dataStatus: 4, brandName: '清源', devOrg: '' })
  const stored = app.sent(`POST ${goods}/obsFileManager/upload`)[1]
  expect(sent.coPluPlanAttachList).toEqual([
    { attachUrl: `NoilProduct/app/goods/${stored.fileName}` },
  ])

  await front.getByPlaceholder('商品名称').fill('拌面')
  await front.getByPlaceholder('商品名称').press('Enter')
  await expect(page.getByText('除雾剂')).toBeHidden()
  await app.press('提交')
  await app.confirm()
  await expect(front.getByText('已提交')).toBeVisible()
  await expect(front.getByRole('button', { name: '删除' })).toHaveAttribute('aria-disabled', 'true')
})

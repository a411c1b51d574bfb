import { expect, fail, lost, ok, test } from './harness'

const reference = 'pages/nonfuel/orderDoods/procuremgt/Reference'
const table = (module: string) => `POST /${module}/ref/pageRefTable`
const goodsTable = table('dryopapi/bc-dprodmgt')

/** A form's filters as they travel. */
const filters = (condition: object) => JSON.stringify(JSON.stringify(condition))

const bill = { billNo: 'PD1', version: '3', shardingCode: 'S-51', whId: '5100031', owerOrgId: 7 }

for (const [page, query, endpoint, body] of [
  [
    'mdOrg',
    { condition: filters({ '=orgId': 5, '%name': '' }), dataObj: 'damageApply' },
    table('procuremgtapi/bc-procure'),
    {
      refTableCode: 'mdOrg',
      dataObj: 'damageApply',
      pageNo: 1,
      pageSize: 10,
      condition: [
        { field: '%code', value: '' },
        { field: '=orgId', value: 5 },
        { field: '%name', value: '' },
      ],
    },
  ],
  ['mdOrg', { selectCenter: 'cstorerun' }, table('cstorerunapi/bc-dinventory'), {}],
  [
    'mdOrgReport',
    { condition: filters({ '%code': 'S-51' }) },
    table('cstorerunapi/bc-dinventory'),
    { refTableCode: 'mdOrg', dataObj: '', current: 1, size: 10, data: { '%code': 'S-51' } },
  ],
  ['stoWarehouse', { selectCenter: 'cstoreopapi' }, table('cstoreopapi/bc-dinventory'), {}],
  [
    'stoRecNote',
    { condition: filters({ whOrgCode: 'S-51-01-001', other: 1 }) },
    table('procuremgtapi/bc-procure'),
    {
      condition: [
        { field: '%billNo', value: '' },
        { field: '%whOrgCode', value: 'S-51-01-001' },
      ],
    },
  ],
  [
    'packing',
    { selectCenter: 'procure', condition: '{}' },
    table('cstoreopapi/bc-dprodmgt'),
    { refTableCode: 'pluPacket', condition: [] },
  ],
  [
    'preCheck',
    { condition: filters(bill) },
    'POST /cstorerunapi/bc-dinvtcount/stoChkStk/preCheck',
    { billNo: 'PD1', version: '3', shardingCode: 'S-51', whId: '5100031', ownOrgId: 7 },
  ],
] as const)
  test(`${page} asks ${endpoint} for what the form wants`, async ({ app }) => {
    await app.open(`${reference}/${page}`, { query })
    await expect(app.front.locator('.line-card').first()).toBeVisible()
    expect(app.sent(endpoint)).toMatchObject([body])
  })

test('warehouses stay chosen over pages and a look at the choice, until the list starts again', async ({
  app,
  front,
  page,
}) => {
  await app.open(`${reference}/stoChkPlnWarehouse`)
  const cards = front.locator('.line-card')
  await cards.nth(3).click()
  // All pages are read again when there is one more than before.
  const { warehouses } = app.backend.chain.store
  warehouses.push({ ...warehouses[0]!, whId: '5199999' })
  await cards.nth(9).scrollIntoViewIfNeeded()
  await page.mouse.wheel(0, 2000)
  await cards.nth(12).click()

  await front.getByText('已选（2）').click()
  await app.shows(`${reference}/selected`)
  await expect(front.locator('.line-card')).toHaveCount(2)
  await app.back()
  await app.shows(`${reference}/stoChkPlnWarehouse`)
  await expect(front.getByText('已选（2）')).toBeVisible()

  await front.getByPlaceholder('请选择所属组织').fill('S-51-01-002')
  await expect(cards).toHaveCount(2)
  await expect(front.getByText('已选（0）')).toBeVisible()
  await app.press('确认添加')
  await expect(front.getByText('请选择一条仓库')).toBeVisible()
})

test('a single choice can be taken back, and a failed search is tried again', async ({
  app,
  front,
}) => {
  await app.open(`${reference}/stoChkStk`)
  const boxes = front.getByRole('checkbox')
  await boxes.nth(0).click()
  await boxes.nth(1).click()
  await expect(front.getByRole('checkbox', { checked: true })).toHaveCount(1)
  await boxes.nth(1).click()
  await app.press('确定')
  await expect(front.getByText('请选择一条盘点单')).toBeVisible()

  app.answer({ [table('cstorerunapi/bc-dinvtcount')]: lost })
  await front.getByPlaceholder('搜索').fill('PD')
  await expect(front.getByText('请求超时')).toBeVisible()
  await expect(boxes).toHaveCount(0)
  const found = ok({ rows: [{ billNo: 'PD1' }], totalRows: 1 })
  app.answer({ [table('cstorerunapi/bc-dinvtcount')]: found })
  await app.press('重新加载')
  await expect(boxes).toHaveCount(1)
})

test('a refused dictionary costs a list only its labels', async ({ app, front }) => {
  const dictionary = 'GET /msdatamgtapi/bc-masterdata/dict/getDictItemListByCode'
  await app.open(`${reference}/stoChkStk`, { answers: { [dictionary]: fail('1', '字典异常') } })
  await expect(front.getByText('字典异常')).toBeVisible()
  await expect(front.locator('.line-card').first()).toBeVisible()
})

test('goods are gathered over categories, searches and scanned codes, and go to the line list', async ({
  app,
  front,
  page,
}) => {
  await app.open(`${reference}/pluRef`, {
    query: { path: '/pages/demo/index' },
  })
  const chosen = front.getByRole('checkbox', { checked: true })
  const plu = () => app.sent(goodsTable).at(-1).condition[0].value
  await front.getByText('雪岭矿泉水500ml').click()
  await front.getByRole('tab', { name: '方便食品' }).click()
  await front.getByText('五香卤蛋35g').click()
  await expect(chosen).toHaveCount(1)

  await front.getByPlaceholder('搜索').fill('矿泉水')
  await expect(page.getByRole('tab', { selected: true })).toHaveCount(0)
  await expect(chosen).toHaveCount(1)

  const scan = async (code: string) => {
    await app.press('扫一扫')
    await front.getByRole('textbox', { name: '扫一扫' }).fill(code)
    await app.confirm()
  }
  await scan('QR_CODE:6901234567892')
  await expect(front.getByText('请扫描正确的条形码')).toBeVisible()
  expect(plu()).toBe('矿泉水')
  await scan('6901234567892')
  await front.getByText('冰泉天然水550ml').click()
  expect(plu()).toBe('6901234567892')

  await front.getByPlaceholder('搜索').fill('')
  await expect(front.getByRole('tab', { name: '饮料', selected: true })).toBeVisible()
  await expect(chosen).toHaveCount(2)
  await front.getByText('雪岭矿泉水500ml').click()

  await expect(chosen).toHaveCount(1)
  await app.press('确认添加')
  await app.shows('pages/demo/index')
})

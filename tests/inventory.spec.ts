import { expect, fail, ok, test, type App } from './harness'
import { topPage } from './top-page'

/** They wait for what is written on the phone. */
test.describe.configure({ timeout: 120_000 })

const menu = 'pages/device/inventory/index'
const upload = 'POST /devicemgtapi/bc-device/app/checkInventory/uploadcheckplan'

function counter(app: App) {
  const shown = topPage(app.page)
  const { button, text, back, row } = shown
  const confirm = () => app.confirm('确认')

  return {
    ...shown,
    confirm,
    tab: (name: string) => app.front.locator('.cl-tabs').getByText(name),
    async download(unit: string) {
      await button('数据下载').click()
      await app.front.getByText('计划编码：').first().click()
      await row('单位名称').getByRole('textbox').fill(unit)
      await app.front.getByLabel('搜索单位名称').click()
      await button('全选').click()
      await button('下载').click()
      await confirm()
    },
    async toMenu() {
      await back()
      await back()
      await expect(text('盘盈录入')).toBeVisible()
    },
    async pick(label: string, option: string) {
      await row(label).getByRole('button').click()
      await app.front.getByText(`名称：${option}`).click()
      await confirm()
    },
  }
}

/** The asset whose barcode this is counts as seen. */
async function count(app: App, barCode: string) {
  const { button, text, fill, row } = topPage(app.page)
  await fill('资产条码', barCode)
  await app.front.getByLabel('搜索资产条码').click()
  await expect(row('设备编码').getByText(/^S51/)).toBeVisible()
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()
}

test('assets are counted offline; after a failure only the rest is sent', async ({
  app,
  front,
  page,
}) => {
  const { button, text, fill, choose, pick, back, addPicture, download, toMenu } = counter(app)
  await app.open(menu, { user: 'clerk' })
  await button('盘点查询').click()
  await expect(text('请先进行数据下载')).toBeVisible()
  await download('天府')
  await expect(text('录入完成')).toBeVisible()
  await toMenu()
  await button('快速扫码').click()
  await expect(text('请开启飞行模式')).toBeVisible()

  await page.context().setOffline(true)
  await button('快速扫码').click()
  await fill('资产条码', "QL'1")
  await front.getByLabel('搜索资产条码').click()
  await expect(text('未找到对应资产')).toBeVisible()
  await button('保存').click()
  await expect(text('请识别资产条码')).toBeVisible()
  await count(app, 'QL001001')
  await count(app, 'QL001002')
  await back()

  await button('盘盈录入').click()
  await button('保存').click()
  await expect(text('请选择附件')).toBeVisible()
  await addPicture()
  const photo = front.locator('.picture-grid .cl-image')
  await expect(photo).toBeVisible()
  await page.context().setOffline(false)
  await app.reload()
  await expect(photo).toBeVisible()
  await pick('盘点单位', '成都天府大道加油站')
  await fill('资产条码', 'QL001003')
  await fill('设备名称', '便携式油气检测仪')
  await pick('盘盈原因', '账外资产')
  await choose('使用状态', '在用')
  await pick('存放地点', '站房')
  await fill('保管人', '周晓彤')
  await choose('技术状况', '完好')
  await button('保存').click()
  await expect(text('资产条码QL001003已有数据，继续保存将会覆盖，是否继续？')).toBeVisible()
  await app.confirm('取消')
  await fill('资产条码', 'QL-X1')
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()

  await app.open(menu)
  await button('数据上传').click()
  let calls = 0
  app.answer({ [upload]: () => (++calls === 2 ? fail('1', '服务繁忙') : ok()) })
  await button('上传').click()
  await expect(text('服务繁忙')).toBeVisible()
  await button('上传').click()
  await expect(text('上传成功')).toBeVisible()
  await expect(text('暂无数据')).toBeVisible()

  const sent = app.sent(upload).map(({ data, ...body }) => ({ ...body, data: JSON.parse(data) }))
  expect(sent.map(({ data }) => data.barCode)).toEqual([
    'QL-X1',
    'QL001001',
    'QL001001',
    'QL001002',
  ])
  expect(sent[0]).toMatchObject({
    userCode: '180037',
    uploadType: 2,
    uploadFile: [expect.stringContaining('avatar')],
    data: { checkResult: '3', profitLossReason: '1', storePlace: '3', departCode: 'S-51-01-001' },
  })
  expect(sent[1]).toMatchObject({ uploadType: 0, uploadFile: [], data: { checkResult: '2' } })
})

test('an interrupted download keeps the plan, another user keeps theirs, and a count can be withdrawn', async ({
  app,
  front,
  page,
}) => {
  const { button, text, tab, back, confirm, download, toMenu } = counter(app)
  await app.open(menu, { user: 'clerk' })
  await download('天府')
  await expect(text('录入完成')).toBeVisible()
  await toMenu()
  await page.context().setOffline(true)
  await button('快速扫码').click()
  await count(app, 'QL001001')
  await page.context().setOffline(false)

  await app.open(menu, { user: 'manager' })
  await download('人民')
  await expect(text('录入完成')).toBeVisible()

  const department = 'POST /devicemgtapi/bc-device/config/dept/getSysDeptExt'
  await app.open(menu, { user: 'clerk', answers: { [department]: fail('1', '请稍后再试') } })
  await button('盘点查询').click()
  await expect(text('成都天府大道加油站')).toBeVisible()
  await back()
  app.answer({ [department]: undefined })
  const assets = Array.from({ length: 20_000 }, (_, index) => ({ barCode: `N${index}` }))
  app.backend.chain.files.set('vudez-undefined-pre:large.json', {
    type: 'application/json',
    bytes: new TextEncoder().encode(JSON.stringify(assets)),
  })
  app.answer({
    'POST /devicemgtapi/bc-device/app/checkInventory/phonecheckplandetail': ok('large.json'),
  })
  await download('武侯')
  await expect(front.getByText(/正在录入：[1-9]/)).toBeVisible()
  await app.reload()
  await app.open(menu)
  await button('数据上传').click()
  await button('删除').click()
  await confirm()
  await expect(text('删除成功')).toBeVisible()
  await back()
  await button('盘点查询').click()
  await expect(text('成都天府大道加油站')).toBeVisible()
  await expect(text('2号加油机')).toBeVisible()
  await tab('已盘').click()
  await expect(text('暂无数据')).toBeVisible()
})

/*
 * Drives stock-taking in a browser: a plan is downloaded, its assets are counted offline and the
 * counts are uploaded later. The helpers hold the repeated steps on the pages, while the tests add
 * reloads, restarts, refused requests and a change of user. What the phone keeps lives in the
 * browser context and so survives a new page, which is what most checks here rest on. Counting
 * needs a finished download and no network; downloading and uploading need the network back.
 */
import { expect, fail, ok, road, test, type App } from './harness'

/** They wait for what is written on the phone. */
test.describe.configure({ timeout: 120_000 })

const menu = 'pages/device/inventory/index'
const upload = 'POST /devicemgtapi/bc-device/app/checkInventory/uploadcheckplan'

function counter(app: App) {
  return {
    tab: (name: string) => app.front.locator('.cl-tabs').getByText(name),
    // Has to start from the menu. plan is a position in the list, counted from 0. It returns as
    // soon as the download is confirmed, so callers wait themselves for 录入完成, or for the progress
    // if they mean to interrupt it.
    async download(unit: string, plan = 0) {
      await app.press('数据下载')
      await app.front.getByText('计划编码：').nth(plan).click()
      await app.fill('单位名称', unit)
      await app.front.getByLabel('搜索单位名称').click()
      await app.press('全选')
      await app.press('下载')
      await app.confirm()
    },
    // Two steps back lead from the finished download to the menu, whose 盘盈录入 button shows that it
    // has been reached.
    async toMenu() {
      await app.back()
      await app.back()
      await expect(app.front.getByText('盘盈录入')).toBeVisible()
    },
    async pick(label: string, option: string) {
      await app.row(label).getByRole('button').click()
      await app.front.getByText(`名称：${option}`).click()
      await app.confirm()
    },
  }
}

/** The asset whose barcode this is counts as seen. */
async function count(app: App, barCode: string) {
  await app.fill('资产条码', barCode)
  await app.front.getByLabel('搜索资产条码').click()
  // The asset must have been found before 保存, which otherwise answers 请识别资产条码.
  await expect(app.row('设备编码').getByText(/^S51/)).toBeVisible()
  await app.press('保存')
  await expect(app.front.getByText('保存成功', { exact: true })).toBeVisible()
}

test('assets are counted offline and sent once each', road, async ({ app, front, page }) => {
  const { pick, download, toMenu } = counter(app)
  await app.open(menu, { user: 'clerk' })
  // With nothing downloaded yet, the query has no data to show and says so.
  await app.press('盘点查询')
  await expect(front.getByText('请先进行数据下载')).toBeVisible()
  await download('天府')
  await expect(front.getByText('录入完成')).toBeVisible()
  await toMenu()
  await app.press('快速扫码')
  await expect(front.getByText('请开启飞行模式')).toBeVisible()

  await page.context().setOffline(true)
  await app.press('快速扫码')
  // The apostrophe must be searched for as plain text and end in the normal message that nothing
  // was found, not in a failed query.
  await app.fill('资产条码', "QL'1")
  await front.getByLabel('搜索资产条码').click()
  await expect(front.getByText('未找到对应资产')).toBeVisible()
  await app.press('保存')
  await expect(front.getByText('请识别资产条码')).toBeVisible()
  await count(app, 'QL001001')
  await count(app, 'QL001002')
  await app.back()

  await app.press('盘盈录入')
  await app.press('保存')
  await expect(front.getByText('请选择附件')).toBeVisible()
  await app.chooseFile()
  const photo = front.locator('.picture-grid .cl-image')
  await expect(photo).toBeVisible()
  // The network is back only for the reload. The photo must still be there although the form was
  // never saved.
  await page.context().setOffline(false)
  await app.reload()
  await expect(photo).toBeVisible()
  await pick('盘点单位', '成都天府大道加油站')
  // This barcode belongs to the downloaded plan, so saving it as a surplus asks before
  // overwriting. After 取消 the form stays, and a new barcode is saved without a question.
  await app.fill('资产条码', 'QL001003')
  await app.fill('设备名称', '便携式油气检测仪')
  await pick('盘盈原因', '账外资产')
  await app.choose('使用状态', '在用')
  await pick('存放地点', '站房')
  await app.fill('保管人', '周晓彤')
  await app.choose('技术状况', '完好')
  await app.press('保存')
  await expect(
    front.getByText('资产条码QL001003已有数据，继续保存将会覆盖，是否继续？'),
  ).toBeVisible()
  await app.confirm('取消')
  await app.fill('资产条码', 'QL-X1')
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()

  await app.open(menu)
  await app.press('数据上传')
  // Counts the uploads so that just the second is refused. The first press sends QL-X1 and stops
  // at QL001001; the second press goes on with QL001001 and QL001002.
  let calls = 0
  app.answer({ [upload]: () => (++calls === 2 ? fail('1', '服务繁忙') : ok()) })
  await app.press('上传')
  await expect(front.getByText('服务繁忙')).toBeVisible()
  await app.press('上传')
  await expect(front.getByText('上传成功')).toBeVisible()
  await expect(front.getByText('暂无数据')).toBeVisible()

  // The asset travels as a JSON string inside the body, so it is parsed before comparing.
  const sent = app.sent(upload).map(({ data, ...body }) => ({ ...body, data: JSON.parse(data) }))
  // QL-X1 appears once because it had already been accepted, QL001001 twice because its first try
  // was refused.
  expect(sent.map(({ data }) => data.barCode)).toEqual([
    'QL-X1',
    'QL001001',
    'QL001001',
    'QL001002',
  ])
  // The surplus goes out with uploadType 2 and the key of its photo, and the options picked by
  // name arrive as codes.
  expect(sent[0]).toMatchObject({
    userCode: '180037',
    uploadType: 2,
    uploadFile: [expect.stringContaining('banner')],
    data: { checkResult: '3', profitLossReason: '1', storePlace: '3', departCode: '5101001' },
  })
  // A count from the plan has uploadType 0 instead, and without a photo its file list is empty,
  // not absent.
  expect(sent[1]).toMatchObject({ uploadType: 0, uploadFile: [], data: { checkResult: '2' } })
})

test('a count that the phone has interrupted goes on without photos and plans that have left', async ({
  app,
  front,
  page,
}) => {
  const { download, toMenu } = counter(app)
  const photo = front.locator('.picture-grid .cl-image')
  const keeper = app.row('保管人').getByRole('textbox')
  // Leaves the asset's form open and unsaved, and the context offline.
  async function find() {
    await page.context().setOffline(true)
    await app.press('快速扫码')
    await app.fill('资产条码', 'QL001001')
    await front.getByLabel('搜索资产条码').click()
    await expect(app.row('设备编码').getByText(/^S51/)).toBeVisible()
  }
  // Stands for the phone closing the app: the page's memory is lost, its storage isn't.
  async function restart() {
    await page.goto('about:blank')
    await page.context().setOffline(false)
    await app.open(menu)
  }
  async function send() {
    await app.press('数据上传')
    await app.press('上传')
    await expect(front.getByText('上传成功')).toBeVisible()
    await app.back()
  }

  await app.open(menu, { user: 'clerk' })
  await download('天府')
  await expect(front.getByText('录入完成')).toBeVisible()
  await toMenu()
  await find()
  await app.chooseFile()
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  await app.back()
  // Opening the counted asset again shows its saved photo. The name typed next is not saved, so it
  // exists only in the interrupted form.
  await find()
  await expect(photo).toBeVisible()
  await keeper.fill('周晓彤')
  // Before an update, a count didn't say to which plan it belongs.
  await page.evaluate(() => {
    // The stored form is found by the end of its key, as the beginning isn't fixed here.
    const key = Object.keys(localStorage).find((name) => name.endsWith('.plannedAsset'))!
    const count = JSON.parse(localStorage.getItem(key)!)
    // JSON.stringify leaves out properties that are undefined, so plan disappears from the stored
    // form altogether.
    localStorage.setItem(key, JSON.stringify({ ...count, plan: undefined }))
  })
  await restart()
  // This uploads the saved count with its photo while the interrupted form still refers to that
  // photo.
  await send()

  await page.context().setOffline(true)
  // No barcode is entered this time: the interrupted form comes back by itself, with the typed
  // name but without the photo that has left.
  await app.press('快速扫码')
  await expect(keeper).toHaveValue('周晓彤')
  await expect(photo).toHaveCount(0)
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  await restart()
  await send()

  await find()
  await keeper.fill('陈国梁')
  await restart()
  // Position 1 is another plan. The name typed under the first plan must not show up in it.
  await download('天府', 1)
  await expect(front.getByText('录入完成')).toBeVisible()
  await toMenu()
  await page.context().setOffline(true)
  await app.press('快速扫码')
  await expect(keeper).toHaveValue('')
  // An untouched form can be left without a question, straight to the menu.
  await app.back()
  await app.shows(menu)
})

test('an interrupted download keeps the plan, another user keeps theirs, and a count can be withdrawn', async ({
  app,
  front,
  page,
}) => {
  const { tab, download, toMenu } = counter(app)
  await app.open(menu, { user: 'clerk' })
  await download('天府')
  await expect(front.getByText('录入完成')).toBeVisible()
  await toMenu()
  await page.context().setOffline(true)
  await app.press('快速扫码')
  await count(app, 'QL001001')
  await page.context().setOffline(false)

  await app.open(menu, { user: 'manager' })
  // The second user's download must not replace the first user's plan on the same phone; the next
  // steps check that.
  await download('人民')
  await expect(front.getByText('录入完成')).toBeVisible()

  const department = 'POST /devicemgtapi/bc-device/config/dept/getSysDeptExt'
  // The department request now fails, yet the plan downloaded earlier must still be shown.
  await app.open(menu, { user: 'clerk', answers: { [department]: fail('1', '请稍后再试') } })
  await app.press('盘点查询')
  await expect(front.getByText('成都天府大道加油站')).toBeVisible()
  await app.back()
  app.answer({ [department]: undefined })
  // So many rows make the writing last long enough to be interrupted halfway.
  const assets = Array.from({ length: 20_000 }, (_, index) => ({ barCode: `N${index}` }))
  app.backend.chain.files.set('vudez-undefined-pre:large.json', {
    type: 'application/json',
    bytes: new TextEncoder().encode(JSON.stringify(assets)),
  })
  app.answer({
    'POST /devicemgtapi/bc-device/app/checkInventory/phonecheckplandetail': ok('large.json'),
  })
  await download('武侯')
  // The digit from 1 to 9 excludes a progress of 0, so some rows have been written before the
  // reload cuts the download off.
  await expect(front.getByText(/正在录入：[1-9]/)).toBeVisible()
  await app.reload()
  await app.open(menu)
  await app.press('数据上传')
  // Withdraws the only count. The plan and its assets stay, and just the 已盘 tab becomes empty.
  await app.press('删除')
  await app.confirm()
  await expect(front.getByText('删除成功')).toBeVisible()
  await app.back()
  await app.press('盘点查询')
  // The old unit and its pump are still listed, so the half-written download has not taken their
  // place.
  await expect(front.getByText('成都天府大道加油站')).toBeVisible()
  await expect(front.getByText('2号加油机', { exact: true })).toBeVisible()
  await tab('已盘').click()
  await expect(front.getByText('暂无数据')).toBeVisible()
})

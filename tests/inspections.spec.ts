/*
 * Drives the inspection pages in a browser through the harness: forms are filled offline, kept on
 * the phone and uploaded once there is a network again. The inspector helper turns scanning,
 * starting and answering into single steps, and the tests put restarts, refusals and network
 * failures between them. Results are checked twice, by the messages on the screen and by the
 * request bodies that app.sent returns. The offline switch belongs to the browser context and
 * outlives a page, so a test that has started an inspection turns it back before it reloads or
 * uploads.
 */
import type { Locator } from '@playwright/test'
import { expect, fail, ok, road, test, type App } from './harness'
import { middleOf, swipe } from './finger'

/** They wait for saved pages to leave by themselves. */
test.describe.configure({ timeout: 120_000 })

const menu = 'pages/device/integrity/index'
/**
 * Method and path form one key, which serves both to set a reply and to look up what was sent.
 */
const api = 'POST /devicemgtapi/bc-device/app/operate'
const save = `${api}/devShiftCheck/saveCheck`
const stored = 'GET /sysmgtapi/bc-content/ObsOps/getUploadUrl'

const item = (columnName: string, columnTitle: string) => ({ columnName, columnTitle })
/**
 * detailData is keyed by columnName: its entry for col3 is the text that the first test expects
 * behind 未整改内容 once area B1 is open.
 */
const checkList = ok({
  colsData: [
    { qymc: '加油区', xsqy: 'A1', fields: [item('col1', '加油机'), item('col2', '灭火器')] },
    { qymc: '罐区', xsqy: 'B1', fields: [item('col3', '人孔井')] },
  ],
  detailData: { col3: '井内有积水' },
})
const answers = {
  [`${api}/devWeeklyCheck/getCheckListCols`]: checkList,
  [`${api}/devShiftCheck/getCheckListCols`]: checkList,
}
/**
 * textOf('A1') gives departCode:S-51-01-001,xsqy:A1. The page compares both parts, the station
 * with the user's own and the area with the card that was scanned from.
 */
const textOf = (area: string, station = 'S-51-01-001') => `departCode:${station},xsqy:${area}`

function inspector(app: App) {
  const top = app.front

  // The code is typed into the scanner's dialog. That dialog is looked up on the whole page, not
  // inside the front page.
  async function scan(place: Locator, code: string) {
    await place.getByLabel('扫一扫').first().click()
    const scanner = app.page.getByRole('dialog')
    await scanner.getByRole('textbox').fill(code)
    await scanner.getByRole('button', { name: '确定' }).click()
    // Without this wait the next step could still meet the closing dialog.
    await scanner.waitFor({ state: 'detached' })
  }

  return {
    scan,
    // hasText matches a part of the text, so the card is still found when its title has gained
    // （已完成）.
    area: (name: string) => top.locator('.cl-card', { hasText: name }),
    /** Without a kind, with the one that is offered. */
    async start(kind?: string) {
      // The menu must have finished loading before the network goes, or its own requests would be
      // cut off.
      await expect(top.getByRole('button', { name: '巡检检查' })).toBeVisible()
      await expect(top.locator('.cl-loading-mask__veil.is-shown')).toHaveCount(0)
      // The page refuses to start an inspection online. The context stays offline afterwards, and
      // callers have to undo that themselves.
      await app.page.context().setOffline(true)
      await app.press('巡检检查')
      if (kind) await top.getByRole('radio', { name: kind }).click()
      await app.press('确认')
    },
    async answer(title: string, option: string) {
      await top.locator('.check-item', { hasText: title }).getByRole('combobox').click()
      // An exact match keeps 合格 from also hitting a longer option that contains it.
      await top.getByText(option, { exact: true }).click()
      await app.confirm()
    },
  }
}

test('a shift is inspected offline and sent once', road, async ({ app, front, page }) => {
  const { scan, area, start, answer } = inspector(app)
  await app.open(menu, { user: 'clerk', answers })
  // Pressed while still online, this only brings up the request for flight mode.
  await app.press('巡检检查')
  await expect(front.getByText('请开启飞行模式')).toBeVisible()
  await start('日巡检')

  const [first, second] = [area('加油区'), area('罐区')]
  // The three scans differ in one thing each: a foreign station, the wrong area, then the matching
  // pair, which alone opens the card.
  await scan(first, textOf('A1', 'S-51-01-002'))
  await expect(front.getByText('登录单位与扫描单位不匹配')).toBeVisible()
  await scan(first, textOf('B1'))
  await expect(front.getByText('扫描区域不匹配')).toBeVisible()
  await scan(first, textOf('A1'))
  await answer('加油机', '合格')
  // This option demands a text as well, so the scan of the second area is refused until the text
  // is filled in.
  await answer('灭火器', '其他情况')
  await scan(second, textOf('B1'))
  await expect(front.getByText('请先填写原区域的灭火器')).toBeVisible()
  // Both kinds of quotes have to come through storage and upload unchanged; the body expected
  // below holds the same text.
  await front.getByPlaceholder('请输入其他情况').fill(`压力"不足"，'换'`)
  // Only the first area is open, so the last item is 灭火器, and the scanned code turns up in the
  // deviceList of col2.
  await scan(front.locator('.check-item').last(), 'S5101001003')
  await app.chooseFile(first.getByLabel('添加图片'))
  await scan(second, textOf('B1'))
  await expect(front.getByText('加油区（已完成）')).toBeVisible()
  await expect(front.getByText('未整改内容：井内有积水')).toBeVisible()
  await app.press('保存')
  await expect(front.getByText('接班人不能为空')).toBeVisible()
  await app.fill('接班人', '陈国梁')
  await answer('人孔井', '暂未整改')
  await app.press('保存')
  await expect(front.getByText('请做交接班签名')).toBeVisible()

  const signatures = area('交接班签名').locator('.cl-image')
  // Each signature must appear before the next is drawn, so the count goes from 1 to 2.
  for (const count of [1, 2]) {
    await area('交接班签名').getByLabel('添加图片').click()
    const [x, y] = await middleOf(front.locator('#sign'))
    // The stroke is 160 pixels wide and falls by 60, starting 80 to the left of the middle of the
    // pad.
    await swipe(page, [x - 80, y], [x + 80, y + 60])
    await app.press('确定')
    await expect(signatures).toHaveCount(count)
  }
  await app.press('临时保存')
  await expect(front.getByText('临时保存成功')).toBeVisible()
  await app.shows(menu)

  // Reloading needs the network. Starting the same kind again then has to bring back the finished
  // areas and both signatures from the phone.
  await page.context().setOffline(false)
  await app.reload()
  await start('日巡检')
  await expect(front.getByText('罐区（已完成）')).toBeVisible()
  await expect(signatures).toHaveCount(2)
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  await app.shows(menu)

  // start went offline again for the second round.
  await page.context().setOffline(false)
  await app.press('数据上传')
  // The first attempt is refused at the last step, and the inspection must stay in the list for
  // another try.
  app.answer({ [save]: fail('1', '服务繁忙') })
  await app.press('上传')
  await expect(front.getByText('服务繁忙')).toBeVisible()
  app.answer({ [save]: ok() })
  await app.press('上传')
  await expect(front.getByText('上传成功')).toBeVisible()
  await expect(front.getByText('暂无数据')).toBeVisible()

  // One photo and two signatures make three keys, although 上传 was pressed twice: the second
  // attempt doesn't store the files again.
  const keys = app.sent(stored).map(({ objectKey }) => objectKey)
  expect(keys).toHaveLength(3)
  // The refused request counts too, so index 1 is the one that was accepted.
  expect(app.sent(save)).toHaveLength(2)
  // toEqual also fails on additional fields and entries. Thus 合格 for col1 and 暂未整改 for col3 must
  // not add anything to detailList.
  expect(app.sent(save)[1]).toEqual({
    check: {
      deptName: '成都天府大道加油站',
      deptCode: 'S-51-01-001',
      basicName: '成都天府大道加油站',
      basicCode: 'S-51-01-001',
      deptType: '2',
      handoverOne: '周晓彤',
      handoverTwo: '陈国梁',
    },
    detailList: [
      {
        columnName: 'col2',
        regionName: '加油区',
        checkContent: '灭火器',
        problemDes: `压力"不足"，'换'`,
        deviceList: ['S5101001003'],
        checkCode: '180037',
        checkName: '周晓彤',
      },
    ],
    uploadFile: { col2: [keys.find((key) => key.includes('banner'))] },
    uploadFileSign: keys.filter((key) => key.includes('signature')),
  })

  // After the upload a new inspection still shows the first area as done, but the signatures must
  // be given anew.
  await app.back()
  await start('日巡检')
  await expect(front.getByText('加油区（已完成）')).toBeVisible()
  await expect(area('交接班签名').locator('.cl-image')).toHaveCount(0)
})

test('another inspection outlives the app, and waits until it is replaced or surely uploaded', async ({
  app,
  front,
  page,
}) => {
  const { start } = inspector(app)
  // It stops right after 保存 without expecting a message, because on its second use an earlier
  // inspection is still stored and a question comes first.
  const inspect = async (problem: string) => {
    await start('其他检查')
    // An empty box shows that neither a discarded draft nor a saved inspection has leaked into the
    // new form.
    await expect(front.locator('textarea')).toHaveValue('')
    await app.choose('整改类型', '自行整改')
    await front.locator('textarea').fill(problem)
    await app.press('保存')
  }
  await app.open(menu, { user: 'clerk' })
  await start('其他检查')
  await app.press('保存')
  await expect(front.getByText('整改类型不能为空')).toBeVisible()
  await front.locator('textarea').fill('井盖缺失')

  // The phone closes the app.
  await page.goto('about:blank')
  // Leaving the page has dropped all that was in its memory, while the context's storage remains.
  // Loading the app again needs the network.
  await page.context().setOffline(false)
  await app.open(menu)
  await start()
  await expect(front.locator('textarea')).toHaveValue('井盖缺失')
  // Going back and confirming gives up the draft, which the empty box in the next inspect relies
  // on.
  await app.back()
  await app.confirm()

  await inspect('消防通道堆放货物')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  // The phone closes the app before the form has left.
  await page.goto('about:blank')
  await page.context().setOffline(false)
  await app.open(menu)
  await inspect('安全出口标识不亮')
  // Declining to replace the stored inspection must leave the form open and filled, so that it can
  // be changed and saved again.
  await app.confirm('取消')
  await app.choose('检查类型', '上级公司检查')
  await app.press('保存')
  await app.confirm()
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  await app.shows(menu)

  await page.context().setOffline(false)
  await app.press('数据上传')
  // Only the first request is cut off, so the app can't know whether the server got it; the next
  // one passes.
  await page.route('**/saveCheckForZFJC', (route) => route.abort(), { times: 1 })
  await app.press('上传')
  await expect(page.getByRole('status')).toContainText('网络连接失败')
  // The doubt about the lost result must be stored, since the question has to come even after a
  // reload.
  await app.reload()
  await app.press('上传')
  await expect(front.getByText('上次上传没有收到结果，可能已经成功，仍要上传吗？')).toBeVisible()
  await app.confirm()
  await expect(front.getByText('上传成功')).toBeVisible()
  // For an array toMatchObject also compares the length: one body, without the aborted request and
  // without the inspection that was replaced.
  expect(app.sent(`${api}/devWeeklyCheck/saveCheckForZFJC`)).toMatchObject([
    {
      isChecked: '1',
      detailList: [
        {
          columnName: 'col253',
          problemDes: '安全出口标识不亮',
          problemOriginCode: '6',
          problemOriginName: '上级公司检查',
        },
      ],
      uploadFile: [],
      uploadFileSign: [],
    },
  ])
})

test('a depot opens its areas by their tags; no answer is lost by a restart or a back press', async ({
  app,
  front,
  page,
}) => {
  const { area, start, answer } = inspector(app)
  await app.open(menu, { user: 'keeper', answers })
  await start('周检')
  await area('罐区').getByRole('button', { name: 'NFC' }).click()
  const tag = page.getByRole('dialog')
  // Here the text has #en in front, unlike the scanned codes, and must still open the area.
  await tag.getByRole('textbox').fill(`#en${textOf('B1', 'S-51-01-K01')}`)
  await tag.getByRole('button', { name: '确定' }).click()
  // Area B1 has just this one item, so a single answer completes it.
  await answer('人孔井', '无此检查项')
  // Nothing was saved by hand before this reload; the answer must have been kept as it was given.
  await page.context().setOffline(false)
  await app.reload()
  await expect(front.getByText('罐区（已完成）')).toBeVisible()
  await app.back()
  await expect(front.getByText('你有未提交的表单,请确认是否退出？')).toBeVisible()
  await app.confirm()
  await app.shows(menu)
})

test('a problem is reported, mended by the station and closed', road, async ({ app, front }) => {
  const problem = front.getByText('冷柜温度偏高')
  await app.open(menu, { user: 'clerk' })
  await app.press('库站问题上报')
  await front.getByText('交班人员：').click()
  // Sending without the choice about repair is refused, and the report stays open.
  await app.press('提交')
  await expect(front.getByText('请选择是否转维修')).toBeVisible()
  await front.getByRole('combobox').click()
  await front.getByText('否', { exact: true }).click()
  await app.confirm()
  await expect(front.getByText('是否转维修：否')).toBeVisible()
  await app.press('提交')
  await expect(front.getByText('提交成功', { exact: true })).toBeVisible()
  // A reported problem leaves the page at once, and after going back its record is gone from the
  // list too.
  await expect(problem).toBeHidden()
  await app.back()
  await expect(front.getByText('交班人员：')).toBeHidden()
  await app.back()

  await app.press('自行整改填报')
  await front.getByText('检查日期：').first().click()
  await problem.click()
  await app.choose('紧急程度', '较急')
  await app.fill('整改措施', '更换温控器')
  await app.fill('整改人', '周晓彤')
  // Both pickers are confirmed without turning them, so they return the day they open with.
  for (const day of ['整改完成期限', '整改时间']) {
    await app.row(day).getByText('请选择').click()
    await app.confirm()
  }
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  await app.shows('pages/device/integrity/detailList')
  await expect(front.getByText('更换温控器')).toBeVisible()
  await app.press('提交')
  await expect(front.getByText('提交成功', { exact: true })).toBeVisible()
  await expect(problem).toBeHidden()

  // Only the shape is checked, a day at midnight, which keeps the test independent of the date it
  // runs on.
  const today = expect.stringMatching(/^\d{4}-\d\d-\d\d 00:00:00$/)
  expect(
    app.sent('POST /devicemgtapi/bc-device//operate/devShiftChange/saveRectify'),
  ).toMatchObject([{ urgentDegree: '2', completionTerm: today, changeTime: today }])
})

test('a phone that can keep no files says so, and the module goes on without them', async ({
  app,
  front,
  page,
}) => {
  // A worker has its own globals, so deleting the method in the page would have no effect. The
  // line is put in front of the worker's script and runs before it; the route must exist before
  // the app is opened.
  await page.route('**/sql-worker*', async (route) => {
    const worker = await (await route.fetch()).text()
    const body = `delete FileSystemFileHandle.prototype.createSyncAccessHandle;${worker}`
    // The reply is built anew without the fetched headers, and a browser refuses a worker script
    // that isn't served as JavaScript.
    await route.fulfill({ body, contentType: 'text/javascript' })
  })
  await app.open(menu, { user: 'clerk' })
  await expect(front.getByText(/^手机没有本地数据库需要的文件功能/)).toBeVisible()
  await app.press('问题整改查询')
  await expect(front.getByText('单据编码：').first()).toBeVisible()
})

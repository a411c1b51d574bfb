/*
 * Follows staff of different roles from the workbench to the pages reached from it: favourites,
 * scanning, attachments, station position, search and manuals. Answers of the back end are set by
 * keys made of method and path; an answer set to undefined gives way to the usual one again. Where
 * the order of events matters, an answer is held first, then the page is acted on, and then the
 * answer is let go. Most checks come in pairs, what the page shows and what was sent, and many go
 * through a failure before the success.
 */
import type { Json } from '../backend/answers'
import type { PersonKey } from '../backend/data/chain'
import { countNoTaps, hold, middleOf, swipe } from './finger'
import { expect, fail, lost, ok, test } from './harness'

const workbench = 'pages/home/index/home'
const user = '/sysmgtapi/bc-userauth/user'
const plans =
  'POST /shrinkmgtapi/bc-shrinkage/app/optimizationWay/lotbpsplanstat/getDriverTodayPlanList'
const grant = 'POST /sysmgtapi/bc-auth/oauth/token'

for (const [who, place, texts] of [
  ['manager', '成都天府大道加油站', ['7日油品销售情况', '我的常用', '全部应用']],
  ['keeper', '成都龙泉油库', ['油库施封', '设备智管']],
  ['driver', '成都分公司', ['当日运单信息', '54.6', '损耗管理']],
] as [PersonKey, string, string[]][])
  test(`a ${who} finds their own workbench`, async ({ app, front }) => {
    // All three roles get the same plan figures, but only the driver's row looks for 54.6.
    await app.open('', { user: who, answers: { [plans]: ok({ trip: 3, valuePlanT: 54.6 }) } })
    for (const text of [place, ...texts]) await expect(front.getByText(text).first()).toBeVisible()
  })

test('a driver who takes out the phone again finds the present figures', async ({
  app,
  front,
  page,
}) => {
  await app.open('', { user: 'driver', answers: { [plans]: ok({ trip: 3, valuePlanT: 54.6 }) } })
  await expect(front.getByText('54.6')).toBeVisible()
  expect(app.sent(plans)).toHaveLength(1)
  app.answer({ [plans]: ok({ trip: 1, valuePlanT: 18.2 }) })
  // The page is sent to the background and brought back by hand. The property must be
  // configurable, or defining it a second time with another value would throw.
  for (const hidden of [true, false])
    await page.evaluate((value) => {
      Object.defineProperty(document, 'hidden', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, hidden)
  await expect(front.getByText('18.2')).toBeVisible()
})

test('a driver remains one while the employee’s record can’t be had', async ({ app, front }) => {
  const record = 'GET /generalmgtapi/bc-employee/employee/getDetailById'
  const trips = front.getByText('当日运单信息')
  await app.open(workbench, { user: 'driver', answers: { [record]: lost } })
  // Nobody knows yet that they are one.
  const again = front.getByText('加载失败，点击重试')
  await expect(again).toBeVisible()
  // With the usual answer back, the retry succeeds and the role becomes known. The later failure
  // then differs from the first only in that earlier knowledge, which has to outlast the reload.
  app.answer({ [record]: undefined })
  await again.tap()
  await expect(trips).toBeVisible()
  app.answer({ [record]: lost })
  await app.reload()
  await expect(trips).toBeVisible()
})

test('without a session the workbench leads to the sign-in', async ({ app }) => {
  await app.open(workbench, { user: null })
  await app.shows('pages/home/user/login')
})

test('another organisation brings its own menus and its own workbench', async ({ app, front }) => {
  await app.open(workbench, { user: 'keeper' })
  await front.getByText('成都龙泉油库').tap()
  const submit = front.getByRole('button', { name: '提交' })
  // Nothing can be submitted until an organisation has been picked.
  await expect(submit).toBeDisabled()
  await front.getByRole('radio', { name: '成都天府大道加油站' }).tap()
  await submit.tap()
  await expect(front.getByText('切换成功')).toBeVisible()
  await expect(front.getByRole('tab', { name: '运营管理' })).toBeVisible()
  // The name must begin with a number, as in “3 消息”. A button called just 消息 would mean that the
  // messages of the new organisation were not counted.
  await expect(front.getByRole('button', { name: /^\d+ 消息/ })).toBeVisible()
  // Comparing the whole list also proves that the change was sent once.
  expect(app.sent(`POST ${user}/setUserDefaultOrg`)).toEqual([
    { userId: '180112', orgCode: 'S-51-01-001' },
  ])
})

test('an organisation is chosen on the user’s own page, too, and its messages are counted', async ({
  app,
  front,
}) => {
  const list = `GET ${user}/getUserDetailInfoById`
  await app.open('pages/home/user/my', { answers: { [list]: fail('1', '系统繁忙') } })
  await front.getByText('切换机构').tap()
  const again = front.getByText('加载失败，点击重试')
  await expect(again).toBeVisible()
  // The list of organisations failed at first, and the retry must fetch it anew without the page
  // being reopened.
  app.answer({ [list]: undefined })
  await again.tap()
  await front.getByRole('radio', { name: '成都人民南路加油站' }).tap()
  await front.getByRole('button', { name: '提交' }).tap()
  await expect(front.getByText('切换成功')).toBeVisible()
  await expect(front.getByRole('button', { name: /^\d+ 消息/ })).toBeVisible()
})

test('the chart is drawn, too, when the menus come after the workbench', async ({
  app,
  front,
  page,
}) => {
  await app.open('pages/sysmgt/message/index')
  // This has to happen while a page of the app is open, since about:blank gives no access to its
  // storage. Leaving for about:blank then makes the next opening a fresh start that needs the
  // menus again.
  await page.evaluate(() => localStorage.removeItem('menu.owner'))
  await page.goto('about:blank')
  const menus = await app.hold('/getUserMenuList?appCode=C05')
  await app.open(workbench)
  // The message count shows that the workbench is up while the menus are still held. Only then are
  // they let go, which gives the order the chart has to cope with.
  await expect(front.getByRole('button', { name: /^\d+ 消息/ })).toBeVisible()
  menus()
  await expect(front.locator('.home-chart canvas')).toBeVisible()
})

test('a refused change of the organisation leaves the session as it was', async ({
  app,
  front,
  page,
}) => {
  // This grant carries no access token, so the change has to fail before the stored token is
  // touched.
  await app.open(workbench, { answers: { [grant]: { token_type: 'none' } } })
  const token = () => page.evaluate(() => localStorage.getItem('token'))
  const before = await token()
  const change = async () => {
    await front.getByText('成都天府大道加油站').first().tap()
    await front.getByRole('radio', { name: '成都人民南路加油站' }).tap()
    await front.getByRole('button', { name: '提交' }).tap()
  }
  await change()
  await expect(front.getByText('切换失败，请稍后重试')).toBeVisible()
  expect(await token()).toBe(before)
  // The second attempt starts only when the first one's message is gone.
  await expect(page.getByText('切换失败，请稍后重试')).toBeHidden()

  // The account is moved to the organisation being chosen, so that being locked is the one thing
  // that speaks against the change.
  const locked = { ...app.backend.chain.people.locked, orgCode: 'S-51-01-002' }
  app.answer({
    [grant]: { access_token: before!.slice(1, -1), org_code: 'S-51-01-002' },
    [`GET ${user}/getCurrentUserSimpleInfo`]: ok(locked),
  })
  await change()
  await expect(front.getByText('该账户已被锁定')).toBeVisible()
  // Unlike the refused grant, a locked account ends the session, and no success may be reported on
  // the way.
  await app.shows('pages/home/user/login')
  await expect(page.getByText('切换成功')).toBeHidden()
})

test('favourites are arranged and removed, and only what changed is sent', async ({
  app,
  front,
  page,
}) => {
  await app.open(workbench)
  const edit = `POST ${user}/editCommonMenu`
  const tiles = front.locator('.cl-movable .menu-tile')
  const names = ['日结审核', '封包缴存审批', '损耗管理', '订货申请']
  await expect(tiles).toHaveText(names)

  await front.getByRole('button', { name: '编辑常用' }).tap()
  // Finishing without a change must send nothing at all.
  await front.getByRole('button', { name: '完成' }).tap()
  expect(app.sent(edit)).toEqual([])

  await hold(tiles.first())
  // While the favourites are being edited, a tap on a tile must not open its page.
  await tiles.first().tap()
  await app.shows(workbench)
  // Dropping the fourth tile on the first place moves the other three back by one.
  await swipe(page, await middleOf(tiles.nth(3)), await middleOf(tiles.nth(0)))
  await expect(tiles).toHaveText(['订货申请', '日结审核', '封包缴存审批', '损耗管理'])
  // The tile further back goes first, so that the index of the other one doesn't shift: 2 is
  // 封包缴存审批, then 1 is 日结审核.
  await tiles.nth(2).getByRole('button', { name: '移除' }).tap()
  await tiles.nth(1).getByRole('button', { name: '移除' }).tap()
  await front.getByRole('button', { name: '完成' }).tap()
  await expect(front.getByText('移除成功')).toBeVisible()
  await expect(tiles).toHaveText(['订货申请', '损耗管理'])
  // Here showOrder is the new place and order the former one: 订货申请 went from 4 to 1, 损耗管理 from 3
  // to 2. The removed ids stand in their former order, although 70002 was removed before 70001.
  expect(app.sent(edit)).toMatchObject([
    {
      editUserCommonMenuList: [
        { id: 70004, showOrder: 1, order: 4 },
        { id: 70003, showOrder: 2, order: 3 },
      ],
      delIdList: [70001, 70002],
    },
  ])
})

test('a long press makes an entry a favourite, unless the back end refuses', async ({
  app,
  front,
  page,
}) => {
  const add = `POST ${user}/addCommonMenu`
  const refusal = fail('B_B15_505900', '常用功能数量已达上限')
  await app.open(workbench, { user: 'clerk', answers: { [add]: refusal } })
  const favourites = page.locator('.cl-movable .menu-tile')
  const entry = page.locator('.overall-menu__tiles .menu-tile', { hasText: '非油日结信息' })

  // The chosen entry lies before the veil over all others.
  await hold(entry)
  await page.getByText('设为常用').tap()
  await expect(front.getByText('常用功能数量已达上限')).toBeVisible()
  await expect(favourites).toHaveText(['封包缴存申请', '门店收货'])
  await expect(page.getByText('常用功能数量已达上限')).toBeHidden()

  // The id of the menu is read from the refused request, so this works only after the first
  // attempt. The new favourite comes third, behind the two already there.
  app.answer({ [add]: ok([{ id: 1, menuId: app.sent(add)[0].addMenuIdList[0], showOrder: 3 }]) })
  await hold(entry)
  await page.getByText('设为常用').tap()
  await expect(favourites).toHaveText(['封包缴存申请', '门店收货', '非油日结信息'])
  await expect(page.getByText('添加成功')).toBeHidden()

  // A late answer leaves the tile alone that is held by then.
  app.answer({ [add]: undefined })
  // The first entry is being added while another one is held. Its late answer brings the count to
  // 4 but must not close or redirect the open choice: 移除常用 has to remove 非油日结信息 and leave the
  // newcomer.
  const added = await app.hold('/addCommonMenu')
  await hold(page.locator('.overall-menu__tiles .menu-tile').first())
  await page.getByText('设为常用').tap()
  await hold(entry)
  added()
  await expect(favourites).toHaveCount(4)
  await page.getByText('移除常用').tap()
  await expect(favourites).toHaveText(['封包缴存申请', '门店收货', '油品日结信息'])
  // The tile may vanish before its request is recorded, so the list is polled.
  await expect.poll(() => app.sent(`POST ${user}/delCommonMenu`)).toHaveLength(1)
  await app.shows(workbench)
})

test('a level swipe turns to the next group of menus', async ({ app, front, page }) => {
  await app.open(workbench, { user: 'keeper' })
  const chosen = front.getByRole('tab', { selected: true })
  const tiles = front.locator('.overall-menu__tiles')
  // A negative distance across moves the finger to the left, which leads to the next group.
  const turn = async (across: number, down: number) => {
    const [x, y] = await middleOf(tiles)
    await swipe(page, [x, y], [x + across, y + down])
  }
  // Neither of these two may turn the page: 40 across is too short, and 80 across with 24 down is
  // too slanted. With 4 down, the same 80 is level enough.
  await turn(-40, 0)
  await turn(-80, 24)
  await expect(chosen).toHaveText('设备智管')
  await turn(-80, 4)
  await expect(chosen).toHaveText('油库管理')
  await turn(80, 0)
  // The first group is already reached by the swipe before, so this one must stay there and not
  // wrap round to the last.
  await turn(80, 0)
  await expect(chosen).toHaveText('设备智管')
})

test('two taps on a tab show all menus, one tap opens the tab', async ({ app, front }) => {
  await app.open(workbench)
  await expect(front.getByText('全部应用')).toBeVisible()
  const mine = front.getByRole('button', { name: '我的', exact: true })
  await mine.dblclick()
  await expect(front.getByText('石油好服务，尽在Quellin')).toBeAttached()
  // The first of the two taps must not have opened the tab by itself.
  await app.shows(workbench)
  await front.getByRole('button', { name: '关闭' }).tap()
  await mine.tap()
  await app.shows('pages/home/user/my')
})

test('a tab opens that is tapped while another page is coming', async ({ app, front, page }) => {
  // The promise hands out its resolver as soon as it is created, so the empty function is replaced
  // before anyone can call it.
  let comes = () => {}
  const coming = new Promise<void>((resolve) => (comes = resolve))
  await page.route(/assets\/e-[\w-]+\.js/, async (route) => {
    await coming
    await route.continue()
  })
  // Listening starts before the tap, or a quick request could be missed. Awaiting it afterwards
  // makes sure that the other page is really on its way when the tab is tapped.
  const asked = page.waitForRequest(/assets\/e-/)
  await app.open('pages/home/user/my')
  await front.getByText('我的e码').tap()
  await asked
  await front.getByRole('button', { name: '消息', exact: true }).tap()
  comes()
  await app.shows('pages/sysmgt/message/index')
})

const login = { qrCodeId: 'C07-1', client_code: 'C07', expire: 120 }
const upload = { type: 'scanUpload', qrCode: 'XY1' }

// An outcome that begins with pages/ is a page to arrive at, anything else a message to be seen.
// The upload code occurs twice because its outcome depends on who scans it.
for (const [code, outcome, who] of [
  ['https://example.com', '请扫描正确的二维码'],
  [JSON.stringify({ ...login, expire: 'undefined' }), '请扫描正确的二维码'],
  [JSON.stringify(login), 'pages/home/scanResult/index'],
  [JSON.stringify(upload), 'pages/common/uploadFile'],
  [JSON.stringify(upload), '此账号在该机构无上传附件的权限', 'keeper'],
] as [string, string, PersonKey?][])
  test(`a scanned ${code} ends in ${outcome}`, async ({ app, front }) => {
    await app.open(workbench, { user: who })
    await front.getByRole('button', { name: '扫一扫' }).tap()
    await front.getByRole('textbox', { name: '扫一扫' }).fill(code)
    await front.getByRole('button', { name: '确定' }).tap()
    if (outcome.startsWith('pages/')) await app.shows(outcome)
    else await expect(front.getByText(outcome)).toBeVisible()
  })

const [list, bind] = ['listObsKey', 'bindObsKey'].map(
  (method) => `POST /fuelrunapi/bc-finventory/fileUpload/${method}`,
) as [string, string]
/**
 * The spreads only group the fields; the result is one flat object apart from extend. Its
 * qrCodeId, voucherNo and extend.orgCode come back in the saving request as qrCode, voucherNo and
 * stationCode.
 */
const result = JSON.stringify({
  ...{ mgt: 'bc-finventory', filePath: 'fuelrun', bucketName: 'vudez-bc-finventory-pre' },
  ...{ limitSize: 5, limit: 5, voucherNo: 'XY1', qrCodeId: 'QR1' },
  extend: { title: '卸油单附件', orgCode: 'S-51-01-001' },
})

test('a voucher gets its first picture, and another one after the last was taken out', async ({
  app,
  front,
}) => {
  // Stands in for the store: bind overwrites the keys and list reads them. With no keys, list
  // answers with a failure instead of an empty list, and the page must still let a first picture
  // be added.
  let keys: string[] = []
  const answers = {
    [list]: () =>
      keys.length ? ok(keys.map((objectKey) => ({ objectKey }))) : fail('1', '未查询到数据'),
    [bind]({ body }: Json) {
      keys = body.obsKeys
      return ok(null, `保存了${keys.length}张`)
    },
  }
  await app.open('pages/common/uploadFile', { query: { result }, answers })
  // Adds, removes and adds again, saving after each step. Neighbouring rounds expect different
  // counts, so a message left over from the round before can't pass for the new one.
  for (const count of [1, 0, 1]) {
    if (count) await app.chooseFile()
    else await app.press('删除图片')
    await app.press('提交')
    await expect(front.getByText(`保存了${count}张`)).toBeVisible()
  }
})

test('attachments are saved whole, and never before they are known', async ({ app, front }) => {
  const attached = (...keys: string[]) =>
    ok(keys.map((objectKey) => ({ objectKey, receiptStatus: 1 })))
  await app.open('pages/common/uploadFile', { query: { result }, answers: { [list]: lost } })
  const submit = front.getByRole('button', { name: '提交' })
  // Saving replaces the whole list of keys, so it stays barred while the stored ones are unknown.
  await expect(submit).toBeDisabled()

  app.answer({ [list]: attached('a/lost.JPG', 'a/note.pdf', 'a/old.pdf') })
  await front.getByRole('button', { name: '刷新' }).tap()
  // The last of the three is a/old.pdf, and its removal must survive the refusal and the refresh
  // that follow.
  await front.getByRole('button', { name: '删除附件' }).last().tap()
  app.answer({ [bind]: fail('1', '绑定失败') })
  await submit.tap()
  await expect(front.getByText('绑定失败')).toBeVisible()
  await expect(front.getByText('绑定失败')).toBeHidden()
  // After a refusal the stored list counts as unknown again, and a refresh is needed before the
  // next attempt.
  await expect(submit).toBeDisabled()

  // What was changed before the refusal is still there, and so is what a colleague adds.
  const stored = attached('a/lost.JPG', 'a/note.pdf', 'a/old.pdf', 'a/colleague.pdf')
  app.answer({ [bind]: undefined, [list]: stored })
  await front.getByRole('button', { name: '刷新' }).tap()
  await submit.tap()
  await expect(front.getByText('保存成功')).toBeVisible()
  // Four keys are stored by now. Without the removed a/old.pdf three remain, the colleague's among
  // them. Entry 0 is the refused attempt.
  expect(app.sent(bind)[1]).toEqual({
    qrCode: 'QR1',
    stationCode: 'S-51-01-001',
    voucherNo: 'XY1',
    obsKeys: ['a/lost.JPG', 'a/note.pdf', 'a/colleague.pdf'],
  })
})

test('a station moves to where the phone is, unless its record has changed', async ({
  app,
  front,
  context,
}) => {
  const edit = 'POST /msdatamgtapi/bc-masterdata/station/edit'
  await context.grantPermissions(['geolocation'])
  // The position is set before the page opens, so that it is there whenever the page asks.
  await context.setGeolocation({ latitude: 30.6601, longitude: 104.0663 })
  await app.open('pages/sysmgt/stationPosition/index')
  await expect(front.getByText('104.077700')).toBeVisible()
  await front.getByRole('button', { name: '修改定位' }).tap()
  // The phone's position is not taken over as it is: longitude 104.0663 becomes 104.075305 and
  // latitude 30.6601 becomes 30.663700. Both are sent as strings with six decimals.
  await expect(front.getByText('经度：104.075305')).toBeVisible()

  app.answer({ [edit]: fail('B_B18_007007', '数据已变更') })
  await front.getByRole('button', { name: '保存定位' }).tap()
  await app.confirm()
  // The page words this refusal itself instead of showing the 数据已变更 of the answer, and returns to
  // the station's record.
  await expect(front.getByText('网点信息已发生变更')).toBeVisible()
  await app.shows('pages/sysmgt/stationPosition/index')
  expect(app.sent(edit)).toMatchObject([
    { stationName: '成都天府大道加油站', longitude: '104.075305', latitude: '30.663700' },
  ])
})

test('a station without a place is saved only once the phone knows one', async ({
  app,
  front,
  context,
}) => {
  const record = 'GET /msdatamgtapi/bc-masterdata/station/getStationDetailInfoByCode'
  const stationBaseInfoDto = { longitude: null, latitude: null }
  await app.open('pages/sysmgt/stationPosition/map', {
    answers: { [record]: ok({ stationBaseInfoDto }) },
  })
  const locate = front.getByRole('button', { name: '获取定位' })
  const save = front.getByRole('button', { name: '保存定位' })
  // No permission has been granted yet, so locating fails, and with no coordinates in the record
  // either there is nothing to save.
  await locate.tap()
  await expect(front.getByText('定位失败，请稍后重试')).toBeVisible()
  await expect(save).toBeDisabled()

  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 30.6601, longitude: 104.0663 })
  // The permission came while the page was open, so a second tap must ask anew rather than keep to
  // the earlier failure.
  await locate.tap()
  await expect(front.getByText('经度：104.075305')).toBeVisible()
  await expect(save).toBeEnabled()
})

test('found stations are remembered, the latest first', async ({ app, front }) => {
  const search = () => app.open('pages/common/orgtree', { query: { value: '东' } })
  // The third search repeats the first. The station must move to the front and not be listed
  // twice, which leaves two entries.
  for (const name of ['德阳旌东加油站', '成都郫都东加油站', '德阳旌东加油站']) {
    await search()
    await front.getByText(name).tap()
    await app.shows(workbench)
  }
  await search()
  // This empties the search field, not the history, which shows in its place.
  await front.getByRole('button', { name: '清空' }).tap()
  await expect(front.locator('.station-history__item')).toHaveText([
    '德阳旌东加油站',
    '成都郫都东加油站',
  ])
})

test('manuals open as pages, and closer by two taps', async ({ app, front }) => {
  await app.open('pages/home/operatingManual/index')
  await front.getByText('员工APP油站使用手册v2').tap()
  const sheet = front.locator('.pdf-page canvas').first()
  await expect(sheet).toBeVisible()
  // The bounding box is the size on the screen, so zooming counts. It is null for an invisible
  // element, hence the wait above.
  const width = async () => (await sheet.boundingBox())!.width
  expect(await width()).toBe(360)
  await countNoTaps(app.page)
  await sheet.dblclick()
  // Twice the 360 of the unzoomed sheet would be 720, and the limit leaves a little room below
  // that.
  expect(await width()).toBeGreaterThan(700)
})

test('a manual that is left on its way is given up', async ({ app, front, page }) => {
  await app.open('pages/home/operatingManual/index')
  // The file is held and never let go, so the loading can end only by being given up.
  await app.hold('/*.pdf')
  const file = page.waitForRequest('**/*.pdf')
  await front.getByText('员工APP油站使用手册v2').tap()
  await file
  await app.back()
  // Workers take a moment to stop, so their number is polled until none is left.
  await expect.poll(() => page.workers()).toHaveLength(0)
})

/*
 * Tests who is signed in, and what may outlive a session, when answers come late, break off or
 * belong to somebody else. The tests hold an answer back, let the user sign out, sign in or change
 * organisation meanwhile, then release it and check that it no longer has any effect. The helpers
 * tap through the real pages, and none of them waits for the page that follows, so each caller
 * states where the app should end up. Answers given through app.answer stay in force until they
 * are set to undefined.
 */
import { swipe } from './finger'
import { expect, fail, ok, Reply, test, type App } from './harness'

const workbench = 'pages/home/index/home'
const login = 'pages/home/user/login'
const user = '/sysmgtapi/bc-userauth/user'
const menus = `GET ${user}/getUserMenuList`
const grant = 'POST /sysmgtapi/bc-auth/oauth/token'

/** An answer that comes when the test lets it. */
function held(answer: unknown) {
  // The promise runs its callback at once, so release is already the real resolver when the object
  // is returned. The empty function only gives the variable a value until then.
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  return { release, answer: () => released.then(() => answer) }
}

/**
 * Returns right after the confirmation, because the sign-out may also fail or still be under way
 * in the tests that use it.
 */
async function signOut(app: App) {
  await app.front.getByText('我的', { exact: true }).tap()
  await app.front.getByText('系统设置').tap()
  await app.front.getByText('退出登录').tap()
  await app.front.getByRole('button', { name: '确定' }).tap()
}

async function passFace(app: App) {
  await app.front.getByRole('button', { name: '开始人脸认证' }).tap()
  await app.front.getByRole('button', { name: '确定' }).tap()
}

/**
 * Goes through both steps, password and face, but doesn't wait for the workbench.
 */
async function signIn(app: App, phone: string) {
  await app.front.getByPlaceholder('请输入手机号或员工e码').fill(phone)
  await app.front.getByPlaceholder('请输入8-16位密码').fill('Quellin#123')
  await app.front.getByRole('button', { name: '登录', exact: true }).tap()
  await passFace(app)
}

test('an organisation that is granted after the session’s end signs nobody in', async ({
  app,
  front,
  page,
}) => {
  const token = app.backend.signIn('manager')
  const granted = held({ access_token: token, org_code: 'S-51-01-002' })
  const expired = held(new Reply(401, { code: '401', msg: '登录已失效' }))
  const sales = 'POST /bizanalysisapi/ds-datasrv/home/fat-sevenDay'
  await app.open(workbench, { answers: { [grant]: granted.answer, [sales]: expired.answer } })
  await front.getByText('成都天府大道加油站').first().tap()
  await front.getByRole('radio', { name: '成都人民南路加油站' }).tap()
  await front.getByRole('button', { name: '提交' }).tap()
  // The grant has to be on its way before the session ends; otherwise there would be no late
  // answer to test.
  await expect.poll(() => app.sent(grant)).toHaveLength(1)

  expired.release()
  await front.getByText('我知道了').tap()
  await app.shows(login)
  const answered = page.waitForResponse(/oauth/)
  granted.release()
  // Waits for the whole body, so the checks that follow can't pass merely because the grant hasn't
  // arrived.
  await (await answered).finished()
  await expect(page).toHaveURL(new RegExp(login))
  // Staying on the login page isn't enough: if the late token had been stored, the workbench would
  // open now.
  await page.goto(page.url().replace(login, workbench))
  await app.shows(login)
})

test('the next user gets menus of their own, however late those of the last one come', async ({
  app,
  front,
  page,
}) => {
  const late = held(ok([{ id: 1, parentId: 0, type: 3, name: '', router: 'home:fuelChart' }]))
  await app.open(workbench)
  await expect(front.getByRole('tab', { name: '运营管理' })).toBeVisible()
  app.answer({ [menus]: late.answer })
  // Pulling the page down refreshes it, which sends the request for menus that is held back.
  await swipe(page, [180, 200], [180, 420])
  await expect.poll(() => app.sent(menus)).toHaveLength(1)
  await signOut(app)

  // The new user's own menus fail, so there is nothing to cover up the old ones if they were
  // wrongly accepted.
  app.answer({ [menus]: fail('1', '菜单加载失败') })
  await signIn(app, '13802800112')
  late.release()
  await expect(front.getByText('菜单加载失败')).toBeVisible()
  app.answer({ [menus]: undefined })
  // Leaving the app's page first forces a full start, so what counts afterwards is what was
  // stored, not what was still in memory.
  await page.goto('about:blank')
  await app.open(workbench)
  await expect(front.getByText('成都龙泉油库')).toBeVisible()
  await expect(front.getByText('油库施封').first()).toBeVisible()
})

test('after a sign-out nobody gets in as the last user or sees what that one saw', async ({
  app,
  page,
}) => {
  await app.open(login, { user: null })
  await signIn(app, '13802800037')
  await app.shows(workbench)
  await page.evaluate(() => localStorage.setItem('detailPage', '{"phone":"13900001111"}'))
  // The back end ends the session, and its answer is lost.
  const logout = 'DELETE /sysmgtapi/bc-auth/token/logout'
  const { people, sessions } = app.backend.chain
  const endSession = () => sessions.endOthers(people.clerk.staffENo)
  // The comma expression ends the session first and then answers with an error, as if the success
  // had been lost on the way. broken is declared further down, which works because this runs only
  // after the module has loaded.
  app.answer({ [logout]: () => (endSession(), broken) })
  await signOut(app)
  await expect(app.front.getByText('服务异常')).toBeVisible()
  app.answer({ [logout]: undefined })
  // The second attempt meets a session that is already over, and that has to lead to the login
  // page as well.
  await app.press('确定')
  await app.press('我知道了')
  await app.shows(login)
  await expect(app.front.getByPlaceholder('请输入8-16位密码')).toHaveValue('')
  const stored = await page.evaluate(() => JSON.stringify(localStorage))
  expect(stored).not.toMatch(/13900001111|extToken/)
  await expect(page).toHaveURL(new RegExp(login))
  const address = page.url()
  // Each of these addresses is entered by hand and must lead back to exactly the login address.
  for (const closed of [
    'pages/riskmgt/namelist/details',
    'pages/home/user/info',
    'pages/home/face/index',
    'pages/home/sms/index',
  ]) {
    await page.goto(address.replace(login, closed))
    await expect(page).toHaveURL(address)
    await app.shows(login)
  }
})

test('a driver opens their own sales, to which none of their menus leads', async ({ app }) => {
  const sales = 'pages/bizanalysis/measurePerformance/staff'
  await app.open(sales, { user: 'driver' })
  await app.shows(sales)
})

test('who signs out in one window is signed out in all', async ({ app, front, page }) => {
  await app.open(workbench)
  await expect(front.getByText('全部应用')).toBeVisible()
  const other = await page.context().newPage()
  // A picture of the same origin shares localStorage without starting the app there. Browsers
  // report a change of storage only to the other windows, so it has to be made in this one to be
  // noticed in the first.
  await other.goto(new URL('/static/image/logo.png', page.url()).href)
  await other.evaluate(() => localStorage.removeItem('token'))
  await page.bringToFront()
  await app.shows(login)
})

const record = `GET ${user}/getCurrentUserSimpleInfo`
const broken = new Reply(502, '<html>Bad Gateway</html>')

test('a change of organisation that breaks off leaves nothing of the old one, and is completed', async ({
  app,
  front,
  page,
}) => {
  await app.open(workbench, { user: 'keeper' })
  await front.getByText('成都龙泉油库').tap()
  // The grant will succeed while the user's record fails, so the change stops halfway: the new
  // organisation is granted but its data are missing.
  const granted = await app.hold('/oauth/token')
  app.answer({ [record]: broken })
  await front.getByRole('radio', { name: '成都天府大道加油站' }).tap()
  // Neither tap reaches the sheet after the first one.
  await front.getByRole('button', { name: '提交' }).dblclick()
  // force skips the check that the button can be reached, as the sheet is covered by now.
  await front.getByRole('button', { name: '取消' }).tap({ force: true })
  granted()

  const again = front.getByRole('button', { name: '重新加载' })
  await expect(again).toBeVisible()
  await expect(page.getByText('油库施封')).toBeHidden()
  expect(app.sent(grant)).toHaveLength(1)
  // The unfinished change must survive a reload, and other pages must lead back to the workbench
  // until it is completed.
  await app.reload()
  await expect(again).toBeVisible()
  await page.goto(page.url().replace(workbench, 'pages/device/integrity/index'))
  await app.shows(workbench)
  // Nobody is kept from signing out.
  await front.getByText('我的', { exact: true }).tap()
  await front.getByText('系统设置').tap()
  await app.shows('pages/home/user/systemSetting/setting')
  await app.back()

  app.answer({ [record]: undefined })
  await front.getByText('工作台').tap()
  await expect(front.getByText('切换成功')).toBeVisible()
  await expect(front.getByRole('tab', { name: '运营管理' })).toBeVisible()
  // Completing the change resumes it and must not set the default organisation a second time.
  expect(app.sent(`POST ${user}/setUserDefaultOrg`)).toHaveLength(1)
})

test('begun work waits for whoever did it, whatever others do on the phone meanwhile', async ({
  app,
  front,
  page,
}) => {
  test.setTimeout(120_000)
  const note = front.locator('textarea')
  const save = 'POST /devicemgtapi/bc-device/app/operate/devWeeklyCheck/saveCheckForZFJC'

  async function inspect() {
    await front.getByRole('tab', { name: '设备智管' }).tap()
    await front.getByText('完好性检查').tap()
    await expect(front.getByRole('button', { name: '巡检检查' })).toBeVisible()
    await expect(page.locator('.cl-loading-mask__veil.is-shown')).toHaveCount(0)
    // The phone goes offline only after the page has finished loading, because the inspection
    // depends on data fetched before. It stays offline until the caller restores it.
    await page.context().setOffline(true)
    await app.press('巡检检查')
    await front.getByRole('radio', { name: '其他检查' }).tap()
    await app.press('确认')
    await app.shows('pages/device/integrity/inspectOther')
  }

  // The clock has to be taken over before the app starts its timers, or the jump ahead wouldn't
  // reach them.
  await page.clock.install()
  await app.open(workbench, { user: 'clerk' })
  await inspect()
  await app.choose('整改类型', '自行整改')
  await note.fill('井盖缺失')

  await page.context().setOffline(false)
  app.backend.chain.sessions.endOthers(app.backend.chain.people.clerk.staffENo)
  // Ten minutes pass at once, so the app's timers come due and the ended session is noticed
  // without any tap.
  await page.clock.fastForward(600_000)
  await front.getByText('我知道了').tap()
  await app.shows(login)

  await signIn(app, '13802800112')
  await app.shows(workbench)
  app.answer({ [record]: broken })
  await front.getByText('成都龙泉油库').tap()
  await front.getByRole('radio', { name: '成都天府大道加油站' }).tap()
  await app.press('提交')
  await expect(front.getByText('机构切换尚未完成')).toBeVisible()
  app.answer({ [record]: undefined })
  await front.getByRole('button', { name: '重新加载' }).tap()
  await expect(front.getByText('切换成功')).toBeVisible()
  await inspect()
  // The second user now works for the same station, yet finds an empty note: begun work belongs to
  // the person, not to the organisation or the phone.
  await expect(note).toHaveValue('')
  await page.context().setOffline(false)
  await app.back()
  await app.back()
  await signOut(app)

  await signIn(app, '13802800037')
  await app.shows(workbench)
  await inspect()
  await expect(note).toHaveValue('井盖缺失')
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  await app.shows('pages/device/integrity/index')
  await page.context().setOffline(false)
  await app.press('数据上传')
  await app.press('上传')
  await expect(front.getByText('上传成功')).toBeVisible()
  // The work was begun in one session and saved in another, and still goes up once, under the name
  // of the user who did it.
  expect(app.sent(save)).toMatchObject([
    { check: { checkPerson: '周晓彤' }, detailList: [{ problemDes: '井盖缺失' }] },
  ])
})

test('a grant that comes when somebody else signs in takes nobody anywhere', async ({
  app,
  front,
  page,
}) => {
  const token = app.backend.signIn('clerk')
  const late = held({ access_token: token })
  await app.open(login, { user: null, answers: { [grant]: late.answer } })
  await signIn(app, '13802800037')
  await expect.poll(() => app.sent(grant)).toHaveLength(1)
  await app.goBack()
  await app.shows(login)
  // Holding the check keeps the second sign-in unfinished while the first user's grant arrives,
  // which is the moment under test.
  const check = await app.hold('/pre/check')
  await front.getByPlaceholder('请输入手机号或员工e码').fill('13802800112')
  await front.getByRole('button', { name: '登录', exact: true }).tap()

  const answered = page.waitForResponse(/oauth/)
  late.release()
  await (await answered).finished()
  // The late answer must be withdrawn before the check goes on, or the second user would be given
  // the first one's token.
  app.answer({ [grant]: undefined })
  check()
  await app.shows('pages/home/face/index')
  await passFace(app)
  await expect(front.getByText('成都龙泉油库')).toBeVisible()
})

test('a second step can be tried again when the user’s record didn’t come', async ({
  app,
  front,
}) => {
  await app.open(login, { user: null, answers: { [record]: broken } })
  await signIn(app, '13802800037')
  await expect(front.getByText('服务异常')).toBeVisible()
  app.answer({ [record]: undefined })
  await passFace(app)
  await app.shows(workbench)
  const passes = app.sent(grant).map(({ extToken }) => extToken)
  // The first pass only has to be non-empty; the second must equal it. The grant is thus repeated
  // with the same pass, without entering the password again.
  expect(passes).toEqual([expect.stringMatching(/./), passes[0]])
})

test('what somebody still uploads when they sign out is nobody’s picture', async ({
  app,
  front,
  page,
}) => {
  const { clerk } = app.backend.chain.people
  await app.open('pages/home/user/info')
  await front.getByText('头像').tap()
  await app.chooseFile(front.getByText('修改个人头像'))
  await expect(front.locator('.clip__picture')).toBeVisible()
  const uploaded = await app.hold('/obs/**')
  await front.getByRole('button', { name: '完成' }).tap()
  await page.waitForRequest(/obs/)

  const { avatar } = clerk
  // Changing the hash switches the page without a reload, so the pending upload lives on in the
  // same running app.
  await page.evaluate(() => (location.hash = '#/pages/home/user/login'))
  await signIn(app, clerk.phone)
  await app.shows(workbench)
  const answered = page.waitForResponse(/obs/)
  uploaded()
  await (await answered).finished()
  await front.getByText('我的', { exact: true }).tap()
  await expect(front.getByText('周晓彤')).toBeVisible()
  // The same person has signed in again, and even so the picture from the earlier session must not
  // be taken over: the stored avatar is unchanged and no edit was sent.
  expect(clerk.avatar).toBe(avatar)
  expect(app.sent('POST /generalmgtapi/bc-employee/employee/edit')).toEqual([])
})

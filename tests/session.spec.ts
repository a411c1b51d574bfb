import type { Page } from '@playwright/test'
import { swipe } from './finger'
import { expect, fail, ok, Reply, test } from './harness'

const workbench = 'pages/home/index/home'
const login = 'pages/home/user/login'
const user = '/sysmgtapi/bc-userauth/user'
const menus = `GET ${user}/getUserMenuList`
const grant = 'POST /sysmgtapi/bc-auth/oauth/token'

/** An answer that comes when the test lets it. */
function held(answer: unknown) {
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  return { release, answer: () => released.then(() => answer) }
}

async function signOut(page: Page) {
  await page.getByText('我的', { exact: true }).last().tap()
  await page.getByText('系统设置').tap()
  await page.getByText('退出登录').tap()
  await page.getByRole('button', { name: '确定' }).tap()
}

async function passFace(page: Page) {
  await page.getByRole('button', { name: '开始人脸认证' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
}

async function signIn(page: Page, phone: string) {
  await page.getByPlaceholder('请输入手机号或员工e码').fill(phone)
  await page.getByPlaceholder('请输入8-16位密码').fill('Quellin#123')
  await page.getByRole('button', { name: '登录', exact: true }).tap()
  await passFace(page)
}

test('an organisation that is granted after the session’s end signs nobody in', async ({
  app,
  page,
}) => {
  const token = app.backend.signIn('manager')
  const granted = held({ access_token: token, org_code: 'S-51-01-002' })
  const expired = held(new Reply(401, { code: '401', msg: '登录已失效' }))
  const sales = 'POST /bizanalysisapi/ds-datasrv/home/fat-sevenDay'
  await app.open(workbench, { answers: { [grant]: granted.answer, [sales]: expired.answer } })
  await page.getByText('成都天府大道加油站').first().tap()
  await page.getByRole('radio', { name: '成都人民南路加油站' }).tap()
  await page.getByRole('button', { name: '提交' }).tap()
  await expect.poll(() => app.sent(grant)).toHaveLength(1)

  expired.release()
  await page.getByText('我知道了').tap()
  await app.shows(login)
  const answered = page.waitForResponse(/oauth/)
  granted.release()
  await (await answered).finished()
  await expect(page).toHaveURL(new RegExp(login))
  await page.goto(page.url().replace(login, workbench))
  await app.shows(login)
})

test('the next user gets menus of their own, however late those of the last one come', async ({
  app,
  page,
}) => {
  const late = held(ok([{ id: 1, parentId: 0, type: 3, name: '', router: 'home:fuelChart' }]))
  await app.open(workbench)
  await expect(page.getByRole('tab', { name: '运营管理' })).toBeVisible()
  app.answer({ [menus]: late.answer })
  await swipe(page, [180, 200], [180, 420])
  await expect.poll(() => app.sent(menus)).toHaveLength(1)
  await signOut(page)

  app.answer({ [menus]: fail('1', '菜单加载失败') })
  await signIn(page, '13802800112')
  late.release()
  await expect(page.getByText('菜单加载失败')).toBeVisible()
  app.answer({ [menus]: undefined })
  await page.goto('about:blank')
  await app.open(workbench)
  await expect(page.getByText('成都龙泉油库')).toBeVisible()
  await expect(page.getByText('油库施封').first()).toBeVisible()
})

test('after a sign-out nobody gets in as the last user or sees what that one saw', async ({
  app,
  page,
}) => {
  await app.open(login, { user: null })
  await signIn(page, '13802800037')
  await app.shows(workbench)
  await page.evaluate(() => localStorage.setItem('detailPage', '{"phone":"13900001111"}'))
  await signOut(page)
  await app.shows(login)
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('13900001111')
  await expect(page).toHaveURL(new RegExp(login))
  const address = page.url()
  for (const closed of ['pages/riskmgt/namelist/details', 'pages/home/user/info']) {
    await page.goto(address.replace(login, closed))
    await expect(page).toHaveURL(address)
    await app.shows(login)
  }

  await page.goto(address.replace(login, 'pages/home/face/index'))
  await page.getByRole('button', { name: '开始人脸认证' }).tap()
  await expect(page.getByText('登录已超时，请重新登录')).toBeVisible()
  await app.shows(login)
})

test('who signs out in one window is signed out in all', async ({ app, page }) => {
  await app.open(workbench)
  await expect(page.getByText('全部应用')).toBeVisible()
  const other = await page.context().newPage()
  await other.goto(new URL('/static/image/logo.png', page.url()).href)
  await other.evaluate(() => localStorage.removeItem('token'))
  await page.bringToFront()
  await app.shows(login)
})

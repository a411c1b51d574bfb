import type { Page } from '@playwright/test'
import { expect, fail, ok, test } from './harness'

const workbench = 'pages/home/index/home'
const login = 'pages/home/user/login'
const user = '/sysmgtapi/bc-userauth/user'
const grant = 'POST /sysmgtapi/bc-auth/oauth/token'

/** An answer that comes when the test lets it. */
function held(answer: unknown) {
  let release = () => {}
  const waiting = new Promise<void>((resolve) => (release = resolve))
  return { answer: () => waiting.then(() => answer), release }
}

async function signOut(page: Page) {
  await page.getByText('我的', { exact: true }).last().tap()
  await page.getByText('系统设置').tap()
  await page.getByText('退出登录').tap()
  await page.getByRole('button', { name: '确定' }).tap()
}

async function signIn(page: Page, username: string) {
  await page.getByPlaceholder('请输入手机号或员工e码').fill(username)
  await page.getByPlaceholder('请输入8-16位密码').fill('Quellin#123')
  await page.getByRole('button', { name: '登录', exact: true }).tap()
  await page.getByRole('button', { name: '开始人脸认证' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
}

test('what comes after the sign-out signs nobody in again', async ({ app, page }) => {
  const token = app.backend.signIn('manager')
  const change = held({ access_token: token, org_code: 'S-51-01-002' })
  await app.open(workbench, { answers: { [grant]: change.answer } })
  await page.getByText('成都天府大道加油站').first().tap()
  await page.getByRole('radio', { name: '成都人民南路加油站' }).tap()
  await page.getByRole('button', { name: '提交' }).tap()
  await expect.poll(() => app.sent(grant)).toHaveLength(1)

  // Another window signs out, as nothing can be tapped here.
  const other = await page.context().newPage()
  await other.goto(page.url())
  await signOut(other)
  await app.shows(login)
  change.release()
  await other.close()
  await page.waitForTimeout(300)
  expect(await page.evaluate(() => Object.keys(localStorage))).not.toContain('token')
  await app.shows(login)
})

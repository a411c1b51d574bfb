import type { Page } from '@playwright/test'
import { expect, fail, test } from './harness'

const login = 'pages/home/user/login'
const face = 'pages/home/face/index'
const sms = 'pages/home/sms/index'
const workbench = 'pages/home/index/home'

const grant = 'POST /sysmgtapi/bc-auth/oauth/token'
const phone = '13802800037'
const password = 'Quellin#123'

async function enterPassword(page: Page, username = phone) {
  await page.getByPlaceholder('请输入手机号或员工e码').fill(username)
  await page.getByPlaceholder('请输入8-16位密码').fill(password)
  await page.getByRole('button', { name: '登录', exact: true }).click()
}

/** Answers the sheet that plays a facility of the phone. */
async function answerPhone(page: Page, facility: string, answer: string) {
  await page.getByLabel(facility).fill(answer)
  await page.getByRole('button', { name: '确定' }).click()
}

async function checkFace(page: Page, result: string) {
  await page.getByRole('button', { name: '开始人脸认证' }).click()
  await answerPhone(page, '人脸识别', result)
}

test('a refused face leads to the SMS code, and that to the workbench', async ({ app, page }) => {
  await app.open(login, { user: null })
  await enterPassword(page, '13800000000')
  await expect(page.getByText('账号或密码错误，请重新输入')).toBeVisible()
  await page.getByText('我知道了').click()
  await expect(page.getByPlaceholder('请输入8-16位密码')).toHaveValue(password)

  await enterPassword(page)
  await app.shows(face)
  await checkFace(page, '1003')
  await expect(page.getByText('验证中断')).toBeVisible()
  await checkFace(page, '2006')
  await expect(page.getByText('人脸与登记信息不一致')).toBeVisible()
  await page.getByRole('button', { name: '短信认证' }).click()

  await app.shows(sms)
  const code = page.getByLabel('短信验证码')
  await code.fill('654321')
  await expect(page.getByText('验证码错误，请重新输入')).toBeVisible()
  await code.fill('123456')
  await expect(page.getByText('认证成功')).toBeVisible()
  await page.getByLabel('返回').last().click()
  await app.shows(workbench)
  expect(app.sent('POST /sysmgtapi/bc-userauth/login/sendVerifyCode')).toHaveLength(1)
  expect(app.sent(grant)[1]).toMatchObject({
    grant_type: 'mobile_code',
    verificationCode: '123456',
    orgCode: '',
    appVersion: '1.8.2',
  })
  await app.reload()
  await app.shows(workbench)
})

test('a passed face signs in, but not into a locked account', async ({ app, page }) => {
  await app.open(login, { user: null })
  await enterPassword(page, '13802800301')
  await checkFace(page, '1000')
  await expect(page.getByText('该账户已被锁定，请联系管理员')).toBeVisible()
  await app.shows(login)
  expect(app.sent('GET /sysmgtapi/bc-userauth/user/getUserMenuList')).toEqual([])

  await app.reload()
  await enterPassword(page)
  await checkFace(page, '1000')
  await app.shows(workbench)
})

test('a second step that comes too late tells so and begins again', async ({ app, page }) => {
  await app.open(login, {
    user: null,
    answers: { [grant]: fail('B_B15_505777', 'B_B15_505777:登录已超时') },
  })
  await enterPassword(page)
  await checkFace(page, '1000')
  await expect(page.getByText('登录已超时', { exact: true })).toBeVisible()
  await app.shows(login)
})

test('a remembered password can be used, but nobody can look at it', async ({ app, page }) => {
  await app.open(login, { user: null })
  await enterPassword(page)
  await app.shows(face)
  await app.goBack()
  await page.getByRole('button', { name: 'IAM账号' }).click()
  await page.getByRole('button', { name: 'Zembra账号' }).click()

  const field = page.getByPlaceholder('请输入8-16位密码').last()
  const eye = page.getByLabel('显示密码').last()
  await expect(field).toHaveValue(password)
  await expect(page.getByRole('button', { name: '登录', exact: true }).last()).toBeEnabled()
  await expect(eye).toBeHidden()
  await field.press('End')
  await field.press('Backspace')
  await expect(eye).toBeHidden()
  await field.fill('New#12345')
  await eye.click()
  await expect(field).toHaveAttribute('type', 'text')
})

test('the companion app signs in without a password', async ({ app, page }) => {
  await app.open('pages/home/user/sso-login', { user: null })
  await page.getByRole('button', { name: 'OstrelPONTIS一键登录' }).click()
  await answerPhone(page, '单点登录', 'sso-token')
  await expect(page.getByText('登录成功')).toBeVisible()
  expect(app.sent(grant)).toEqual([])
  await page.getByRole('button', { name: '确认' }).click()
  await app.shows(workbench)
  expect(app.sent(grant)).toEqual([{ accessToken: 'sso-token', grant_type: 'pontis' }])
})

test('a forgotten password is replaced by SMS, and no longer offered', async ({ app, page }) => {
  await app.open(login, { user: null })
  await enterPassword(page)
  await app.shows(face)
  await app.goBack()
  await app.shows(login)
  await page.getByRole('button', { name: '忘记密码' }).click()
  const next = page.getByRole('button', { name: '下一步' })
  await page.getByPlaceholder('请输入账号绑定的手机号').fill('23802800037')
  await expect(page.getByText('手机号格式有误，请重新输入')).toBeVisible()
  await page.getByPlaceholder('请输入账号绑定的手机号').fill(phone)
  await page.getByPlaceholder('请输入验证码').fill('123456')
  await expect(next).toBeDisabled()
  await page.getByRole('button', { name: '发送验证码' }).click()
  await expect(page.getByText(/^\d+s后重发$/)).toBeVisible()

  await next.click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(page.getByText('新密码已通过短信下发至您的手机')).toBeVisible()
  await page.getByRole('button', { name: '去登录' }).click()
  await app.shows(login)
  await expect(page.getByPlaceholder('请输入手机号或员工e码')).toHaveValue(phone)
  await expect(page.getByPlaceholder('请输入8-16位密码')).toHaveValue('')
})

test('a forgotten password is replaced by one’s own after a face check', async ({ app, page }) => {
  const { idNo } = app.backend.chain.people.clerk
  await app.open('pages/home/user/forgotPassword/content', { user: null })
  await page.getByRole('button', { name: '人脸识别重设密码' }).click()
  await page.getByPlaceholder('请输入身份证号').fill(idNo)
  await page.getByPlaceholder('请输入手机号').fill(phone)
  const start = page.getByRole('button', { name: '进入人脸识别' })
  await start.click()
  await answerPhone(page, '人脸识别', '2006')
  await expect(page.getByText('身份信息错误，识别不通过')).toBeVisible()
  await start.click()
  await answerPhone(page, '人脸识别', '1000')

  await page.getByPlaceholder('填写新密码').fill('Fresh_2027')
  await page.getByPlaceholder('再次填写确认').fill('Fresh_2026')
  await expect(page.getByText('确认密码与新密码输入不一致')).toBeVisible()
  await page.getByPlaceholder('再次填写确认').fill('Fresh_2027')
  await page.getByRole('button', { name: '完成' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await app.shows(login)
  expect(app.backend.chain.people.clerk.password).toBe('Fresh_2027')
})

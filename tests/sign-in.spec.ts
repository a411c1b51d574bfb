/*
 * Walks through the ways into the app: password with a face check or an SMS code, a token from a
 * companion app, and the two ways to replace a forgotten password. A test opens a page without a
 * user, plays the phone's part by filling in the sheet that stands for it, and stages refusals
 * through the answers of the back end. What was sent is checked beside what is shown, because a
 * page can look right after a wrong or needless request. The helpers stop short of checking where
 * they lead, so each test does that itself.
 */
import { expect, fail, road, test, type App } from './harness'

const login = 'pages/home/user/login'
const face = 'pages/home/face/index'
const sms = 'pages/home/sms/index'
const workbench = 'pages/home/index/home'

const grant = 'POST /sysmgtapi/bc-auth/oauth/token'
const phone = '13802800037'
const password = 'Quellin#123'

/**
 * Both fields are filled anew on each call. The password is fixed, so a refusal of another user
 * name comes from the name alone.
 */
async function enterPassword(app: App, username = phone) {
  await app.front.getByPlaceholder('请输入手机号或员工e码').fill(username)
  await app.front.getByPlaceholder('请输入8-16位密码').fill(password)
  await app.press('登录')
}

/** Answers the sheet that plays a facility of the phone. */
async function answerPhone(app: App, facility: string, answer: string) {
  await app.front.getByLabel(facility).fill(answer)
  await app.confirm()
}

/**
 * Has to start on the face page; the result code decides what follows: 1000 passes, while 1003 and
 * 2006 leave the user there to try again.
 */
async function checkFace(app: App, result: string) {
  await app.press('开始人脸认证')
  await answerPhone(app, '人脸识别', result)
}

test('a refused face leads to an SMS code, that to the workbench', road, async ({ app, front }) => {
  const check = 'POST /sysmgtapi/bc-auth/pre/check'
  await app.open(login, { user: null, answers: { [check]: fail('1', '') } })
  await enterPassword(app)
  await expect(front.getByText('操作失败，请稍后重试')).toBeVisible()
  await front.getByText('我知道了').click()
  // Withdraws the staged refusal; from here on the attempts are judged by the back end of the
  // test.
  app.answer({ [check]: undefined })
  await enterPassword(app, '13800000000')
  await expect(front.getByText('账号或密码错误，请重新输入')).toBeVisible()
  await front.getByText('我知道了').click()
  // A refusal must not cost the user the password already typed.
  await expect(front.getByPlaceholder('请输入8-16位密码')).toHaveValue(password)

  await enterPassword(app)
  await app.shows(face)
  await checkFace(app, '1003')
  await expect(front.getByText('验证中断')).toBeVisible()
  // The second try follows on the same page, which shows that an interrupted check has not used up
  // the step.
  await checkFace(app, '2006')
  await expect(front.getByText('人脸与登记信息不一致')).toBeVisible()
  await app.press('短信认证')

  await app.shows(sms)
  // The phone drops the app while the user reads the code.
  await app.reload()
  const code = front.getByLabel('短信验证码')
  await code.fill('654321')
  await expect(front.getByText('验证码错误，请重新输入')).toBeVisible()
  await code.fill('123456')
  await expect(front.getByText('认证成功')).toBeVisible()
  // Stepping back from the finished code page must lead on to the workbench, not back to the
  // sign-in steps.
  await app.back()
  await app.shows(workbench)
  // The reload in the middle must not send a second code, as the user may be reading the first
  // one.
  expect(app.sent('POST /sysmgtapi/bc-userauth/login/sendVerifyCode')).toHaveLength(1)
  // The token request at index 1 is the one that has to carry the accepted code 123456, not the
  // refused 654321.
  expect(app.sent(grant)[1]).toMatchObject({
    grant_type: 'mobile_code',
    verificationCode: '123456',
    orgCode: '',
    appVersion: '1.8.2',
  })
  // The session has to outlive a restart of the app.
  await app.reload()
  await app.shows(workbench)
})

test('a passed face signs in, but not into a locked account', async ({ app, front }) => {
  await app.open(login, { user: null })
  await enterPassword(app, '13802800301')
  await checkFace(app, '1000')
  await expect(front.getByText('该账户已被锁定，请联系管理员')).toBeVisible()
  await app.shows(login)
  // The menu must not even be asked for when the account is locked; checking the page alone would
  // miss that.
  expect(app.sent('GET /sysmgtapi/bc-userauth/user/getUserMenuList')).toEqual([])

  // A station without a record, or the lack of favourites, keeps nobody out.
  const station = 'GET /msdatamgtapi/bc-masterdata/station/getStationDetailInfoByCode'
  const favourites = 'GET /sysmgtapi/bc-userauth/user/getUserCommonMenuList'
  app.answer({ [station]: fail('1', '未查询到网点'), [favourites]: fail('1', '未查询到数据') })
  await app.reload()
  await enterPassword(app)
  await checkFace(app, '1000')
  await app.shows(workbench)
  await expect(front.getByText('全部应用')).toBeVisible()
})

test('a second step that comes too late tells so and begins again', async ({ app, front }) => {
  await app.open(login, {
    user: null,
    answers: { [grant]: fail('B_B15_505777', 'B_B15_505777:登录已超时') },
  })
  await enterPassword(app)
  await checkFace(app, '1000')
  // The back end puts its code before the text. The exact match fails if B_B15_505777 is still in
  // front of it.
  await expect(front.getByText('登录已超时', { exact: true })).toBeVisible()
  await app.shows(login)
})

test('a remembered password can be used, but nobody can look at it', async ({ app, front }) => {
  await app.open(login, { user: null })
  await enterPassword(app)
  await app.shows(face)
  await app.goBack()
  // Changing to the other kind of account and back must leave the remembered password in its
  // field.
  await app.press('IAM账号')
  await app.press('Zembra账号')

  const field = front.getByPlaceholder('请输入8-16位密码')
  const eye = front.getByLabel('显示密码')
  await expect(field).toHaveValue(password)
  await expect(front.getByRole('button', { name: '登录', exact: true })).toBeEnabled()
  await expect(eye).toBeHidden()
  await field.press('End')
  // One character less is still nearly the whole remembered password, so the eye has to stay
  // hidden. It comes back once a new password has been typed in full.
  await field.press('Backspace')
  await expect(eye).toBeHidden()
  await field.fill('New#12345')
  await eye.click()
  await expect(field).toHaveAttribute('type', 'text')
})

test('the companion app signs in without a password', async ({ app, front }) => {
  await app.open('pages/home/user/sso-login', { user: null })
  await app.press('OstrelPONTIS一键登录')
  await answerPhone(app, '单点登录', 'sso-token')
  await expect(front.getByText('登录成功')).toBeVisible()
  // Fetching the phone's token is not yet a sign-in: the request for the grant may go out after
  // the user has confirmed, not before.
  expect(app.sent(grant)).toEqual([])
  await app.confirm()
  await app.shows(workbench)
  expect(app.sent(grant)).toEqual([{ accessToken: 'sso-token', grant_type: 'pontis' }])
})

test('a forgotten password is replaced by SMS, and no longer offered', async ({ app, front }) => {
  await app.open(login, { user: null })
  // Signing in as far as the face check makes the app remember the password. Without that, the
  // empty field at the end would prove nothing.
  await enterPassword(app)
  await app.shows(face)
  await app.goBack()
  await app.shows(login)
  await app.press('忘记密码')
  const next = front.getByRole('button', { name: '下一步' })
  // Eleven digits, but a number that begins with 2 is refused for its format.
  await front.getByPlaceholder('请输入账号绑定的手机号').fill('23802800037')
  await expect(front.getByText('手机号格式有误，请重新输入')).toBeVisible()
  await front.getByPlaceholder('请输入账号绑定的手机号').fill(phone)
  await front.getByPlaceholder('请输入验证码').fill('123456')
  // Phone and code are both filled in, yet the button stays locked until a code has been
  // requested.
  await expect(next).toBeDisabled()
  await app.press('发送验证码')
  await expect(front.getByText(/^\d+s后重发$/)).toBeVisible()

  await next.click()
  await app.confirm()
  await expect(front.getByText('新密码已通过短信下发至您的手机')).toBeVisible()
  await app.press('去登录')
  await app.shows(login)
  // The phone number is carried over to the sign-in page, while the old password must be gone,
  // since it no longer works.
  await expect(front.getByPlaceholder('请输入手机号或员工e码')).toHaveValue(phone)
  await expect(front.getByPlaceholder('请输入8-16位密码')).toHaveValue('')
})

test('a forgotten password is replaced by one’s own after a face check', async ({ app, front }) => {
  const { idNo } = app.backend.chain.people.clerk
  await app.open('pages/home/user/forgotPassword/content', { user: null })
  await app.press('人脸识别重设密码')
  await front.getByPlaceholder('请输入身份证号').fill(idNo)
  const start = front.getByRole('button', { name: '进入人脸识别' })
  // Numbers beginning with 191 have to pass the format check as well.
  await front.getByPlaceholder('请输入手机号').fill('19102800037')
  await expect(start).toBeEnabled()
  // Typed with spaces, this is still the number 13802800037 and must be accepted as such.
  await front.getByPlaceholder('请输入手机号').fill('138 0280 0037')
  await start.click()
  await answerPhone(app, '人脸识别', '2006')
  await expect(front.getByText('身份信息错误，识别不通过')).toBeVisible()
  await start.click()
  await answerPhone(app, '人脸识别', '1000')

  await front.getByPlaceholder('填写新密码').fill('Fresh_2027')
  await front.getByPlaceholder('再次填写确认').fill('Fresh_2026')
  await expect(front.getByText('确认密码与新密码输入不一致')).toBeVisible()
  await front.getByPlaceholder('再次填写确认').fill('Fresh_2027')
  await app.press('完成')
  await app.confirm()
  await app.confirm()
  await app.shows(login)
  // Looks into the back end's own record, so the test fails if the page merely claims success.
  expect(app.backend.chain.people.clerk.password).toBe('Fresh_2027')
})

import { expect, fail, ok, test } from './harness'

const my = 'pages/home/user/my'
const setting = 'pages/home/user/systemSetting/setting'
const login = 'pages/home/user/login'

test('a new password signs the user out, after a look at the devices', async ({ app, front }) => {
  await app.open(setting)
  await front.getByText('修改密码').click()
  const old = front.getByPlaceholder('填写原密码')
  const fresh = front.getByPlaceholder('填写新密码', { exact: true })
  const finish = front.getByRole('button', { name: '完成' })
  await old.fill('Quellin#124')
  await fresh.fill('Quellin#124')
  await front.getByPlaceholder('再次确认填写新密码').fill('Fresh_2027')
  await expect(front.getByText('新密码与原密码不能相同')).toBeVisible()
  await expect(finish).toBeDisabled()
  await fresh.fill('Fresh_2027')
  await finish.click()
  await expect(front.getByText('原密码错误，请重新输入')).toBeVisible()

  await old.fill('Quellin#123')
  await finish.click()
  const question = app.page.getByRole('dialog', { name: '是否确定修改密码?' })
  await expect(question).toContainText('当前设备')
  await expect(question).toContainText('办公室电脑')
  await question.getByRole('button', { name: '确定' }).click()
  await expect(front.getByText('密码已修改，请重新登录')).toBeVisible()
  await app.confirm()
  await app.shows(login)
  expect(app.backend.chain.people.manager.password).toBe('Fresh_2027')
})

test('another phone number needs a code, which comes once a minute', async ({
  app,
  front,
  page,
}) => {
  await app.open('pages/home/user/systemSetting/modifyPhone/modifyPhone')
  await page.evaluate(() => localStorage.setItem('username', '"13802800021"'))
  const phone = front.getByPlaceholder('请输入新的手机号')
  await phone.fill('13802800021')
  await app.press('发送验证码')
  await expect(front.getByText('新手机号不可以与旧手机号保持一致')).toBeVisible()
  await phone.fill('13900001111')
  await app.press('发送验证码')
  await expect(front.getByRole('button', { name: /^\d+ 秒后重发$/ })).toBeDisabled()

  await front.getByPlaceholder('请输入验证码').fill('111111')
  await app.press('确认修改')
  await expect(front.getByText('验证码错误，请重新输入')).toBeVisible()
  await front.getByPlaceholder('请输入验证码').fill('123456')
  await app.press('确认修改')
  await expect(front.getByText('修改成功')).toBeVisible()
  await app.shows('pages/home/index/home')
  await app.open('pages/home/user/info')
  await expect(front.getByText('139****1111')).toBeVisible()
  await app.open(login)
  await expect(front.getByPlaceholder('请输入手机号或员工e码')).toHaveValue('13900001111')
})

test('a picture is cut, stored and shown as the user’s own', async ({ app, front, page }) => {
  const { manager } = app.backend.chain.people
  const { avatar } = manager
  await app.open('pages/home/user/info')
  await front.getByText('头像').click()

  async function cut() {
    await app.chooseFile(front.getByText('修改个人头像'))
    await expect(front.locator('.clip__picture')).toBeVisible()
    await app.press('完成')
  }

  await cut()
  await expect(front.getByText('头像上传完成')).toBeVisible()
  expect(manager.avatar).not.toBe(avatar)
  expect(app.backend.chain.files.get(manager.avatar)).toMatchObject({ type: 'image/png' })

  // Whoever goes back meanwhile hears of it, too.
  await expect(page.getByText('头像上传完成')).toBeHidden()
  const store = await app.hold('/bc-employee/employee/edit')
  await cut()
  await app.goBack()
  await app.shows('pages/home/user/systemSetting/avatar/avatar')
  const shown = front.getByRole('img', { name: '头像' })
  const before = (await shown.getAttribute('src'))!
  store()
  await expect(front.getByText('头像上传完成')).toBeVisible()
  await expect(shown).not.toHaveAttribute('src', before)

  // Without the employee's record there is nothing that could be written back.
  app.answer({ 'GET /generalmgtapi/bc-employee/employee/getDetailById': ok() })
  await cut()
  await expect(front.getByText('上传失败')).toBeVisible()
  expect(app.sent('POST /generalmgtapi/bc-employee/employee/edit')).toMatchObject([
    { staffName: '陈国梁', phone: manager.phone },
    { staffName: '陈国梁' },
  ])
})

test('a payment account is bound and released', async ({ app, front, page }) => {
  await app.open(my)
  const bind = front.getByRole('button', { name: '去绑定' })
  await bind.click()
  await app.confirm('取消')
  await expect(front.getByText('授权失败')).toBeVisible()
  await bind.click()
  await app.confirm()
  await expect(front.getByText('陈**')).toBeVisible()

  // Whoever closes the box while it is sent can try again after a failure.
  const release = '/generalmgtapi/bc-employee/employee/unBindAlipay'
  app.answer({ [`POST ${release}`]: fail('1', '请稍后再试') })
  const letGo = await app.hold(release)
  await app.press('解除绑定')
  await app.confirm()
  await app.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  letGo()
  await expect(front.getByText('请稍后再试')).toBeVisible()
  app.answer({ [`POST ${release}`]: undefined })
  await app.press('解除绑定')
  await app.confirm()
  await expect(front.getByText('解绑成功')).toBeVisible()
  await expect(bind).toBeVisible()
})

test('a scanned code signs a terminal in where the user may work; an address brings none', async ({
  app,
  front,
}) => {
  const scanned = 'pages/home/scanResult/index'
  const code = { qrCodeId: 'C01a', client_code: 'C01', expire: '2027-06-30 12:00', orgCode: 'S-51' }
  await app.open(scanned, { query: { result: JSON.stringify(code) } })
  await expect(front.getByText('请扫描正确的二维码')).toBeVisible()

  async function signIn(terminal: object) {
    await app.open('pages/home/index/home')
    await app.press('扫一扫')
    await front.getByRole('textbox', { name: '扫一扫' }).fill(JSON.stringify(terminal))
    await app.confirm()
    await app.shows(scanned)
    await app.press('登录')
  }
  await signIn(code)
  await expect(front.getByText(/您当前登录的账号暂无.+的登录权限/)).toBeVisible()
  await signIn({ ...code, qrCodeId: 'C07b' })
  await expect(front.getByText('授权登录成功')).toBeVisible()
  expect(app.sent('POST /sysmgtapi/bc-userauth/login/confirmScanResult')).toEqual([
    { qrCodeId: 'C01a', orgCode: 'S-51' },
    { qrCodeId: 'C07b' },
  ])
})

test('signing out keeps the session until the back end has ended it', async ({ app, front }) => {
  const logout = 'DELETE /sysmgtapi/bc-auth/token/logout'
  await app.open(setting, { answers: { [logout]: fail('1', '请稍后再试') } })
  await app.press('退出登录')
  const confirm = front.getByRole('button', { name: '确定' })
  await confirm.click()
  await expect(front.getByText('请稍后再试')).toBeVisible()
  await app.shows(setting)
  app.answer({ [logout]: ok() })
  await confirm.click()
  await app.shows(login)
})

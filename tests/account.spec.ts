import { expect, fail, ok, test } from './harness'

const my = 'pages/home/user/my'
const setting = 'pages/home/user/systemSetting/setting'
const login = 'pages/home/user/login'

test('a new password signs the user out, after a look at the devices', async ({ app, page }) => {
  await app.open(setting)
  await page.getByText('修改密码').click()
  const old = page.getByPlaceholder('填写原密码')
  const fresh = page.getByPlaceholder('填写新密码', { exact: true })
  const finish = page.getByRole('button', { name: '完成' })
  await old.fill('Quellin#124')
  await fresh.fill('Quellin#124')
  await page.getByPlaceholder('再次确认填写新密码').fill('Fresh_2027')
  await expect(page.getByText('新密码与原密码不能相同')).toBeVisible()
  await expect(finish).toBeDisabled()
  await fresh.fill('Fresh_2027')
  await finish.click()
  await expect(page.getByText('原密码错误，请重新输入')).toBeVisible()

  await old.fill('Quellin#123')
  await finish.click()
  const question = page.getByRole('dialog', { name: '是否确定修改密码?' })
  await expect(question).toContainText('当前设备')
  await expect(question).toContainText('办公室电脑')
  await question.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('密码已修改，请重新登录')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).last().click()
  await app.shows(login)
  expect(app.backend.chain.people.manager.password).toBe('Fresh_2027')
})

test('another phone number needs a code, which comes once a minute', async ({ app, page }) => {
  await app.open('pages/home/user/systemSetting/modifyPhone/modifyPhone')
  await page.evaluate(() => localStorage.setItem('username', '"13802800021"'))
  const phone = page.getByPlaceholder('请输入新的手机号')
  await phone.fill('13802800021')
  await page.getByRole('button', { name: '发送验证码' }).click()
  await expect(page.getByText('新手机号不可以与旧手机号保持一致')).toBeVisible()
  await phone.fill('13900001111')
  await page.getByRole('button', { name: '发送验证码' }).click()
  await expect(page.getByRole('button', { name: /^\d+ 秒后重发$/ })).toBeDisabled()

  await page.getByPlaceholder('请输入验证码').fill('111111')
  await page.getByRole('button', { name: '确认修改' }).click()
  await expect(page.getByText('验证码错误，请重新输入')).toBeVisible()
  await page.getByPlaceholder('请输入验证码').fill('123456')
  await page.getByRole('button', { name: '确认修改' }).click()
  await expect(page.getByText('修改成功')).toBeVisible()
  await app.open('pages/home/user/info')
  await expect(page.getByText('139****1111')).toBeVisible()
  await app.open(login)
  await expect(page.getByPlaceholder('请输入手机号或员工e码')).toHaveValue('13900001111')
})

test('a picture is cut, stored and shown as the user’s own', async ({ app, page }) => {
  const { manager } = app.backend.chain.people
  const { avatar } = manager
  await app.open('pages/home/user/info')
  await page.getByText('头像').click()

  async function cut() {
    const chooser = page.waitForEvent('filechooser')
    await page.getByText('修改个人头像').click()
    await (await chooser).setFiles('public/static/image/home/banner.png')
    await expect(page.locator('.clip__picture')).toBeVisible()
    await page.getByRole('button', { name: '完成' }).click()
  }

  await cut()
  await expect(page.getByText('头像上传完成')).toBeVisible()
  expect(manager.avatar).not.toBe(avatar)
  expect(app.backend.chain.files.get(manager.avatar)).toMatchObject({ type: 'image/png' })

  // Without the employee's record there is nothing that could be written back.
  app.answer({ 'GET /generalmgtapi/bc-employee/employee/getDetailById': ok() })
  await cut()
  await expect(page.getByText('上传失败')).toBeVisible()
  expect(app.sent('POST /generalmgtapi/bc-employee/employee/edit')).toMatchObject([
    { staffName: '陈国梁', phone: manager.phone },
  ])
})

test('a payment account is bound and released', async ({ app, page }) => {
  await app.open(my)
  const bind = page.getByRole('button', { name: '去绑定' })
  await bind.click()
  await page.getByRole('button', { name: '取消' }).click()
  await expect(page.getByText('授权失败')).toBeVisible()
  await bind.click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('陈**')).toBeVisible()
  await page.getByRole('button', { name: '解除绑定' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(page.getByText('解绑成功')).toBeVisible()
  await expect(bind).toBeVisible()
})

test('a scanned code signs a terminal in where the user may work; an address brings none', async ({
  app,
  page,
}) => {
  const scanned = 'pages/home/scanResult/index'
  const code = { qrCodeId: 'C01a', client_code: 'C01', expire: '2027-06-30 12:00', orgCode: 'S-51' }
  await app.open(scanned, { query: { result: JSON.stringify(code) } })
  await expect(page.getByText('请扫描正确的二维码')).toBeVisible()

  async function signIn(terminal: object) {
    await app.open('pages/home/index/home')
    await page.getByRole('button', { name: '扫一扫' }).click()
    await page.getByRole('textbox', { name: '扫一扫' }).fill(JSON.stringify(terminal))
    await page.getByRole('button', { name: '确定' }).click()
    await app.shows(scanned)
    await page.getByRole('button', { name: '登录' }).click()
  }
  await signIn(code)
  await expect(page.getByText(/您当前登录的账号暂无.+的登录权限/)).toBeVisible()
  await signIn({ ...code, qrCodeId: 'C07b' })
  await expect(page.getByText('授权登录成功')).toBeVisible()
  expect(app.sent('POST /sysmgtapi/bc-userauth/login/confirmScanResult')).toEqual([
    { qrCodeId: 'C01a', orgCode: 'S-51' },
    { qrCodeId: 'C07b' },
  ])
})

test('signing out keeps the session until the back end has ended it', async ({ app, page }) => {
  const logout = 'DELETE /sysmgtapi/bc-auth/token/logout'
  await app.open(setting, { answers: { [logout]: fail('1', '请稍后再试') } })
  await page.getByRole('button', { name: '退出登录' }).click()
  const confirm = page.getByRole('button', { name: '确定' })
  await confirm.click()
  await expect(page.getByText('请稍后再试')).toBeVisible()
  await app.shows(setting)
  app.answer({ [logout]: ok() })
  await confirm.click()
  await app.shows(login)
})

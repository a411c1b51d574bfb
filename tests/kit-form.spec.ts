/*
 * Checks form components on their demo pages, and one real page with a footer. The tests type, tap
 * and drag as a user would, then read values, messages and states from the rendered page. They
 * cover validation and locking, the filtering of typed characters, cursor and scroll position, and
 * the pickers, which take over a choice only when it is confirmed.
 */
import type { Locator } from '@playwright/test'
import { expect, test } from './harness'

const page = (name: string) => `pages/demo/form/${name}`
/**
 * The label matches as a part of the text: 封包金额 would also find 待封包金额, so that field has to be
 * found by its placeholder.
 */
const item = (root: Locator, label: string) =>
  root.locator('.cl-form-item').filter({ hasText: label })

test('a form tells what is wrong, field by field, and locks while it is sent', async ({ app }) => {
  await app.open(page('form'), { user: null })
  const screen = app.front
  const errors = screen.locator('.cl-form-item__error')
  const submit = screen.getByRole('button', { name: '提交' })
  const field = (label: string) => item(screen, label).getByRole('textbox')

  // The low screen pushes the first field out of view, which makes the scroll back to the first
  // error visible.
  await app.page.setViewportSize({ width: 360, height: 400 })
  await field('备注').scrollIntoViewIfNeeded()
  await expect(screen.getByPlaceholder('请输入封包金额')).not.toBeInViewport()
  await submit.tap()
  // The list is compared in full and in order; the phone message comes twice because the number is
  // entered twice.
  await expect(errors).toHaveText([
    '封包金额不能为空',
    '手机号不能为空',
    '手机号不能为空',
    '备注不能为空',
  ])
  await expect(errors.first()).toBeInViewport({ ratio: 1 })

  await screen.getByPlaceholder('请输入封包金额').fill('12')
  // Correcting a field removes its message without another submit.
  await expect(errors.getByText('封包金额不能为空')).toBeHidden()
  const [phone, again] = await screen.getByPlaceholder('请输入手机号').all()
  // 128 is not accepted as a start, and the two numbers differ, so each field gets its own
  // message. The remark has nine characters, one too few.
  await phone.fill('12800138000')
  await again.fill('13800138000')
  await field('备注').fill('九个字的备注在这里')
  await expect(errors).toHaveText(['手机号格式错误', '两次手机号不一致', '不能少于10个字符'])

  // This also settles the second number's message, as both are now 13800138000. The remark now has
  // exactly ten characters, the smallest length allowed.
  await phone.fill('13800138000')
  await field('备注').fill('十个字的备注就在这里')
  await submit.tap()
  await expect(errors).toHaveCount(0)
  await expect(phone).toBeDisabled()
  // force skips Playwright's wait for an enabled element, so the tap lands while the form is
  // locked. 正常 must still be chosen afterwards.
  await item(screen, '封包类型').getByText('补缴').tap({ force: true })
  await expect(phone).toBeEnabled()
  await expect(screen.getByRole('radio', { name: '正常' })).toBeChecked()

  await field('待封包金额').fill('1')
  await screen.getByRole('button', { name: '重置' }).tap()
  // 重置 brings back the initial value, while 清空 empties even fields that began with one, hence the
  // new message for 申请单.
  await expect(field('待封包金额')).toHaveValue('8000.00')
  await screen.getByRole('button', { name: '清空' }).tap()
  await submit.tap()
  await expect(errors.getByText('申请单不能为空')).toBeVisible()
})

test('fields keep only what their kind allows, with the fitting keyboard', async ({ app }) => {
  await app.open(page('input'), { user: null })
  const field = (label: string) =>
    app.page.locator('.cl-card').filter({ hasText: label }).getByRole('textbox')

  await field('证件号').pressSequentially(' 12a34x')
  // The space and the a are dropped, and the x becomes a capital.
  await expect(field('证件号')).toHaveValue('1234X')
  await field('证件号').press('ArrowLeft')
  // The cursor stands before the X. The minus is dropped without moving it, so the 5 lands there
  // and gives 12345X.
  await field('证件号').pressSequentially('-5')
  await expect(field('证件号')).toHaveValue('12345X')

  await expect(field('带小数点的数字键盘')).toHaveAttribute('inputmode', 'decimal')
  await field('带小数点的数字键盘').pressSequentially('-1.')
  // An unfinished number must be left as it is, or nobody could type the decimals.
  await expect(field('带小数点的数字键盘')).toHaveValue('-1.')
  // The app reads what Chinese keyboards offer, and what is copied from a letter.
  await field('带小数点的数字键盘').fill('－１，０００。５')
  // Full-width characters become plain ones, the comma is dropped and the Chinese full stop serves
  // as the decimal point.
  await expect(field('带小数点的数字键盘')).toHaveValue('-1000.5')

  await field('可清空').fill('要清空的文字')
  await app.front.getByRole('button', { name: '清除' }).tap()
  await expect(field('可清空')).toHaveValue('')
  await expect(field('禁用')).toHaveValue('111111')
  await expect(field('禁用')).toBeDisabled()
})

test('the field that one types into stays clear of the buttons below it', async ({ app, page }) => {
  await app.open('pages/nonfuel/supplyChainCollaboration/newProductSubmission/add')
  const field = app.row('预估单店日销量').getByRole('textbox')
  await field.tap()
  // The phone's keyboard takes the rest.
  await page.setViewportSize({ width: 360, height: 400 })
  await page.keyboard.type('1')
  const edge = (part: Locator, side: 'top' | 'bottom') =>
    part.evaluate((part, side) => part.getBoundingClientRect()[side], side)
  const bar = await edge(app.front.locator('.cl-footer__bar'), 'top')
  // The bar is measured once, the field repeatedly, since scrolling may still be moving it.
  await expect.poll(() => edge(field, 'bottom')).toBeLessThan(bar)
})

test('a text box puts its cursor where it is told, wherever it is tapped', async ({ app }) => {
  await app.open(page('textarea'), { user: null })
  const box = app.page.locator('.cl-card').filter({ hasText: '光标位置' }).getByRole('textbox')
  await box.tap({ position: { x: 20, y: 10 } })
  // The tap itself would put the cursor near the start; polling allows for the page setting it to
  // 5 a moment later.
  await expect.poll(() => box.evaluate((box: HTMLTextAreaElement) => box.selectionStart)).toBe(5)
})

test('boxes and radios follow their own value or their group', async ({ app }) => {
  await app.open(page('checkbox'), { user: null })
  const box = (name: string) => app.page.getByRole('checkbox', { name })
  // force is needed for the disabled box, on which a normal tap would wait until it timed out.
  for (const name of ['基础1', '基础2', '禁止选择1', '颜色变化'])
    await box(name).tap({ force: true })
  await expect(box('基础1')).not.toBeChecked()
  await expect(box('基础2')).toBeChecked()
  await expect(box('禁止选择1')).toBeChecked()
  await expect(box('大小变化')).toBeChecked()
  await expect(box('颜色变化')).toBeChecked()
})

test('a select changes on 确定 only, and the linked one takes its first option', async ({
  app,
}) => {
  await app.open(page('select'), { user: null })
  const selects = app.page.getByRole('combobox')
  // Compares all five selects at once, so a change in the wrong one is noticed too.
  const tell = (texts: string[]) => expect(selects).toHaveText(texts)
  const first = '检测用油-回罐'
  await tell([first, `${first}/回罐`, first, first, first])

  await selects.nth(3).tap()
  await app.front.getByRole('option', { name: '自用油-内部车辆' }).tap()
  await app.front.getByRole('button', { name: '取消' }).tap()
  await tell([first, `${first}/回罐`, first, first, first])

  await selects.nth(3).tap()
  // Opened again, the list must mark the old option, not the one that was cancelled.
  await expect(app.page.getByRole('option', { selected: true })).toHaveText(first)
  await app.front.getByRole('option', { name: '自用油-内部车辆' }).tap()
  await app.front.getByRole('button', { name: '确定' }).tap()
  // The first and the fourth share a value and change together. The last depends on it and falls
  // to 回罐, the first option of the new choice; the other two stay.
  await tell(['自用油-内部车辆', `${first}/回罐`, first, '自用油-内部车辆', '回罐'])
  await app.front.getByRole('button', { name: '更换选项' }).tap()
  await expect(selects.nth(2)).toHaveText(first)
})

test('dates are picked by turning wheels, within bounds', async ({ app }) => {
  // Months count from 0, so this is 30 March 2024, a leap year, which the February steps rely on.
  await app.page.clock.install({ time: new Date(2024, 2, 30, 10) })
  await app.open(page('pickerDate'), { user: null })
  const { page: phone } = app
  // Takes a pattern too, because two cards mention 日期范围 and the lookahead leaves out the one where
  // a comma follows.
  const field = (label: string | RegExp) =>
    phone.locator('.cl-card').filter({ hasText: label }).locator('.cl-picker-date__field')
  // Exact names keep 2月 from matching 12月.
  const option = (name: string) => phone.getByRole('option', { name, exact: true })
  const confirm = phone.getByRole('button', { name: '确定' })

  await field('开始年份').tap()
  await option('23日').tap()
  const day = (await option('23日').boundingBox())!
  await phone.mouse.move(day.x + 20, day.y + 20)
  await phone.mouse.down()
  // Dragging up by three row heights turns the wheel from 23日 to 26日.
  await phone.mouse.move(day.x + 20, day.y + 20 - 3 * day.height, { steps: 5 })
  // Holding still before the release keeps the wheel from running on with the speed of the drag.
  await phone.waitForTimeout(100)
  await phone.mouse.up()
  await expect(option('26日')).toHaveAttribute('aria-selected', 'true')
  await option('2月').tap()
  await option('28日').tap()
  await option('29日').tap()
  // February 2024 offers a 29th but no 30th. Turning to 2023 then has to pull the chosen 29 back
  // to 28.
  await expect(option('30日')).toHaveCount(0)
  await option('2023年').tap()
  await confirm.tap()
  await expect(field('开始年份')).toHaveText('2023年02月28日')

  await field(/日期范围(?!，)/).tap()
  // Moves only the start to the 31st while the end stays on the 30th, so confirming is refused and
  // the picker remains open to correct the end.
  await option('31日').tap()
  await confirm.tap()
  await expect(phone.getByText('结束时间不得小于开始时间')).toBeVisible()
  await phone.getByRole('button', { name: '2024/03/30' }).tap()
  await option('31日').tap()
  await confirm.tap()
  await expect(field(/日期范围(?!，)/)).toHaveText('2024年03月31日-2024年03月31日')

  await field('显示时分秒').tap()
  await option('02时').tap()
  await confirm.tap()
  // Only the hour was turned; minutes and seconds stay at 00.
  await expect(field('显示时分秒')).toHaveText('02时00分00秒')
  await expect(field('普通调用')).toHaveText('2024年03月30日')
})

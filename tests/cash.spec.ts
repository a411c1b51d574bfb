/*
 * Follows cash from the packet a clerk applies for, through the manager's decision, to the bank
 * deposit and its receipts. The tests work through the forms and then compare what was sent with
 * what is shown. Single answers are replaced where a refusal or a colleague's change is needed,
 * and the moment matters: the forms ask again at certain steps, so the new answer must be set just
 * before the step it is meant for.
 */
import { expect, fail, ok, road, test } from './harness'

const applications = 'pages/generalmgt/packetDepositApply/index'
const approvals = 'pages/generalmgt/packetDepositApprove/index'
const statistics =
  'GET /generalmgtapi/bc-stationop/packagent/getStatisticsByBusinessDayAndStationCode'

test('a packet goes from the clerk to the manager', road, async ({ app, front }) => {
  await app.open(applications, { user: 'clerk' })
  await app.press('新建')

  const submit = front.getByRole('button', { name: '提交' })
  await front.getByPlaceholder('封包金额不能大于待封包金额').fill('99999')
  await submit.click()
  // The complaint has the same words as the placeholder, but getByText doesn't look at
  // placeholders, so just the complaint can match.
  await expect(front.getByText('封包金额不能大于待封包金额', { exact: true })).toBeVisible()

  // Another type empties the fields, and finds no fault with that.
  await front.getByRole('radio', { name: '补缴' }).click()
  // With this type the amount has another placeholder, so the locator used before would find
  // nothing here.
  await expect(front.getByPlaceholder('封包金额不能为空')).toHaveValue('')
  await expect(front.getByText('封包金额不能为空', { exact: true })).toBeHidden()
  await front.getByRole('radio', { name: '正常' }).click()
  await front.getByPlaceholder('请输入银行封包号').fill('88001234')
  await front.getByPlaceholder('封包金额不能大于待封包金额').fill('120.5')
  // A tap on the chosen type empties nothing.
  await front.getByRole('radio', { name: '正常' }).click()
  await submit.click()
  await app.confirm('提交')
  const card = front.getByText('88001234')
  await expect(card).toBeVisible()
  // An array of one also proves that the refused 99999 was never sent. The amount goes out as the
  // text that was typed.
  expect(app.sent('POST /generalmgtapi/bc-stationop/packagent/apply')).toMatchObject([
    { packageNo: '88001234', packageAmount: '120.5', packageType: '1', packageChannel: '12' },
  ])

  await app.open(approvals, { user: 'manager' })
  // A locator searches anew at each use, so card finds the same packet number on the manager's
  // page.
  await card.click()
  await app.press('通过')
  await expect(front.getByText('请输入审批意见~')).toBeVisible()
  // The spaces must be gone when the comment is sent: ' 同意 ' arrives as 同意.
  await front.getByPlaceholder('请输入审批意见').fill(' 同意 ')
  await app.press('通过')
  await app.confirm('通过')
  await expect(front.getByText('审批成功')).toBeVisible()
  // Nothing is lost any more, so nobody is asked.
  await app.back()
  await app.shows(approvals)
  await expect(card).toBeHidden()
  expect(app.sent('POST /generalmgtapi/bc-stationop/packagent/approval')).toMatchObject([
    { operation: 3, approvalComments: '同意' },
  ])
})

test('approved packets are gathered in a deposit', road, async ({ app, front }) => {
  await app.open(applications, { user: 'clerk', query: { type: 1 } })
  // With type 1 in the address, this button leads to the form for a deposit and not to the one for
  // a packet.
  await app.press('新建')
  const submit = front.getByRole('button', { name: '提交' })
  await submit.click()
  await expect(front.getByText('封包不能为空')).toBeVisible()

  await app.press('添加封包')
  const rows = front.getByRole('checkbox')
  await rows.nth(0).click()
  await rows.nth(1).click()
  await app.confirm()
  await submit.click()
  await app.confirm('提交')
  await app.shows(applications)

  const [deposit] = app.sent('POST /generalmgtapi/bc-stationop/bankDeposites/apply')
  expect(deposit.packageList).toHaveLength(2)
  // Sums are exact: no 10304.300000000001.
  expect(String(deposit.depositsAmount)).toMatch(/^\d+(\.\d{1,2})?$/)
  // toFixed exists on numbers only, so the sum has to be sent as a number, unlike the amount of a
  // single packet.
  await expect(front.getByText(`${deposit.depositsAmount.toFixed(2)}元`)).toBeVisible()
})

test('a packet that a colleague has deposited meanwhile isn’t chosen any more', async ({
  app,
  front,
}) => {
  const apply = 'POST /generalmgtapi/bc-stationop/bankDeposites/apply'
  await app.open(applications, { user: 'clerk', query: { type: 1 } })
  await app.press('新建')
  await app.press('添加封包')
  const rows = front.getByRole('checkbox')
  await rows.nth(0).click()
  await rows.nth(1).click()
  await app.confirm()
  const submit = front.getByRole('button', { name: '提交' })
  await submit.click()
  // Set between the submission and its confirmation, because the confirmation is what sends the
  // request.
  app.answer({ [apply]: fail('1', '封包已缴存') })
  await app.confirm('提交')
  await expect(front.getByText('封包已缴存')).toBeVisible()
  // Takes the scripted refusal away, so that the colleague's deposit and the second try can get
  // through.
  app.answer({ [apply]: undefined })
  const [first, second] = app.sent(apply)[0].packageList
  // Deposits the first packet in the manager's name without touching the page, whose form still
  // holds both.
  await app.asking('manager')(apply, { packageList: [first] })

  await app.press('添加封包')
  // The choice is loaded again and the deposited packet is gone from it. The first row is now the
  // second packet, still checked, and it alone is sent in the end.
  await expect(rows.first()).toBeChecked()
  await app.confirm()
  await submit.click()
  await app.confirm('提交')
  await app.shows(applications)
  expect(app.sent(apply).at(-1).packageList).toEqual([second])
})

test('two clerks attach receipts to one deposit, and all of them remain', async ({
  app,
  front,
}) => {
  const deposits = 'POST /generalmgtapi/bc-stationop/bankDeposites'
  const detail = `${deposits}/getDetailById`
  const upload = `${deposits}/uploadAttachments`
  // Gives the record with a chosen set of receipts, so that the stored deposit can change while
  // the page is open.
  const holding = (...attachmentObsKeys: string[]) =>
    ok({ id: 7, depositsStatus: 2, attachmentObsKeys })
  await app.open('pages/generalmgt/packetDepositApply/bankDeposites/details', {
    user: 'clerk',
    query: { id: 7 },
    answers: { [detail]: holding('cash/first.png'), [upload]: ok(null, '保存成功') },
  })
  await app.chooseFile()
  // The other receipt enters the record after the page has loaded it. It survives only if the app
  // reads the record again before it sends the list.
  app.answer({ [detail]: holding('cash/first.png', 'cash/theirs.png') })
  await app.press('完成')
  await expect(front.getByText('保存成功')).toBeVisible()
  // The keys go as one list: those known at the opening, the clerk's own, then what the second
  // reading added. first.png is in both readings and is still sent once.
  expect(app.sent(upload)).toEqual([
    {
      businessId: 7,
      businessType: 0,
      attachmentObsKeys: ['cash/first.png', expect.stringMatching(/banner/), 'cash/theirs.png'],
    },
  ])
})

test('a refused decision keeps the comment, and leaving asks before it is lost', async ({
  app,
  front,
}) => {
  await app.open(approvals, {
    answers: { 'POST /generalmgtapi/bc-stationop/packagent/approval': fail('1', '请稍后再试') },
  })
  await front.getByText('封包号').first().click()
  const comment = front.getByPlaceholder('请输入审批意见')
  await comment.fill('金额不符')
  await app.press('拒绝')
  await app.confirm('拒绝')
  await expect(front.getByText('请稍后再试')).toBeVisible()
  await expect(comment).toHaveValue('金额不符')

  await app.back()
  // 取消 stays on the page with the comment untouched; only the confirmation of the second try
  // leaves it.
  await app.confirm('取消')
  await expect(comment).toHaveValue('金额不符')
  await app.back()
  await app.confirm()
  await app.shows(approvals)
})

test('a form that was opened by its address asks once what is left to pack, and leads home', async ({
  app,
  front,
}) => {
  // Keeps the amount waiting until answer is called. It has to be set before the page opens, or
  // the request would already be through.
  const answer = await app.hold('/getStatisticsByBusinessDayAndStationCode?*')
  await app.open('pages/generalmgt/packetDepositApply/packagent/add', { user: 'clerk' })
  await front.getByPlaceholder('封包金额不能大于待封包金额').fill('120')
  await app.press('提交')
  // While the amount is unknown there is nothing to compare 120 with, so the form refuses to go
  // on.
  await expect(front.getByText('待封包金额未获取，请稍后再试')).toBeVisible()
  answer()
  // The pattern needs at least 1.00, so an empty or zero amount keeps the expectation waiting.
  await expect(front.getByRole('textbox', { disabled: true })).toHaveValue(/^[1-9]\d*\.\d\d$/)
  // The early submission must not have asked a second time beside the request that was held.
  expect(app.sent(statistics)).toHaveLength(1)
  await app.press('提交')
  await app.confirm('提交')
  await app.shows('pages/home/index/home')
})

test('what is left to pack is as new as the try to pack it', async ({ app, front }) => {
  const left = (prePackageAmount: number) => ({ [statistics]: ok({ prePackageAmount }) })
  await app.open(applications, { user: 'clerk', answers: left(100) })
  await expect(front.getByText('封包号').first()).toBeVisible()
  // The amount changes between the list and the form, so 200.00 shows that the form asks for
  // itself and doesn't take over the 100.
  app.answer(left(200))
  await app.press('新建')
  const pending = front.getByRole('textbox').first()
  await expect(pending).toHaveValue('200.00')

  app.answer(left(300))
  // 250 is more than the 200 on screen but less than the 300 now left. Submitting has to fetch the
  // amount before comparing, or it would complain wrongly.
  await front.getByPlaceholder('封包金额不能大于待封包金额').fill('250')
  await app.press('提交')
  await expect(pending).toHaveValue('300.00')
  await expect(front.getByText('封包金额不能大于待封包金额', { exact: true })).toBeHidden()
  await app.press('提交')
  const apply = 'POST /generalmgtapi/bc-stationop/packagent/apply'
  // Meanwhile 240 is left, less than the 250 applied for. The refusal makes the form ask again,
  // and the field falls from 300.00 to 240.00.
  app.answer({ ...left(240), [apply]: fail('1', '封包金额不能大于待封包金额') })
  await app.confirm('提交')
  await expect(pending).toHaveValue('240.00')
})

test('nobody decides about what they cannot see', async ({ app, front, page }) => {
  await app.open('pages/generalmgt/packetDepositApprove/packagent/details', {
    query: { id: 1 },
    answers: {
      'GET /generalmgtapi/bc-stationop/packagent/getDetailById': fail('1', '系统繁忙'),
    },
  })
  await expect(front.getByText('系统繁忙')).toBeVisible()
  // Looked for after the error has appeared, because a page that is still loading might not show
  // the button either.
  await expect(page.getByRole('button', { name: '通过' })).toBeHidden()
})

/*
 * Drives the whole back end through its requests, with a fresh `visitor` for each test, so no test
 * sees another's changes. Covered are signing in and out, signed file addresses, and returns on
 * which two people work at once. `use` switches the token that the following asks are made with.
 */
import { expect, test } from 'vitest'
import { sampleCode, samplePassword } from './data/people'
import { visitor } from './visitor'

const user = '/sysmgtapi/bc-userauth/user'

test('a password and an SMS code lead to a session that lasts until the sign-out', async () => {
  const { backend, ask, use } = visitor()
  const username = backend.chain.people.manager.phone
  const refused = await ask('POST /sysmgtapi/bc-auth/pre/check', { username, password: 'wrong' })
  expect(refused.body.code).not.toBe('0')

  const check = await ask('POST /sysmgtapi/bc-auth/pre/check', {
    username,
    password: samplePassword,
  })
  // The same `extToken` serves both attempts below, so a wrong code must not use it up.
  const grant = { grant_type: 'mobile_code', extToken: check.body.data.extToken }
  const basic = { authorization: 'Basic x' }
  const token = (code: string) =>
    ask('POST /sysmgtapi/bc-auth/oauth/token', { ...grant, verificationCode: code }, basic)
  expect((await token('000000')).body.access_token).toBeUndefined()
  use((await token(sampleCode)).body.access_token)

  expect((await ask(`GET ${user}/getCurrentUserSimpleInfo`)).body.data.orgType).toBe('80')
  await ask('DELETE /sysmgtapi/bc-auth/token/logout')
  // The token is still sent, but no session belongs to it any more.
  expect((await ask(`GET ${user}/getCurrentUserSimpleInfo`)).status).toBe(401)
})

test('a file sent to a signed address can be read back, and only there', async () => {
  const { backend, ask, use } = visitor()
  use(backend.signIn('clerk'))
  // In a query "+" stands for a space and "%23" for "#", so the key is read as "头像 1#.png" at its
  // end. This checks that odd characters survive signing, storing and reading.
  const file = 'bucketName=vudez-bc-employee-pre&objectKey=a/rovavEri/头像+1%23.png'
  const address = (kind: string) => ask(`GET /sysmgtapi/bc-content/ObsOps/get${kind}Url?${file}`)
  const png = { 'content-type': 'image/png' }
  const bytes = new Uint8Array([137, 80, 78, 71])

  const upload = (
    await ask(`GET /sysmgtapi/bc-content/ObsOps/getUploadUrl?${file}&contentType=image/png`)
  ).body as string
  // One more character at the end of the address is enough to break the signature.
  expect((await ask(`PUT ${upload}0`, bytes, png)).status).toBe(403)
  expect((await ask(`PUT ${upload}`, bytes, png)).status).toBe(200)

  const download = (await address('Download')).body as string
  expect((await ask(`GET ${download}`)).body).toEqual(bytes)
})

test('nobody approves a return that was withdrawn, and no more goods leave a store than it has', async () => {
  const { backend, ask, use } = visitor()
  // Both sessions belong to one back end, so what the clerk does changes what the manager finds.
  const [clerk, manager] = [backend.signIn('clerk'), backend.signIn('manager')]
  const returns = 'POST /cstoreopapi/bc-procure/orderRtnPlat'
  const list = { pageNo: 1, pageSize: 10, condition: [{ field: '=approvalStatus', value: '1' }] }
  use(manager)
  // Needs two returns waiting for approval. Both copies are kept and go stale on purpose.
  const [first, second] = (await ask(`${returns}/pageOrderRtnPlatAuditList`, list)).body.data.rows
  const decide = (bill: object, step = 'audit') =>
    ask(`${returns}/${step}`, { orderRtnList: [bill], approvalStatus: '1' })

  use(clerk)
  await ask(`${returns}/unSubmit`, { orderRtnList: [first] })
  use(manager)
  // The manager still sends the copy from before the withdrawal.
  expect((await decide(first)).body.msg).toBe('退货申请已被他人修改，请刷新后重试')

  await decide(second)
  const { rows } = (await ask(`${returns}/pageOrderRtnPlatAuditList`, list)).body.data
  // One return was withdrawn and the other approved, so none may be left waiting.
  expect(rows).toEqual([])
  // `second` was read before its approval, so the version is set by hand; the call then gets as
  // far as the stock check.
  const converted = await decide({ ...second, version: '2' }, 'convertBill')
  expect(converted.body.msg).toBe('商品10010019库存不足')
})

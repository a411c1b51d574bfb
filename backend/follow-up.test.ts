/*
 * Plays through work that passes between people or comes back after a while, by calling the sample
 * back end as a client would. Each test makes its own visitor, so nothing carries over from one to
 * the next. The visitor asks as whoever was last handed to use, which is how one test can switch
 * between supervisor and manager.
 */
import { expect, test, vi } from 'vitest'
import { visitor } from './visitor'

const api = '/dryopapi/supopsrv/mgta'
const page = { pageQuery: { pageNum: 1, pageSize: 10 } }

test('only the person named for it accepts what a store has mended', async () => {
  const { backend, ask, use } = visitor()
  // Asks anew on each call and as the person signed in at that moment, so the same function shows
  // both views.
  const waiting = async () => {
    const status = 'SV_REFORM_STATUS-2'
    return (await ask(`POST ${api}/reform-accept/page`, { ...page, status })).body.data.list
  }
  use(backend.signIn('supervisor'))
  const [{ id, currentFlow }] = await waiting()
  const verdict = {
    status: 'SV_ACCEPT_FLOW_STATUS-2',
    acceptNote: '审批通过',
    flowIds: [currentFlow.id],
  }

  use(backend.signIn('manager'))
  expect(await waiting()).toEqual([])
  // The refusal must leave the case untouched, because the very same verdict has to succeed for
  // the supervisor below.
  expect((await ask(`POST ${api}/reform-accept/accept`, verdict)).body.success).toBe(false)
  use(backend.signIn('supervisor'))
  expect((await ask(`POST ${api}/reform-accept/accept`, verdict)).body.success).toBe(true)
  use(backend.signIn('manager'))
  // Read as the manager, to show that the verdict reaches the other side.
  const { data } = (await ask(`GET ${api}/reform/detail?reformId=${id}`)).body
  expect(data).toMatchObject({ status: 'SV_REFORM_STATUS-3', acceptNote: '审批通过' })
})

test('everybody reads for themselves', async () => {
  const { backend, ask, use } = visitor()
  const unread = async () =>
    (await ask(`POST ${api}/policy/feedbackPage`, { ...page, received: 0 })).body.data.list
  use(backend.signIn('supervisor'))
  const [{ id }] = await unread()
  await ask(`POST ${api}/policy/receive`, { id, feedback: '已阅' })
  // One notice fewer for the supervisor, while the manager still has both: receipts are kept by
  // person.
  expect(await unread()).toHaveLength(1)
  use(backend.signIn('manager'))
  expect(await unread()).toHaveLength(2)
})

test('a problem is handled a while after it was reported, and again if that did not solve it', async () => {
  // Has to come before the visitor, so that timers the back end sets are under the test's control.
  vi.useFakeTimers()
  const { backend, ask, use } = visitor()
  use(backend.signIn('manager'))
  const reported = async () =>
    (await ask(`POST ${api}/feedback/page`, { ...page, status: '2' })).body.data.list[0]
  await ask(`POST ${api}/feedback/save`, { content: '加油机照明不亮', pictures: [] })
  // Not handled yet, so the first entry with status '2' is still an older one.
  expect((await reported()).content).not.toBe('加油机照明不亮')
  vi.advanceTimersByTime(60_000)
  expect(await reported()).toMatchObject({ content: '加油机照明不亮', signStatus: '0' })

  const { id } = await reported()
  await ask(`POST ${api}/feedback/sign`, { id, signStatus: '2', signContent: '仍不亮' })
  // Signing with '2' says that the problem remains. The report keeps that remark until it has been
  // handled again, which then clears it.
  expect(await reported()).toMatchObject({ signStatus: '2', signContent: '仍不亮' })
  vi.advanceTimersByTime(60_000)
  expect(await reported()).toMatchObject({ signStatus: '0', signContent: '' })
  vi.useRealTimers()
})

test('what has to be repaired becomes an order, and keeps its supplement in a second round', async () => {
  const { backend, ask, use } = visitor()
  use(backend.signIn('manager'))
  const device = '/devicemgtapi/bc-device'
  const orders = `${device}/repair/repairManage/repairOrder`
  const list = async (...statusList: number[]) =>
    (await ask(`POST ${orders}/listOrders`, { data: { statusList } })).body.data.rows
  const [{ id }] = (
    await ask(`POST ${device}//operate/devWeeklyDetail/listWeeklyDetails`, { data: {} })
  ).body.data.rows
  await ask(`POST ${device}//operate/devWeeklyDetail/saveWeeklyDetail`, [
    { id, problemDes: '灭火器失压', selfRepire: '1' },
  ])
  await ask(`POST ${device}/operate/maintain/devServiceRecord/saveDevServiceRecord`, {
    deviceCode: 'S5101001001',
    deviceName: '1号加油机',
    turnRepair: '1',
  })
  // The order saved last comes first. The list must match in length too, so exactly these two
  // orders may have status 2. The record sent no department; it is filled in from the person
  // signed in.
  expect(await list(2)).toMatchObject([
    { projectName: '1号加油机维修', deptCode: 'S-51-01-001' },
    { projectName: '灭火器失压' },
  ])

  const [order] = await list(42)
  // The steps build on each other and have to be sent in this order. Afterwards the same order
  // must again be found under the status it started from.
  for (const step of ['firstExamBack', 'comitWait', 'comSure'])
    await ask(`POST ${orders}/${step}`, [{ id: order.id }])
  expect(await list(42)).toContainEqual(expect.objectContaining({ id: order.id }))
})

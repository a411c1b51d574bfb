/*
 * Checks how `VerdictService` turns the different ways of saying yes or no into one `msg` or a
 * `Refusal`; `httpRequest` is mocked, so each case sets the raw answer.
 */
import { expect, test, vi } from 'vitest'
import { Refusal } from './errors'
import { httpRequest } from './request'
import { VerdictService } from './verdict-service'

vi.mock('./request', () => ({ httpRequest: vi.fn() }))

const { visits } = new (class extends VerdictService {
  visits = this.post('/visits')
})()

// The last case says nothing about success, which counts as done.
test.each([
  { success: true, message: '好' },
  { isSuccess: true, msg: '好' },
  { code: '0', msg: '好' },
  { msg: '好' },
])('says in one way what was done: %j', async (answer) => {
  vi.mocked(httpRequest).mockResolvedValueOnce({ ...answer, data: [1] })
  await expect(visits()).resolves.toMatchObject({ msg: '好', data: [1] })
})

// In the second case `isSuccess: false` decides, although the code is "0".
test.each([
  { success: false, message: '您没有督导权限', data: [1] },
  { code: '0', isSuccess: false, msg: '您没有督导权限' },
])('fails with the back end’s own words where it did not do it: %j', async (answer) => {
  vi.mocked(httpRequest).mockResolvedValueOnce(answer)
  const error = await visits().catch((error) => error)
  expect(error).toBeInstanceOf(Refusal)
  expect(error.msg).toBe('您没有督导权限')
})

import { expect, test, vi } from 'vitest'
import { currentPage, type Page } from '@/platform/pages'
import { NoAnswer, Refusal } from '@/request/errors'
import { ifAny } from './if-any'
import { announceFailure } from './page-view'

vi.mock('@/platform/pages', () => ({ currentPage: vi.fn() }))
vi.mock('./page-view', () => ({ announceFailure: vi.fn() }))

test('a refusal is an empty answer, and a page says it once of each endpoint', async () => {
  for (const page of [{}, {}]) {
    vi.mocked(currentPage).mockReturnValue(page as Page)
    for (const url of ['/posts', '/stock', '/posts']) {
      const refusal = Object.assign(new Refusal('未查询到数据'), { url })
      await expect(ifAny(Promise.reject(refusal))).resolves.toEqual({})
    }
  }
  expect(announceFailure).toHaveBeenCalledTimes(4)
  await expect(ifAny(Promise.reject(new NoAnswer('请求超时')))).rejects.toThrow('请求超时')
})

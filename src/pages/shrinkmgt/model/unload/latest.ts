import { ifAny } from '@/context'
import type { Refusal } from '@/request/errors'

/**
 * What the back end has by now. Where there is nothing yet it may refuse to answer; what was there
 * before isn't gone for that.
 */
export async function latest<Data>(
  call: Promise<{ data: Data }>,
  before: Data,
  tell: (refusal: Refusal) => void = () => {},
) {
  const answer = await ifAny(call, tell)
  return 'data' in answer ? answer.data : before
}

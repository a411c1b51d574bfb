import type { ApiResponse } from '@/config/request'
import type { StoreOutcome } from '@/config/service'
import { Failure } from '@/platform/errors'

/** Fails when the back end answers that it didn't do what was asked. */
export async function done<Answer extends ApiResponse & StoreOutcome>(
  call: Promise<Answer>,
  refusal = '操作失败，请稍后重试',
): Promise<Answer> {
  const answer = await call
  const { code, msg, isSuccess = code === '0' } = answer
  if (!isSuccess) throw new Failure(msg || refusal)
  return answer
}

import type { ApiResponse, RequestError } from '@/config/request'
import { usePageView } from '@/context'

/** The supervision back end says in its answer whether it did what was asked. */
interface Outcome {
  success: boolean
  msg?: string
  message?: string
}

const refused = 'refused'

export const isRefusal = (error: unknown) => (error as RequestError).code === refused

/** Fails for a refusal as for a broken connection, with the back end's words as the error's `msg`. */
export async function accepted<Answer extends Outcome>(call: Promise<Answer>) {
  const answer = await call
  const msg = answer.message || answer.msg || ''
  if (!answer.success) throw { code: refused, msg: msg || '操作失败，请稍后重试' }
  return { ...answer, msg }
}

/** Asks for data. A failure is told to the user and gives undefined. */
export function useAnswers() {
  const view = usePageView()

  return async function ask<Data>(
    call: Promise<ApiResponse<Data> & Outcome>,
  ): Promise<Data | undefined> {
    try {
      return (await accepted(call)).data
    } catch (error) {
      view.showToast({ message: (error as RequestError).msg, icon: '' })
      return undefined
    }
  }
}

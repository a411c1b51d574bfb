import { readonly, ref } from 'vue'
import type { RequestError } from '@/config/request'
import { usePageView, useRefresh } from '@/context'
import { usePageTimer } from '@/platform/pages'

interface SubmitOptions<Args extends unknown[], Answer> {
  send: (...args: Args) => Promise<Answer>
  /** Said after success: a text, or one made of the answer. */
  success?: string | ((answer: Answer) => string | undefined)
  /** Ms from the success to going back to the page below, which is marked to load again. */
  leaveAfter?: number
  then?: (answer: Answer, ...args: Args) => unknown
  /** Answers true when it has told the user itself. */
  failed?: (error: RequestError) => boolean
  failureIcon?: string
}

/**
 * Sends once. It stays locked from the first tap until the failure is shown, or the page has left;
 * nothing is ever sent again by itself.
 */
export function useSubmit<Args extends unknown[], Answer>(options: SubmitOptions<Args, Answer>) {
  const { send, success, leaveAfter, then, failed, failureIcon = '' } = options
  const view = usePageView()
  const { backRefresh } = useRefresh()
  const later = usePageTimer()
  const busy = ref(false)

  async function submit(...args: Args) {
    if (busy.value) return
    busy.value = true
    try {
      const answer = await send(...args)
      const said = typeof success === 'function' ? success(answer) : success
      if (said) view.showToast(said)
      await then?.(answer, ...args)
      if (leaveAfter !== undefined) later(() => backRefresh(), leaveAfter)
      else busy.value = false
    } catch (error) {
      busy.value = false
      if (!failed?.(error as RequestError)) {
        view.showToast({ message: (error as RequestError).msg, icon: failureIcon })
      }
    }
  }

  return { busy: readonly(busy), submit }
}

import { readonly, ref } from 'vue'
import type { RequestError } from '@/config/request'
import { usePageView, useRefresh, type ToastOptions } from '@/context'
import { usePageTimer } from '@/platform/pages'
import { useAsk, type Question } from './ask'

export interface Sending<Answer = unknown> {
  send: () => Promise<Answer>
  /** Said after success, or made of the answer. */
  success?: string | ToastOptions | ((answer: Answer) => string | undefined)
  then?: (answer: Answer) => unknown
  /** Ms from the success to going back to the page below, which is marked to load again. */
  leaveAfter?: number
  /** Answers true when it has told the user itself. */
  failed?: (error: RequestError) => boolean
  failureIcon?: string
}

/**
 * Sends once. It stays locked from the first tap until the failure is shown, or the page has left;
 * nothing is ever sent again by itself.
 */
export function useSubmit() {
  const view = usePageView()
  const { backRefresh } = useRefresh()
  const later = usePageTimer()
  const busy = ref(false)

  async function submit<Answer>(sending: Sending<Answer>) {
    if (busy.value) return
    busy.value = true
    const { send, success, then, leaveAfter, failed, failureIcon = '' } = sending
    try {
      const answer = await send()
      const said = typeof success === 'function' ? success(answer) : success
      if (said) view.showToast(said)
      await then?.(answer)
      if (leaveAfter === undefined) busy.value = false
      else later(() => backRefresh(), leaveAfter)
    } catch (error) {
      busy.value = false
      const { msg } = error as RequestError
      if (!failed?.(error as RequestError)) view.showToast({ message: msg, icon: failureIcon })
    }
  }

  return { busy: readonly(busy), submit }
}

interface Act<Answer> extends Sending<Answer> {
  /** Why it can't be done now, if so. */
  refusal?: string | false
  question: string | Question
}

/** What a button of a row or a page does: refuse, or ask, send, tell. */
export function useConfirmThenAct() {
  const view = usePageView()
  const ask = useAsk()
  const { busy, submit } = useSubmit()

  async function act<Answer>({ refusal, question, ...sending }: Act<Answer>) {
    if (refusal) view.showToast({ message: refusal, icon: '' })
    else if (await ask(question)) await submit(sending)
  }

  return { busy, act }
}

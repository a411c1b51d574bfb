import { readonly, ref } from 'vue'
import type { RequestError } from '@/config/request'
import { router } from '@/config/router'
import { usePageView, useRefresh, type ToastOptions } from '@/context'
import { usePageTimer } from '@/platform/pages'
import { useAsk, type Question } from './ask'

export interface Sending<Answer = unknown> {
  /** False: the user has thought better of it, and nothing follows. */
  send: () => Promise<Answer | false>
  /** Said after success, or made of the answer. */
  success?: string | ToastOptions | ((answer: Answer) => string | ToastOptions | undefined)
  then?: (answer: Answer) => unknown
  /** Ms from the success to going back to the page below, which is marked to load again. */
  leaveAfter?: number
  /** The page below closes too: both are steps of one form. */
  leaveBoth?: boolean
  /** Opened in this page's place, instead of going back. */
  leaveFor?: string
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
  const { backRefresh, backRefreshTwoPages, markBelow } = useRefresh()
  const later = usePageTimer()
  const busy = ref(false)

  async function submit<Answer>(sending: Sending<Answer>) {
    if (busy.value) return
    busy.value = true
    const { send, success, then, failed, failureIcon = '' } = sending
    const { leaveAfter, leaveBoth, leaveFor } = sending
    try {
      const answer = await send()
      if (answer === false) return void (busy.value = false)
      const said = typeof success === 'function' ? success(answer) : success
      if (said) view.showToast(said)
      await then?.(answer)
      if (leaveAfter === undefined) return void (busy.value = false)
      // Users who don't wait find the page below up to date, too.
      markBelow()
      if (leaveBoth) later(() => backRefreshTwoPages(), leaveAfter)
      else if (!leaveFor) later(() => backRefresh(), leaveAfter)
      else later(() => router.push({ path: leaveFor, mode: 'redirectTo' }), leaveAfter)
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
  refusal?: string | ToastOptions | false
  /** Without one it is sent at once. */
  question?: string | Question
}

/** What a button of a row or a page does: refuse, or ask, send, tell. */
export function useConfirmThenAct() {
  const view = usePageView()
  const ask = useAsk()
  const { busy, submit } = useSubmit()

  async function act<Answer>({ refusal, question, ...sending }: Act<Answer>) {
    if (refusal) {
      view.showToast(typeof refusal === 'string' ? { message: refusal, icon: '' } : refusal)
    } else if (!question || (await ask(question))) await submit(sending)
  }

  return { busy, act }
}

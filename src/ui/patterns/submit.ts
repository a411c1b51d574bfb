import { readonly, ref } from 'vue'
import type { RequestError } from '@/config/request'
import { router } from '@/config/router'
import { usePageView, useRefresh, type ToastOptions } from '@/context'
import { usePage, usePageTimer } from '@/platform/pages'
import { useAsk, type Question } from './ask'

export interface Sending<Answer = unknown> {
  /** Why it can't be done now, if so. */
  refusal?: string | ToastOptions | false
  /** Asked first; without one it is sent at once. */
  question?: string | Question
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
 * What a button does that changes something: refuse, or ask, send, tell, leave. It stays locked from
 * the sending until the failure is shown, or the page has left; nothing is ever sent again by itself.
 */
export function useSubmit() {
  const view = usePageView()
  const ask = useAsk()
  const { backRefresh, backRefreshTwoPages, markBelow } = useRefresh()
  const later = usePageTimer()
  const page = usePage()
  const busy = ref(false)

  async function submit<Answer>({ refusal, question, ...sending }: Sending<Answer>) {
    if (busy.value) return
    if (refusal) {
      view.showToast(typeof refusal === 'string' ? { message: refusal, icon: '' } : refusal)
    } else if (!question || (await ask(question))) await sendOnce(sending)
  }

  async function sendOnce<Answer>(sending: Sending<Answer>) {
    const { send, success, then, failed, failureIcon = '' } = sending
    busy.value = true
    try {
      const answer = await send()
      if (answer === false) return void (busy.value = false)
      const said = typeof success === 'function' ? success(answer) : success
      if (said) view.showToast(said)
      await then?.(answer)
      if (sending.leaveAfter === undefined) busy.value = false
      else leave(sending)
    } catch (error) {
      busy.value = false
      const { msg } = error as RequestError
      if (!failed?.(error as RequestError)) view.showToast({ message: msg, icon: failureIcon })
    }
  }

  function leave<Answer>({ leaveAfter = 0, leaveBoth, leaveFor }: Sending<Answer>) {
    // Users who don't wait lose nothing, and find the page below up to date.
    if (page) page.isDone = true
    markBelow()
    later(() => {
      if (leaveFor) router.push({ path: leaveFor, mode: 'redirectTo' })
      else if (router.isFirstPage()) router.back()
      else if (leaveBoth) backRefreshTwoPages()
      else backRefresh()
    }, leaveAfter)
  }

  return { busy: readonly(busy), submit }
}

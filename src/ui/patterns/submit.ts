import { readonly, ref } from 'vue'
import { router } from '@/app/router'
import { announce, announceFailure, usePageView, useRefresh, type ToastOptions } from '@/context'
import { usePageNeeds } from '@/context/page-needs'
import {
  currentPage,
  onBackPress,
  onUnload,
  tellSaved,
  usePage,
  usePageTimer,
} from '@/platform/pages'
import type { RequestError } from '@/request/request'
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
  /** Handed to the page that is marked: a hand-over's `result`. */
  result?: { info: unknown; from: string }
  /** Opened in this page's place, instead of going back. */
  leaveFor?: string
  /** Answers true when it has told the user itself. */
  failed?: (error: RequestError) => boolean
  failureIcon?: string
}

/**
 * What a button does that changes something: refuse, or ask, send, tell, leave. It stays locked from
 * the sending until the failure is shown, or the page has left; nothing is ever sent again by itself,
 * nor before all is there that the page needs.
 *
 * Whoever leaves meanwhile hears how it ended on the page that shows then, and finds the page below
 * up to date. What else would follow (`then`, `failed`) ends with the page.
 */
export function useSubmit() {
  const view = usePageView()
  const ask = useAsk()
  const { markBelow, markBelowBoth } = useRefresh()
  const later = usePageTimer()
  const page = usePage()
  const needs = usePageNeeds()
  const busy = ref(false)
  let closed = false
  let leavesBoth = false

  onUnload(() => (closed = true))
  onBackPress((source) => {
    if (source === 'app' || !leavesBoth) return
    router.back({ delta: 2 })
    return true
  })

  function lock(locked: boolean, leaves = false) {
    busy.value = locked
    if (page) page.isDone = locked && leaves
  }

  async function submit<Answer>({ refusal, question, ...sending }: Sending<Answer>) {
    if (busy.value) return
    const missing = [...needs].find(({ loading, loaded, failed }) => loading || !loaded || failed)
    if (missing) view.fail(missing.loading ? '正在加载，请稍候' : '加载失败，请重新加载')
    else if (typeof refusal === 'string') view.fail(refusal)
    else if (refusal) view.showToast(refusal)
    else if (!question || (await ask(question))) await sendOnce(sending)
  }

  async function sendOnce<Answer>(sending: Sending<Answer>) {
    const { send, failed, failureIcon, leaveAfter } = sending
    lock(true, leaveAfter !== undefined)
    try {
      const answer = await send()
      if (answer !== false) await succeed(answer, sending)
      if (answer !== false && leaveAfter !== undefined) return
    } catch (error) {
      if (closed || !failed?.(error as RequestError)) announceFailure(error, failureIcon)
    }
    lock(false)
  }

  async function succeed<Answer>(answer: Answer, sending: Sending<Answer>) {
    const { success, then, leaveAfter, leaveBoth, leaveFor, result } = sending
    const said = typeof success === 'function' ? success(answer) : success
    if (said) announce(said)
    if (closed || leaveAfter !== undefined)
      (leaveBoth ? markBelowBoth : markBelow)(result?.info, result?.from)
    if (closed) return
    const isSaved = said && leaveAfter === undefined
    if (isSaved) tellSaved(page)
    try {
      await then?.(answer)
    } catch (error) {
      // What has been sent isn't to be sent again.
      view.fail(error)
    }
    // What followed may have filled the form anew.
    if (isSaved) tellSaved(page)
    if (leaveAfter === undefined) return
    leavesBoth = leaveBoth === true
    later(() => {
      if (page !== currentPage()) return
      if (leaveFor) router.push({ path: leaveFor, mode: 'redirectTo' })
      else router.back({ delta: leaveBoth ? 2 : 1 })
    }, leaveAfter)
  }

  return { busy: readonly(busy), submit }
}

import { reactive, readonly, ref, type ToRefs } from 'vue'
import { router } from '@/app/router'
import { announce, announceFailure, usePageView, useRefresh, type ToastOptions } from '@/context'
import { usePageNeeds, type PageNeed } from '@/context/page-needs'
import { TooLate } from '@/platform/errors'
import {
  onBackPress,
  onUnload,
  pageBelow,
  tellSaved,
  usePage,
  usePageTimer,
} from '@/platform/pages'
import { NoAnswer, type RequestError } from '@/request/errors'
import { useAsk, type Question } from './ask'

/** Something that was loaded, with the same marks as refs or plain. */
type Need = Omit<PageNeed, 'reload'>

export interface Sending<Answer = unknown> {
  /** Why it can't be done now, if so. */
  refusal?: string | ToastOptions | false
  /** What it isn't sent without, beside what the whole page needs: a look-up, for instance. */
  needs?: (Need | ToRefs<Need>)[]
  /** Asked first; without one it is sent at once. */
  question?: string | Question
  /** False: the user has thought better of it, and nothing follows. */
  send: () => Promise<Answer | false>
  /**
   * Whoever sends it twice has it twice, and is asked first if the last try got no answer. By default
   * that is so for what the page leaves after.
   */
  creates?: boolean
  /** The user has to wait for the answer; by default after the second step of a form. See below. */
  hold?: boolean
  /** Said after success, or made of the answer. */
  success?: string | ToastOptions | ((answer: Answer) => string | ToastOptions | undefined)
  /** Happens also when the user has left the page: what was sent is gone from the phone, for instance. */
  onAccepted?: (answer: Answer) => unknown
  /** Ends with the page. */
  next?: (answer: Answer) => unknown
  /** The page closes after the success, and the page below is marked to load again. */
  leave?: {
    /** Ms from the success. */
    after: number
    /** How many pages back, 2 after a form of two steps; or a path, opened in this page's place. */
    to?: 1 | 2 | string
    /** Handed to the page that is marked: a hand-over's `result`. */
    result?: { info: unknown; from: string }
  }
  /** Answers true when it has told the user itself. */
  failed?: (error: RequestError) => boolean
  failureIcon?: string
  /** Said of a failure that has no words of its own. */
  failureText?: string
}

/** Forms whose last try got no answer: what was sent may be there already. */
const inDoubt = new WeakSet<object>()

/** Says before the question that the last try may have come through. */
function withDoubt(question: string | Question = '仍要提交吗？'): Question {
  const { message = '', ...box } = typeof question === 'string' ? { message: question } : question
  return { ...box, message: `上次提交没有收到结果，可能已经成功。${message}` }
}

/**
 * What a button does that changes something: refuse, or ask, send, tell, leave. It stays locked from
 * the sending until the failure is shown, or the page has left; nothing is ever sent again by itself,
 * nor before all is there that the page needs.
 *
 * Whoever leaves meanwhile is followed: they hear how it ended on the page that shows then, and find
 * the page below up to date. What else would follow (`next`, `failed`) ends with the page. After a
 * failure the lists below load again.
 *
 * `hold` keeps them on the page instead, where they would meet what is being sent a second time: in
 * the first step of the same form, or waiting on the phone.
 */
export function useSubmit() {
  const view = usePageView()
  const ask = useAsk()
  const { markBelow, outdateLists } = useRefresh()
  const later = usePageTimer()
  const page = usePage()!
  const pageNeeds = usePageNeeds()
  const busy = ref(false)
  let closed = false
  let leavesBoth = false
  const ownForm = {}
  const firstStep = pageBelow(1, page)
  /** Whoever goes back to the first step opens the second one anew, but it is the same form. */
  const formOf = ({ leave }: Pick<Sending, 'leave'>) => (leave?.to === 2 && firstStep) || ownForm

  onUnload(() => (closed = true))
  onBackPress((source) => {
    if (page.leaving === 'held') view.fail('正在处理，请稍候')
    else if (source === 'user' && leavesBoth) router.back({ delta: 2 })
    else return
    return true
  })

  async function submit<Answer>({ refusal, needs = [], question, ...sending }: Sending<Answer>) {
    if (busy.value) return
    const { creates = sending.leave !== undefined } = sending
    const missing = [...pageNeeds, ...needs.map((need) => reactive(need) as Need)].find(
      ({ loading, loaded, failed }) => loading || !loaded || failed,
    )
    const asked = creates && inDoubt.has(formOf(sending)) ? withDoubt(question) : question
    if (missing) view.fail(missing.loading ? '正在加载，请稍候' : '加载失败，请重新加载')
    else if (typeof refusal === 'string') view.fail(refusal)
    else if (refusal) view.showToast(refusal)
    else if (!asked || (await ask(asked))) await sendOnce({ ...sending, creates })
  }

  async function sendOnce<Answer>(sending: Sending<Answer>) {
    const { send, creates, failed, failureIcon, failureText, leave } = sending
    const { hold = leave?.to === 2 } = sending
    busy.value = true
    page.leaving = hold ? 'held' : undefined
    try {
      const answer = await send()
      page.leaving = answer !== false && leave ? 'free' : undefined
      if (answer !== false) await succeed(answer, sending)
      if (answer !== false && leave) return
    } catch (error) {
      page.leaving = undefined
      if (creates) inDoubt[error instanceof NoAnswer ? 'add' : 'delete'](formOf(sending))
      const isTold = error instanceof TooLate || (!closed && failed?.(error as RequestError))
      if (!isTold) announceFailure(error, failureIcon, failureText)
      outdateLists(error)
    }
    busy.value = false
  }

  async function succeed<Answer>(answer: Answer, sending: Sending<Answer>) {
    const { creates, success, onAccepted, next, leave } = sending
    const { to = 1, result } = leave ?? {}
    leavesBoth = to === 2
    if (creates) inDoubt.delete(formOf(sending))
    const said = typeof success === 'function' ? success(answer) : success
    if (said) announce(said)
    await follow(onAccepted, answer)
    if (closed || leave) markBelow(result?.info, result?.from, to === 2 ? 2 : 1)
    if (closed) return
    const isSaved = said || leave
    if (isSaved) tellSaved(page)
    await follow(next, answer)
    // What followed may have filled the form anew.
    if (isSaved) tellSaved(page)
    if (!leave) return
    later(() => {
      if (typeof to === 'string') router.push({ path: to, mode: 'redirectTo', by: page })
      else router.back({ delta: to, by: page })
    }, leave.after)
  }

  /** What has been sent isn't to be sent again, whatever goes wrong after it. */
  async function follow<Answer>(step: Sending<Answer>['next'], answer: Answer) {
    try {
      await step?.(answer)
    } catch (error) {
      view.fail(error)
    }
  }

  return { busy: readonly(busy), submit }
}

import type { ShallowRef } from 'vue'
import { showModal } from '@/platform/dialogs'
import { failureText } from '@/platform/errors'
import { usePagePause } from '@/platform/pages'
import { useEditGuard } from '@/ui/patterns/leave-guard'
import { useMasked } from '@/ui/patterns/masked'
import type { Pager } from '@/ui/patterns/pager'
import { useSubmit, type Sending } from '@/ui/patterns/submit'

export interface Form {
  validate(answer: (valid: boolean) => void): void
}

export interface RecordAction extends Pick<Sending, 'refusal' | 'question' | 'send' | 'creates'> {
  success: string
  /** The page closes after the success; otherwise what it shows is loaded again. */
  leave?: boolean
  /** How long (ms) the success stands there before that happens. */
  wait?: number
  /** Sent without a look at the form's rules. */
  unchecked?: boolean
}

export interface RecordActionsOptions {
  load?: () => Promise<unknown>
  /** Whose ticked rows are sent, instead: refused, too, they are loaded again. */
  list?: Pick<Pager<unknown>, 'reload' | 'refresh'>
  form?: Readonly<ShallowRef<Form | null>>
  /** What the user enters, once it is there: a back press asks before that is lost. */
  entries?: () => unknown
  /** Failures are confirmed in a box. */
  boxed?: boolean
}

/** What the buttons do with a record or with ticked rows: save, hand in, take back, decide. */
export function useRecordActions(options: RecordActionsOptions) {
  const { list, load = list?.reload, form, entries, boxed } = options
  const { busy, submit } = useSubmit()
  const pause = usePagePause()
  const masked = useMasked()
  const isValid = () => new Promise<boolean>((answer) => form!.value!.validate(answer))

  useEditGuard(() => entries?.())

  async function reloadAfter(wait: number) {
    await pause(wait)
    await load?.()
  }

  async function act({ leave, wait = 2000, unchecked, ...action }: RecordAction) {
    if (busy.value || (form && !unchecked && !(await isValid()))) return
    await submit({
      ...action,
      // What is entered meanwhile would neither be sent nor outlast the reload.
      send: () => masked(action.send),
      ...(leave ? { leave: { after: wait } } : { next: () => reloadAfter(wait) }),
      failed(error) {
        if (error.code !== 'none') void list?.refresh()
        return boxed ? tellInBox(error) : false
      },
    })
  }

  return { busy, act }
}

function tellInBox(error: unknown) {
  void showModal({ content: failureText(error), showCancel: false, confirmText: '确定' })
  return true
}

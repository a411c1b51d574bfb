import type { ShallowRef } from 'vue'
import type { RequestError } from '@/config/request'
import { showModal } from '@/platform/dialogs'
import { usePageTimer } from '@/platform/pages'
import { useConfirmThenAct } from '@/ui/patterns/submit'

interface Form {
  validate(answer: (valid: boolean) => void): void
}

type Act = Parameters<ReturnType<typeof useConfirmThenAct>['act']>[0]

interface RecordAction extends Pick<Act, 'refusal' | 'question' | 'send'> {
  success: string
  /** The page closes after the success; otherwise what it shows is loaded again. */
  leave?: boolean
  /** Sent without a look at the form's rules. */
  unchecked?: boolean
}

/** What the buttons do with a record or with ticked rows: save, hand in, take back, decide. */
export function useRecordActions(options: {
  load?: () => Promise<unknown>
  form?: Readonly<ShallowRef<Form | null>>
  /** Failures are confirmed in a box. */
  boxed?: boolean
}) {
  const { load, form, boxed } = options
  const { busy, act: send } = useConfirmThenAct()
  const later = usePageTimer()
  const isValid = () => new Promise<boolean>((answer) => form!.value!.validate(answer))

  async function reload() {
    await new Promise<void>((resolve) => later(resolve, readingTime))
    await load?.()
  }

  async function act({ leave, unchecked, ...action }: RecordAction) {
    if (busy.value || (form && !unchecked && !(await isValid()))) return
    await send({
      ...action,
      ...(leave ? { leaveAfter: readingTime } : { then: reload }),
      failed: boxed ? tellInBox : undefined,
    })
  }

  return { busy, act }
}

/** How long (ms) a success stands there before anything changes. */
const readingTime = 2000

export function tellInBox({ msg }: RequestError) {
  void showModal({ content: msg, showCancel: false, confirmText: '确定' })
  return true
}

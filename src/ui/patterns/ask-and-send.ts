import type { RequestError } from '@/config/request'
import { usePageView, type ConfirmOptions } from '@/context'
import { usePageTimer } from '@/platform/pages'

interface Sending<Answer> extends Omit<ConfirmOptions, 'callback' | 'beforeClose'> {
  send: () => Promise<Answer>
  /** The box closes after a failure, too; otherwise its button can be tapped again. */
  once?: boolean
  /** Deliberate wait in ms before it is sent. */
  wait?: number
  failureIcon?: string
}

/**
 * Asks in the page's confirm box and sends behind its waiting button. Answers what came back, and
 * nothing when the user cancelled or the box closed after a failure.
 */
export function useAskAndSend() {
  const view = usePageView()
  const later = usePageTimer()

  return <Answer>({ send, once, wait, failureIcon = '', ...question }: Sending<Answer>) =>
    new Promise<Answer | undefined>((resolve) => {
      let answer: Answer | undefined
      let sending = false
      view.showConfirm({
        ...question,
        callback: () => resolve(answer),
        async beforeClose(action, box) {
          if (sending) return
          if (action !== 'confirm') return box.done()
          sending = true
          box.showLoading()
          try {
            if (wait) await new Promise<void>((resolve) => later(resolve, wait))
            answer = await send()
            box.done()
          } catch (error) {
            view.showToast({ message: (error as RequestError).msg, icon: failureIcon })
            if (once) box.done()
            else box.hideLoading()
          } finally {
            sending = false
          }
        },
      })
    })
}

import { announceFailure, usePageView, useRefresh, type ConfirmOptions } from '@/context'

export interface Question extends Omit<ConfirmOptions, 'callback' | 'beforeClose'> {
  /** Said when the user picks the cancel button, or closes the box. */
  cancelled?: string
  closed?: string
  /** The box closes after a task that failed, too; otherwise the user can try again. */
  once?: boolean
  /** Class of the icon above a failure's text. */
  failureIcon?: string
}

/**
 * Asks in the page's confirm box; answers whether the user confirmed. With a task, the box waits
 * behind its busy button until that is done, tells its failure, and answers whether it was done.
 */
export function useAsk() {
  const view = usePageView()
  const { outdateLists } = useRefresh()

  return (question: string | Question, task?: () => Promise<unknown>) => {
    const { cancelled, closed, once, failureIcon, ...options } =
      typeof question === 'string' ? { message: question } : question
    let done = !task
    let waiting = false
    /** The user has closed the box while it waited: there is no second try. */
    let left = false

    return new Promise<boolean>((resolve) =>
      view.showConfirm({
        ...options,
        callback(action) {
          const said = { confirm: undefined, cancel: cancelled, close: closed }[action]
          if (said) view.showToast(said)
          resolve(action === 'confirm' && done)
        },
        async beforeClose(action, box) {
          if (waiting) return void (left = true)
          if (action !== 'confirm' || !task) return box.done()
          waiting = true
          box.showLoading()
          try {
            await task()
            done = true
          } catch (error) {
            announceFailure(error, failureIcon)
            outdateLists(error)
          }
          waiting = false
          if (done || once || left) box.done()
          else box.hideLoading()
        },
      }),
    )
  }
}

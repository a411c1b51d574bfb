import { usePageView, type ConfirmOptions } from '@/context'

export interface Question extends Omit<ConfirmOptions, 'callback' | 'beforeClose'> {
  /** Said when the user picks the cancel button, or closes the box. */
  cancelled?: string
  closed?: string
}

/** Asks in the page's confirm box; answers whether the user confirmed. */
export function useAsk() {
  const view = usePageView()

  return (question: string | Question) => {
    const { cancelled, closed, ...options } =
      typeof question === 'string' ? { message: question } : question
    return new Promise<boolean>((resolve) =>
      view.showConfirm({
        ...options,
        callback(action) {
          const said = { confirm: undefined, cancel: cancelled, close: closed }[action]
          if (said) view.showToast(said)
          resolve(action === 'confirm')
        },
      }),
    )
  }
}

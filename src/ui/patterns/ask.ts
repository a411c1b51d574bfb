import { usePageView, type ConfirmOptions } from '@/context'

interface Question extends Omit<ConfirmOptions, 'callback' | 'beforeClose'> {
  /** Said when the user picks the cancel button or closes the box. */
  cancelled?: string
  closed?: string
}

/** Asks in the page's confirm box; answers whether the user confirmed. */
export function useAsk() {
  const view = usePageView()
  return ({ cancelled, closed, ...options }: Question) =>
    new Promise<boolean>((resolve) =>
      view.showConfirm({
        ...options,
        callback(action) {
          const said = { cancel: cancelled, close: closed, confirm: undefined }[action]
          if (said) view.showToast(said)
          resolve(action === 'confirm')
        },
      }),
    )
}

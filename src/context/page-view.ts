import { shallowRef, type ShallowRef } from 'vue'
import { failureText, TooLate } from '@/platform/errors'
import { emit, listen } from '@/platform/events'
import { currentPage, usePage, type Page } from '@/platform/pages'
import type { Size } from '@/utils/format'

export interface ToastOptions {
  message?: string
  /** Class of the icon above the text, a check mark if absent; an empty text shows none. */
  icon?: string
  image?: {
    url: string
    mode?: 'scaleToFill' | 'aspectFit' | 'aspectFill' | 'widthFix'
    style?: string
  }
  /** How long it stays, in milliseconds. */
  duration?: number
  /** Ending of the box's background class "cl-bg-…". */
  type?: string
  /** The page draws its own title bar. */
  customNav?: boolean
  padding?: Size
  onClose?: () => void
}

export type ConfirmAction = 'confirm' | 'cancel' | 'close'

export interface ConfirmOptions {
  title?: string
  message?: string
  width?: string
  showCancelButton?: boolean
  cancelButtonText?: string
  showConfirmButton?: boolean
  confirmButtonText?: string
  closeOnClickModal?: boolean
  /** Endings of the labels' colour classes "cl-color-…". */
  cancelTextColor?: string
  confirmTextColor?: string
  /** Closes by itself after so many milliseconds. */
  duration?: number
  callback?: (action: ConfirmAction) => void
  /** Holds the box open until `done` is called. */
  beforeClose?: (
    action: ConfirmAction,
    box: { done: () => void; showLoading: () => void; hideLoading: () => void },
  ) => void
}

/**
 * Tells something on whichever page shows: how it ended what the user has sent, for instance. A
 * plain text is the message.
 */
export const announce = (toast: ToastOptions | string) => emit('toast', toast)
export function announceFailure(reason: unknown, icon = '', otherwise?: string) {
  if (reason instanceof TooLate) return
  announce({ message: failureText(reason, otherwise), icon })
}
export const onAnnounced = (call: (toast: ToastOptions | string) => void) => listen('toast', call)

export type SpinnerTheme = 'default' | 'spin'

/** What covers a page while it waits. */
interface PageMask {
  loading?: boolean
  text?: string
  theme?: SpinnerTheme
  background?: string
  color?: string
}

const masks = new WeakMap<Page, ShallowRef<PageMask>>()

/** The mask of the page in which this is called. It can be shown before the page is drawn. */
export function usePageMask() {
  const page = usePage()
  const mask = (page && masks.get(page)) ?? shallowRef<PageMask>({})
  if (page) masks.set(page, mask)
  return {
    mask,
    showLoading(text?: string, theme?: PageMask['theme'], background = '', color?: string) {
      mask.value = { loading: true, text, theme, background, color }
    },
    hideLoading: () => void (mask.value = { ...mask.value, loading: false }),
  }
}

/** What a page asks of its own shell. */
export interface PageShell {
  showConfirm(options: ConfirmOptions): void
  /** A message to be confirmed. */
  showTips(message: string, callback?: ConfirmOptions['callback']): void
}

const shells = new WeakMap<Page, PageShell>()

/** `cl-page` calls it for the page in which it stands. */
export function provideShell(shell: PageShell) {
  const page = usePage()
  if (page) shells.set(page, shell)
}

export interface PageView extends PageShell {
  showLoading: ReturnType<typeof usePageMask>['showLoading']
  hideLoading(): void
  /** A plain text is the message. */
  showToast(toast: ToastOptions | string): void
  /** Says what went wrong: an error that was caught, or the page's own words. */
  fail(reason: unknown, icon?: string): void
}

/** The feedback of the page in which this is called. It speaks only while its page shows. */
export function usePageView(): PageView {
  const page = usePage()
  const { showLoading, hideLoading } = usePageMask()
  const shell = () => page && shells.get(page)
  const shows = () => page === currentPage()
  return {
    showLoading,
    hideLoading,
    showToast: (toast) => shows() && announce(toast),
    showConfirm: (options) => shell()?.showConfirm(options),
    showTips: (...tips) => shell()?.showTips(...tips),
    fail: (reason, icon) => shows() && announceFailure(reason, icon),
  }
}

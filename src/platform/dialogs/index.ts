import { reactive } from 'vue'
import { closeKeyboard } from '../keyboard'
import ActionSheet from './action-sheet.vue'
import { openLayer } from './layers'
import ModalBox from './modal-box.vue'

export interface ToastOptions {
  title: string
  icon?: 'none' | 'success' | 'error'
  duration?: number
  /** Says that an entry was refused: its typing ends, and the taps that left its field do nothing else. */
  stopsTap?: boolean
}

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  cancelColor?: string
  confirmText?: string
  confirmColor?: string
}

export const notice = reactive({
  toast: undefined as ToastOptions | undefined,
  loading: undefined as { title: string } | undefined,
})

let toastTimer: ReturnType<typeof setTimeout> | undefined

/** A short text over whatever page shows; it outlives the page. A later one takes its place. */
export function showToast(options: ToastOptions): void {
  clearTimeout(toastTimer)
  notice.toast = options
  toastTimer = setTimeout(() => (notice.toast = undefined), options.duration ?? 2000)
  if (!options.stopsTap) return
  stopTap()
  closeKeyboard()
}

/** The one under way, however long the finger stays down. */
function stopTap() {
  const end = new AbortController()
  const options = { capture: true, signal: end.signal }
  const stop = (tap: Event) => {
    tap.stopPropagation()
    tap.preventDefault()
    end.abort()
  }
  addEventListener('click', stop, options)
  addEventListener('pointerdown', () => end.abort(), options)
}

/** Covers the app until `hideLoading`, however often it was called. */
export function showLoading(title = ''): void {
  notice.loading = { title }
}

export function hideLoading(): void {
  notice.loading = undefined
}

let lastModal: Promise<unknown> = Promise.resolve()

/** Asks one question at a time: true when confirmed, false when cancelled. */
export function showModal(options: ModalOptions): Promise<boolean> {
  const answer = lastModal.then(async () => (await openLayer<boolean>(ModalBox, options)) ?? false)
  lastModal = answer
  return answer
}

/** Answers the place of the chosen item, -1 when none was chosen. */
export async function showActionSheet(options: { items: string[] }): Promise<number> {
  return (await openLayer<number>(ActionSheet, options)) ?? -1
}

import { hideLoading, showLoading, showToast } from './index'
import { openLayer } from './layers'
import ModelBox from './model-box.vue'

export interface ModelAnswer {
  res: boolean
  types: 'confirm' | 'cancel' | 'cover'
}

export interface ModelOptions {
  title?: string
  /** The line under the title; the text of a toast. */
  subtitle?: string
  /** Texts side by side. */
  concent?: string[]
  /** A warning. */
  prompt?: string
  type?: 'totast'
  /** A tap beside the dialog closes it. */
  IsclickEvent?: boolean
  cancelVal?: string
  confirmVal?: string
  cancelColor?: string
  confirmColor?: string
  delCancel?: boolean
  align?: 'left' | 'center' | 'right'
  /** Called when the dialog closes. */
  $event?: (answer: ModelAnswer) => void
}

/** A question or a short notice above everything else, a map included. */
class show_model {
  constructor(private readonly options: ModelOptions) {}

  async show() {
    const { $event, ...look } = this.options
    const types = await openLayer<ModelAnswer['types']>(ModelBox, look)
    if (types) $event?.({ res: types === 'confirm', types })
  }

  /** Shows the toast for a moment. */
  totast() {
    showToast({ title: this.options.subtitle ?? '', duration: 1500 })
  }
}

/** What lies above the page's own content: a loading layer, dialogs and toasts. */
export const showModel = { showLoading: () => showLoading(), hideLoading, show_model }

import { isIOS } from '@/platform/device'
import { hideOverlay, showOverlay, type Overlay, type OverlayElement } from '@/platform/overlays'
import { storage } from '@/platform/storage'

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
  /** A tap beside the buttons closes the dialog. */
  IsclickEvent?: boolean
  cancelVal?: string
  confirmVal?: string
  cancelColor?: string
  confirmColor?: string
  delCancel?: boolean
  align?: 'left' | 'center' | 'right'
  opacity?: number
  /** Called when the dialog closes. */
  $event?: (answer: ModelAnswer) => void
}

type Place = [top: string, left: string, width: string, height: string]

const wholeScreen: Place = ['0', '0', '100%', '100%']
const TOAST_TIME = 1500
const TOAST_BACKGROUND = isIOS ? '#000000' : 'rgba(0,0,0,0.6)'
const RULE = '#EAEAEC'

const at = ([top, left, width, height]: Place) => ({ top, left, width, height })

function box(id: string, place: Place, background: string, borderRadius = '0'): OverlayElement {
  return { id, style: { ...at(place), background, borderRadius } }
}

function text(id: string, value: string, place: Place, size: number, color: string, align = '') {
  return {
    id,
    text: value,
    style: { ...at(place), fontSize: `${size}px`, color, textAlign: align },
  }
}

/** A question or a short notice above everything else, a map included. */
class show_model {
  private readonly views: Overlay[]
  private closing?: ReturnType<typeof setTimeout>

  constructor(private readonly options: ModelOptions) {
    const { type, delCancel } = options
    if (type === 'totast') this.views = [this.body(this.toast())]
    else if (delCancel) this.views = [this.body(this.dialog()), this.confirm('20%', '60%')]
    else this.views = [this.body(this.dialog()), this.cancel(), this.confirm('50%', '40%')]
  }

  show(): void {
    this.views.forEach(showOverlay)
  }

  hide(): void {
    this.views.forEach(hideOverlay)
  }

  /** Shows the toast for a moment. */
  totast(): void {
    clearTimeout(this.closing)
    this.show()
    this.closing = setTimeout(() => this.hide(), TOAST_TIME)
  }

  private toast(): OverlayElement[] {
    const { subtitle = '', align } = this.options
    return [
      box('concent', ['280px', '18%', '64%', '140px'], TOAST_BACKGROUND, '8px'),
      text('subtitle', subtitle, ['300px', '20%', '60%', '100px'], 15, '#ffffff', align),
    ]
  }

  private dialog(): OverlayElement[] {
    const {
      title = '温馨提示',
      subtitle = '',
      concent = ['请输入内容~'],
      prompt = '',
    } = this.options
    const titleSize = title.length > 16 ? 14 : 16
    const column = 76 / concent.length
    return [
      box('concent', ['280px', '10%', '80%', '200px'], '#ffffff', '8px'),
      text('title', title, ['286px', '12%', '76%', '36px'], titleSize, '#000'),
      text('subtitle', subtitle, ['322px', '12%', '76%', '28px'], 15, '#333'),
      ...concent.map((value, index) => {
        const place: Place = ['350px', `${12 + index * column}%`, `${column}%`, '30px']
        return text(`text${index}`, value, place, 15, '#666', this.options.align)
      }),
      text('prompt', prompt, ['384px', '12%', '76%', '40px'], 14, '#ff2741'),
      box('line', ['430px', '10%', '80%', '1px'], RULE),
      box('line2', ['430px', '49%', this.options.delCancel ? '0' : '1px', '50px'], RULE),
    ]
  }

  private body(elements: OverlayElement[]): Overlay {
    const cover = box('modal', wholeScreen, `rgba(0,0,0,${this.options.opacity || 0.4})`)
    return {
      id: 'showModalView',
      style: at(wholeScreen),
      elements: [cover, ...elements],
      pops: true,
      onTap: () => this.options.IsclickEvent && this.answer('cover'),
    }
  }

  private cancel(): Overlay {
    const { cancelVal = '取消', cancelColor } = this.options
    return this.button('cancel', cancelVal, ['436px', '20%', '20%', '5%'], cancelColor)
  }

  private confirm(left: string, width: string): Overlay {
    const { confirmVal = '确定', confirmColor } = this.options
    return this.button('confirm', confirmVal, ['436px', left, width, '5%'], confirmColor)
  }

  private button(
    id: 'confirm' | 'cancel',
    label: string,
    place: Place,
    color = '#0F7EF5',
  ): Overlay {
    const elements = [text(id, label, wholeScreen, 16, color)]
    return { id, style: at(place), elements, pops: true, onTap: () => this.answer(id) }
  }

  private answer(types: ModelAnswer['types']): void {
    this.options.$event?.({ res: types === 'confirm', types })
    this.hide()
  }
}

function loadingViews(): Overlay[] {
  const {
    loadingPath: image = '/static/image/commom/loading.gif',
    loadingWidth = 30,
    loadingHeight = 30,
  } = storage.get<{ loadingPath?: string; loadingWidth?: number; loadingHeight?: number }>(
    'loading',
  ) ?? {}
  const left = `calc(50% - ${loadingWidth / 2}px)`
  const style = at(['20px', left, `${loadingWidth}px`, `${loadingHeight}px`])
  return [
    { id: 'maskLayer', style: at(wholeScreen), elements: [] },
    {
      id: 'popupView',
      style: at(['calc(50% - 60px)', '20%', '60%', '120px']),
      elements: [{ id: 'logo', image, style }],
    },
  ]
}

const loading = loadingViews()

/** What lies above the page's own content: a loading layer, dialogs and toasts. */
export const showModel = {
  showLoading: () => loading.forEach(showOverlay),
  hideLoading: () => loading.forEach(hideOverlay),
  show_model,
}

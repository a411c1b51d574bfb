import { shallowReactive } from 'vue'

type Style = Record<string, string>

/** One thing drawn in an overlay: a rectangle, or a text or picture in it. */
export interface OverlayElement {
  id: string
  style: Style
  text?: string
  image?: string
}

/** A view above all pages. Make it `reactive` to move or redraw it while it shows. */
export interface Overlay {
  id: string
  style: Style
  elements: OverlayElement[]
  /** Grows when it comes and shrinks when it goes. */
  pops?: boolean
  onTap?: () => void
  onDrag?: (phase: 'start' | 'move' | 'end', pageX: number) => void
}

export const overlays = shallowReactive(new Map<string, Overlay>())

/** Another overlay with the same id gives way. */
export function showOverlay(overlay: Overlay): void {
  overlays.set(overlay.id, overlay)
}

export function hideOverlay(overlay: Overlay): void {
  if (overlays.get(overlay.id) === overlay) overlays.delete(overlay.id)
}

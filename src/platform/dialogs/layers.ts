import { markRaw, shallowReactive, type Component } from 'vue'

/** Something drawn above all pages until it is closed. */
interface Layer {
  key: number
  component: Component
  props: object
  close: (result?: unknown) => void
}

export const layers = shallowReactive<Layer[]>([])
let lastKey = 0

/**
 * Draws a component above all pages. The component emits `close` with its result; nothing means
 * that the user dismissed it.
 */
export function openLayer<Result>(
  component: Component,
  props: object = {},
): Promise<Result | undefined> {
  return new Promise((resolve) => {
    const layer: Layer = {
      key: ++lastKey,
      component: markRaw(component),
      props,
      close(result) {
        const place = layers.indexOf(layer)
        if (place >= 0) layers.splice(place, 1)
        resolve(result as Result | undefined)
      },
    }
    layers.push(layer)
  })
}

/** The back key closes what lies in front before it closes a page. Answers whether it did. */
export function dismissTopLayer(): boolean {
  if (!layers.length) return false
  const frames = document.querySelectorAll('.layer-frame:not(.layer-leave-active)')
  frames[frames.length - 1]?.dispatchEvent(new Event('cancel', { cancelable: true }))
  return true
}

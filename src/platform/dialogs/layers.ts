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

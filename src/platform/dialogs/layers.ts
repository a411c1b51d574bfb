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
    const leaveFront = putInFront(dismissFrame)
    const layer: Layer = {
      key: ++lastKey,
      component: markRaw(component),
      props,
      close(result) {
        const place = layers.indexOf(layer)
        if (place >= 0) layers.splice(place, 1)
        leaveFront()
        resolve(result as Result | undefined)
      },
    }
    layers.push(layer)
  })
}

export function frontFrame(): Element | undefined {
  return [...document.querySelectorAll('.layer-frame:not(.layer-leave-active)')].at(-1)
}

function dismissFrame() {
  frontFrame()?.dispatchEvent(new Event('cancel', { cancelable: true }))
}

/** What lies in front of all pages, or of one, the latest last. */
const fronts = new Set<{ dismiss: () => void; page?: object }>()

/** Answers how to take it away again. */
export function putInFront(dismiss: () => void, page?: object): () => void {
  const front = { dismiss, page }
  fronts.add(front)
  return () => void fronts.delete(front)
}

/** A back press dismisses what lies in front before it closes a page. Answers whether it did. */
export function dismissFront(shown?: object): boolean {
  const front = [...fronts].reverse().find(({ page }) => !page || page === shown)
  front?.dismiss()
  return Boolean(front)
}

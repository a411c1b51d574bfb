import { inject, provide, shallowRef, watchEffect, type InjectionKey, type ShallowRef } from 'vue'
import { putInFront } from '../dialogs/layers'
import { usePage } from './hooks'

type Layer = Readonly<ShallowRef<HTMLElement | null | undefined>>

const layerKey: InjectionKey<Layer> = Symbol('layer')

/**
 * Where a component draws what lies over the page: free of the cards and lists around it, which
 * would clip it or scroll it away.
 */
export const useLayer = (): Layer => inject(layerKey, shallowRef())

/** Makes an element the layer of everything inside the component. */
export const provideLayer = (layer: Layer) => provide(layerKey, layer)

/** While something lies over the page, a back press dismisses that in place of the page. */
export function useFront(lies: () => boolean, dismiss: () => void) {
  const page = usePage()
  watchEffect((onCleanup) => {
    if (lies()) onCleanup(putInFront(dismiss, page))
  })
}

import { inject, provide, shallowRef, type InjectionKey, type ShallowRef } from 'vue'

type Layer = Readonly<ShallowRef<HTMLElement | null | undefined>>

const layerKey: InjectionKey<Layer> = Symbol('layer')

/**
 * Where a component draws what lies over the page: free of the cards and lists around it, which
 * would clip it or scroll it away.
 */
export const useLayer = (): Layer => inject(layerKey, shallowRef())

/** Makes an element the layer of everything inside the component. */
export const provideLayer = (layer: Layer) => provide(layerKey, layer)

import { createRenderer, nodeOps, patchProp, type Component } from 'vue'
import { rpxToCalc } from './rpx'

type Style = string | Record<string, unknown> | null | undefined

function realSizes(style: Style): Style {
  if (!style || typeof style === 'string') return style && rpxToCalc(style)
  const real: Record<string, unknown> = {}
  for (const name in style) {
    const value = style[name]
    if (value != null) real[name] = typeof value === 'string' ? rpxToCalc(value, name) : value
  }
  return real
}

/** Vue's own renderer for the web, which also takes sizes in rpx in every style binding. */
const renderer = createRenderer<Node, Element>({
  ...nodeOps,
  patchProp: (element, key, before, next, ...rest) =>
    patchProp(element, key, before, key === 'style' ? realSizes(next as Style) : next, ...rest),
  insertStaticContent: (content, ...rest) =>
    nodeOps.insertStaticContent!(
      content.replace(/ style="[^"]*rpx[^"]*"/g, (style) => rpxToCalc(style)),
      ...rest,
    ),
})

export function createPhoneApp(root: Component) {
  return renderer.createApp(root)
}

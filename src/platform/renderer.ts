import { createRenderer, nodeOps, patchProp, type Component } from 'vue'
import { rpxToCalc } from './rpx'

type Style = string | Record<string, unknown> | null | undefined

function realSizes(style: Style): Style {
  if (typeof style === 'string') return style.includes('rpx') ? rpxToCalc(style) : style
  if (!style) return style
  let real = style
  for (const [name, value] of Object.entries(style)) {
    if (typeof value !== 'string' || !value.includes('rpx')) continue
    if (real === style) real = { ...style }
    real[name] = rpxToCalc(value, name)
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

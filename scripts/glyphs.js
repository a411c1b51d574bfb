import { createRequire } from 'node:module'

const { icons } = createRequire(import.meta.url)('@iconify-json/ph/icons.json')

/** The drawing of a glyph, in a square of 256 units and in the current colour. */
export function glyph(name) {
  if (!icons[name]) throw new Error(`The icon set has no glyph "${name}".`)
  return icons[name].body
}

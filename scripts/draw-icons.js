// Writes the icon stylesheet and the type of the icon names from icons.json, which gives each
// name a glyph of the Phosphor set. Run it after adding a line there: node scripts/draw-icons.js
// The glyphs come as a font: an icon costs the phone no more than a letter.
import { readFile, writeFile } from 'node:fs/promises'
import svg2ttf from 'svg2ttf'
import svgpath from 'svgpath'
import { compress } from 'wawoff2'
import { glyph } from './glyphs.js'

const theme = new URL('../src/ui/theme/', import.meta.url)
const icons = Object.entries(JSON.parse(await readFile(new URL('icons.json', import.meta.url))))

/** Units of the font for each of the glyphs' own, as it takes whole ones only. */
const fineness = 8
const side = 256 * fineness
const signOf = (place) => 0xe000 + place

const drawn = icons.map(([, source], place) => {
  const outline = [...glyph(source).matchAll(/ d="([^"]+)"/g)].map(([, path]) => path).join('')
  // Fonts measure upwards.
  const path = svgpath(outline).scale(fineness, -fineness).translate(0, side).toString()
  return `<glyph unicode="&#${signOf(place)};" d="${path}"/>`
})
const font = svg2ttf(
  `<svg xmlns="http://www.w3.org/2000/svg"><defs><font horiz-adv-x="${side}">
  <font-face font-family="icons" units-per-em="${side}" ascent="${side}" descent="0"/>
  <missing-glyph/>${drawn.join('')}</font></defs></svg>`,
  { ts: 0 },
)
const packed = Buffer.from(await compress(font.buffer)).toString('base64')

/** What is read aloud is nothing, where a browser can be told. */
const styles = icons.map(([name], place) => {
  const sign = `'\\${signOf(place).toString(16)}'`
  return `.cl-icon-${name}::before {\n  content: ${sign};\n  content: ${sign} / '';\n}\n`
})
await writeFile(
  new URL('icons.css', theme),
  `/* Written by scripts/draw-icons.js. */
@font-face {
  font-family: icons;
  src: url('data:font/woff2;base64,${packed}')
    format('woff2');
}
[class*='cl-icon-'] {
  display: inline-block;
  flex: none;
  vertical-align: -0.125em;
}
[class*='cl-icon-']::before {
  display: block;
  width: 1em;
  height: 1em;
  font: 1em/1 icons;
}
${styles.join('')}`,
)

const names = icons.map(([name]) => `  | '${name}'\n`)
await writeFile(
  new URL('icons.ts', theme),
  `// Written by scripts/draw-icons.js.
export type IconName =
${names.join('')}
export type IconClass = \`cl-icon-\${IconName}\`
`,
)

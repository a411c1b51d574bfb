// Writes the icon stylesheet and the type of the icon names from icons.json, which gives each
// name a glyph of the Phosphor set. Run it after adding a line there: node scripts/draw-icons.js
import { readFile, writeFile } from 'node:fs/promises'
import { glyph } from './glyphs.js'

const theme = new URL('../src/ui/theme/', import.meta.url)
const icons = Object.entries(JSON.parse(await readFile(new URL('icons.json', import.meta.url))))

const asUrl = (svg) => `url("data:image/svg+xml,${svg.replace(/[#%<>]/g, encodeURIComponent)}")`

const styles = icons.map(([name, source]) => {
  const svg = `<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 256 256'>${glyph(source)}</svg>`
  return `.cl-icon-${name} {\n  --cl-glyph: ${asUrl(svg.replaceAll('"', "'"))};\n}\n`
})
await writeFile(
  new URL('icons.css', theme),
  `/* Written by scripts/draw-icons.js. */
[class*='cl-icon-'] {
  display: inline-block;
  flex: none;
  vertical-align: -0.125em;
}
[class*='cl-icon-']::before {
  content: '';
  display: block;
  width: 1em;
  height: 1em;
  background: currentcolor;
  -webkit-mask: var(--cl-glyph) center / contain no-repeat;
  mask: var(--cl-glyph) center / contain no-repeat;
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

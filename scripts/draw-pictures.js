// Draws the app's pictures into public/. Each line of pictures.json is a picture: its path, then
// its kind, colour and glyph of the Phosphor set, or "drawing" and a file of drawings/. After adding
// a line, run: node scripts/draw-pictures.js [part of the paths to draw]
import { mkdir, readFile, writeFile } from 'node:fs/promises'
import { extname } from 'node:path'
import sharp from 'sharp'
import { glyph } from './glyphs.js'

const here = (path) => new URL(path, import.meta.url)

/** Each colour from light to dark. */
const colours = {
  blue: ['#79a2f5', '#457ae6'],
  cyan: ['#62c6f0', '#2a9fd8'],
  teal: ['#5cd0c0', '#1ea898'],
  green: ['#62d08f', '#22b35e'],
  amber: ['#ffcd5e', '#f2a51f'],
  orange: ['#ffb057', '#f5811f'],
  red: ['#ff8f86', '#ee4545'],
  violet: ['#a795f5', '#7a62e0'],
  grey: ['#d5d8df', '#b4bac5'],
  slate: ['#8a919f', '#5f6673'],
  white: ['#ffffff', '#ffffff'],
  gold: ['#ffe08a', '#f0ab1c'],
  silver: ['#eef1f6', '#aab3c4'],
  bronze: ['#f3c49c', '#c27a45'],
}

const frame = (size, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 100 100">${content}</svg>`

const place = (name, colour, size, x = (100 - size) / 2, y = x) =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 256 256" color="${colour}">${glyph(name)}</svg>`

const gradient = ([light, dark]) =>
  `<linearGradient id="g" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient>`

const kinds = {
  /** A rounded square with a white glyph: menus. */
  tile: (colour, name) =>
    frame(
      176,
      `${gradient(colour)}<rect x="4" y="4" width="92" height="92" rx="26" fill="url(#g)"/>` +
        place(`${name}-duotone`, '#fff', 60),
    ),
  /** A full disc with a white glyph: buttons. */
  disc: (colour, name) =>
    frame(
      176,
      `${gradient(colour)}<circle cx="50" cy="50" r="48" fill="url(#g)"/>` +
        place(`${name}-bold`, '#fff', 54),
    ),
  /** A pale disc with a coloured glyph: things. */
  soft: ([, dark], name) =>
    frame(
      176,
      `<circle cx="50" cy="50" r="48" fill="${dark}" opacity=".12"/>` +
        place(`${name}-duotone`, dark, 60),
    ),
  /** The glyph alone. */
  plain: ([, dark], name) => frame(96, place(name, dark, 100)),
  /** A medal with room for a rank. */
  medal: (colour) =>
    frame(
      144,
      `${gradient(colour)}<path fill="#457ae6" d="M20 4h24l14 30-22 12z"/><path fill="#79a2f5" d="M80 4H56L42 34l22 12z"/>` +
        `<circle cx="50" cy="62" r="34" fill="url(#g)"/><circle cx="50" cy="62" r="27" fill="none" stroke="#fff" stroke-width="2" opacity=".6"/>`,
    ),
  /** A large picture of a page's or a dialog's state. */
  scene: ([light, dark], name) =>
    frame(
      420,
      `<path fill="${light}" opacity=".2" d="M50 9c17-4 34 5 39 20s8 33-4 46-38 15-54 8S6 60 10 43s23-30 40-34"/>` +
        `<g fill="${light}"><circle cx="13" cy="27" r="2.6"/><circle cx="91" cy="70" r="3.4" opacity=".6"/><circle cx="84" cy="13" r="1.8"/></g>` +
        `<ellipse cx="50" cy="84" rx="25" ry="2.6" fill="${dark}" opacity=".14"/>` +
        place(`${name}-duotone`, dark, 60, 20, 20),
    ),
}

/** A hand-made drawing. "$1" in it is the value; glyphs that it uses as "#glyph:name" come with it. */
async function drawing(name, value) {
  const source = await readFile(here(`drawings/${name}.svg`), 'utf8')
  const svg = source.replaceAll('$1', value)
  const used = new Set([...svg.matchAll(/"#glyph:([\w-]+)"/g)].map(([, glyphName]) => glyphName))
  const symbols = [...used].map(
    (id) => `<symbol id="glyph:${id}" viewBox="0 0 256 256">${glyph(id)}</symbol>`,
  )
  return svg.replace('</svg>', `<defs>${symbols.join('')}</defs></svg>`)
}

function turning(svg) {
  const frames = [0, 45, 90, 135, 180, 225, 270, 315].map((angle) =>
    Buffer.from(svg.replace('rotate(0', `rotate(${angle}`)),
  )
  return sharp(frames, { join: { animated: true } }).gif({ delay: 100, loop: 0 })
}

const formats = {
  '.png': (svg) => sharp(Buffer.from(svg)).png({ palette: true, quality: 95, effort: 10 }),
  '.jpeg': (svg) => sharp(Buffer.from(svg)).jpeg({ quality: 82, mozjpeg: true }),
  '.gif': turning,
}

async function draw(path, description) {
  const [kind, colour, name] = description.split(' ')
  const svg = kind === 'drawing' ? await drawing(colour, name) : kinds[kind](colours[colour], name)
  const file = here(`../public/${path}`)
  await mkdir(new URL('.', file), { recursive: true })
  const format = formats[extname(path)]
  await writeFile(file, format ? await format(svg).toBuffer() : svg)
}

const pictures = Object.entries(JSON.parse(await readFile(here('pictures.json'), 'utf8')))
const part = process.argv[2] ?? ''
const wanted = pictures.filter(([path]) => path.includes(part))
if (!wanted.length) throw new Error(`No path in pictures.json has "${part}" in it.`)
await Promise.all(wanted.map((picture) => draw(...picture)))
console.info(`${wanted.length} pictures drawn.`)

import { systemInfo } from '@/platform/device'

/** A number is in rpx; a text may name its unit. */
export type Length = number | string

interface Mark {
  text: string
  rotate: number
  size: Length
  /** Around each text, in the order of CSS: one length, several in one text, or a list. */
  margin: Length | Length[]
  color: string
}

function inRpx(length: Length): number {
  const isPx = /[\d.]px$/.test(String(length))
  return parseFloat(String(length)) * (isPx ? 750 / systemInfo.screenWidth : 1)
}

/** How far the first of two rows stands to the right of the second. */
const indent = 310

const isWide = (sign: string) => sign > '\u2e80'

/**
 * Two rows of a text as a repeating background, so that a page full of them costs no more than one
 * element. All sizes are in rpx.
 */
export function drawTile({ text, rotate, color, ...lengths }: Mark): string {
  const size = inRpx(lengths.size)
  const sides = [lengths.margin].flat().flatMap((side) => String(side).trim().split(/\s+/))
  const [top = 0, right = top, bottom = top, left = right] = sides.map(inRpx)
  const length = [...text].reduce((sum, sign) => sum + (isWide(sign) ? size : size * 0.57), 0)
  const width = Math.round(left + length + right)
  const row = Math.round(top + size * 1.5 + bottom)

  const write = (x: number, y: number) =>
    `<text transform="translate(${x + left + length / 2} ${y}) rotate(${rotate})">${escape(text)}</text>`
  // A text that leaves the tile at one side comes in again at the other.
  const texts = [write(indent, row / 2), write(indent - width, row / 2), write(0, row * 1.5)]
  const look = `fill="${color}" font-size="${size}" font-family="sans-serif" text-anchor="middle" dominant-baseline="middle"`
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${row * 2}"><g ${look}>${texts.join('')}</g></svg>`

  // Far enough up that nothing is left of the row above the first one.
  const down = (top - bottom) / 2 - size
  return `url("data:image/svg+xml,${encodeURIComponent(picture)}") 0 ${down}rpx / ${width}rpx ${row * 2}rpx`
}

/** Double blanks count, too. */
const escape = (text: string) =>
  text.replaceAll(' ', '\u00a0').replace(/[&<]/g, (sign) => `&#${sign.charCodeAt(0)};`)

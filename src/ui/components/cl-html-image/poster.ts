import { loadPicture } from '../drawing'

export interface PosterOptions {
  /** Lines of text joined by "::", the first one larger, or "none". */
  code?: string
  /** The picture of a QR code. */
  codeImg?: { path?: string }
  /** Width and height in rpx; a poster without a height is a little higher than wide. */
  size: number
  sizeH?: number
  /** A picture behind everything, with its proportions. */
  src?: { src?: string; w: number; h: number }
  /** If set, a white card lies under text and code. */
  bgColor?: string
  /** A round picture at the top, with the colour of its ring. */
  img?: { src?: string; color?: string }
}

export const heightOf = ({ size, sizeH }: PosterOptions) => sizeH || 1.1 * size

export const isComplete = ({ code, codeImg, img, src }: PosterOptions) =>
  !!(code && codeImg?.path && (img?.src || src?.src))

/** The measures below are half of those in rpx. */
interface Sheet {
  context: CanvasRenderingContext2D
  width: number
  height: number
}

export async function preparePoster(options: PosterOptions) {
  const { code, codeImg, size, src, bgColor, img } = options
  const [background, avatar, qrCode] = await Promise.all(
    [src?.src, img?.src, codeImg?.path].map((address) => address && loadPicture(address)),
  )

  return (context: CanvasRenderingContext2D) => {
    const width = size / 2
    const height = background ? (width * src!.h) / src!.w : 1.1 * width
    const scale = context.canvas.width / width
    context.setTransform(scale, 0, 0, scale, 0, 0)
    const sheet = { context, width, height }

    context.fillStyle = '#edf2fa'
    context.fillRect(0, 0, width, height)
    if (background) context.drawImage(background, 0, 0, width, height)
    if (bgColor) drawCard(sheet, !!background)
    if (avatar) drawAvatar(sheet, avatar, img!.color)
    const textEnd = drawText(sheet, code === 'none' ? '' : code!)
    if (!qrCode) return
    if (background) {
      const side = width - 160
      context.drawImage(qrCode, 80, topOfCard(sheet) + 10, side, side)
    } else {
      context.drawImage(qrCode, 120, textEnd + 18, width - 240, width - 240)
    }
  }
}

/** Where the card lies on a background picture. */
const topOfCard = ({ width, height }: Sheet) => (height - width + 140) / 2 + height / 14

function drawCard(sheet: Sheet, onPicture: boolean) {
  const { context, width } = sheet
  context.fillStyle = '#ffffff'
  context.beginPath()
  if (onPicture) context.roundRect(70, topOfCard(sheet), width - 140, width - 140, 12)
  else context.roundRect(50, 40, width - 100, Math.round(1.1 * width - 99), 12)
  context.fill()
}

function drawAvatar({ context, width }: Sheet, avatar: ImageBitmap, ring = '#FFFFFF') {
  context.save()
  context.beginPath()
  context.arc(width / 2, 40, 25, 0, 2 * Math.PI)
  context.lineWidth = 5
  context.strokeStyle = ring
  context.stroke()
  context.clip()
  context.drawImage(avatar, width / 2 - 25, 15, 50, 50)
  context.restore()
}

/** Answers the last line's place. */
function drawText({ context, width }: Sheet, text: string): number {
  const [title, ...details] = text.split('::')
  let y = 95
  const write = (row: string) => context.fillText(row, width / 2, y)
  context.textAlign = 'center'
  context.font = 'normal 15px system-ui'
  context.fillStyle = '#333333'
  write(title!)
  context.font = 'normal 13px system-ui'
  context.fillStyle = '#666666'
  for (const detail of details) {
    y += 28
    rowsWithin(context, detail, width - 140).forEach((row, place) => {
      if (place) y += 17
      write(row)
    })
  }
  return y
}

function rowsWithin(context: CanvasRenderingContext2D, text: string, width: number): string[] {
  const rows = ['']
  for (const character of text) {
    const longer = rows.at(-1) + character
    if (context.measureText(longer).width > width) rows.push(character)
    else rows[rows.length - 1] = longer
  }
  return rows
}

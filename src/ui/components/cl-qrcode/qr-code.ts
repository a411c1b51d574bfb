import { loadPicture, sharpness } from '../drawing'

/** Sizes are in rpx. */
export interface QrCodeOptions {
  code: string
  size: number
  bgColor?: string
  /** Colours that run into one another from the upper left to the lower right. */
  color?: string[]
  /** How much of the code may be damaged; the highest where a picture covers its centre. */
  level?: 'L' | 'M' | 'Q' | 'H'
  /** Shape of the modules. */
  type?: 'square' | 'round'
  /** A picture behind the code. */
  src?: string
  /** Quiet zone around the code, in modules. */
  padding?: number
  /** A frame around the whole. */
  border?: { color?: string; width?: number; radius?: number }
  /** A caption below the code. */
  text?: { content: string; color?: string; size?: number }
  /** A picture in the centre. */
  img?: {
    src: string
    size: number
    type?: 'round' | 'square'
    /** How far its corners are rounded; without it the type says so, a circle if absent. */
    degree?: number
    /** Colour and width of its rim. */
    color?: string
    width?: number
  }
}

export async function prepareQrCode(options: QrCodeOptions) {
  const { code, bgColor = '#ffffff', color = ['#000000'], img, src, border, text } = options
  const [{ encode }, logo, background] = await Promise.all([
    import('uqr'),
    img && loadPicture(img.src),
    src && loadPicture(src),
  ])
  const { level = img ? 'H' : 'M', padding = 2 } = options
  const modules = encode(code, { ecc: level, border: padding }).data

  return (context: CanvasRenderingContext2D) => {
    const { width } = context.canvas
    context.fillStyle = bgColor
    context.fillRect(0, 0, width, width)
    if (background) context.drawImage(background, 0, 0, width, width)
    const margin = (border?.width ?? (border ? 4 : 0)) * sharpness
    const caption = text ? (text.size ?? 28) * sharpness * 1.4 : 0
    const side = width - 2 * margin - caption
    const square = { x: (width - side) / 2, y: margin, side }
    context.fillStyle = blend(context, color)
    drawModules(context, modules, square, options.type)
    if (logo) drawLogo(context, logo, img!, square)
    if (text) drawCaption(context, text, width - margin - caption / 2)
    if (border) drawFrame(context, border, margin)
  }
}

interface Square {
  x: number
  y: number
  side: number
}

function blend(context: CanvasRenderingContext2D, colours: string[]) {
  const { width } = context.canvas
  const gradient = context.createLinearGradient(0, 0, width, width)
  colours.forEach((colour, place) => gradient.addColorStop(place / colours.length, colour))
  return gradient
}

function drawModules(
  context: CanvasRenderingContext2D,
  modules: boolean[][],
  { x: left, y: top, side: whole }: Square,
  type: QrCodeOptions['type'],
) {
  // Whole pixels keep the edges sharp.
  const side = Math.floor(whole / modules.length)
  const start = Math.floor((whole - side * modules.length) / 2)
  context.beginPath()
  modules.forEach((row, y) =>
    row.forEach((dark, x) => {
      if (!dark) return
      const place = [left + start + x * side, top + start + y * side, side, side] as const
      if (type === 'round') context.roundRect(...place, side / 2)
      else context.rect(...place)
    }),
  )
  context.fill()
}

function drawCaption(
  context: CanvasRenderingContext2D,
  { content, color = '#333333', size = 28 }: NonNullable<QrCodeOptions['text']>,
  middle: number,
) {
  context.font = `${size * sharpness}px system-ui`
  context.fillStyle = color
  context.textAlign = 'center'
  context.textBaseline = 'middle'
  context.fillText(content, context.canvas.width / 2, middle)
}

function drawFrame(
  context: CanvasRenderingContext2D,
  { color = '#000000', radius = 0 }: NonNullable<QrCodeOptions['border']>,
  width: number,
) {
  const side = context.canvas.width - width
  context.beginPath()
  context.roundRect(width / 2, width / 2, side, side, radius * sharpness)
  context.strokeStyle = color
  context.lineWidth = width
  context.stroke()
}

function drawLogo(
  context: CanvasRenderingContext2D,
  logo: ImageBitmap,
  img: NonNullable<QrCodeOptions['img']>,
  { x, y, side: whole }: Square,
) {
  const { size, type = 'round', color = '#ffffff', width = 0 } = img
  const degree = img.degree ?? (type === 'round' ? size / 2 : 0)
  const outline = (inset: number) => {
    const side = (size - 2 * inset) * sharpness
    const place = [x + (whole - side) / 2, y + (whole - side) / 2, side, side] as const
    context.beginPath()
    context.roundRect(...place, Math.max(0, degree - inset) * sharpness)
    return place
  }
  outline(0)
  context.fillStyle = color
  context.fill()
  context.save()
  const place = outline(width)
  context.clip()
  context.drawImage(logo, ...place)
  context.restore()
}

import { loadPicture, sharpness } from './drawing'

/** Sizes are in rpx. */
export interface QrCodeOptions {
  code: string
  size: number
  bgColor?: string
  /** Colours that run into one another from the upper left to the lower right. */
  color?: string[]
  /** A picture in the centre. */
  img?: {
    src: string
    size: number
    type?: 'round'
    /** How far its corners are rounded; a circle if absent. */
    degree?: number
    /** Colour and width of its rim. */
    color?: string
    width?: number
  }
}

/** In modules, the squares that make up the code. */
const quietZone = 2

export async function prepareQrCode(options: QrCodeOptions) {
  const { code, bgColor = '#ffffff', color = ['#000000'], img } = options
  const [{ encode }, logo] = await Promise.all([import('uqr'), img && loadPicture(img.src)])
  // What the centre picture covers has to be made good by error correction.
  const modules = encode(code, { ecc: img ? 'H' : 'M', border: quietZone }).data

  return (context: CanvasRenderingContext2D) => {
    const { width } = context.canvas
    context.fillStyle = bgColor
    context.fillRect(0, 0, width, width)
    context.fillStyle = blend(context, color)
    drawModules(context, modules)
    if (logo) drawLogo(context, logo, img!)
  }
}

function blend(context: CanvasRenderingContext2D, colours: string[]) {
  const { width } = context.canvas
  const gradient = context.createLinearGradient(0, 0, width, width)
  colours.forEach((colour, place) => gradient.addColorStop(place / colours.length, colour))
  return gradient
}

function drawModules(context: CanvasRenderingContext2D, modules: boolean[][]) {
  const { width } = context.canvas
  // Whole pixels keep the edges sharp.
  const side = Math.floor(width / modules.length)
  const start = Math.floor((width - side * modules.length) / 2)
  modules.forEach((row, y) =>
    row.forEach((dark, x) => {
      if (dark) context.fillRect(start + x * side, start + y * side, side, side)
    }),
  )
}

function drawLogo(
  context: CanvasRenderingContext2D,
  logo: ImageBitmap,
  { size, degree = size / 2, color = '#ffffff', width = 0 }: NonNullable<QrCodeOptions['img']>,
) {
  const centre = context.canvas.width / 2
  const outline = (inset: number) => {
    const side = (size - 2 * inset) * sharpness
    const start = centre - side / 2
    context.beginPath()
    context.roundRect(start, start, side, side, Math.max(0, degree - inset) * sharpness)
    return [start, start, side, side] as const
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

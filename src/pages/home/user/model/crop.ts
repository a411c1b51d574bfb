/** A picture under the square that is cut out of it. Sizes and places are in px of the screen. */
export interface Crop {
  square: { left: number; top: number; side: number }
  width: number
  height: number
  left: number
  top: number
  /** The way in which the picture is longer than the square, and can be moved. */
  axis: 'left' | 'top'
}

/** The picture as large as the square on its shorter side, and in the middle of the screen. */
export function fitPicture(natural: Size, screen: Size): Crop {
  const side = 0.9 * screen.width
  const square = { left: 0.05 * screen.width, top: (screen.height - side) / 2, side }
  const scale = side / Math.min(natural.width, natural.height)
  const width = natural.width * scale
  const height = natural.height * scale
  return {
    square,
    width,
    height,
    left: (screen.width - width) / 2,
    top: (screen.height - height) / 2,
    axis: natural.width < natural.height ? 'top' : 'left',
  }
}

interface Size {
  width: number
  height: number
}

/** Where the picture has to lie so that it covers the whole square. */
export function pullBack({ square, width, height, left, top, axis }: Crop): number {
  const [place, length] = axis === 'left' ? [left, width] : [top, height]
  const start = square[axis]
  return Math.min(start, Math.max(place, start + square.side - length))
}

/** The square in the picture's own pixels. */
export function cutOut({ square, left, top, width }: Crop, naturalWidth: number) {
  const scale = naturalWidth / width
  return {
    x: (square.left - left) * scale,
    y: (square.top - top) * scale,
    side: square.side * scale,
  }
}

/** How a picture fills a box of another shape. */
export const imageFit = {
  scaleToFill: 'fill',
  aspectFit: 'contain',
  aspectFill: 'cover',
  /** The box takes its height from the picture. */
  widthFix: 'fill',
} as const

export type ImageMode = keyof typeof imageFit

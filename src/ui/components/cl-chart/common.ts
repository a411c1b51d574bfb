import { Chart, Legend, Title, Tooltip } from 'chart.js'
import type { ChartLook } from './chart-data'

Chart.register(Legend, Title, Tooltip)

/** One px of a small phone; it grows with the app's width and the reader's text size. */
export const unitOf = (canvas: HTMLCanvasElement) =>
  parseFloat(getComputedStyle(canvas).fontSize) / 11

export const fontOf = (canvas: HTMLCanvasElement, size = 11) => ({
  size: size * unitOf(canvas),
  family: getComputedStyle(canvas).fontFamily,
})

/** The chart's own padding and the room that its texts need at the sides and above and below. */
export function paddingOf({ padding }: ChartLook, unit: number, beside: number, above: number) {
  const [top = 0, right = 0, bottom = 0, left = 0] = padding.map((side) => side * unit)
  return { top: top + above, right: right + beside, bottom, left: left + beside }
}

export function optionsOf(canvas: HTMLCanvasElement, animated: boolean) {
  // Texts for which a chart sets no font of their own all follow this one.
  Object.assign(Chart.defaults.font, fontOf(canvas))
  return {
    maintainAspectRatio: false,
    animation: animated && ({ duration: 800, easing: 'easeOutQuart' } as const),
  }
}

export const titleOf = ({ title }: ChartLook) => ({ display: !!title, text: title })

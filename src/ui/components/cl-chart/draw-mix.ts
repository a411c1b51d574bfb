import {
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  type ChartDataset,
  type ChartDatasetCustomTypesPerDataset,
} from 'chart.js'
import { color as parseColour } from 'chart.js/helpers'
import type { ChartLook, ChartSeries, MixData } from './chart-data'
import { fontOf, optionsOf, paddingOf, titleOf, unitOf } from './common'

Chart.register(
  BarController,
  BarElement,
  CategoryScale,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
)

export function drawMix(canvas: HTMLCanvasElement, look: ChartLook, mix: MixData): Chart {
  const { categories, series } = mix
  const unit = unitOf(canvas)
  return new Chart(canvas, {
    data: {
      labels: categories,
      datasets: series.map((one, place) => ({
        ...drawnAs[one.type](one.color ?? look.colors[place % look.colors.length]!, look, unit),
        cubicInterpolationMode: one.style === 'curve' ? 'monotone' : 'default',
        label: one.name,
        data: one.data,
        yAxisID: sides[one.index ?? 0],
        // Later series lie above earlier ones.
        order: -place,
      })) as ChartDatasetCustomTypesPerDataset<'bar' | 'line', number[]>[],
    },
    options: {
      ...optionsOf(canvas, look.animation),
      events: look.toolTipShow ? ['click', 'mouseout'] : [],
      interaction: { mode: 'index', intersect: false },
      layout: { padding: paddingOf(look, unit, margin * unit, 14 * unit) },
      scales: {
        x: {
          grid: { display: false },
          border: { color: look.xAxisLineColor },
          ticks: { color: look.xAxisFontColor, maxRotation: 0 },
        },
        left: valueAxis('left', look.yAxisFontColor, look),
        right: {
          ...valueAxis('right', look.yAxisLineColor, look),
          display: series.some(({ index }) => index === 1),
        },
      },
      plugins: {
        title: titleOf(look),
        legend: {
          display: look.legend,
          labels: { filter: ({ datasetIndex }) => !series[datasetIndex!]!.disableLegend },
        },
        tooltip: {
          // A line, its area and its points tell the same.
          filter: ({ dataset }, place, all) =>
            all.findIndex((item) => item.dataset.label === dataset.label) === place,
          callbacks: {
            label: ({ dataset, datasetIndex, formattedValue }) => {
              const measure = look.yAxisLineTitle[series[datasetIndex]!.index ?? 0]
              return `${dataset.label}：${formattedValue}${measure?.replace(/[()]/g, '')}`
            },
          },
        },
      },
    },
    plugins: [{ id: 'units', afterDraw: (chart) => drawUnits(chart, look) }],
  })
}

/** Keeps the texts off rounded corners. */
const margin = 8

const sides = ['left', 'right'] as const

const valueAxis = (position: 'left' | 'right', colour: string, { yAxisLineColor }: ChartLook) => ({
  position,
  min: 0,
  grid: { display: false },
  border: { color: yAxisLineColor },
  ticks: { color: colour, maxTicksLimit: 6 },
})

type Drawn = Partial<ChartDataset<'bar'> | ChartDataset<'line'>>

const drawnAs: Record<
  ChartSeries['type'],
  (colour: string, look: ChartLook, unit: number) => Drawn
> = {
  column: (colour, { gradientColor }, unit) => ({
    type: 'bar',
    maxBarThickness: 18 * unit,
    borderRadius: { topLeft: 5 * unit, topRight: 5 * unit },
    backgroundColor: ({ chart, dataset, raw }) => {
      const top = chart.scales[dataset.yAxisID!]?.getPixelForValue(Number(raw) || 0)
      return fade(chart, gradientColor, colour, top)
    },
  }),
  line: (colour, _, unit) => ({
    type: 'line',
    borderColor: colour,
    borderWidth: unit,
    pointRadius: 0,
  }),
  area: (colour) => ({
    type: 'line',
    borderWidth: 0,
    pointRadius: 0,
    fill: true,
    backgroundColor: ({ chart }) =>
      fade(chart, translucent(colour, 0.5), translucent(colour, 0.05)),
  }),
  point: (colour, { colors }, unit) => ({
    type: 'line',
    showLine: false,
    pointRadius: 3 * unit,
    borderColor: colour,
    borderWidth: 1.5 * unit,
    backgroundColor: colors[0]!,
  }),
}

const translucent = (colour: string, share: number) => {
  const parsed = parseColour(colour)
  return parsed.alpha(parsed.rgb.a * share).rgbString()!
}

/** Runs from one colour into another down to the chart's bottom. */
function fade({ ctx, chartArea }: Chart, top: string, bottom: string, start = chartArea?.top) {
  // Asked for once before the chart has its size.
  if (!chartArea) return top
  const gradient = ctx.createLinearGradient(0, start, 0, chartArea.bottom)
  gradient.addColorStop(0, top)
  gradient.addColorStop(1, bottom)
  return gradient
}

/** Names the unit above each value axis. */
function drawUnits({ ctx: context, canvas, chartArea, width }: Chart, look: ChartLook) {
  const { size, family } = fontOf(canvas, 10)
  const y = chartArea.top - size
  const side = margin * unitOf(canvas)
  context.save()
  context.font = `${size}px ${family}`
  context.fillStyle = '#FFFFFF'
  context.textAlign = 'left'
  context.fillText(look.yAxisLineTitle[0]!, side, y)
  context.textAlign = 'right'
  context.fillText(look.yAxisLineTitle[1]!, width - side, y)
  context.restore()
}

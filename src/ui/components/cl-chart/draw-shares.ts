import { ArcElement, Chart, DoughnutController } from 'chart.js'
import { labelOf, type ChartItem, type ChartLook } from './chart-data'
import { fontOf, optionsOf, paddingOf, titleOf, unitOf } from './common'

Chart.register(ArcElement, DoughnutController)

const labelSize = 13

interface Shares {
  items: ChartItem[]
  /** Stands in the middle of a ring. */
  centre: string
  animated: boolean
  tapItem: (index: number) => void
}

export function drawShares(canvas: HTMLCanvasElement, look: ChartLook, shares: Shares): Chart {
  const { items, centre, animated, tapItem } = shares
  const unit = unitOf(canvas)
  const labelHeight = 22 * unit
  const padding = paddingOf(look, unit, roomForLabels(canvas, items), labelHeight)
  return new Chart(canvas, {
    type: 'doughnut',
    data: {
      labels: items.map(({ name }) => name),
      datasets: [
        {
          data: items.map(({ value }) => value),
          backgroundColor: items.map(
            ({ color }, place) => color ?? look.colors[place % look.colors.length],
          ),
          borderColor: '#FFFFFF',
          borderWidth: 2 * unit,
          offset: items.map(({ labelShow }) => (labelShow ? 10 * unit : 0)),
        },
      ],
    },
    options: {
      ...optionsOf(canvas, animated),
      events: ['click'],
      cutout: look.chartType === 'ring' ? '76%' : 0,
      layout: { padding: { ...padding, bottom: padding.bottom + labelHeight } },
      onClick: (_, [hit]) => hit && tapItem(hit.index),
      plugins: {
        title: titleOf(look),
        legend: { display: look.legend, position: 'bottom' },
        tooltip: {
          enabled: look.toolTipShow,
          callbacks: { label: ({ label, parsed }) => `${label}：${parsed}%` },
        },
      },
    },
    plugins: [
      {
        id: 'texts',
        afterDraw(chart) {
          const arcs = chart.getDatasetMeta(0).data as ArcElement[]
          arcs.forEach((arc, place) => {
            if (items[place]!.labelShow) drawLabel(chart, arc, labelOf(items[place]!))
          })
          if (arcs[0]) drawCentre(chart, arcs[0], centre, look)
        },
      },
    ],
  })
}

/** As wide as the widest label, so that the chart keeps its size whichever one shows. */
function roomForLabels(canvas: HTMLCanvasElement, items: ChartItem[]): number {
  const context = canvas.getContext('2d')!
  const { size, family } = fontOf(canvas, labelSize)
  context.font = `${size}px ${family}`
  const widths = items.map((item) => context.measureText(labelOf(item)).width)
  return Math.max(0, ...widths) + 8 * unitOf(canvas)
}

/** The label stands on a line that comes out of its share, or hangs below it: it never covers shares. */
function drawLabel({ ctx: context, canvas }: Chart, arc: ArcElement, label: string) {
  const unit = unitOf(canvas)
  const { size, family } = fontOf(canvas, labelSize)
  const middle = (arc.startAngle + arc.endAngle) / 2
  const right = Math.cos(middle) >= 0
  const below = Math.sin(middle) > 0
  const away = (distance: number) =>
    [
      arc.x + Math.cos(middle) * (arc.outerRadius + distance),
      arc.y + Math.sin(middle) * (arc.outerRadius + distance),
    ] as const
  const [x, y] = away(6 * unit)

  context.save()
  context.font = `${size}px ${family}`
  const width = context.measureText(label).width
  context.strokeStyle = context.fillStyle = arc.options.backgroundColor as string
  context.lineWidth = unit
  context.beginPath()
  context.moveTo(...away(0))
  context.lineTo(x, y)
  context.lineTo(right ? x + width : x - width, y)
  context.stroke()
  context.fillStyle = '#666666'
  context.textAlign = right ? 'left' : 'right'
  context.textBaseline = below ? 'top' : 'alphabetic'
  context.fillText(label, x, below ? y + 4 * unit : y - 4 * unit)
  context.restore()
}

function drawCentre(
  { ctx: context, canvas }: Chart,
  { x, y }: ArcElement,
  text: string,
  { subTitleFontSize, subTitleColor }: ChartLook,
) {
  const { size, family } = fontOf(canvas, subTitleFontSize)
  context.save()
  context.font = `${size}px ${family}`
  context.fillStyle = subTitleColor
  context.textAlign = 'center'
  context.textBaseline = 'middle'
  context.fillText(text, x, y)
  context.restore()
}

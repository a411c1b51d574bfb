/** A share of a pie or ring. */
export interface ChartItem {
  name: string
  /** In percent. */
  value: number
  labelShow?: boolean
  /** In place of the name and value. */
  labelText?: string | number
  color?: string
}

/** One row of values of a mixed chart. */
export interface ChartSeries {
  name: string
  type: 'column' | 'line' | 'area' | 'point'
  data: (number | string)[]
  /** The value axis: 0 the left one, 1 the right one. */
  index?: 0 | 1
  style?: 'curve'
  color?: string
  disableLegend?: boolean
}

export interface MixData {
  categories: string[]
  series: ChartSeries[]
}

/** How a chart looks. Sizes are in px of a small phone's screen and grow with the app's width. */
export interface ChartLook {
  chartType: 'pie' | 'ring' | 'mix' | ChartSeries['type']
  colors: string[]
  animation: boolean
  title: string
  legend: boolean
  subTitleFontSize: number
  subTitleColor: string
  yAxisFontColor: string
  xAxisFontColor: string
  xAxisLineColor: string
  yAxisLineColor: string
  /** Units of the left and the right value axis. */
  yAxisLineTitle: string[]
  /** Where the columns' own colour comes from. */
  gradientColor: string
  padding: number[]
  /** A tap shows the values at its place. */
  toolTipShow: boolean
}

export const labelOf = ({ name, value, labelText }: ChartItem) =>
  String(labelText ?? `${name}:${value}`)

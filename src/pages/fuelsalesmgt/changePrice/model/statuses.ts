import { formatAmount } from '@/utils/format'

/** A price, or a mark where there is none. */
export const priceText = (price: number | string | undefined, mark: string) =>
  price === undefined || price === '' ? mark : formatAmount(price)

interface Status {
  label: string
  color: string
}

type Statuses = Partial<Record<string, Status>>

const blue = '#457AE6'
const red = '#FF6067'
const green = '#3CC504'
const grey = '#999999'
const orange = 'rgb(255,102,0)'

export const applyStatuses: Statuses = {
  3: { label: '已通过', color: '#008000' },
  4: { label: '已撤回', color: grey },
  23: { label: '已拒绝', color: '#FF0000' },
  31: { label: '草稿', color: 'default' },
  35: { label: '待审批', color: blue },
}

/** How far a receipt has come on its way to the station. */
export const issueStatuses: Statuses = {
  1: { label: '下发中', color: blue },
  2: { label: '已下发', color: blue },
  3: { label: '已接收', color: green },
  4: { label: '下发失败', color: red },
  5: { label: '接收失败', color: red },
}

/** What became of a receipt at all nozzles together. */
export const processStatuses: Statuses = {
  0: { label: '未执行', color: red },
  1: { label: '全部成功', color: green },
  2: { label: '部分成功', color: red },
  3: { label: '全部失败', color: red },
  4: { label: '全部撤回', color: grey },
  5: { label: '手工变价', color: orange },
}

/** What became of it at one nozzle. */
export const nozzleStatuses: Statuses = {
  0: { label: '未执行', color: red },
  1: { label: '成功', color: '#6CCC3C' },
  2: { label: '失败', color: red },
  3: { label: '--', color: red },
  4: { label: '--', color: grey },
  5: { label: '手工变价', color: orange },
}

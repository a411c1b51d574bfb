import dayjs from 'dayjs'
import { newRecord, type BillRecord } from '@/pages/nonfuel/orderDoods/components/bill'

/** Which warehouses are to be counted, how and when; the back end's other fields travel along. */
export interface StockTakePlan extends BillRecord {
  /** "*" until the back end gives it one. */
  billNo: string
  billStatus: string
  version: string
  shardingCode?: string
  orgId: string
  plnName: string
  plnType: string
  /** All goods, or only some. */
  chkType: string
  chkMode: string
  chkDayType: string
  /** The day in the code of its day type. */
  chkDays: string
  oprMode: string | null
  remark: string | null
}

export const planState = { draft: '0', published: '1', stopped: '2' } as const

/** How much a stock-take counts. */
export const extent = { some: '0', all: '1' } as const

export const dayType = { date: '0', weekly: '1', monthly: '2', monthEnd: '4', open: '6' } as const

export const today = () => dayjs().format('YYYY-MM-DD')

export const newPlan = () =>
  newRecord([
    ['ADDED', '$state'],
    ['*', 'billNo'],
    [planState.draft, 'billStatus'],
    ['31510', 'billBizType'],
    ['', 'plnName,plnType,chkType,chkMode,chkDayType,orgLevelCode'],
    [today(), 'chkDays'],
    [null, 'oprMode,remark,provinceOrgCode'],
    ['0', 'orgCount,finishCount,version'],
    [null, 'accDate,accUserId,accUserCode,accUserName'],
    [null, 'cancelDate,cancelUserId,cancelUserCode,cancelUserName'],
    [0, 'printTimes'],
    [null, 'printDate,createBy'],
  ]) as unknown as StockTakePlan

/** The day types that a plan may have; those that recur need a plan that does. */
export function dayTypesOf({ plnType, chkType }: StockTakePlan): string[] {
  if (plnType !== '1') return [dayType.date]
  const recurring = [dayType.weekly, dayType.monthly, dayType.monthEnd]
  return chkType === extent.some ? [...recurring, dayType.open] : recurring
}

export const allDayTypes = Object.values(dayType)

/** A new day type starts without a day, or today. */
export function setDayType(plan: StockTakePlan, type: string) {
  plan.chkDayType = type
  plan.chkDays = type === dayType.date ? today() : ''
}

const numbered = (count: number, code: string, unit: string) =>
  Array.from({ length: count }, (_, index) => ({
    label: `${index + 1}${unit}`,
    value: code + String(index + 1).padStart(2, '0'),
  }))

/** The days to choose from where they aren't dates. */
export const daysOf: Record<string, { label: string; value: string }[]> = {
  [dayType.weekly]: [...'一二三四五六日'].map((day, index) => ({
    label: `周${day}`,
    value: `W${index + 1}`,
  })),
  [dayType.monthly]: numbered(31, '1M', '号'),
  [dayType.monthEnd]: [{ label: '每月', value: 'MM00' }, ...numbered(12, 'MM', '月')],
}

const required = [
  ['plnName', '计划名称不可为空'],
  ['plnType', '计划类型不可为空'],
  ['chkType', '盘点类型不可为空'],
  ['chkMode', '盘点方式不可为空'],
  ['chkDayType', '盘点日期类型不可为空'],
] as const

/** What a plan lacks, if anything. */
export function lackOfPlan(plan: StockTakePlan): string | undefined {
  const lack = required.find(([field]) => !plan[field])
  if (lack) return lack[1]
  if (plan.chkDayType !== dayType.open && !plan.chkDays) return '请先选择盘点日期'
}

import { defineHandover } from '@/context'
import { dayType, extent, today } from '@/pages/nonfuel/orderDoods/cstorerun/model/stock-takes'
import { emptyFields, lackOfFields } from '@/pages/nonfuel/orderDoods/model/bill'
import type { StockTakePlan } from '@/service/nonfuel/orderDoods/cstorerun/stoChkPlnList'
import { isSame } from '@/utils/records'

/** From the list of plans to the page of one, and on to what it covers. */
export const storedPlan = defineHandover<StockTakePlan>('item')
/** A plan on its way to what it covers, with what the back end has of it. */
export const planToCover = defineHandover<{ plan: StockTakePlan; stored?: StockTakePlan }>(
  'stoChkPln',
)

export const planState = { draft: '0', published: '1', stopped: '2' } as const

export const planFilters = (billNo: string, billStatus: string) => ({
  '%billNo': billNo,
  '=plnType': '',
  '=orgId': '',
  '=orgCode': '',
  '=billStatus': billStatus,
  '=provinceOrgCode': '',
})

export const newPlan = (): StockTakePlan => ({
  ...emptyFields(null, 'provinceOrgCode', 'oprMode', 'remark', 'printDate', 'createBy'),
  ...emptyFields(null, 'accDate', 'accUserId', 'accUserCode', 'accUserName'),
  ...emptyFields(null, 'cancelDate', 'cancelUserId', 'cancelUserCode', 'cancelUserName'),
  $state: 'ADDED',
  billNo: '*',
  billStatus: planState.draft,
  billBizType: '31510',
  version: '0',
  plnName: '',
  plnType: '',
  chkType: '',
  chkMode: '',
  chkDayType: '',
  chkDays: today(),
  orgLevelCode: '',
  orgCount: '0',
  finishCount: '0',
  printTimes: 0,
})

/** The day types that a plan may have; those that recur need a plan that does. */
export function dayTypesOf({ plnType, chkType }: StockTakePlan): string[] {
  if (!isSame(plnType, '1')) return [dayType.date]
  const recurring = [dayType.weekly, dayType.monthly, dayType.monthEnd]
  return isSame(chkType, extent.some) ? [...recurring, dayType.open] : recurring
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
  const lack = lackOfFields(plan, required)
  if (lack) return lack
  if (!isSame(plan.chkDayType, dayType.open) && !plan.chkDays) return '请先选择盘点日期'
}

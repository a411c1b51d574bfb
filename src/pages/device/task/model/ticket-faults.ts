/*
 * Finds what still keeps a work ticket from being complete. Each check yields one message for the
 * user, or a falsy value when nothing is wrong, and shares no state with the others. Lists are
 * searched from the top, so a message that names a row points at the first one at fault, counted
 * from 1.
 */
import dayjs from 'dayjs'
import type { WholeTicket, WorkTicket } from '@/service/deviceapi/task'
import type { MeasureList } from './measures'
import { riskGroups, risksOf } from './risks'
import type { TypeFields } from './type-fields'

type Fault = string | false | undefined

const units = { day: '天', hour: '小时' } as const

/** How long a work may take: at the first grade, at the others, and counted in what. */
const longest: Partial<Record<string, readonly [number, number, keyof typeof units]>> = {
  1: [15, 15, 'day'],
  2: [8, 8, 'hour'],
  5: [8, 15, 'day'],
  6: [8, 8, 'hour'],
  9: [3, 7, 'day'],
}

/** New tickets are for today, new appointments for later days. */
export function startFault({ startTime }: { startTime: string }, isAppointment: boolean): Fault {
  const start = dayjs(startTime)
  // Compares calendar days, not times: an appointment for 00:00 tomorrow passes, one for later
  // today doesn't.
  if (isAppointment) return !start.isAfter(dayjs(), 'day') && '作业预约开始时间最早为明天'
  return !start.isSame(dayjs(), 'day') && '作业申请开始时间必须为今天'
}

type Span = Pick<WorkTicket, 'startTime' | 'endTime' | 'taskType' | 'grade'>

export function spanFault({ startTime, endTime, taskType, grade }: Span): Fault {
  const start = dayjs(startTime)
  const end = dayjs(endTime)
  if (start.isAfter(end)) return '作业结束时间要晚于开始时间'
  // Types without an entry get 24 hours at every grade. Type 5 gets 8 days at grade 1 and 15 at
  // the others.
  const [first, others, unit] = longest[taskType] ?? [24, 24, 'hour']
  const most = String(grade) === '1' ? first : others
  // The difference is cut to whole units, so with a limit of 8 hours, 8 h 59 min still counts as
  // 8.
  return end.diff(start, unit) > most && `作业时长不能超过${most}${units[unit]}`
}

export function workerFault({ ticketWorkerQueryS }: WholeTicket): Fault {
  const place = ticketWorkerQueryS.findIndex(({ taskPersonnel }) => !taskPersonnel)
  return place >= 0 && `请填写第${place + 1}个作业人员`
}

/**
 * An empty list is no fault, as there is nothing to tick.
 */
const noneTicked = (rows: readonly { selectFlag?: number }[]) =>
  rows.length > 0 && !rows.some(({ selectFlag }) => selectFlag)

export function riskFault({ ticketRiskOrderQueryS }: WholeTicket): Fault {
  const group = riskGroups.find((one) => noneTicked(risksOf(ticketRiskOrderQueryS, one).ticked))
  return group && `请选择${group.label}`
}

export function tableFault(
  { ticketExpendTableQueryS: rows }: WholeTicket,
  { riskTable, tableTitle }: TypeFields,
): Fault {
  if (riskTable.length < 2) return false
  if (!rows.length) return `请填写${tableTitle}`
  const needed = riskTable.filter(({ required }) => required)
  // Goes row by row, then column by column, so the first entry is the topmost gap. Null, undefined
  // and an empty string are gaps; 0 is a value.
  const faults = rows.flatMap((row, index) =>
    needed
      .filter(({ value }) => (row[value] ?? '') === '')
      .map(({ text }) => `请填写${tableTitle}第${index + 1}条的${text}`),
  )
  return faults[0]
}

export function measureFault(ticket: WholeTicket, lists: readonly MeasureList[]): Fault {
  const faults = lists.map(({ label, field, isAdded }) => {
    const measures = ticket[field]
    // Added measures must each have their text, while of the listed ones a single tick is enough.
    // An empty list passes either way.
    if (!isAdded) return noneTicked(measures) && `请选择${label}`
    const place = measures.findIndex(({ complementInfo }) => !complementInfo)
    return place >= 0 && `请填写第${place + 1}条${label}`
  })
  return faults.find(Boolean)
}

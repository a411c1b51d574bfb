/*
 * Checks the rules that a ticket must meet before it goes on: its start, its length, its risks,
 * its table and its measures. The cases sit right at the limits, one second to either side. A
 * passed check may give any falsy value, which the tests turn into undefined before comparing.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import type { WholeTicket } from '@/service/deviceapi/task'
import type { MeasureList } from './measures'
import { measureFault, riskFault, spanFault, startFault, tableFault } from './ticket-faults'

const time = (moment: dayjs.Dayjs) => moment.format('YYYY-MM-DD HH:mm:ss')
/**
 * Taken once, so all cases in a run are measured from the same day.
 */
const midnight = dayjs().startOf('day')

// Columns are the start, the fault expected for a ticket and the one for an appointment. The
// second before midnight is yesterday and fails for both.
test.each([
  [midnight, undefined, '作业预约开始时间最早为明天'],
  [midnight.subtract(1, 'second'), '作业申请开始时间必须为今天', '作业预约开始时间最早为明天'],
  [midnight.endOf('day'), undefined, '作业预约开始时间最早为明天'],
  [midnight.add(1, 'day'), '作业申请开始时间必须为今天', undefined],
])('new tickets are for today, new appointments for later: %s', (start, ticket, appointment) => {
  const startTime = time(start)
  expect(startFault({ startTime }, false) || undefined).toBe(ticket)
  expect(startFault({ startTime }, true) || undefined).toBe(appointment)
})

test.each<[taskType: string, grade: string | number, longest: number, text: string]>([
  ['1', '2', 15 * 24, '15天'],
  ['2', '1', 8, '8小时'],
  ['6', '3', 8, '8小时'],
  ['5', 1, 8 * 24, '8天'],
  ['5', '2', 15 * 24, '15天'],
  ['9', '1', 3 * 24, '3天'],
  ['9', '2', 7 * 24, '7天'],
  ['4', '1', 24, '24小时'],
])(
  'a work of type %s and grade %s may take %i hours and a part',
  (taskType, grade, hours, text) => {
    // The limit's own unit decides how much longer a work may take: a begun day or a begun hour
    // still counts as within it.
    const unit = text.endsWith('天') ? 'day' : 'hour'
    const lasting = (end: dayjs.Dayjs) =>
      spanFault({ taskType, grade, startTime: time(midnight), endTime: time(end) }) || undefined
    // For '8小时' this is 9:00:00, so 8:59:59 passes; for '15天' it is 16 days after the start.
    const tooLate = midnight.add(hours, 'hour').add(1, unit)
    expect(lasting(tooLate.subtract(1, 'second'))).toBeUndefined()
    expect(lasting(tooLate)).toBe(`作业时长不能超过${text}`)
    // An end equal to the start is accepted; one second earlier is not.
    expect(lasting(midnight)).toBeUndefined()
    expect(lasting(midnight.subtract(1, 'second'))).toBe('作业结束时间要晚于开始时间')
  },
)

test('of the risks, each group that can be ticked needs a tick', () => {
  const risk = (riskType: number, displayControl: number, selectFlag: number) => ({
    riskName: '',
    riskType,
    displayControl,
    selectFlag,
  })
  const fault = (...ticketRiskOrderQueryS: ReturnType<typeof risk>[]) =>
    riskFault({ ticketRiskOrderQueryS } as WholeTicket) || undefined
  expect(fault()).toBeUndefined()
  // The risk of type 2 has a `displayControl` of 2, so it can't be ticked and its group needs no
  // tick.
  expect(fault(risk(1, 1, 1), risk(1, 1, 0), risk(2, 2, 0))).toBeUndefined()
  // Groups 2 and 0 both lack a tick. The one named is 0, which comes first in `riskGroups` though
  // its risk is given last.
  expect(fault(risk(1, 1, 1), risk(2, 1, 0), risk(0, 1, 0))).toBe('请选择其他风险')
})

test('the first gap in a table is named; a single column makes no table', () => {
  // The first two columns are required and the third may stay empty.
  const columns = ['时间', '浓度', '备注'].map((text, index) => ({
    text,
    value: `c${index}`,
    required: index < 2 ? '不能为空' : undefined,
  }))
  const fault = (rows: object[], count = 3) => {
    const riskTable = columns.slice(0, count)
    const fields = { basicFrom: [], riskFrom: [], riskTable, tableTitle: '检测记录' }
    return tableFault({ ticketExpendTableQueryS: rows } as WholeTicket, fields) || undefined
  }
  expect(fault([], 1)).toBeUndefined()
  expect(fault([])).toBe('请填写检测记录')
  // A 0 is a filled cell, and the missing remark is no fault.
  expect(fault([{ c0: '8:00', c1: 0 }])).toBeUndefined()
  // Rows are counted from 1, and the gap in the second is reported before the empty third.
  expect(fault([{ c0: '8:00', c1: 0 }, { c0: '9:00' }, {}])).toBe('请填写检测记录第2条的浓度')
})

test('of the measures, known ones need a tick and added ones a text', () => {
  const lists = [
    { label: '安全措施', field: 'ticketCheckBeforeQueryS', isAdded: false },
    { label: '补充措施', field: 'ticketCheckBeforeComplementQueryS', isAdded: true },
  ] as MeasureList[]
  const fault = (flags: number[], texts: string[]) => {
    const ticket = {
      ticketCheckBeforeQueryS: flags.map((selectFlag) => ({ selectFlag })),
      ticketCheckBeforeComplementQueryS: texts.map((complementInfo) => ({ complementInfo })),
    }
    return measureFault(ticket as WholeTicket, lists) || undefined
  }
  expect(fault([], [])).toBeUndefined()
  // One tick among the known measures is enough, whereas an added measure without text is a fault
  // by itself.
  expect(fault([0, 1], ['断电'])).toBeUndefined()
  expect(fault([0, 0], [''])).toBe('请选择安全措施')
  expect(fault([1], ['断电', ''])).toBe('请填写第2条补充措施')
})

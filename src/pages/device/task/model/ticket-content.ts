import dayjs from 'dayjs'
import { department } from '@/pages/device/model/department'
import { loadAll, loadAny } from '@/pages/device/model/device-pages'
import { Refusal } from '@/request/errors'
import { service } from '@/service'
import type { Measure, WholeTicket, WorkTicket } from '@/service/deviceapi/task'
import { useStore } from '@/store'
import { ownId, type IdOf } from '@/utils/merge-own'
import { isSame } from '@/utils/records'
import { knownMeasures, type MeasureList } from './measures'
import { inGroups } from './risks'
import { isForConfirming, isForWriting, writtenStates } from './tickets'
import { loadTypeFields, type TypeFields } from './type-fields'

const { task } = service

/** A ticket with everything that belongs to it, and the fields that its task type asks for. */
interface TicketContent {
  ticket: WholeTicket
  typeFields: TypeFields
}

export const timeIn = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD HH:mm:ss')

/** 0 before the work, 1 during it. */
const ofTime = (measures: Measure[], time: 0 | 1) =>
  measures.filter(({ dictType, complementType }) => Number(dictType ?? complementType) === time)

/** What is ticked must be a number: "0" would pass for ticked. */
const withFlags = <Row extends { selectFlag?: number }>(rows: Row[]) =>
  rows.map((row) => ({ ...row, selectFlag: Number(row.selectFlag ?? 0) }))

const asText = (code?: string | number) => (code === undefined ? undefined : String(code))

/** A ticket that nobody has written on yet. A type may have no risks or measures of its own. */
export async function newTicket(taskType: string, isAppointment: boolean): Promise<TicketContent> {
  const [typeFields, risks, measures] = await Promise.all([
    loadTypeFields(taskType),
    loadAny(task.queryRiskDict, { taskType }),
    knownMeasures({ taskType }, 0),
  ])
  const { userId, realname } = useStore().user.info
  const time = timeIn(isAppointment ? 1 : 0)
  const ticket = {
    taskType,
    taskCodePrefix: typeFields.taskCodePrefix,
    ...(isAppointment && { isAppointment: 1 }),
    state: 1,
    delayCount: 0,
    delFlag: 0,
    declareDepartCode: department.code,
    declareDepartName: department.name,
    deptCode: department.code,
    startTime: time,
    endTime: time,
    applicantCode: userId,
    applicantName: realname,
    createBy: realname,
    ticketWorkerQueryS: [{}],
    ticketExpendQueryS: {},
    ticketExpendTableQueryS: [],
    ticketRiskOrderQueryS: inGroups(
      risks.map((risk) => ({ ...risk, id: undefined, selectFlag: 0, riskDescription: '' })),
    ),
    ticketCheckBeforeQueryS: ofTime(measures, 0),
    ticketCheckIngQueryS: ofTime(measures, 1),
    ticketCheckBeforeComplementQueryS: [],
    ticketCheckIngComplementQueryS: [],
  }
  return { ticket, typeFields }
}

/** By what the workers and measures of a ticket are known: new ones have no id yet. */
export const partId: IdOf = ({ taskPersonnel, complementInfo, ...part }) =>
  taskPersonnel ?? complementInfo ?? ownId(part)

type Measures = Pick<WholeTicket, MeasureList['field']>

/** Whoever writes a ticket or signs for it sends all its measures back. */
export async function storedMeasures(
  row: WorkTicket,
  funcKey: string,
  load: typeof loadAny,
): Promise<Measures> {
  const own = { taskType: String(row.taskType), taskCode: row.taskCode }
  // Nobody signs for a work whose measures they don't see.
  const loadChecks = isForConfirming(funcKey) ? loadAll : load
  const [measures, supplements] = await Promise.all([
    loadChecks(task.queryTicketCheck, isForWriting(funcKey) ? own : { ...own, selectFlag: 1 }),
    load(task.queryTicketCheckComplement, own),
  ])
  return {
    ticketCheckBeforeQueryS: withFlags(ofTime(measures, 0)),
    ticketCheckIngQueryS: withFlags(ofTime(measures, 1)),
    ticketCheckBeforeComplementQueryS: ofTime(supplements, 0),
    ticketCheckIngComplementQueryS: ofTime(supplements, 1),
  }
}

/** Saving replaces all that belongs to a ticket, so all of it is needed to write on one. */
export async function storedTicket(
  row: WorkTicket & Partial<WholeTicket>,
  load: typeof loadAny,
  readMeasures: () => Promise<Measures>,
): Promise<TicketContent> {
  const taskType = String(row.taskType)
  const own = { taskType, taskCode: row.taskCode }
  const [typeFields, values, tableRows, measures, risks, workers] = await Promise.all([
    loadTypeFields(taskType),
    load(task.queryExpendContent, own),
    load(task.queryExpendTableContent, own),
    readMeasures(),
    load(task.queryTicketRiskOrder, own),
    load(task.queryTicketWorker, own),
  ])
  const ticket = {
    ...row,
    taskType,
    // Choices are texts.
    grade: asText(row.grade),
    jobType: asText(row.jobType),
    taskCodePrefix: typeFields.taskCodePrefix ?? row.taskCodePrefix,
    // The first worker's line is where others are added.
    ticketWorkerQueryS: workers.length ? workers : [{}],
    ticketExpendQueryS: values[0] ?? row.ticketExpendQueryS ?? {},
    ticketExpendTableQueryS: tableRows.length ? tableRows : (row.ticketExpendTableQueryS ?? []),
    ticketRiskOrderQueryS: inGroups(withFlags(risks)),
    ...measures,
  }
  return { ticket, typeFields }
}

/** The row of a ticket as it is now. Saved after somebody has handed it in, it would be a draft again. */
export async function presentRow(ticket: WorkTicket): Promise<WorkTicket> {
  const { id, taskCode } = ticket
  const listed = await loadAny(task.queryTicketOrder, { taskCode, queryType: 'query' }, 10)
  const row = listed.find((one) => isSame(one.id, id))
  if (row && !writtenStates.includes(Number(row.state))) throw new Refusal('单据状态已更新')
  return { ...ticket, ...row }
}

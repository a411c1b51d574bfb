import { loadAny } from '@/pages/device/model/device-pages'
import { service } from '@/service'
import type { Measure } from '@/service/deviceapi/task'

/** The measures that a task type knows, for a ticket that has none yet. */
export async function knownMeasures(
  wanted: Pick<Measure, 'dictType'> & { taskType: string | number },
  selectFlag: 0 | 1,
): Promise<Measure[]> {
  const entries = await loadAny(service.task.queryTicketDict, wanted)
  return entries.map(({ id, dictType, dictInfo }) => ({
    taskType: wanted.taskType,
    dictId: id,
    dictType,
    dictInfo,
    selectFlag,
  }))
}

/** Measures of one kind on a ticket's form. */
export interface MeasureList {
  label: string
  field:
    | 'ticketCheckBeforeQueryS'
    | 'ticketCheckBeforeComplementQueryS'
    | 'ticketCheckIngQueryS'
    | 'ticketCheckIngComplementQueryS'
  isDuringWork: boolean
  /** The ticket's writers add them. */
  isAdded: boolean
  /** Marks the pictures of these measures. */
  files: string
}

const measureLists: readonly MeasureList[] = [
  {
    label: '作业前安全措施',
    field: 'ticketCheckBeforeQueryS',
    isDuringWork: false,
    isAdded: false,
    files: 'B',
  },
  {
    label: '作业前补充措施',
    field: 'ticketCheckBeforeComplementQueryS',
    isDuringWork: false,
    isAdded: true,
    files: 'BB',
  },
  {
    label: '作业中安全措施',
    field: 'ticketCheckIngQueryS',
    isDuringWork: true,
    isAdded: false,
    files: 'M',
  },
  {
    label: '作业中补充措施',
    field: 'ticketCheckIngComplementQueryS',
    isDuringWork: true,
    isAdded: true,
    files: 'MM',
  },
]

/** The lists that a function shows. Works of type "1" are watched only before they begin. */
export const measureListsOf = (funcKey: string, taskType: string | number) =>
  measureLists.filter(({ isDuringWork }) =>
    isDuringWork
      ? String(taskType) !== '1' && funcKey !== 'before' && funcKey !== 'approval'
      : funcKey !== 'process',
  )

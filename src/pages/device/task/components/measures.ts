import { service } from '@/service'
import { loadAll } from '@/pages/device/components/device-pages'

/** What keeps a work safe: a measure that its task type knows, or one that the ticket adds. */
export interface Measure {
  /** Absent until it has been stored. */
  id?: number | string
  dictId?: number | string
  dictInfo?: string
  /** 0 before the work, 1 during it, 2 at the closing. */
  dictType?: number | string
  /** 1 when it applies to the ticket. */
  selectFlag?: number
  /** In place of `dictInfo` and `dictType` where the ticket adds the measure. */
  complementInfo?: string
  complementType?: number | string
  beforeCheckName?: string
  ingCheckName?: string
  closeDutyName?: string
  closeCheckName?: string
  /** Set when pictures are filed for it. */
  isUpload?: unknown
}

/** The measures that a task type knows, for a ticket that has none yet. */
export async function knownMeasures(
  wanted: { taskType: string | number; dictType?: number },
  selectFlag: 0 | 1,
): Promise<Measure[]> {
  const entries = await loadAll<Measure>(service.task.queryTicketDict, wanted)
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

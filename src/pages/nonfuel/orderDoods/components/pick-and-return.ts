import { router } from '@/config/router'
import { useRefresh } from '@/context'
import { usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { onReturned } from '@/ui/patterns/returned'

/** What a form asks of a picker, as the picker reads it. */
export interface ReferencePickRequest {
  /** The form's column; it comes back with the answer. */
  col?: string
  /** The form's filters; each field carries its operator. */
  condition: Record<string, unknown>
  dataObj: string
  /** Whatever the form wants back with the answer, such as the place of a line. */
  backData?: unknown
  /** Which back end lists the rows. */
  selectCenter: string
  /** The line list that takes the chosen rows on their way to the form. */
  path: string
  /** "true" for a new bill. */
  pageState: string
}

/** What a picker or a line list hands back. */
export interface ReferencePickAnswer<Value = unknown> {
  /** What was picked. */
  key: string
  col?: string
  backData?: unknown
  value?: Value
  /** Stored lines that the user removed in the line list. */
  DeleteArr?: unknown[]
  /** The lines replace those of the form. */
  editMore?: boolean
}

/** What a form gives with the picker that it opens. */
export interface Picking {
  /** Route of the picker. */
  refPath: string
  col?: string
  condition?: object
  dataObj?: string
  backData?: number
  selectCenter?: string
  path?: string
  pageState?: boolean
}

/** Filters that a form leaves open; the back end wants them named all the same. */
export const unfiltered = (...fields: string[]) =>
  Object.fromEntries(fields.map((field) => [field, '']))

/** Opens a picker over the form. `onPicked` takes its answer. */
export function openPicker({ refPath, condition = {}, dataObj, ...request }: Picking) {
  const { col, backData, selectCenter = 'procure', path = '', pageState = false } = request
  router.push({
    path: refPath,
    query: {
      col,
      condition: Object.keys(condition).length ? JSON.stringify(JSON.stringify(condition)) : '{}',
      dataObj: dataObj || undefined,
      backData,
      selectCenter,
      path,
      pageState,
    },
  })
}

type StoredKey = 'detailData' | 'pluList' | 'orgList' | 'pluRemove'

/** Objects travel as JSON text of JSON text, numbers as they are written. */
function decode(text?: string): unknown {
  if (!text) return undefined
  const value = JSON.parse(text)
  return typeof value === 'string' ? JSON.parse(value) : value
}

/** What the form below asks of this picker, and the way back to it. */
export function usePicker(adapt = (request: ReferencePickRequest) => request) {
  const { backRefresh } = useRefresh()
  const { condition, backData, ...query } = usePage()!.query
  const request = adapt({
    dataObj: '',
    selectCenter: '',
    path: '',
    pageState: '',
    ...query,
    condition: (decode(condition) ?? {}) as Record<string, unknown>,
    backData: decode(backData),
  })

  const complete = (answer: ReferencePickAnswer) => ({
    col: request.col,
    backData: request.backData,
    ...answer,
  })
  const answer = (given: ReferencePickAnswer) => backRefresh(JSON.stringify(complete(given)))
  const store = (key: StoredKey, given: ReferencePickAnswer) =>
    storage.set(key, { ...complete(given), pageState: request.pageState })

  return {
    request,
    answer,
    /** Leaves the answer in the phone's storage; false when there is no room. */
    store,
    /** The rows travel in the phone's storage, beside an empty answer. */
    answerStored(key: StoredKey, given: ReferencePickAnswer) {
      if (store(key, given)) answer({ ...given, value: [] })
    },
  }
}

/** Takes what pickers and line lists hand back, by the answer's key. */
export function onPicked(
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each key brings its own kind of rows
  takers: Record<string, (value: any, answer: ReferencePickAnswer<any>) => unknown>,
) {
  onReturned<string>((text) => {
    if (!text) return
    const answer = JSON.parse(text) as ReferencePickAnswer
    takers[answer.key]?.(answer.value, answer)
  })
}

/** Long lists travel in the phone's storage; whoever reads one takes it away. */
export function takeStored<Value>(key: StoredKey): Value | undefined {
  const value = storage.get<Value>(key)
  storage.remove(key)
  return value
}

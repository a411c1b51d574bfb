import { router } from '@/app/router'
import { useRefresh } from '@/context'
import { onReturn, usePage } from '@/platform/pages'
import type { Picker } from './pickers'

/** What a form asks of a picker, as the picker reads it. */
export interface ReferencePickRequest {
  /** The form's column: the answer goes to its field. */
  col?: string
  /** The form's filters; each field carries its operator. */
  condition: Record<string, unknown>
  dataObj: string
  /** Which of several such fields, such as the place of a line. */
  backData?: unknown
  /** Which back end lists the rows. */
  selectCenter: string
  /** The line list that takes the chosen goods on their way to the form. */
  path: string
  /** "true" for a new bill. */
  pageState: string
}

/** What a picker hands back. */
export interface ReferencePickAnswer<Value = unknown> {
  /** What was picked. */
  key: string
  value?: Value
}

/** What a form gives with the picker that it opens. */
export interface Picking<Picked = unknown> {
  picker: Picker<Picked>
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
export function openPicker({ picker, condition = {}, dataObj, ...request }: Picking) {
  const { col, backData, selectCenter = 'procure', path = '', pageState = false } = request
  router.push({
    path: picker.route,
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

/** Objects travel as JSON text of JSON text, numbers as they are written. */
function decode(text?: string): unknown {
  if (!text) return undefined
  const value = JSON.parse(text)
  return typeof value === 'string' ? JSON.parse(value) : value
}

type Field = Pick<ReferencePickRequest, 'col' | 'backData'>

const nameOf = ({ col, backData }: Field) => `pick ${col} ${backData}`

/** What the form below asks of this picker, and the way back to it. */
export function usePicker(adapt = (request: ReferencePickRequest) => request) {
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
  const { backRefresh } = useRefresh()
  const answer = (picked: ReferencePickAnswer) => backRefresh(picked, nameOf(request))
  return { request, answer }
}

/** Takes what the picker of one field hands back. Lines may have moved up until then. */
export function onPicked(field: Field, take: (picked: never) => unknown) {
  const { restRefresh } = useRefresh()
  onReturn(() =>
    restRefresh<ReferencePickAnswer<never>>((picked) => take(picked!.value!), nameOf(field)),
  )
}

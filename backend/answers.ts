import type { Organisation, Person } from './data/chain'

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- what apps send is free-form JSON
export type Json = any

export interface Call {
  path: string
  query: Record<string, string>
  /** JSON or form fields; the query where the request has no body. */
  body: Json
  bytes: Uint8Array
  headers: Record<string, string | undefined>
  token: string
  /** Who asks and in which organisation; unset for endpoints that need no session. */
  user: Person
  org: Organisation
}

/** Answers a value to send as JSON, a bare text, or a `Reply`. */
export type Handler = (call: Call) => unknown
/** By "METHOD /path"; a path that ends in "*" takes everything below it. */
export type Handlers = Record<string, Handler>

export class Reply {
  constructor(
    readonly status: number,
    readonly body: string | Uint8Array | object,
    readonly headers: Record<string, string> = {},
  ) {}
}

type Said = [data?: unknown, msg?: string]
/** Answers to questions, unlike those to something that was done. */
const findings = new WeakSet<object>()

/** `ok()` says that something was done, `ok(null)` that a question found nothing. */
export const ok = (...said: Said) => answered({ code: '0' }, said)

/** For modules that give another verdict than a code. */
export function answered<Verdict extends object>(verdict: Verdict, said: Said) {
  const [data = null, msg = '操作成功'] = said
  const answer = { ...verdict, msg, data }
  if (said.length === 1) findings.add(answer)
  return answer
}

/** Whether a question was answered and nothing found. */
export function isNothing(answer: unknown) {
  const { data } = answer as { data: Json }
  return findings.has(answer as object) && (data?.rows ?? data?.list ?? data ?? []).length === 0
}

/** The back end's own no. */
export const fail = (code: string, msg: string) => ({ code, msg, data: null })
/** Nobody hears what the back end has answered. */
export const lost = new Reply(504, '<html>Gateway Time-out</html>')

/** The row with this id. A call that names none ends here, with a refusal. */
export function byId<Row extends { id?: unknown }>(rows: readonly Row[], id: unknown): Row {
  const row = rows.find((row) => String(row.id) === String(id))
  if (!row) throw fail('B_B11_001001', '记录不存在或已删除')
  return row
}

/** Puts the path of a service module in front of its methods' paths. */
export const under = (base: string, handlers: Handlers): Handlers =>
  Object.fromEntries(
    Object.entries(handlers).map(([key, handler]) => [key.replace(' ', ` ${base}`), handler]),
  )

/** One page of the rows, in the form that belongs to the request's form. */
export function paged(rows: readonly unknown[], request: Json) {
  const page = Number(request.current ?? request.pageNo ?? request.pageQuery?.pageNum ?? 1)
  const size = Number(request.size ?? request.pageSize ?? request.pageQuery?.pageSize ?? 10)
  const shown = rows.slice((page - 1) * size, page * size)
  if (request.pageQuery) return { list: shown, total: rows.length }
  if (request.pageNo) return { rows: shown, pageNo: String(page), totalRows: rows.length }
  return { rows: shown, totalRows: rows.length }
}

/** Tests a row against the store back end's filters: {field: operator and name, value}. */
export function meets(row: Json, conditions: { field: string; value: string }[] = []) {
  return conditions.every(({ field, value }) => {
    const found = row[field.slice(1)]
    if (value === '' || value == null || found === undefined) return true
    const text = String(found)
    if (field[0] === '=') return text === String(value)
    if (field[0] === '%') return text.includes(value)
    if (field[0] === ']') return text >= value
    if (field[0] === '[') return text <= value
    return field[0] !== '@' || value.split(',').includes(text)
  })
}

/** Records that every user, or every store, has for itself; they are made when first asked for. */
export function perOwner<Records>(make: () => Records) {
  const made = new Map<string, Records>()
  return (owner: string) => {
    if (!made.has(owner)) made.set(owner, make())
    return made.get(owner)!
  }
}

/** What people and machines do that the sample has no account for: a short while later, by itself. */
export function soon(act: () => void) {
  const timer = setTimeout(act, 15_000)
  timer.unref()
}

/** "YYYY-MM-DD HH:mm:ss" of a moment so many days ago, at the given time of day. */
export function daysAgo(days: number, time?: string) {
  const date = new Date()
  date.setDate(date.getDate() - days)
  const text = date.toLocaleString('sv')
  return time ? `${text.slice(0, 10)} ${time}` : text
}

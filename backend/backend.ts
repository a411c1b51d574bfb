/*
 * Puts the subject modules together into one in-memory back end and takes requests to it.
 * `createBackend` builds one chain of data, and all subjects make their handlers from it, so a
 * change through one is there for the others. `handle` reads a request into a call, `answer` adds
 * the session's user and picks the handler, and the result passes through the current spoiling
 * mode before `asAnswer` turns it into status, headers and body. Besides that it gives tests and
 * demos ways to sign in, replace endpoints and look at past calls.
 */
import { account } from './account'
import { activities } from './activities'
import {
  fail,
  isNothing,
  lost,
  Reply,
  type Call,
  type Handler,
  type Handlers,
  type Json,
} from './answers'
import { cash } from './cash'
import { createChain, type PersonKey } from './data/chain'
import { dayEnd } from './day-end'
import { delivery, deliveryMap } from './delivery'
import { density } from './density'
import { device } from './device'
import { display } from './display'
import { employees } from './employees'
import { fuel } from './fuel'
import { inspections } from './inspections'
import { inventory } from './inventory'
import { masterData } from './master-data'
import { members } from './members'
import { messages } from './messages'
import { metering } from './metering'
import { prevent } from './prevent'
import { priceChanges } from './price-changes'
import { rectification } from './rectification'
import { repair } from './repair'
import { risk } from './risk'
import { reports } from './reports'
import { sales } from './sales'
import { seals } from './seals'
import { signIn } from './sign-in'
import { storage, storedFiles } from './storage'
import { goodsPictures, store } from './store'
import { storeDamage } from './store-damage'
import { storeOrders } from './store-orders'
import { storeReceipts } from './store-receipts'
import { storeReturns } from './store-returns'
import { storeStockTakes } from './store-stock-takes'
import { storeTransfers } from './store-transfers'
import { positionPage, supervision } from './supervision'
import { suppliers } from './suppliers'
import { tickets } from './tickets'
import { unloading } from './unloading'
import { uploads } from './uploads'
import { warnings } from './warnings'
import { workbench } from './workbench'

export interface BackendRequest {
  method: string
  /** Path and query, as in the address. */
  url: string
  headers: Record<string, string | undefined>
  body: Uint8Array
}

export interface BackendAnswer {
  status: number
  headers: Record<string, string>
  body: string | Uint8Array
}

export type Backend = ReturnType<typeof createBackend>

/**
 * Subjects here are reached without a token; those in the list below get a 401 instead. Moving a
 * subject up means its handlers can no longer count on `user` and `org`.
 */
const withoutSession = [signIn, storedFiles, goodsPictures, positionPage, deliveryMap, reports]
const withSession = [
  account,
  activities,
  cash,
  dayEnd,
  delivery,
  density,
  device,
  display,
  employees,
  fuel,
  inspections,
  inventory,
  masterData,
  members,
  messages,
  metering,
  prevent,
  priceChanges,
  rectification,
  repair,
  risk,
  sales,
  seals,
  storage,
  store,
  storeDamage,
  storeOrders,
  storeReceipts,
  storeReturns,
  storeStockTakes,
  storeTransfers,
  supervision,
  suppliers,
  tickets,
  unloading,
  uploads,
  warnings,
  workbench,
]

/** `report` hears of calls that nobody answers and of handlers that fail. */
export function createBackend(report: (problem: string) => void = console.error) {
  const chain = createChain()
  // Where two subjects have the same key, the later one in the list wins.
  const handlersOf = (subjects: typeof withSession): Handlers =>
    Object.assign({}, ...subjects.map((subject) => subject(chain)))
  const open = handlersOf(withoutSession)
  const closed = handlersOf(withSession)
  const replaced: Handlers = {}
  const calls: { key: string; body: Json }[] = []
  let answers: keyof typeof spoiled = 'whole'

  function answer(key: string, call: Call): unknown {
    // Looked up before the open handlers too, so these know the user if a valid token came along.
    const session = chain.sessions.find(call.token)
    if (session) {
      call.user = chain.person({ staffENo: session.staffENo })!
      call.org = chain.organisation(session.orgCode)!
    }
    // A replacement comes first and needs no session, even for an endpoint that otherwise does. It
    // is found by its exact key only, so a "*" has no effect there.
    const free = replaced[key] ?? find(open, key)
    if (free) return free(call)
    if (!session) return new Reply(401, { code: '401', msg: '登录已失效，请重新登录', data: null })
    const handler = find(closed, key)
    // Becomes a report and a 500 in `handle`. Without a session an unknown path gets the 401 above
    // instead.
    if (!handler) throw new Error('nobody answers')
    return handler(call)
  }

  return {
    async handle(request: BackendRequest): Promise<BackendAnswer> {
      const call = readCall(request)
      const key = `${request.method} ${call.path}`
      // Noted before the handler runs, so calls that fail are listed as well.
      calls.push({ key, body: call.body })
      try {
        // The handler has done its work before its answer is spoiled. With `lost` or `refused` a
        // change is therefore made although the caller is told otherwise.
        return asAnswer(spoiled[answers](await answer(key, call)))
      } catch (error) {
        // Handlers may throw an answer, as `byId` does with its refusal. It is sent like a
        // returned one, with status 200 unless it is a `Reply`.
        if (!(error instanceof Error)) return asAnswer(spoiled[answers](error))
        report(`${key}: ${error.message}`)
        return asAnswer(new Reply(500, { code: '500', msg: '服务异常', data: null }))
      }
    },
    /** From now on all answers are like this. */
    spoil: (how: typeof answers) => void (answers = how),
    /** Answers one endpoint differently from now on; without a handler as usual again. */
    replace(key: string, handler?: Handler) {
      if (handler) replaced[key] = handler
      else delete replaced[key]
    },
    /** A token for somebody, in the organisation where that person works first. */
    signIn(who: PersonKey) {
      const { staffENo, orgCode } = chain.people[who]
      return chain.sessions.start({ staffENo, orgCode, deviceName: 'Pixel 8' })
    },
    chain,
    /** Everything asked so far, with the body or query that was sent. */
    calls,
  }
}

/**
 * An exact key goes before a pattern. Among patterns the first one added wins, not the longest.
 */
function find(handlers: Handlers, key: string): Handler | undefined {
  const below = Object.keys(handlers).find(
    (known) => known.endsWith('*') && key.startsWith(known.slice(0, -1)),
  )
  return handlers[key] ?? (below ? handlers[below] : undefined)
}

/**
 * Header names are expected in lower case. `user` and `org` are still unset here, hence the cast;
 * `answer` fills them in. A query name given twice keeps its last value.
 */
function readCall({ url, headers, body }: BackendRequest): Call {
  // The host only serves to make a bare path parseable and is not used further.
  const address = new URL(url, 'http://backend')
  const query = Object.fromEntries(address.searchParams)
  return {
    path: decodeURIComponent(address.pathname),
    query,
    body: readBody(headers['content-type'] ?? '', body) ?? query,
    bytes: body,
    headers,
    token: headers.authorization?.replace('Bearer ', '') ?? '',
  } as Call
}

function readBody(type: string, body: Uint8Array): Json {
  const text = () => new TextDecoder().decode(body)
  if (!body.length) return undefined
  if (type.includes('json')) return JSON.parse(text())
  if (type.includes('form-urlencoded')) return Object.fromEntries(new URLSearchParams(text()))
  // Other types, such as an uploaded image, are left to `bytes`, and `body` falls back to the
  // query.
  return undefined
}

function asAnswer(answer: unknown): BackendAnswer {
  const { status, body, headers } =
    answer instanceof Reply ? answer : new Reply(200, answer as string | object)
  // Text and bytes go out as they are, everything else as JSON. A `Reply` can set its own content
  // type, since its headers are spread after the default.
  const bare = typeof body === 'string' || body instanceof Uint8Array
  return {
    status,
    headers: { 'content-type': bare ? 'text/plain;charset=utf-8' : 'application/json', ...headers },
    body: bare ? body : JSON.stringify(body),
  }
}

/** What a back end makes of its answers on a bad day. */
const spoiled = {
  whole: (answer: unknown) => answer,
  /** Only ids are left. */
  bare: (answer: unknown) => withoutFields(answer, true),
  /** Where nothing was found, the question is refused. */
  sparse: (answer: unknown) => (isNothing(answer) ? fail('1', '未查询到数据') : answer),
  refused: () => fail('E_1', '系统繁忙'),
  lost: () => lost,
}

/**
 * Under these keys objects and arrays are kept, so that the records inside can be reached.
 */
const lists = ['rows', 'list', 'data', 'records']

/** Only ids are left of an answer's records, and null for the rest, as back ends send it. */
function withoutFields(value: unknown, isAnswer = false): unknown {
  // The outermost answer keeps all its fields, so `code` and `msg` survive. In {code: '0', data:
  // {rows: [{id: 1, name: 'x'}], totalRows: 1}} the row becomes {id: 1, name: null} and
  // `totalRows` becomes null.
  if (value instanceof Reply || typeof value !== 'object' || !value) return value
  // The arrow function matters: given directly to `map`, this function would take the index as
  // `isAnswer` and keep all fields from the second item on.
  if (Array.isArray(value)) return value.map((item) => withoutFields(item))
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => {
      // Matches endings in any case, so `orgId` and `menuId` stay as well as `id`.
      const stays =
        isAnswer || /id$/i.test(key) || (lists.includes(key) && typeof item === 'object')
      return [key, stays ? withoutFields(item) : null]
    }),
  )
}

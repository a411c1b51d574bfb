import { ifAnyYet } from '@/context'
import type { CurrentPage, Endpoint, Rows } from '@/request'
import type { LoadPage } from '@/ui/patterns/pager'

/** Some lists come whole. */
type DeviceRows<Row> = Rows<Row> | Row[]

/** Lists of the device back end. It counts no rows: a page that isn't full is the last one. */
export function devicePages<Row, Filter extends object>(
  method: Endpoint<CurrentPage<Filter>, DeviceRows<Row>>,
  data?: NoInfer<Filter>,
): LoadPage<Row> {
  return async (current, size) => {
    const answer = (await method({ size, current, data })).data
    if (Array.isArray(answer)) return { rows: answer, last: true }
    const rows = answer?.rows ?? []
    return { rows, last: rows.length < size }
  }
}

/** Pages of a list that is on the phone already. */
export const localPages =
  <Row>(rows: readonly Row[]): LoadPage<Row> =>
  async (page, size) => ({
    rows: rows.slice((page - 1) * size, page * size),
    last: rows.length <= page * size,
  })

/** Every row of a list that is saved back whole: a row left out would be lost. */
export async function loadAll<Row, Filter extends object>(
  method: Endpoint<CurrentPage<Filter>, DeviceRows<Row>>,
  data: NoInfer<Filter>,
  size = 100,
  /** How many rows it has had. After them a refusal says that there are no more. */
  known = Infinity,
): Promise<Row[]> {
  const load = devicePages(method, data)
  const all: Row[] = []
  let former = ''
  for (let page = 1; ; page++) {
    const { rows = [], last = true } = await ifAnyYet(load(page, size), all.length < known)
    const text = JSON.stringify(rows)
    // Some lists know no pages and answer the same rows again.
    if (text === former) return all
    all.push(...rows)
    if (last) return all
    former = text
  }
}

/** The same for what a record may do without: there are none where the back end refuses them. */
export const loadAny = <Row, Filter extends object>(
  method: Endpoint<CurrentPage<Filter>, DeviceRows<Row>>,
  data: NoInfer<Filter>,
  size?: number,
) => loadAll(method, data, size, 0)

/** Reads a record's lists when its page opens, and again before they are saved back whole. */
export function wholeLists(): typeof loadAny {
  /** How many rows each list has had. */
  const known = new Map<unknown, Map<string, number>>()

  return async (method, data, size) => {
    const lists = known.get(method) ?? new Map<string, number>()
    known.set(method, lists)
    const key = JSON.stringify(data)
    const rows = await loadAll(method, data, size, lists.get(key) ?? 0)
    lists.set(key, rows.length)
    return rows
  }
}

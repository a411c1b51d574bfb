import type { Endpoint } from '@/config/service'
import type { LoadPage } from '@/ui/patterns/pager'

type Rows<Row> = { rows?: Row[] } | Row[] | null

/** Lists of the device back end. It counts no rows: a page that isn't full is the last one. */
export function devicePages<Row>(method: Endpoint, data?: object): LoadPage<Row> {
  return async (current, size) => {
    const answer = (await method<Rows<Row>>({ size, current, data })).data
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
export async function loadAll<Row>(method: Endpoint, data: object, size = 100): Promise<Row[]> {
  const load = devicePages<Row>(method, data)
  const all: Row[] = []
  for (let page = 1; ; page++) {
    const { rows, last } = await load(page, size)
    all.push(...rows)
    if (last) return all
  }
}

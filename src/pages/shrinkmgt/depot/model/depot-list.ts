import { ref, shallowRef, type Ref, type ShallowRef } from 'vue'
import type { FilterValues } from '@/pages/shrinkmgt/components/filter-bar.vue'
import { filterNow } from '@/pages/shrinkmgt/model/filter-now'
import { NotAsked } from '@/platform/errors'
import type { CurrentPage, Endpoint, Rows } from '@/request'
import {
  currentPages,
  untilNow,
  usePager,
  type LoadPage,
  type Pager,
  type PagerOptions,
} from '@/ui/patterns/pager'

export interface DepotList<Row> {
  pager: Pager<Row>
  tab: Readonly<Ref<number>>
  choose: (tab: number) => void
  /** What the rows were asked for with; absent until the filter bar has reported. */
  filter: Readonly<ShallowRef<FilterValues | undefined>>
  apply: (filter: FilterValues) => void
}

export interface DepotListOptions<Row> extends Omit<PagerOptions<Row>, 'load'> {
  /** The tab that is chosen at first. */
  tab?: number
  /** Whenever other rows are asked for; what was entered for the old ones goes here. */
  restarted?: () => void
}

/** Records of a depot, as its filter bar and the chosen tab ask for them. */
export function useDepotList<Row>(
  pages: (filter: FilterValues, tab: number) => LoadPage<Row>,
  { tab: first = 0, restarted, ...options }: DepotListOptions<Row> = {},
): DepotList<Row> {
  const tab = ref(first)
  const filter = shallowRef<FilterValues>()
  let reported: FilterValues | undefined
  let begin: () => void
  const begun = new Promise<void>((resolve) => (begin = resolve))

  const pager = usePager<Row>({
    onReturn: 'always',
    ...options,
    async load() {
      await begun
      restarted?.()
      return untilNow(() => pages((filter.value = filterNow(reported!)), tab.value))
    },
  })

  function choose(chosen: number) {
    tab.value = chosen
    void pager.reload()
  }

  function apply(values: FilterValues) {
    const isFirst = !reported
    reported = values
    if (isFirst) begin()
    else void pager.reload()
  }

  return { pager, tab, choose, filter, apply }
}

/** Some of the lists don't say how many rows there are; a page that isn't full ends those. */
export function depotPages<Row, Filter extends object>(
  method: Endpoint<CurrentPage<Filter>, Rows<Row> | undefined>,
  data: NoInfer<Filter>,
): LoadPage<Row> {
  const load = currentPages(method, { data })
  return async (page, size) => {
    const { rows, total } = await load(page, size)
    return Number(total) ? { rows, total } : { rows, last: rows.length < size }
  }
}

/** Thrown in place of asking for rows: lists of one depot wait until it is chosen. */
export const noDepot = new NotAsked('油库编码不能为空')

import { usePageView } from '@/context'
import { currentPage, usePage } from '@/platform/pages'
import { useMasked } from './masked'
import type { Pager } from './pager'

/**
 * A list may be some minutes old when a form opens with one of its rows. Answers the row as it is now;
 * without one the user reads why:
 *
 *     const fresh = await freshRow(list, ({ id }) => isSame(id, row.id))
 */
export function useFreshRow() {
  const view = usePageView()
  const page = usePage()
  const masked = useMasked()

  return async function freshRow<Row>(list: Pager<Row>, isMeant: (row: Row) => boolean) {
    const { total } = list
    // Whoever has left meanwhile wants no form any more.
    const isWanted = () => page === currentPage() && !list.failed
    const find = () => list.rows.find(isMeant)
    await masked(list.refresh)
    // Newer rows may have moved it down, by one page at least where nobody counts them.
    const reach = list.rows.length + Math.max(1, list.total - total)
    const isBelow = () => !find() && list.rows.length < reach && !list.finished
    while (isWanted() && isBelow()) await masked(list.more)
    if (!isWanted()) return
    const found = find()
    if (!found) view.fail('单据状态已更新')
    return found
  }
}

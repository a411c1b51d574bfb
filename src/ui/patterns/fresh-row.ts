import { usePageView } from '@/context'
import { useMasked } from './masked'
import type { Pager } from './pager'

/**
 * A list may be some minutes old when a form opens with one of its rows. Answers the row as it is now;
 * without one the user reads why.
 */
export function useFreshRow() {
  const view = usePageView()
  const masked = useMasked()

  return async function freshRow<Row extends object>(list: Pager<Row>, row: Row, key: keyof Row) {
    await masked(list.refresh)
    if (list.failed) return
    const found = list.rows.find((other) => other[key] === row[key])
    if (!found) view.fail('单据状态已更新')
    return found
  }
}

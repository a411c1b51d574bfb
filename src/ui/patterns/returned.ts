import { useRefresh } from '@/context'
import { onShow } from '@/platform/pages'

/**
 * Takes what a page above has handed back, once, when this page shows again. Answering false leaves
 * it to a component further down.
 */
export function onReturned<Result = undefined>(take: (result?: Result) => unknown) {
  const { restRefresh } = useRefresh()
  onShow(() => restRefresh<Result>(take))
}

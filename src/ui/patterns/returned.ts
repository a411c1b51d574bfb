import { useRefresh } from '@/context'
import { onReturn } from '@/platform/pages'

/**
 * Takes what a page above has handed back, once, when the user is back on this page. Answering false
 * leaves it to a component further down.
 */
export function onReturned<Result = undefined>(take: (result?: Result) => unknown) {
  const { restRefresh } = useRefresh()
  onReturn(() => restRefresh<Result>(take))
}

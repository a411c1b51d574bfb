import { useRefresh } from '@/context'
import { onShow } from '@/platform/pages'

/** Takes what a page above has handed back, once, when this page shows again. */
export function onReturned<Result = undefined>(take: (result?: Result) => void) {
  const { restRefresh } = useRefresh()
  onShow(() => restRefresh<Result>(take))
}

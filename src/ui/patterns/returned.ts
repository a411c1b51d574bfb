import { useRefresh } from '@/context'
import { onReturn } from '@/platform/pages'

/** The user is back on this page after a page above has marked it to load again. */
export function onReturned(load: () => unknown) {
  const { restRefresh } = useRefresh()
  onReturn(() => restRefresh(load))
}

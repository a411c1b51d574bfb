import { onShow } from '@/platform/pages'
import { formatDate } from '@/utils/format'

/** Called on a page that was left open overnight, as soon as somebody looks at it. */
export function onNewDay(begin: () => unknown) {
  const today = () => formatDate(new Date())
  let seen = today()
  onShow(() => {
    if (seen === today()) return
    seen = today()
    begin()
  })
}
